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

    public void OnLanguageUpdatedDuringOnboarding() => untilRefresh = 0;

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

    [Sample]
    private void NewPlayer() => Refresh();

    [Sample]
    private void Everything()
    {
        Veteran();
        foreach (var button in new[] { leftButtonsRoot, rightButtonsRoot, bottomBar }.SelectMany(bar => bar.Children).OfType<HudButton>())
        {
            if (button.Active && button.Rules.EndTime != null || button == crossPromoButtonNode)
                continue;
            long inAnHour = TimeUtil.GetServerUnixTime(gameController) + TimeUtil.SecondsPerHour;
            var rules = button.Rules;
            button.Rules = new(
                () => { },
                HasNews: rules.HasNews == null ? null : () => true,
                Picture: button.Symbol == "" ? () => SpritePath.Icon("party-popper", "gold", "goldDark") : null,
                EndTime: rules.EndTime == null ? null : () => inAnHour,
                Marks: rules.Marks?.Select(mark => mark with { IsShown = () => true }).ToArray(),
                LockedTerm: () => button == guildsButton ? "Hud/DefaultReachLevel5" : null
            );
        }
        Refresh();
    }

    [Sample]
    private void Veteran()
    {
        var (progress, wallet) = (gameController.progressController, gameController.walletController);
        progress.LoadSaveGame(new() { level = 127, experience = 410_000 });
        wallet.Add(Currency.CoinsId, 1_284_500);
        wallet.Subtract(Currency.EnergyId, 15, default);
        foreach (
            var id in new[]
            {
                ItemId.Torches,
                ItemId.SmallXpPotion,
                ItemId.LargeDamagePotion,
                ItemId.SmallAccuracyPotion,
                ItemId.SmallCompanionPotion,
            }
        )
            progress.ActivateSpecialActiveBonusItem(ItemCatalogue.Find(id)!);
        gameController.challengesController.TryPickNewChallenge();
        gameController.questController.lastCompletedMainQuestId = 250;
        Refresh();
    }
}
