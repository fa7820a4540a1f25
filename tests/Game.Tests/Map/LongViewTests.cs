using SkiaSharp;
using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class LongViewTests
{
    /// <summary>The clock that the shaders go by must begin anew now and then, or it would grow coarse.</summary>
    [Test]
    public void TheCloudsDoNotJumpForWhoeverLooksAtTheMapForHours()
    {
        const int PlainToSee = 60;
        using var window = new Window("Tests", 180, 390, isVisible: false);
        using var game = new TestGame(window: window);
        game.LoadMap();
        foreach (double second in (double[])[3600, WorldRenderer.Cycle])
        {
            var (before, after) = (TakePicture(second - .02), TakePicture(second + .02));
            int changed = before.Zip(after).Count(pixel => Math.Abs(pixel.First.Red - pixel.Second.Red) > PlainToSee);
            Assert.That(changed, Is.LessThan(before.Length / 100), $"after {second} seconds");
        }

        SKColor[] TakePicture(double at)
        {
            game.Scene.Clock.GameTime = at;
            game.Host.View!.Draw(window.Picture);
            using var image = window.Picture.Read();
            using var pixels = SKBitmap.FromImage(image);
            return pixels.Pixels;
        }
    }
}
