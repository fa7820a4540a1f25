/*
 * Covers both sides of a referral: the guest who enters a code and the host whose code was used.
 * The second player, pal, acts on the backend as the other side, while the tests work through
 * ReferralsVC and its dialogs. Both reward tests end in ClaimTwiceAndRestart, which measures the
 * gems gained and shows that a claim is remembered.
 */
namespace Vornhollow.Game.Tests;

public class ReferralTests() : TwoPlayerTest("Odo Quickfoot")
{
    [SetUp]
    public void Begin() => Hub.playfabController.dateCreated = game.Scene.Clock.DeviceTime;

    [Test]
    public void AGuestGetsAHundredGemsAtLevelFiveOnce()
    {
        var screen = Open();
        // The player's own code is refused even in lower case and with spaces around it.
        Redeem(screen, $" {Hub.playfabController.uid.ToLowerInvariant()} ");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("General/GeneralError")));
        game.Top<GeneralDialogVC>().Close();

        Redeem(screen, " nobody ");
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        // After an unknown code the entry dialog remains, holding the trimmed text for correction,
        // and no referee is recorded.
        Assert.That((game.Top<TextFieldDialogVC>().inputField.Text, Hub.referralController.HasReferee), Is.EqualTo(("nobody", false)));
        game.Top<TextFieldDialogVC>().Close();

        // Quotation marks and spaces that come along when a code is copied are stripped before the
        // lookup.
        Redeem(screen, $"“{pal.Id}” ");
        game.Scene.StepUntil(() => !screen.registerRefereeButton.Active);
        var row = game.Shown<ReferralCell>(screen)[0];
        Assert.That((row.nameLabel.Text, row.claimButton.Active), Is.EqualTo(("Odo Quickfoot", false)));

        // The guest's reward depends on his own level, so the claim button was still hidden above.
        Hub.progressController.level = new SafeInt(5);
        Assert.That(ClaimTwiceAndRestart(), Is.EqualTo(100));
    }

    [Test]
    public void AHostGetsTwentyFiveGemsForAGuestOfLevelFiveOnce()
    {
        pal.Call("RedeemReferralCode", new { Code = Hub.playfabController.uid });
        pal.ReachLevel(4);
        Fail("GetAllReferrals");
        var screen = Open();
        game.Click(screen.notice.retryButton);
        game.Scene.StepUntil(() => !screen.notice.Active);
        Assert.That(game.Shown<ReferralCell>(screen)[0].progressLabel.Text, Is.EqualTo("Level\n4 / 5"));

        // The new level is known to the backend first. ClaimTwiceAndRestart opens another screen,
        // which loads it.
        pal.ReachLevel(5);
        Assert.That(ClaimTwiceAndRestart(), Is.EqualTo(25));
    }

    [Test]
    public void TheCodeIsShownAndSharedWholeAndNoneIsTakenAfterAWeek()
    {
        Hub.playfabController.dateCreated -= TimeSpan.FromDays(8);
        var screen = Open();
        Assert.That(screen.registerRefereeButton.Active, Is.False);

        // This code contains a 5 itself. The dialog must colour the 5 of the level without
        // breaking up the code, and the shared text must carry no colour tags.
        Hub.playfabController.uid = "5A25C0FFEE";
        screen.OnShowReferralCodeButtonPressed();
        var dialog = game.Top<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Does.Contain("5A25C0FFEE").And.Contain("level <color=orange>5</color>"));
        game.Click(dialog.noButton);
        Assert.That(game.Apps.Shared.Single().Text, Does.EndWith("Use referral code '5A25C0FFEE' for 100 free gems! 💎"));
    }

    private ReferralsVC Open()
    {
        var screen = Hub.navigationController.Present<ReferralsVC>();
        game.Scene.StepUntil(() => !screen.notice.IsLoading);
        return screen;
    }

    private void Redeem(ReferralsVC screen, string code)
    {
        game.Click(screen.registerRefereeButton);
        var dialog = game.Top<TextFieldDialogVC>();
        dialog.inputField.Insert(code);
        game.Play(.3);
        game.Tap(Key.Enter);
    }

    /// <summary>The game ends on the reward screen. Answers the gems gained.</summary>
    private int ClaimTwiceAndRestart()
    {
        int gems = game.Balance(Currency.DiamondsId);
        var screen = Open();
        var row = game.Shown<ReferralCell>(screen)[0];
        game.Click(row.claimButton);
        // The handler is called once more directly, so a hidden button cannot be what stops a
        // second reward.
        screen.OnClaimPressed(row);
        game.Restart();
        Assert.That(game.Shown<ReferralCell>(Open())[0].claimButton.Active, Is.False);
        return game.Balance(Currency.DiamondsId) - gems;
    }
}
