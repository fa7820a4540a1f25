namespace Vornhollow.Arena;

/// <summary>What the sky does over a place, each from 0 to 1.</summary>
/// <param name="Cover">How much of the sky is clouds, beyond the few of a fine day.</param>
public readonly record struct StageWeather(float Cover, float Rain, float Snow)
{
    private static readonly Vector3 cloudGrey = new(.62f, .68f, .74f),
        gloom = new(.16f, .22f, .32f);

    /// <summary>Clouds close over sun and stars, and the land lies in their shade.</summary>
    internal Light Over(Light light)
    {
        if (Cover <= 0)
            return light;
        // At night the veil is there already, and the clouds are as dark as the sky.
        var grey = cloudGrey * MathF.Min(1, light.SkyHigh.Length() + .1f);
        float shade = (Rain > 0 ? .26f : .14f) * Cover;
        return light with
        {
            SkyLow = Vector3.Lerp(light.SkyLow, grey * 1.1f, Cover * .85f),
            SkyHigh = Vector3.Lerp(light.SkyHigh, grey * .85f, Cover * .85f),
            Clouds = new Vector4(Vector3.Lerp(light.Clouds.AsVector3(), grey * 1.15f, Cover), light.Clouds.W),
            Stars = light.Stars * (1 - Cover),
            Disc = Cover > .6f ? default : light.Disc,
            Veil = light.Veil.W > 0 ? light.Veil with { W = light.Veil.W + shade * .4f } : new Vector4(gloom, shade),
        };
    }
}
