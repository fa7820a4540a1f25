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

    [Test]
    public void AWidgetThatFailsSpoilsNothingThatIsPaintedLater()
    {
        var odd = new Odd { SizeDelta = new Vector2(200), Look = Theme.Looks.Values.First() };
        using var canvas = new Canvas();
        canvas.Add(odd);
        odd.Play("pop");
        Assert.Throws<InvalidOperationException>(() => canvas.Refresh(Width, Height, .05f));
        Assert.DoesNotThrow(() => canvas.Refresh(Width, Height, 0), "the game goes on");
        Assert.That(PixelPicture.Stretch, Is.EqualTo(1));

        odd.Fails = false;
        canvas.Refresh(Width, Height, 2);
        using var picture = TestWindow.NewPicture(Width, Height);
        picture.Clear();
        canvas.DrawOnto(picture);
        using var shown = picture.Read();
        using var expected = canvas.ToPicture(Width, Height, SKColors.Transparent);
        Assert.That(BytesOf(shown), Is.EqualTo(BytesOf(expected)).Within(Unseen));
    }

    [Test]
    public void APictureFadesAsItDoesInsideAFadedWidget()
    {
        using var sprite = SKSurface.Create(new SKImageInfo(8, 8));
        sprite.Canvas.Clear(SKColors.Orange);
        using var picture = sprite.Snapshot();
        Func<Widget>[] kinds =
        [
            () => new Widget { Look = Theme.Looks.Values.First() },
            () => new Icon { Symbol = "crossed-swords" },
            () => new Icon { Symbol = "crossed-swords", Look = Theme.Looks.Values.First() },
            () => new Image { Picture = picture, Tint = SKColors.SkyBlue },
        ];
        Assert.Multiple(() =>
        {
            for (int i = 0; i < kinds.Length; i++)
            {
                var alone = kinds[i]();
                alone.Alpha = .4f;
                var group = new Widget { Alpha = .4f, SizeDelta = new Vector2(200) };
                group.Add(kinds[i]());
                Assert.That(PixelsOf(alone), Is.EqualTo(PixelsOf(group)).Within(Unseen), $"kind {i}");
            }
        });

        static byte[] PixelsOf(Widget widget)
        {
            (widget.Children.Count > 0 ? widget.Children[0] : widget).SizeDelta = new Vector2(200);
            using var stage = new Stage(widget);
            return stage.Pixels();
        }
    }

    [Test]
    public void AMirroredPictureStandsInItsPlace()
    {
        Assert.That(InkOfColumns(-1), Is.EqualTo(InkOfColumns(1).Reverse()));

        static int[] InkOfColumns(float scale)
        {
            using var canvas = new Canvas();
            canvas.Add(
                new Icon
                {
                    Symbol = "feathered-wing",
                    SizeDelta = new Vector2(200),
                    LocalScale = new Vector2(scale, 1),
                }
            );
            using var picture = canvas.ToPicture(Width, Height, SKColors.Transparent);
            using var pixels = SKBitmap.FromImage(picture);
            return [.. Enumerable.Range(0, Width).Select(x => Enumerable.Range(0, Height).Sum(y => pixels.GetPixel(x, y).Alpha))];
        }
    }

    private static byte[] BytesOf(SKImage image) => image.PeekPixels().GetPixelSpan().ToArray();

    private sealed class Odd : Widget
    {
        public bool Fails { get; set; } = true;

        protected override void Paint(SKCanvas canvas)
        {
            if (Fails)
                throw new InvalidOperationException();
            base.Paint(canvas);
        }
    }
}
