using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Shows one model after the other against pure red, writes its portraits, and ends after the last.</summary>
public abstract class PortraitGenerator(string filePrefix, double secondsToPose) : Component
{
    private const double SecondsEach = 2;
    private const float Lens = .28f;

    /// <summary>Of the picture's side; the rest is margin.</summary>
    private const float ShareFilled = .92f;

    private static readonly Vector3 back = Vector3.Normalize(new Vector3(0, .21f, -1));

    private readonly FigureStore figures = new();
    private readonly FigureRenderer renderer = new();
    private readonly RenderTarget renderTexture = new(
        new Texture(CutOut.DrawnSize, CutOut.DrawnSize),
        new Texture(CutOut.DrawnSize, CutOut.DrawnSize, TextureFormat.Depth)
    );
    private Actor? spawnedModel;
    private string folder = "";
    private int enemyId;

    protected enum Variant
    {
        Plain,
        Shiny,
        Grey,
        White,
    }

    protected abstract int Count { get; }
    protected abstract Variant[] Variants { get; }

    /// <summary>Runs a generator to its end, on stepped time and without a screen.</summary>
    public static void Generate(ToolSettings settings, string folder)
    {
        using var window = new Window("Portraits", isVisible: false);
        window.NextFrame();
        PortraitGenerator generator =
            settings.tool == ToolName.ScreenshotGenerator ? new ScreenshotGenerator() : new HorseScreenshotGenerator();
        generator.folder = folder;
        generator.enemyId = settings.enemyId;
        using var scene = new HeadlessScene(() => new Node("Portraits") { generator });
        while (!scene.IsOver)
            scene.Step();
        Log.Info($"The portraits of {Math.Max(0, generator.Count - settings.enemyId - 1)} models are in {folder}");
    }

    protected abstract Actor CreateModel(int index, FigureStore figures);

    protected override void OnStart() => Every(SecondsEach, ShowNext, first: SecondsEach);

    protected override void OnFrame() => spawnedModel?.Update(Scene.Clock.FrameSeconds);

    protected override void OnDestroy()
    {
        figures.Clear();
        renderTexture.Dispose();
    }

    private void ShowNext()
    {
        spawnedModel = null;
        figures.Clear();
        if (++enemyId >= Count)
        {
            Scene.Quit();
            return;
        }
        var model = spawnedModel = CreateModel(enemyId, figures);
        model.WaitUntilReady();
        After(secondsToPose, () => TakePictures(model));
    }

    private void TakePictures(Actor model)
    {
        renderTexture.Clear(new Vector4(1, 0, 0, 1));
        renderer.Draw(renderTexture, Frame(model), [model], withShadows: false);
        using var image = renderTexture.Read();
        using var bitmap = SKBitmap.FromImage(image);
        var drawn = bitmap.Pixels;
        foreach (var variant in Variants)
        {
            var (subfolder, ending, colouring) = variant switch
            {
                Variant.Shiny => ("plain", "_s0", CutOut.Colouring.Plain),
                Variant.Grey => ("grey", "_bw", CutOut.Colouring.Grey),
                Variant.White => ("white", "_w", CutOut.Colouring.White),
                _ => ("plain", "", CutOut.Colouring.Plain),
            };
            using var portrait = CutOut.Make(drawn, colouring);
            using var picture = SKImage.FromBitmap(portrait);
            picture.Save(
                Path.Combine(Directory.CreateDirectory(Path.Combine(folder, subfolder)).FullName, $"{filePrefix}{enemyId}{ending}.png")
            );
        }
    }

    /// <summary>Puts the model, as it stands this moment, whole into the middle. Perspective shifts it, so it takes a few tries.</summary>
    private static Camera Frame(Actor model)
    {
        // What would sink into the ground is drawn flat on it.
        var outline = model.Outline().Select(point => point with { Y = MathF.Max(0, point.Y) }).ToList();
        var up = Vector3.Cross(Vector3.UnitX, back);
        var middle = Vector3.UnitY;
        float distance = 30;
        for (int attempt = 0; attempt < 4; attempt++)
        {
            var view = Look().ViewProjection(aspect: 1);
            var spots = outline.Select(point => Vector4.Transform(point, view)).Select(clip => clip.AsVector2() / clip.W).ToList();
            var (least, most) = (spots.Aggregate(Vector2.Min), spots.Aggregate(Vector2.Max));
            var shift = (least + most) / 2 * distance * MathF.Tan(Lens / 2);
            middle += Vector3.UnitX * shift.X + up * shift.Y;
            distance *= MathF.Max(most.X - least.X, most.Y - least.Y) / 2 / ShareFilled;
        }
        return Look();

        Camera Look() => new(middle + back * distance, middle, Lens, distance * .2f, distance * 3);
    }
}
