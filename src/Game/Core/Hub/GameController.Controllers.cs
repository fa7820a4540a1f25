namespace Vornhollow.Game;

// Everybody the hub knows. MainScene gives each controller a node of its own, in this order.
public partial class GameController
{
    public PushNotificationsController pushNotificationsController = new();
    public LocalPushNotificationsController localPushNotificationsController = new();
    public SettingsController settingsController = new();
    public NavigationController navigationController = new();
    public WalletController walletController = new();
    public InventoryController inventoryController = new();
    public AnalyticsController analyticsController = new();
    public ProgressController progressController = new();
    public StatsController statsController = new();
    public MapController mapController = new();
    public MonthlyChallengesController monthlyChallengesController = new();
    public SkillController skillController = new();
    public AbilityController abilityController = new();
    public TutorialController tutorialController = new();
    public BalanceController balanceController = new();
    public FortuneWheelController fortuneWheelController = new();
    public PromotionsController promotionsController = new();
    public LiveEventsController liveEventsController = new();
    public EnemyController enemyController = new();
    public ScreenshotTool screenshotScript = new();
    public SfxController sfxController = new();
    public LocationManager locationManager = new();
    public NPCController npcController = new();
    public BattleController battleController = new();
    public QuestController questController = new();
    public BuildController buildController = new();
    public CraftController craftController = new();
    public InteractionController interactionController = new();
    public CharacterController characterController = new();
    public HorseController horseController = new();
    public EnemyCollectController enemyCollectController = new();
    public ConfigController configController = new();
    public ARController arController = new();
    public FriendsController friendsController = new();
    public AzureController azureController = new();
    public SettlementsController settlementsController = new();
    public AchievementsController achievementsController = new();
    public NativePluginController nativePluginController = new();
    public ReferralController referralController = new();
    public WeatherController weatherController = new();
    public ChallengesController challengesController = new();
    public GnomeController gnomeController = new();
    public DailyRewardsController dailyRewardsController = new();
    public ChangelogController changelogController = new();
    public DailyStepsChallengeController dailyStepsChallengeController = new();
    public StepsController stepsController = new();
    public RegionTowerController regionTowerController = new();
    public CachedLocalDataController cachedLocalDataController = new();
    public ExplorationController explorationController = new();
    public IAPController iapController = new();
    public GuildController guildController = new();
    public PlayFabController playfabController = new();
    public AdController adController = new();
}
