namespace Vornhollow.Game;

// The player's watchtowers, and the row that builds one more or sells the room for it.
public partial class PortalsVC
{
    private BuildController Buildings => gameController.buildController;

    public void OnBuildTowerButtonPressed()
    {
        CloseWithClick("PortalScreenBuildTowerPressed");
        if (!Buildings.CanAfford(Buildings.WatchTowerConfig))
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Portals/PortalsErrorNotEnoughMaterials"), gameController);
            return;
        }
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Portals/PortalsBuildTowerTitle"),
            Texts.Get("Portals/PortalsBuildTowerDescription"),
            () =>
            {
                if (Buildings.TryBuildWatchTower())
                    gameController.sfxController.PlaySuccess();
                else
                    GeneralDialogVC.ShowErrorDialog(Texts.Get("Portals/PortalsErrorLocationUnavailable"), gameController);
            },
            PortalVC.WatchTowerIcon
        );
    }

    public void OnBuyTowerSlotButtonPressed() =>
        OfferForGems(
            "Portals/PortalsExtraWatchTowerTitle",
            "Portals/PortalsExtraWatchTowerSlotDescription",
            Buildings.GetExtraTowerSlotPrice(),
            "General/Unlock",
            AnalyticsCurrencyReason.extra_tower_slot,
            () => Buildings.extraTowerSlots++
        );

    private static string NameOf(Building tower) => string.IsNullOrEmpty(tower.name) ? tower.streetName ?? "" : tower.name;

    private IEnumerable<ListRow> GetWatchTowerRows() =>
        [
            Header("Portals/PortalsWatchTowers"),
            .. Buildings.GetTowers().Select(DestinationOf).Select(RowOf),
            ListRow.Of<PortalsFooterCell>(cell => cell.Setup(this)),
        ];

    private Destination DestinationOf(Building tower, int index)
    {
        bool isHere = GameController.loadMode == GameController.LoadMode.Portal && GameController.loadBuilding == tower;
        return new Destination(
            $"#{index + 1} {NameOf(tower)}",
            GetRegionIcon(new Coordinates(tower.lat, tower.lon)),
            Go: () => AskToTravel(dialog => dialog.Setup(tower, null, null, returning: isHere), isReturn: isHere)
        )
        {
            IsHere = isHere,
            Rename = () => OnRenameWatchTowerButtonPressed(tower),
        };
    }

    private void OnRenameWatchTowerButtonPressed(Building tower)
    {
        Click("PortalsRename");
        AskForName(
            NameOf(tower),
            "Portals/WatchTowerRenameDescription",
            name =>
            {
                tower.name = name;
                gameController.Save(async: true);
                RefreshDisplay();
            }
        );
    }
}
