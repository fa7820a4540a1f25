namespace Vornhollow.Game;

// The player's turn: press, hold, let go.
public partial class BattleController
{
    /// <summary>After so long without a touch the player is reminded what to do.</summary>
    private const float IdleSeconds = 5;

    /// <summary>Until so many fights are won, every turn says what to do.</summary>
    private const int FightsToLearn = 2;

    /// <summary>The player may attack now.</summary>
    public bool allowedToFight;

    /// <summary>Seconds since the turn began or, while aiming, since the finger went down.</summary>
    public float attackStartTime;

    /// <summary>Where the timing circle is: 0 is a miss, 1 perfect.</summary>
    public float progressInCycle;

    private float cycleSeconds;
    private bool isHeld,
        wasTapped;

    public bool IsAiming { get; private set; }

    /// <summary>A screen, a tutorial or a photo just taken lies over the fight.</summary>
    public bool IsCovered =>
        gameController.navigationController.GetStackCount() > 0 || IsReadingHint || gameController.hudVC.screenshotCutout.Active;

    private bool IsReadingHint => gameController.tutorialController.IsVisible();

    private bool IsLearning => gameController.statsController.GetStatAmountInt(StatType.BattlesCompleted) < FightsToLearn;

    protected override void OnFixedStep()
    {
        if (!IsInBattle)
            return;

        PickWithKeys();
        bool isPointerDown = Scene.Input.IsDown(PointerButton.Left),
            wasHeld = isHeld;
        isHeld = isPointerDown || Scene.Input.IsDown(Key.Space);
        if (!isHeld || wasHeld)
            return;

        wasTapped = true;
        usesKeys = !isPointerDown;
        if (isPointerDown)
            battleControllerHud.ShowTouch(Scene.Input.PointerPosition);
    }

    /// <summary>Whoever turns to another window lets go without a blow.</summary>
    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus || !IsAiming)
            return;
        isHeld = wasTapped = false;
        StopAiming();
    }

    protected override void OnFrame()
    {
        // A tap can begin and end within one frame.
        bool isDown = isHeld || wasTapped;
        wasTapped = false;
        AdvanceBossFight();
        if (!allowedToFight)
            return;

        if (IsCovered)
        {
            if (IsAiming)
                StopAiming();
            attackStartTime = 0;
        }
        else if (!IsAiming)
        {
            if (isDown)
                StartAiming();
            else if ((attackStartTime += Scene.Clock.FrameSeconds) > IdleSeconds)
                battleControllerHud.ShowHint(AttackHint.Hold);
        }
        else if (isDown)
            MoveCircle();
        else if (attackStartTime > TimingRules.LeastHoldSeconds)
            OnAttackButtonPressed();
        else
            ShowAttackHint();
    }

    /// <summary>Strikes with the circle where the player last saw it.</summary>
    public void OnAttackButtonPressed()
    {
        StartPlayerAttack(progressInCycle, PlayerAttackType.Regular);
        DecreaseAbilityCooldowns();
    }

    public void ShowAttackHint()
    {
        StopAiming();
        battleControllerHud.ShowHint(AttackHint.Hold, insists: true);
    }

    private void StartAiming()
    {
        currentBattleEnemy = usesKeys ? KeyTarget : PointerTarget;
        cycleSeconds = TimingRules.GetCycleSeconds(
            gameController.skillController.GetAccuracy(),
            gameController.progressController.level.GetValue(),
            activeEnemyBufCondition == EnemyBufCondition.Blindness
        );
        IsAiming = true;
        attackStartTime = 0;
        progressInCycle = 0;
        battleControllerHud.SetInputEnabled(false);
        battleControllerHud.HideAllAbilities(); // the space bar also reaches under an open wheel
        battleControllerHud.ShowHint(IsLearning ? AttackHint.Release : AttackHint.None);
        battleControllerScene.Aim(currentBattleEnemy);
    }

    private void MoveCircle()
    {
        attackStartTime += Scene.Clock.FrameSeconds;
        progressInCycle = TimingRules.GetValue(attackStartTime, cycleSeconds);
        battleControllerScene.ShowTiming(progressInCycle);
    }

    /// <summary>Without a blow: it is still the player's turn.</summary>
    private void StopAiming()
    {
        IsAiming = false;
        battleControllerScene.CloseTiming();
        battleControllerHud.SetInputEnabled(true);
        battleControllerHud.ShowHint(IsLearning ? AttackHint.Hold : AttackHint.None);
    }

    private void GiveTurnToPlayer()
    {
        allowedToFight = true;
        attackStartTime = 0;
        awaitsPlayer = true;
        StopAiming();
        battleControllerHud.ShowStateBanner(StateImageType.YourTurn);
    }

    private void TakeTurnFromPlayer()
    {
        allowedToFight = false;
        IsAiming = false;
        battleControllerHud.SetInputEnabled(false);
        SetGroupBattleEnemyPickers(visible: false);
    }

    private BattleEnemy FirstLivingEnemy => battleEnemies.Find(enemy => !enemy.IsDead) ?? battleEnemies[0];

    private IEnumerator<Wait> ContinueAfterPlayerAttackCoroutine()
    {
        awaitsPlayer = false;
        if (bossBattleState != null)
        {
            bossBattleState.currentBossFightPlayerRoundReady = true;
            yield break;
        }
        if (!companionStunActivated)
        {
            // Another player seems to think before he strikes.
            if (Fight.IsAgainstPlayers)
                yield return Wait.Seconds(RandomUtil.Range(.25f, 1.5f));
            StartEnemyAttack(FirstLivingEnemy, skipStartDelay: false);
            yield break;
        }
        yield return Wait.Seconds(1);
        companionPerks.SkipEnemyTurn();
        battleControllerScene.ShowStunned(battleEnemies);
        yield return Wait.Seconds(1);
        GiveTurnToPlayer();
        gameController.Save(async: true);
    }
}
