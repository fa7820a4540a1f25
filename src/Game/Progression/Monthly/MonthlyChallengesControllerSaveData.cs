namespace Vornhollow.Game;

/// <summary>The month's board, its two reward tracks and the points collected.</summary>
public class MonthlyChallengesControllerSaveData
{
    public string? currentMonth;
    public List<MonthlyChallengeSaveData>? challenges;
    public List<MonthlyChallengeRewardSaveData>? rewards,
        premiumRewards;
    public bool premiumUnlocked;
    public int totalPointsCollected;

    public bool premiumShared;
    public List<MonthlyChallengesControllerSaveData>? otherMonths;

    public bool ShouldSerializechallenges() => challenges is { Count: > 0 };
}

/// <summary>One challenge of the board and how far it has come.</summary>
public class MonthlyChallengeSaveData
{
    public int type,
        targetType,
        amountRequired,
        amount,
        state;
    public long unlockDate;
    public int reward,
        sortId;
}

/// <summary>One reward of a track and whether it was taken.</summary>
public class MonthlyChallengeRewardSaveData
{
    public int type,
        tag,
        pointsRequired;
    public bool claimed;
    public int amount;
}
