namespace Vornhollow.Game;

// What a tap on a point opens.
public partial class MapController
{
    public void OnPOISelected(POI poi)
    {
        if (!IsInReach(poi))
        {
            gameController.hudVC.ShowNotInRangeBanner(poi);
            return;
        }
        // A neighbour's buildings are only to be looked at; his town hall stands for the whole settlement.
        if (GameController.loadMode == GameController.LoadMode.EnemySettlement && poi.building != null)
        {
            if (poi.poiType == PoiType.SettlementTownHall && GameController.loadPoi is { } visited)
                OnPOISelected(visited);
            return;
        }
        // A used point is still seen until its next refresh.
        if (HasActivePoiCooldown(poi.poiId))
            return;

        switch (poi.poiType)
        {
            case PoiType.Portal or PoiType.Trainer:
                break;
            case PoiType.Quest:
                gameController.questController.TalkTo(poi);
                break;
            case PoiType.Settlement:
                gameController.hudVC.OnSettlementButtonPressed();
                break;
            default:
                gameController.sfxController.PlayClick();
                Visit(poi);
                break;
        }
    }

    private void Visit(POI poi)
    {
        var screens = gameController.navigationController;
        switch (poi.poiType)
        {
            case PoiType.EnemySettlement when poi.settlementsInfoSaveData?.data != null:
                screens.Present<EnemySettlementDetailsVC>(screen => screen.Setup(poi));
                break;
            case PoiType.SettlementHouse:
                OpenBuilding<HouseVC>(poi);
                break;
            case PoiType.SettlementStorage:
                OpenBuilding<WarehouseVC>(poi);
                break;
            case PoiType.SettlementMarketPlace:
                OpenBuilding<MarketplaceVC>(poi);
                break;
            case PoiType.SettlementTownHall:
                OpenBuilding<TownHallVC>(poi);
                break;
            case (>= PoiType.SettlementWaterSpot and <= PoiType.SettlementHealingWell) or PoiType.SettlementHuntingCabin:
                OpenBuilding<ResourceGenerateVC>(poi);
                break;
            case PoiType.SettlementSpinWheel:
                screens.Present<FortuneWheelVC>(screen => screen.Setup(poi));
                break;
            case PoiType.SettlementSpawnPit:
                OpenBuilding<SpawnPitVC>(poi);
                break;
            case PoiType.SettlementDefendTower:
                OpenBuilding<DefendTowerVC>(poi);
                break;
            case PoiType.WatchTower:
                OpenBuilding<WatchTowerVC>(poi);
                break;
            case var _ when poi.building is { IsMonument: true }:
                OpenBuilding<LiveEventRewardBuildingDialogVC>(poi);
                break;
            case PoiType.Enemy or PoiType.Rescue:
                screens.Present<EnemyEncounterStartVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Dungeon:
                screens.Present<EnemyEncounterStartVC>(screen => screen.SetupDungeon(poi, 0));
                break;
            case PoiType.Ship or PoiType.Cave:
                screens.Present<EnemyEncounterStartVC>(screen => screen.SetupGroupFight(poi));
                break;
            case PoiType.Energy or PoiType.LiveEventHealBuilding:
                Drink(poi);
                break;
            case PoiType.MiningResource or PoiType.NaturalResource or PoiType.TreeResource or PoiType.HuntingResource:
                Gather(poi);
                break;
            case PoiType.Interaction:
                Interact(poi);
                break;
            case PoiType.LiveEventRescueBuilding:
                FreeStrangers(poi);
                break;
            case PoiType.TreasureHuntLocation:
                DigUpTreasure();
                break;
            case PoiType.BossBattle when StringUtil.IsAppVersionToLow(gameController.configController.minBossAppVersion, gameController):
                GeneralDialogVC.Tell(
                    gameController,
                    Texts.Get("General/Oops"),
                    Texts.Get("Hud/BossArenaErrorOutOfDate"),
                    button: Texts.Get("General/Ok")
                );
                break;
            case var place when !gameController.progressController.IsOpen(place):
                GeneralDialogVC.ShowErrorDialog(
                    Texts.Get("General/Oops"),
                    Texts.Get("Hud/DefaultReachLevel5"),
                    gameController,
                    PoiKind.Of(poi.poiType)?.Icon
                );
                break;
            case PoiType.BossBattle:
                screens.Present<BossBattleLobbyVC>(lobby => lobby.Setup(poi));
                break;
            case PoiType.EnemyPVP:
                screens.Present<EnemyPVPBattleLobbyVC>(lobby => lobby.Setup(poi));
                break;
            case PoiType.GuildCamp:
                screens.Present<GuildCampLobbyVC>(lobby => lobby.Setup(poi));
                break;
            case PoiType.DyeShop when gameController.inventoryController.GetEquipedDyeableItems().Count == 0:
                GeneralDialogVC.ShowErrorDialog(Texts.Get("Map/DyeShop"), Texts.Get("Map/DyeShopNoItems"), gameController);
                break;
            case PoiType.DyeShop:
                screens.Present<DyeShopVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Tavern:
                gameController.monthlyChallengesController.OnTavernVisited();
                screens.Present<TavernVC>();
                break;
            case PoiType.Exploration:
                screens.Present<ExplorationPointVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Gnome:
                screens.Present<GnomeVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Trader:
                screens.Present<TraderVC>(screen => screen.Setup(poi));
                break;
            case PoiType.SettlementGeneralShop:
                poi.traderType = TraderType.Settlement;
                poi.poiId = Trade.GeneralShopId;
                screens.Present<TraderVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Stable or PoiType.SettlementStable:
                screens.Present<StableVC>(screen => screen.Setup(fromSettlement: poi.poiType == PoiType.SettlementStable, poi));
                break;
            case PoiType.CookingCampfire or PoiType.WeaponCastle or PoiType.ArmorWorkshop or PoiType.PotionTent or PoiType.TinkeringLab:
                screens.Present<CraftVC>(screen => screen.Setup(poi));
                break;
            case PoiType.Chest:
                screens.Present<ChestMiniGameVC>(screen => screen.Refresh(poi));
                break;
            case PoiType.WaterResource:
                screens.Present<FishingMiniGameVC>(screen => screen.Setup(poi));
                break;
        }
    }

    private void OpenBuilding<T>(POI poi)
        where T : BuildingVC => gameController.navigationController.Present<T>(screen => screen.Setup(poi));
}
