namespace Vornhollow.Desktop;

/// <summary>The camera circles the hero on a long walk.</summary>
public sealed class RecordRotateCamera(GameController gameController, ToolSettings settings) : Recorder(gameController, settings)
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Orbit.JumpTo(distance: 125, degrees: 0);
        Orbit.AutoOrbitSpeed = .375f;
    }

    protected override IEnumerator<Wait> Play() => MoveToEnd();
}
