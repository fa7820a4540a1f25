using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

public enum CaptionMotion
{
    /// <summary>Jumps out of a body, rises and fades: numbers.</summary>
    Rise,

    /// <summary>Slams into the picture, stands, and is gone: grades, turns, victory.</summary>
    Slam,
}

/// <summary>A short text in the picture for a moment. It is painted once and then only moved.</summary>
sealed class Caption : IDisposable
{
    private const float RiseSeconds = 1.5f;

    private readonly CaptionMotion motion;
    private readonly float size,
        lean = Dice.From(-.035f, .035f);
    private readonly Texture texture;
    private float age;

    /// <param name="size">Height of its line as a share of the picture.</param>
    public Caption(string text, SKColor colour, float size, CaptionMotion motion, Vector3 place)
    {
        this.motion = motion;
        this.size = size;
        Place = place;
        texture = Paint(text, colour);
    }

    /// <summary>In the world.</summary>
    public Vector3 Place { get; }

    /// <summary>Where in the picture it stands or rises from, if it is not to follow its place.</summary>
    public Vector2? Spot { get; init; }

    /// <summary>How long it stands if it slams.</summary>
    public float SlamSeconds { get; init; }

    public CaptionMotion Motion => motion;
    public bool IsOver => age > (motion == CaptionMotion.Rise ? RiseSeconds : SlamSeconds);

    public void Update(float seconds) => age += seconds;

    /// <summary>Tells the shader where it is now.</summary>
    public void Describe(RenderTarget target, Shader shader, in Camera camera)
    {
        float scale,
            lift,
            alpha;
        var middle = Spot ?? ScreenSpot.Of(camera, target.Width / (float)target.Height, Place) ?? new Vector2(.5f);
        if (motion == CaptionMotion.Rise)
        {
            float share = age / RiseSeconds;
            // Towards the middle of the picture, out of the way of names and bars.
            middle.X = float.Lerp(middle.X, .5f, MathF.Min(1, share * 1.4f) * .45f);
            scale = Pop(age / .2f, .35f, 1.45f);
            lift = .16f * (1 - (1 - share) * (1 - share));
            alpha = MathF.Min(1, (1 - share) * 3);
        }
        else
        {
            scale = Pop(age / .2f, 1.9f, .88f);
            lift = .03f * MathF.Pow(MathF.Max(0, age / SlamSeconds - .75f) * 4, 2);
            alpha = Math.Clamp(MathF.Min(age / .07f, (SlamSeconds - age) / .25f), 0, 1);
        }
        // A long word in a narrow window becomes smaller.
        float line = MathF.Min(target.Height * size, target.Width * (float)texture.Height / texture.Width);
        float height = line * scale,
            width = height * texture.Width / texture.Height;
        // Nothing is cut off at the sides.
        float x = Math.Clamp(
                middle.X * target.Width,
                MathF.Min(width * .45f, target.Width / 2f),
                MathF.Max(target.Width - width * .45f, target.Width / 2f)
            ),
            y = (middle.Y - lift) * target.Height;
        shader.Set("texts", texture);
        shader.Set("middle", new Vector2(x / target.Width * 2 - 1, 1 - y / target.Height * 2));
        shader.Set("reach", new Vector2(width / target.Width, height / target.Height));
        shader.Set("lean", new Vector3(MathF.Cos(lean), MathF.Sin(lean), target.Width / (float)target.Height));
        shader.Set("alpha", alpha);
    }

    public void Dispose() => texture.Dispose();

    /// <summary>From one size over another to the right one.</summary>
    private static float Pop(float share, float first, float over) =>
        share >= 1 ? 1
        : share < .5f ? float.Lerp(first, over, share * 2)
        : float.Lerp(over, 1, share * 2 - 1);

    private static Texture Paint(string text, SKColor colour)
    {
        // A canvas is 1300 units high whatever its picture, so letters that fill it are as large.
        const int Line = 96;
        var style = new TextStyle
        {
            Font = "Changa-ExtraBold",
            Size = 800,
            Color = colour,
            Outline = new SKColor(0x24, 0x10, 0x18),
            OutlineWidth = 95,
            Drop = 28,
        };
        int width = Math.Min(640, 44 + text.Length * 36);
        using var canvas = new Canvas();
        canvas.Add(
            new Label
            {
                Text = text,
                Style = style,
                Wrap = false,
                MinSize = 200,
                Plain = true,
                AnchorMin = Vector2.Zero,
                AnchorMax = Vector2.One,
            }
        );
        using var picture = canvas.ToPicture(width, Line, SKColors.Transparent);
        using var pixmap = picture.PeekPixels();
        var texture = new Texture(width, Line);
        texture.Write<byte>(pixmap.GetPixelSpan());
        return texture;
    }
}
