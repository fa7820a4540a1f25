using Vornhollow.Game;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>
/// Somebody who plays by the real rules and counts the time it takes. He pins the story while he can go on with it, else a side quest
/// nearby, and else fights the nearest creature. He pays for nothing with gems and watches no videos.
/// </summary>
sealed partial class Newcomer(TestGame game)
{
    /// <summary>
    /// Between walking and running; and seconds to read a screen, to begin a turn, and by which the hand misses the gold at most.
    /// </summary>
    private const double MetresASecond = 9,
        Reading = 6,
        Thinking = 1,
        Waver = .2;

    private const int LevelToJoinAGuild = 10,
        MostSideQuests = 3,
        Nearby = 400,
        FarAway = 2000,
        SecondsToGetOverADefeat = 600;

    private readonly Random hand = new(1);
    private double passedOnTheServer,
        avoidsQuestsUntil;
    private Coordinates lastPlace;

    /// <summary>He plays through every second that he counts. Else the server's clock only leaps over walks and thoughts.</summary>
    public bool LivesThroughAll { get; init; }

    public bool LooksForAGuild { get; init; } = true;

    public double Seconds { get; private set; }
    public int Fights { get; private set; }
    public int Lost { get; private set; }

    /// <summary>The second at which each level began.</summary>
    public List<double> LevelTimes { get; } = [0];

    /// <summary>The second at which each step of the story was done.</summary>
    public List<double> StepTimes { get; } = [];

    public int Level => Hub.progressController.level.GetValue();
    public int StorySteps => Quests.mainQuestTemplates.Count(step => step.id <= Quests.lastCompletedMainQuestId);
    public int SideQuests => Hub.statsController.GetStatAmountInt(StatType.QuestsCompleted) - StorySteps;

    private GameController Hub => game.gameController;
    private MapController Map => Hub.mapController;
    private QuestController Quests => Hub.questController;
    private InventoryController Bag => Hub.inventoryController;
    private int MostHealth => Hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance;

    /// <summary>A new game in this town.</summary>
    public static void Play(StartPlace town, BuiltInWorld world, Action<Newcomer> play)
    {
        using var game = new TestGame();
        var start = town.On(world);
        game.LoadMap(new Coordinates(start.latitude, start.longitude), world);
        game.SkipTutorials();
        play(new Newcomer(game));
    }

    /// <summary>One stretch of the way, or one visit with all that follows from it.</summary>
    public void Act()
    {
        // A journey has built the scene anew.
        if (!Hub.mapNode.Active)
            game.LoadMap(lastPlace, game.Host.Tiles);
        // Tiles are built in the machine's time, which the game's outruns on a busy one.
        game.Scene.StepUntil(
            () => Map.activeTiles.Count > 0 && Map.activeTiles.TrueForAll(tile => tile.spawnedAllPois),
            withinSeconds: 6000
        );
        lastPlace = Hub.locationManager.currentLocation;
        Quests.StopTracking();
        var point =
            FindErrand() ?? FindSupplies() ?? FollowTheStory() ?? FollowASideQuest() ?? FindNearest(PoiType.Enemy, 2000) ?? FurtherEast();
        if (WalkTowards(point))
            Visit(point);
        if (game.TopScreen is EnemyEncounterStartVC)
            Fight(hasStages: point.poiType == PoiType.Dungeon);
        ReadAll();
        HandInSideQuests();

        if (LooksForAGuild && Level >= LevelToJoinAGuild && !Hub.guildController.IsInGuild)
            JoinAGuild();

        Spend(0);
        while (LevelTimes.Count < Level)
            LevelTimes.Add(Seconds);
        while (StepTimes.Count < StorySteps)
            StepTimes.Add(Seconds);
    }

    /// <summary>The game's clock catches up with all the time that was counted.</summary>
    private void Spend(double seconds)
    {
        Seconds += seconds;
        if (LivesThroughAll)
        {
            while (game.Scene.Clock.GameTime < Seconds)
                game.Scene.Step(seconds: Clock.LongestFrame);
            return;
        }
        long due = (long)(Seconds - passedOnTheServer);
        passedOnTheServer += due;
        game.PassSeconds(due);
    }

    private POI? FollowTheStory()
    {
        // Whoever was beaten below finds weaker creatures and all traders above.
        if (Seconds < avoidsQuestsUntil && Map.darkTheme)
            TryChangeWorld();
        if (Seconds < avoidsQuestsUntil || Quests.GetActiveMainQuestConfig() is not { } open)
            return null;
        var step = Quests.GetMainQuestProgressOrCreate(open.id);
        var template = Quests.GetQuestTemplate(step);
        if ((Quests.HasUnderWorldTarget(template, step) ?? false) != Map.darkTheme && !TryChangeWorld())
            return null;
        int missing = step.targetAmount - step.currentAmount.GetValue();
        isSaving =
            template.targetType == QuestItemType.FindItem && game.Coins < missing * Bag.GetBuyPrice(Bag.GetItemTemplate(open.targetItem)!);
        if (isSaving)
            return Hub.craftController.potionCraftTemplates.Find(recipe => recipe.craftableItemId == open.targetItem) is { } recipe
                ? Brew(recipe, missing)
                : null;

        soughtForBrewing.Clear();
        Quests.SetActiveTrackingQuest(step);
        return Quests.GetTrackingTarget(step) ?? Quests.FindWayToHomeland(step) ?? FindAlongTheWay();
    }

    /// <summary>While the arrow asks him to walk on, he fights what stands in the way.</summary>
    private POI FindAlongTheWay() => FindNearest(PoiType.Enemy, 60) ?? FurtherEast();

    private POI? FollowASideQuest()
    {
        if (Seconds < avoidsQuestsUntil)
            return null;
        var taken = Quests.activeQuests.FindAll(quest => !quest.IsStoryStep);
        foreach (var quest in taken)
        {
            if (Quests.GetTrackingTarget(quest) is not { } goal || Quests.GetTargetPoiDistance(goal) > 2 * Nearby)
                continue;
            Quests.SetActiveTrackingQuest(quest);
            return goal;
        }
        if (taken.Count > MostSideQuests)
            Quests.Abandon(taken[0]);
        return FindNearest(PoiType.Quest, Nearby);
    }

    private void HandInSideQuests()
    {
        foreach (var quest in Quests.activeQuests.FindAll(quest => !quest.IsStoryStep && quest.back))
        {
            Seconds += Reading;
            Quests.TryClaim(quest, poi: null);
            ReadAll();
        }
    }

    private bool TryChangeWorld()
    {
        if (game.Mana < PortalVC.travelCost)
            return false;
        bool wasBelow = Map.darkTheme;
        Hub.navigationController.Present<PortalVC>(portal => portal.Setup()).OnPayPressed();
        game.Scene.StepUntil(() => Map.darkTheme != wasBelow && Hub.TakesInput);
        Seconds += 2 * Reading;
        return true;
    }

    private POI? FindNearest(PoiType type, int metres) =>
        FindNearest(metres, poi => poi.poiType == type && (type != PoiType.Quest || poi.npcConfig is { mainQuestNpc: false }));

    private POI? FindNearest(int metres, Func<POI, bool> isWanted) =>
        Map.GetAllInRangePOIs(metres, 500)
            .Select(found => found.Poi)
            .FirstOrDefault(poi => isWanted(poi) && !Map.HasActivePoiCooldown(poi.poiId));

    private POI FurtherEast() => new() { position = Map.avatar.Position + Vector3.UnitX * 1000 };

    /// <summary>A stretch at a time, since the arrow may find something nearer on the way. True when the point is in reach.</summary>
    private bool WalkTowards(POI point)
    {
        if (Map.IsInReach(point) && point.gameController != null)
            return true;
        var way = point.position - Map.avatar.Position;
        float stretch = Math.Clamp(way.Length() - Map.GetReach() * .8f, 20, 150);
        game.GoTo(Map.avatar.Position + Vector3.Normalize(way) * stretch);
        Seconds += stretch / MetresASecond;
        return false;
    }

    private void Visit(POI point)
    {
        if (point.poiType == PoiType.Trader)
        {
            TradeWith(point);
            return;
        }
        Seconds += Thinking;
        Map.OnPOISelected(point);
        // He does not ask the same person twice.
        if (point.poiType == PoiType.Quest && game.TopScreen is not QuestCompletedVc && point.npcConfig is not { mainQuestNpc: true })
            Map.AddPoiCooldown(point);
    }

    /// <summary>To the end of the fight, or of all stages of a dungeon.</summary>
    private void Fight(bool hasStages)
    {
        Prepare(hasStages ? .7 : .5);
        double began = game.Scene.Clock.GameTime;
        while (game.TopScreen is EnemyEncounterStartVC encounter)
        {
            var before = game.Battle.Fight;
            encounter.OnStartButtonPressed();
            game.Scene.StepUntil(() => !ReferenceEquals(game.Battle.Fight, before));
            game.AwaitTurn();
            double cycle = TimingRules.GetCycleSeconds(Hub.skillController.GetAccuracy(), Level, false);
            for (Seconds += Reading; !game.Battle.HasEnded; Seconds += Thinking)
                if (!TryCallCompanion() && !TryDrink() && !(hasStages && TryUseAbility()))
                    game.Strike(cycle * 1.5 + (hand.NextDouble() * 2 - 1) * Waver);
            game.Scene.StepUntil(() => game.TopScreen != null);
        }
        Seconds += game.Scene.Clock.GameTime - began;

        Fights++;
        if (game.Battle.currentBattleEnemy.IsDead)
            return;
        Lost++;
        // Whoever was beaten wants better gear, however far the trader.
        wasBeaten = true;
        shoppedAtLevel.Clear();
        if (QuestController.ActiveTrackingQuest != null)
            avoidsQuestsUntil = Seconds + SecondsToGetOverADefeat;
    }

    /// <summary>Once the bar turns red; it costs no turn.</summary>
    private bool TryDrink()
    {
        if (game.Health * 3 >= MostHealth || Provisions is not [var potion, ..])
            return false;
        game.Battle.UseItem(potion);
        return true;
    }

    /// <summary>He keeps enough mana for the way between the worlds.</summary>
    private bool TryUseAbility()
    {
        if (game.Mana < 2 * PortalVC.travelCost)
            return false;
        if (game.Health * 2 < MostHealth)
            game.Battle.OnAbilityButtonPressed(AbilityType.Heal);
        return FightingHero.TryAttackWithAbility(game);
    }

    private bool TryCallCompanion()
    {
        foreach (var button in game.Battle.battleControllerHud.companionAbilityWheelButtons)
        {
            int charges = game.Battle.GetCompanionCharges(button.perk.id);
            if (
                (button.perk.id == CompanionPerkId.Attack && game.Battle.battleEnemies.Count == 1)
                || (button.perk.id == CompanionPerkId.Heal && game.Health < MostHealth / 2)
            )
                game.Battle.OnCompanionPerkButtonPressed(button.perk);
            if (game.Battle.GetCompanionCharges(button.perk.id) == charges)
                continue;
            game.AwaitTurn();
            return true;
        }
        return false;
    }

    private void ReadAll()
    {
        for (; game.TopScreen is { } screen; Seconds += Reading)
        {
            switch (screen)
            {
                case QuestStartVC offer:
                    offer.OnStartQuestButtonPressed();
                    Quests.activeQuests.FindAll(IsNotForHim).ForEach(Quests.Abandon);
                    break;
                case QuestCompletedVc thanks:
                    thanks.OnClaimRewardButtonPressed();
                    // He may be asked for the very sword in his hand.
                    (game.TopScreen as GeneralDialogVC)?.OnYesPressed();
                    break;
                case FishingMiniGameVC fishing:
                    fishing.progress = .8f;
                    fishing.OnCircleButtonPressed();
                    game.Scene.StepUntil(() => game.TopScreen != fishing);
                    break;
                case RewardsVC rewards:
                    rewards.OnContinueButtonPressed();
                    break;
                default:
                    Hub.navigationController.PopAllViewController();
                    break;
            }
            game.Play(.6);
        }
    }

    /// <summary>He runs errands and fights creatures, one at a time.</summary>
    private bool IsNotForHim(Quest quest) =>
        !quest.IsStoryStep && Quests.GetQuestTemplate(quest).targetType is QuestItemType.FindItem or >= QuestItemType.SideQuestClearShips;
}
