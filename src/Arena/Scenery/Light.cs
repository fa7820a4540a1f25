namespace Vornhollow.Arena;

/// <summary>The light of a place at one time of day. Colours above 1 are brighter than the paint.</summary>
/// <param name="Sun">Towards the sun, the moon or the light from above.</param>
/// <param name="Haze">What far things fade into.</param>
/// <param name="SkyLow">The sky just above the horizon; above it turns into SkyHigh.</param>
/// <param name="Veil">Lies over the whole picture, figures included, with its strength in w: the dark of the night.</param>
sealed record Light(
    Vector3 Sun,
    Vector3 SunColour,
    Vector3 SkyColour,
    Vector3 GroundColour,
    Vector3 Haze,
    Vector3 SkyLow,
    Vector3 SkyHigh,
    Vector4 Veil = default
)
{
    /// <summary>Metres at which the haze has taken half of the colour.</summary>
    public float HazeDistance { get; init; } = 26;

    /// <summary>The colour of the clouds that drift over the sky, with their density in w.</summary>
    public Vector4 Clouds { get; init; }

    /// <summary>How much of the sky is stars.</summary>
    public float Stars { get; init; }

    /// <summary>The disc of sun or moon on the sky: across and up, both from -1 to 1, and its size; none if 0.</summary>
    public Vector3 Disc { get; init; }
    public Vector3 DiscColour { get; init; } = new(1, .95f, .8f);

    public static readonly Vector3 HighSun = Vector3.Normalize(new Vector3(-.62f, .95f, .42f));

    public Vector3 On(Vector3 normal)
    {
        float facing = Vector3.Dot(normal, Sun);
        float lit = Math.Clamp(facing * .85f + .15f, 0, 1);
        return SunColour * lit + Vector3.Lerp(GroundColour, SkyColour, normal.Y * .5f + .5f);
    }
}

/// <summary>A torch, a lantern, a glowing crystal: it lights what stands near it.</summary>
readonly record struct Lamp(Vector3 Place, Vector3 Colour, float Reach)
{
    public Vector3 On(Vector3 place, Vector3 normal)
    {
        var way = Place - place;
        float near = MathF.Max(0, 1 - way.Length() / Reach);
        return Colour * near * near * (.45f + .55f * MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(way))));
    }
}
