namespace Vornhollow.Game;

/// <summary>Keeps the steps that were counted for the player. It counts no new ones: the game has no screen for walking goals.</summary>
public class StepsController : Controller
{
    public long allTimeSteps, firstStepsUpdateTS, lastStepsUpdateTS;
    public int stepsToday;
    public bool permissionRequested, trackingRequested;

    public void LoadSaveGame(StepsControllerSaveData? data)
    {
        allTimeSteps = Math.Max(0, data?.allTimeSteps ?? 0);
        firstStepsUpdateTS = Math.Max(0, data?.firstStepsUpdateTS ?? 0);
        lastStepsUpdateTS = Math.Max(0, data?.lastStepsUpdateTS ?? 0);
        permissionRequested = data?.permissionRequested ?? false;
    }

    public StepsControllerSaveData GetSaveData() => new()
    {
        allTimeSteps = allTimeSteps, lastStepsUpdateTS = lastStepsUpdateTS, firstStepsUpdateTS = firstStepsUpdateTS, permissionRequested = permissionRequested,
    };

    public void SetTrackingEnabled(bool enabled) => trackingRequested = enabled;

    public StepTrackingPermissionState GetPermissionState() => StepTrackingPermissionState.Unavailable;
}

public enum StepTrackingPermissionState { Unknown, PromptAvailable, Granted, Denied, Unavailable }
