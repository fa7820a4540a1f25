namespace Vornhollow.Game;

/// <summary>A row of monthlyChallenges.json. Every player's board is drawn from these numbers: changing one changes the boards.</summary>
public class MonthlyChallengeKind : ICheckedRow
{
    public MonthlyChallengeType type;
    public int minAmount,
        maxAmount;
    public int points;
    public string icon = "";

    /// <summary>
    /// The variants of the kind, each with a text of its own: qualities, worlds, weapon families. Both are 0 without variants.
    /// </summary>
    public int firstTarget,
        lastTarget;
    public QuestItemType? trackedAs;

    public string TermFor(int target)
    {
        if (lastTarget == 0)
            return $"ChallengeObjectives/{type}";
        // An unknown world reads as the underworld, any other unknown variant as the first.
        if (target < firstTarget || target > lastTarget)
            target = type == MonthlyChallengeType.KillInWorld ? lastTarget : firstTarget;
        return $"ChallengeObjectives/{type}{target}";
    }

    public void Check(RowErrors errors)
    {
        if (minAmount < 1 || maxAmount < minAmount)
            errors.Add($"{type} asks for {minAmount} to {maxAmount}; it needs a range from 1 up");
        for (int target = firstTarget; target <= lastTarget; target++)
            if (!Texts.Has(TermFor(target)))
                errors.Add($"{type} has no objective: add {TermFor(target)} to English.json");
    }
}

/// <summary>A row of monthlyRewards.json: how much of a reward each track gives.</summary>
public class MonthlyRewardAmounts : ICheckedRow
{
    public MonthlyChallengeRewardType type;
    public int free,
        premium;

    public void Check(RowErrors errors)
    {
        if (free < 1 || premium < 1)
            errors.Add($"{type} must give at least 1 on both tracks");
    }
}

/// <summary>A row of monthlySteps.json: the points that a step takes, and a reward. The rewards are shuffled for each track and month.</summary>
public class MonthlyStep : ICheckedRow
{
    public int points;
    public MonthlyChallengeRewardType reward;

    public void Check(RowErrors errors)
    {
        if (points < 1)
            errors.Add($"a step of the month must take at least 1 point, not {points}");
    }
}
