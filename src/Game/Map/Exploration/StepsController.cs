namespace Vornhollow.Game;

/// <summary>Reads the step counter: for the day's walking goals, and for the total of all time. The counter needs no permission.</summary>
public class StepsController : Controller
{
    private const float RefreshIntervalSeconds = 10;

    public long allTimeSteps;

    /// <summary>Server times: when counting began, and up to when the total is counted. 0 before that.</summary>
    public long firstStepsUpdateTS,
        lastStepsUpdateTS;
    public int stepsToday;
    public bool permissionRequested,
        trackingRequested;

    private float untilRefresh;

    public void LoadSaveGame(StepsControllerSaveData? data)
    {
        allTimeSteps = Math.Max(0, data?.allTimeSteps ?? 0);
        firstStepsUpdateTS = Math.Max(0, data?.firstStepsUpdateTS ?? 0);
        lastStepsUpdateTS = Math.Max(0, data?.lastStepsUpdateTS ?? 0);
        permissionRequested = data?.permissionRequested ?? false;
    }

    public StepsControllerSaveData GetSaveData() =>
        new()
        {
            allTimeSteps = allTimeSteps,
            lastStepsUpdateTS = lastStepsUpdateTS,
            firstStepsUpdateTS = firstStepsUpdateTS,
            permissionRequested = permissionRequested,
        };

    public void SetTrackingEnabled(bool enabled) => trackingRequested = enabled;

    public void RefreshStepsData()
    {
        var goals = gameController.dailyStepsChallengeController;
        if (!trackingRequested || !goals.EnsureCurrentDay())
            return;

        long now = TimeUtil.GetServerUnixTime(gameController);
        if (firstStepsUpdateTS == 0)
            firstStepsUpdateTS = now;
        if (lastStepsUpdateTS == 0)
            lastStepsUpdateTS = now;
        if (lastStepsUpdateTS < now)
        {
            allTimeSteps += StepsBetween(lastStepsUpdateTS, now);
            lastStepsUpdateTS = now;
        }

        // The goals save when there are new steps; standing still writes nothing.
        stepsToday = StepsBetween(now - now % TimeUtil.SecondsPerDay, now);
        goals.SetStepsToday(goals.currentDay!, stepsToday);
    }

    protected override void OnFrame()
    {
        untilRefresh -= Scene.Clock.FrameSeconds;
        if (untilRefresh > 0)
            return;
        untilRefresh = RefreshIntervalSeconds;
        RefreshStepsData();
    }

    private int StepsBetween(long from, long to) => gameController.host.Steps.Between(TimeUtil.GetDateTime(from), TimeUtil.GetDateTime(to));
}
