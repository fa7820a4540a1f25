namespace Vornhollow.Game;

/// <summary>Works out what a fight brings, grants all of it but the items, and remembers the amounts for the screen.</summary>
public sealed partial class BattleReward(GameController gameController, BattleOutcome outcome)
{
    private const float NoAdsBonus = 1.5f;

    public readonly List<ItemReward> itemRewards = [];
    public int coinsGained,
        manaGained,
        healthGained,
        xpGained,
        gemsGained,
        companionGained;
    public CompanionBattleRewardSaveData? companionCurrencyReward;
    public LevelUp? didLevelUp;
    public bool isNewAppearance;

    private readonly RewardFactors factors = RewardFactors.Of(outcome, gameController.configController);

    public BattleOutcome Outcome => outcome;

    private bool HasNoAds => gameController.adController.noAds;

    /// <summary>Weak creatures are worth less, the strongest more; only in plain fights that were won.</summary>
    private float QualityFactor =>
        !outcome.success || outcome.RewardTier == RewardTier.Great || outcome.isEnemyPvp
            ? 1
            : outcome.enemyConfig?.enemyQuality switch
            {
                EnemyQuality.Common => .5f,
                EnemyQuality.Rare => .75f,
                EnemyQuality.Epic => 1.25f,
                _ => 1,
            };

    public void Grant()
    {
        // Drawn by the level the player had in the fight; mana is measured after a new level has raised its maximum.
        float coins = DrawCoins(),
            mana = DrawMana();
        if (outcome.success)
            GrantExperience(WorkOutExperience());
        GrantCoinsManaAndHealth(coins, mana);
        if (outcome.success)
        {
            GrantCompanionPoints();
            if (!outcome.isRescue)
                DrawItemsAndGems();
            if (!outcome.IsUnguarded)
                companionCurrencyReward = gameController.enemyCollectController.GrantBattleCurrencies(
                    outcome.companionRewardId,
                    higherEffort: outcome.RewardTier != RewardTier.Plain,
                    automaticBonus: HasNoAds
                );
            GrantStranger();
            GrantLiveEventPoints();
            CountMilestone();
        }
        SubmitRegionTowerScore();
    }

    /// <summary>For a video.</summary>
    public void GrantHalfAgain()
    {
        GrantAgain(.5f);
        if (companionCurrencyReward != null)
            gameController.enemyCollectController.GrantBattleCurrencyBonus(outcome.companionRewardId);
    }

    /// <summary>For a shared picture.</summary>
    public void GrantQuarterAgain() => GrantAgain(.25f);

    private void GrantAgain(float share)
    {
        coinsGained += Pay(Currency.CoinsId, (int)MathF.Round(coinsGained * share));
        manaGained += Refill(Currency.ManaId, manaGained * share);
        healthGained += Refill(Currency.EnergyId, healthGained * share);
        if (xpGained > 0)
            GrantExperience(RoundUp(xpGained * share));
        gemsGained += Pay(Currency.DiamondsId, RoundUp(gemsGained * share));
    }

    private float DrawCoins()
    {
        float coins = outcome.success
            ? RandomUtil.Range(5, 15) + (int)(gameController.progressController.level.GetValue() * .2f)
            : RandomUtil.Range(1, 4);
        return coins * factors.Coins * gameController.enemyCollectController.GetTotalLuckMultiplier() * QualityFactor;
    }

    private float DrawMana()
    {
        float mana = outcome.success ? RandomUtil.Range(5, 20) : RandomUtil.Range(1, 4);
        return mana * factors.Mana * gameController.enemyCollectController.GetTotalLuckMultiplier() * QualityFactor;
    }

    private int WorkOutExperience()
    {
        var progress = gameController.progressController;
        float xp = progress.GetLevelUpData(progress.level.GetValue()).missionBaseXP * QualityFactor * factors.Experience;
        xp += (int)(xp * gameController.skillController.GetSkillLevel(SkillType.Intelligence) / 10);
        if (HasNoAds)
            xp *= NoAdsBonus;
        xp *= progress.GetCurrentXpItemBonusMultiplier();
        if (CountForHunt())
        {
            xp *= gameController.challengesController.activeChallengeRewardAmount;
            if (QuestController.ActiveTrackingQuest is { isChallenge: true } or { isMonthlyChallenge: true } or { isGuildChallenge: true })
                gameController.questController.ReturnToStory();
        }
        return CompanionAppearanceBonus.ApplyIncrease(RoundUp(xp), outcome.appearanceBonus.Experience);
    }

    /// <summary>Whether one of the defeated was the creature that is being hunted. The hunter's arrow also leads to a settlement's guards.</summary>
    private bool CountForHunt()
    {
        if (outcome.isGuildCamp || outcome.isEnemyPvp)
            return false;
        var hunts = gameController.challengesController;
        return hunts.OnEnemyKilled(outcome.enemyConfig) || outcome.enemyConfigs.Exists(hunts.OnEnemyKilled);
    }

    private void GrantExperience(int amount)
    {
        xpGained += amount;
        var completed = gameController.progressController.AddExperience(amount);
        didLevelUp ??= completed;
    }

    private void GrantCoinsManaAndHealth(float coins, float mana)
    {
        float luck = gameController.balanceController.GetCoinsLuckMultiplier(),
            noAds = HasNoAds ? NoAdsBonus : 1;
        coinsGained = Pay(
            Currency.CoinsId,
            CompanionAppearanceBonus.ApplyIncrease(RoundUp(coins * luck * noAds), outcome.appearanceBonus.Coins)
        );

        var abilities = gameController.abilityController;
        manaGained = Refill(Currency.ManaId, (mana * luck + Regenerated(Currency.ManaId, abilities.GetManaRegenFromAbility())) * noAds);
        healthGained = Refill(Currency.EnergyId, Regenerated(Currency.EnergyId, abilities.GetHealthRegenFromAbility()) * noAds);

        float Regenerated(int currencyId, float share) =>
            outcome.success && share > 0 ? share * gameController.walletController.GetCurrency(currencyId)!.maxBalance : 0;
    }

    private void GrantCompanionPoints()
    {
        if (outcome.IsRaid || outcome.isEnemyPvp || outcome.enemyConfig is not { } creature)
            return;
        var collection = gameController.enemyCollectController;
        int points = collection.GetAmountForEnemyKill(creature.enemyQuality);
        if (outcome.Appearance >= 1)
        {
            isNewAppearance = !SeasonalCollections.Owns(collection.GetCollectInfo(creature.id), outcome.Appearance);
            collection.UnlockedVariant(creature.id, outcome.Appearance);
        }
        companionGained =
            RoundUp(points * factors.CompanionPoints) + gameController.progressController.GetCurrentCompanionItemBonusAmount();
        if (companionGained > 0)
            collection.Add(creature.id, companionGained);
    }

    private void DrawItemsAndGems()
    {
        foreach (var id in outcome.poi?.GetItemRewardItemIds() ?? [])
        {
            if (gameController.inventoryController.GetItemTemplate(id) is not { } template)
                Log.Error($"[Rewards] There is no item {id}; it is left out");
            else
                itemRewards.Add(
                    template.stackable
                        ? new ItemReward(template, RandomUtil.Range(1, 3))
                        : new ItemReward(template, 1, ItemReward.GetRandomItemRarity())
                );
        }

        if (outcome.IsUnguarded || RandomUtil.Value > factors.GemChance)
            return;
        int gems = factors.Gems ?? (RandomUtil.Next(100) == 0 ? 2 : 1);
        gemsGained = Pay(Currency.DiamondsId, HasNoAds ? RoundUp(gems * NoAdsBonus) : gems);
    }

    private int Pay(int currencyId, int amount)
    {
        if (amount > 0)
            gameController.walletController.Add(currencyId, amount);
        return amount;
    }

    /// <summary>As much of it as fits below the maximum.</summary>
    private int Refill(int currencyId, float amount)
    {
        var currency = gameController.walletController.GetCurrency(currencyId)!;
        return Pay(currencyId, Math.Min(RoundUp(amount), Math.Max(0, currency.maxBalance - currency.balance.GetValue())));
    }

    private static int RoundUp(float amount) => (int)MathF.Ceiling(amount);
}
