using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vornhollow.Engine.Tests;

public unsafe class WindowTests
{
    public const string TitleArgument = "--title";

    /// <summary>Elsewhere the system places the window. A process has one window, and the tests draw into theirs.</summary>
    [Test, Platform("Win")]
    public void TheTitleBarOfAHighWindowCanBeGrasped()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(WindowTests).Assembly.Location, TitleArgument])
        {
            RedirectStandardOutput = true,
        };
        using var program = Process.Start(start)!;
        Assert.That(program.StandardOutput.ReadToEnd().Trim(), Is.EqualTo("0"));
        program.WaitForExit();
    }

    public static void TellHiddenTitle()
    {
        using var window = new Window("Tests", 5000, 5000);
        var opened = SDL_GL_GetCurrentWindow();
        int titleBar,
            y;
        SDL_Rect screen;
        SDL_GetWindowBordersSize(opened, &titleBar, null, null, null);
        SDL_GetWindowPosition(opened, null, &y);
        SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(opened), &screen);
        Console.WriteLine(Math.Max(0, screen.y + titleBar - y));
    }
}
