using Reward = Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game;

// The two reward tracks: what may be claimed, and what it turns into.
public partial class MonthlyChallengesController
{
    public const string premiumSkuId = IAPController.PremiumRewardsSku;

    private const int PlainIngredientTiers = 5;

    /// <summary>Both tracks go by the points of the free one.</summary>
    public bool CanClaimReward(int index, bool premium) =>
        GetReward(index, premium) is { claimed: false }
        && activeRewards[index].pointsRequired <= totalPointsCollected
        && (premiumUnlocked || !premium);

    public MonthlyChallengeReward? GetReward(int index, bool premium)
    {
        var track = premium ? activePremiumRewards : activeRewards;
        return index >= 0 && index < Math.Min(track.Count, activeRewards.Count) ? track[index] : null;
    }

    public int GetImportantClaimableRewardsCount()
    {
        int count = 0;
        for (int i = 0; i < activeRewards.Count; i++)
        {
            if (CanClaimReward(i, premium: false))
                count++;
            if (CanClaimReward(i, premium: true))
                count++;
        }
        return count;
    }

    /// <summary>Hands the reward over on the reward screen, however heavy the bag is.</summary>
    public bool TryClaimReward(int index, bool premium)
    {
        if (!CanClaimReward(index, premium) || GetReward(index, premium) is not { } reward)
            return false;

        reward.claimed = true;
        var bundle = Bundle.Of(DrawContents(reward, premium));
        RewardsVC.Present(gameController, bundle, Texts.Get("Quests/MonthlyPremiumRewardClaimed"), checkInventorySpace: false);
        return true;
    }

    public void UnlockPremium()
    {
        // A payment may come late, or just after midnight, before the server has told of the new month: the old one would take the track
        // with it.
        TryTurnMonth(TimeUtil.GetServerUnixTime(gameController));
        premiumUnlocked = true;
        gameController.Save(async: true);
    }

    private IEnumerable<BundleEntry> DrawContents(MonthlyChallengeReward reward, bool premium)
    {
        int amount = reward.amount;
        return reward.type switch
        {
            Reward.HardCurrency => [BundleEntry.OfCurrency(Currency.DiamondsId, amount)],
            Reward.SoftCurrency => [BundleEntry.OfCurrency(Currency.CoinsId, amount)],
            Reward.Energy => [BundleEntry.OfCurrency(Currency.EnergyId, amount)],
            Reward.Mana => [BundleEntry.OfCurrency(Currency.ManaId, amount)],
            Reward.TrainingPoints => [BundleEntry.OfCurrency(Currency.TrainingPointsId, amount)],
            Reward.CompanionEssence => [BundleEntry.OfCurrency(Currency.CompanionEssenceId, amount)],
            Reward.TrackingTime => [BundleEntry.OfCurrency(Currency.TrackingTimeId, amount)],
            Reward.CompanionPoints => [BundleEntry.Of(ObjectType.COMPANION, reward.tag, amount)],
            Reward.SeaShells => [BundleEntry.Of(ObjectType.ITEM, (int)ItemId.Shell, amount)],
            Reward.LockPicks => [BundleEntry.Of(ObjectType.ITEM, (int)ItemId.LockPick, amount)],
            Reward.InventoryExpansion => [BundleEntry.Of(ObjectType.STORAGE, 0, amount)],
            Reward.BuildingResources => DrawItems(
                GetRewardAmount(reward.type, premium),
                item => item.itemType == ItemType.BuildingIngredient
            ),
            Reward.CraftingResources => DrawItems(GetRewardAmount(reward.type, premium), IsCraftingReward),
            Reward.Potions => DrawProvisions(ItemType.Potion, premium),
            Reward.Food => DrawProvisions(ItemType.Food, premium),
            Reward.Weapon or Reward.Armor when premium =>
            [
                Piece(gameController.promotionsController.GetMostNeededItemId(), (int)ItemRarity.Epic),
            ],
            Reward.Weapon => DrawGear(amount, ItemCategory.Weapons),
            Reward.Armor => DrawGear(amount, ItemCategory.Armor),
            _ => [],
        };
    }

    /// <summary>Of things that stack, so what is drawn twice is one entry.</summary>
    private IEnumerable<BundleEntry> DrawItems(int count, Func<Item, bool> qualifies)
    {
        var templates = gameController.inventoryController.itemTemplates.Where(qualifies).ToList();
        return Enumerable
            .Range(0, count)
            .Select(_ => templates[RandomUtil.Next(templates.Count)].id)
            .GroupBy(id => id)
            .Select(same => BundleEntry.Of(ObjectType.ITEM, (int)same.Key, same.Count()));
    }

    /// <summary>Two of one tier and two of the next.</summary>
    private IEnumerable<BundleEntry> DrawProvisions(ItemType type, bool premium)
    {
        var better = premium ? ItemQuality.Tier4 : ItemQuality.Tier3;
        return
        [
            .. DrawItems(2, item => item.itemType == type && item.quality == better - 1),
            .. DrawItems(2, item => item.itemType == type && item.quality == better),
        ];
    }

    private IEnumerable<BundleEntry> DrawGear(int count, ItemCategory category)
    {
        for (int i = 0; i < count; i++)
            if (gameController.inventoryController.GetRandomEquipmentRewardTemplate(category) is { } template)
                yield return Piece(template.id, RandomUtil.Range(0, (int)ItemRarity.Epic + 1));
    }

    private static BundleEntry Piece(ItemId id, int rarity = 0) => BundleEntry.Of(ObjectType.ITEM, (int)id, 1, rarity);

    private static bool IsCraftingReward(Item item) =>
        item.itemType switch
        {
            ItemType.PotionIngredient
            or ItemType.FoodIngredient
            or ItemType.WeaponEnhanceIngredient
            or ItemType.ArmorEnhanceIngredient
            or ItemType.EmptyPotion => true,
            ItemType.WeaponIngredient or ItemType.ArmorIngredient => (int)item.quality > PlainIngredientTiers,
            _ => false,
        };
}
