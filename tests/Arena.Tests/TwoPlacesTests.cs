using SkiaSharp;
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

    /// <summary>The ground of the next place is painted into the texture of the last one, of which another part may have been seen.</summary>
    [Test]
    public void AScreenShowsAPlaceAlikeWhateverItShowedBefore()
    {
        using var preview = new BattlePreview(new FigureRenderer());
        using var picture = new RenderTarget(new Texture(120, 100), new Texture(120, 100, TextureFormat.Depth));
        var meadow = new SceneryPlan(StagePlace.Meadow, isNight: false, CameraPose.Duel);
        byte[] before = Draw(meadow);
        Assert.That(Difference(Draw(new SceneryPlan(StagePlace.Shore, isNight: false, CameraPose.Boss))), Is.GreaterThan(10));
        Assert.That(Difference(Draw(meadow)), Is.LessThan(.1));

        double Difference(byte[] now) => now.Zip(before, (a, b) => Math.Abs(a - b)).Average();

        byte[] Draw(SceneryPlan place)
        {
            preview.Draw(picture, SKRectI.Create(120, 100), place, [], 0);
            using var taken = picture.Read();
            using var pixels = taken.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }
}
