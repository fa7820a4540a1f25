using System.IO.Compression;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>
/// A finished place as plain data: every corner is already lit, so the card only has to move it. Make it on a worker
/// thread while the screen fades.
/// </summary>
public sealed class SceneryPlan
{
    private const float ClearSight = 7;

    internal Place Place { get; }
    internal Light Light { get; }
    internal SceneryVertex[] Pieces { get; }

    /// <summary>The pieces for each shape of window: twigs frame an upright one, a wide one has wings in their place.</summary>
    internal MeshRange Upright { get; }
    internal MeshRange Wide { get; }

    internal SceneryVertex[] Floor { get; }
    internal byte[] Painting { get; private set; }
    internal Liquid? Liquid { get; }
    internal IReadOnlyList<Flame> Flames { get; }
    internal IReadOnlyList<Lamp> Lamps { get; }

    public CameraPose Pose { get; }

    /// <summary>False where there is no night, whatever was asked for.</summary>
    public bool IsNight { get; }

    /// <summary>Where those stand who wait for their turn.</summary>
    public IReadOnlyList<Vector3> Towers { get; }

    public SceneryPlan(StagePlace kind, bool isNight, CameraPose pose, int seed = 1)
    {
        Place = Place.Of(kind);
        IsNight = isNight && Place.HasNight;
        Pose = pose;
        Light = Place.Light(IsNight);
        using var ground = Place.Paint(IsNight);
        var set = new StageSet(pose, ground, Light, IsNight, seed);
        Place.Build(set);
        Flames = set.Flames;
        Lamps = set.Lamps;
        Liquid = set.Liquid;
        Towers = set.Towers;
        Pieces =
        [
            .. set
                .Foreground.Corners.Concat(set.Clay.Corners)
                .Concat(set.Roof.Corners)
                .Concat(set.Wings.Corners)
                .Select(corner => Lit(corner, ground, set.Lamps)),
        ];
        Upright = new MeshRange(0, Pieces.Length - set.Wings.Corners.Count);
        Wide = new MeshRange(set.Foreground.Corners.Count, Pieces.Length - set.Foreground.Corners.Count);
        Floor = MakeFloor(ground);
        Painting = ground.Finish(Light, set.Clay.Corners, set.Lamps);
    }

    /// <summary>The same place with its painting packed, which is by far the largest part. It cannot be shown.</summary>
    internal SceneryPlan Pack()
    {
        using var packed = new MemoryStream();
        using (var packer = new DeflateStream(packed, CompressionLevel.Optimal))
            packer.Write(Painting);
        return With(packed.ToArray());
    }

    internal SceneryPlan Unpack()
    {
        byte[] painting = new byte[Ground.Texels * Ground.Texels * 4];
        using var unpacker = new DeflateStream(new MemoryStream(Painting), CompressionMode.Decompress);
        unpacker.ReadExactly(painting);
        return With(painting);
    }

    private SceneryPlan With(byte[] painting)
    {
        var copy = (SceneryPlan)MemberwiseClone();
        copy.Painting = painting;
        return copy;
    }

    private SceneryVertex Lit(ClayCorner corner, Ground ground, List<Lamp> lamps)
    {
        var (place, normal, paint) = corner;
        float lift = place.Y - ground.Height(place.X, place.Z);
        // Little light reaches the foot of things.
        var light = Light.On(normal) * (.78f + .22f * Math.Clamp(lift / .35f, 0, 1));
        foreach (var lamp in lamps)
            light += lamp.On(place, normal);
        var colour = Vector3.Lerp(paint.Colour * light, paint.Colour, MathF.Min(paint.Glow, 1));
        float sway = paint.Sway * Math.Clamp(lift, 0, 1);
        return new SceneryVertex(place, Vector3.Lerp(colour, Light.Haze, Haze(place) * (1 - paint.Glow * .7f)), sway);
    }

    private float Haze(Vector3 place)
    {
        float distance = MathF.Max(0, Vector3.Distance(place, Pose.Position) - ClearSight);
        return 1 - MathF.Exp(-distance / Light.HazeDistance * .7f);
    }

    /// <summary>Rings that widen with the distance. The last value of each corner is the share of the painting.</summary>
    private SceneryVertex[] MakeFloor(Ground ground)
    {
        if (ground.HalfWidth > 0)
            return MakeBridge(ground);
        const int Rings = 22,
            Sides = 40;
        var corners = new List<SceneryVertex>(Rings * Sides * 6);
        var plain = ground.Colour * Vector3.Min(Light.On(Vector3.UnitY), Vector3.One);
        for (int ring = 0; ring < Rings; ring++)
        {
            for (int side = 0; side < Sides; side++)
            {
                SceneryVertex a = At(ring, side),
                    b = At(ring, side + 1),
                    c = At(ring + 1, side + 1),
                    d = At(ring + 1, side);
                corners.AddRange([a, b, c, a, c, d]);
            }
        }
        return [.. corners];

        SceneryVertex At(int ring, int side)
        {
            float share = ring / (float)Rings,
                radius = 38 * share * share + 3 * share;
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            Vector3 place = new(cos * radius, 0, sin * radius);
            place.Y = ground.Height(place.X, place.Z);
            float painted = Math.Clamp((Ground.Reach - radius) / (Ground.Reach * .35f), 0, 1);
            return new SceneryVertex(place, Vector3.Lerp(plain, Light.Haze, Haze(place)), painted);
        }
    }

    private static SceneryVertex[] MakeBridge(Ground ground)
    {
        var turned = Matrix4x4.CreateRotationY(-ground.Heading);
        SceneryVertex a = At(-1, -1),
            b = At(1, -1),
            c = At(1, 1),
            d = At(-1, 1);
        return [a, b, c, a, c, d];

        SceneryVertex At(float x, float z) =>
            new(Vector3.Transform(new Vector3(x * ground.HalfWidth, 0, z * Ground.Reach), turned), default, 1);
    }
}
