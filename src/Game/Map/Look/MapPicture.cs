using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// All that stands on the land in one frame. Places are plain world positions: the curve of the land, the light and
/// the haze are added when it is drawn, and what is out of view is dropped here.
/// </summary>
public sealed class MapPicture(OrbitCamera camera)
{
    /// <summary>Nothing is harder to hit than a circle of this share of the picture's height.</summary>
    private const float SmallestTarget = 0.02f;

    /// <summary>A pin can be tapped beside its disc too, as far as so many times its radius.</summary>
    private const float PinReach = 1.5f;

    /// <summary>Whoever presses the very rim of a boss's pin may mean the house that looks out beside it.</summary>
    private const float WithinRim = 0.9f;

    private readonly List<(object Target, Vector3 Foot, float Radius, float Height)> targets = [];
    private readonly List<(object Target, Vector2 Pixel, float Radius)> pins = [],
        bossPins = [];

    internal List<Actor> Actors { get; } = [];
    internal List<PlacedThing> Things { get; } = [];
    internal List<PlacedThing> Buildings { get; } = [];
    internal List<Decal> Decals { get; } = [];
    internal List<Sign> Signs { get; } = [];

    /// <summary>Whether a ball on the land can be in the picture.</summary>
    public bool Sees(Vector3 centre, float radius) => camera.Sees(centre, radius);

    public void Add(Actor actor)
    {
        if (Sees(actor.Place, 3 * actor.Size))
            Actors.Add(actor);
    }

    public void Add(in PlacedThing thing)
    {
        if (Sees(thing.Place, 3 * thing.Size * thing.Thing.MapSize))
            Things.Add(thing);
    }

    /// <summary>A thing that stands on a yard of its own, higher than all decals and shadows.</summary>
    public void AddBuilding(in PlacedThing building, float radius, float height)
    {
        if (Sees(building.Place + Vector3.UnitY * height / 2, float.Hypot(radius, height / 2)))
            Buildings.Add(building);
    }

    public void Add(in Decal decal)
    {
        if (Sees(decal.Position, decal.Radius))
            Decals.Add(decal);
    }

    /// <summary>Sand and surf, for a building that stands in the water.</summary>
    public void AddIslet(Vector3 place)
    {
        Add(new Decal(place, 18.5f, new Vector4(1, 1, 1, 0.6f), 0, 0.06f));
        Add(new Decal(place, 17, new Vector4(0.86f, 0.75f, 0.52f, 1), 0, 0.02f));
    }

    public void Add(in Sign sign)
    {
        if (Sees(sign.Middle, sign.Height * sign.Text.Length))
            Signs.Add(sign);
    }

    /// <summary>Lets the player tap something, as an upright capsule.</summary>
    public void AllowTap(object target, Vector3 foot, float radius, float height)
    {
        if (Sees(foot, radius + height))
            targets.Add((target, foot, radius, height));
    }

    /// <summary>The same for the disc of a pin, in pixels. Pins lie over the picture.</summary>
    public void AllowTap(object target, Vector2 pixel, float radius) => pins.Add((target, pixel, radius * PinReach));

    /// <summary>The large pin of a boss lies below all others. Of several the nearest comes last.</summary>
    public void AllowTapOnBoss(object target, Vector2 pixel, float radius) => bossPins.Add((target, pixel, radius));

    /// <summary>Of those under a pixel, the one that is hit most squarely: a small one can be picked beside a large one.</summary>
    public object? TargetAt(Vector2 pixel)
    {
        (object? Target, float Miss) best = (null, 1);
        foreach (var (target, foot, radius, height) in targets)
        {
            if (
                camera.ToScreen(foot) is not { } low
                || camera.ToScreen(foot + Vector3.UnitY * MathF.Max(0.1f, height - radius)) is not { } high
            )
                continue;
            float along = Math.Clamp(Vector2.Dot(pixel - low, high - low) / MathF.Max(1e-6f, Vector2.DistanceSquared(low, high)), 0, 1);
            float miss =
                Vector2.Distance(pixel, Vector2.Lerp(low, high, along))
                / MathF.Max(radius * camera.PixelsPerMetreAt(foot), SmallestTarget * camera.Screen.Y);
            if (miss < best.Miss)
                best = (target, miss);
        }
        // Whole creatures stand hidden behind the pin of a boss. Only the disc of another pin is seen before it.
        foreach (var (target, middle, radius) in bossPins)
            if (Vector2.Distance(pixel, middle) < (best.Target == null ? radius : radius * WithinRim))
                best = (target, 1 / PinReach);
        foreach (var (target, middle, radius) in pins)
            if (Vector2.Distance(pixel, middle) / radius is var miss && miss < best.Miss)
                best = (target, miss);
        return best.Target;
    }

    internal void Clear()
    {
        Actors.Clear();
        Things.Clear();
        Buildings.Clear();
        Decals.Clear();
        Signs.Clear();
        targets.Clear();
        pins.Clear();
        bossPins.Clear();
    }
}
