namespace Vornhollow.Play.Tests;

/// <summary>The real window at one start after the other. It prints its size each time.</summary>
static class ResizedWindow
{
    public const string Argument = "--resized";

    public static int OpenOften(Options options)
    {
        var unnamed = options with { Size = null };
        GameWindow.Run(unnamed, game => Resize(game.Window, 500, 700));
        GameWindow.Run(unnamed, game => Tell(game.Window));
        GameWindow.Run(options, game => Tell(game.Window));
        return GameWindow.Run(unnamed, game => Tell(game.Window));
    }

    private static void Resize(Window window, int width, int height)
    {
        Tell(window);
        string id = XDoTool.Run($"search --sync --onlyvisible --pid {Environment.ProcessId}");
        XDoTool.Run($"windowsize {id} {width} {height}");
        while (window.Picture.Width != width)
            window.NextFrame();
    }

    private static void Tell(Window window) => Console.WriteLine($"{window.Picture.Width}x{window.Picture.Height}");
}
