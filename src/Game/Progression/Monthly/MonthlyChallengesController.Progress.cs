using Kind = Vornhollow.Game.MonthlyChallengeType;

namespace Vornhollow.Game;

// What the rest of the game reports. Only active challenges count it, and the callers save.
public partial class MonthlyChallengesController
{
    private const int UpperWorld = 0,
        Underworld = 1,
        Melee = 0,
        Ranged = 1,
        Magic = 2;

    public void OnAppearanceUpdated() => Advance(Kind.ChangeAppearance);

    public void ClaimGuildBoard() => Advance(Kind.ClaimGuildBoards);

    public void ClaimGuildChallenge() => Advance(Kind.ClaimGuildChallenges);

    public void OnWeaponEnhanced() => Advance(Kind.EnhanceWeaponItems);

    public void OnArmorEnhanced() => Advance(Kind.EnhanceArmorItems);

    public void OnClassAbilityUsed() => Advance(Kind.UseClassAbility);

    public void OnEnemyStunned() => Advance(Kind.StunEnemy);

    public void OnCompanionShielded() => Advance(Kind.CompanionShield);

    public void OnQuestClaimed(Quest quest) => Advance(Kind.QuestsCompleted);

    public void OnPortalUsed() => Advance(Kind.UsePortals);

    public void OnGuildPortalOpened() => Advance(Kind.OpenGuildPortals);

    public void OnNpcRescued(EnemyConfig? enemyConfig) => Advance(Kind.NpcsRescued);

    public void OnPotionUsed(Item item) => Advance(Kind.PotionUsed);

    public void OnFoodUsed() => Advance(Kind.EatFood);

    public void OnHealthFountainUsed() => Advance(Kind.UseHealingFountains);

    public void OnFishCatched() => Advance(Kind.CatchFish);

    public void OnShellOpened() => Advance(Kind.OpenShells);

    public void OnCaveCleared() => Advance(Kind.ClearCaves);

    public void OnShipCleared() => Advance(Kind.ClearShips);

    public void OnSettlementCleared() => Advance(Kind.RaidSettlements);

    public void OnEnemyPvpCleared() => Advance(Kind.ClearEnemyPVP);

    public void OnGuildCampCleared() => Advance(Kind.ClearGuildCamp);

    public void OnTavernVisited() => Advance(Kind.VisitTaverns);

    public void OnHuntingChallengeCompleted() => Advance(Kind.CompleteHuntingChallenges);

    public void OnTreasureMapCompleted() => Advance(Kind.CompleteTreasureMaps);

    public void OnItemsBoughtFromTrader(int amount) => Advance(Kind.BuyFromTraders, amount);

    public void OnItemsSoldToTrader(int amount) => Advance(Kind.SellToTraders, amount);

    public void OnItemsBoughtFromGuild(int amount) => Advance(Kind.BuyFromGuild, amount);

    public void OnItemsSoldToGuild(int amount) => Advance(Kind.SellToGuild, amount);

    public void OnMovedDistance(int distance) => Advance(Kind.WalkDistance, distance);

    /// <param name="onlyWearingArmorType">The kind of armour that all worn pieces share, if they do.</param>
    public void OnEnemyKilled(
        EnemyConfig? enemyConfig,
        ItemType leftHandedWeaponType,
        ItemType rightHandedWeaponType,
        ArmorType onlyWearingArmorType
    )
    {
        Advance(Kind.KillEnemies);
        Advance(Kind.WinStreak);
        Advance(Kind.WearOnlyArmorType, target: (int)onlyWearingArmorType);
        Advance(Kind.KillInWorld, target: gameController.mapController.darkTheme ? Underworld : UpperWorld);
        if (EitherHand(InventoryController.IsMeleeWeapon))
            Advance(Kind.KillWithWeaponType, target: Melee);
        if (EitherHand(InventoryController.IsRangedWeapon))
            Advance(Kind.KillWithWeaponType, target: Ranged);
        if (EitherHand(InventoryController.IsMagicWeapon))
            Advance(Kind.KillWithWeaponType, target: Magic);
        if (enemyConfig == null)
            return;

        Advance(Kind.KillEnemyOfType, target: (int)enemyConfig.enemyQuality);
        Advance(Kind.KillSpecificEnemy, target: (int)enemyConfig.id);

        bool EitherHand(Func<ItemType, bool> holds) => holds(leftHandedWeaponType) || holds(rightHandedWeaponType);
    }

    public void OnBattleLost()
    {
        foreach (var challenge in activeChallenges)
            if (challenge is { type: Kind.WinStreak, state: MonthlyChallengeState.Active })
                challenge.amount = new SafeInt(0);
    }

    /// <param name="criticalHitCount">How many there have been in a row, with this one.</param>
    public void OnCriticalHit(int criticalHitCount)
    {
        Advance(Kind.Criticals);
        if (criticalHitCount == 2)
            Advance(Kind.CriticalDouble);
        if (criticalHitCount == 3)
            Advance(Kind.CriticalTriple);
    }

    public void OnCompanionUsed(EnemyId enemyId)
    {
        Advance(Kind.UseCompanion, target: (int)enemyId);
        if (gameController.enemyController.GetEnemyConfig(enemyId) is { } companion)
            Advance(Kind.UseCompanionOfQuality, target: (int)companion.enemyQuality);
    }

    public void OnChestOpened(int chestDifficulty)
    {
        Advance(Kind.OpenChests);
        Advance(Kind.OpenChestsOfType, target: chestDifficulty);
    }

    public void OnCurrencyCollected(Currency currency, int amount)
    {
        if (currency.id is >= Currency.CoinsId and <= Currency.ManaId)
            Advance(Kind.CollectSoftCurrency + currency.id, amount);
    }

    public void OnItemCollected(Item item, int amount)
    {
        Advance(Kind.CollectItems, amount, target: (int)item.id);
        if (InventoryController.GetAllTreeResourceItemIds().Contains(item.id))
            Advance(Kind.CollectForestResources, amount);
        if (InventoryController.GetAllHuntingResourceItemIds().Contains(item.id))
            Advance(Kind.CollectHuntingResources, amount);
        if (InventoryController.GetAllNaturalResourceItemIds().Contains(item.id))
            Advance(Kind.CollectNaturalResources, amount);
        if (InventoryController.GetAllMiningResourceItemIds().Contains(item.id))
            Advance(Kind.CollectMiningResources, amount);
    }

    public void OnItemCrafted(Item item)
    {
        if (item.armorType != ArmorType.None)
            Advance(Kind.CrafArmorItems);
        if (InventoryController.IsWeapon(item.itemType))
            Advance(Kind.CrafWeaponItems);
        if (item.itemType == ItemType.Potion)
            Advance(Kind.CrafPotionItems);
        if (item.itemType == ItemType.Food)
            Advance(Kind.CrafFoodItems);
    }

    public void OnDungeonCleared() => Advance(gameController.mapController.darkTheme ? Kind.CryptsCleared : Kind.DungeonsCleared);

    private void Advance(Kind type, int amount = 1, int? target = null)
    {
        foreach (var challenge in activeChallenges)
        {
            if (
                challenge.type != type
                || challenge.state != MonthlyChallengeState.Active
                || (target != null && challenge.targetType != target)
            )
                continue;
            challenge.amount = new SafeInt(challenge.amount.GetValue() + amount);
            if (challenge.amount.GetValue() >= challenge.amountRequired)
                Complete(challenge);
        }
    }

    private void Complete(MonthlyChallenge challenge)
    {
        challenge.state = MonthlyChallengeState.Completed;
        // Its row has no pin any more, so the player could not let go of it.
        var quests = gameController.questController;
        if (quests.IsActiveTrackingQuest(challenge.GetTrackingQuestItem(gameController)?.quest))
            quests.ReturnToStory();
    }
}
