using SkiaSharp;
using static Vornhollow.Arena.RoomLayout;

namespace Vornhollow.Arena;

/// <summary>Paints the living room's floor as one picture: boards, the rug, soft shadows and the sun from the window.</summary>
static class RoomFloor
{
    public const int Width = 1280,
        Height = 1536;

    public const float BoardWidth = .2f;

    private static readonly SKColor teal = new(0xFF5C9C9C),
        deep = new(0xFF437C86),
        cream = new(0xFFEFDFB8),
        rust = new(0xFFC8643F);

    public static byte[] Paint()
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Scale(Width / Living.Size.X);
        canvas.Translate(-Living.Min.X, -Living.Min.Z);
        PaintBoards(canvas, paint);
        PaintRug(canvas, paint);
        PaintLight(canvas, paint);
        return picture.Bytes;
    }

    private static SKRect FromAbove(Box box, float margin = 0) =>
        new(box.Min.X - margin, box.Min.Z - margin, box.Max.X + margin, box.Max.Z + margin);

    private static void PaintBoards(SKCanvas canvas, SKPaint paint)
    {
        const float Length = 1.5f,
            Gap = .007f;
        var random = new Random(3);
        canvas.Clear(new SKColor(0xFF7A4E2E));
        for (float x = Living.Min.X; x < Living.Max.X; x += BoardWidth)
        for (float z = Living.Min.Z - random.NextSingle() * Length; z < Living.Max.Z; z += Length)
        {
            paint.Color = Ground.ToColor(new Vector3(.78f, .57f, .36f) * (.92f + .15f * random.NextSingle()));
            canvas.DrawRect(x, z, BoardWidth - Gap, Length - Gap, paint);
            paint.Color = new SKColor(0x1C6A3C1C);
            for (int grain = 0; grain < 7; grain++)
                canvas.DrawOval(x + .02f + random.NextSingle() * .16f, z + .35f + random.NextSingle() * .8f, .004f, .33f, paint);
        }
    }

    private static void PaintRug(SKCanvas canvas, SKPaint paint)
    {
        paint.Color = cream;
        for (float x = Rug.Min.X + .02f; x < Rug.Max.X - .02f; x += .035f)
            canvas.DrawRect(x, Rug.Min.Z - .07f, .016f, Rug.Size.Z + .14f, paint);
        foreach (var (inset, colour) in new[] { (0, deep), (.05f, cream), (.08f, rust), (.26f, cream), (.29f, teal) })
        {
            paint.Color = colour;
            canvas.DrawRect(FromAbove(Rug, -inset), paint);
        }

        var border = FromAbove(Rug, -.17f);
        for (int i = 0; i <= 12; i++)
        {
            float x = float.Lerp(border.Left, border.Right, i / 12f),
                z = float.Lerp(border.Top, border.Bottom, i / 12f);
            foreach (var spot in new SKPoint[] { new(x, border.Top), new(x, border.Bottom), new(border.Left, z), new(border.Right, z) })
                Diamond(spot, .04f, cream);
        }
        foreach (var (reach, colour) in new[] { (.54f, deep), (.5f, teal), (.36f, cream), (.34f, deep), (.2f, teal), (.09f, rust) })
            Diamond(new SKPoint(Rug.Foot.X, Rug.Foot.Z), reach, colour);
        foreach (int x in (int[])[-1, 1])
        foreach (int z in (int[])[-1, 1])
        {
            var corner = new SKPoint(Rug.Foot.X + x * .6f, Rug.Foot.Z + z * .76f);
            Diamond(corner, .1f, cream);
            Diamond(corner, .075f, rust);
        }

        paint.Color = new SKColor(0x10000000);
        for (float z = Rug.Min.Z; z < Rug.Max.Z; z += .024f)
            canvas.DrawRect(Rug.Min.X, z, Rug.Size.X, .01f, paint);

        void Diamond(SKPoint middle, float reach, SKColor colour)
        {
            paint.Color = colour;
            canvas.Save();
            canvas.RotateDegrees(45, middle.X, middle.Y);
            canvas.DrawRect(middle.X - reach, middle.Y - reach, reach * 2, reach * 2, paint);
            canvas.Restore();
        }
    }

    private static void PaintLight(SKCanvas canvas, SKPaint paint)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .09f);
        using var crisp = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .018f);
        paint.MaskFilter = soft;
        paint.Color = new SKColor(0x60281828);
        foreach (var solid in Furniture.Concat(Walls))
            canvas.DrawRoundRect(FromAbove(solid, solid == Plant || solid == RoomLayout.Lamp ? -.03f : .04f), .1f, .1f, paint);
        canvas.DrawRect(Living.Min.X - 1, Living.Min.Z, 1.05f, Living.Size.Z, paint);
        canvas.DrawRect(Living.Max.X - .05f, Living.Min.Z, 1, Living.Size.Z, paint);
        canvas.DrawRect(Living.Min.X, Living.Min.Z - 1, Living.Size.X, 1.05f, paint);

        // The four panes, thrown at a slant over the sofa.
        paint.MaskFilter = crisp;
        paint.BlendMode = SKBlendMode.Plus;
        paint.Color = new SKColor(0xFF2E2814);
        canvas.Translate(Window.Foot.X + .35f, .95f);
        canvas.Skew(-.25f, 0);
        foreach (float x in (float[])[-.68f, .04f])
        foreach (float z in (float[])[-.75f, .04f])
            canvas.DrawRect(x, z, .64f, .71f, paint);
    }
}
