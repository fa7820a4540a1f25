namespace Vornhollow.Desktop;

/// <summary>The still title picture, from the moment the window opens. The game's first frame shows the same, and takes its place.</summary>
static class LaunchOverlay
{
    public static void Show(Window window, bool isMaximised, bool fillsScreen)
    {
        using var canvas = new Canvas();
        canvas.Add(ScreenLoader.Load<TitlePainting>());
        canvas.Refresh(window.Picture.Width, window.Picture.Height, seconds: 0);
        window.Open(isMaximised, fillsScreen);
        if (isMaximised || fillsScreen)
            canvas.Refresh(window.Picture.Width, window.Picture.Height, seconds: 0);
        window.Picture.Clear(new Vector4(0, 0, 0, 1));
        canvas.DrawOnto(window.Picture);
        window.Present();
    }
}
