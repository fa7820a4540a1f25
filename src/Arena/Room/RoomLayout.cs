using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Where everything stands in the simulated home: the living room round the origin, the hallway to the north.</summary>
static class RoomLayout
{
    public const float Ceiling = 2.6f,
        DoorHeight = 2.05f,
        TableHeight = .75f;

    public static readonly Box Living = new(new(-2.5f, 0, -3), new(2.5f, Ceiling, 3)),
        Hallway = new(new(.75f, 0, 3), new(1.95f, Ceiling, 15)),
        Rug = new(new(-1.5f, 0, -.9f), new(.8f, 0, 1.75f)),
        Window = new(new(-1.35f, 1.1f, 3), new(.05f, 2.2f, 3)),
        Table = new(new(1.1f, 0, -1.5f), new(2.2f, TableHeight, 0)),
        Sofa = new(new(-1.7f, 0, 2.05f), new(.4f, .85f, 3)),
        Shelf = new(new(-2.5f, 0, -.7f), new(-2.12f, 1.9f, .9f)),
        Chest = new(new(-.9f, 0, -3), new(.7f, .85f, -2.55f)),
        Chair = new(new(1.42f, 0, -2.05f), new(1.88f, .9f, -1.6f)),
        Plant = new(new(-2.35f, 0, 2.3f), new(-1.9f, 1.2f, 2.75f)),
        Lamp = new(new(-2.35f, 0, -2.8f), new(-1.95f, 1.7f, -2.4f)),
        Door = new(new(1.95f, 0, 2.05f), new(2, DoorHeight, 3));

    public static readonly Box[] Furniture = [Table, Sofa, Shelf, Chest, Chair, Plant, Lamp, Door];

    /// <summary>The corners on both sides of the hallway.</summary>
    public static readonly Box[] Walls =
    [
        new(new(Living.Min.X, 0, Living.Max.Z), new(Hallway.Min.X, Ceiling, Hallway.Max.Z)),
        new(new(Hallway.Max.X, 0, Living.Max.Z), new(Living.Max.X, Ceiling, Hallway.Max.Z)),
    ];

    public static readonly ArPlane FloorPlane = new(Guid.NewGuid(), Living.Foot, new(Living.Size.X, Living.Size.Z)),
        TablePlane = new(Guid.NewGuid(), Table.Foot with { Y = TableHeight }, new(Table.Size.X, Table.Size.Z));

    private static readonly Box home = new(Living.Min, Living.Max with { Z = Hallway.Max.Z });
    private static readonly Box[] solids = [.. Furniture, .. Walls];

    /// <summary>Whether the floor is clear for so far round a spot.</summary>
    public static bool IsFree(Vector3 spot, float radius) => home.Covers(spot, -radius) && !solids.Any(solid => solid.Covers(spot, radius));

    /// <summary>Whether a wall or a piece of furniture stands in the way of a look.</summary>
    public static bool IsHidden(Vector3 eye, Vector3 way, float distance) => solids.Any(solid => solid.Meets(eye, way, distance - .01f));
}

readonly record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Size => Max - Min;

    /// <summary>The middle of its underside.</summary>
    public Vector3 Foot => ((Min + Max) / 2) with { Y = Min.Y };

    /// <summary>Seen from above, and made larger by a margin.</summary>
    public bool Covers(Vector3 spot, float margin = 0) =>
        spot.X > Min.X - margin && spot.X < Max.X + margin && spot.Z > Min.Z - margin && spot.Z < Max.Z + margin;

    public bool Meets(Vector3 from, Vector3 way, float within)
    {
        Vector3 one = (Min - from) / way,
            other = (Max - from) / way,
            enter = Vector3.Min(one, other),
            leave = Vector3.Max(one, other);
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
            < MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, within));
    }
}
