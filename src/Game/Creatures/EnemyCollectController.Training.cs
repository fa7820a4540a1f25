namespace Vornhollow.Game;

// Training and promotion, and the drops of won fights that pay for them.
public partial class EnemyCollectController
{
    private const int TrainingExperience = 10;

    private WalletController Wallet => gameController.walletController;

    public int GetRequiredAmount(EnemyId id) =>
        GetRequiredAmountForLevelUp(GetCompanionEnemyConfig(id)?.enemyQuality ?? EnemyQuality.All, GetLevel(id));

    public int GetTrainingPointsCost(EnemyId id) =>
        CompanionProgression.TrainingPoints(GetLevel(id), GetCollectedAmountInLevel(id), GetRequiredAmount(id));

    public int GetOwnedLevelUpPrice(EnemyId id) => CompanionProgression.LevelPrice(RarityOf(id), GetLevel(id));

    public bool CanTrain(EnemyId id) =>
        IsUnlocked(id)
        && Wallet.GetBalance(Currency.CoinsId) >= GetOwnedLevelUpPrice(id)
        && Wallet.GetBalance(Currency.TrainingPointsId) >= GetTrainingPointsCost(id);

    /// <summary>Declines unless the expected values still hold, so that the player pays exactly what the screen has shown.</summary>
    /// <param name="levelUp">The player's own level-up, when the experience for the training brings one.</param>
    public bool TryTrain(
        EnemyId id,
        int expectedLevel,
        EnemyQuality expectedRarity,
        int expectedPoints,
        int expectedCoins,
        out LevelUp? levelUp
    )
    {
        levelUp = null;
        if (!IsUnlocked(id) || GetCollectInfo(id) is not { } info || !IsAsShown(id, expectedLevel, expectedRarity))
            return false;
        if (expectedPoints != GetTrainingPointsCost(id) || expectedCoins != GetOwnedLevelUpPrice(id))
            return false;
        var costs = new Dictionary<int, int> { [Currency.CoinsId] = expectedCoins, [Currency.TrainingPointsId] = expectedPoints };
        if (!Wallet.TrySubtractCosts(costs, AnalyticsCurrencyReason.companion_training))
            return false;

        info.amountInLevel = new SafeInt(Math.Max(0, info.amountInLevel.GetValue() - GetRequiredAmount(id)));
        info.level++;
        levelUp = gameController.progressController.AddExperience(TrainingExperience);
        gameController.achievementsController.CheckCompanions();
        TrackAndSave("CompanionTrained", $"{(int)id}:{info.level}");
        return true;
    }

    public bool CanPromote(EnemyId id)
    {
        int rarity = RarityOf(id),
            level = GetLevel(id);
        return IsUnlocked(id)
            && rarity < CompanionProgression.Mythic
            && level >= CompanionProgression.PromotionLevel(rarity)
            && Wallet.GetBalance(Currency.CompanionEssenceId) >= CompanionProgression.PromotionEssence(rarity)
            && Wallet.GetBalance(Currency.CoinsId) >= CompanionProgression.PromotionCoins(level);
    }

    public bool TryPromote(EnemyId id, int expectedLevel, EnemyQuality expectedRarity)
    {
        if (!CanPromote(id) || GetCollectInfo(id) is not { } info || !IsAsShown(id, expectedLevel, expectedRarity))
            return false;
        int coins = CompanionProgression.PromotionCoins(expectedLevel),
            essence = CompanionProgression.PromotionEssence((int)expectedRarity);
        var costs = new Dictionary<int, int> { [Currency.CoinsId] = coins, [Currency.CompanionEssenceId] = essence };
        if (!Wallet.TrySubtractCosts(costs, AnalyticsCurrencyReason.companion_promotion))
            return false;

        info.promotionSteps++;
        TrackAndSave("CompanionPromoted", $"{(int)id}:{GetCurrentQuality(id)}");
        return true;
    }

    /// <summary>Pays the drop of the running fight once; asked again, even after a restart, it only answers the same record.</summary>
    public CompanionBattleRewardSaveData? GrantBattleCurrencies(string? rewardId, bool higherEffort, bool automaticBonus)
    {
        if (string.IsNullOrEmpty(rewardId))
            return null;
        if (lastBattleReward?.id == rewardId)
            return lastBattleReward;
        if (rewardId != gameController.battleController.companionRewardId)
            return null;

        var drop = lastBattleReward = new()
        {
            id = rewardId,
            points = CompanionProgression.RollPoints(higherEffort, DrawChance(), RandomUtil.Next(higherEffort ? 3 : 2)),
            essence = CompanionProgression.RollEssence(higherEffort, DrawChance()),
            trackingSeconds = TrackingRewardDrops.RollSeconds(),
            bonusGranted = automaticBonus,
        };
        int points = drop.points + (automaticBonus ? CompanionProgression.Bonus(drop.points) : 0);
        int essence = drop.essence + (automaticBonus ? CompanionProgression.Bonus(drop.essence) : 0);
        Pay(Currency.TrainingPointsId, points);
        Pay(Currency.CompanionEssenceId, essence);
        Pay(Currency.TrackingTimeId, drop.trackingSeconds);
        TrackAndSave("CompanionCurrencyDrop", $"{(higherEffort ? "higher" : "regular")}:{points}:{essence}");
        return drop;
    }

    /// <summary>The extra half of the last drop, once.</summary>
    public bool GrantBattleCurrencyBonus(string? rewardId)
    {
        if (lastBattleReward is not { bonusGranted: false } drop || drop.id != rewardId)
            return false;

        drop.bonusGranted = true;
        Pay(Currency.TrainingPointsId, CompanionProgression.Bonus(drop.points));
        Pay(Currency.CompanionEssenceId, CompanionProgression.Bonus(drop.essence));
        gameController.Save(async: true);
        return true;
    }

    private static double DrawChance() => RandomUtil.Next(10000) / 10000.0;

    private bool IsAsShown(EnemyId id, int level, EnemyQuality rarity) => level == GetLevel(id) && rarity == GetCurrentQuality(id);

    private void Pay(int currencyId, int amount)
    {
        if (amount > 0)
            Wallet.Add(currencyId, amount);
    }

    private void TrackAndSave(string eventName, string tag)
    {
        gameController.analyticsController.Track(eventName, AnalyticsParameterName.tag, tag);
        gameController.Save(async: true);
    }
}
