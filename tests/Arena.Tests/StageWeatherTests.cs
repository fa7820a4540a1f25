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
}
