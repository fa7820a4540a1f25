/*
 * Tests the screen that shares a photo, its rewards and the text that goes with it. Open fills the
 * battle's picture places and presents the screen; ShareAndWait presses share and steps until the
 * button works again, when the bonus is earned. The bonus is paid only when the screen closes.
 * ShareText is tested on its own, with state set directly on the battle and the map.
 */
using static Vornhollow.Game.BattleScreenshotMoment;
using static Vornhollow.Game.ShareScreenshotMode;

namespace Vornhollow.Game.Tests;

public class ShareScreenshotTests : GameFixture
{
    /// <summary>
    /// Dare begins with its exclamation mark and InAr with a space, so each can follow the deed
    /// directly.
    /// </summary>
    private const string Tags = "#Vornhollow #LocationBasedGame #GPSGame ",
        Dare = "! \u2694\uFE0F Are you strong enough? " + Tags,
        InAr = " in AR mode! \U0001F4F1 Try it for yourself! " + Tags + "#AR ";

    [SetUp]
    public void Begin() => Hub.screenshotScript.StandIn = ScreenshotTests.Blue;

    [TestCase(Settlement, "Settings/ShareSettlementAlreadyClaimed")]
    [TestCase(ARMode, "Settings/ShareArModeAlreadyClaimed")]
    public void APhotoPaysThreeGemsOnceADay(ShareScreenshotMode mode, string claimed)
    {
        int gems = game.Balance(Currency.DiamondsId);
        var screen = Open(mode, Start);
        Assert.That((screen.rewardsNode.Active, screen.gemIcon.Active, screen.rewardLabelAmount.Text), Is.EqualTo((true, true, "+3")));
        ShareAndWait(screen);
        // A second share on the same screen must not add to the three gems.
        ShareAndWait(screen);
        Assert.That(screen.maxRewardsReachedLabel.Text, Is.EqualTo(Texts.Get(claimed)));
        Assert.That(game.Balance(Currency.DiamondsId), Is.EqualTo(gems), "not before it closes");
        game.Click(screen.closeButton);
        game.Top<RewardsVC>().OnContinueButtonPressed();

        // The claim has to survive a restart: this share pays nothing, so closing leaves no reward
        // screen and the gain stays at 3.
        game.Restart();
        screen = Open(mode);
        ShareAndWait(screen);
        game.Click(screen.closeButton);
        Assert.That((game.Balance(Currency.DiamondsId), game.TopScreen), Is.EqualTo((gems + 3, (ViewController?)null)));
        // A day later the reward is offered again.
        game.PassDays(1);
        Assert.That(Open(mode).rewardsNode.Active);
    }

    [Test]
    public void ThreeFightsADayEarnTheirBonus()
    {
        int awarded = 0;
        // Closed without sharing, so it must not count as one of the day's three.
        Open(Battle).OnCloseButtonPressed();
        for (int fight = 1; fight <= 4; fight++)
        {
            var screen = Open(Battle, Start);
            screen.awardBattleBonus = () => awarded++;
            // Fights 1 to 3 offer the bonus and the fourth does not, though it can still be
            // shared: three bonuses and four shares in the end.
            Assert.That(screen.rewardsNode.Active, Is.EqualTo(fight <= 3));
            ShareAndWait(screen);
            Assert.That(
                screen.maxRewardsReachedLabel.Text,
                Is.EqualTo(Texts.Get(fight <= 3 ? "Settings/ShareAlreadyClaimed" : "Settings/MaxShareRewards"))
            );
            game.Click(screen.closeButton);
        }
        Assert.That((awarded, game.Apps.Shared.Count), Is.EqualTo((3, 4)));
    }

    [Test]
    public void TheTwoSecondsHoldTheScreenAndRunOutUnderADialog()
    {
        var screen = Open(Settlement, Start);
        game.Click(screen.yesButton);
        // Neither the back action nor the close button may end the screen before the bonus is
        // earned.
        screen.TryGoBack();
        game.Click(screen.closeButton);
        Assert.That((screen.IsClosed, screen.bonusEarned), Is.EqualTo((false, false)));

        // Covers the share screen, whose waiting time must run on underneath.
        var dialog = GeneralDialogVC.Tell(Hub, "", "");
        game.Scene.StepUntil(() => screen.bonusEarned);
        dialog.Close();
        // A press beside the screen does not close it even after the wait; only the deliberate way
        // back below does, and it brings the reward.
        Hub.navigationController.OnGreyBackgroundPressed();
        Assert.That((screen.IsClosed, screen.yesButton.Enabled), Is.EqualTo((false, true)));
        screen.TryGoBack();
        Assert.That(game.TopScreen, Is.TypeOf<RewardsVC>());
    }

    /// <summary>
    /// The left picture is the start, or the end if there is no start; the right one is the
    /// critical moment, or the end without one. A settlement's photo has no such fallback, so the
    /// old end picture is not shared and the file is null.
    /// </summary>
    [TestCase(Battle, new[] { Start, End, Critical }, false, ExpectedResult = "Start")]
    [TestCase(Battle, new[] { Start, End, Critical }, true, ExpectedResult = "Critical")]
    [TestCase(Battle, new[] { Start, End }, true, ExpectedResult = "End")]
    [TestCase(Battle, new[] { End }, false, ExpectedResult = "End")]
    [TestCase(Settlement, new[] { End }, false, ExpectedResult = null, TestName = "A failed photo is not replaced by an old fight")]
    public string? TheChosenPictureIsShared(ShareScreenshotMode mode, BattleScreenshotMoment[] taken, bool picksRight)
    {
        var screen = Open(mode, taken);
        if (picksRight)
            game.Click(screen.rightFrame);
        game.Click(screen.yesButton);
        var (_, file, type) = game.Apps.Shared.Single();
        Assert.That(type, Is.EqualTo(file == null ? null : "image/jpeg"));
        // A name such as Vornhollow_Start_ and its hex digits splits at the underscores, and part
        // 1 is the moment. Without a file the result is null.
        return Path.GetFileName(file)?.Split('_')[1];
    }

    [Test]
    public void APictureThatWasNotCopiedIsNotCalledSaved()
    {
        var screen = Open(Settlement, Start);
        game.Apps.ShareAnswer = new ShareResult(IsOnClipboard: true, SavedIn: "/pictures");
        ShareAndWait(screen);
        Assert.That(screen.outcomeLabel.Text, Does.Contain("pictures"));
        // Without SavedIn the text was copied but the picture was not, and the label has to say
        // so.
        game.Apps.ShareAnswer = new ShareResult(IsOnClipboard: true);
        ShareAndWait(screen);
        Assert.That(screen.outcomeLabel.Text, Does.Contain(Texts.Get("Settings/SharePictureNotSaved")));
    }

    /// <summary>
    /// Winning in AR changes the text only for an ordinary creature: the boss and the settlement
    /// keep theirs although wasInAr is true. ARMode always speaks of AR, here with wasInAr false.
    /// With no creature given, the text says "a creature".
    /// </summary>
    [TestCase(Battle, PoiType.Enemy, false, "I\u2019ve defeated a creature" + Dare)]
    [TestCase(Battle, PoiType.Enemy, true, "I\u2019ve defeated a creature" + InAr)]
    [TestCase(Battle, PoiType.BossBattle, true, "I\u2019ve defeated a creature Boss" + Dare)]
    [TestCase(Battle, PoiType.Dungeon, false, "I\u2019ve conquered a Dungeon" + Dare)]
    [TestCase(Battle, PoiType.Ship, false, "I\u2019ve conquered a Shipwreck" + Dare)]
    [TestCase(Battle, PoiType.Cave, false, "I\u2019ve conquered a Cave" + Dare)]
    [TestCase(Battle, PoiType.EnemyPVP, false, "I\u2019ve defeated another player" + Dare)]
    [TestCase(Battle, PoiType.GuildCamp, false, "I\u2019ve defeated the guild camp of Owls! \u2694\uFE0F Want to take revenge? " + Tags)]
    [TestCase(ARMode, PoiType.Cave, false, "I\u2019m fighting a creature" + InAr)]
    [TestCase(Settlement, PoiType.Cave, true, "Look at my settlement! \U0001F3F0 Ready to build your own in the real world? " + Tags)]
    public void TheTextTellsWhatWasDone(ShareScreenshotMode mode, PoiType type, bool wasInAr, string text)
    {
        game.Battle.lastBattleWasWonInAR = wasInAr;
        game.Battle.lastGuildCampGuildName = "Owls";
        Assert.That(ShareText.For(Hub, mode, null, game.PointOf(type)), Is.EqualTo(text));
    }

    /// <summary>
    /// A lost fight names the winner first and ends with the same dare, whatever the kind of point.
    /// </summary>
    [TestCase(PoiType.Enemy, "A creature")]
    [TestCase(PoiType.BossBattle, "A creature Boss")]
    [TestCase(PoiType.Dungeon, "A Dungeon")]
    [TestCase(PoiType.EnemyPVP, "Another player")]
    [TestCase(PoiType.GuildCamp, "The guild camp of Owls")]
    public void ADefeatIsNoBoast(PoiType type, string winner)
    {
        game.Battle.lastGuildCampGuildName = "Owls";
        Assert.That(ShareText.For(Hub, Battle, null, game.PointOf(type), isLost: true), Is.EqualTo($"{winner} was too much for me{Dare}"));
    }

    [Test]
    public void TheTextStaysEnglishAndKnowsCrypts()
    {
        var wolf = Hub.enemyController.GetEnemyConfig(EnemyId.ForestWolf)!;
        // Read before the language changes, so the expected text holds the English name.
        string english = wolf.name;
        Texts.Use(Language.Find("German"));
        Assert.That(ShareText.For(Hub, Battle, wolf, null), Is.EqualTo($"I\u2019ve defeated a {english}{Dare}"));
        // The dark theme turns a dungeon into a crypt, and the place is named instead of the
        // creature passed in.
        Hub.mapController.darkTheme = true;
        Assert.That(ShareText.For(Hub, Battle, wolf, game.PointOf(PoiType.Dungeon)), Is.EqualTo("I\u2019ve conquered a Crypt" + Dare));
    }

    /// <summary>
    /// The pictures are taken one after another under the name of their moment, which
    /// TheChosenPictureIsShared reads back from the file name. With no moments given, the places
    /// stay as they are.
    /// </summary>
    private ShareScreenshotVC Open(ShareScreenshotMode mode, params BattleScreenshotMoment[] taken)
    {
        foreach (var moment in taken)
            game.Battle.SetBattleScreenshot(moment, game.Await(Hub.screenshotScript.Take($"{moment}")));
        return Hub.navigationController.Present<ShareScreenshotVC>(screen => screen.Setup(false, null, null, mode));
    }

    private void ShareAndWait(ShareScreenshotVC screen)
    {
        game.Click(screen.yesButton);
        // The button is disabled while the share is pending, so its return marks the end of the
        // wait.
        game.Scene.StepUntil(() => screen.yesButton.Enabled);
    }
}
