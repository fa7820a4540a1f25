using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A hero whom a hand that wavers leads through fights, each begun at full health and mana.</summary>
/// <param name="Waver">Seconds by which the hand misses the gold, as a rule.</param>
/// <param name="Tier">Of his sword and his heavy armour; 0 leaves him what a new player has, and his skill points unspent.</param>
/// <param name="ArmorTier">Of his armour and a shield, where these are not as good as his sword. 0: he wears none.</param>
/// <param name="ShieldTier">Where his shield is better than his armour.</param>
/// <param name="Potions">How many of the smallest he takes into each fight. He heals himself, and drinks, when he has lost half his health.</param>
/// <param name="IsIdle">He does nothing at all.</param>
/// <param name="IsWary">He strikes with what his opponent fears, and has a wolf at his side.</param>
sealed record FightingHero(
    string Name,
    int Level,
    double Waver,
    int Tier = 0,
    ClassType Class = ClassType.None,
    int AbilityLevel = 0,
    int Potions = 0,
    bool IsIdle = false,
    bool IsWary = false,
    int? ArmorTier = null,
    int? ShieldTier = null
)
{
    public const double Beginner = .14,
        Practised = .06;

    private const double ThinkingSeconds = 1;
    private const EnemyId Friend = EnemyId.ForestWolf;

    private readonly Random hand = new(1);

    public void Fight(Report report, string name, int count, Func<TestGame, int, BattleSetup> meet)
    {
        var fights = Fight(count, meet);
        report.Row(
            name,
            $"{fights.Count(fight => fight.IsWon) * 100 / count} %",
            $"{fights.Average(fight => fight.Turns):0.0} turns on average; {Spread(fights, fight => fight.Turns)} turns, {Spread(fights, fight => fight.Seconds)} s, {Spread(fights, fight => fight.LostPercent)} %"
        );
    }

    /// <summary>So many fights in a row. One that does not end exactly once stops the run with an error.</summary>
    public List<Outcome> Fight(int count, Func<TestGame, int, BattleSetup> meet)
    {
        using var game = new TestGame();
        var fights = new List<Outcome>();
        for (int number = 0; number < count; number++)
        {
            Equip(game.gameController);
            fights.Add(Fight(game, meet(game, number)));
        }
        var stats = game.gameController.statsController;
        if (
            stats.GetStatAmountInt(StatType.BattlesCompleted) + stats.GetStatAmountInt(StatType.BattlesFailed) is var endings
            && endings != fights.Sum(fight => fight.Stages)
        )
            throw new InvalidOperationException($"{count} fights have ended {endings} times");
        return fights;
    }

    private static string Spread(List<Outcome> fights, Func<Outcome, double> figure)
    {
        var sorted = fights.Select(figure).Order().ToList();
        return $"{sorted[sorted.Count / 2]:0} ({sorted[^1]:0})";
    }

    /// <summary>Anew for each fight, so that rewards do not make him stronger.</summary>
    private void Equip(GameController hub)
    {
        hub.progressController.LoadSaveGame(null);
        hub.progressController.level = new SafeInt(Level);
        hub.inventoryController.LoadSaveGame(null);
        hub.skillController.LoadSaveGame(null);
        if (Tier > 0)
        {
            for (int level = 1; level < Level; level++)
                hub.skillController.AddSkillPoints(
                    hub.progressController.GetLevel(level)
                        .rewards.Where(reward => reward.type == LevelRewardType.SkillPoints)
                        .Sum(reward => reward.amount)
                );
            Newcomer.SpendSkillPoints(hub);
            if (
                !hub.inventoryController.TryEquipWeaponTier(ItemType.Sword, Tier)
                || (ArmorTier != 0 && !hub.inventoryController.TryEquipArmorSet(ArmorType.Heavy, ArmorTier ?? Tier))
                || (ArmorTier > 0 && !hub.inventoryController.TryEquipWeaponTier(ItemType.Shield, ShieldTier ?? ArmorTier.Value))
            )
                throw new InvalidOperationException($"There is no gear of tier {Tier}");
        }
        hub.walletController.RefreshAppearanceCaps();
    }

    /// <summary>To the end of the fight, or of all stages of a dungeon or raid.</summary>
    private Outcome Fight(TestGame game, BattleSetup setup)
    {
        var hub = game.gameController;
        if (Class != ClassType.None)
            game.Learn(Class, AbilityLevel);
        if (IsWary)
            TakeCompanion(hub);
        game.Mana = hub.walletController.GetCurrency(Currency.ManaId)!.maxBalance;
        int full = game.Health = hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance;

        double began = game.Scene.Clock.GameTime,
            cycle = TimingRules.GetCycleSeconds(hub.skillController.GetAccuracy(), Level, false);
        TakeWeaponAgainst(setup, hub);
        game.StartFight(setup);

        int turns = 0,
            stages = 1,
            potions = Potions;
        while (true)
        {
            // The gold of the second round: a fast circle passes the first before a press counts as held.
            for (; !game.Battle.HasEnded; turns++)
            {
                if (!IsIdle && game.Health * 2 <= full)
                    game.Battle.OnAbilityButtonPressed(AbilityType.Heal);
                if (potions > 0 && game.Health * 2 <= full)
                {
                    potions--;
                    game.Battle.UseItem(hub.inventoryController.Add(ItemId.SmallPotion, 1)!);
                }
                if (IsIdle)
                    game.Scene.StepUntil(() => game.Battle.HasEnded || game.Battle.bossBattleState!.currentBossFightRound > turns);
                else if (!TryAttackWithAbility(game) && !TrySendCompanion(game))
                    game.Strike(Math.Max(.24, cycle * 1.5 + Miss() * Waver));
            }
            // The next guard of a raid steps up at once.
            game.Scene.StepUntil(() => !game.Battle.HasEnded || game.TopScreen is RewardsVC or EnemyEncounterStartVC);
            if (game.TopScreen is RewardsVC)
                break;

            if (game.TopScreen is EnemyEncounterStartVC next)
            {
                var before = game.Battle.Fight;
                next.OnStartButtonPressed();
                game.Scene.StepUntil(() => !ReferenceEquals(game.Battle.Fight, before));
            }
            stages++;
            game.AwaitTurn();
        }
        bool isWon = game.Battle.currentBattleEnemy.IsDead;
        int lost = isWon ? (full - game.Health) * 100 / full : 100;
        hub.navigationController.PopAllViewController();
        return new Outcome(isWon, stages, turns, game.Scene.Clock.GameTime - began + turns * ThinkingSeconds, lost);
    }

    /// <summary>
    /// A sword, unless he is wary and knows a better one-handed weapon against this creature. He keeps it through a whole dungeon.
    /// </summary>
    private void TakeWeaponAgainst(BattleSetup setup, GameController hub)
    {
        if (!IsWary)
            return;
        var weapon = setup.Opponents[0].vulnerability switch
        {
            VulnerabilityType.Piercing => ItemType.Dagger,
            VulnerabilityType.Crushing => ItemType.Mace,
            _ => ItemType.Sword,
        };
        hub.inventoryController.TryEquipWeaponTier(weapon, Tier);
    }

    private static void TakeCompanion(GameController hub)
    {
        var collection = hub.enemyCollectController;
        if (!collection.IsUnlocked(Friend))
            collection.Add(Friend, 1);
        collection.TryChooseCompanion(Friend, SeasonalCollections.Normal);
    }

    private static bool TrySendCompanion(TestGame game)
    {
        if (
            game.Battle.battleControllerHud.companionAbilityWheelButtons.Find(card => game.Battle.CanUseCompanionPerk(card.perk.id))
            is not { } card
        )
            return false;
        game.Battle.OnCompanionPerkButtonPressed(card.perk);
        game.AwaitTurn();
        return true;
    }

    /// <summary>The first attack that is ready, in the order of the wheel.</summary>
    public static bool TryAttackWithAbility(TestGame game)
    {
        if (
            game.Battle.FightAbilities.Find(ability =>
                ability is { abilityType: not AbilityType.Heal, IsGroupAbility: false } && game.Battle.CanUseAbility(ability)
            )
            is not { } ready
        )
            return false;
        game.UseAbility(ready.abilityType);
        return true;
    }

    /// <summary>A bell curve around 0 with a spread of 1.</summary>
    private double Miss() => Math.Sqrt(-2 * Math.Log(1 - hand.NextDouble())) * Math.Cos(Math.Tau * hand.NextDouble());

    /// <param name="Stages">Three in a dungeon or raid, if he gets that far.</param>
    public sealed record Outcome(bool IsWon, int Stages, int Turns, double Seconds, int LostPercent);
}
