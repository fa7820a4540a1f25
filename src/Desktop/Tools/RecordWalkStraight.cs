namespace Vornhollow.Desktop;

/// <summary>The camera follows the hero up a street.</summary>
public sealed class RecordWalkStraight(GameController gameController, ToolSettings settings) : Recorder(gameController, settings)
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Orbit.JumpTo(distance: 130, degrees: 13);
    }

    protected override IEnumerator<Wait> Play() => MoveToEnd();
}
