namespace Vornhollow.Arena;

/// <summary>How well a blow was timed.</summary>
public enum Grade
{
    Miss,
    Ok,
    Good,
    Great,
    Critical,
    Critical2,
    Critical3,
}

static class GradeWeight
{
    /// <summary>How large everything is that a blow sets off; 1 for a great one.</summary>
    public static float Weight(this Grade grade) =>
        grade switch
        {
            Grade.Miss => .45f,
            Grade.Ok => .6f,
            Grade.Good => .8f,
            Grade.Great => 1,
            Grade.Critical => 1.3f,
            Grade.Critical2 => 1.5f,
            _ => 1.75f,
        };

    /// <summary>Seconds for which time stands still when it lands, which makes a blow feel heavy.</summary>
    public static float HitStop(this Grade grade) =>
        grade switch
        {
            Grade.Miss => .02f,
            Grade.Ok => .03f,
            Grade.Good => .045f,
            Grade.Great => .06f,
            Grade.Critical => .09f,
            Grade.Critical2 => .11f,
            _ => .13f,
        };

    public static bool IsCritical(this Grade grade) => grade >= Grade.Critical;
}
