using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>The words that slam into a fight. Grades, dodges and misses come with their blows.</summary>
public enum StateImageType
{
    YourTurn = 1,
    Defeated,
    Win,
    Success,
    Failed,
    Disconnected,
    RoundFinished,
}

public enum AttackHint
{
    None,
    Hold,
    Release,
    Pick,
}

/// <summary>Everything that lies over a fight: bars, buttons, hints and the panels of the opponents. It decides nothing.</summary>
public partial class BattleControllerHud : GameWidget
{
    private const float GroupPanelScale = .82f;

    /// <summary>Where the signs of abilities stand: higher when a name would lie under them.</summary>
    private const float SignHeight = -112,
        HighSignHeight = -24;

    public Button closeButton = null!,
        healthButton = null!,
        manaButton = null!,
        cureButton = null!,
        conditionButton = null!;
    public Widget controls = null!,
        enemyPanels = null!,
        bottomButtons = null!,
        lowHealthSign = null!,
        lowManaSign = null!,
        playerShieldActiveImage = null!;
    public Widget attackHint = null!,
        attackHintIcon = null!,
        stateIcon = null!,
        touch = null!;
    public Image stateImage = null!,
        enemyBufIcon = null!;
    public Label attackHintLabel = null!,
        stateLabel = null!,
        enemyBufLabel = null!;
    public BattleBar healthBar = null!,
        manaBar = null!;

    private AttackHint shownHint;

    private BattleController Battle => gameController.battleController;
    private Currency Health => gameController.walletController.GetCurrency(Currency.EnergyId)!;
    private Currency Mana => gameController.walletController.GetCurrency(Currency.ManaId)!;

    /// <summary>A boss is tall, the first of two stands in the middle, and a season puts hats on its creatures.</summary>
    private bool HasHighName =>
        Battle.Fight.isBossBattle || Battle.Fight.IsGroupFight || SeasonalCollections.IsSeasonal(Battle.Fight.enemyVariant);

    public void Setup()
    {
        closeButton.Active = bottomButtons.Active = true;
        stateIcon.Active = touch.Active = false;
        stateIcon.AnchoredPosition = new Vector2(0, HasHighName ? HighSignHeight : SignHeight);
        enemyPanels.Clear();
        SetUpParty(Battle.Fight.isBossBattle);
        SetUpARButtons();
        SetUpWheels();
        RefreshItemCounts();
        UpdatePlayerHealthDisplay(animate: false);
        UpdateManaDisplay(animate: false);
    }

    public void ShowEnemies(List<BattleEnemy> enemies)
    {
        foreach (var enemy in enemies)
        {
            var panel = ScreenLoader.Load<EnemyBattleHud>();
            panel.LocalScale = new Vector2(enemies.Count > 1 ? GroupPanelScale : 1);
            enemyPanels.Add(panel);
            panel.Setup(enemy, Battle.Fight.isDungeon ? Battle.Fight.stageIdx + 1 : null, Battle.battleControllerScene.GetCrown(enemy));
        }
    }

    /// <summary>The panel of whoever strikes makes way for his blow.</summary>
    public void StepAside(BattleEnemy? attacker)
    {
        foreach (var panel in enemyPanels.Children.OfType<EnemyBattleHud>())
            panel.isHiden = panel.battleEnemy == attacker;
    }

    public void SetInputEnabled(bool inputEnabled)
    {
        foreach (
            var button in (Button[])
                [
                    closeButton,
                    healthButton,
                    manaButton,
                    cureButton,
                    conditionButton,
                    abilitiesButton,
                    companionAbilitiesButton,
                    arButton,
                    arPhotoButton,
                ]
        )
            button.Enabled = inputEnabled;
        closeButton.Alpha = bottomButtons.Alpha = arButtons.Alpha = inputEnabled ? 1 : .55f;
    }

    /// <summary>The fight is over: nothing is left to press.</summary>
    public void HideControls()
    {
        SetUpParty(hasParty: false);
        HideAllAbilities();
        closeButton.Active =
            bottomButtons.Active =
            arButtons.Active =
            conditionButton.Active =
            lowHealthSign.Active =
            lowManaSign.Active =
                false;
        foreach (var panel in enemyPanels.Children.OfType<EnemyBattleHud>())
            panel.isHiden = !panel.battleEnemy.IsDead;
    }

    public void ShowStateBanner(StateImageType type)
    {
        var (term, colour, seconds) = type switch
        {
            StateImageType.YourTurn => ("Hud/BattleStateYourTurn", new SKColor(0x4A, 0xB8, 0xFF), 1),
            StateImageType.RoundFinished => ("Hud/BattleStateRoundFinished", new SKColor(0x4A, 0xB8, 0xFF), 1),
            StateImageType.Win => ("Hud/BattleStateVictory", new SKColor(0x6C, 0xF5, 0x54), 2.3f),
            StateImageType.Success => ("Hud/BattleStateSuccess", new SKColor(0x6C, 0xF5, 0x54), 1),
            StateImageType.Failed => ("Hud/BattleStateFailed", new SKColor(0xC8, 0xA4, 0x84), 1),
            StateImageType.Disconnected => ("Map/BossBattleBattleDisconnected", new SKColor(0xC8, 0xA4, 0x84), 2),
            _ => ("Hud/BattleStateDefeat", new SKColor(0xC8, 0xA4, 0x84), 2),
        };
        stateIcon.Active = false;
        Battle.battleControllerScene.Announce(Texts.Get(term), colour, seconds);
    }

    /// <summary>A condition or perk that is acting, large and for a moment.</summary>
    public void ShowStateIcon(string sprite, string name)
    {
        Battle.battleControllerScene.EndAnnouncement();
        ResourcesUtil.LoadSpriteAsync(sprite, stateImage);
        stateLabel.Text = name;
        stateIcon.Active = true;
        stateIcon.Play("proclaim");
    }

    /// <summary>What lies on the player, and with it the button that cures it.</summary>
    public void ShowCondition(EnemyBufCondition condition)
    {
        conditionButton.Active = cureButton.Active = condition != EnemyBufCondition.None;
        if (!conditionButton.Active)
            return;

        ResourcesUtil.LoadSpriteAsync(BattleController.GetEnemyBufIcon(condition), enemyBufIcon);
        enemyBufLabel.Text = BattleController.GetEnemyBufName(condition);
        conditionButton.Play("pop");
        cureButton.Play("pop");
    }

    /// <param name="insists">The player has just done it wrong: it shakes its head.</param>
    public void ShowHint(AttackHint hint, bool insists = false)
    {
        if (insists)
            attackHint.Play("nudge");
        if (hint == shownHint)
            return;

        shownHint = hint;
        attackHint.Active = hint != AttackHint.None;
        attackHintIcon.Active = hint != AttackHint.Release;
        attackHintLabel.Text = Texts.Get(
            hint switch
            {
                AttackHint.Release => "Hud/BattleReleaseHint",
                AttackHint.Pick => "Hud/BattlePickHint",
                _ => "Hud/BattlePressHoldHint",
            }
        );
    }

    /// <summary>Every touch of the field is answered, also out of turn.</summary>
    public void ShowTouch(Vector2 pixel)
    {
        var spot = ToLocal(pixel);
        touch.AnchoredPosition = new Vector2(spot.X, -spot.Y);
        touch.Active = true;
        touch.Play("ripple");
    }

    public void UpdatePlayerHealthDisplay(bool animate)
    {
        int health = Health.balance.GetValue();
        healthBar.Show(health, Health.maxBalance, animate);
        lowHealthSign.Active = IsLow(Health);
        gameController.host.Sounds.Danger = 1 - health / (float)Math.Max(1, Health.maxBalance);
    }

    public void UpdateManaDisplay(bool animate)
    {
        manaBar.Show(Mana.balance.GetValue(), Mana.maxBalance, animate);
        lowManaSign.Active = IsLow(Mana);
    }

    public void OnCloseButtonPressed()
    {
        gameController.analyticsController.Track("BattleClosePressed");
        gameController.sfxController.PlayClick();
        string warning =
            Texts.Get("Hud/BattleDialogLeaveDescription") + "\n" + Texts.Highlight("Hud/BattleLeaveCost", Battle.FlightCost.ToString());
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Hud/BattleDialogLeaveTitle"),
                warning,
                Battle.Flee,
                yes: Texts.Get("Hud/BattleDialogLeaveYes"),
                no: Texts.Get("Hud/BattleDialogLeaveNo")
            )
            .ConfirmInRed();
    }

    /// <summary>The Escape key closes a wheel, or does what the door does: like it, only on the player's turn.</summary>
    public void GoBack()
    {
        if (blockingOverlay.Active)
            OnBlockingOverlayPressed();
        else if (closeButton is { Active: true, Enabled: true })
            OnCloseButtonPressed();
    }

    protected override void Update(float seconds)
    {
        controls.FitNarrowWindow(Size);
        RefreshARDisplay();
        playerShieldActiveImage.Active = Battle.companionShieldActivated;
        if (!stateIcon.IsPlaying)
            stateIcon.Active = false;
        // High up, the name of what acts stands where the running condition does.
        bool isInTheWay = stateIcon.Active && stateIcon.AnchoredPosition.Y == HighSignHeight;
        conditionButton.Alpha = isInTheWay ? 0 : 1;
        if (!touch.IsPlaying)
            touch.Active = false;
    }

    private static bool IsLow(Currency currency) => currency.balance.GetValue() * 3 < currency.maxBalance;

    private void OnConditionPressed()
    {
        gameController.sfxController.PlayClick();
        Battle.OnEnemyBufIconPressed();
    }

    [Sample]
    private void FirstTurn()
    {
        SetUpWheels();
        RefreshItemCounts();
        UpdatePlayerHealthDisplay(animate: false);
        UpdateManaDisplay(animate: false);
        ShowHint(AttackHint.Hold);
    }

    [Sample]
    private void InTrouble()
    {
        FirstTurn();
        arButton.Rules = new(OnARButtonPressed);
        Health.balance = new SafeInt(9);
        Mana.balance = new SafeInt(0);
        UpdatePlayerHealthDisplay(animate: false);
        UpdateManaDisplay(animate: false);
        ShowCondition(EnemyBufCondition.AcidBurst);
        ShowStateIcon(
            BattleController.GetEnemyBufIcon(EnemyBufCondition.AcidBurst)!,
            BattleController.GetEnemyBufName(EnemyBufCondition.AcidBurst)
        );
        ShowHint(AttackHint.Release);
    }
}
