namespace Vornhollow.Game;

/// <summary>
/// Grants a bundle. <see cref="RewardsVC.Create"/> does it for whatever the reward screen hands over; where no screen is sure to
/// follow, <see cref="GrantAll"/> does.
/// </summary>
public sealed class BundleReward(GameController gameController, Bundle bundle)
{
    /// <summary>The items of the bundle, with the rarity that was drawn for them, in its order.</summary>
    public readonly List<ItemReward> itemRewards = [];

    public LevelUp? didLevelUp;

    /// <summary>The bundle without what the game does not know.</summary>
    public List<BundleEntry> Entries => field ??= bundle.bundleEntries.FindAll(IsKnown);

    private InventoryController Inventory => gameController.inventoryController;

    /// <summary>Currencies, creature points and experience. Items are owed from here on, until somebody collects them.</summary>
    public void GrantGoods()
    {
        foreach (var entry in Entries)
        {
            switch (entry.objectType)
            {
                case ObjectType.CURRENCY:
                    gameController.walletController.Add(entry.objectId, entry.objectAmount);
                    break;
                case ObjectType.COMPANION:
                    gameController.enemyCollectController.Add((EnemyId)entry.objectId, entry.objectAmount);
                    break;
                case ObjectType.XP:
                    didLevelUp = gameController.progressController.AddExperience(entry.objectAmount) ?? didLevelUp;
                    break;
                case ObjectType.ITEM:
                    itemRewards.Add(GetLine(entry, drawsRarity: true));
                    Inventory.Owe(itemRewards[^1]);
                    break;
            }
        }
    }

    /// <summary>Freedom from videos, bag space, villagers and skill points.</summary>
    public void GrantExtras()
    {
        foreach (var entry in bundle.bundleEntries)
        {
            switch (entry.objectType)
            {
                case ObjectType.NO_ADS:
                    gameController.adController.noAds = true;
                    break;
                case ObjectType.STORAGE:
                    // What the shop's own rows sell makes the next one dearer; a gift does not.
                    if (bundle.priceObjectAmount > 0)
                        Inventory.boughtInventoryCapacity += entry.objectAmount;
                    else
                        Inventory.rewardedInventoryCapacity += entry.objectAmount;
                    break;
                case ObjectType.STRANGERS:
                    gameController.buildController.settlementPopulation += entry.objectAmount;
                    break;
                case ObjectType.SKILLPOINTS:
                    gameController.skillController.AddSkillPoints(entry.objectAmount);
                    break;
            }
        }
        gameController.achievementsController.CheckInventory();
    }

    /// <summary>Everything, and the items go into the bag however heavy it is. The caller saves.</summary>
    public void GrantAll()
    {
        GrantExtras();
        GrantGoods();
        itemRewards.ForEach(Inventory.Collect);
    }

    /// <param name="drawsRarity">Whether gear that names no rarity gets one by chance.</param>
    public ItemReward GetLine(BundleEntry entry, bool drawsRarity)
    {
        var template = Inventory.GetItemTemplate((ItemId)entry.objectId)!;
        var rarity = (ItemRarity)Math.Clamp(entry.objectRarity, 0, (int)ItemRarity.Mythic);
        if (drawsRarity && rarity == ItemRarity.Common && !template.stackable)
            rarity = ItemReward.GetRandomItemRarity();
        return new ItemReward(template, entry.objectAmount, rarity);
    }

    private bool IsKnown(BundleEntry entry)
    {
        bool isKnown = entry.objectType switch
        {
            ObjectType.CURRENCY => gameController.walletController.GetCurrencyTemplate(entry.objectId) != null,
            ObjectType.COMPANION => gameController.enemyController.GetEnemyConfig((EnemyId)entry.objectId) != null,
            ObjectType.ITEM => Inventory.GetItemTemplate((ItemId)entry.objectId) != null,
            ObjectType.BUILDING => gameController.buildController.GetBuildingConfig(entry.objectId) != null,
            _ => Enum.IsDefined(entry.objectType),
        };
        if (!isKnown)
            Log.Error($"[Rewards] There is no {entry.objectType} {entry.objectId}; it is left out");
        return isKnown;
    }
}
