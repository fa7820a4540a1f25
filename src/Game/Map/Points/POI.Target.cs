namespace Vornhollow.Game;

// Whether a hunt, a quest or a challenge asks for exactly this point.
public partial class POI
{
    private bool IsUpperworld => !gameController.mapController.darkTheme;

    /// <summary>The most pressing reason to come here. It walks all the player's goals, so it is not for every frame.</summary>
    public PoiTarget FindTarget()
    {
        if (gameController.settingsController.poiTargetIconsDisabled || GameController.loadMode == GameController.LoadMode.EnemySettlement)
            return PoiTarget.None;
        if (poiType == PoiType.TreasureHuntLocation)
            return PoiTarget.Treasure;
        if (IsHuntingChallengeTargetPOI())
            return PoiTarget.Hunt;

        foreach (var quest in gameController.questController.activeQuests)
            if (IsWantedBy(quest))
                return PoiTarget.Quest;
        foreach (var challenge in gameController.monthlyChallengesController.activeChallenges)
            if (challenge.state == MonthlyChallengeState.Active && IsWantedBy(challenge))
                return PoiTarget.Challenge;
        if (gameController.azureController.latestReceivedChallengeData is { challenges: { } guildChallenges })
            foreach (var challenge in guildChallenges)
                if (!gameController.guildController.IsChallengeCompleted(challenge) && IsWantedBy(challenge))
                    return PoiTarget.Guild;
        return PoiTarget.None;
    }

    /// <summary>Whether it counts for the very challenge of the month that the arrow follows.</summary>
    public bool ServesFollowedChallenge() =>
        QuestController.ActiveTrackingQuest is { isMonthlyChallenge: true }
        && gameController.monthlyChallengesController.activeChallenges.Exists(challenge =>
            challenge.state == MonthlyChallengeState.Active
            && IsWantedBy(challenge)
            && gameController.questController.IsActiveTrackingQuest(challenge.GetTrackingQuestItem(gameController)?.quest)
        );

    private bool IsWantedBy(Quest quest)
    {
        var quests = gameController.questController;
        var step = quest.mainQuestId > 0 ? quests.GetMainQuestConfig(quest.mainQuestId) : null;
        if (step != null && !quest.mainQuestStarted)
            return IsNpcPOI((int)step.senderNpc);
        if (quest.back)
            return step != null && IsNpcPOI(quest.senderNpcId);

        return (step?.targetTemplateType ?? quests.GetQuestTemplate(quest).targetType) switch
        {
            QuestItemType.DeliverMessage => IsNpcPOI(quest.targetId),
            QuestItemType.ClearDungeon => IsUpperworld && IsDungeonPOI(),
            QuestItemType.FindItem => IsTraderPOI()
                && IsItemPOI(gameController.inventoryController.GetItemTemplate((ItemId)quest.targetId)),
            QuestItemType.KillEnemy => HoldsCreature(quest.targetId),
            QuestItemType.RescueNpc => quest.isGuildChallenge ? poiType == PoiType.Rescue : HoldsCreature(quest.targetId, asRescue: true),
            QuestItemType.Interaction => IsInteractionPOI((InteractionId)quest.targetId),
            QuestItemType.ClearCrypt or QuestItemType.SideQuestClearCrypts => !IsUpperworld && IsDungeonPOI(),
            QuestItemType.SideQuestClearShips => IsUpperworld && IsShipPOI(),
            QuestItemType.SideQuestClearCaves => IsUpperworld && IsCavePOI(),
            QuestItemType.ClearEnemyPVP => IsUpperworld && IsEnemyPvpPOI(),
            QuestItemType.ClearGuildCamp => IsUpperworld && IsGuildCampPOI(),
            _ => false,
        };
    }

    private bool IsWantedBy(MonthlyChallenge challenge) =>
        challenge.type switch
        {
            MonthlyChallengeType.KillEnemyOfType => enemyConfig?.enemyQuality == (EnemyQuality)challenge.targetType,
            MonthlyChallengeType.KillSpecificEnemy => HoldsCreature(challenge.targetType),
            MonthlyChallengeType.NpcsRescued => poiType == PoiType.Rescue,
            MonthlyChallengeType.DungeonsCleared => IsUpperworld && IsDungeonPOI(),
            MonthlyChallengeType.CryptsCleared => !IsUpperworld && IsDungeonPOI(),
            MonthlyChallengeType.OpenChests => poiType == PoiType.Chest,
            MonthlyChallengeType.CatchFish => poiType is PoiType.WaterResource or PoiType.SettlementWaterSpot,
            MonthlyChallengeType.UseHealingFountains => poiType == PoiType.Energy,
            MonthlyChallengeType.CollectForestResources => poiType is PoiType.TreeResource or PoiType.SettlementLumberField,
            MonthlyChallengeType.CollectMiningResources => poiType is PoiType.MiningResource or PoiType.SettlementRockMine,
            MonthlyChallengeType.CollectNaturalResources => poiType is PoiType.NaturalResource or PoiType.SettlementFarmField,
            MonthlyChallengeType.CollectHuntingResources => poiType is PoiType.HuntingResource or PoiType.SettlementHuntingCabin,
            MonthlyChallengeType.CollectEnergy or MonthlyChallengeType.CollectMana => poiType
                is PoiType.Energy
                    or PoiType.SettlementHealingWell,
            MonthlyChallengeType.BuyFromTraders or MonthlyChallengeType.SellToTraders => poiType
                is PoiType.Trader
                    or PoiType.SettlementGeneralShop,
            MonthlyChallengeType.CrafWeaponItems or MonthlyChallengeType.EnhanceWeaponItems => poiType == PoiType.WeaponCastle,
            MonthlyChallengeType.CrafArmorItems or MonthlyChallengeType.EnhanceArmorItems => poiType == PoiType.ArmorWorkshop,
            MonthlyChallengeType.CrafPotionItems => poiType == PoiType.PotionTent,
            MonthlyChallengeType.CrafFoodItems => poiType == PoiType.CookingCampfire,
            MonthlyChallengeType.ClearShips => IsUpperworld && IsShipPOI(),
            MonthlyChallengeType.ClearCaves => IsCavePOI(),
            MonthlyChallengeType.RaidSettlements => IsUpperworld && IsSettlementPOI(),
            MonthlyChallengeType.CompleteHuntingChallenges => IsUpperworld && IsHuntingChallengeTargetPOI(),
            MonthlyChallengeType.VisitTaverns => IsUpperworld && IsTavernPOI(),
            MonthlyChallengeType.ClearEnemyPVP => IsUpperworld && IsEnemyPvpPOI(),
            MonthlyChallengeType.ClearGuildCamp => IsUpperworld && IsGuildCampPOI(),
            _ => false,
        };

    private bool IsWantedBy(GuildChallenge challenge) =>
        challenge.type switch
        {
            ChallengeBoardType.KillSpecificEnemy => HoldsCreature(challenge.kind),
            ChallengeBoardType.RescueStrangers => poiType == PoiType.Rescue,
            ChallengeBoardType.KillEnemiesOfQuality => enemyConfig?.enemyQuality == (EnemyQuality)challenge.kind,
            ChallengeBoardType.ClearDungeons => IsUpperworld && IsDungeonPOI(),
            ChallengeBoardType.ClearCrypts => !IsUpperworld && IsDungeonPOI(),
            ChallengeBoardType.OpenChests => poiType == PoiType.Chest,
            ChallengeBoardType.UseHealthRestoreFountains => poiType == PoiType.Energy,
            ChallengeBoardType.SellItems or ChallengeBoardType.BuyItems => poiType is PoiType.Trader or PoiType.SettlementGeneralShop,
            ChallengeBoardType.CraftWeapons => poiType == PoiType.WeaponCastle,
            ChallengeBoardType.CraftArmor => poiType == PoiType.ArmorWorkshop,
            ChallengeBoardType.CraftFood => poiType == PoiType.CookingCampfire,
            ChallengeBoardType.CraftPotions => poiType == PoiType.PotionTent,
            ChallengeBoardType.CatchFish => poiType is PoiType.WaterResource or PoiType.SettlementWaterSpot,
            ChallengeBoardType.CraftTinker => poiType == PoiType.TinkeringLab,
            ChallengeBoardType.ClearEnemyPvp => poiType == PoiType.EnemyPVP,
            ChallengeBoardType.ClearGuildCamp => poiType == PoiType.GuildCamp,
            _ => false,
        };
}

/// <summary>Why the player is asked to come to a point.</summary>
public enum PoiTarget
{
    None,
    Treasure,
    Hunt,
    Quest,
    Challenge,
    Guild,
}
