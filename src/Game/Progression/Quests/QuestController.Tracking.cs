using SkiaSharp;

namespace Vornhollow.Game;

// What the arrow follows, and where it points.
public partial class QuestController
{
    private const float FarAway = 1000;
    private const int InteractionSeed = 9999,
        RowsToAnyRegion = 6;
    private static readonly SKColor nearColour = new(0x1F, 0xCF, 0x00),
        farColour = new(0xFD, 0x25, 0x23);

    /// <summary>The quest or copy of a challenge that the player has chosen. It outlives a restart of the scene.</summary>
    public static Quest? ActiveTrackingQuest;

    private bool returnsToStory;

    /// <summary>The player's own choice, also of nothing at all. It holds against an arrow that is on its way back to the story.</summary>
    public void SetActiveTrackingQuest(Quest? quest)
    {
        ActiveTrackingQuest = quest;
        returnsToStory = false;
    }

    /// <summary>Lets the arrow take up the story unless it follows something else. The player's pin switches it off.</summary>
    public void TrackOpenStoryStep() =>
        ActiveTrackingQuest ??= GetActiveMainQuestConfig() is { } step ? GetMainQuestProgressOrCreate(step.id) : null;

    /// <summary>For whoever lost his arrow when it did not yet go back to the story by itself.</summary>
    public void TrackStartedStoryStep() => ActiveTrackingQuest ??= activeQuests.Find(quest => quest.mainQuestStarted);

    /// <summary>A step that waited before was the player's to follow or not.</summary>
    public void OnLevelReached(int level)
    {
        if (GetStepOpenedAt(level) != null)
            TrackOpenStoryStep();
    }

    public void StopTracking() => SetActiveTrackingQuest(null);

    /// <summary>The arrow lets go of what is done or gone, and goes back to the story once the player sees the map again.</summary>
    public void ReturnToStory()
    {
        returnsToStory |= ActiveTrackingQuest != null;
        ActiveTrackingQuest = null;
    }

    /// <summary>Copies of a challenge are made anew all the time, so quests are compared by what they ask for.</summary>
    public bool IsActiveTrackingQuest(Quest? quest) => quest != null && ActiveTrackingQuest is { } tracked && AskTheSame(quest, tracked);

    /// <summary>Where any quest leads next, also a story step that has not been accepted yet.</summary>
    public POI? GetTrackingTarget(Quest quest) => GetTargetPoi(GetQuestTemplate(quest), quest);

    public POI? GetTargetPoi(QuestConfig questConfig, Quest quest)
    {
        var map = gameController.mapController;
        if (quest.back || quest.IsWaitingForStart)
            return quest.IsStoryStep ? map.FindClosestNpcPOI(GetNpcOf(quest).id) : null;

        return questConfig.targetType switch
        {
            QuestItemType.DeliverMessage => map.FindClosestNpcPOI(quest.targetId),
            QuestItemType.ClearDungeon => map.FindClosestDungeonPOI(),
            QuestItemType.FindItem => ItemWantedBy(quest) is { } item ? map.FindClosestItemPOI(item) : null,
            QuestItemType.RescueNpc when AnyRescueServes(quest) => map.FindClosestRescuePOI(),
            QuestItemType.KillEnemy or QuestItemType.RescueNpc => CreatureWantedBy(quest) is { } creature
                ? map.FindClosestEnemyPOI(creature, questConfig.targetType == QuestItemType.RescueNpc)
                : null,
            QuestItemType.Interaction => map.FindClosestInteractionPOI((InteractionId)quest.targetId),
            QuestItemType.ClearCrypt or QuestItemType.SideQuestClearCrypts => map.FindClosestCryptPOI(),
            QuestItemType.FindTreasure => gameController.challengesController.targetHuntLocationPoi,
            QuestItemType.KillEnemyOfType => map.FindClosestEnemyQualityPOI((EnemyQuality)quest.targetId),
            QuestItemType.OpenChest => map.FindClosestChestPOI(),
            QuestItemType.CatchFish => map.FindClosestFishingPOI(),
            QuestItemType.UseHealingFountain => map.FindClosestHealingPOI(),
            QuestItemType.UseForestResource => map.FindClosestForestPOI(),
            QuestItemType.UseMiningResource => map.FindClosestMiningPOI(),
            QuestItemType.UseNaturalResource => map.FindClosestNaturalPOI(),
            QuestItemType.UseHuntingResource => map.FindClosestHuntingPOI(),
            QuestItemType.BuyFromTraders or QuestItemType.SellToTraders => map.FindClosestTraderPOI(),
            QuestItemType.RaidSettlements => map.FindClosestSettlementPOI(),
            QuestItemType.CompleteTreasureMaps => map.FindClosestTreasureMapPOI(),
            QuestItemType.CompleteHuntingChallenges => map.FindClosestHuntingChallengePOI(),
            QuestItemType.VisitTaverns => map.FindClosestTavernPOI(),
            QuestItemType.SideQuestClearShips => map.FindClosestShipPOI(),
            QuestItemType.SideQuestClearCaves => map.FindClosestCavePOI(),
            QuestItemType.ClearEnemyPVP => map.FindClosestEnemyPvpPOI(),
            QuestItemType.ClearGuildCamp => map.FindClosestGuildCampPOI(),
            _ => null,
        };
    }

    /// <summary>The kind of trader who always has what this quest wants to be brought.</summary>
    public TraderType? GetTraderFor(Quest quest) =>
        TargetTypeOf(quest) == QuestItemType.FindItem && !quest.back && !quest.IsWaitingForStart && ItemWantedBy(quest) is { } item
            ? InventoryController.GetTraderTypeForItem(item.itemType)
            : null;

    /// <summary>
    /// For a quest whose creature lives in another region of this world: the middle of the nearest row of tiles there, due north or south.
    /// The point stands on no tile.
    /// </summary>
    public POI? FindWayToHomeland(Quest quest)
    {
        var map = gameController.mapController;
        if (!map.goMap.HasOrigin || map.darkTheme)
            return null;
        if (GetHomeland(quest) is not { } home || home == map.CurrentTheme || home == MapTheme.Underworld)
            return null;

        var here = gameController.locationManager.currentLocation.GetTile();
        int row = Enumerable
            .Range(here.Y - RowsToAnyRegion, 2 * RowsToAnyRegion + 1)
            .Where(y => map.GetThemeForTile(y) == home)
            .MinBy(y => Math.Abs(y - here.Y));
        return new POI
        {
            position = map.goMap.convertCoordinateToVector(Coordinates.OfTile(here.X, row)) with { X = map.avatar.Position.X },
        };
    }

    /// <summary>The region of the creature that the quest asks for next, if it asks for one.</summary>
    public MapTheme? GetHomeland(Quest quest) =>
        quest.back || quest.IsWaitingForStart
            ? null
            : GetQuestTemplate(quest).targetType switch
            {
                QuestItemType.RescueNpc when AnyRescueServes(quest) => null,
                QuestItemType.KillEnemy or QuestItemType.RescueNpc => CreatureWantedBy(quest) is { isWaterCreature: false } creature
                    ? creature.theme
                    : null,
                _ => null,
            };

    /// <summary>Whether the next target lies above ground; no answer when it may be in either world.</summary>
    public bool? HasUpperWorldTarget(QuestConfig? questConfig, Quest? quest)
    {
        if (questConfig == null || quest == null)
            return null;
        if (quest.back || quest.IsWaitingForStart)
            return GetMainQuestConfig(quest.mainQuestId) is { } step ? LivesAboveGround((int)step.senderNpc) : null;

        return questConfig.targetType switch
        {
            QuestItemType.DeliverMessage => LivesAboveGround(quest.targetId),
            QuestItemType.RescueNpc when AnyRescueServes(quest) => true,
            QuestItemType.KillEnemy or QuestItemType.RescueNpc => CreatureWantedBy(quest) is { } creature
                ? creature.theme != MapTheme.Underworld
                : null,
            QuestItemType.Interaction => !gameController
                .interactionController.GetRandomActiveInteractionConfig(InteractionSeed)
                ?.isUnderworld,
            QuestItemType.ClearCrypt or QuestItemType.SideQuestClearCrypts => false,
            QuestItemType.ClearDungeon
            or QuestItemType.CatchFish
            or (>= QuestItemType.UseForestResource and <= QuestItemType.RaidSettlements)
            or QuestItemType.VisitTaverns
            or QuestItemType.SideQuestClearShips
            or QuestItemType.SideQuestClearCaves
            or QuestItemType.ClearGuildCamp => true,
            _ => null,
        };
    }

    /// <summary>The same for the arrow, which knows that nobody trades or duels below.</summary>
    public bool? IsGoalAboveGround(Quest quest) =>
        !quest.back && TargetTypeOf(quest) is QuestItemType.FindItem or QuestItemType.ClearEnemyPVP
            ? true
            : HasUpperWorldTarget(GetQuestTemplate(quest), quest);

    /// <summary>Who is to finish hunts follows the one that runs, if it is of the kind that counts.</summary>
    public Quest GetNextGoal(Quest quest)
    {
        var hunt = gameController.challengesController.GetTrackingQuestItem();
        return TargetTypeOf(quest) switch
        {
            QuestItemType.CompleteTreasureMaps when hunt?.questConfig!.targetType == QuestItemType.FindTreasure => hunt.quest,
            QuestItemType.CompleteHuntingChallenges when hunt?.questConfig!.targetType == QuestItemType.KillEnemy => hunt.quest,
            _ => quest,
        };
    }

    public bool? HasUnderWorldTarget(QuestConfig? questConfig, Quest? quest) => !HasUpperWorldTarget(questConfig, quest);

    /// <summary>Degrees clockwise from where the camera looks, seen from above.</summary>
    public float GetTargetPoiAngle(POI targetPoi) =>
        NumUtil.AngleOffAroundAxis(
            WayTo(targetPoi),
            gameController.mapController.orbitCamera.Forward with
            {
                Y = 0,
            },
            -Vector3.UnitY,
            clockwise: true
        );

    public float GetTargetPoiDistance(POI targetPoi) => WayTo(targetPoi).Length();

    public SKColor GetTargetPoiArrowColor(float distance) => ColorUtil.Lerp(nearColour, farColour, distance / FarAway);

    /// <summary>Lets go of a challenge whose month or hunt is over, and brings the arrow back to the story.</summary>
    protected override void OnFrame()
    {
        if (ActiveTrackingQuest is { } tracked && IsOver(tracked))
            ReturnToStory();
        if (!returnsToStory || gameController.navigationController.GetStackCount() > 0 || gameController.battleNode.Active)
            return;
        returnsToStory = false;
        TrackOpenStoryStep();
        gameController.Save(async: true);
    }

    /// <summary>A hunt is over before the next begins, too: away from home that may take long.</summary>
    private bool IsOver(Quest challenge)
    {
        var hunts = gameController.challengesController;
        return challenge.isMonthlyChallenge && challenge.monthlyChallengeMonth != gameController.monthlyChallengesController.currentMonth
            || challenge.isChallenge
                && (
                    challenge.expireTime != hunts.activeChallengeExpireTS
                    || hunts.GetActiveChallengeType() == ChallengesController.ChallengeType.None
                );
    }

    /// <summary>Challenges count every rescue; their target number names no creature.</summary>
    private static bool AnyRescueServes(Quest quest) => quest.isGuildChallenge || quest.isMonthlyChallenge;

    private static bool AskTheSame(Quest a, Quest b) =>
        a.questConfigId == b.questConfigId
        && a.senderNpcId == b.senderNpcId
        && a.targetId == b.targetId
        && a.targetAmount == b.targetAmount
        && a.mainQuestId == b.mainQuestId
        && a.expireTime == b.expireTime
        && a.isChallenge == b.isChallenge
        && a.isMonthlyChallenge == b.isMonthlyChallenge
        && a.isGuildChallenge == b.isGuildChallenge;

    private bool LivesAboveGround(int npcId) => !gameController.npcController.GetNpc(npcId).isUnderworldNpc;

    private Vector3 WayTo(POI poi) => (poi.position - gameController.mapController.avatar.Position) with { Y = 0 };
}
