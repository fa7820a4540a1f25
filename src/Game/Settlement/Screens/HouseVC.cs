namespace Vornhollow.Game;

/// <summary>A house, and how many villagers it holds.</summary>
public class HouseVC() : BuildingVC(BuildingEvents.Of("House"))
{
    public Label infoText = null!;

    protected override void RefreshDisplay()
    {
        descriptionLabel.Text = Texts.Get("Settlement/HouseDescription");
        infoText.Text =
            $"{StringUtil.Caption("Settlement/HousePopulationCapacity")}<color=orange>{Settlement.GetHousePopulation(Building.level)}</color>";
    }

    [Sample]
    private void Grown() => SetupSample(BuildingId.House, 3);
}
