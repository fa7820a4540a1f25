using System.Globalization;

namespace Vornhollow.Game;

/// <summary>The appearances that the player has collected of one species, each with its bonus.</summary>
public class CompanionAppearancePickerVC : ViewController
{
    public Widget appearanceOptions = null!;

    private EnemyId enemyId;
    private Action<int>? onPick;

    protected int Selected { get; set; }

    public static void Open(GameController gameController, EnemyId enemyId, int selected, Action<int> onPick) =>
        gameController.navigationController.Present<CompanionAppearancePickerVC>(picker =>
        {
            picker.enemyId = enemyId;
            picker.Setup(selected, onPick);
        });

    public static void OpenTracking(GameController gameController, int selected, Action<int> onPick) =>
        gameController.navigationController.Present<CreatureTrackingAppearancePickerVC>(picker => picker.Setup(selected, onPick));

    /// <summary>The name of a month, from 1, in the game's language.</summary>
    public static string Month(int month, bool genitive = false)
    {
        var names = EventCulture(Texts.Language.Code).DateTimeFormat;
        return (genitive ? names.MonthGenitiveNames : names.MonthNames)[month - 1];
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshOptions();

    public override void OnCloseButtonPressed() => CloseWithClick();

    protected virtual bool IsAvailable(int id) =>
        SeasonalCollections.Owns(gameController.enemyCollectController.GetCollectInfo(enemyId), id);

    protected virtual string Describe(int id) => SeasonalCollections.Perk(id);

    protected virtual void RefreshOptions()
    {
        appearanceOptions.Clear();
        foreach (int id in Enumerable.Range(SeasonalCollections.Normal, SeasonalCollections.Christmas + 1).Where(IsAvailable))
        {
            var option = ScreenLoader.Load<AppearanceOptionCell>();
            option.Setup(id, Describe(id), id == Selected);
            option.Click = () => OnAppearanceButtonPressed(id);
            appearanceOptions.Add(option);
        }
    }

    /// <summary>Seasons go by the Gregorian calendar, whichever a language would use by itself.</summary>
    private static CultureInfo EventCulture(string languageCode)
    {
        var culture = new CultureInfo(languageCode == "ar" ? "ar-EG" : languageCode);
        if (culture.OptionalCalendars.OfType<GregorianCalendar>().FirstOrDefault() is { } calendar)
            culture.DateTimeFormat.Calendar = calendar;
        return culture;
    }

    private void Setup(int selected, Action<int> onPick)
    {
        Selected = selected;
        this.onPick = onPick;
    }

    private void OnAppearanceButtonPressed(int id)
    {
        if (!IsAvailable(id))
        {
            RefreshOptions();
            return;
        }
        CloseWithClick();
        onPick?.Invoke(id);
    }

    [Sample]
    private void All()
    {
        for (int id = SeasonalCollections.Shiny; id <= SeasonalCollections.Christmas; id++)
            gameController.enemyCollectController.UnlockedVariant(EnemyId.ForestWolf, id);
        enemyId = EnemyId.ForestWolf;
        Selected = SeasonalCollections.Shiny;
    }
}

/// <summary>One appearance to choose.</summary>
public class AppearanceOptionCell : Button
{
    public Image icon = null!;
    public Label nameLabel = null!,
        perkLabel = null!;

    public void Setup(int appearanceId, string description, bool isSelected)
    {
        Look = Theme.Look(isSelected ? "slipOn" : "slip");
        nameLabel.Text = SeasonalCollections.Name(appearanceId);
        perkLabel.Text = description;
        ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(appearanceId), icon);
    }

    [Sample]
    private void Spring() => Setup(SeasonalCollections.Spring, SeasonalCollections.Perk(SeasonalCollections.Spring), isSelected: false);
}
