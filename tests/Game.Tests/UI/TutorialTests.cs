namespace Vornhollow.Game.Tests;

public class TutorialTests
{
    [Test]
    public void EachHintComesOnceAndASecondWaitsForTheFirstAndCountsOnceRead()
    {
        using var game = new TestGame();
        var hints = game.gameController.tutorialController;
        hints.LoadSaveGame(new() { dialogs = [new() { id = (int)TutorialId.InventoryVc, state = 1 }, new() { id = 999, state = 1 }] });
        TutorialId[] met = [TutorialId.BattleVc, TutorialId.InventoryVc, TutorialId.BattleVc, TutorialId.BattleSphere];
        Assert.That(met.Select(hints.TriggerId).ToList(), Is.EqualTo(new[] { true, false, false, true }));

        foreach (var (title, read) in new[] { ("Tutorials/BattleTitle", new[] { 401 }), ("Tutorials/SphereTitle", [100, 401]) })
        {
            Assert.That(hints.tutorialRoot!.titleText.Text, Is.EqualTo(Texts.Get(title)));
            Assert.That(Read(), Is.EqualTo(read));
            game.Click(hints.tutorialRoot.continueButton);
        }
        Assert.That((hints.IsVisible(), game.gameController.hudVC.tutorialLayer.Active), Is.EqualTo((false, false)));
        Assert.That(Read(), Is.EqualTo(new[] { 100, 200, 401 }));

        IEnumerable<int> Read() => hints.GetSaveData().dialogs!.Where(hint => hint.state == 1).Select(hint => hint.id);
    }

    [Test]
    public void AHintLiesOverAScreenThatOpensAfterIt()
    {
        using var game = new TestGame();
        game.gameController.tutorialController.ShowDialog(TutorialId.Welcome);
        var dialog = GeneralDialogVC.Tell(game.gameController, "", "", button: "Yes");
        game.Click(dialog.yesButton);
        Assert.That(dialog.IsClosed, Is.False);
    }
}
