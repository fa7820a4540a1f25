namespace Vornhollow.Game.Tests;

public class DailyRewardsTests
{
    [TestCase("20260228", 3, true, 4, TestName = "Claimed yesterday: the next day follows")]
    [TestCase("20260228", 8, true, 0, TestName = "After the ninth day the cycle begins again")]
    [TestCase("20260228", 3, false, 0, TestName = "A day left unclaimed ends the streak")]
    [TestCase("20260227", 3, true, 0, TestName = "A missed day ends the streak")]
    [TestCase("20260301", 77, false, 8, TestName = "A damaged place in the cycle can still be claimed")]
    public void StreakFollowsTheServerDay(string savedDay, int dayIdx, bool claimed, int expected)
    {
        using var game = new TestGame(serverDate: "2026-03-01");
        var streak = game.gameController.dailyRewardsController;
        streak.LoadSaveGame(
            new()
            {
                currentDay = savedDay,
                currentDayIdx = dayIdx,
                currentDayClaimed = claimed,
            }
        );
        streak.UpdateDailyReward();
        Assert.That((streak.currentDayIdx, streak.CanClaim), Is.EqualTo((expected, true)));
    }

    [Test]
    public void MidnightOnTheMapBringsTheNextRewardButNotBehindAScreen()
    {
        using var game = new TestGame(serverDate: "2026-03-01 23:50");
        var hub = game.gameController;
        hub.dailyRewardsController.UpdateDailyReward();
        int potions = hub.inventoryController.GetAmount(ItemId.MediumPotion);
        game.Play(.5);
        game.Click(hub.hudVC.dailyRewardButton);
        game.Scene.Step();
        Assert.That(game.Top<DailyRewardsVC>().nextLabel.Text, Does.Contain(">10m"), "the game's day ends soon");

        game.PassSeconds(900);
        hub.inventoryController.Add(ItemId.BuildingResourceLargeStones, 100_000); // nor does a full bag cost the day's thing
        game.Click(game.Top<DailyRewardsVC>().claimButton);
        Assert.That(hub.dailyRewardsController.TryClaim(), Is.Null);
        game.Click(game.Top<RewardsVC>().continueButton);
        game.Play(.5);

        Assert.That(hub.inventoryController.GetAmount(ItemId.MediumPotion), Is.EqualTo(potions + 2));
        Assert.That((hub.dailyRewardsController.currentDayIdx, hub.hudVC.dailyRewardButton.Active), Is.EqualTo((1, true)));
    }

    [Test]
    public void ThePromisedRewardComesWhenItsCountdownIsAtZero()
    {
        using var game = new TestGame(serverDate: "2026-05-14 23:59:55");
        var rewards = game.gameController.dailyRewardsController;
        rewards.UpdateDailyReward();
        long promised = rewards.NextRewardTime;
        game.Scene.StepUntil(() => rewards.NextRewardTime > promised);
        Assert.That(TimeUtil.GetServerUnixTime(game.gameController) - promised, Is.InRange(0, 5));
    }

    [Test]
    public void TheEighthDayMakesTheBagLarger()
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.dailyRewardsController.LoadSaveGame(new() { currentDayIdx = 7 });
        RewardsVC.Present(hub, hub.dailyRewardsController.TryClaim()!, "");
        Assert.That(hub.inventoryController.rewardedInventoryCapacity, Is.EqualTo(2));
    }

    [TestCase("2026-02-28", 2)]
    [TestCase("2024-02-28", 1, TestName = "A clock that was once far ahead closes the reward for no longer than a day")]
    public void AClockThatWasSetBackChangesNothing(string date, int daysUntilNext)
    {
        using var game = new TestGame(serverDate: date);
        var rewards = game.gameController.dailyRewardsController;
        rewards.LoadSaveGame(
            new()
            {
                currentDay = "20260301",
                currentDayIdx = 3,
                currentDayClaimed = true,
            }
        );

        rewards.UpdateDailyReward();
        Assert.That((rewards.currentDayIdx, rewards.CanClaim), Is.EqualTo((3, false)));

        game.PassDays(daysUntilNext);
        rewards.UpdateDailyReward();
        Assert.That((rewards.currentDayIdx, rewards.CanClaim), Is.EqualTo((4, true)));
    }
}
