namespace Vornhollow.Desktop;

/// <summary>A town hall rises on empty land, and then a village around it.</summary>
public sealed class RecordSettlement(GameController gameController, ToolSettings settings) : Recorder(gameController, settings)
{
    private const float Distance = 110;

    protected override void OnCreate()
    {
        base.OnCreate();
        GameController.SetLoadTarget(GameController.LoadMode.Settlement, StartCoord);
        gameController.mapController.Points.HidesSigns = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Orbit.JumpTo(Distance, float.RadiansToDegrees(Orbit.Yaw));
    }

    protected override IEnumerator<Wait> Play()
    {
        var builder = gameController.buildController;
        var land = gameController.mapController.goMap;
        for (double end = Scene.Clock.GameTime + 5; Scene.Clock.GameTime < end; )
        {
            builder.RemoveAllBuilding();
            yield return Wait.Frame;
        }

        builder.Build((int)BuildingId.TownHall, StartCoord, rot: 0);
        yield return Wait.Seconds(3);
        foreach (var plot in settings.buildings)
        {
            var place = land.convertCoordinateToVector(StartCoord) + new Vector3(plot.east, 0, plot.north);
            builder.Build((int)plot.building, land.convertVectorToCoordinates(place), plot.rot);
            yield return Wait.Seconds(.3);
        }
    }
}
