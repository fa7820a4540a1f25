using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>Whole fights by the hundred against the creatures the map would offer, without a potion.</summary>
sealed class FightBench : IMeasurement
{
    private const int FightsEach = 100;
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

    private readonly Random levels = new(1);

    public void Measure(Window window, Report report)
    {
        report.Note($"{FightsEach} fights each: won, and middle (longest) of turns, seconds and health lost");
        foreach (var hero in heroes)
            hero.Fight(report, hero.Name, FightsEach, (game, number) => MeetCreature(game, hero, number));
    }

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
        return new(
            BattleKind.Creature,
            game.PointOf(PoiType.Enemy, creature),
            [creature],
            levels.Next(Math.Max(hero.Level - 3, 1), hero.Level + 3)
        );
    }
}
