using static Vornhollow.Game.AbilityType;

namespace Vornhollow.Game;

/// <summary>
/// The rounds of a boss fight and the party in it: the clock, who has acted, what the bots do and suffer, and the bonuses that wait.
/// </summary>
public sealed class BossBattleState(GameController gameController, List<BotRecord> bots)
{
    public const float RoundSeconds = 10;

    private const float FirstStartDelay = 1,
        StartDelay = 3,
        EarliestBotSecond = 1,
        LatestBotSecond = 4;
    private const int AbilityOneIn = 20,
        DropOutOneIn = 1000,
        BotAbilityLevel = 2,
        BotInDanger = 30;

    public readonly List<BotRecord> botConfigs = bots;
    public int currentBossFightRound;
    public float currentBossFightRoundTimer = RoundSeconds,
        currentBossFightRoundStartDelay = FirstStartDelay;
    public bool currentBossFightPlayerRoundReady;

    /// <summary>The bonus that the player has given. It covers the next two blows of the boss.</summary>
    public AbilityType? pendingUsedPlayerAbilityType;

    private readonly HashSet<AbilityType> pendingBotAbilities = [];
    private bool shouldPendingUsedPlayerAbilityTypeExpireThisTurn;

    public bool IsRunning => currentBossFightRoundStartDelay <= 0;
    public bool currentBossFightBotsRoundReady => Elapsed >= EarliestBotSecond && botConfigs.TrueForAll(bot => bot.HasActed);

    private float Elapsed => RoundSeconds - currentBossFightRoundTimer;
    private BattleController Battle => gameController.battleController;

    /// <summary>A share for each of the party; nobody counts for less than half the level of its strongest.</summary>
    public static int GetBossHealth(GameController gameController, EnemyConfig boss, List<BotRecord> bots)
    {
        int[] levels = [gameController.progressController.level.GetValue(), .. bots.Select(bot => bot.Level)];
        float sum = levels.Sum(level => (float)gameController.enemyController.GetEnemyHealth(boss, Math.Max(levels.Max() / 2, level)));
        return Math.Max(1, (int)(sum * ConfigController.Sane(gameController.configController.bossFightEnemyHealthMultiplier)));
    }

    /// <summary>Moves the clock on and lets the bots act. Answers whether the round has ended.</summary>
    /// <param name="isPlayerActing">His blow is under way; it belongs to this round, so the round waits for it.</param>
    public bool CheckBossFightRoundProgress(float seconds, bool isPlayerActing)
    {
        if (!IsRunning)
        {
            currentBossFightRoundStartDelay = MathF.Max(0, currentBossFightRoundStartDelay - seconds);
            if (IsRunning)
                botConfigs.ForEach(bot => bot.ActionSecond = RandomUtil.Range(EarliestBotSecond, LatestBotSecond));
            return false;
        }

        currentBossFightRoundTimer = MathF.Max(0, currentBossFightRoundTimer - seconds);
        foreach (var bot in botConfigs)
            if (!bot.HasActed)
                bot.HasActed = !bot.IsFighting || Elapsed >= bot.ActionSecond && TryStrike(bot);
        if (isPlayerActing || currentBossFightRoundTimer > 0 && !(currentBossFightPlayerRoundReady && currentBossFightBotsRoundReady))
            return false;

        currentBossFightRound++;
        currentBossFightRoundTimer = RoundSeconds;
        currentBossFightRoundStartDelay = StartDelay;
        currentBossFightPlayerRoundReady = false;
        botConfigs.ForEach(bot => bot.HasActed = false);
        return true;
    }

    /// <summary>What a bot of this class does for the party instead of striking at once; mostly nothing.</summary>
    public static AbilityType? CheckUseBotAbility(ClassType classType) =>
        RandomUtil.Next(AbilityOneIn) > 0
            ? null
            : (classType, RandomUtil.Next(2)) switch
            {
                (ClassType.Warrior, 0) => GroupDamage,
                (ClassType.Warrior, _) => GroupShield,
                (ClassType.Archer, 0) => GroupAccuracy,
                (ClassType.Archer, _) => GroupDodge,
                (ClassType.Mage, 0) => GroupHeal,
                (ClassType.Mage, _) => GroupMana,
                _ => null,
            };

    /// <summary>The blow alone kills no bot, but one that is badly hurt may fall, or drink his potion.</summary>
    public void DamageBots()
    {
        foreach (var bot in botConfigs.Where(bot => bot.IsFighting))
        {
            if (RandomUtil.Next(DropOutOneIn) == 0)
            {
                bot.HasDroppedOut = true;
                continue;
            }
            if (RandomUtil.Value >= GetBonusForBots(GroupDodge))
            {
                int damage = RandomUtil.Range(1, 25);
                bot.Health = Math.Max(1, bot.Health - Math.Max(0, Round(damage - GetBonusForBots(GroupShield) * damage)));
            }
            if (bot.Health > BotInDanger)
                continue;

            int fate = RandomUtil.Next(10);
            if (fate == 0)
            {
                bot.IsDead = true;
                bot.Health = 0;
            }
            else if (fate <= 6)
                bot.Health += RandomUtil.Range(50, 80);
        }
    }

    /// <summary>The player's group ability. His healing is for the others; mana only he has.</summary>
    public void UsePartyBonusItem(AbilityType abilityType, int level)
    {
        if (abilityType == GroupHeal)
            HealBots(GetValue(GroupHeal, level));
        else if (abilityType == GroupMana)
            Battle.RestoreFromParty(
                Currency.ManaId,
                GetValue(GroupMana, level) * gameController.walletController.GetCurrency(Currency.ManaId)!.maxBalance
            );
        else
        {
            pendingUsedPlayerAbilityType = abilityType;
            shouldPendingUsedPlayerAbilityTypeExpireThisTurn = false;
        }
    }

    public bool GetAvailablePartyBonusItem(AbilityType abilityType) =>
        pendingUsedPlayerAbilityType == abilityType || pendingBotAbilities.Contains(abilityType);

    /// <summary>What a bonus is worth to the player this once, 0 if there is none. That of a bot is used up by it; his own stays.</summary>
    public float MarkUsedPartyBonusItem(AbilityType abilityType)
    {
        float value = GetAvailablePartyBonusItem(abilityType) ? GetValue(abilityType, RandomUtil.Next(4)) : 0;
        pendingBotAbilities.Remove(abilityType);
        return value;
    }

    public void OnBossHasStruck()
    {
        if (shouldPendingUsedPlayerAbilityTypeExpireThisTurn)
            pendingUsedPlayerAbilityType = null;
        shouldPendingUsedPlayerAbilityTypeExpireThisTurn = !shouldPendingUsedPlayerAbilityTypeExpireThisTurn;
    }

    /// <summary>After an ability he tries again in the next frame.</summary>
    private bool TryStrike(BotRecord bot)
    {
        if (CheckUseBotAbility(bot.Class) is { } abilityType)
        {
            UseBotAbility(abilityType);
            Battle.OnPartyAbilityUsed(bot, abilityType);
            return false;
        }
        float roll = RandomUtil.Range(1.25f * bot.Level, 5 * bot.Level);
        Battle.OnBotStrikes(bot, Round((1 + GetBonusForBots(GroupAccuracy)) * ((1 + GetBonusForBots(GroupDamage)) * roll)));
        return true;
    }

    private void UseBotAbility(AbilityType abilityType)
    {
        float share = GetValue(abilityType, BotAbilityLevel);
        if (abilityType is not (GroupHeal or GroupMana))
        {
            pendingBotAbilities.Add(abilityType);
            return;
        }
        if (abilityType == GroupHeal)
            HealBots(share);
        int currencyId = abilityType == GroupHeal ? Currency.EnergyId : Currency.ManaId;
        Battle.RestoreFromParty(currencyId, share * gameController.walletController.GetBalance(currencyId));
    }

    private void HealBots(float share) => botConfigs.ForEach(bot => bot.Health = Round(bot.Health + share * bot.Health));

    /// <summary>Whoever gave it, it counts as far as the player has learnt it. Bots never use it up.</summary>
    private float GetBonusForBots(AbilityType abilityType) =>
        GetAvailablePartyBonusItem(abilityType) ? GetValue(abilityType, gameController.abilityController.GetAbilityLevel(abilityType)) : 0;

    private float GetValue(AbilityType abilityType, int level) =>
        gameController.abilityController.GetAbility(abilityType)?.GetMultiplier(level, ClassType.None, ignoreLevel0: true) ?? 0;

    private static int Round(float amount) => (int)MathF.Round(amount);
}
