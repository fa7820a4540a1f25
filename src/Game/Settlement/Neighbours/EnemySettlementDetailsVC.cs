namespace Vornhollow.Game;

/// <summary>Another player's settlement: whose it is, how large, who guards it, and the ways to raid, visit or report it.</summary>
public class EnemySettlementDetailsVC : ViewController
{
    public BuildingStage stage = null!;
    public Label nameLabel = null!,
        levelLabel = null!,
        populationLabel = null!,
        alreadyRaidedLabel = null!,
        notProtectedLabel = null!;
    public Widget alreadyRaidedNode = null!;
    public List<GuardSlot> guardSlots = [];
    public Button raidButton = null!,
        visitButton = null!;

    private POI poi = null!;
    private long? shownRest;

    private SettlementsInfoSaveData Neighbour => poi.settlementsInfoSaveData!;
    private string Owner => StringUtil.PlayerName(Neighbour.owner);

    /// <summary>The raid: won at once where nobody is on guard.</summary>
    public static void SwitchToSettlementFightMode(POI poi, GameController gameController)
    {
        var neighbours = gameController.settlementsController;
        var guards = neighbours.GetEnemyConfigsInTowers(poi.settlementsInfoSaveData);
        if (neighbours.IsClaimed(poi.settlementsInfoSaveData))
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Settlement/SettlementRecentlyRaided"), gameController);
        else if (guards.Count == 0)
            neighbours.ShowEnemySettlementReward(poi);
        else if (!BattleWeapons.IsArmed(gameController.inventoryController))
            EnemyEncounterStartVC.AskForWeapon(gameController);
        else
            gameController.SwitchToFightMode(BattleSetup.Raid(poi, guards));
    }

    /// <param name="poi">With a settlement and its data.</param>
    public void Setup(POI poi)
    {
        this.poi = poi;
        var townHall = Neighbour.data!.buildings?.Find(building => building.buildingId == (int)BuildingId.TownHall);
        stage.Setup(new Building { buildingId = (int)BuildingId.TownHall, level = townHall?.level ?? 1 }, poi.themeConfig?.theme);
        nameLabel.Text = Owner;
        levelLabel.Text = $"{Texts.Get("General/Level")} <color=orange>{townHall?.level ?? 0}</color>";
        populationLabel.Text =
            $"{StringUtil.Caption("General/Population")}<color=orange>{NumUtil.Format(Neighbour.data.settlementPopulation)}</color>";
        visitButton.Active = GameController.loadMode != GameController.LoadMode.EnemySettlement;

        var guards = gameController.settlementsController.GetEnemyConfigsInTowers(Neighbour);
        for (int i = 0; i < guardSlots.Count; i++)
            guardSlots[i].Setup(guards.ElementAtOrDefault(i));
        notProtectedLabel.Active = guards.Count == 0;
        RefreshRaid();
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("EnemySettlementDetailsScreenOpened");
    }

    public override void OnCloseButtonPressed() => CloseWithClick("EnemySettlementDetailsClosePressed");

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    public void OnRaidButtonPressed()
    {
        CloseWithClick("EnemySettlementDetailsRaidPressed");
        SwitchToSettlementFightMode(poi, gameController);
    }

    public void OnVisitButtonPressed()
    {
        if (gameController.locationManager.FreeMovement == Currency.UsingMode.NotUsing)
        {
            VisitSettlement();
            return;
        }
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("General/Visit"),
            Texts.Get("Portals/CancelFreeMovementWarning"),
            VisitSettlement,
            gameController.walletController.GetCurrencyTemplate(Currency.MovementId)?.icon,
            yes: Texts.Get("General/Continue"),
            no: Texts.Get("General/Cancel")
        );
    }

    public void OnReportButtonPressed()
    {
        Click("EnemySettlementDetailsReportPressed");
        PlayerReport.Ask(gameController, Neighbour.owner, Neighbour.ownerUid);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        RefreshRaid();
    }

    private void VisitSettlement()
    {
        CloseWithClick("EnemySettlementDetailsVisitPressed");
        gameController.settlementsController.Visit(poi);
    }

    private void RefreshRaid()
    {
        long rest = TimeUtil.GetTimeRemaining(Neighbour.lastWin + SettlementsController.RaidDelay, gameController);
        if (!Assign(ref shownRest, rest))
            return;
        alreadyRaidedNode.Active = rest > 0;
        raidButton.Active = rest <= 0;
        if (rest > 0)
            alreadyRaidedLabel.Text =
                $"{Texts.Get("Settlement/AlreadyRaided")}\n<color=orange>{NumUtil.FormatRemainingTimeRough(rest, lowerByOne: true)}</color>";
    }

    [Sample]
    private void Guarded() => SetupSample("Wilhelmina <b>Thistledown", lastWin: 0, guards: [0, 17, 40]);

    [Sample]
    private void Raided() => SetupSample("", TimeUtil.GetServerUnixTime(gameController) - 9000, guards: []);

    private void SetupSample(string owner, long lastWin, int[] guards)
    {
        var data = new BuildControllerSaveData
        {
            settlementPopulation = 1234,
            buildings =
            [
                new() { buildingId = (int)BuildingId.TownHall, level = 2 + 3 * guards.Length },
                .. guards.Select(id => new BuildingSaveData { buildingId = (int)BuildingId.DefendTower, targetId = id }),
            ],
        };
        Setup(
            new POI
            {
                settlementsInfoSaveData = new()
                {
                    owner = owner,
                    lastWin = lastWin,
                    data = data,
                },
            }
        );
    }
}
