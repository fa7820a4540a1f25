namespace Vornhollow.Game;

/// <summary>
/// The one screen that shows rewards and has them granted: a bundle, what a fight has brought, a new level.
/// Money and experience are granted when it is set up. Items are owed from then on, and enter the bag when it closes.
/// </summary>
public partial class RewardsVC : ViewController
{
    private readonly List<ItemReward> itemRewards = [];
    private LevelUp? didLevelUp;
    private bool checkInventorySpace,
        isTooHeavy;

    public bool IsBattleReward => battle != null;

    private InventoryController Inventory => gameController.inventoryController;

    /// <summary>
    /// Grants the whole bundle at once, unless that has been done; the caller brings the screen up. Whoever hands something over does
    /// it here, in <see cref="Present"/> or in <see cref="Replace"/>.
    /// </summary>
    public static RewardsVC Create(
        GameController gameController,
        Bundle bundle,
        string description,
        bool checkInventorySpace = true,
        bool alreadyGranted = false
    )
    {
        if (!alreadyGranted)
            new BundleReward(gameController, bundle).GrantExtras();
        var screen = ResourcesUtil.LoadGUI<RewardsVC>(gameController);
        screen.Setup(bundle, description, checkInventorySpace, alreadyGranted);
        return screen;
    }

    /// <summary>Makes, sets up and presents one.</summary>
    public static RewardsVC Present(
        GameController gameController,
        Bundle bundle,
        string description,
        bool checkInventorySpace = true,
        bool alreadyGranted = false
    )
    {
        var screen = Create(gameController, bundle, description, checkInventorySpace, alreadyGranted);
        gameController.navigationController.PresentViewController(screen);
        return screen;
    }

    /// <summary>The same, in place of the top screen.</summary>
    public static void Replace(GameController gameController, Bundle bundle, string description, bool checkInventorySpace = true) =>
        gameController.navigationController.ReplaceTopViewController(Create(gameController, bundle, description, checkInventorySpace));

    public static void PresentLevelUp(GameController gameController, LevelUp? levelUp)
    {
        if (levelUp == null)
            return;
        gameController.navigationController.Present<RewardsVC>(screen => screen.SetupLevelUp(levelUp));
    }

    /// <summary>Grants the goods of a bundle, and only shows its extras: those are granted by <see cref="Create"/>.</summary>
    /// <param name="checkInventorySpace">Items must fit into the bag; without it they go in at once, however heavy.</param>
    /// <param name="alreadyGranted">Only shows: the caller has granted everything, items included.</param>
    /// <param name="exactItem">Shown in place of the catalogue's item of the same id.</param>
    public void Setup(
        Bundle bundle,
        string description,
        bool checkInventorySpace = true,
        bool alreadyGranted = false,
        Item? exactItem = null
    )
    {
        this.checkInventorySpace = checkInventorySpace;
        ShowHeader("Hud/RewardTitle", description, Header.Neutral);
        var reward = new BundleReward(gameController, bundle);
        if (!alreadyGranted)
            reward.GrantGoods();
        didLevelUp = reward.didLevelUp;
        itemRewards.AddRange(reward.itemRewards);
        AddTiles(reward, exactItem);
        if (!checkInventorySpace)
            itemRewards.ForEach(Inventory.Collect);
        ArrangeTiles();
        gameController.Save(async: true);
    }

    /// <summary>Only shows: the hub has granted what the level brings.</summary>
    /// <param name="levelUp">The level that was completed.</param>
    public void SetupLevelUp(LevelUp levelUp)
    {
        int reached = levelUp.level + 1;
        ShowHeader("Hud/LevelUpTitle", Texts.Get("Hud/LevelUpDescription", $"{reached}"), Header.Win);
        ShowNews(reached);
        levelBadge.Active = true;
        levelText.Text = $"{reached}";
        gameController.sfxController.PlayCollect();
        gameController.sfxController.PlayStinger("LevelUp");
        PlanFollowUp(levelUp);

        foreach (var reward in levelUp.rewards)
        {
            switch (reward.type)
            {
                case LevelRewardType.Currency when reward.id == Currency.EnergyId:
                    AddTile().SetupRefill(reward.amount);
                    break;
                case LevelRewardType.Currency:
                    AddTile().SetupCurrency(reward.id, reward.amount);
                    break;
                case LevelRewardType.SkillPoints:
                    AddTile().SetupSkillpoint(reward.amount);
                    break;
                case LevelRewardType.AbilityPoints:
                    AddTile().SetupAbilityPoint(reward.amount);
                    break;
                case LevelRewardType.Companion when gameController.enemyController.GetEnemyConfig((EnemyId)reward.id) is { } creature:
                    AddTile().SetupCompanion(creature, 0, reward.amount);
                    break;
            }
        }
        ArrangeTiles();
        gameController.Save(async: true);
    }

    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack()
    {
        OnContinueButtonPressed();
        return true;
    }

    public void OnContinueButtonPressed()
    {
        isTooHeavy = checkInventorySpace && itemRewards.Count > 0 && !Inventory.HasRoomFor(itemRewards.Sum(line => line.Weight));
        CloseWithClick();
        if (isTooHeavy)
        {
            InventoryFullVC.Present(gameController, itemRewards, didLevelUp);
            return;
        }
        PresentLevelUp(gameController, didLevelUp);
        CheckForSpecialPopupsAfterClosing();
    }

    public override void OnWillDisappear(bool popped)
    {
        // Before the screen below shows the bag. When somebody else closes this one, nobody is left to ask about the weight.
        if (!popped || isTooHeavy)
            return;
        itemRewards.ForEach(Inventory.Collect);
        gameController.Save(async: true);
    }

    private void AddTiles(BundleReward reward, Item? exactItem)
    {
        var drawn = new Queue<ItemReward>(reward.itemRewards);
        foreach (var entry in reward.Entries)
        {
            if (entry.objectType != ObjectType.ITEM)
            {
                AddTile().Setup(entry);
                continue;
            }
            // What is in the bag already has its rarity; the tile must not make up another.
            var line = drawn.Count > 0 ? drawn.Dequeue() : reward.GetLine(entry, drawsRarity: false);
            if (exactItem?.id == line.itemId)
                AddTile().SetupItemPreview(exactItem);
            else
                AddTile().Setup(line);
        }
    }

    private void Owe(ItemReward line)
    {
        itemRewards.Add(line);
        Inventory.Owe(line);
    }
}
