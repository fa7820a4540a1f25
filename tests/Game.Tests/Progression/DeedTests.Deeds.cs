namespace Vornhollow.Game.Tests;

// How each deed is done.
public partial class DeedTests
{
    private void Craft(BuildingId station)
    {
        var poi = BuildingPanel.MakeSample(Hub, station, level: 1);
        var recipe = Hub.craftController.GetRecipes(poi.poiType)[0];
        Bag.items.Clear();
        Bag.Add(recipe.ingredientId0, recipe.ingredientAmount0);
        Bag.Add(recipe.ingredientId1, recipe.ingredientAmount1);
        game.Click(Rows<CraftCell>(game.Visit<CraftVC>(poi)).First(row => row.craftButton.Enabled).craftButton);
    }

    private void Enhance(BuildingId station, ItemId piece)
    {
        Bag.Add(Materials.GetEnhanceIngredient(Bag.Add(piece, 1)!, ItemRarity.Rare), 3);
        var screen = game.VisitStation(station, level: 2);
        screen.tabs.Select((int)CraftVCMode.Enhance);
        game.Click(Rows<EnhanceCell>(screen)[0].optionButtons[0]);
    }

    private BuildingConfig SettleWithMaterialsFor(BuildingId kind)
    {
        game.FoundSettlement();
        game.Settlement.settlementPopulation = 999;
        var config = game.Settlement.GetBuildingConfig((int)kind)!;
        Bag.Add(config.price0ItemId, config.price0ItemAmount);
        CountFromHere();
        return config;
    }

    private void BuildHouse()
    {
        var house = SettleWithMaterialsFor(BuildingId.House);
        game.Settlement.TryBuy(house, Hub.mapController.goMap.convertVectorToCoordinates(Vector3.UnitX * 40), rot: 0);
    }

    private void Upgrade(BuildingId kind)
    {
        SettleWithMaterialsFor(kind);
        var townHall = game.PointOf(BuildingId.TownHall).building!;
        townHall.level = kind == BuildingId.TownHall ? 1 : 2;
        game.Settlement.TryUpgrade(kind == BuildingId.TownHall ? townHall : game.Raise(kind).building!);
    }

    private void DrawFromWell()
    {
        SettleWithMaterialsFor(BuildingId.HealingWell);
        var well = game.Raise(BuildingId.HealingWell);
        well.building!.lastClaim = 1;
        game.Health = 1;
        game.Settlement.TryCollect(well);
    }

    private void BuildWatchtower()
    {
        var map = game.LoadEmptyMap();
        Bag.Add(game.Settlement.WatchTowerConfig.price0ItemId, 7);
        game.GoTo(map.avatar.Position + Vector3.UnitX * 60);
        game.Click(Rows<PortalsFooterCell>(Hub.navigationController.Present<PortalsVC>()).Single().buildButton);
        Agree();
    }

    private void Raid()
    {
        game.LoadEmptyMap();
        var neighbours = Hub.settlementsController;
        neighbours.Refresh();
        var poi = game.PutPoint(PoiType.EnemySettlement);
        poi.settlementsInfoSaveData = neighbours.cachedSettlements.First(one => neighbours.GetEnemyConfigsInTowers(one).Count == 0);
        game.Click(game.Visit<EnemySettlementDetailsVC>(poi).raidButton);
    }

    private void BuyMount()
    {
        game.LoadEmptyMap();
        game.Click(Rows<StableCell>(game.Visit<StableVC>(game.PutPoint(PoiType.Stable)))[0].buyButton);
        Agree();
    }

    private void RaiseSkill()
    {
        Hub.skillController.AddSkillPoints(1);
        Hub.skillController.LevelUpSkill(SkillType.Strength);
    }

    private void ClaimReward()
    {
        Hub.monthlyChallengesController.totalPointsCollected = 50;
        game.Click(Rows<MonthlyRewardClaim>(Hub.navigationController.Present<MonthlyChallengeRewardsVC>())[0].claimButton);
    }

    private void UseAbility()
    {
        game.Learn(ClassType.Warrior, level: 1);
        game.Mana = 30;
        game.StartFight(TestGame.Creature(health: 10));
        game.UseAbility(AbilityType.Attack1Warrior);
    }

    private void AddFriend()
    {
        game.Await(Hub.friendsController.AddFriend(pal.Id, "Jorun", new(IsListed: false, IsFriend: false, FriendsCount: 0)));
    }

    private void OpenGuildPortal()
    {
        JoinThePal();
        Home.Close();
        Bag.Add(ItemId.GuildPortal, 1);
        var portals = Hub.navigationController.Present<PortalsVC>();
        game.Scene.StepUntil(() => !portals.guildPortalSpinner.Active);
        Press(portals.addGuildPortalButton);
        Agree();
    }

    private void BuyFromGuild()
    {
        JoinThePal();
        pal.Offer(new { ItemId = ItemId.SmallPotion });
        Open(GuildsTabs.Trader);
        Press(Rows<GeneralItemCell>().Single().selectButton);
        Agree();
    }

    private void SellToGuild()
    {
        JoinThePal();
        game.Await(Guild.Sell(Bag.Add(ItemId.SmallPotion, 1)!, 1));
    }

    private void ClaimGuildChallenge()
    {
        JoinThePal();
        PalFinishes(0);
        Open(GuildsTabs.Challenges).OnClaimAllPressed();
    }

    private void ClaimGuildBoard()
    {
        JoinThePal();
        PalFinishes(Enumerable.Range(0, 10));
        Press(Open(GuildsTabs.Challenges).rewardsButton);
        Press(Rows<GuildChallengesOverviewCell>(game.TopScreen).Single().claimButton);
    }

    private void WinFromLobby(PoiType place)
    {
        game.TakeSword();
        var lobby = game.Visit<BattleLobbyVC>(game.PutPoint(place));
        game.Scene.StepUntil(() => !lobby.isLoadingBots);
        foreach (var opponent in lobby.Fight.enemyPvpConfigs)
            opponent.enemyHealthStart = opponent.enemyBaseDamage = 1;
        game.Click(lobby.startBattleButton);

        while (game.TopScreen == null)
        {
            game.Scene.StepUntil(() => game.Battle.allowedToFight || game.TopScreen != null);
            if (game.TopScreen == null)
                game.Strike();
        }
        Assert.That(game.TopScreen, Is.TypeOf<RewardsVC>());
    }

    private void Kill(ItemType weapon, bool isBelow = false)
    {
        Hub.mapController.darkTheme = isBelow;
        Bag.TryEquipWeaponTier(weapon, tier: 1);
        game.StartFight(TestGame.Creature(health: .1f, id: Prey));
        game.FinishFight();
    }

    private void KillBesideCompanion()
    {
        Hub.enemyCollectController.Add(Companion, 1000);
        Hub.enemyCollectController.TryChooseCompanion(Companion, SeasonalCollections.Normal);
        Kill(ItemType.Sword);
    }

    private void Clear(PoiType place, bool isBelow = false)
    {
        Hub.mapController.darkTheme = isBelow;
        Bag.TryEquipWeaponTier(ItemType.Sword, tier: 12);
        game.Visit<EnemyEncounterStartVC>(game.PointOf(place, place == PoiType.Rescue ? TestGame.Creature(health: .1f) : null));
        while (game.TopScreen is EnemyEncounterStartVC stage)
            WinStage(stage);
    }

    private void WinStage(EnemyEncounterStartVC encounter)
    {
        var last = game.Battle.Fight;
        game.Click(encounter.startButton);
        game.Scene.StepUntil(() => !ReferenceEquals(game.Battle.Fight, last));
        game.AwaitTurn();
        game.FinishFight();
    }

    private void DeliverLetter()
    {
        Hub.questController.TalkTo(new POI { npcConfig = Hub.npcController.GetNpc(Receiver) });
        game.Click(game.Top<QuestCompletedVc>().claimButton);
    }

    private void HandInQuest()
    {
        var quest = Hub.questController.activeQuests[0];
        quest.currentAmount = new SafeInt(quest.targetAmount);
        quest.back = true;
        game.Click(Rows<QuestsCell>(Hub.navigationController.Present<QuestsVC>()).Single(row => row.claimButton.Active).claimButton);
    }

    private void OpenChest()
    {
        game.Click(game.Visit<ChestMiniGameVC>(game.PutPoint(PoiType.Chest)).gemsButton);
        Agree();
        game.WaitFor<RewardsVC>();
    }

    private void UsePortal()
    {
        game.LoadEmptyMap();
        game.Mana = PortalVC.travelCost;
        game.Click(Hub.navigationController.Present<PortalVC>(portal => portal.Setup()).payButton);
    }

    private void Use(ItemId provision)
    {
        game.Health = 1;
        ItemDetailsVC.Present(Hub, Bag.Add(provision, 1)!, showButtons: true).OnUseButtonPressed();
    }

    private void DrinkFromFountain()
    {
        game.Health = 1;
        game.Visit<RewardsVC>(game.PutPoint(PoiType.Energy));
    }

    private void Buy()
    {
        var trader = game.PutPoint(PoiType.Trader);
        trader.traderType = TraderType.General;
        Trade.TryBuy(trader, [Trade.GetStock(trader)[0]]);
    }

    private void Sell() => Trade.Sell(Hub, [new(Bag.Add(ItemId.SmallPotion, 1)!, 1)]);

    private void Fish()
    {
        var fishing = game.Visit<FishingMiniGameVC>(game.PutPoint(PoiType.WaterResource));
        fishing.progress = .75f;
        fishing.OnCircleButtonPressed();
        game.WaitFor<RewardsVC>();
    }
}
