using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Frame time and managed memory in a corner of the picture: in use, reserved, and the difference, in mebibytes.</summary>
public sealed class FPSDisplay : Label
{
    private const int PixelsFromTop = 150;
    private const long Mebibyte = 1 << 20;

    private float deltaTime;

    private FPSDisplay()
    {
        At = Anchor.Fill;
        Color = SKColors.Red;
        Align = Vector2.Zero;
        Wrap = false;
    }

    /// <summary>On or off. It lies on the canvas itself, so it stays through fights and journeys.</summary>
    public static void Switch(GameController gameController)
    {
        var canvas = gameController.host.Canvas;
        if (canvas.Children.OfType<FPSDisplay>().FirstOrDefault() is { } shown)
            canvas.Remove(shown);
        else
            canvas.Add(new FPSDisplay());
    }

    protected override void Update(float seconds)
    {
        var game = GameController.Current;
        var (width, height) = game.host.ScreenSize;
        float unitsPerPixel = Canvas.Height / height;
        TextSize = height * 2 / 100 * unitsPerPixel;
        Inset = new Edges(width * .33f * unitsPerPixel, PixelsFromTop * unitsPerPixel, 0, (height * .9f - PixelsFromTop) * unitsPerPixel);

        deltaTime += (game.Scene.Clock.RealFrameSeconds - deltaTime) * .1f;
        long allocated = GC.GetTotalMemory(forceFullCollection: false);
        // The runtime counts what it has reserved only when it collects.
        long reserved = Math.Max(allocated, GC.GetGCMemoryInfo().TotalCommittedBytes);
        Text =
            $"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)\n"
            + $"A: {allocated / Mebibyte} R: {reserved / Mebibyte} F: {(reserved - allocated) / Mebibyte}";
    }
}
