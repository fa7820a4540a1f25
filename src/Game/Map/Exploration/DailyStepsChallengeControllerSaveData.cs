namespace Vornhollow.Game;

/// <summary>The day's steps and walking goals between sessions.</summary>
public class DailyStepsChallengeControllerSaveData
{
    public string? currentDay;
    public int stepsToday;
    public List<DailyStepsChallengeSaveData>? challenges;
}

/// <summary>A <see cref="DailyStepsChallenge"/> between sessions.</summary>
public class DailyStepsChallengeSaveData
{
    public int stepsRequired,
        state;
}
