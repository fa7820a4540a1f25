namespace Vornhollow.Game.Tests;

public class FadeTests
{
    [TestCase(.1, "a:1 b:1 a:0 b:0", TestName = "A fade that is joined while it covers still changes its scene")]
    [TestCase(.6, "a:1 b:1 a:0 b:0", TestName = "A fade that is joined while it uncovers covers again")]
    [TestCase(.8, "a:1 a:0 b:1 b:0", TestName = "A fade is over after three quarters of a second")]
    public void EveryHandlerHearsOfFullCoverAndOfTheEnd(double secondsBetween, string expected)
    {
        using var game = new TestGame();
        var hud = game.gameController.hudVC;
        List<string> heard = [];
        hud.StartFade((_, _) => heard.Add($"a:{hud.fadeOverlay.Cutoff}"));
        Assert.That(hud.fadeTransition.transitioning && hud.fadeOverlay.BlocksPointer);
        game.Play(secondsBetween);
        hud.StartFade((_, _) => heard.Add($"b:{hud.fadeOverlay.Cutoff}"));
        game.Play(1);
        Assert.That(string.Join(' ', heard), Is.EqualTo(expected));
    }

    [Test]
    public void ThePointerComesBackWhenAHandlerFails()
    {
        using var game = new TestGame();
        var hud = game.gameController.hudVC;
        hud.StartFade(
            (halfway, _) =>
            {
                if (halfway)
                    throw new InvalidOperationException();
            }
        );
        Assert.Catch(() => game.Play(.5));
        game.Play(.5);
        Assert.That((hud.fadeTransition.transitioning, hud.fadeOverlay.BlocksPointer), Is.EqualTo((false, false)));
    }
}
