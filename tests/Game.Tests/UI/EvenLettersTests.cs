namespace Vornhollow.Game.Tests;

public class EvenLettersTests : GameFixture
{
    /// <summary>In English one of the bar's words is long, in German one of the tavern's services and the texts of some cards.</summary>
    [TestCase("en")]
    [TestCase("de")]
    [TestCase("nl")]
    public void NeighboursAreWrittenInOneSize(string language)
    {
        Texts.Use(Language.Find(language));
        Assert.Multiple(() =>
        {
            AssertOneSize<Hud>("Veteran", hud => hud.bottomBar.Children.OfType<HudButton>().Select(button => button.captionLabel));
            AssertOneSize<BattleControllerHud>(
                "SixCards",
                hud => hud.wheelRoot.Children.OfType<WheelCard>().Select(card => card.descrptionLabel)
            );
            AssertOneSize<TavernVC>(
                "Rested",
                tavern => tavern.playBoxesGameButton.Parent!.Children.OfType<TavernServiceCell>().Select(service => service.captionLabel)
            );
        });
    }

    private static void AssertOneSize<TScreen>(string state, Func<TScreen, IEnumerable<Label>> neighbours)
        where TScreen : Widget
    {
        using var sample = new Sample(typeof(TScreen), Sample.FillersOf(typeof(TScreen)).Single(fill => fill!.Name == state));
        (sample.Widget as ViewController)?.Show(animate: false, newlyPresented: true);
        for (int frame = 0; frame < 8; frame++)
            sample.Advance(seconds: .25f);
        var letters = neighbours((TScreen)sample.Widget).Select(label => label.Written.SmallestLetter).ToList();
        Assert.That(letters, Has.Count.GreaterThan(4).And.All.EqualTo(letters[0]).Within(.01), typeof(TScreen).Name);
    }
}
