using SkiaSharp;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Where the view over a settlement goes so that no button of the HUD lies on a building: aside and away.</summary>
public static class SettlementView
{
    /// <summary>In canvas units, from the edges of the window: the columns, the compass and the bar below.</summary>
    private const float LeftColumn = 118,
        RightColumn = 100,
        Compass = 330,
        BottomBar = 180;

    /// <summary>
    /// From as far away as the map outside, a new settlement would be lost amid the fields of a wide window. An upright one needs that
    /// distance to show room for the next building.
    /// </summary>
    private const float LeastDistanceInWideWindow = 100;

    private const float BuildingRadius = 17,
        BuildingHeight = 20,
        Step = 1.06f;
    private const int Corrections = 4;

    private static readonly float[] turns = [0, 30, -30, 60, -60, 90];

    /// <summary>
    /// Where it begins: how far away the camera is, where it looks in degrees from north, and how far it is moved from the middle. It turns
    /// only where a window is too narrow.
    /// </summary>
    public static (float Distance, float Heading, Vector3 Offset) Find(
        Vector2 screen,
        Vector3 middle,
        IReadOnlyCollection<Vector3> buildings
    )
    {
        var trial = new OrbitCamera { Screen = screen };
        float leastDistance = screen.X > screen.Y ? LeastDistanceInWideWindow : OrbitCamera.UsualDistance;
        foreach (float heading in turns)
        {
            trial.JumpTo(leastDistance, heading);
            if (Fit(trial, middle, buildings) is { } offset)
                return (trial.Distance, heading, offset);
        }
        return (OrbitCamera.Farthest, 0, default);
    }

    /// <summary>
    /// Where it goes from here when a building was put under the buttons: to show all of them, or at least that one. None if it stands free.
    /// </summary>
    public static (float Distance, Vector3 Way)? FindNext(OrbitCamera camera, Vector3 latest, IReadOnlyCollection<Vector3> buildings)
    {
        if (GetFree(camera.Screen).Contains(GetTaken(camera, [latest])))
            return null;
        foreach (var wanted in (ReadOnlySpan<IReadOnlyCollection<Vector3>>)[buildings, [latest]])
        {
            var trial = new OrbitCamera
            {
                Screen = camera.Screen,
                Distance = camera.Distance,
                Yaw = camera.Yaw,
            };
            if (Fit(trial, camera.Focus, wanted) is { } way)
                return (trial.Distance, way);
        }
        return null;
    }

    /// <summary>Moves the camera away until the buildings have room, and tells how far aside it must go.</summary>
    private static Vector3? Fit(OrbitCamera trial, Vector3 middle, IReadOnlyCollection<Vector3> buildings)
    {
        var free = GetFree(trial.Screen);
        for (; trial.Distance <= OrbitCamera.Farthest; trial.Distance *= Step)
        {
            var offset = Vector3.Zero;
            for (int i = 0; i < Corrections; i++)
            {
                trial.Follow(middle + offset);
                var taken = GetTaken(trial, buildings);
                if (free.Contains(taken))
                    return offset;
                if (trial.GroundAt(new(taken.MidX, taken.MidY)) is { } from && trial.GroundAt(new(free.MidX, free.MidY)) is { } to)
                    offset += from - to;
            }
        }
        return null;
    }

    private static SKRect GetFree(Vector2 screen)
    {
        float unit = screen.Y / Canvas.Height;
        return new SKRect(LeftColumn * unit, Compass * unit, screen.X - RightColumn * unit, screen.Y - BottomBar * unit);
    }

    private static SKRect GetTaken(OrbitCamera camera, IReadOnlyCollection<Vector3> buildings)
    {
        var taken = SKRect.Empty;
        foreach (var place in buildings)
        foreach (var corner in (ReadOnlySpan<Vector3>)[-camera.Right, camera.Right, Vector3.UnitY])
        {
            var point = place + Vector3.Normalize(corner) * (corner == Vector3.UnitY ? BuildingHeight : BuildingRadius);
            if (camera.ToScreen(point) is { } pixel)
                taken = taken.IsEmpty ? SKRect.Create(pixel.X, pixel.Y, 1, 1) : SKRect.Union(taken, SKRect.Create(pixel.X, pixel.Y, 1, 1));
        }
        return taken;
    }
}
