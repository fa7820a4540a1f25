namespace Vornhollow.Game.Tests;

public class EveryPointTests
{
    /// <summary>A screen's type, what the reward screen hands out, a dialog's title, or nothing.</summary>
    private static readonly (object? Answer, PoiType[] Types)[] answers =
    [
        (null, [PoiType.Portal, PoiType.Trainer]),
        (Currency.ManaId, [PoiType.Energy, PoiType.LiveEventHealBuilding]),
        (ObjectType.ITEM, [PoiType.MiningResource, PoiType.NaturalResource, PoiType.TreeResource, PoiType.HuntingResource]),
        (ObjectType.STRANGERS, [PoiType.LiveEventRescueBuilding]),
        (Currency.CoinsId, [PoiType.TreasureHuntLocation]),
        ("General/WellDone", [PoiType.Interaction]),
        (typeof(PortalVC), [PoiType.Settlement]),
        (typeof(ChestMiniGameVC), [PoiType.Chest]),
        (typeof(FishingMiniGameVC), [PoiType.WaterResource]),
        (typeof(EnemyEncounterStartVC), [PoiType.Enemy, PoiType.Rescue, PoiType.Dungeon, PoiType.Ship, PoiType.Cave]),
        (typeof(BossBattleLobbyVC), [PoiType.BossBattle]),
        (typeof(EnemyPVPBattleLobbyVC), [PoiType.EnemyPVP]),
        (typeof(GuildCampLobbyVC), [PoiType.GuildCamp]),
        (typeof(EnemySettlementDetailsVC), [PoiType.EnemySettlement]),
        (typeof(TraderVC), [PoiType.Trader, PoiType.SettlementGeneralShop]),
        (typeof(QuestStartVC), [PoiType.Quest]),
        (typeof(TavernVC), [PoiType.Tavern]),
        (typeof(GnomeVC), [PoiType.Gnome]),
        (typeof(DyeShopVC), [PoiType.DyeShop]),
        (typeof(ExplorationPointVC), [PoiType.Exploration]),
        (typeof(StableVC), [PoiType.Stable, PoiType.SettlementStable]),
        (typeof(CraftVC), [PoiType.CookingCampfire, PoiType.WeaponCastle, PoiType.ArmorWorkshop, PoiType.PotionTent, PoiType.TinkeringLab]),
        (typeof(WatchTowerVC), [PoiType.WatchTower]),
        (typeof(HouseVC), [PoiType.SettlementHouse]),
        (typeof(WarehouseVC), [PoiType.SettlementStorage]),
        (typeof(TownHallVC), [PoiType.SettlementTownHall]),
        (typeof(FortuneWheelVC), [PoiType.SettlementSpinWheel]),
        (typeof(MarketplaceVC), [PoiType.SettlementMarketPlace]),
        (typeof(SpawnPitVC), [PoiType.SettlementSpawnPit]),
        (typeof(DefendTowerVC), [PoiType.SettlementDefendTower]),
        (
            typeof(ResourceGenerateVC),
            [
                PoiType.SettlementWaterSpot,
                PoiType.SettlementRockMine,
                PoiType.SettlementFarmField,
                PoiType.SettlementLumberField,
                PoiType.SettlementHealingWell,
                PoiType.SettlementHuntingCabin,
            ]
        ),
        (
            typeof(LiveEventRewardBuildingDialogVC),
            [
                PoiType.LiveEventJune2022RewardBuilding,
                PoiType.LiveEventAugust2022RewardBuilding,
                PoiType.LiveEventChristmas2022RewardBuilding,
                PoiType.LiveEventShipwrecksJuly2023RewardBuilding,
                PoiType.LiveEventChristmas2023RewardBuilding,
            ]
        ),
    ];

    [Test]
    public void ATapGetsItsAnswer([Values] PoiType type)
    {
        // On this day strangers wait to be freed.
        using var game = new TestGame("2024-05-05");
        var hub = game.gameController;
        game.SkipTutorials();
        hub.progressController.level = new SafeInt(5);
        hub.walletController.Subtract(Currency.ManaId, 13, default);
        var point = PutReadyPoint(game, type);
        object? answer = answers.Single(row => row.Types.Contains(type)).Answer;
        int before = Owned(game, answer);

        hub.mapController.OnPOISelected(point);
        game.Play(.5);

        if (answer is string title)
            Assert.That(game.Top<GeneralDialogVC>().headerText.Text, Is.EqualTo(Texts.Get(title)));
        else if (answer is null or Type)
            Assert.That(game.TopScreen?.GetType(), Is.EqualTo(answer));
        else
        {
            game.Top<RewardsVC>().OnContinueButtonPressed();
            Assert.That(Owned(game, answer), Is.GreaterThan(before));
        }
    }

    private static int Owned(TestGame game, object? reward) =>
        reward switch
        {
            int currency => game.gameController.walletController.GetBalance(currency),
            ObjectType.ITEM => game.gameController.inventoryController.items.Sum(item => item.amount.GetValue()),
            ObjectType.STRANGERS => game.Settlement.settlementPopulation,
            _ => 0,
        };

    /// <summary>With whatever a point of this type holds on the map, and a player who has what it asks for.</summary>
    private static POI PutReadyPoint(TestGame game, PoiType type)
    {
        var hub = game.gameController;
        var point = game.PutPoint(type);
        point.level = 1;
        if (hub.buildController.buildingConfigs.FirstOrDefault(config => config.poiType == type) is { } config)
            point.building = new Building { buildingId = config.buildingId, level = 1 };
        switch (type)
        {
            case PoiType.Enemy or PoiType.Rescue:
                point.enemyConfig = hub.enemyController.enemyConfigs[0];
                break;
            case PoiType.Quest:
                point.UpdateNpc();
                break;
            case PoiType.Interaction:
                hub.questController.AddNewQuest(
                    new Quest
                    {
                        questConfigId = hub.questController.GetQuestConfigId(QuestItemType.Interaction),
                        targetId = (int)InteractionId.DarkOrb,
                        targetAmount = 2,
                    }
                );
                point.UpdateInteraction();
                break;
            case PoiType.Settlement:
                hub.buildController.settlementName = "Home";
                break;
            case PoiType.EnemySettlement:
                hub.settlementsController.Refresh();
                point.SetupEnemySettlement(hub, null, point.poiId, type, null);
                break;
            case PoiType.Exploration:
                point.explorationConfig = new ExplorationConfig { name = "Old Mill" };
                break;
            case PoiType.DyeShop:
                hub.inventoryController.EquipArmorPiece(hub.inventoryController.Add(ItemId.Tier1RobeChest, 1)!);
                break;
            case PoiType.TreasureHuntLocation:
                var hunts = hub.challengesController;
                hunts.activeChallengeType = ChallengesController.ChallengeType.FindTreasure;
                hunts.activeChallengeCompleted = false;
                hunts.activeChallengeExpireTS = TimeUtil.GetServerUnixTime(hub) + 600;
                break;
        }
        return point;
    }
}
