using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

public class StageWeatherTests
{
    [TestCase(StagePlace.Meadow, true)]
    [TestCase(StagePlace.Dungeon, false)]
    public void RainCloudsDarkenAFightOnlyUnderTheSky(StagePlace place, bool hasSky)
    {
        using var stage = new BattleStage(new FigureRenderer());
        using var picture = new RenderTarget(new Texture(90, 195), new Texture(90, 195, TextureFormat.Depth));
        var plan = new SceneryPlan(place, isNight: false, CameraPose.Duel);
        double dry = Brightness(default),
            wet = Brightness(new StageWeather(Cover: 1, Rain: 1, Snow: 0));
        Assert.That(dry - wet, hasSky ? Is.GreaterThan(8) : Is.EqualTo(0).Within(2));

        double Brightness(StageWeather weather)
        {
            stage.Show(plan, weather);
            picture.Clear();
            stage.Draw(picture);
            using var taken = picture.Read();
            using var pixels = taken.PeekPixels();
            return pixels.GetPixelSpan().ToArray().Average(part => part);
        }
    }

    [Test]
    public void SnowFallsUpToTheSidesOfAWideWindow()
    {
        const int Width = 480,
            Height = 270;
        using var stage = new BattleStage(new FigureRenderer());
        using var picture = new RenderTarget(new Texture(Width, Height), new Texture(Width, Height, TextureFormat.Depth));
        stage.Show(new SceneryPlan(StagePlace.FrozenLake, isNight: false, CameraPose.Duel), new StageWeather(Cover: 1, Rain: 0, Snow: 1));
        var before = Take();
        stage.Update(.2f);
        var after = Take();
        // The ice in the lower corners lies still: whatever changes there is falling.
        Assert.That(CountChanges(0), Is.GreaterThan(20), "left");
        Assert.That(CountChanges(Width * 3 / 4), Is.GreaterThan(20), "right");

        byte[] Take()
        {
            picture.Clear();
            stage.Draw(picture);
            using var taken = picture.Read();
            using var pixels = taken.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }

        int CountChanges(int left)
        {
            int changes = 0;
            for (int y = Height / 2; y < Height; y++)
            for (int x = left; x < left + Width / 4; x++)
                if (Math.Abs(before[(y * Width + x) * 4] - after[(y * Width + x) * 4]) > 8)
                    changes++;
            return changes;
        }
    }
}
