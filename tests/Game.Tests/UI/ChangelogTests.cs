namespace Vornhollow.Game.Tests;

public class ChangelogTests
{
    private const string English = "News\n<b>1.1.0:</b>\n- Guilds\n\n<b>1.0.0:</b>\n- Gates\n";

    [TestCase(
        "<b>1.0.0:</b>\n- Tore\n\n\n",
        "News\n<b>1.1.0:</b>\n- Guilds\n\n<b>1.0.0:</b>\n- Tore\n",
        TestName = "A section that German lacks stays English"
    )]
    [TestCase("<b>1.1.0:</b>\n \n<b>0.9:</b>\n- Alt", English, TestName = "Blank and unknown sections count for nothing")]
    [TestCase(
        "<b>1.1.0:</b> a\n<b>1.1.0:</b> $1",
        "News\n<b>1.1.0:</b>\n$1\n\n<b>1.0.0:</b>\n- Gates\n",
        TestName = "The later of two wins"
    )]
    public void Merge(string german, string merged) =>
        Assert.That(ChangelogController.MergeChangelogs(English, german), Is.EqualTo(merged));

    [Test]
    public void TheSwitchKeepsTheNewsAwayAndOnlyTheBackKeyClosesThem()
    {
        using var game = new TestGame();
        var screen = game.gameController.navigationController.Present<ChangelogVC>();
        game.Click(screen.toggleButton);
        game.gameController.navigationController.OnGreyBackgroundPressed();
        Assert.That((screen.IsClosed, screen.TryGoBack(), screen.IsClosed), Is.EqualTo((false, true, true)));
        game.Restart();
        Assert.That(game.gameController.changelogController.HasUnseenAutoChangelogForCurrentAppVersion(), Is.False);
    }
}
