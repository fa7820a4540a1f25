namespace Vornhollow.Game;

/// <summary>Everything that lies over the map, and the layers in which screens and hints open.</summary>
public partial class Hud : GameWidget
{
    public delegate void FadeEventHandler(bool halfway, bool finished);

    public Widget defaultHudNode = null!, mapNode = null!, dialogsRoot = null!, tutorialLayer = null!;
    public Button grayBackground = null!;
    public SimpleLoadingScreenVC simpleLoadingScreenVc = null!;
    public Fade fadeOverlay = null!;

    /// <summary>Set it to the earliest date, and the arrow looks for its goal at once.</summary>
    public DateTime lastTargetPoiUpdate = DateTime.MinValue;

    public FadeTransition fadeTransition => field ??= Routines.Node.Add(new FadeTransition(fadeOverlay));

    /// <summary>The handler hears when the screen is fully covered, and again when it is clear.</summary>
    public void StartFade(FadeEventHandler? handler) => fadeTransition.Start(handler);

    public void OnCurrencyUpdated(Currency? currency, int amount) { }
    public void OnExperienceUpdated(int amount) { }
    public void OnMaxEnergyAmountUpdated() { }
    public void OnMaxManaAmountUpdated() { }
    public void OnSkillPointsUpdated() { }
    public void OnAbilityPointsUpdated() { }
    public void UpdateCompanion() { }
    public void OnLanguageUpdatedDuringOnboarding() { }
    public void ShowNotInRangeBanner(POI poi) { }
    public void OnSettlementButtonPressed() => GeneralDialogVC.ShowStillClosed(gameController);

    private void OnGreyBackgroundPressed() => gameController.navigationController.OnGreyBackgroundPressed();
}
