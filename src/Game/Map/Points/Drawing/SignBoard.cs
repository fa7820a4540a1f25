using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// Shows small rows over the 3D picture. Each look is painted once and then only placed, so signs that move
/// with the camera cost the canvas nothing.
/// </summary>
/// <param name="fill">Makes the row show one look.</param>
public sealed class SignBoard<TRow, TLook>(Action<TRow, TLook> fill)
    where TRow : Widget
    where TLook : notnull
{
    private const int MostKept = 128,
        MostPaintedAFrame = 3;

    /// <summary>Painted larger than shown, because signs grow under the pointer.</summary>
    private const float Oversize = 1.5f;

    private readonly Dictionary<TLook, (Texture Picture, Vector2 FromFoot)> pictures = [];
    private readonly HashSet<TLook> shownLast = [];
    private readonly Shader shader = Shader.Load<POIRoot>("sign");
    private readonly Mesh square = new(new VertexBuffer<SignCorner>([new(0, 0), new(1, 0), new(1, 1), new(0, 1)]), [0, 1, 2, 0, 2, 3]);
    private RenderTarget target = null!;
    private (int Height, Language? Language) paintedFor;
    private int paintedThisFrame;

    /// <summary>Once a frame, before the first sign.</summary>
    public void Begin(RenderTarget onto)
    {
        bool areAllStale = paintedFor != (onto.Height, Texts.Language);
        if (areAllStale || pictures.Count > MostKept)
            foreach (var (look, (picture, _)) in pictures)
                if ((areAllStale || !shownLast.Contains(look)) && pictures.Remove(look))
                    picture.Dispose();
        shownLast.Clear();
        target = onto;
        paintedFor = (onto.Height, Texts.Language);
        paintedThisFrame = 0;
    }

    /// <summary>False while its picture waits to be painted.</summary>
    /// <param name="foot">The middle of its lower edge, in pixels.</param>
    public bool Draw(TLook look, Vector2 foot, float scale, float alpha)
    {
        if (!pictures.TryGetValue(look, out var painted))
        {
            if (++paintedThisFrame > MostPaintedAFrame)
                return false;
            pictures[look] = painted = Paint(look);
        }
        var (picture, fromFoot) = painted;
        shownLast.Add(look);
        scale /= Oversize;
        Vector2 screen = new(target.Width, target.Height),
            corner = (foot + fromFoot * scale) / screen,
            size = new Vector2(picture.Width, picture.Height) * scale / screen;
        shader.Set("place", new Vector4(corner, size.X, size.Y));
        shader.Set("alpha", alpha);
        shader.Set("picture", picture);
        target.Draw(square, shader, DrawState.Overlay);
        return true;
    }

    private (Texture Picture, Vector2 FromFoot) Paint(TLook look)
    {
        var row = ScreenLoader.Load<TRow>();
        var pixels = row.SizeDelta * target.Height / Canvas.Height * Oversize;
        // A canvas is always equally high, so the row is enlarged until it fills it.
        row.At = Anchor.Center;
        row.LocalScale = new Vector2(Canvas.Height / row.SizeDelta.Y);
        using var canvas = new Canvas();
        canvas.Add(row);
        fill(row, look);

        using var painted = canvas.ToPicture((int)pixels.X, (int)pixels.Y, SKColors.Transparent);
        using var whole = painted.PeekPixels();
        var inked = FindInk(whole.GetPixelSpan<uint>(), painted.Width, painted.Height);
        using var kept = painted.Subset(inked);
        using var texels = kept.PeekPixels();
        var picture = new Texture(kept.Width, kept.Height, filter: TextureFilter.Mipmapped);
        picture.Write<byte>(texels.GetPixelSpan());
        return (picture, new Vector2(inked.Left - painted.Width / 2f, inked.Top - painted.Height));
    }

    /// <summary>A pin has room for a long name and is mostly empty; only the part with something on it is kept and drawn.</summary>
    private static SKRectI FindInk(ReadOnlySpan<uint> texels, int width, int height)
    {
        const int Margin = 6; // small mipmaps blur the edge outwards
        SKRectI? found = null;
        for (int y = 0; y < height; y++)
        {
            var line = texels.Slice(y * width, width);
            if (line.IndexOfAnyExcept(0u) is not (>= 0 and var left))
                continue;
            var row = new SKRectI(left, y, line.LastIndexOfAnyExcept(0u) + 1, y + 1);
            found = found is { } above ? SKRectI.Union(above, row) : row;
        }
        var inked = found ?? default;
        inked.Inflate(Margin, Margin);
        return SKRectI.Intersect(inked, new SKRectI(0, 0, width, height));
    }
}

readonly record struct SignCorner(float X, float Y) : IVertex
{
    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float2 };
}
