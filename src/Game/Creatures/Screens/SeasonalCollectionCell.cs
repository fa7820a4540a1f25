namespace Vornhollow.Game;

/// <summary>A species in the album, before the land where it lives: bright if it owns the appearance, else in the shade.</summary>
public class SeasonalCollectionCell : GameWidget
{
    public Button button = null!;
    public Image border = null!,
        environment = null!,
        portrait = null!,
        portraitWithHat = null!,
        appearanceBadge = null!;
    public Label nameLabel = null!,
        levelLabel = null!;

    public void Setup(EnemyConfig creature, int appearanceId, Action<EnemyConfig> open)
    {
        var collection = gameController.enemyCollectController;
        var info = collection.GetCollectInfo(creature.id);
        var quality = collection.GetCurrentQuality(creature.id);
        bool owned = SeasonalCollections.Owns(info, appearanceId),
            isCollected = SeasonalCollections.Owns(info, SeasonalCollections.Normal);

        button.Interactable = owned;
        button.Click = () => open(creature);
        nameLabel.Text = isCollected ? creature.name : "???";
        nameLabel.Color = owned
            ? ColorUtil.Lerp(Theme.Color(quality.ToString().ToLowerInvariant()), Theme.Color("night"), .6f)
            : Theme.Color("faded");
        levelLabel.Text = isCollected ? $"{Texts.Get("General/Level")} <color=orange>{collection.GetLevel(creature.id)}</color>" : "???";
        border.Look = InventoryController.GetLookForQuality((ItemRarity)quality);
        environment.Look = creature.GetLandLook();
        border.Tint = environment.Tint = Theme.Color(owned ? "white" : "#A09890");
        portrait.Tint = Theme.Color(
            owned ? "white"
            : isCollected ? "#8A8480"
            : "#241C1A"
        );
        ResourcesUtil.LoadSpriteAsync(owned ? SeasonalCollections.PortraitPath(creature, appearanceId) : creature.iconResPath, portrait);
        ResourcesUtil.LoadSpriteAsync(
            owned && SeasonalCollections.Get(appearanceId) is { } theme ? FigurePortraits.PathOf(creature.id, theme.Hat) : null,
            portraitWithHat
        );
        ResourcesUtil.LoadSpriteAsync(owned ? SeasonalCollections.Icon(appearanceId) : null, appearanceBadge);
    }

    [Sample]
    private void Unknown() => Setup(gameController.enemyController.enemyConfigs[0], SeasonalCollections.Shiny, _ => { });
}

/// <summary>The species that stand side by side in the album.</summary>
public class SeasonalCollectionRow : CellRow<SeasonalCollectionCell>
{
    public const int Length = 3;

    public void Setup(EnemyConfig[] creatures, int appearanceId, Action<EnemyConfig> open) =>
        Setup(creatures, (cell, creature) => cell.Setup(creature, appearanceId, open));

    [Sample]
    private void Two() => Setup([.. GameController.Current.enemyController.enemyConfigs.Take(2)], SeasonalCollections.Shiny, _ => { });
}
