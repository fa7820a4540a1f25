namespace Vornhollow.Arena;

/// <summary>The dice of effects. They have nothing to do with those of the rules.</summary>
static class Dice
{
    private static readonly Random random = new();

    public static float From(float least, float most) => least + (most - least) * random.NextSingle();

    /// <summary>Any direction, about one metre long.</summary>
    public static Vector3 Way() => new(From(-1, 1), From(-1, 1), From(-1, 1));
}
