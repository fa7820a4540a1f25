namespace Vornhollow.Game.Tests;

public class HudPhotoTests : GameFixture
{
    private Hud Hud => Hub.hudVC;

    [SetUp]
    public void Begin() => Hub.screenshotScript.StandIn = ScreenshotTests.Blue;

    [Test]
    public void TheButtonIsOnlyInTheOwnSettlementAndWearsAGemWhileSharingPays()
    {
        var button = Hud.shareSettlementButton;
        // False sorts before true, so Settlement comes last and stays the load mode for the rest
        // of the test.
        foreach (var mode in Enum.GetValues<GameController.LoadMode>().OrderBy(mode => mode == GameController.LoadMode.Settlement))
        {
            game.Play(.3);
            GameController.loadMode = mode;
            button.Refresh();
            Assert.That(button.Active, Is.EqualTo(mode == GameController.LoadMode.Settlement));
        }
        Assert.That(button.ShowsMark("cut-diamond"));

        // Uses up the day's reward, after which the gem goes but the button still works.
        Hub.promotionsController.AddSettlementShareClaim();
        game.Click(button);
        var screen = game.WaitFor<ShareScreenshotVC>();
        button.Refresh();
        Assert.That(button.ShowsMark("cut-diamond"), Is.False);
        Assert.That(screen.maxRewardsReachedLabel.Text, Is.EqualTo(Texts.Get("Settings/ShareSettlementAlreadyClaimed")));
        Assert.That(screen.leftFrame.previewImage.Picture!.Height, Is.EqualTo(768));
    }

    [Test]
    public void ACreaturesPhotoTakesTheFightsFirstPlace()
    {
        var wolf = TestGame.Creature();
        game.StartFight(wolf);
        Hud.OnArPhotoButtonPressed();
        // The second press falls while the first photo is being taken and must not open a second
        // share screen, hence the stack count of 1 below.
        Hud.OnArPhotoButtonPressed();
        Assert.That(Hud.defaultHudNode.Active, Is.False);
        var screen = game.WaitFor<ShareScreenshotVC>();
        Assert.That((screen.shareMode, screen.enemyConfig), Is.EqualTo((ShareScreenshotMode.ARMode, wolf)));
        Assert.That(game.Battle.screenshotStart!.FilePath, Does.Contain("Vornhollow_AR_"));
        Assert.That(Hub.navigationController.GetStackCount(), Is.EqualTo(1));
    }

    [Test]
    public void TheFightsOwnPictureComingLateLeavesThePlayersPhoto()
    {
        var photo = game.Await(Hub.screenshotScript.Take("AR"));
        // The fight's own picture is queued first but finishes after the player's photo has taken
        // the place, and must not replace it.
        game.Battle.QueueBattleScreenshot(BattleScreenshotMoment.Start);
        game.Battle.SetBattleScreenshot(BattleScreenshotMoment.Start, photo);
        game.Scene.StepUntil(() => !game.Battle.IsTakingScreenshots);
        Assert.That(game.Battle.screenshotStart, Is.SameAs(photo));
    }

    [Test]
    public void AFailedPhotoBringsTheHudBackAndEmptiesItsPlace()
    {
        // Puts an older picture in the place, so that the null at the end proves the failed photo
        // emptied it.
        game.Battle.SetBattleScreenshot(BattleScreenshotMoment.Start, game.Await(Hub.screenshotScript.Take("Battle_Start")));
        Hub.screenshotScript.StandIn = (_, _) => throw new InvalidOperationException("The card is gone");
        Hud.OnShareSettlementButtonPressed();
        game.WaitFor<ShareScreenshotVC>();
        Assert.That((Hud.defaultHudNode.Active, Hud.screenshotCutout.Active), Is.EqualTo((true, false)));
        Assert.That(game.Battle.screenshotStart, Is.Null);
    }

    /// <summary>
    /// At 1920 pixels high the insets leave 1080 - 2 * 96.65 = 886.7 pixels, about 0.462 of the
    /// height. At 2400 high the screen is narrower than that, 1080 / 2400 = 0.45, so nothing is cut
    /// off.
    /// </summary>
    [TestCase(1080, 2400, 0)]
    [TestCase(1080, 1920, 96.65f)]
    public void TheCutoutIsAsWideAsAPhone(int width, int height, float insetInPixels)
    {
        game.Host.Canvas.Advance(width, height, 0);
        Hud.screenshotCutout.UpdateScreenshotCutoutFrame(0);
        // The offset is in canvas units; height / Canvas.Height turns it into pixels.
        Assert.That(Hud.screenshotCutout.screenshotCutoutRT.OffsetMin.X * height / Canvas.Height, Is.EqualTo(insetInPixels).Within(.1));
    }
}
