using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

public class HatTests
{
    [Test]
    public void AHatTurnsToLightWithItsWearer()
    {
        var store = new FigureStore();
        var wolf = store.Creature(0, detail: FigureStore.Map);
        wolf.Hat = store.Hat(Season.Christmas);
        wolf.Tint = Vector4.One;
        using var picture = new Studio(new FigureRenderer()).Whole(wolf, 64, 64, shadow: false);
        using var pixels = SKBitmap.FromImage(picture);
        Assert.That(pixels.Pixels.Where(pixel => pixel.Alpha == 255).Distinct(), Is.EqualTo([SKColors.White]));
        store.Clear();
    }
}
