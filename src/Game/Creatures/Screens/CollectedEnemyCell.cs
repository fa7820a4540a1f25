namespace Vornhollow.Game;

/// <summary>One species of the collection: its face and its way to the next level, or a grey riddle and its rarity.</summary>
public class CollectedEnemyCell : GameWidget
{
    public Button button = null!;
    public Widget border = null!,
        activeCompanionImage = null!,
        upgradeImage = null!,
        favouriteImage = null!;
    public Image companionImage = null!,
        progressBar = null!;
    public Label nameLabel = null!,
        progressBarText = null!,
        rarityLabel = null!;
    public List<Image> ownedAppearanceBadges = [];

    public static void ShowProgress(Image bar, int collected, int required) =>
        (bar.Fill, bar.Look) = (Math.Min(1, collected / (float)required), Theme.Look(collected >= required ? "barReady" : "barExperience"));

    public void Setup(EnemyConfig creature, Action onPressed)
    {
        var (collection, id) = (gameController.enemyCollectController, creature.id);
        var (info, quality) = (collection.GetCollectInfo(id), collection.GetCurrentQuality(id));
        bool isCollected = collection.IsUnlocked(id),
            isCompanion = id == collection.companionEnemyConfigId;
        int collected = collection.GetCollectedAmountInLevel(id),
            required = collection.GetRequiredAmount(id);

        (button.Click, button.Interactable, button.Look) = (onPressed, isCollected, Theme.Look(isCompanion ? "slipWorn" : "slip"));
        (border.Look, border.Alpha) = (InventoryController.GetLookForQuality((ItemRarity)quality), isCollected ? 1 : .45f);
        ResourcesUtil.LoadSpriteAsync(isCollected ? creature.iconResPath : creature.iconGreyResPath, companionImage);
        (nameLabel.Text, nameLabel.Alpha) = isCollected ? (creature.name, 1) : ("???", .5f);
        (activeCompanionImage.Active, upgradeImage.Active, favouriteImage.Active) = (
            isCompanion,
            collected >= required,
            info is { favorite: true }
        );

        (progressBar.Parent!.Active, rarityLabel.Active) = (isCollected, !isCollected);
        (progressBarText.Text, rarityLabel.Text) = (
            $"{Texts.Get("Account/LevelShort")} {collection.GetLevel(id)}",
            CompanionText.Rarity(quality)
        );
        ShowProgress(progressBar, collected, required);

        foreach (var (index, badge) in ownedAppearanceBadges.Index())
        {
            badge.Active = SeasonalCollections.Owns(info, SeasonalCollections.Shiny + index);
            if (badge.Active)
                ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(SeasonalCollections.Shiny + index), badge);
        }
    }

    [Sample]
    private void Unknown() => Setup(gameController.enemyController.enemyConfigs[0], () => { });
}

/// <summary>The species that stand side by side in the list.</summary>
public class CollectedEnemyRow : Widget
{
    public const int Length = 3;

    public List<CollectedEnemyCell> cells = [];

    public void Setup(EnemyConfig[] creatures, Action<EnemyConfig> onPressed)
    {
        foreach (var (index, cell) in cells.Index())
        {
            cell.Active = index < creatures.Length;
            if (cell.Active)
                cell.Setup(creatures[index], () => onPressed(creatures[index]));
        }
    }

    [Sample]
    private void Two() => Setup([.. GameController.Current.enemyController.enemyConfigs.Take(2)], _ => { });
}
