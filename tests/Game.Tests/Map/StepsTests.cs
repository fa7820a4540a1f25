using static Vornhollow.Game.DailyStepsChallengeState;

namespace Vornhollow.Game.Tests;

public class StepsTests : GameFixture
{
    private DailyStepsChallengeController Goals => Hub.dailyStepsChallengeController;

    [SetUp]
    public void Begin() => game.Scene.Step();

    [Test]
    public void StepsCountOnceForTheTotalAndOnlyForTheirOwnDay()
    {
        Walk(16_000);
        Assert.That(
            Goals.activeChallenges.Select(goal => goal.state),
            Is.EqualTo((DailyStepsChallengeState[])[Completed, Completed, Active])
        );

        var yesterdays = Goals.activeChallenges[0];
        game.PassDays(1);
        Walk(400);
        Assert.That(
            (Goals.stepsToday, Hub.stepsController.allTimeSteps, Goals.ClaimChallenge(yesterdays)),
            Is.EqualTo((400, 16_400, false))
        );
    }

    [Test]
    public void ClaimedGoalsBuyAnExplorationLevelAndClearTheBadge()
    {
        Walk(16_000);
        var screen = OpenGoals();
        Assert.That((screen.walkHint.Active, screen.explorationClaimButton.Active), Is.EqualTo((true, false)));

        foreach (int goal in (int[])[0, 0, 1, 2])
            screen.OnClaimDailyStepsChallengePressed(Goals.activeChallenges[goal]);
        Assert.That(Hub.explorationController.points.GetValue(), Is.EqualTo(1 + 2));
        game.Click(screen.explorationClaimButton);
        game.Top<RewardsVC>().Close();
        Assert.That((Hub.explorationController.level, screen.walkHint.Active), Is.EqualTo((2, false)));
    }

    [Test]
    public void AGoalReachedWhileItIsShownCanBeClaimedAtOnce()
    {
        var row = game.Shown<DailyStepsChallengeCell>(OpenGoals())[0];
        Assert.That(row.claimButton.Active, Is.False);

        Walk(6000);
        Assert.That((row.claimButton.Active, row.progressBar.Fill), Is.EqualTo((true, 1f)));
    }

    [Test]
    public void TheRewardOfAGoalExplainsItself()
    {
        game.Click(game.Shown<DailyStepsChallengeCell>(OpenGoals())[0].infoButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Quests/ExplorationPointsInfo")));
    }

    [Test]
    public void AGoalThatTheSavedStepsReachIsCompletedByTheNextCount()
    {
        Goals.LoadSaveGame(new() { currentDay = Goals.currentDay, stepsToday = 6000 });
        Goals.SetStepsToday(Goals.currentDay!, 10);
        Assert.That((Goals.stepsToday, Goals.activeChallenges[0].state), Is.EqualTo((6000, Completed)));
    }

    [Test]
    public void NothingIsCountedWhileTheWalksAreSwitchedOff()
    {
        Hub.stepsController.SetTrackingEnabled(false);
        Walk(6000);
        Assert.That((Goals.stepsToday, Hub.stepsController.allTimeSteps), Is.EqualTo((0, 0)));
    }

    private QuestsVC OpenGoals()
    {
        Hub.tutorialController.SetState(TutorialId.QuestsVc, TutorialDialogState.Completed);
        var screen = ResourcesUtil.LoadGUI<QuestsVC>(Hub);
        Hub.navigationController.PresentViewController(screen);
        screen.tabs.Select(1);
        return screen;
    }

    private void Walk(int steps)
    {
        game.Host.Phone.Steps.Walk(steps * .75, TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(Hub)));
        game.Play(10.1);
    }
}
