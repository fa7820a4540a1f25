using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>
/// A thousand whole fights, pressed and let go by a hand that wavers, against the creatures the map would offer.
/// Each begins at full health and uses no potion. One that does not reach its reward ends the run with an error.
/// </summary>
sealed class FightBench : IMeasurement
{
    private const int FightsEach = 100;

    /// <summary>Seconds by which a hand misses the gold, as a rule; and what its owner takes to begin each turn.</summary>
    private const double Beginner = .14,
        Practised = .06,
        Thinking = 1;

    private static readonly Player[] players =
    [
        new("level 1, as he starts, beginner", 1, Beginner),
        new("level 1, as he starts, practised", 1, Practised),
        new("level 5, as he starts, beginner", 5, Beginner),
        new("level 9, as he starts, beginner", 9, Beginner),
        new("level 5, tier 1 and armour, beginner", 5, Beginner, Tier: 1),
        new("level 10, tier 2, practised", 10, Practised, Tier: 2),
        new("level 25, tier 1, practised", 25, Practised, Tier: 1),
        new("level 25, tier 3, practised", 25, Practised, Tier: 3),
        new("level 50, tier 6, practised", 50, Practised, Tier: 6),
        new("level 100, tier 11, practised", 100, Practised, Tier: 11),
    ];

    private readonly Random hand = new(1);

    public void Measure(Window window, Report report)
    {
        report.Note($"{FightsEach} fights each: won, and middle (longest) of turns, seconds and health lost");
        foreach (var player in players)
        {
            using var game = new TestGame();
            var fights = Enumerable.Range(0, FightsEach).Select(number => Fight(game, player, number)).ToList();
            report.Row(
                player.Name,
                $"{fights.Count(fight => fight.IsWon) * 100 / FightsEach} %",
                $"{Spread(fights, fight => fight.Turns)} turns, {Spread(fights, fight => fight.Seconds)} s, {Spread(fights, fight => fight.LostPercent)} %"
            );
        }
    }

    private static string Spread(List<Outcome> fights, Func<Outcome, double> figure)
    {
        var sorted = fights.Select(figure).Order().ToList();
        return $"{sorted[sorted.Count / 2]:0} ({sorted[^1]:0})";
    }

    private Outcome Fight(TestGame game, Player player, int number)
    {
        var hub = game.gameController;
        player.Equip(hub);
        int full = game.Health = hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance;
        var creature = hub.enemyController.GetRandomEnemyConfig(
            MapTheme.UpperworldGrass,
            player.Level,
            number,
            EnemyRegion.Land,
            EnemyQuality.Common,
            EnemyQuality.Epic,
            true
        )!;
        double began = game.Scene.Clock.GameTime,
            cycle = TimingRules.GetCycleSeconds(hub.skillController.GetAccuracy(), player.Level, false);
        game.StartFight(
            new BattleSetup(
                BattleKind.Creature,
                game.PointOf(PoiType.Enemy, creature),
                [creature],
                hand.Next(Math.Max(player.Level - 3, 1), player.Level + 3)
            )
        );

        int turns = 0;
        // The gold of the second round: a fast circle passes the first before a press counts as held.
        for (; !game.Battle.HasEnded; turns++)
            game.Strike(Math.Max(.24, cycle * 1.5 + Waver() * player.Waver));
        bool isWon = game.Battle.currentBattleEnemy.IsDead;
        int lost = isWon ? (full - game.Health) * 100 / full : 100;
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        hub.navigationController.PopAllViewController();
        return new Outcome(isWon, turns, game.Scene.Clock.GameTime - began + turns * Thinking, lost);
    }

    /// <summary>A bell curve around 0 with a spread of 1.</summary>
    private double Waver() => Math.Sqrt(-2 * Math.Log(1 - hand.NextDouble())) * Math.Cos(Math.Tau * hand.NextDouble());

    private sealed record Outcome(bool IsWon, int Turns, double Seconds, int LostPercent);

    /// <param name="Tier">Of his sword and his heavy armour; 0 leaves him what a new player has.</param>
    private sealed record Player(string Name, int Level, double Waver, int Tier = 0)
    {
        /// <summary>
        /// Anew for each fight, so that rewards do not make him stronger. A tier comes with as many levels in the skills of a fighter.
        /// </summary>
        public void Equip(GameController hub)
        {
            hub.progressController.LoadSaveGame(null);
            hub.progressController.level = new SafeInt(Level);
            hub.inventoryController.LoadSaveGame(null);
            if (Tier > 0)
            {
                foreach (
                    var skill in (SkillType[])
                        [SkillType.SingleHanded, SkillType.HeavyArmor, SkillType.Strength, SkillType.Stamina, SkillType.Accuracy]
                )
                    hub.skillController.GetSkill(skill)!.level = new SafeInt(Tier);
                if (
                    !hub.inventoryController.TryEquipWeaponTier(ItemType.Sword, Tier)
                    || !hub.inventoryController.TryEquipArmorSet(ArmorType.Heavy, Tier)
                )
                    throw new InvalidOperationException($"There is no gear of tier {Tier}");
            }
            hub.walletController.RefreshAppearanceCaps();
        }
    }
}
