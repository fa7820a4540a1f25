namespace Vornhollow.Game;

/// <summary>One challenge of the month's board.</summary>
public class MonthlyChallenge
{
    public MonthlyChallengeType type;
    public long unlockDate;

    /// <summary>The place on the board.</summary>
    public int sortId;

    /// <summary>The creature, item, quality, world, weapon family or armour kind, as the type says.</summary>
    public int targetType;
    public int amountRequired;

    /// <summary>May run past what is required.</summary>
    public SafeInt amount = new(0);

    /// <summary>Points towards the reward tracks.</summary>
    public int reward;
    public MonthlyChallengeState state;

    public float Progress =>
        state >= MonthlyChallengeState.Completed ? 1 : Math.Clamp(amount.GetValue() / (float)Math.Max(1, amountRequired), 0, 1);

    /// <summary>The challenge as a quest for the arrow; none if no place on the map serves it.</summary>
    public QuestsItem? GetTrackingQuestItem(GameController gameController)
    {
        var challenges = gameController.monthlyChallengesController;
        if (challenges.GetKind(type)?.trackedAs is not { } trackedAs)
            return null;

        var quest = new Quest
        {
            questConfigId = (int)trackedAs,
            isMonthlyChallenge = true,
            monthlyChallengeMonth = challenges.currentMonth ?? "",
            targetId = targetType,
            targetAmount = amountRequired,
            targetCoord = new Coordinates(0, 0),
        };
        return new QuestsItem { quest = quest, questConfig = QuestConfig.Bare((int)trackedAs) };
    }
}

public enum MonthlyChallengeState
{
    Locked = 0,
    Active = 1,
    Completed = 2,
    Claimed = 3,
}
