/*
 * Puts five heroes of rising level through four series of fights each: idle against bosses,
 * fighting bosses with potions, and duels with near and with distant levels. FightingHero equips
 * the hero, plays the fights and writes the row; this class only supplies the opponents, through
 * MeetBoss and MeetPlayer, which are called once for each fight.
 */
using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>
/// Bosses and duels by the hundred. A boss should beat whoever of his level does nothing, and lose to most who fight and drink in time;
/// a duel between equals is open.
/// </summary>
sealed class GreatFightBench : IMeasurement
{
    private const int FightsEach = 100,
        PotionsForABoss = 3;

    /// <summary>
    /// The copies made by "with" in Measure share the hero's random generator, because a record
    /// copies the reference. The misses of a later series therefore depend on how many the earlier
    /// ones drew, and reordering the rows can change their figures.
    /// </summary>
    private static readonly FightingHero[] heroes =
    [
        new("level 5, first armour", 5, FightingHero.Beginner, Tier: 3, ClassType.Warrior, AbilityLevel: 1, ArmorTier: 1),
        new("level 10, first armour", 10, FightingHero.Practised, Tier: 3, ClassType.Warrior, AbilityLevel: 1, ArmorTier: 1, ShieldTier: 2),
        new("level 25, tier 4", 25, FightingHero.Practised, Tier: 4, ClassType.Warrior, AbilityLevel: 2),
        new("level 40, tier 5", 40, FightingHero.Practised, Tier: 5, ClassType.Warrior, AbilityLevel: 3),
        new("level 60, tier 7", 60, FightingHero.Practised, Tier: 7, ClassType.Warrior, AbilityLevel: 4),
    ];

    public void Measure(Window window, Report report)
    {
        report.Note($"{FightsEach} fights each: won, and middle (longest) of turns, seconds and health lost");
        foreach (var hero in heroes)
        {
            (hero with { IsIdle = true }).Fight(report, $"boss, {hero.Name}, does nothing", FightsEach, MeetBoss);
            (hero with { Potions = PotionsForABoss }).Fight(
                report,
                $"  the same with {PotionsForABoss} potions, fights",
                FightsEach,
                MeetBoss
            );
            // Integer division widens the allowed gap with the level: level 5 gives 5 / 8 + 1 = 1,
            // level 60 gives 60 / 8 + 1 = 8.
            hero.Fight(report, "  the same in a duel with his like", FightsEach, (game, _) => MeetPlayer(game, hero, hero.Level / 8 + 1));
            // No gap in levels exceeds int.MaxValue, so this limit lets everybody through.
            hero.Fight(report, "  the same in a duel with anybody", FightsEach, (game, _) => MeetPlayer(game, hero, int.MaxValue));
        }
    }

    /// <summary>
    /// Passes on the number of the fight, which runs from 0 to 99 in each series.
    /// </summary>
    private BattleSetup MeetBoss(TestGame game, int number)
    {
        var hub = game.gameController;
        return BattleSetup.Boss(
            game.PointOf(PoiType.BossBattle),
            hub.enemyController.GetRandomBossConfig(number),
            BossBattleBotConfigUtil.GenerateBotConfigs(hub)
        );
    }

    /// <summary>
    /// Draws players until one is near enough in level and can be built as an opponent. It has no
    /// other way out, so the stored players must include somebody who fits.
    /// </summary>
    private BattleSetup MeetPlayer(TestGame game, FightingHero hero, int mostLevelsApart)
    {
        var hub = game.gameController;
        while (true)
            if (
                hub.cachedLocalDataController.GetRandomPlayer() is { } person
                && Math.Abs(person.level - hero.Level) <= mostLevelsApart
                && ReceivedLobbyPlayer.TryBuild(hub, person) is { } opponent
            )
                return BattleSetup.Duel(game.PointOf(PoiType.EnemyPVP), opponent);
    }
}
