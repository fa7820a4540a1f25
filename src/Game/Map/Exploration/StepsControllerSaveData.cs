namespace Vornhollow.Game;

/// <summary>All steps ever counted, between sessions.</summary>
public class StepsControllerSaveData
{
    public long allTimeSteps,
        lastStepsUpdateTS,
        firstStepsUpdateTS;
    public bool permissionRequested;
}
