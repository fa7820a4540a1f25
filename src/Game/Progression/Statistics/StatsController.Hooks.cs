namespace Vornhollow.Game;

// What the rest of the game reports, and which counters it moves.
public partial class StatsController
{
    /// <param name="enemyId">-1 when the opponent was no creature.</param>
    public void OnBattleFinished(
        bool success,
        bool strangerRescued = false,
        int enemyId = -1,
        bool dungeonCompleted = false,
        bool cryptCompleted = false,
        bool overworld = true,
        bool isSpawnPit = false,
        bool isBossBattle = false,
        bool arModeEnabled = false,
        bool shipCompleted = false,
        bool caveCompleted = false
    )
    {
        IncreaseStat(success ? StatType.BattlesCompleted : StatType.BattlesFailed);
        if (!success)
            return;

        if (strangerRescued)
            IncreaseStat(StatType.StrangersRescued);
        if (dungeonCompleted)
            IncreaseStat(StatType.DungeonsCleared);
        if (shipCompleted)
            IncreaseStat(StatType.ShipwrecksCleared);
        if (caveCompleted)
            IncreaseStat(StatType.CaveCleared);
        if (cryptCompleted)
            IncreaseStat(StatType.CryptsCleared);
        if (!overworld)
            IncreaseStat(StatType.KillsInUnderworld);
        if (isSpawnPit)
            IncreaseStat(StatType.KillsInSpawnPit);
        if (isBossBattle)
            IncreaseStat(StatType.KillsInBossFightMode);
        if (arModeEnabled)
            IncreaseStat(StatType.KillsInARMode);
        Count(
            gameController.enemyController.GetEnemyConfig((EnemyId)enemyId)?.enemyQuality switch
            {
                EnemyQuality.Common => StatType.CommonKills,
                EnemyQuality.Rare => StatType.RareKills,
                EnemyQuality.Legendary => StatType.LegendaryKills,
                EnemyQuality.Epic => StatType.EpicKills,
                _ => null,
            }
        );
    }

    public void OnWeaponUsed(bool melee, bool bow, bool wand) =>
        Count(
            melee ? StatType.TimesMeleeWeaponUsed
            : bow ? StatType.TimesBowUsed
            : wand ? StatType.TimesMagicWandUsed
            : null
        );

    public void OnDamageInflicted(int amount) =>
        SetStat(StatType.MaxDamage, Math.Max(GetStatAmountInt(StatType.MaxDamage), amount - RandomUtil.Range(1, 10)));

    /// <param name="count">Critical hits in a row.</param>
    public void OnCriticalHit(int count) =>
        Count(
            count switch
            {
                2 => StatType.DoubleCriticalHits,
                3 => StatType.TripleCriticalHits,
                _ => null,
            }
        );

    public void OnCompanionAbilityUsed(CompanionPerkId perk) =>
        Count(
            perk switch
            {
                CompanionPerkId.Attack => StatType.TimesCompanionAttacked,
                CompanionPerkId.Heal => StatType.TimesCompanionHealed,
                CompanionPerkId.Cure => StatType.TimesCompanionCured,
                CompanionPerkId.Shield => StatType.TimesCompanionShielded,
                CompanionPerkId.Stun => StatType.TimesCompanionStunned,
                CompanionPerkId.RestoreMana => StatType.TimesCompanionManaRestored,
                CompanionPerkId.ChainAttack => StatType.TimesCompanionChainAttacked,
                _ => null,
            }
        );

    public void OnCurrencyCollected(int currencyId, int amount) =>
        Count(
            currencyId switch
            {
                Currency.CoinsId => StatType.CoinsCollected,
                Currency.DiamondsId => StatType.DiamondsCollected,
                Currency.EnergyId => StatType.EnergyCollected,
                _ => null,
            },
            amount
        );

    public void OnItemCollected(ItemId itemId, int amount)
    {
        IncreaseStat(StatType.ItemsCollected, amount);
        if (InventoryController.GetAllTreeResourceItemIds().Contains(itemId))
            IncreaseStat(StatType.ForestResourcesCollected, amount);
        if (InventoryController.GetAllHuntingResourceItemIds().Contains(itemId))
            IncreaseStat(StatType.HuntingResourcesCollected, amount);
        if (InventoryController.GetAllNaturalResourceItemIds().Contains(itemId))
            IncreaseStat(StatType.NaturalResourcesCollected, amount);
        if (InventoryController.GetAllMiningResourceItemIds().Contains(itemId))
            IncreaseStat(StatType.MiningResourcesCollected, amount);
    }

    public void OnItemBought(int amount) => IncreaseStat(StatType.ItemsBought, amount);

    public void OnItemSold(int amount) => IncreaseStat(StatType.ItemsSold, amount);

    public void OnXPCollected(int amount) => IncreaseStat(StatType.XpCollected, amount);

    public void OnMovedDistance(int amountInMeters) => IncreaseStat(StatType.DistanceWalked, amountInMeters);

    public void OnOfferwallRewardReceived(int amount) => IncreaseStat(StatType.OfferwallRewards, amount);

    public void OnItemCrafted() => IncreaseStat(StatType.ItemsCrafted);

    public void OnItemEnhanced() => IncreaseStat(StatType.ItemsEnhanced);

    public void OnPotionUsed() => IncreaseStat(StatType.PotionsUsed);

    public void OnFoodEaten() => IncreaseStat(StatType.FoodEaten);

    public void OnChestOpened() => IncreaseStat(StatType.ChestsOpened);

    public void OnQuestCompleted() => IncreaseStat(StatType.QuestsCompleted);

    public void OnMonthlyChallengeCompleted() => IncreaseStat(StatType.MonthlyChallengesCompleted);

    public void OnBuildingBuild() => IncreaseStat(StatType.BuildingsBuild);

    public void OnBuildingUpgraded() => IncreaseStat(StatType.BuildingsUpgraded);

    public void OnSkillUpgraded() => IncreaseStat(StatType.SkillsUpgraded);

    public void OnTeleported() => IncreaseStat(StatType.TimesTeleported);

    public void OnClassAbilityUsed() => IncreaseStat(StatType.AbilitiesUsed);

    public void OnSettlementRaided() => IncreaseStat(StatType.SettlementsRaided);

    public void OnAppearanceUpdated() => IncreaseStat(StatType.TimesAppearanceChanged);

    public void OnGuildBoardClaimed() => IncreaseStat(StatType.GuildBoardsClaimed);

    public void OnAdWatched() => IncreaseStat(StatType.AdsWatched);

    private void Count(StatType? type, int amount = 1)
    {
        if (type != null)
            IncreaseStat(type.Value, amount);
    }
}
