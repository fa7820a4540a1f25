using SkiaSharp;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// Where the view over a settlement begins: no button of the HUD lies on a building. It moves aside and away for that, and turns only
/// where a window is too narrow.
/// </summary>
public static class SettlementView
{
    /// <summary>In canvas units, from the edges of the window: the columns, the compass and the bar below.</summary>
    private const float LeftColumn = 118,
        RightColumn = 100,
        Compass = 330,
        BottomBar = 180;

    private const float BuildingRadius = 17,
        BuildingHeight = 20,
        Step = 1.06f;
    private const int Corrections = 4;

    private static readonly float[] turns = [0, 30, -30, 60, -60, 90];

    /// <summary>How far away the camera is, where it looks in degrees from north, and how far it is moved from the middle.</summary>
    public static (float Distance, float Heading, Vector3 Offset) Find(
        Vector2 screen,
        Vector3 middle,
        IReadOnlyCollection<Vector3> buildings
    )
    {
        float unit = screen.Y / Canvas.Height;
        var free = new SKRect(LeftColumn * unit, Compass * unit, screen.X - RightColumn * unit, screen.Y - BottomBar * unit);
        var trial = new OrbitCamera { Screen = screen };
        foreach (float heading in turns)
            for (float distance = OrbitCamera.UsualDistance; distance < OrbitCamera.Farthest; distance *= Step)
            {
                trial.JumpTo(distance, heading);
                var offset = Vector3.Zero;
                for (int i = 0; i < Corrections; i++)
                {
                    trial.Follow(middle + offset);
                    var taken = GetTaken(trial, buildings);
                    if (free.Contains(taken))
                        return (distance, heading, offset);
                    if (trial.GroundAt(new(taken.MidX, taken.MidY)) is { } from && trial.GroundAt(new(free.MidX, free.MidY)) is { } to)
                        offset += from - to;
                }
            }
        return (OrbitCamera.Farthest, 0, default);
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
