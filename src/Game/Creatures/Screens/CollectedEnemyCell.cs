namespace Vornhollow.Game;

/// <summary>One species of the collection: its face and its way to the next level, or a grey riddle and its rarity.</summary>
public class CollectedEnemyCell : GameWidget
{
    public Button button = null!;
    public Widget border = null!,
        companionBgImage = null!,
        activeCompanionImage = null!,
        upgradeImage = null!,
        favouriteImage = null!,
        originNode = null!;
    public Image companionImage = null!,
        progressBar = null!;
    public Label nameLabel = null!,
        progressBarText = null!,
        rarityLabel = null!,
        originLabel = null!;
    public List<Image> ownedAppearanceBadges = [];

    public static void ShowProgress(Image bar, int collected, int required)
    {
        bar.Fill = Math.Min(1, collected / (float)required);
        bar.Look = Theme.Look(collected >= required ? "barReady" : "barExperience");
    }

    /// <param name="duty">What it is busy with, if that keeps it from being chosen.</param>
    public void Setup(EnemyConfig creature, string? duty = null)
    {
        var (collection, id) = (gameController.enemyCollectController, creature.id);
        var quality = collection.GetCurrentQuality(id);
        bool isCollected = collection.IsUnlocked(id),
            isFree = isCollected && duty == null;
        int collected = collection.GetCollectedAmountInLevel(id),
            required = collection.GetRequiredAmount(id);

        ShowSpecies(creature, quality, isKnown: isCollected, isMarked: id == collection.companionEnemyConfigId);
        border.Alpha = isFree ? 1 : .45f;
        nameLabel.Alpha = isFree ? 1 : .5f;
        upgradeImage.Active = collected >= required;
        originNode.Active = quality != creature.enemyQuality;
        originLabel.Text = CompanionText.Get("Origin", CompanionText.Rarity(creature.enemyQuality));

        progressBar.Parent!.Active = isFree;
        rarityLabel.Active = !isFree;
        progressBarText.Text = $"{Texts.Get("Account/LevelShort")} {collection.GetLevel(id)}";
        rarityLabel.Text = duty ?? CompanionText.Rarity(quality);
        ShowProgress(progressBar, collected, required);
    }

    /// <summary>Every species can be tracked, also one that was never met.</summary>
    public void SetupForTracking(EnemyConfig creature, bool isSelected)
    {
        var collection = gameController.enemyCollectController;
        ShowSpecies(creature, creature.enemyQuality, isKnown: true, isSelected);
        border.Alpha = nameLabel.Alpha = 1;
        upgradeImage.Active = originNode.Active = progressBar.Parent!.Active = false;
        rarityLabel.Active = true;
        rarityLabel.Text = collection.IsUnlocked(creature.id)
            ? Texts.Get("Hud/LevelX", $"{collection.GetLevel(creature.id)}")
            : CompanionText.Rarity(creature.enemyQuality);
    }

    private void ShowSpecies(EnemyConfig creature, EnemyQuality quality, bool isKnown, bool isMarked)
    {
        var info = gameController.enemyCollectController.GetCollectInfo(creature.id);
        button.Look = Theme.Look(isMarked ? "slipWorn" : "slip");
        border.Look = InventoryController.GetLookForQuality((ItemRarity)quality);
        companionBgImage.Look = creature.GetLandLook();
        ResourcesUtil.LoadSpriteAsync(isKnown ? creature.iconResPath : creature.iconGreyResPath, companionImage);
        nameLabel.Text = isKnown ? creature.name : "???";
        activeCompanionImage.Active = isMarked;
        favouriteImage.Active = info is { favorite: true };

        foreach (var (index, badge) in ownedAppearanceBadges.Index())
        {
            badge.Active = SeasonalCollections.Owns(info, SeasonalCollections.Shiny + index);
            if (badge.Active)
                ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(SeasonalCollections.Shiny + index), badge);
        }
    }

    [Sample]
    private void Unknown() => Setup(gameController.enemyController.enemyConfigs[0]);
}

/// <summary>The species that stand side by side in the list.</summary>
public class CollectedEnemyRow : CellRow<CollectedEnemyCell>
{
    public const int Length = 3;

    [Sample]
    private void Two() => Setup([.. GameController.Current.enemyController.enemyConfigs.Take(2)], (cell, creature) => cell.Setup(creature));
}
