using System.Diagnostics;
using SkiaSharp;

namespace Vornhollow.Play.Tests;

/// <summary>The real window while things go wrong with it. It prints what it sees.</summary>
sealed class RoughWindow(GameWindow game)
{
    public const string Argument = "--rough";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    public void Play()
    {
        Until(() => GameController.Current is { IsLoading: false, hudVC.defaultHudNode.Active: true });
        string window = XDoTool.Run($"search --sync --onlyvisible --pid {Environment.ProcessId}");
        var (width, height) = (game.Window.Picture.Width, game.Window.Picture.Height);

        // There is no window manager here that would keep to the smallest size.
        foreach (var size in ((int, int)[])[(width, 1), (1, height), (3, 3), (64, 64), (width, 64), (width, height)])
        {
            XDoTool.Run($"windowsize {window} {size.Item1} {size.Item2}");
            Until(() => (game.Window.Picture.Width, game.Window.Picture.Height) == size);
            PlayFrame();
        }
        Console.WriteLine($"after shrinking: {Describe()}");

        var host = game.Hosting.Host;
        host.View = new BrokenWorld(host.View!.Camera);
        PlayFrame();
        PlayFrame();
        Console.WriteLine($"without a world: {Describe()}");
    }

    private string Describe()
    {
        using var image = game.Window.Picture.Read();
        using var bitmap = SKBitmap.FromImage(image);
        var pixels = bitmap.Pixels;
        return (pixels.Count(pixel => pixel.Red + pixel.Green + pixel.Blue > 60) * 100 / pixels.Length) switch
        {
            < 2 => "black",
            < 50 => "only the interface",
            _ => "the map",
        };
    }

    private void Until(Func<bool> isTrue)
    {
        for (var clock = Stopwatch.StartNew(); !isTrue(); PlayFrame())
            if (clock.Elapsed > Patience)
                throw new TimeoutException();
    }

    private void PlayFrame()
    {
        game.Window.Present();
        game.Window.NextFrame();
        game.Frame();
    }

    private sealed class BrokenWorld(Camera camera) : IWorldView
    {
        public Camera Camera => camera;

        public void Draw(RenderTarget target) => throw new InvalidDataException("The world is broken");
    }
}
