using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>
/// Lies over scenery and figures alike, under everything that shines: the dark of the night and the
/// coloured flash when the player is hurt or a spell takes hold.
/// </summary>
sealed class Veil : IDisposable
{
    private const float Rise = .3f,
        Hold = .1f,
        Fall = .3f,
        Strongest = .25f;

    private readonly Shader shader = Shader.Load<Veil>("veil");
    private Vector3 flash;
    private float age = float.PositiveInfinity;

    /// <summary>A new flash takes the place of a running one and begins from nothing.</summary>
    public void Flash(Vector3 colour)
    {
        flash = colour;
        age = 0;
    }

    /// <summary>The whole picture lights up at once and fades: for the greatest blows.</summary>
    public void Blink(Vector3 colour)
    {
        flash = colour;
        age = Rise + Hold;
    }

    public void Update(float seconds) => age += seconds;

    public void Draw(RenderTarget target, Vector4 dark)
    {
        float strength = age < Rise ? age / Rise : Math.Clamp(1 - (age - Rise - Hold) / Fall, 0, 1);
        if (strength == 0 && dark.W == 0)
            return;
        shader.Set("dark", dark);
        shader.Set("flash", new Vector4(flash, strength * Strongest));
        target.Fill(shader, new DrawState(Blend.Premultiplied, Depth.Ignore, Cull.None));
    }

    public void Dispose() => shader.Dispose();
}
