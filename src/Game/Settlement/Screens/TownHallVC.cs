namespace Vornhollow.Game;

/// <summary>The town hall, which grows with the villagers and lets all other buildings grow.</summary>
public class TownHallVC() : BuildingVC(BuildingEvents.Of("TownHall"))
{
    public Label infoText = null!;

    protected override string Title => Texts.Get("Hud/DefaultSettlement");

    protected override void RefreshDisplay()
    {
        descriptionLabel.Text = Texts.Get("Settlement/TownHallDescription");
        infoText.Text =
            $"{StringUtil.Caption("Settlement/TownHallPopulation")}<color=orange>{Settlement.settlementPopulation}/{Settlement.GetMaxSettlementPopulation()}</color>";
    }

    [Sample]
    private void Grown() => SetupSample(BuildingId.TownHall, 7);
}
