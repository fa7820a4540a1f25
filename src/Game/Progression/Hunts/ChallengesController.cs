namespace Vornhollow.Game;

/// <summary>The two-hour hunts: for a treasure, then for a creature, by turns.</summary>
public partial class ChallengesController : Controller
{
    public enum ChallengeType
    {
        None = 0,
        KillSpecificEnemy = 1,
        FindTreasure = 2,
    }

    public enum ChallengeRewardType
    {
        None = 0,
        DoubleXP = 1,
        Treasure = 3,
    }

    private const int HuntSeconds = 7200,
        LeastMultiplier = 3,
        MostMultiplier = 10;

    public bool initialized;
    public readonly string challengeIcon = SpritePath.Icon("hunting-horn", "cream", "light"),
        mapChallengeIcon = SpritePath.Icon("treasure-map", "cream", "light");
    public ChallengeType activeChallengeType;
    public ChallengeRewardType activeChallengeRewardType;

    /// <summary>By how much the hunted creature's experience is multiplied.</summary>
    public int activeChallengeRewardAmount;

    /// <summary>The id of the hunted creature.</summary>
    public int activeChallengeTarget;
    public Coordinates? activeChallengeCoord;
    public bool activeChallengeCompleted;
    public long activeChallengeExpireTS;

    /// <summary>An end further away than a hunt lasts means that the date was set back.</summary>
    private bool IsOver => ServerTime >= activeChallengeExpireTS || (ServerTime > 0 && activeChallengeExpireTS - ServerTime > HuntSeconds);

    private long ServerTime => gameController.playfabController.lastReceivedServerTimestamp;

    /// <summary>Hunts run from now on; the loading screen has closed.</summary>
    public void Initialize() => initialized = true;

    public void LoadSaveGame(ChallengesControllerSaveData? saveData)
    {
        if (saveData == null)
            return;
        activeChallengeType = (ChallengeType)saveData.activeChallengeType;
        activeChallengeRewardType = (ChallengeRewardType)saveData.activeChallengeRewardType;
        activeChallengeRewardAmount = saveData.activeChallengeRewardAmount;
        activeChallengeTarget = saveData.activeChallengeTarget;
        activeChallengeCompleted = saveData.activeChallengeCompleted;
        activeChallengeExpireTS = saveData.activeChallengeExpireTS;
        activeChallengeCoord = new Coordinates(saveData.activeChallengeCoordLat, saveData.activeChallengeCoordLon);
    }

    public ChallengesControllerSaveData GetSaveData() =>
        new()
        {
            activeChallengeType = (int)activeChallengeType,
            activeChallengeRewardType = (int)activeChallengeRewardType,
            activeChallengeRewardAmount = activeChallengeRewardAmount,
            activeChallengeTarget = activeChallengeTarget,
            activeChallengeCompleted = activeChallengeCompleted,
            activeChallengeExpireTS = activeChallengeExpireTS,
            activeChallengeCoordLat = activeChallengeCoord?.latitude ?? 0,
            activeChallengeCoordLon = activeChallengeCoord?.longitude ?? 0,
        };

    /// <summary>The kind of hunt that can be won right now.</summary>
    public ChallengeType GetActiveChallengeType() => activeChallengeCompleted || IsOver ? ChallengeType.None : activeChallengeType;

    /// <summary>The running hunt as a quest that can be listed and tracked.</summary>
    public QuestsItem? GetTrackingQuestItem()
    {
        var type = GetActiveChallengeType();
        if (type == ChallengeType.None)
            return null;

        var template = gameController.questController.GetQuestConfig(
            type == ChallengeType.KillSpecificEnemy ? QuestItemType.KillEnemy : QuestItemType.FindTreasure
        );
        var quest = new Quest
        {
            isChallenge = true,
            questConfigId = template.id,
            targetId = activeChallengeTarget,
            targetAmount = 1,
            targetCoord = activeChallengeCoord,
            expireTime = activeChallengeExpireTS,
        };
        return new QuestsItem { quest = quest, questConfig = template };
    }

    public EnemyConfig? GetHuntedCreature() =>
        activeChallengeType == ChallengeType.KillSpecificEnemy
            ? gameController.enemyController.GetEnemyConfig((EnemyId)activeChallengeTarget)
            : null;

    /// <summary>What the hunt asks for; of a creature hunt also what it brings.</summary>
    public string GetDescription() =>
        GetHuntedCreature() is { } creature
            ? $"{Texts.Highlight("Quests/HuntDescription", creature.name)}\n{Texts.Highlight("Quests/HuntRewardXP", $"{activeChallengeRewardAmount}x")}"
            : Texts.Get("Quests/HuntTreasureDescription");

    public string GetRemainingTimeText() =>
        NumUtil.Left(NumUtil.FormatRemainingTime(TimeUtil.GetTimeRemaining(activeChallengeExpireTS, gameController)));

    /// <summary>Starts the next hunt if the last one is over and the map is there to hunt on.</summary>
    public void TryPickNewChallenge()
    {
        bool isCreaturesTurn = activeChallengeType > ChallengeType.KillSpecificEnemy;
        if (!IsOver || !(isCreaturesTurn || IsAtHome) || !gameController.mapNode.Active || GetLoadedTiles().Count == 0)
            return;

        if (isCreaturesTurn)
        {
            var creature = gameController.enemyController.GetRandomEnemyConfigWithMinQuality(
                EnemyQuality.Rare,
                gameController.questController.KnowsUnderworld
            );
            Start(
                ChallengeType.KillSpecificEnemy,
                (int)creature.id,
                ChallengeRewardType.DoubleXP,
                RandomUtil.Range(LeastMultiplier, MostMultiplier + 1)
            );
        }
        else
        {
            PickNewTreasureLocation();
            Start(ChallengeType.FindTreasure, target: 0, ChallengeRewardType.Treasure, rewardAmount: 0);
        }
    }

    /// <summary>
    /// Ends the present hunt and begins one of this kind. They take turns, so the last is said to have been of the other.
    /// </summary>
    public void StartAnew(ChallengeType type)
    {
        activeChallengeExpireTS = 0;
        activeChallengeCompleted = true;
        activeChallengeType = type == ChallengeType.FindTreasure ? ChallengeType.KillSpecificEnemy : ChallengeType.FindTreasure;
        TryPickNewChallenge();
    }

    /// <returns>Whether this kill has won the creature hunt.</returns>
    public bool OnEnemyKilled(EnemyConfig? enemyConfig)
    {
        if (GetActiveChallengeType() != ChallengeType.KillSpecificEnemy || (int?)enemyConfig?.id != activeChallengeTarget)
            return false;
        activeChallengeCompleted = true;
        gameController.monthlyChallengesController.OnHuntingChallengeCompleted();
        return true;
    }

    /// <returns>Whether a treasure hunt was running.</returns>
    public bool OnTreasureFound()
    {
        if (GetActiveChallengeType() != ChallengeType.FindTreasure)
            return false;
        activeChallengeCompleted = true;
        gameController.monthlyChallengesController.OnTreasureMapCompleted();
        return true;
    }

    protected override void OnFrame()
    {
        if (!initialized)
            return;
        TryPickNewChallenge();
        UpdateTreasurePoi();
    }

    private void Start(ChallengeType type, int target, ChallengeRewardType rewardType, int rewardAmount)
    {
        activeChallengeType = type;
        activeChallengeTarget = target;
        activeChallengeRewardType = rewardType;
        activeChallengeRewardAmount = rewardAmount;
        activeChallengeCompleted = false;
        activeChallengeExpireTS = ServerTime + HuntSeconds;
        gameController.Save(async: true);
    }
}
