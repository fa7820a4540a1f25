using Kind = Vornhollow.Game.MonthlyChallengeType;
using Reward = Vornhollow.Game.MonthlyChallengeRewardType;
using State = Vornhollow.Game.MonthlyChallengeState;

namespace Vornhollow.Game.Tests;

public class MonthlyChallengeTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private MonthlyChallengesController Month => Hub.monthlyChallengesController;

    [SetUp]
    public void Begin()
    {
        game = new TestGame(serverDate: "2024-05-05 12:00");
        game.Scene.Step(frames: 2);
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void TheBoardIsDrawnFromTheMonthAlone()
    {
        // The three draws of every challenge, redone by hand: kind, amount, target.
        var random = new MTRandom(301);
        List<Kind> pool = [.. Enum.GetValues<Kind>(), .. Enum.GetValues<Kind>()];
        foreach (var challenge in Month.activeChallenges)
        {
            var kind = Month.GetKind(pool[random.Next(0, pool.Count)])!;
            pool.Remove(kind.type);
            Assert.That(
                (challenge.type, challenge.amountRequired),
                Is.EqualTo((kind.type, random.Next(kind.minAmount, kind.maxAmount + 1)))
            );
            if (kind.type != Kind.CollectItems)
                random.Next(0, 1);
        }

        Assert.That(pool, Has.Count.EqualTo(59));
        Assert.That(Month.activeChallenges.Count(challenge => challenge.state == State.Active), Is.EqualTo(10 + 9));
        Assert.That(Month.activeChallenges.Select(Month.GetMonthlyChallengeTitle), Has.None.Empty.And.None.Contains("{"));
        Assert.That(Month.activeRewards.Select(reward => reward.pointsRequired), Is.Ordered.And.Contains(50).And.None.GreaterThan(3150));
        Assert.That(
            Month.activePremiumRewards.Select(reward => reward.type),
            Is.EquivalentTo(Month.activeRewards.Select(reward => reward.type))
        );
        // Boards that players already have hang on the order of the table of steps.
        Assert.That(
            string.Join(" ", Month.activePremiumRewards.Take(6).Select(reward => reward.type)),
            Is.EqualTo("BuildingResources Potions Energy LockPicks CraftingResources Armor")
        );
    }

    [Test]
    public void ANewMonthKeepsNothingAndFebruaryOpensAllByThe25th()
    {
        var old = Add(Kind.CatchFish, required: 1);
        old.state = State.Completed;
        Month.totalPointsCollected = 900;
        Month.premiumUnlocked = true;
        Hub.questController.SetActiveTrackingQuest(old.GetTrackingQuestItem(Hub)!.quest);

        game.PassDays((new DateTime(2025, 2, 25) - new DateTime(2024, 5, 5)).Days);
        game.Scene.Step();
        Assert.That(Month.TryClaim(old), Is.False);
        Assert.That((Month.currentMonth, Month.totalPointsCollected, Month.premiumUnlocked), Is.EqualTo(("202502", 0, false)));
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1), "the arrow is back at the story");
        Assert.That(Month.activeChallenges.Select(challenge => challenge.state), Has.Exactly(59).EqualTo(State.Active));
    }

    [TestCase(1, "3.22km/8.5km")]
    [TestCase(2, "2mi/5.28mi")]
    public void AWalkIsCountedInTheUnitsOfItsTask(int unitSystem, string progress)
    {
        Hub.unitSystemOverride = unitSystem;
        var walk = Add(Kind.WalkDistance, required: 8500);
        Month.OnMovedDistance(3220);
        var row = ScreenLoader.Load<MonthlyChallengesCell>();
        row.Setup(walk, null);
        Assert.That(row.progressBarText.Text, Does.EndWith(progress));
        Assert.That(row.statusMainLabel.Text, Does.Contain(progress.Split('/')[1]));
    }

    [Test]
    public void AKillCountsForEveryActiveChallengeItFits()
    {
        var bee = Hub.enemyController.GetEnemyConfig(EnemyId.MonsterBee)!;
        MonthlyChallenge[] fit =
        [
            Add(Kind.KillEnemies),
            Add(Kind.WinStreak),
            Add(Kind.KillSpecificEnemy, 3),
            Add(Kind.KillEnemyOfType, (int)bee.enemyQuality),
            Add(Kind.KillInWorld, 0),
            Add(Kind.KillWithWeaponType, 0),
            Add(Kind.WearOnlyArmorType, 1),
        ];
        MonthlyChallenge[] others =
        [
            Add(Kind.KillEnemies, state: State.Locked),
            Add(Kind.KillSpecificEnemy, 4),
            Add(Kind.KillInWorld, 1),
            Add(Kind.KillWithWeaponType, 2),
            Add(Kind.WearOnlyArmorType, 2),
        ];

        Month.OnEnemyKilled(bee, ItemType.Sword, ItemType.Dagger, ArmorType.Heavy);
        Assert.That(AmountsOf(fit), Is.All.EqualTo(1));
        Assert.That(AmountsOf(others), Is.All.Zero);
        Month.OnBattleLost();
        Assert.That(AmountsOf(fit[..2]), Is.EqualTo((int[])[1, 0]));
    }

    [TestCase(State.Completed, "Completed!")]
    [TestCase(State.Claimed, "Claimed!")]
    public void ItsRowSaysThatAChallengeIsDone(State state, string text)
    {
        var row = ScreenLoader.Load<MonthlyChallengesCell>();
        row.Setup(new() { type = Kind.OpenChests, state = state }, null);
        Assert.That(row.progressBarText.Text, Is.EqualTo(text));
    }

    [Test]
    public void ACompletedChallengeIsClaimedOnceAndItsPointsOpenBothTracks()
    {
        var (gems, coins) = (Add(Kind.CollectHardCurrency, required: 150), Add(Kind.CollectSoftCurrency));
        Month.OnCurrencyCollected(Hub.walletController.GetCurrency(Currency.DiamondsId)!, 180);
        Month.OnCurrencyCollected(Hub.walletController.GetCurrency(Currency.MovementId)!, 180);
        Assert.That(AmountsOf([gems, coins]), Is.EqualTo((int[])[180, 0]));
        Assert.That((Month.TryClaim(gems), Month.TryClaim(gems), Month.TryClaim(coins)), Is.EqualTo((true, false, false)));

        game.Restart();
        Assert.That((Month.totalPointsCollected, Month.GetImportantClaimableRewardsCount()), Is.EqualTo((100, 2)));
        Month.premiumUnlocked = true;
        Assert.That(Month.GetImportantClaimableRewardsCount(), Is.EqualTo(4));
    }

    [TestCase("2024-04-28 12:00", "202405", 900, TestName = "A date set back into the last month costs nothing")]
    [TestCase("2024-03-28 12:00", "202403", 0, TestName = "A board that is far ahead gives way, but its premium track stays")]
    public void ADateIsSetBack(string date, string month, int points)
    {
        Month.totalPointsCollected = 900;
        Month.premiumUnlocked = true;
        using var earlier = new TestGame(serverDate: date);
        var board = earlier.gameController.monthlyChallengesController;
        board.LoadSaveGame(Month.GetSaveData());
        earlier.Scene.Step(frames: 2);
        Assert.That((board.currentMonth, board.totalPointsCollected, board.premiumUnlocked), Is.EqualTo((month, points, true)));
        Assert.That(board.activeChallenges, Has.Some.Matches<MonthlyChallenge>(challenge => challenge!.state == State.Active));
    }

    [Test]
    public void AMissingListIsDrawnAgainAndAllElseStays([Values("challenges", "free", "premium")] string missing)
    {
        Month.totalPointsCollected = 900;
        Month.premiumUnlocked = true;
        Month.activeChallenges[0].state = State.Claimed;
        Month.activeRewards[0].claimed = Month.activePremiumRewards[0].claimed = true;
        var drawn = Drawn();
        var saved = Month.GetSaveData();
        saved.challenges = missing == "challenges" ? null : saved.challenges;
        saved.rewards = missing == "free" ? null : saved.rewards;
        saved.premiumRewards = missing == "premium" ? [] : saved.premiumRewards;

        Month.LoadSaveGame(saved);
        game.Scene.Step();

        Assert.That(Drawn(), Is.EqualTo(drawn));
        Assert.That((Month.totalPointsCollected, Month.premiumUnlocked), Is.EqualTo((900, true)));
        Assert.That(
            (Month.activeChallenges[0].state == State.Claimed, Month.activeRewards[0].claimed, Month.activePremiumRewards[0].claimed),
            Is.EqualTo((missing != "challenges", missing != "free", missing != "premium"))
        );

        string[] Drawn() =>
            [
                .. Month.activeChallenges.Select(challenge => $"{challenge.type} {challenge.amountRequired}"),
                .. Month
                    .activeRewards.Concat(Month.activePremiumRewards)
                    .Select(reward => $"{reward.type} {reward.tag} {reward.pointsRequired}"),
            ];
    }

    [TestCase(100, 3150)]
    [TestCase(40, 59 * 40)]
    public void LoadedThresholdsFollowTheTableUpToAllTheMonthsPoints(int pointsOfEach, int last)
    {
        var saved = Month.GetSaveData();
        saved.challenges!.ForEach(challenge => challenge.reward = pointsOfEach);
        saved.rewards!.ForEach(reward => reward.pointsRequired = Math.Min(reward.pointsRequired, 2000));
        Month.LoadSaveGame(saved);
        Assert.That(Month.activeRewards[^4..].Select(reward => reward.pointsRequired), Is.Ordered.And.Contains(2250).And.Contains(last));
    }

    [Test]
    public void TheArrowGoesBackToTheStoryFromAChallengeThatIsCompleted()
    {
        Hub.questController.SetActiveTrackingQuest(Add(Kind.CatchFish, required: 2).GetTrackingQuestItem(Hub)!.quest);
        Month.OnFishCatched();
        Assert.That(QuestController.ActiveTrackingQuest?.isMonthlyChallenge, Is.True);
        Month.OnFishCatched();
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null);
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1));
    }

    [TestCase(Reward.Mana, false, false, Reward.TrackingTime, 60)]
    [TestCase(Reward.Mana, true, false, Reward.Mana, 7)]
    [TestCase(Reward.SoftCurrency, true, true, Reward.CompanionEssence, 15)]
    [TestCase(Reward.HardCurrency, false, false, Reward.HardCurrency, 25)]
    [TestCase(Reward.HardCurrency, false, true, Reward.HardCurrency, 7)]
    public void OldRewardsAreBroughtUpToDate(Reward saved, bool claimed, bool premium, Reward type, int amount)
    {
        List<MonthlyChallengeRewardSaveData> track =
        [
            new()
            {
                type = (int)saved,
                claimed = claimed,
                amount = 7,
            },
        ];
        Month.LoadSaveGame(
            new()
            {
                challenges = [],
                rewards = track,
                premiumRewards = track,
            }
        );
        var reward = (premium ? Month.activePremiumRewards : Month.activeRewards)[0];
        Assert.That((reward.type, reward.amount), Is.EqualTo((type, amount)));
    }

    [TestCase(Kind.OpenChests, 0, 1, "Open <color=orange>1</color> chest")]
    [TestCase(Kind.OpenChestsOfType, 9, 3, "Open <color=orange>3</color> wooden chests")]
    [TestCase(Kind.KillInWorld, 9, 3, "Defeat <color=orange>3</color> creatures in the underworld")]
    [TestCase(Kind.KillSpecificEnemy, 3, 12, "Defeat <color=orange>12</color> × Grumblebee")]
    [TestCase((Kind)77, 0, 1, "")]
    public void TitlesAgreeWithCountAndTarget(Kind type, int target, int required, string title) =>
        Assert.That(Month.GetMonthlyChallengeTitle(Add(type, target, required)), Is.EqualTo(title));

    private static IEnumerable<int> AmountsOf(MonthlyChallenge[] challenges) => challenges.Select(challenge => challenge.amount.GetValue());

    private MonthlyChallenge Add(Kind type, int target = 0, int required = 10, State state = State.Active)
    {
        Month.activeChallenges.Add(
            new()
            {
                type = type,
                targetType = target,
                amountRequired = required,
                state = state,
                reward = 100,
                unlockDate = long.MaxValue,
            }
        );
        return Month.activeChallenges[^1];
    }
}
