namespace Vornhollow.Figures;

/// <summary>
/// Where a hand is and how its weapon lies. The place is measured from between the shoulders of a human (x left, y up, z forward),
/// whichever way the trunk is turned. The weapon starts upright; it rolls about itself, pitches forward, cants to the right and
/// swings round to the left, in this order and in degrees, so that a blow is a change of pitch in a canted plane.
/// </summary>
readonly record struct Hold(float X, float Y, float Z, float Pitch = 0, float Cant = 0, float Yaw = 0, float Roll = 0)
{
    public Vector3 Place => new(X, Y, Z);

    public Quaternion Turn => Sculpt.Turn(new(0, Yaw, 0)) * Sculpt.Turn(new(Pitch, 0, Cant)) * Sculpt.Turn(new(0, Roll, 0));

    /// <summary>The same for the other hand.</summary>
    public Hold Mirrored => this with { X = -X, Cant = -Cant, Yaw = -Yaw };

    public static Hold Blend(in Hold from, in Hold to, float share) =>
        new(
            float.Lerp(from.X, to.X, share),
            float.Lerp(from.Y, to.Y, share),
            float.Lerp(from.Z, to.Z, share),
            float.Lerp(from.Pitch, to.Pitch, share),
            float.Lerp(from.Cant, to.Cant, share),
            float.Lerp(from.Yaw, to.Yaw, share),
            float.Lerp(from.Roll, to.Roll, share)
        );
}
