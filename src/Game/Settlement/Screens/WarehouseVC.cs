namespace Vornhollow.Game;

/// <summary>A storehouse, and how much more the player carries for it.</summary>
public class WarehouseVC() : BuildingVC(BuildingEvents.Of("Warehouse"))
{
    public Label infoText = null!;

    protected override void RefreshDisplay()
    {
        descriptionLabel.Text = Texts.Get("Settlement/WarehouseDescription");
        infoText.Text =
            $"{StringUtil.Caption("Settlement/WarehouseInventoryCapacity")}<color=orange>{Settlement.GetWarehouseInventoryCapacity(Building.level)}</color>";
    }

    [Sample]
    private void Grown() => SetupSample(BuildingId.Storage, 4);
}
