using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>
/// How the moving ring meets the golden one: a sword's grows into it, a bow's closes on the middle, a spell sinks onto it.
/// </summary>
public enum TimingStyle
{
    Blade,
    Bow,
    Spell,
}

/// <summary>
/// The ring over an opponent by which the player times a blow. Its value runs from 0, a miss, to 1, perfect; from
/// <see cref="Perfect"/> on it lies in the gold.
/// </summary>
public sealed class TimingCircle : IDisposable
{
    public const float Perfect = .9f;

    private const float Diameter = .235f,
        AfterGlow = .32f;

    private readonly Shader shader = Shader.Load<TimingCircle>("timing");
    private float shown,
        heat,
        released = float.PositiveInfinity,
        time;

    /// <summary>Where the moving ring is.</summary>
    public float Value { get; set; }
    public TimingStyle Style { get; private set; }
    public bool IsOpen { get; private set; }

    internal Vector3 Place { get; set; }

    public void Open(TimingStyle style)
    {
        Style = style;
        IsOpen = true;
        Value = 0;
        shown = 0;
        heat = 0;
        time = 0;
        released = float.PositiveInfinity;
    }

    /// <summary>The player has let go: the rings stay for a moment and tell how well.</summary>
    public void Release()
    {
        IsOpen = false;
        released = 0;
    }

    public void Close()
    {
        IsOpen = false;
        released = float.PositiveInfinity;
    }

    public void Dispose() => shader.Dispose();

    internal void Update(float seconds)
    {
        time += seconds;
        released += seconds;
        shown = MathF.Min(1, shown + seconds / .12f);
        // Lights up at once and cools slowly, so that even a fast ring is seen to pass the gold.
        heat = IsOpen && Value >= Perfect ? 1 : MathF.Max(0, heat - (IsOpen ? seconds * 5 : 0));
    }

    internal void Draw(RenderTarget target, in Camera camera, bool isCentred)
    {
        if (!IsOpen && released > AfterGlow)
            return;
        var spot = isCentred
            ? new Vector2(.5f, ScreenSpot.HeightInView(camera, Place))
            : ScreenSpot.Of(camera, target.Width / (float)target.Height, Place) ?? new Vector2(.5f);
        float side = target.Height * Diameter,
            x = spot.X * target.Width,
            y = spot.Y * target.Height;
        // The whole ring stays inside the picture, if it is wide enough.
        x = Math.Clamp(x, side * .44f, MathF.Max(side * .44f, target.Width - side * .44f));
        var area = new SkiaSharp.SKRectI((int)(x - side / 2), (int)(y - side / 2), (int)(x + side / 2), (int)(y + side / 2));
        shader.Set("style", (float)Style);
        shader.Set("value", Math.Clamp(Value, 0, 1));
        shader.Set("shown", shown);
        shader.Set("heat", heat);
        shader.Set("released", IsOpen ? 0 : released / AfterGlow);
        shader.Set("time", time);
        target.Fill(shader, DrawState.Overlay with { Viewport = area, Scissor = area });
    }
}
