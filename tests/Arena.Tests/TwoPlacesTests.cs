using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

public class TwoPlacesTests
{
    /// <summary>A screen may show one place while the fight is in another, and both draw with the same shaders.</summary>
    [Test]
    public void APlaceLooksTheSameAfterAnotherWasDrawn()
    {
        var figures = new FigureRenderer();
        using var first = Show(StagePlace.Shore, isNight: true);
        using var picture = new RenderTarget(new Texture(90, 195), new Texture(90, 195, TextureFormat.Depth));
        byte[] before = Draw(first);
        using var second = Show(StagePlace.LavaBridge, isNight: false);
        Assert.That(Draw(second), Is.Not.EqualTo(before));
        Assert.That(Draw(first), Is.EqualTo(before));

        BattleStage Show(StagePlace place, bool isNight)
        {
            var stage = new BattleStage(figures);
            stage.Show(new SceneryPlan(place, isNight, CameraPose.Duel));
            return stage;
        }

        byte[] Draw(BattleStage stage)
        {
            picture.Clear();
            stage.Draw(picture);
            using var taken = picture.Read();
            using var pixels = taken.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }
}
