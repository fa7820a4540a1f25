using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>
/// Whole fights by the hundred against the creatures the map would offer, bosses and players, by a hand that wavers.
/// Each begins at full health and mana and uses no potion. One that does not end exactly once stops the run with an error.
/// </summary>
sealed class FightBench : IMeasurement
{
    private const int FightsEach = 100,
        GreatFightsEach = 200;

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

    private static readonly Player[] veterans =
    [
        new("level 5, tier 1", 5, Beginner, Tier: 1),
        new("level 10, tier 2", 10, Practised, Tier: 2),
        new("level 25, tier 3", 25, Practised, Tier: 3),
        new("level 40, tier 5", 40, Practised, Tier: 5),
        new("level 60, tier 7", 60, Practised, Tier: 7),
    ];

    private Random hand = new(1);

    public void Measure(Window window, Report report)
    {
        report.Note($"{FightsEach} fights each: won, and middle (longest) of turns, seconds and health lost");
        foreach (var player in players)
            Play(report, player.Name, player, FightsEach, MeetCreature);

        report.Note($"bosses and duels, {GreatFightsEach} each");
        foreach (var player in veterans)
            Play(
                report,
                $"boss, {player.Name}",
                player,
                GreatFightsEach,
                (game, _, number) => MeetBoss(game, number, BossBattleBotConfigUtil.GenerateBotConfigs(game.gameController))
            );
        Play(
            report,
            $"boss without bots, {veterans[2].Name}",
            veterans[2],
            GreatFightsEach,
            (game, _, number) => MeetBoss(game, number, [])
        );
        Play(
            report,
            $"boss, {veterans[2].Name}, does nothing",
            veterans[2] with
            {
                IsIdle = true,
            },
            GreatFightsEach,
            (game, _, number) => MeetBoss(game, number, BossBattleBotConfigUtil.GenerateBotConfigs(game.gameController))
        );
        foreach (var player in veterans)
            Play(report, $"duel, {player.Name}", player, GreatFightsEach, MeetPlayer);
    }

    private static BattleSetup MeetBoss(TestGame game, int number, List<BotRecord> party) =>
        BattleSetup.Boss(game.PointOf(PoiType.BossBattle), game.gameController.enemyController.GetRandomBossConfig(number), party);

    private static BattleSetup MeetPlayer(TestGame game, Player player, int number) =>
        ReceivedLobbyPlayer.TryBuild(game.gameController, game.gameController.cachedLocalDataController.GetRandomPlayer()) is { } opponent
            ? BattleSetup.Duel(game.PointOf(PoiType.EnemyPVP), opponent)
            : MeetPlayer(game, player, number);

    private BattleSetup MeetCreature(TestGame game, Player player, int number)
    {
        var creature = game.gameController.enemyController.GetRandomEnemyConfig(
            MapTheme.UpperworldGrass,
            player.Level,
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
            hand.Next(Math.Max(player.Level - 3, 1), player.Level + 3)
        );
    }

    private void Play(Report report, string name, Player player, int count, Func<TestGame, Player, int, BattleSetup> meet)
    {
        using var game = new TestGame();
        hand = new Random(1);
        var fights = new List<Outcome>();
        for (int number = 0; number < count; number++)
        {
            player.Equip(game.gameController);
            fights.Add(Fight(game, player, meet(game, player, number)));
        }
        var stats = game.gameController.statsController;
        if (
            stats.GetStatAmountInt(StatType.BattlesCompleted) + stats.GetStatAmountInt(StatType.BattlesFailed) is var endings
            && endings != count
        )
            throw new InvalidOperationException($"{count} fights have ended {endings} times");
        report.Row(
            name,
            $"{fights.Count(fight => fight.IsWon) * 100 / count} %",
            $"{fights.Average(fight => fight.Turns):0.0} turns on average; {Spread(fights, fight => fight.Turns)} turns, {Spread(fights, fight => fight.Seconds)} s, {Spread(fights, fight => fight.LostPercent)} %"
        );
    }

    private static string Spread(List<Outcome> fights, Func<Outcome, double> figure)
    {
        var sorted = fights.Select(figure).Order().ToList();
        return $"{sorted[sorted.Count / 2]:0} ({sorted[^1]:0})";
    }

    private Outcome Fight(TestGame game, Player player, BattleSetup setup)
    {
        var hub = game.gameController;
        if (player.Class != ClassType.None)
            game.Learn(player.Class, player.AbilityLevel);
        game.Mana = hub.walletController.GetCurrency(Currency.ManaId)!.maxBalance;
        int full = game.Health = hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance;

        double began = game.Scene.Clock.GameTime,
            cycle = TimingRules.GetCycleSeconds(hub.skillController.GetAccuracy(), player.Level, false);
        game.StartFight(setup);

        int turns = 0;
        // The gold of the second round: a fast circle passes the first before a press counts as held.
        for (; !game.Battle.HasEnded; turns++)
        {
            if (player.IsIdle)
                game.Scene.StepUntil(() => game.Battle.HasEnded || game.Battle.bossBattleState!.currentBossFightRound > turns);
            else if (!TryAttackWithAbility(game))
                game.Strike(Math.Max(.24, cycle * 1.5 + Waver() * player.Waver));
        }
        bool isWon = game.Battle.currentBattleEnemy.IsDead;
        int lost = isWon ? (full - game.Health) * 100 / full : 100;
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        hub.navigationController.PopAllViewController();
        return new Outcome(isWon, turns, game.Scene.Clock.GameTime - began + turns * Thinking, lost);
    }

    /// <summary>The first attack that is ready, in the order of the wheel.</summary>
    private static bool TryAttackWithAbility(TestGame game)
    {
        if (
            game.Battle.battleControllerHud.abilityWheelButtons.Find(card =>
                card is { IsUsable: true, ability.abilityType: not AbilityType.Heal }
            )
            is not { } ready
        )
            return false;
        game.UseAbility(ready.ability.abilityType);
        return true;
    }

    /// <summary>A bell curve around 0 with a spread of 1.</summary>
    private double Waver() => Math.Sqrt(-2 * Math.Log(1 - hand.NextDouble())) * Math.Cos(Math.Tau * hand.NextDouble());

    private sealed record Outcome(bool IsWon, int Turns, double Seconds, int LostPercent);

    /// <param name="Tier">Of his sword and his heavy armour; 0 leaves him what a new player has.</param>
    private sealed record Player(
        string Name,
        int Level,
        double Waver,
        int Tier = 0,
        ClassType Class = ClassType.None,
        int AbilityLevel = 0,
        bool IsIdle = false
    )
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
