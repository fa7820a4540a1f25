namespace Vornhollow.Game;

/// <summary>Easing: how far something has come when the share t of its time has passed.</summary>
public static class MathUtil
{
    public static float Lerp(float t, bool clamp01 = true) => clamp01 ? Math.Clamp(t, 0, 1) : t;

    public static float SinLerp(float t, bool clamp01 = true) => MathF.Sin(2 * MathF.PI * Lerp(t, clamp01));

    public static float SmoothStart2(float t, bool clamp01 = true) => Start(Lerp(t, clamp01), 2);

    public static float SmoothStart3(float t, bool clamp01 = true) => Start(Lerp(t, clamp01), 3);

    public static float SmoothStart4(float t, bool clamp01 = true) => Start(Lerp(t, clamp01), 4);

    public static float SmoothStart5(float t, bool clamp01 = true) => Start(Lerp(t, clamp01), 5);

    public static float SmoothStop2(float t, bool clamp01 = true) => Stop(Lerp(t, clamp01), 2);

    public static float SmoothStop3(float t, bool clamp01 = true) => Stop(Lerp(t, clamp01), 3);

    public static float SmoothStop4(float t, bool clamp01 = true) => Stop(Lerp(t, clamp01), 4);

    public static float SmoothStop5(float t, bool clamp01 = true) => Stop(Lerp(t, clamp01), 5);

    public static float SmoothStep2(float t, bool clamp01 = true) => Step(Lerp(t, clamp01), 2);

    public static float SmoothStep3(float t, bool clamp01 = true) => Step(Lerp(t, clamp01), 3);

    public static float SmoothStep4(float t, bool clamp01 = true) => Step(Lerp(t, clamp01), 4);

    public static float SmoothStep5(float t, bool clamp01 = true) => Step(Lerp(t, clamp01), 5);

    public static float Mix(float a, float b, float weightB) => b * weightB + (1 - weightB) * a;

    public static float Crossfade(float a, float b, float t, bool clamp01 = true) => Mix(a, b, Lerp(t, clamp01));

    private static float Start(float t, int power) => MathF.Pow(t, power);

    private static float Stop(float t, int power) => 1 - Start(1 - t, power);

    private static float Step(float t, int power) => Mix(Start(t, power), Stop(t, power), t);
}
