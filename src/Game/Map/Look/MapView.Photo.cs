using Vornhollow.WorldMap;

namespace Vornhollow.Game;

// The settlement as a picture to share.
public sealed partial class MapView
{
    public bool SmoothsItsEdges => true;

    /// <summary>The town hall and its neighbours, from the side that the player has turned to, without rings, pins and names.</summary>
    public void DrawPhoto(RenderTarget target)
    {
        var (screen, distance, focus) = (Orbit.Screen, Orbit.Distance, Orbit.Focus);
        try
        {
            Orbit.Screen = new Vector2(target.Width, target.Height);
            Orbit.IsTakingPhoto = true;
            FrameSettlement();
            Draw(target);
        }
        finally
        {
            (Orbit.Screen, Orbit.Distance) = (screen, distance);
            Orbit.IsTakingPhoto = false;
            Orbit.Follow(focus);
        }
    }

    /// <summary>Steps back until they all stand whole in the picture.</summary>
    private void FrameSettlement()
    {
        const float Neighbourhood = 60,
            HalfBuilding = 12,
            Roof = 28,
            StepBack = 1.04f;
        const int MostNeighbours = 5;
        var buildings = Map.GetAllPOIs().FindAll(poi => poi.building != null);
        var middle = buildings.Find(poi => poi.building!.Kind == BuildingId.TownHall)?.position ?? Orbit.Focus;
        var (ahead, right) = (
            new Vector3(MathF.Sin(Orbit.Yaw), 0, MathF.Cos(Orbit.Yaw)),
            new Vector3(MathF.Cos(Orbit.Yaw), 0, -MathF.Sin(Orbit.Yaw))
        );
        Vector3[] outline = [right * HalfBuilding, -right * HalfBuilding, -ahead * HalfBuilding, Vector3.UnitY * Roof];
        var points = buildings
            .Select(poi => poi.position)
            .Where(place => Vector3.Distance(place, middle) <= Neighbourhood)
            .OrderBy(place => Vector3.Distance(place, middle))
            .Take(1 + MostNeighbours)
            .DefaultIfEmpty(middle)
            .SelectMany(place => outline.Select(offset => place + offset))
            .ToList();

        Orbit.Distance = OrbitCamera.Nearest;
        do
        {
            Orbit.Distance *= StepBack;
            Orbit.Follow(middle);
        } while (Orbit.Distance < OrbitCamera.Farthest && !points.TrueForAll(IsInsideFrame));
    }

    /// <summary>Clear of the frame, and of the game's name at its foot.</summary>
    private bool IsInsideFrame(Vector3 place) => Orbit.ToScreen(place) / Orbit.Screen is { X: > .03f and < .97f, Y: > .05f and < .89f };
}
