using SkiaSharp;

namespace Vornhollow.Engine.Tests;

public class PixelPictureTests
{
    private const int Width = 300,
        Height = 650;

    /// <summary>Shades of 255.</summary>
    private const int Unseen = 2;

    /// <summary>For the card everything new is painted at the same time, and a screen that grows is a picture of its own.</summary>
    [Test]
    public void OnTheGraphicsCardAScreenLooksAsItDoesWithoutOne()
    {
        var screen = new Screen
        {
            SizeDelta = new Vector2(500, 900),
            Flow = Flow.Grid,
            Cell = new Vector2(100, 130),
        };
        foreach (var look in Theme.Looks.Values)
            screen.Add(new Widget { Look = look });
        screen.Add(new Icon { Symbol = "crossed-swords" });
        using var canvas = new Canvas();
        canvas.Add(screen);
        using var picture = TestWindow.NewPicture(Width, Height);

        screen.Appear();
        foreach (float seconds in (float[])[0, .05f, .1f])
            canvas.Refresh(Width, Height, seconds);
        picture.Clear();
        canvas.DrawOnto(picture);
        using var shown = picture.Read();
        using var expected = canvas.ToPicture(Width, Height, SKColors.Transparent);
        Assert.That(BytesOf(shown), Is.EqualTo(BytesOf(expected)).Within(Unseen));
    }

    private static byte[] BytesOf(SKImage image) => image.PeekPixels().GetPixelSpan().ToArray();
}
