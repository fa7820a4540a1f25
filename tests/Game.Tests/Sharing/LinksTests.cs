/*
 * Checks how web pages, mails and store reviews leave the game, and what the player is told when
 * they cannot. The game's Apps object records what would have been opened, and its switches let a
 * test play a system that opens nothing or offers no review.
 */
namespace Vornhollow.Game.Tests;

public class LinksTests
{
    [Test]
    public void AnEmptyAddressOpensNothingAndSaysSo()
    {
        using var game = new TestGame();
        Links.Open(game.gameController, "");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("General/NoSuchPage")));
        // No receiver is set up here, so mail gets its own message.
        Links.Mail(game.gameController, "Help");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("General/NoSuchAddress")));
        Assert.That(game.Apps.Opened, Is.Empty);
    }

    [Test]
    public void APageThatNoProgramOpensGoesToTheClipboard()
    {
        using var game = new TestGame();
        Links.Open(game.gameController, "https://example.org/a");
        // A page that opens brings no dialog.
        Assert.That((game.Apps.Opened.Single(), game.TopScreen), Is.EqualTo(("https://example.org/a", (ViewController?)null)));

        game.Apps.CanOpen = false;
        Links.Open(game.gameController, "https://example.org/b");
        Assert.That(game.Apps.Clipboard, Is.EqualTo("https://example.org/b"));
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("General/LinkNotOpened")));
    }

    /// <summary>
    /// Escaping keeps the whole text inside the body: the line break becomes %0D%0A, &amp; becomes
    /// %26 and = becomes %3D, so "bcc=x" never starts a field.
    /// </summary>
    [Test]
    public void AMailsBodyCannotAddAReceiver() =>
        Assert.That(
            WebLink.ToSafeAddress(WebLink.ToMail("help@example.org", "a b", "one\ntwo&bcc=x")),
            Is.EqualTo("mailto:help@example.org?subject=a%20b&body=one%0D%0Atwo%26bcc%3Dx")
        );

    [TestCase(true, ExpectedResult = false)]
    [TestCase(false, ExpectedResult = true)]
    public bool AReviewFallsBackToTheStorePage(bool canReview)
    {
        // Declared before the game and so disposed after it, which keeps the pages in place while
        // the game runs.
        using var release = new ReleaseWithPages();
        using var game = new TestGame();
        game.Apps.CanReview = canReview;
        var spinner = game.gameController.hudVC.simpleLoadingScreenVc;
        game.gameController.settingsController.StartGooglePlayReview();
        // The loading screen goes away when the review attempt has ended, and only then is the
        // list of opened pages final.
        game.Scene.StepUntil(() => !spinner.Active);
        return game.Apps.Opened.Contains(BuildSettings.Current.storePage);
    }
}
