using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>
/// The whole game between sessions, one record for each controller. Names and order are the stored format: they never change.
/// </summary>
public partial class SaveGameData
{
    public static readonly JsonSerializerSettings Format = new()
    {
        DefaultValueHandling = DefaultValueHandling.Ignore,
        NullValueHandling = NullValueHandling.Ignore,
    };

    public GameControllerSaveData? gameController;
    public MapControllerSaveData? mapController;
    public WalletControllerSaveData? walletController;
    public InventoryControllerSaveData? inventoryController;
    public SettingsControllerSaveData? settingsController;
    public ProgressControllerSaveData? progressController;
    public IAPControllerSaveData? iapController;
    public MonthlyChallengesControllerSaveData? monthlyChallengesController;
    public TutorialControllerSaveData? tutorialController;
    public FortuneWheelControllerSaveData? fortuneWheelController;
    public PromotionsControllerSaveData? promotionsController;
    public LiveEventsControllerSaveData? liveEventsController;
    public AdControllerSaveData? adController;
    public StatsControllerSaveData? statsController;
    public QuestControllerSaveData? questController;
    public SkillControllerSaveData? skillController;
    public AbilityControllerSaveData? abilityController;
    public BuildControllerSaveData? buildController;
    public BoosterControllerSaveData? boosterController;
    public GuildControllerSaveData? guildController;
    public HorseControllerSaveData? horseController;
    public CharacterControllerSaveData? characterController;
    public EnemyCollectControllerSaveData? enemyCollectController;
    public FriendsControllerSaveData? friendsController;
    public SettlementsControllerSaveData? settlementsController;
    public AchievementsControllerSaveData? achievementsController;
    public ReferralControllerSaveData? referralController;
    public WeatherControllerSaveData? weatherController;
    public ChallengesControllerSaveData? challengesController;
    public GnomeControllerSaveData? gnomeController;
    public DailyRewardsControllerSaveData? dailyRewardsController;
    public ChangelogControllerSaveData? changelogController;
    public AzureControllerSaveData? azureController;
    public WalkChallengesControllerSaveData? walkChallengesController;
    public DailyStepsChallengeControllerSaveData? dailyStepsChallengeController;
    public StepsControllerSaveData? stepsController;
    public RegionTowerControllerSaveData? regionTowerController;
    public ExplorationControllerSaveData? explorationController;

    public string ToJson() => JsonConvert.SerializeObject(this, Format);

    /// <summary>Whatever is wrong with the text is an <see cref="InvalidDataException"/>.</summary>
    public static SaveGameData FromJson(string json)
    {
        try
        {
            return ForeignJson.Read<SaveGameData>(json) ?? throw new InvalidDataException("The text holds no save");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }
}
