using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>
/// Whole fights by the hundred: what each quality of creature costs in both worlds, places with several of them, and whatever the map
/// would offer.
/// </summary>
sealed class FightBench : IMeasurement
{
    private const int FightsEach = 100;

    /// <summary>The story opens the underworld no sooner.</summary>
    private const int LastLevelAboveGround = 8;

    private const double Beginner = FightingHero.Beginner,
        Practised = FightingHero.Practised;

    private static readonly FightingHero[] heroes =
    [
        new("level 1, as he starts, beginner", 1, Beginner),
        new("level 1, as he starts, practised", 1, Practised),
        new("level 5, as he starts, beginner", 5, Beginner),
        new("level 9, as he starts, beginner", 9, Beginner),
        new("level 5, tier 1 and armour, beginner", 5, Beginner, Tier: 1),
        new("  the same as a warrior", 5, Beginner, Tier: 1, ClassType.Warrior, AbilityLevel: 1),
        new("  the same as an archer", 5, Beginner, Tier: 1, ClassType.Archer, AbilityLevel: 1),
        new("  the same as a mage", 5, Beginner, Tier: 1, ClassType.Mage, AbilityLevel: 1),
        new("level 10, tier 2, practised", 10, Practised, Tier: 2),
        new("level 25, tier 1, practised", 25, Practised, Tier: 1),
        new("level 25, tier 3, practised", 25, Practised, Tier: 3),
        new("  the same as a warrior", 25, Practised, Tier: 3, ClassType.Warrior, AbilityLevel: 2),
        new("  the same as an archer", 25, Practised, Tier: 3, ClassType.Archer, AbilityLevel: 2),
        new("  the same as a mage", 25, Practised, Tier: 3, ClassType.Mage, AbilityLevel: 2),
        new("level 50, tier 6, practised", 50, Practised, Tier: 6),
        new("level 100, tier 11, practised", 100, Practised, Tier: 11),
        new("  the same as a warrior", 100, Practised, Tier: 11, ClassType.Warrior, AbilityLevel: 5),
        new("  the same as an archer", 100, Practised, Tier: 11, ClassType.Archer, AbilityLevel: 5),
        new("  the same as a mage", 100, Practised, Tier: 11, ClassType.Mage, AbilityLevel: 5),
    ];

    /// <summary>As strong as <see cref="Newcomer"/> is at these levels, with middling luck at the traders.</summary>
    private static readonly FightingHero[] milestones =
    [
        new("level 3", 3, Practised, Tier: 3, ArmorTier: 0),
        new("level 12", 12, Practised, Tier: 3, ArmorTier: 1, ShieldTier: 3),
        new("level 25", 25, Practised, Tier: 4, ArmorTier: 3),
        new("level 45", 45, Practised, Tier: 6, ArmorTier: 5),
    ];

    private static readonly EnemyQuality[] qualities = [EnemyQuality.Common, EnemyQuality.Rare, EnemyQuality.Legendary, EnemyQuality.Epic];

    private static readonly PoiType[] pairs = [PoiType.Cave, PoiType.Ship];

    private readonly Random levels = new(1);

    public void Measure(Window window, Report report)
    {
        report.Note($"{FightsEach} fights each with a common, rare, legendary and epic creature: % of health lost on average; fights lost");
        ForEachMilestone((name, hero, isBelow) => CompareQualities(report, name, hero, isBelow));

        report.Note($"{FightsEach} dungeons each, of three fights in a row: won, and middle (longest) of turns, seconds and health lost");
        ForEachMilestone(
            (name, hero, isBelow) =>
            {
                Clear(PoiType.Dungeon, report, name, hero, isBelow);
                Clear(PoiType.Dungeon, report, "  the same with a potion", hero with { Potions = 1 }, isBelow);
                Clear(
                    PoiType.Dungeon,
                    report,
                    "  the same with a companion and the right weapon for the first",
                    hero with
                    {
                        IsWary = true,
                    },
                    isBelow
                );
            }
        );

        report.Note($"{FightsEach} caves and wrecks each, of two creatures at once, and raids on neighbours: the same figures");
        foreach (var type in pairs)
            ForEachMilestone(
                (name, hero, isBelow) =>
                {
                    Clear(type, report, $"{type}, {name}", hero, isBelow);
                    Clear(type, report, "  the same with a potion", hero with { Potions = 1 }, isBelow);
                }
            );
        foreach (var hero in milestones)
        {
            hero.Fight(report, $"Raid, {hero.Name}", FightsEach, MeetGuards);
            (hero with { Potions = 1 }).Fight(report, "  the same with a potion", FightsEach, MeetGuards);
        }

        report.Note($"{FightsEach} fights each: won, and middle (longest) of turns, seconds and health lost");
        foreach (var hero in heroes)
            hero.Fight(report, hero.Name, FightsEach, (game, number) => MeetCreature(game, hero, number));
    }

    private static void ForEachMilestone(Action<string, FightingHero, bool> measure)
    {
        foreach (var hero in milestones)
        {
            measure($"{hero.Name}, above ground", hero, false);
            if (hero.Level > LastLevelAboveGround)
                measure($"{hero.Name}, below ground", hero, true);
        }
    }

    private void CompareQualities(Report report, string name, FightingHero hero, bool isBelow)
    {
        var fights = qualities
            .Select(quality => hero.Fight(FightsEach, (game, number) => MeetSpecies(game, hero, quality, isBelow, number)))
            .ToList();
        report.Row(
            name,
            string.Join(' ', fights.Select(each => $"{each.Average(fight => fight.LostPercent), 3:0}")),
            string.Join(' ', fights.Select(each => $"{each.Count(fight => !fight.IsWon), 3}"))
        );
    }

    private void Clear(PoiType type, Report report, string name, FightingHero hero, bool isBelow) =>
        hero.Fight(report, name, FightsEach, (game, number) => MeetGroup(game, hero, type, isBelow, number));

    private BattleSetup MeetCreature(TestGame game, FightingHero hero, int number)
    {
        var creature = game.gameController.enemyController.GetRandomEnemyConfig(
            MapTheme.UpperworldGrass,
            hero.Level,
            number,
            EnemyRegion.Land,
            EnemyQuality.Common,
            EnemyQuality.Epic,
            true
        )!;
        return new(BattleKind.Creature, game.PointOf(PoiType.Enemy, creature), [creature], DrawLevel(hero));
    }

    /// <summary>Each species of the quality in turn.</summary>
    private BattleSetup MeetSpecies(TestGame game, FightingHero hero, EnemyQuality quality, bool isBelow, int number)
    {
        var species = game
            .gameController.enemyController.GetEnemyConfigs(quality)
            .FindAll(config => config.theme == MapTheme.Underworld == isBelow);
        var creature = species[number % species.Count];
        return new(BattleKind.Creature, game.PointOf(PoiType.Enemy, creature), [creature], DrawLevel(hero));
    }

    private BattleSetup MeetGroup(TestGame game, FightingHero hero, PoiType type, bool isBelow, int number)
    {
        var place = game.PointOf(type);
        place.poiId = number;
        place.level = DrawLevel(hero);
        place.themeConfig = new MapThemeConfig { theme = isBelow ? MapTheme.Underworld : MapTheme.UpperworldGrass };
        return BattleSetup.At(place);
    }

    /// <summary>Whoever stands on the towers of the next neighbour who has any guards.</summary>
    private static BattleSetup MeetGuards(TestGame game, int number)
    {
        var hub = game.gameController;
        while (true)
        {
            if (hub.cachedLocalDataController.GetRandomPlayer() is not { settlement: not null } neighbour)
                continue;
            var place = game.PointOf(PoiType.EnemySettlement);
            place.settlementsInfoSaveData = new() { data = neighbour.settlement, ownerUid = neighbour.playerId };
            if (hub.settlementsController.GetEnemyConfigsInTowers(place.settlementsInfoSaveData) is { Count: > 0 } guards)
                return BattleSetup.Raid(place, guards);
        }
    }

    private int DrawLevel(FightingHero hero) => levels.Next(Math.Max(hero.Level - 3, 1), hero.Level + 3);
}
