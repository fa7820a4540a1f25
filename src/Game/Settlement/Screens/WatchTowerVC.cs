namespace Vornhollow.Game;

/// <summary>A watch tower, and how far a traveller sees and reaches from it, in metres.</summary>
public class WatchTowerVC()
    : BuildingVC(
        new(
            "WatchTowerScreenOpened",
            "WatchTowerScreenClosePressed",
            "WatchTowerGuardBuildingUpgradePressed",
            "WatchTowerScreenBuildingRemovePressed"
        )
    )
{
    private const int TowerView = 60,
        TowerViewPerLevel = 15,
        PortalView = 150;

    public static int GetViewingDistance(Building? building) => TowerView + TowerViewPerLevel * (building?.level ?? 1);

    public static int GetGuildPortalViewingDistance() => PortalView;

    public static int GetRegionTowerViewingDistance() => PortalView;

    protected override void RefreshDisplay() =>
        descriptionLabel.Text = Texts.Highlight(
            "Settlement/WatchTowerDescription",
            Texts.Quote(Building.streetName ?? ""),
            NumUtil.FormatDistance(GetViewingDistance(Building), gameController)
        );

    [Sample]
    private void Grown() => SetupSample(BuildingId.WatchTower, 6);
}
