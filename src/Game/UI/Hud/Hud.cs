namespace Vornhollow.Game;

/// <summary>
/// Everything that lies over the map, and the layers in which screens and hints open. Controllers tell it of gains
/// and losses; all else it asks for a few times a second, and it paints only what has changed.
/// </summary>
public partial class Hud : GameWidget
{
    public delegate void FadeEventHandler(bool halfway, bool finished);

    private const float SecondsBetweenRefreshes = .25f;

    public Widget defaultHudNode = null!,
        mapNode = null!,
        dialogsRoot = null!,
        tutorialLayer = null!;
    public HudIntro intro = null!;
    public Button grayBackground = null!;
    public SimpleLoadingScreenVC simpleLoadingScreenVc = null!;
    public Fade fadeOverlay = null!;

    private float untilRefresh;
    private bool isConnected;

    public FadeTransition fadeTransition => field ??= Routines.Node.Add(new FadeTransition(fadeOverlay));

    /// <summary>The handler hears when the screen is fully covered, and again when it is clear.</summary>
    public void StartFade(FadeEventHandler? handler, Func<bool>? isReady = null) => fadeTransition.Start(handler, isReady);

    public void OnLanguageUpdatedDuringOnboarding()
    {
        ScreenLoader.Translate(this);
        untilRefresh = 0;
    }

    protected override void Update(float seconds)
    {
        mapNode.Active = !gameController.battleNode.Active && !moveHudNode.Active;
        bool isShown = defaultHudNode.Active && mapNode.Active;
        LetTopBarPlay(
            isShown && !gameController.IsLoading && !grayBackground.Active && !tutorialLayer.Active && !fadeTransition.transitioning
        );
        FitBars();
        towerReturnNode.LeaveClosedPortal();
        if (!isShown)
            return;

        untilRefresh -= seconds;
        if (untilRefresh <= 0)
            Refresh();
    }

    private void Refresh()
    {
        untilRefresh = SecondsBetweenRefreshes;
        if (!isConnected)
            ConnectButtons();
        isConnected = true;
        RefreshTopBar();
        RefreshBars();
        compass.Refresh();
        UpdateDirectionArrow();
    }

    private void OnGreyBackgroundPressed() => gameController.navigationController.OnGreyBackgroundPressed();
}
