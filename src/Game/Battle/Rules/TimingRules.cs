using Vornhollow.Arena;

namespace Vornhollow.Game;

/// <summary>The timing circle in numbers: how fast it runs, where it is, and what the moment of letting go is worth.</summary>
public static class TimingRules
{
    /// <summary>A shorter press is a tap, and no attack.</summary>
    public const double LeastHoldSeconds = .2;

    private const float ShortestCycle = .3f;

    private static readonly float[] criticalBonuses = [.2f, .45f, 1];

    /// <summary>Seconds from a miss over the gold back to a miss.</summary>
    public static float GetCycleSeconds(int accuracy, int playerLevel, bool isBlinded)
    {
        float seconds = MathF.Max(1 + (accuracy / 8f - 1) * .06f - .009f * playerLevel, ShortestCycle);
        return isBlinded ? seconds / 2 : seconds;
    }

    /// <summary>From 0 up to 1 in the middle of each cycle, and down again.</summary>
    public static float GetValue(float heldSeconds, float cycleSeconds) => 1 - MathF.Abs(heldSeconds % cycleSeconds / cycleSeconds * 2 - 1);

    /// <summary>Criticals in a row grow stronger up to the third; the fourth begins anew.</summary>
    public static Release Judge(float value, int criticalCount)
    {
        if (value < TimingCircle.Perfect)
            return new Release(
                value switch
                {
                    < .25f => Grade.Miss,
                    < .5f => Grade.Ok,
                    < .7f => Grade.Good,
                    _ => Grade.Great,
                },
                value,
                0
            );

        int before = criticalCount % criticalBonuses.Length;
        return new Release(Grade.Critical + before, value + criticalBonuses[before], before + 1);
    }
}

/// <summary>What letting go has earned: the factor on the damage, and the length of the run of criticals after it.</summary>
public readonly record struct Release(Grade Grade, float Multiplier, int CriticalCount);
