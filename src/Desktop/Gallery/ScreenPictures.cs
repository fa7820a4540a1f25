using System.Reflection;
using SkiaSharp;

namespace Vornhollow.Desktop;

/// <summary>Every sample of every screen and row, each in a new game of its own, which the sample may change as it likes.</summary>
sealed class ScreenPictures(Window window, Options options, string folder)
{
    private const float FrameSeconds = .04f,
        TextFrameSeconds = .25f;
    private const int FewestFrames = 40,
        FramesForTexts = 8;

    /// <summary>An upright window, the same on a screen of 1366 × 768, and that screen filled.</summary>
    private static readonly SKSizeI[] textSizes = [new(450, 975), new(450, 688), new(1366, 768)];

    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(30);
    private static readonly long ServerTime = TimeUtil.GetUnixTime(new DateTime(2026, 5, 14, 12, 0, 0));

    private readonly List<(string Name, SKImage Picture)> pictures = [];
    private readonly List<string> mistakes = [];
    private readonly IReadOnlyList<Type> classes = ScreenCheck.ClassesWithFile(typeof(Hud).Assembly);

    // The player's own folder is never touched.
    private readonly string dataFolder = Path.Combine(folder, ".game");

    /// <summary>Files that do not load, samples that fail, texts that are hard to read.</summary>
    public IReadOnlyList<string> Mistakes => mistakes;

    public void DrawAll()
    {
        foreach (var type in classes)
            TryDraw(type.Name);
        ContactSheet.Of(pictures).Save(Path.Combine(folder, "contact-sheet.png"));
    }

    public void DrawScripts()
    {
        using var game = StartNewGame();
        ScriptPictures.Draw(game, Path.Combine(folder, "scripts.png"));
    }

    /// <summary>The headers of all themes on one sheet.</summary>
    public void DrawEvents()
    {
        using var game = StartNewGame();
        var headers = new List<(string, SKImage)>();
        foreach (var theme in game.gameController.liveEventsController.liveEventThemes)
        {
            using var sample = new Sample(typeof(LiveEventAnnouncementVC), Sample.FillersOf(typeof(LiveEventAnnouncementVC))[0]);
            var poster = (LiveEventAnnouncementVC)sample.Widget;
            poster.Setup(theme);
            using var picture = Take(game, sample);
            headers.Add(($"{theme.liveEventThemeType}", picture.Subset(SKRectI.Round(poster.stage.modelView.PixelRect))));
        }
        ContactSheet.Of(headers).Save(Path.Combine(folder, "events.png"));
    }

    /// <summary>Lays every screen out in every language, without painting: 20 languages in the time of one.</summary>
    public void CheckTexts()
    {
        IReadOnlyList<Language> languages = options.GalleryLanguage is { } only ? [only] : Language.All;
        foreach (var type in classes)
        foreach (var fill in Sample.FillersOf(type))
        {
            using var game = StartNewGame();
            foreach (var language in languages)
            foreach (var size in textSizes)
            {
                Texts.Use(language);
                using var sample = new Sample(type, fill, size);
                (sample.Widget as ViewController)?.Show(animate: false, newlyPresented: true);
                for (int frame = 0; frame < FramesForTexts; frame++)
                {
                    game.Scene.Step(seconds: TextFrameSeconds);
                    sample.Advance(TextFrameSeconds);
                }
                mistakes.AddRange(sample.FindMisfits().Select(text => $"{language.Code} {size.Width}x{size.Height} {sample.Name}: {text}"));
            }
        }
    }

    public bool TryDraw(string name)
    {
        if (classes.FirstOrDefault(type => type.Name == name) is not { } type)
            return false;
        foreach (var fill in Sample.FillersOf(type))
        {
            try
            {
                Draw(type, fill);
            }
            catch (Exception e)
            {
                mistakes.Add($"{type.Name}: {(e is ContentException ? e.Message : e)}");
            }
        }
        return true;
    }

    private void Draw(Type type, MethodInfo? fill)
    {
        using var game = StartNewGame();
        Texts.Use(options.GalleryLanguage ?? Language.English);

        var (width, height) = options.Size ?? Options.PictureSize;
        using var sample = new Sample(type, fill, new SKSizeI(width, height));
        var picture = Take(game, sample);
        picture.Save(Path.Combine(folder, $"{sample.Name}.png"));
        pictures.Add((sample.Name, picture));
        mistakes.AddRange(sample.FindWeakTexts().Select(text => $"{sample.Name}: {text}"));
    }

    private SKImage Take(HeadlessGame game, Sample sample)
    {
        var screen = sample.Widget as ViewController;
        screen?.Show(animate: false, newlyPresented: true);
        var end = DateTime.UtcNow + LongestWait;
        for (
            int frame = 0;
            frame < FewestFrames || !(game.Host.Sprites.IsSettled && game.Host.Figures.IsIdle) && DateTime.UtcNow < end;
            frame++
        )
        {
            if (frame >= FewestFrames)
                Thread.Sleep(10);
            game.Scene.Step(seconds: FrameSeconds);
            sample.Advance(FrameSeconds);
        }

        sample.Advance(FrameSeconds);
        using var smooth = RenderTarget.WithSmoothEdges(window.Picture.Width, window.Picture.Height);
        // Creatures' places come with the second frame.
        screen?.DrawModels(smooth);
        smooth.Clear(new Vector4(Sample.Background.Red, Sample.Background.Green, Sample.Background.Blue, 255) / 255);
        screen?.DrawModels(smooth);
        smooth.CopyTo(window.Picture);
        using var models = window.Picture.Read();
        return sample.ToPicture(screen == null ? null : models);
    }

    private HeadlessGame StartNewGame()
    {
        ForgetAllButCache();
        RandomUtil.Seed(1);
        var game = new HeadlessGame(options with { DataFolder = dataFolder }, window);
        game.Start(ServerTime);
        return game;
    }

    private void ForgetAllButCache()
    {
        foreach (var entry in Directory.CreateDirectory(dataFolder).GetFileSystemInfos().Where(entry => entry.Name != "cache"))
        {
            if (entry is DirectoryInfo subfolder)
                subfolder.Delete(recursive: true);
            else
                entry.Delete();
        }
    }
}
