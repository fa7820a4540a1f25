using System.Globalization;

namespace Vornhollow.Game;

/// <summary>The month's board of challenges, the same for every player, and the two reward tracks that its points unlock.</summary>
public partial class MonthlyChallengesController : Controller
{
    private const string MonthFormat = "yyyyMM";

    public readonly string lockedIcon = IconOf("padlock");

    /// <summary>"yyyyMM"; none before the first board.</summary>
    public string? currentMonth;
    public int totalPointsCollected;
    public List<MonthlyChallenge> activeChallenges = [];
    public List<MonthlyChallengeReward> activeRewards = [],
        activePremiumRewards = [];
    public bool premiumUnlocked;

    /// <summary>The paid track goes along to no further month: it is open in two, or was paid for before the clock was set back.</summary>
    public bool premiumShared;

    private readonly IReadOnlyList<MonthlyChallengeKind> kinds = Table.Load<MonthlyChallengeKind>("monthlyChallenges");
    private readonly LaidAside<MonthlyChallengesControllerSaveData> otherMonths = new(most: 2);
    private bool lacksAList;

    /// <summary>The first day of the board's month; none before the first board.</summary>
    public DateTime? BoardMonth =>
        DateTime.TryParseExact(currentMonth, MonthFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var first) ? first : null;

    private Dictionary<MonthlyChallengeType, MonthlyChallengeKind> KindsByType => field ??= kinds.ToDictionary(kind => kind.type);

    public MonthlyChallengeKind? GetKind(MonthlyChallengeType type) => KindsByType.GetValueOrDefault(type);

    /// <summary>Lays out the board of another month, or unlocks the challenges whose day has come.</summary>
    public virtual void UpdateChallenges()
    {
        bool isNew = TryTurnMonth(gameController.playfabController.lastReceivedServerTimestamp);
        if (!isNew && lacksAList && BoardMonth is { } month)
        {
            DrawMissingLists(month);
            isNew = true;
        }
        // Also those of a new board, and at once: a page that is open draws it only this once.
        if (UnlockDueChallenges() || isNew)
            gameController.Save(async: true);
    }

    /// <summary>Adds a completed challenge's points to the month's total.</summary>
    public bool TryClaim(MonthlyChallenge challenge)
    {
        // A row on the screen may still show a challenge of the month that has just ended.
        if (challenge.state != MonthlyChallengeState.Completed || !activeChallenges.Contains(challenge))
            return false;

        totalPointsCollected += challenge.reward;
        challenge.state = MonthlyChallengeState.Claimed;
        gameController.statsController.OnMonthlyChallengeCompleted();
        gameController.Save(async: true);
        return true;
    }

    /// <summary>Challenges and rewards that wait to be claimed.</summary>
    public int GetImportantChallengesCount()
    {
        int count = GetImportantClaimableRewardsCount();
        foreach (var challenge in activeChallenges)
            if (challenge.state == MonthlyChallengeState.Completed)
                count++;
        return count;
    }

    public string GetMonthlyChallengeTitle(MonthlyChallenge challenge)
    {
        if (GetKind(challenge.type) is not { } kind)
            return "";

        string? targetName = challenge.type switch
        {
            MonthlyChallengeType.KillSpecificEnemy or MonthlyChallengeType.UseCompanion => gameController
                .enemyController.GetEnemyConfig((EnemyId)challenge.targetType)
                ?.name,
            MonthlyChallengeType.CollectItems => gameController.inventoryController.GetItemTemplate((ItemId)challenge.targetType)?.name,
            _ => null,
        };
        int count = challenge.amountRequired;
        return ChallengeObjectiveText.Format(kind.TermFor(challenge.targetType), count, FormatAmount(challenge, count), targetName);
    }

    /// <summary>A way in the player's units, anything else as a number.</summary>
    public string FormatAmount(MonthlyChallenge challenge, int amount) =>
        challenge.type == MonthlyChallengeType.WalkDistance ? NumUtil.FormatDistance(amount, gameController) : NumUtil.Format(amount);

    public string GetMonthlyChallengeIcon(MonthlyChallengeType type) => IconOf(GetKind(type)?.icon ?? "crossed-swords");

    protected override void OnFrame() => UpdateChallenges();

    private bool TryTurnMonth(long now)
    {
        var thisMonth = MonthOf(now);
        if (now <= 0 || thisMonth == BoardMonth)
            return false;
        bool wasSetBack = thisMonth < BoardMonth;
        // A payment has begun the month before the server has told of it.
        if (wasSetBack && BoardMonth == MonthOf(TimeUtil.GetServerUnixTime(gameController)))
            return false;

        var known = otherMonths.TryTake(board => board.currentMonth == KeyOf(thisMonth));
        // By a month at most, the board can be played on. Further back, nothing of it would ever open.
        if (known == null && wasSetBack && BoardMonth <= thisMonth.AddMonths(1))
            return false;

        // Nobody shall be asked to pay twice because of a clock that was ahead or behind. But the track goes along only once: it is not
        // for all months.
        bool sharesPremium = (wasSetBack || known != null) && premiumUnlocked && !premiumShared;
        premiumShared |= sharesPremium;
        if (BoardMonth != null)
            otherMonths.Add(SaveBoard());
        if (known != null)
            LoadBoard(known);
        else
            BeginMonth(thisMonth);
        premiumUnlocked |= sharesPremium;
        premiumShared |= premiumUnlocked && (wasSetBack || sharesPremium);
        return true;
    }

    private static DateTime MonthOf(long time)
    {
        var day = TimeUtil.GetDateTime(time);
        return new DateTime(day.Year, day.Month, 1);
    }

    private static string KeyOf(DateTime month) => month.ToString(MonthFormat, CultureInfo.InvariantCulture);

    private static string IconOf(string symbol) => SpritePath.Icon(symbol, "cream", "light");

    private bool UnlockDueChallenges()
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        bool anyUnlocked = false;
        foreach (var challenge in activeChallenges)
        {
            if (challenge.state != MonthlyChallengeState.Locked || challenge.unlockDate > now)
                continue;
            challenge.state = MonthlyChallengeState.Active;
            anyUnlocked = true;
        }
        return anyUnlocked;
    }
}
