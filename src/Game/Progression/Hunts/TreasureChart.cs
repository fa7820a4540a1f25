using SkiaSharp;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// The land around a treasure as an old chart, north up: inked roads, houses, water and trees on stained paper, and a red cross.
/// </summary>
public sealed class TreasureChart
{
    public const int Pixels = 512;

    private const int RowsAtOnce = 32,
        TreeSpacing = 17;
    private const float Middle = Pixels / 2f,
        ShareOfTile = 0.46f;

    private static readonly Vector3 paper = new(236, 216, 168),
        stain = new(170, 122, 66),
        ink = new(74, 48, 28);
    private static readonly Vector3 road = new(250, 238, 204),
        water = new(142, 176, 170),
        roof = new(178, 112, 74);
    private static readonly SKColor inkColour = new(74, 48, 28),
        leafColour = new(150, 158, 96),
        paperColour = new(244, 228, 186),
        crossColour = new(190, 36, 32);

    private readonly LandTile tile;
    private readonly Vector3 treasure;
    private readonly float metresPerPixel;
    private readonly Vector4[] ground = new Vector4[Pixels * Pixels];
    private readonly SKPoint[] trees;
    private int surveyedRows;

    public TreasureChart(LandTile tile, Vector3 treasure)
    {
        this.tile = tile;
        this.treasure = treasure;
        metresPerPixel = tile.Size * ShareOfTile / Pixels;
        trees =
        [
            .. tile.FindTrees()
                .Select(tree => new SKPoint(
                    Middle + (tree.X - treasure.X) / metresPerPixel,
                    Middle - (tree.Z - treasure.Z) / metresPerPixel
                ))
                .Where(spot => spot is { X: > 0 and < Pixels, Y: > 0 and < Pixels })
                .DistinctBy(spot => ((int)spot.X / TreeSpacing, (int)spot.Y / TreeSpacing))
                .OrderBy(spot => spot.Y),
        ];
    }

    public bool IsSurveyed => surveyedRows == Pixels;

    /// <summary>Copies the next strip of the land. On the main thread, which owns the tile.</summary>
    public void SurveyMore()
    {
        for (int end = surveyedRows + RowsAtOnce; surveyedRows < end; surveyedRows++)
        for (int x = 0; x < Pixels; x++)
            ground[surveyedRows * Pixels + x] =
                tile.RoomAt(treasure + new Vector3(x - Middle, 0, Middle - surveyedRows) * metresPerPixel) / metresPerPixel;
    }

    /// <summary>Draws the chart and stores it as a PNG, whole or not at all. On any thread.</summary>
    public void Save(string path)
    {
        var pixels = new SKColor[ground.Length];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = ColourAt(i % Pixels, i / Pixels, ground[i]);
        using var bitmap = new SKBitmap(Pixels, Pixels) { Pixels = pixels };
        using (var canvas = new SKCanvas(bitmap))
        {
            DrawTrees(canvas);
            DrawCross(canvas);
            DrawFrame(canvas);
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path + ".new", png.Span);
        BusyFile.Await(() => File.Move(path + ".new", path, overwrite: true));
    }

    /// <param name="inside">Pixels inside the nearest road, path, water and house; negative outside.</param>
    private static SKColor ColourAt(int x, int y, Vector4 inside)
    {
        float ripple = MathF.Max(
            Line(inside.Z - 4, .5f),
            Line((y + 2 * MathF.Sin(x * .35f)) % 14 - 7, .5f) * Within(inside.Z - 8) * Within(Blot(x * 5, y * 9) * 4)
        );
        var colour = Vector3.Lerp(paper, water, Within(inside.Z));
        colour = Vector3.Lerp(colour, ink, MathF.Max(Line(inside.Z, .9f), ripple * .4f));

        float way = MathF.Max(inside.X, inside.Y);
        colour = Vector3.Lerp(Vector3.Lerp(colour, road, Within(way)), ink, Line(way + .5f, inside.X >= inside.Y ? .7f : .35f) * .85f);
        colour = Vector3.Lerp(colour, roof * ((x + y) % 4 == 0 ? .78f : 1), Within(inside.W));
        colour = Vector3.Lerp(colour, ink, Line(inside.W, .7f));

        // Age: blotches, two folds, and edges browned by many hands.
        float toEdge = Middle - MathF.Max(MathF.Abs(x - Middle), MathF.Abs(y - Middle));
        float folds = MathF.Max(Line(x - Pixels / 3f, 1), Line(y - Pixels * .64f, 1));
        float age =
            .1f + .09f * Blot(x, y) + .03f * Blot(y * 7, x * 7) + .16f * folds + .7f * MathF.Exp(-toEdge / (20 + 8 * Blot(y * 2, x * 2)));
        colour *= Vector3.Lerp(Vector3.One, stain / paper, Math.Clamp(age, 0, 1));
        return new SKColor((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
    }

    private static float Within(float pixels) => Math.Clamp(pixels + .5f, 0, 1);

    private static float Line(float pixelsAway, float halfWidth) => Within(halfWidth - MathF.Abs(pixelsAway));

    /// <summary>Soft unevenness from -1 to 1.</summary>
    private static float Blot(float x, float y) =>
        (MathF.Sin(x * .021f + 2 * MathF.Sin(y * .017f)) + MathF.Sin(y * .033f + 2 * MathF.Sin(x * .027f + 1))) / 2;

    private static SKPaint Pen(SKColor colour, float width = 0) =>
        new()
        {
            IsAntialias = true,
            Color = colour,
            Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
        };

    private void DrawTrees(SKCanvas canvas)
    {
        using SKPaint outline = Pen(inkColour.WithAlpha(190), 1.2f),
            leaves = Pen(leafColour);
        foreach (var foot in trees)
        {
            canvas.DrawOval(foot.X, foot.Y - 8, 5, 6, leaves);
            canvas.DrawOval(foot.X, foot.Y - 8, 5, 6, outline);
            canvas.DrawLine(foot.X, foot.Y - 6, foot.X, foot.Y + 1, outline);
        }
    }

    private static void DrawCross(SKCanvas canvas)
    {
        using SKPaint halo = Pen(paperColour, 17),
            red = Pen(crossColour, 10),
            ring = Pen(crossColour, 3);
        using var cross = SKPath.ParseSvgPathData($"M{Middle - 21} {Middle - 23} q16 26 43 44 M{Middle + 22} {Middle - 22} q-26 18 -43 45");
        using var dashes = ring.PathEffect = SKPathEffect.CreateDash([9, 10], 0);
        canvas.DrawPath(cross, halo);
        canvas.DrawPath(cross, red);
        canvas.DrawCircle(Middle, Middle, 52, ring);
    }

    /// <summary>A double border, and a wind rose whose red point shows north.</summary>
    private static void DrawFrame(SKCanvas canvas)
    {
        using SKPaint thick = Pen(inkColour, 3),
            thin = Pen(inkColour, 1.2f),
            dark = Pen(inkColour),
            light = Pen(paperColour),
            red = Pen(crossColour);
        canvas.DrawRect(12, 12, Pixels - 24, Pixels - 24, thick);
        canvas.DrawRect(18, 18, Pixels - 36, Pixels - 36, thin);

        canvas.Translate(Pixels - 76, Pixels - 76);
        canvas.DrawCircle(0, 0, 32, light);
        canvas.DrawCircle(0, 0, 32, thin);
        using SKPath half = SKPath.ParseSvgPathData("M0 0 L0 -48 L9 -9 Z"),
            point = SKPath.ParseSvgPathData("M0 0 L-9 -9 L0 -48 L9 -9 Z");
        for (int i = 0; i < 4; i++)
        {
            canvas.DrawPath(point, i == 0 ? red : light);
            canvas.DrawPath(half, i == 0 ? red : dark);
            canvas.DrawPath(point, thin);
            canvas.RotateDegrees(90);
        }
    }
}
