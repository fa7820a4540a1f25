using Vornhollow.Engine;

namespace Vornhollow.Arena.Tests;

public class NarrowWindowTests
{
    [Test]
    public void ATimingRingThatIsWiderThanThePictureIsStillDrawn()
    {
        const int Width = 200,
            Height = 1300;
        var stage = TestStage.BeginFight();
        using var picture = new RenderTarget(new Texture(Width, Height), new Texture(Width, Height, TextureFormat.Depth));
        stage.Timing.Open(TimingStyle.Blade);
        Assert.That(() => stage.Draw(picture), Throws.Nothing);
        stage.Timing.Close();
    }
}
