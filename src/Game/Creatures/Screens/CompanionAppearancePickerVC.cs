namespace Vornhollow.Game;

/// <summary>The appearances that the player has collected of one species, each with its bonus.</summary>
public class CompanionAppearancePickerVC : ViewController
{
    public Widget appearanceOptions = null!;

    public static void Open(GameController gameController, EnemyId enemyId, int selected, Action<int> onPick)
    {
        gameController.navigationController.Present<CompanionAppearancePickerVC>(picker => picker.Setup(enemyId, selected, onPick));
    }

    public override void OnCloseButtonPressed() => CloseWithClick();

    private void Setup(EnemyId enemyId, int selected, Action<int> onPick)
    {
        foreach (int id in SeasonalCollections.Owned(gameController.enemyCollectController.GetCollectInfo(enemyId)))
        {
            var option = ScreenLoader.Load<AppearanceOptionCell>();
            option.Setup(id, id == selected);
            option.Click = () =>
            {
                CloseWithClick();
                onPick(id);
            };
            appearanceOptions.Add(option);
        }
    }

    [Sample]
    private void All()
    {
        for (int id = SeasonalCollections.Shiny; id <= SeasonalCollections.Christmas; id++)
            gameController.enemyCollectController.UnlockedVariant(EnemyId.ForestWolf, id);
        Setup(EnemyId.ForestWolf, SeasonalCollections.Shiny, _ => { });
    }
}

/// <summary>One appearance to choose.</summary>
public class AppearanceOptionCell : Button
{
    public Image icon = null!;
    public Label nameLabel = null!,
        perkLabel = null!;

    public void Setup(int appearanceId, bool isSelected)
    {
        Look = Theme.Look(isSelected ? "slipOn" : "slip");
        (nameLabel.Text, perkLabel.Text) = (SeasonalCollections.Name(appearanceId), SeasonalCollections.Perk(appearanceId));
        ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(appearanceId), icon);
    }

    [Sample]
    private void Spring() => Setup(SeasonalCollections.Spring, isSelected: false);
}
