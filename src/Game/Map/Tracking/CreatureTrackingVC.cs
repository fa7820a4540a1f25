namespace Vornhollow.Game;

/// <summary>Where the player chooses whom to track, starts and stops, and sees how much time he has for it.</summary>
public class CreatureTrackingVC : ViewController
{
    public Label promptLabel = null!,
        balanceLabel = null!,
        statusLabel = null!,
        speciesLabel = null!,
        actionButtonText = null!,
        appearanceLabel = null!;
    public Button selectButton = null!,
        appearanceButton = null!,
        actionButton = null!,
        shopButton = null!,
        infoButton = null!;
    public Image speciesImage = null!,
        appearanceIcon = null!;
    public Widget speciesFrame = null!,
        unselectedSpecies = null!,
        statusNode = null!;
    public List<Icon> arrows = [];

    /// <summary>All that the screen's looks depend on: it is asked in every frame and drawn when one of them has changed.</summary>
    private (bool IsRunning, bool OtherWorld, int Balance, EnemyId Species, int Appearance)? shown;
    private (EnemyId Species, int Appearance)? portrayed;

    public EnemyId SelectedSpeciesId { get; private set; } = EnemyId.None;
    public int SelectedAppearanceId { get; private set; }

    private CreatureTrackingController Tracking => gameController.walletController.Tracking!;
    private EnemyConfig? Creature => gameController.enemyController.GetEnemyConfig(SelectedSpeciesId);

    public override void OnWillAppear(bool newlyPresented)
    {
        shown = null;
        Refresh();
    }

    public override void OnCloseButtonPressed() => CloseWithClick();

    public void SelectSpecies(EnemyId enemyId)
    {
        if (Tracking.Enabled || gameController.enemyController.GetEnemyConfig(enemyId) == null)
            return;
        if (enemyId != SelectedSpeciesId)
            SelectedAppearanceId = SeasonalCollections.Normal;
        SelectedSpeciesId = enemyId;
        Refresh();
    }

    public void SelectAppearance(int appearanceId)
    {
        if (Tracking.Enabled || Creature == null || !SeasonalCollections.CanTrackAppearance(appearanceId, gameController))
            return;
        SelectedAppearanceId = appearanceId;
        Refresh();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Refresh();
    }

    private void Refresh()
    {
        bool isRunning = Tracking.Enabled;
        if (isRunning)
            (SelectedSpeciesId, SelectedAppearanceId) = ((EnemyId)Tracking.Session.enemyId, Tracking.Session.appearanceId);
        else if (!SeasonalCollections.CanTrackAppearance(SelectedAppearanceId, gameController))
            SelectedAppearanceId = SeasonalCollections.Normal;
        int balance = Tracking.Balance;
        if (!Assign(ref shown, (isRunning, Tracking.OtherWorld, balance, SelectedSpeciesId, SelectedAppearanceId)))
            return;

        promptLabel.Text = TrackingText.Get(isRunning ? "CurrentlyTracking" : "PickPrompt");
        balanceLabel.Text = Texts.Highlight("Map/MovementStartDialogTimeRemainingSingle", NumUtil.FormatRemainingTime(balance));
        actionButtonText.Text = TrackingText.Get(isRunning ? "Stop" : "Start");
        actionButton.Look = Theme.Look(isRunning ? "battle" : "primary");
        actionButton.Enabled = isRunning || Creature != null && balance > 0;
        shopButton.Look = Theme.Look(balance > 0 ? "secondary" : "price");
        statusNode.Active = isRunning || balance <= 0;
        statusLabel.Text = TrackingText.Get(
            balance <= 0 ? "Empty"
            : Tracking.OtherWorld ? "OtherWorld"
            : "ActiveStatus"
        );

        selectButton.Interactable = !isRunning;
        appearanceButton.Interactable = !isRunning && Creature != null;
        appearanceButton.Alpha = Creature == null ? .6f : 1;
        arrows.ForEach(arrow => arrow.Active = !isRunning);
        speciesLabel.Text = Creature?.name ?? TrackingText.Get("Choose");
        appearanceLabel.Text = SeasonalCollections.Name(SelectedAppearanceId);
        if (Assign(ref portrayed, (SelectedSpeciesId, SelectedAppearanceId)))
            ShowPortrait();
    }

    private void ShowPortrait()
    {
        var creature = Creature;
        speciesImage.Active = creature != null;
        unselectedSpecies.Active = creature == null;
        speciesFrame.Look =
            creature == null ? Theme.Look("slot") : InventoryController.GetLookForQuality((ItemRarity)creature.enemyQuality);
        ResourcesUtil.LoadSpriteAsync(
            creature == null ? null : SeasonalCollections.PortraitPath(creature, SelectedAppearanceId),
            speciesImage
        );
        ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(SelectedAppearanceId), appearanceIcon);
    }

    private void OnSelectPressed()
    {
        Click();
        CollectedEnemiesVC.OpenForTracking(gameController, SelectedSpeciesId, SelectSpecies);
    }

    private void OnAppearancePressed()
    {
        Click();
        CompanionAppearancePickerVC.OpenTracking(gameController, SelectedAppearanceId, SelectAppearance);
    }

    private void OnActionPressed()
    {
        Click();
        if (Tracking.Enabled)
            Tracking.Stop();
        // Whoever clicks twice on "Stop" does not want to pay on.
        else if (!gameController.host.Canvas.Pointer.IsDoubleClick && Tracking.Start(SelectedSpeciesId, SelectedAppearanceId))
            Close();
    }

    private void OnShopPressed()
    {
        Click();
        ShopVC.OpenTracking(gameController);
    }

    private void OnInfoPressed()
    {
        Click();
        GeneralDialogVC.Tell(gameController, TrackingText.Get("Currency"), TrackingText.Get("InfoDescription"));
    }

    [Sample]
    private void NothingChosen() => gameController.walletController.Add(Currency.TrackingTimeId, 3725);

    [Sample]
    private void Chosen()
    {
        NothingChosen();
        SelectSpecies(EnemyId.Yeti);
        SelectAppearance(SeasonalCollections.Shiny);
    }

    [Sample]
    private void Running()
    {
        NothingChosen();
        Tracking.Start(EnemyId.ForestWolf, SeasonalCollections.Normal);
    }

    [Sample]
    private void NoTime() => SelectSpecies(EnemyId.ForestWolf);
}
