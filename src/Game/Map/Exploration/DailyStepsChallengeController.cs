namespace Vornhollow.Game;

/// <summary>Three goals a day for walking, paid in exploration points.</summary>
public class DailyStepsChallengeController : Controller
{
    private static readonly IReadOnlyList<WalkingGoal> StepGoals = Table.Load<WalkingGoal>("walkingGoals");

    public string? currentDay; // server date as "yyyyMMdd"
    public int stepsToday;
    public List<DailyStepsChallenge> activeChallenges = [];

    private readonly ServerDay today = new();

    public void LoadSaveGame(DailyStepsChallengeControllerSaveData? data)
    {
        currentDay = data?.currentDay;
        stepsToday = Math.Max(0, data?.stepsToday ?? 0);
        activeChallenges = CreateChallenges();
        foreach (var challenge in activeChallenges)
        {
            var state = (DailyStepsChallengeState)(
                data?.challenges?.Find(saved => saved.stepsRequired == challenge.stepsRequired)?.state ?? 0
            );
            if (Enum.IsDefined(state))
                challenge.state = state;
        }
    }

    public DailyStepsChallengeControllerSaveData GetSaveData() =>
        new()
        {
            currentDay = currentDay,
            stepsToday = stepsToday,
            challenges = activeChallenges.ConvertAll(c => new DailyStepsChallengeSaveData
            {
                stepsRequired = c.stepsRequired,
                state = (int)c.state,
            }),
        };

    protected override void OnFrame() => EnsureCurrentDay();

    /// <summary>False as long as the server has not said what day it is.</summary>
    public bool EnsureCurrentDay()
    {
        if (today.At(TimeUtil.GetServerUnixTime(gameController)) is not { } day)
            return false;
        if (day == currentDay && activeChallenges.Count == StepGoals.Count)
            return true;

        currentDay = day;
        stepsToday = 0;
        activeChallenges = CreateChallenges();
        gameController.Save(async: true);
        return true;
    }

    /// <summary>The day's steps never go down, and a late answer for yesterday does not count.</summary>
    public void SetStepsToday(string day, int steps)
    {
        if (!EnsureCurrentDay() || day != currentDay)
            return;
        bool hasChanged = steps > stepsToday;
        stepsToday = Math.Max(stepsToday, steps);
        foreach (var challenge in activeChallenges)
        {
            if (challenge.state != DailyStepsChallengeState.Active || challenge.stepsRequired > stepsToday)
                continue;
            challenge.state = DailyStepsChallengeState.Completed;
            hasChanged = true;
        }
        if (hasChanged)
            gameController.Save(async: true);
    }

    public bool ClaimChallenge(DailyStepsChallenge challenge)
    {
        if (!EnsureCurrentDay() || !activeChallenges.Contains(challenge) || challenge.state != DailyStepsChallengeState.Completed)
            return false;
        if (!gameController.configController.featureExplorationPoints)
            return false;

        challenge.state = DailyStepsChallengeState.Claimed;
        gameController.explorationController.AddWalkExplorationPoints(challenge.rewardPoints);
        gameController.Save(async: false);
        return true;
    }

    /// <summary>Goals that wait to be claimed; none while the walks are switched off.</summary>
    public int GetImportantChallengesCount() =>
        gameController.configController.featureExplorationPoints
            ? activeChallenges.Count(static challenge => challenge.state == DailyStepsChallengeState.Completed)
            : 0;

    private static List<DailyStepsChallenge> CreateChallenges() =>
        [.. StepGoals.Select(goal => new DailyStepsChallenge { stepsRequired = goal.stepsRequired, rewardPoints = goal.rewardPoints })];
}

/// <summary>What a player may walk in a day, and the exploration points for it. Saves know a goal by its steps.</summary>
public class WalkingGoal : ICheckedRow
{
    public int stepsRequired,
        rewardPoints;

    public void Check(RowErrors errors)
    {
        if (stepsRequired <= 0 || rewardPoints <= 0)
            errors.Add($"a goal of {stepsRequired} steps for {rewardPoints} points needs 1 or more of each");
    }
}

/// <summary>One of the day's walking goals, and how far the player has come with it.</summary>
public class DailyStepsChallenge
{
    public int stepsRequired,
        rewardPoints;
    public DailyStepsChallengeState state;
}

public enum DailyStepsChallengeState
{
    Active,
    Completed,
    Claimed,
}
