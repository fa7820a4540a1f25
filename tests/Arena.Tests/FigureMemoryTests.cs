using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

public class FigureMemoryTests
{
    [Test]
    public void WhoeverIsMetOnALongWalkLeavesTheCardAgain()
    {
        var (store, renderer, wolf) = (new FigureStore(), new FigureRenderer(), Species.All[0].Sculpt(FigureStore.Map));
        using var picture = new RenderTarget(new Texture(8, 8), new Texture(8, 8, TextureFormat.Depth));
        var camera = new Camera(new Vector3(0, 1, -5), default);
        for (int met = 0; met < 200; met++)
        {
            var figure = store.Get($"wolf {met}", () => wolf);
            _ = figure.Shape;
            renderer.Draw(picture, camera, [new Actor(figure, new Palette(), Gait.Quadruped)]);
        }
        Assert.That(store.CountOnCard, Is.InRange(1, 70));
        store.Clear();
    }
}
