using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.WorldMap.Tests;

public class GroundTests
{
    private const int Width = 225,
        Height = 487;

    /// <summary>A gap is far narrower than a pixel, so only few pictures show it. From close by they are more.</summary>
    [Test]
    public void NoSkyShowsBetweenTwoTilesWhereverTheWorldBegins()
    {
        var pink = new Vector3(1, 0, 1);
        using var window = new Window("Tests", Width, Height, isVisible: false);
        using var world = new WorldRenderer { Sky = Sky.Day with { Horizon = pink, Zenith = pink, Cloud = pink }, Shown = Layers.None };
        var random = new Random(1);
        int pixels = 0;
        for (int start = 0; start < 12; start++)
        {
            var (east, north) = (random.Next(-300, 300), random.Next(-300, 300));
            using var land = new TileStreamer(new HandMade((_, _) => { }), new MapFrame(HandMade.Frame.ToGeo(east, north)));
            while (!land.IsSettled)
                land.Update(default);

            var borders = land.TileAt(default)!.Borders;
            for (int step = 0; step < 10; step++)
            {
                var camera = new OrbitCamera
                {
                    Screen = new(Width, Height),
                    Distance = 10,
                    Yaw = step,
                };
                camera.Follow(new Vector3(step % 2 == 0 ? borders.X : borders.Z, 0, float.Lerp(borders.Y, borders.W, step / 10f)));
                world.Begin(window.Picture, land, camera, seconds: 0);
                pixels += CountSky(world.Picture);
            }
        }
        Assert.That(pixels, Is.Zero);
    }

    [Test]
    public void AtNightTheLanternStaysWhereItIsWhileTheViewMovesOn()
    {
        using var window = new Window("Tests", Width, Height, isVisible: false);
        using var world = new WorldRenderer
        {
            Sky = Sky.Night,
            Shown = Layers.None,
            Lantern = new(0, 0, 60),
        };
        using var land = new TileStreamer(new HandMade((_, _) => { }), HandMade.Frame);
        while (!land.IsSettled)
            land.Update(default);
        var camera = new OrbitCamera { Screen = new(Width, Height) };
        foreach (var focus in (Vector3[])[default, new(30, 0, 20)])
        {
            camera.Follow(focus);
            world.Begin(window.Picture, land, camera, seconds: 0);
            using var image = world.Picture.Read();
            using var pixels = SKBitmap.FromImage(image);
            Assert.That(RedAt(world.Lantern), Is.GreaterThan(1.5f * RedAt(focus)));

            float RedAt(Vector3 place)
            {
                const int Around = 6;
                var at = camera.ToScreen(place)!.Value;
                return Enumerable.Range(-Around, 2 * Around).Average(i => (float)pixels.GetPixel((int)at.X + i, (int)at.Y).Red);
            }
        }
    }

    [Test]
    public void ShadowsAreDrawnOnceForEachStretchOfTheWay()
    {
        using var window = new Window("Tests", Width, Height, isVisible: false);
        using var shadows = new ShadowMap();
        var pictures = new List<Texture>();
        for (int frame = 0; frame < 50; frame++)
        {
            var hero = new Vector3(frame < 10 ? 0 : 50, 0, 0);
            shadows.Continue([], [], Layers.All, hero, Vector3.UnitY, atOnce: frame == 0);
            if (pictures.LastOrDefault() != shadows.Texture)
                pictures.Add(shadows.Texture);
        }
        Assert.That(pictures, Has.Count.EqualTo(2));
    }

    /// <summary>In the lower half of a picture, where there is only land.</summary>
    private static int CountSky(RenderTarget picture)
    {
        using var image = picture.Read();
        using var pixels = SKBitmap.FromImage(image);
        return pixels.Pixels.Skip(Width * Height / 2).Count(pixel => pixel is { Red: > 240, Green: < 15, Blue: > 240 });
    }
}
