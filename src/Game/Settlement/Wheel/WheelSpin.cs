namespace Vornhollow.Game;

/// <summary>
/// One whole spin, worked out before it begins: the wheel winds up, whirls and brakes in steps of a sixtieth of a second,
/// whatever the frames do. Angles are degrees counter-clockwise.
/// </summary>
public sealed class WheelSpin
{
    public const float ShortestWhirl = 2,
        LongestWhirl = 4;

    private const int StepsASecond = 60;

    // Speeds are degrees a step; each grows by its factor times the seconds that its phase has lasted.
    private const float WindUp = .05f,
        Brake = .025f,
        TopSpeed = 10;

    private readonly List<float> angles;

    public WheelSpin(float startAngle, float whirlSeconds)
    {
        angles = [startAngle];
        float velocity = 0;
        for (int step = 0; step < StepsASecond; step++)
            Turn(velocity + SecondsOf(step) * WindUp);
        for (int step = 0; SecondsOf(step) < whirlSeconds; step++)
            Turn(MathF.Max(velocity - SecondsOf(step), -TopSpeed));
        for (int step = 0; velocity < 0; step++)
            Turn(MathF.Min(velocity + SecondsOf(step) * Brake, 0));

        void Turn(float degrees) => angles.Add(angles[^1] + (velocity = degrees));
    }

    public float Seconds => SecondsOf(angles.Count - 1);
    public float EndAngle => angles[^1];

    /// <summary>The slot under the pointer.</summary>
    public static int SlotAt(float angle, int slots)
    {
        float width = 360f / slots;
        return (int)(((angle + width / 2) % 360 + 360) % 360 / width) % slots;
    }

    public float AngleAt(float seconds)
    {
        float steps = Math.Clamp(seconds * StepsASecond, 0, angles.Count - 1);
        int before = Math.Min((int)steps, angles.Count - 2);
        return float.Lerp(angles[before], angles[before + 1], steps - before);
    }

    private static float SecondsOf(int steps) => (float)steps / StepsASecond;
}
