namespace Vornhollow.Game;

/// <summary>The terms of a lobby's texts.</summary>
public sealed record LobbyTerms(string Title, string Opponent, string Start, string Searching, string Ready, string Failed);

/// <summary>
/// What the lobbies of bosses, duels and camps share: a short search for other players, the opponents alive in their place, and the start.
/// </summary>
/// <param name="analyticsName">What its events begin with.</param>
public abstract class BattleLobbyVC(string analyticsName, LobbyTerms terms) : ViewController
{
    public Label headerText = null!,
        statusLabel = null!,
        startBattleButtonText = null!,
        enemyPreviewStaticLabel = null!,
        enemyPreviewLabel = null!,
        enemyPreviewDetailsLabel = null!;
    public Button startBattleButton = null!,
        closeButton = null!;
    public OpponentsView opponentsView = null!;
    public bool isLoadingBots = true;

    /// <summary>Made by the lobby's set-up; the search fills its lists.</summary>
    public BattleSetup Fight { get; protected set; } = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        headerText.Text = Texts.Get(terms.Title);
        enemyPreviewStaticLabel.Text = StringUtil.Heading(terms.Opponent);
        startBattleButtonText.Text = Texts.Get(terms.Start);
        if (newlyPresented)
            opponentsView.Show(Fight);
        // A search ends with the lobby, and begins anew when another screen has covered it.
        if (isLoadingBots)
            Run(WaitAndSearch());
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track($"{analyticsName}Opened");
    }

    public override void DrawModels(RenderTarget target) => opponentsView.Draw(target);

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => CloseWithClick($"{analyticsName}Closed");

    public void OnStartButtonPressed()
    {
        if (!BattleWeapons.IsArmed(gameController.inventoryController))
        {
            GeneralDialogVC.Ask(
                gameController,
                Texts.Get("Map/BattleStartNoWeaponTitle"),
                Texts.Get("Map/BattleStartNoWeaponDescription"),
                OpenInventory,
                yes: Texts.Get("Inventory/FullOpenInventory"),
                no: Texts.Get("General/Cancel")
            );
            return;
        }
        Click($"{analyticsName}StartBattle");
        gameController.navigationController.PopAllViewController();
        gameController.SwitchToFightMode(Fight);
    }

    /// <summary>Fills the lists of <see cref="Fight"/> anew, in as many frames as it likes.</summary>
    protected abstract IEnumerator<Wait> Search();

    /// <summary>Overrides add the opponent's name and details.</summary>
    protected virtual void RefreshDisplay()
    {
        startBattleButton.Active = !isLoadingBots && Fight.HasOpponents;
        opponentsView.IsSearching = isLoadingBots;
        statusLabel.Text = Texts.Get(
            isLoadingBots ? terms.Searching
            : Fight.HasOpponents ? terms.Ready
            : terms.Failed
        );
        // Without the button the line has all the room.
        statusLabel.OffsetMin = new Vector2(0, startBattleButton.Active ? 126 : 0);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (!isVisible || gameController.azureController.IsSocketAvailable())
            return;
        gameController.navigationController.PopAllViewController();
        GeneralDialogVC.ShowErrorDialog(headerText.Text, Texts.Get("Settings/ErrorLinkNotConnected"), gameController);
    }

    /// <summary>For the gallery: the search without its waits, and everybody modelled.</summary>
    protected void SearchAtOnce()
    {
        for (var search = Search(); search.MoveNext(); ) { }
        isLoadingBots = false;
        gameController.battleController.battleControllerScene.Prepare(Fight);
        SpinWait.SpinUntil(() => gameController.battleController.battleControllerScene.IsReady);
    }

    private IEnumerator<Wait> WaitAndSearch()
    {
        yield return Wait.Seconds(RandomUtil.Range(.5f, 2));
        yield return Run(Search());
        isLoadingBots = false;
        opponentsView.Show(Fight);
        RefreshDisplay();
        startBattleButton.Play("pop");
    }

    private void OpenInventory()
    {
        Click($"{analyticsName}OpenInventory");
        gameController.navigationController.Present<InventoryVC>();
    }
}
