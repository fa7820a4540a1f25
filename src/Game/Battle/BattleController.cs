namespace Vornhollow.Game;

/// <summary>
/// Leads a fight from its set-up to the reward and holds all its state. What is seen is the work of
/// <see cref="BattleControllerScene"/> and <see cref="BattleControllerHud"/>; the rules run without either being drawn.
/// </summary>
public partial class BattleController : Controller
{
    /// <summary>The one name under which all steps of a fight run, so that each takes the place of the one before.</summary>
    private const string Turn = "Turn";

    private const int GuardsLevelLead = 10;

    public readonly CompanionBattlePerks companionPerks = new();
    public List<BattleEnemy> battleEnemies = [];
    public BattleEnemy currentBattleEnemy = null!;
    public BattleWeapons equipedWeapons = new();
    public string lastGuildCampGuildName = "";
    public int enemyLevel,
        armorPower,
        tieredEventPointsGained;

    private BattleControllerScene? stage;
    private BattleControllerHud? overlay;

    /// <summary>The fight in progress, or the last one.</summary>
    public BattleSetup Fight { get; private set; } = null!;

    /// <summary>From the set-up to the clean-up, its first and last seconds included.</summary>
    public bool IsInBattle { get; private set; }

    public POI? poi => Fight?.poi;
    public string companionRewardId { get; set; } = "";
    public CompanionAppearanceBonus AppearanceBonus { get; set; }
    public bool AppearanceBonusActive { get; set; }
    public CompanionAppearanceBonus ActiveAppearanceBonus => AppearanceBonusActive ? AppearanceBonus : default;

    public BattleControllerScene battleControllerScene => stage ??= new BattleControllerScene(gameController);
    public BattleControllerHud battleControllerHud => overlay ??= ScreenLoader.Load<BattleControllerHud>();

    private Currency Health => gameController.walletController.GetCurrency(Currency.EnergyId)!;
    private Currency Mana => gameController.walletController.GetCurrency(Currency.ManaId)!;

    protected override void OnDisable()
    {
        AppearanceBonusActive = false;
        AbandonScreenshots();
    }

    protected override void OnDestroy()
    {
        overlay?.Parent?.Remove(overlay);
        if (gameController.host.View == stage)
            gameController.host.View = null;
        stage?.Dispose();
    }

    /// <summary>Asked before the screen fades. A "no" has been explained to the player.</summary>
    public bool CanStart(BattleSetup setup)
    {
        if (setup.HasOpponents)
            return true;

        Log.Error($"[Battle] Too few opponents for the fight at point {setup.poi.poiId}");
        GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/BattleNobodyThere"), gameController);
        return false;
    }

    public void Setup(BattleSetup setup)
    {
        // The next stage of a raid or camp follows in the same picture.
        if (!setup.IsRaid || setup.stageIdx == 0)
            Cleanup(cleanupBattleEnemies: false);
        Fight = setup;
        IsInBattle = true;
        HasEnded = false;
        companionRewardId = Guid.NewGuid().ToString("N");
        enemyLevel = GetEnemyLevel(setup);
        battleEnemies = CreateEnemies(setup);
        currentBattleEnemy = battleEnemies[0];
        if (setup.stageIdx == 0)
            tieredEventPointsGained = 0;
        criticalCount = 0;
        cooldowns.Clear();
        isFirstAttack = true;
        lastBattleWasWonInAR = false;
        AbandonScreenshots();
        ReleaseBattleScreenshots();

        gameController.walletController.AllowRegen(false);
        SetUpCompanion();
        equipedWeapons = BattleWeapons.Of(gameController.inventoryController);
        armorPower =
            gameController.inventoryController.GetEquipedArmorPower(true, currentBattleEnemy.enemyConfig?.AttackType ?? AttackType.Melee)
            + gameController.abilityController.GetAdditionalArmorFromAbility();

        gameController.host.Canvas.Add(battleControllerHud, index: 0);
        battleControllerHud.Setup();
        SetEnemyBufCondition(EnemyBufCondition.None);
        TakeTurnFromPlayer();
        gameController.host.View = battleControllerScene;
        Run(OpenFight(), Turn);
    }

    /// <param name="cleanupBattleEnemies">False between two stages, where the battle stays on the screen.</param>
    public void Cleanup(bool cleanupBattleEnemies)
    {
        if (!IsInBattle)
            return;

        HasEnded = true;
        // Only now, behind the fade: the stage must not flash up between the room and the map.
        if (arModeEnabled)
            battleControllerHud.OnLeavingBattleWhileInARMode();
        Stop(Turn);
        TakeTurnFromPlayer();
        battleControllerScene.CleanupPlayers();
        battleEnemies = [];
        bossBattleState = null;
        awaitsPlayer = false;
        if (!cleanupBattleEnemies)
            return;

        IsInBattle = false;
        EndAppearanceBonus();
        battleControllerHud.Parent?.Remove(battleControllerHud);
        gameController.hudVC.UpdateCompanion();
        gameController.hudVC.OnCurrencyUpdated(Health, 0);
    }

    public int GetEnemyLevel(BattleSetup setup)
    {
        var progress = gameController.progressController;
        return setup switch
        {
            { enemyPvpConfig: { } opponent } => opponent.level,
            { IsGroupFight: true } or { isBossBattle: true } => progress.level.GetValue(),
            { isEnemySettlement: true } => Math.Min(progress.level.GetValue() + GuardsLevelLead, progress.GetMaxLevel()),
            _ => setup.enemyLevel,
        };
    }

    public int GetEnemyStartingHealth(EnemyConfig enemyConfig, int level, int variant) =>
        (int)
            MathF.Round(
                gameController.enemyController.GetEnemyHealth(enemyConfig, level) * SeasonalCollections.EnemyStatMultiplier(variant)
            );

    public int ApplyActiveHealing(int amount) => CompanionAppearanceBonus.ApplyIncrease(amount, ActiveAppearanceBonus.Healing);

    private List<BattleEnemy> CreateEnemies(BattleSetup setup) =>
        setup switch
        {
            { enemyPvpConfig: { } opponent } => [new(null, opponent.enemyHealthStart) { enemyPvpConfig = opponent }],
            { isBossBattle: true, Opponents: [var boss] } =>
            [
                new(boss, BossBattleState.GetBossHealth(gameController, boss, setup.botConfigs)),
            ],
            _ => setup.Opponents.ConvertAll(config => new BattleEnemy(
                config,
                GetEnemyStartingHealth(config, enemyLevel, setup.enemyVariant)
            )),
        };

    private IEnumerator<Wait> OpenFight()
    {
        while (!battleControllerScene.IsReady)
            yield return Wait.Frame;
        battleControllerScene.SpawnPlayers(battleEnemies);
        battleControllerHud.ShowEnemies(battleEnemies);
        if (Fight.isBossBattle)
            bossBattleState = new BossBattleState(gameController, Fight.botConfigs);

        var firstStriker = FindFirstStriker();
        isFirstAttack = firstStriker != null;
        yield return Wait.Seconds(1);
        OnBattleStarted();
        gameController.tutorialController.TriggerId(
            equipedWeapons.Family switch
            {
                WeaponFamily.Bow => TutorialId.BattleVcBow,
                WeaponFamily.Magic => TutorialId.BattleVcWand,
                _ => TutorialId.BattleSphere,
            }
        );
        while (IsCovered)
            yield return Wait.Frame;
        if (firstStriker == null)
            GiveTurnToPlayer();
        else
            StartEnemyAttack(firstStriker, skipStartDelay: true);
    }

    private BattleEnemy? FindFirstStriker()
    {
        if (Fight.IsAgainstPlayers)
            return RandomUtil.Next(2) == 0 ? currentBattleEnemy : null;
        if (gameController.abilityController.IsConditionsShieldBlockingEnemyAbility())
            return null;
        var quick = battleEnemies.Find(enemy => ConditionOf(enemy) == EnemyBufCondition.FirstAttack);
        return quick == null || TryBlockFirstStrike() ? null : quick;
    }
}
