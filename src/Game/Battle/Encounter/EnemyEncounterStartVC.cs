namespace Vornhollow.Game;

/// <summary>Who is waiting at a point of the map, what he fears and what he can do, and the button that begins the fight.</summary>
public partial class EnemyEncounterStartVC : ViewController
{
    public Label headerText = null!,
        enemyName = null!,
        enemyDetails = null!,
        levelTagText = null!,
        dungeonMessageText = null!,
        enemyDetailsSkillLabel = null!;
    public Widget levelTag = null!,
        dungeonMessage = null!;
    public Button startButton = null!,
        inventoryButton = null!,
        companionButton = null!,
        closeButton = null!,
        skillButton = null!;
    public Image specialCornerIcon = null!,
        enemyDetailsSkillIcon = null!,
        companionIcon = null!,
        companionAppearanceBadge = null!;
    public List<BattleBar> healthBars = [];
    public OpponentsView opponentsView = null!;

    private BattleSetup fight = null!;

    /// <summary>Past its first stage a dungeon has no way back.</summary>
    private bool IsInsideDungeon => fight.dungeonStageIdx > 0;

    private BattleController Battle => gameController.battleController;

    public void Setup(POI poi) => fight = BattleSetup.At(poi);

    /// <summary>A later stage goes on with the creatures of the fight: its point has others as soon as the hour turns.</summary>
    public void SetupDungeon(POI poi, int dungeonStageIdx) =>
        fight = (dungeonStageIdx > 0 ? Battle.Fight : BattleSetup.At(poi)) with { stageIdx = dungeonStageIdx };

    public void SetupGroupFight(POI poi) => fight = BattleSetup.At(poi);

    public void SetupSpawnPit(POI poi, EnemyConfig enemyConfig) => fight = BattleSetup.SpawnPit(poi, enemyConfig);

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!fight.HasOpponents)
        {
            Close();
            Battle.CanStart(fight);
            return;
        }
        if (newlyPresented)
            opponentsView.Show(fight);
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("EnemyEncounterStartOpened");
        gameController.tutorialController.TriggerId(fight.isDungeon ? TutorialId.BattleVcDungeon : TutorialId.BattleVc);
    }

    public override void DrawModels(RenderTarget target) => opponentsView.Draw(target);

    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack()
    {
        if (!IsInsideDungeon)
            OnCloseButtonPressed();
        return !IsInsideDungeon;
    }

    public void OnStartButtonPressed()
    {
        gameController.analyticsController.Track("EnemyEncounterStartPressed");
        gameController.sfxController.PlayClick();
        // Inside a dungeon the player can neither leave nor eat here; in the fight he can do both.
        if (!IsInsideDungeon && gameController.walletController.GetBalance(Currency.EnergyId) < BattleController.LeastHealth)
            GeneralDialogVC.Ask(
                gameController,
                Texts.Get("Hud/BattleLowHealth"),
                Texts.Get("Map/BattleStartLowHealthDescription"),
                () => ShopVC.Open(gameController, ShopSection.Health),
                yes: Texts.Get("Map/BattleStartLowHealthOpenShop"),
                no: Texts.Get("General/Back")
            );
        else if (!BattleWeapons.IsArmed(gameController.inventoryController))
            AskForWeapon(gameController);
        else
            BeginFight();
    }

    public static void AskForWeapon(GameController gameController) =>
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Map/BattleStartNoWeaponTitle"),
            Texts.Get("Map/BattleStartNoWeaponDescription"),
            () => gameController.navigationController.Present<QuickItemPickVC>(picker => picker.mode = QuickItemPickMode.Weapon),
            yes: Texts.Get("Map/BattleStartNoWeaponSelect"),
            no: Texts.Get("General/Back")
        );

    /// <summary>The player has taken a weapon after all.</summary>
    public void OnQuickItemPicked() => BeginFight();

    public override void OnCloseButtonPressed() => CloseWithClick("EnemyEncounterStartClosed");

    public void OnOpenInventoryPressed()
    {
        gameController.sfxController.PlayClick();
        OpenInventory();
    }

    public void OnSelectCompanionButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<CollectedEnemiesVC>(collection =>
            collection.mode = CollectedEnemiesVC.Mode.EncounterStartScreen
        );
    }

    public void OnEnemyBufIconPressed()
    {
        gameController.sfxController.PlayClick();
        Battle.ShowEnemyBufInfoPopup(fight.Opponents[0], isBossBattleActive: false);
    }

    private void OpenInventory() => gameController.navigationController.Present<InventoryVC>();

    private void BeginFight()
    {
        Close();
        gameController.SwitchToFightMode(fight);
    }
}
