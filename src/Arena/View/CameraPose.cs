using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Where the camera of a fight stands, in metres, and how far it looks down and to the side, in degrees.</summary>
public readonly record struct CameraPose(Vector3 Position, float Pitch, float Yaw)
{
    public const float ViewAngle = 1.05f;

    /// <summary>Of the picture one metre away, in the reference window of 750:1624.</summary>
    public static readonly float HalfHeight = MathF.Tan(ViewAngle / 2),
        HalfWidth = HalfHeight * 750 / 1624;

    /// <summary>Battle scenes are planned in units of this many to a metre.</summary>
    public const float UnitsPerMetre = 64;

    /// <summary>One opponent, two of them, and a boss that stands far above his attackers.</summary>
    public static readonly CameraPose Duel = new(new Vector3(-95.6f, 200, 316.9f) / UnitsPerMetre, 28.9f, 152.9f),
        Group = new(new Vector3(-105.3f, 201.9f, 316.9f) / UnitsPerMetre, 28.9f, 159.4f),
        Boss = new(new Vector3(-53.4f, 218.9f, 569.6f) / UnitsPerMetre, 17.3f, 172.3f);

    public Vector3 Forward
    {
        get
        {
            var (rise, reach) = MathF.SinCos(-Pitch * MathF.PI / 180);
            return new Vector3(Side.Sin * reach, rise, Side.Cos * reach);
        }
    }

    public Vector3 Right => new(Side.Cos, 0, -Side.Sin);

    /// <summary>The direction of a spot in the picture; across and up run from -1 to 1.</summary>
    public Vector3 Through(float across, float up) =>
        Forward + Right * across * HalfWidth + Vector3.Cross(Forward, Right) * up * HalfHeight;

    /// <summary>A spot on level ground, seen from here: metres to the right and metres away.</summary>
    public Vector3 Stand(float right, float away) =>
        (Position + Vector3.Normalize(Forward with { Y = 0 }) * away + Right * right) with
        {
            Y = 0,
        };

    public Camera Camera => new(Position, Position + Forward, ViewAngle, .15f, 120);

    public static CameraPose Looking(Vector3 from, Vector3 at)
    {
        var way = at - from;
        return new(
            from,
            -float.RadiansToDegrees(MathF.Atan2(way.Y, float.Hypot(way.X, way.Z))),
            float.RadiansToDegrees(MathF.Atan2(way.X, way.Z))
        );
    }

    public static CameraPose Blend(in CameraPose from, in CameraPose to, float share) =>
        new(Vector3.Lerp(from.Position, to.Position, share), float.Lerp(from.Pitch, to.Pitch, share), float.Lerp(from.Yaw, to.Yaw, share));

    private (float Sin, float Cos) Side => MathF.SinCos(Yaw * MathF.PI / 180);
}
