namespace Vornhollow.Game;

/// <summary>The one screen through which rewards are shown and granted.</summary>
public partial class RewardsVC : ViewController
{
    public bool showPremiumOfferAfterClose;

    public bool IsBattleReward { get; private set; }

    /// <summary>Makes, sets up and presents one.</summary>
    public static RewardsVC Present(GameController gameController, Bundle bundle, string description, bool checkInventorySpace = true, bool alreadyGranted = false)
    {
        var screen = ResourcesUtil.LoadGUI<RewardsVC>(gameController);
        screen.Setup(bundle, description, checkInventorySpace, alreadyGranted);
        gameController.navigationController.PresentViewController(screen);
        return screen;
    }

    public void Setup(Bundle bundle, string description, bool checkInventorySpace = true, bool alreadyGranted = false, Item? exactItem = null)
    {
    }

    public void SetupEnemyReward(POI? poi, EnemyConfig? enemyConfig, bool isRescue, bool isDungeon, bool isBossBattle, bool isEnemySettlementBattle,
        bool isShip, bool isCave, bool isEnemyPvp, bool success, int tieredEventPointsGained, bool isGuildCamp) => IsBattleReward = true;

    public void OnContinueButtonPressed() => CloseWithClick();
}
