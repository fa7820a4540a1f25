namespace Vornhollow.Engine;

/// <summary>How a creature's body changes its cry: big ones are lower and slower. Fall bends the end of each voice.</summary>
readonly record struct Body(float Pitch, float Mouth, float Time, float Fall)
{
    public static readonly Body Usual = new(1, 1, 1, 1);

    /// <param name="size">The creature's height in metres.</param>
    /// <param name="character">Any number that belongs to the creature: two of the same size still differ a little.</param>
    public static Body Of(float size, int character, CryMood mood)
    {
        var dice = new Noise((uint)character);
        float height = Math.Clamp(size, .2f, 12);
        float pitch = MathF.Pow(height, -.4f) * dice.Between(.8f, 1.25f);
        float mouth = MathF.Pow(height, -.4f) * dice.Between(.75f, 1.35f);
        float time = MathF.Pow(height, .25f) * dice.Between(.8f, 1.25f);
        return mood switch
        {
            CryMood.Hurt => new Body(pitch * 1.2f, mouth * 1.1f, time * .65f, .9f),
            CryMood.Dying => new Body(pitch * .95f, mouth * .9f, time * 1.6f, .55f),
            _ => new Body(pitch, mouth, time, 1),
        };
    }
}

public enum CryMood
{
    Attacking,
    Hurt,
    Dying,
}
