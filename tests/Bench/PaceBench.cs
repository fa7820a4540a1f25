using Vornhollow.Game;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>
/// A newcomer's first hour in a town of each region, by the real rules. He follows the arrow and walks east when it asks him to walk on.
/// While the next step is locked or too dear, he fights the nearest creature.
/// He wears what he finds, drinks when he is weak, spends no points and takes no side quests.
/// </summary>
sealed class PaceBench : IMeasurement
{
    /// <summary>
    /// Between walking and running; and seconds to read a screen, to begin a turn, and by which the hand misses the gold at most.
    /// </summary>
    private const double MetresASecond = 9,
        Reading = 6,
        Thinking = 1,
        Waver = .2;

    private const int Hour = 3600;

    private readonly Random hand = new(1);
    private TestGame game = null!;
    private double seconds;

    private GameController Hub => game.gameController;
    private MapController Map => Hub.mapController;
    private InventoryController Bag => Hub.inventoryController;

    public void Measure(Window window, Report report)
    {
        report.Note("Story steps done in an hour; minutes without an arrow; fights lost; the minute of each new level");
        var world = new BuiltInWorld(seed: 7);
        foreach (var town in StartPlace.OfferedBy(world).DistinctBy(town => town.GetTheme(world)))
        {
            using var played = game = new TestGame();
            var start = town.On(world);
            game.LoadMap(new Coordinates(start.latitude, start.longitude), world);
            PlayAnHour(town.name, report);
        }
    }

    private void PlayAnHour(string town, Report report)
    {
        var (quests, levels) = (Hub.questController, new List<string>());
        (seconds, double stalled, int fights, int lost) = (0, 0, 0, 0);
        game.SkipTutorials();
        while (seconds < Hour)
        {
            game.Scene.StepUntil(() => Map.activeTiles.Count > 0 && Map.activeTiles.TrueForAll(tile => tile.spawnedAllPois));
            quests.SetActiveTrackingQuest(
                quests.GetActiveMainQuestConfig() is { } open ? quests.GetMainQuestProgressOrCreate(open.id) : null
            );
            var step = QuestController.ActiveTrackingQuest;
            var goal = step == null ? null : quests.GetTrackingTarget(step) ?? quests.FindWayToHomeland(step);
            if (goal?.poiType == PoiType.Trader && !CanPayFor(step!))
                (step, goal) = (null, null);
            var point = goal ?? (step == null ? FindCreature() : new POI { position = Map.avatar.Position + Vector3.UnitX * 1000 });

            double began = seconds;
            if (WalkTowards(point))
                Visit(point, step);
            if (game.TopScreen is EnemyEncounterStartVC)
                (fights, lost) = (fights + 1, lost + (Fight() ? 0 : 1));
            ReadAll();
            if (goal == null)
                stalled += seconds - began;
            game.PassSeconds((long)(seconds - began));
            while (levels.Count + 1 < Hub.progressController.level.GetValue())
                levels.Add($"{seconds / 60:0}");
        }
        int steps = quests.mainQuestTemplates.Count(step => step.id <= quests.lastCompletedMainQuestId);
        report.Row(town, $"{steps} steps", $"{stalled / 60:0} min, {lost} of {fights}; {string.Join(' ', levels)}");
    }

    private POI FindCreature() =>
        Map.GetAllInRangePOIs(2000, 500)
            .Select(found => found.Poi)
            .First(poi => poi.poiType == PoiType.Enemy && !Map.HasActivePoiCooldown(poi.poiId));

    private bool CanPayFor(Quest step) =>
        Hub.walletController.GetBalance(Currency.CoinsId)
        >= Bag.GetBuyPrice(Bag.GetItemTemplate((ItemId)step.targetId)!) * (step.targetAmount - step.currentAmount.GetValue());

    /// <summary>A stretch at a time, since the arrow may find something nearer on the way. True when the point is in reach.</summary>
    private bool WalkTowards(POI point)
    {
        if (Map.IsInReach(point) && point.gameController != null)
            return true;
        var way = point.position - Map.avatar.Position;
        float stretch = Math.Clamp(way.Length() - Map.GetReach() * .8f, 20, 150);
        game.GoTo(Map.avatar.Position + Vector3.Normalize(way) * stretch);
        seconds += stretch / MetresASecond;
        return false;
    }

    private void Visit(POI point, Quest? step)
    {
        if (point.poiType != PoiType.Trader)
        {
            Map.OnPOISelected(point);
            return;
        }
        var lot = Trade.GetStock(point).First(lot => (int)lot.item.id == step!.targetId);
        Trade.TryBuy(point, [lot with { amount = Math.Min(lot.amount, step!.targetAmount - step.currentAmount.GetValue()) }]);
        seconds += 4 * Reading;
    }

    /// <summary>To the end of the fight, or of all stages of a dungeon. True if it was won.</summary>
    private bool Fight()
    {
        double began = game.Scene.Clock.GameTime;
        foreach (var item in Bag.items.Where(item => InventoryController.ArmorSetSlots.Contains(item.itemType)).ToList())
            if (Bag.IsItemStrongerThenCurrentlyEquiped(item, -1))
                Bag.EquipArmorPiece(item);
        if (!BattleWeapons.IsArmed(Bag))
            Bag.EquipWeapon(Bag.GetMainHandItems()[0], offhand: false);
        while (game.Health < Hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance / 2)
            Recover();

        while (game.TopScreen is EnemyEncounterStartVC encounter)
        {
            var before = game.Battle.Fight;
            encounter.OnStartButtonPressed();
            game.Scene.StepUntil(() => !ReferenceEquals(game.Battle.Fight, before));
            game.AwaitTurn();
            double cycle = TimingRules.GetCycleSeconds(Hub.skillController.GetAccuracy(), Hub.progressController.level.GetValue(), false);
            for (seconds += Reading; !game.Battle.HasEnded; seconds += Thinking)
                game.Strike(cycle * 1.5 + (hand.NextDouble() * 2 - 1) * Waver);
            game.Scene.StepUntil(() => game.TopScreen != null);
        }
        seconds += game.Scene.Clock.GameTime - began;
        return game.Battle.currentBattleEnemy.IsDead;
    }

    private void Recover()
    {
        seconds += 2 * Reading;
        if (Bag.GetHealthRestoreItems() is [var food, ..])
            Bag.TryRestoreWith(food);
        else
            game.PassSeconds((long)(2 * Reading));
        game.Scene.Step();
    }

    private void ReadAll()
    {
        for (; game.TopScreen is { } screen; seconds += Reading)
        {
            switch (screen)
            {
                case QuestStartVC offer:
                    offer.OnStartQuestButtonPressed();
                    break;
                case QuestCompletedVc thanks:
                    thanks.OnClaimRewardButtonPressed();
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
}
