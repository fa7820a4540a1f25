namespace Vornhollow.Game.Tests;

public class AchievementTests : GameFixture
{
    private AchievementsController Achievements => Hub.achievementsController;

    [Test]
    public void EveryAchievementHasItsRowAndANewPlayerHasNone()
    {
        Achievements.Initialize();
        Assert.That(Achievements.achievementConfigs.Select(achievement => achievement.id), Is.EqualTo(Enum.GetValues<AchievementId>()));
        Assert.That(
            Achievements.achievementConfigs.Where(achievement => achievement.IsAchieved).Select(achievement => achievement.id),
            Is.Empty
        );
    }

    [Test]
    public void CountedStatisticsMoveTheirAchievements()
    {
        Hub.statsController.IncreaseStat(StatType.DistanceWalked, 12500);
        Assert.That((ProgressOf(AchievementId.Walk25km), ProgressOf(AchievementId.Walk75km)), Is.EqualTo((.5, (double)(1 / 6f))));
    }

    [TestCase(.8, .8, TestName = "Saved progress above the statistic stays")]
    [TestCase(1.7, 1)]
    [TestCase(-.2, .02f)]
    [TestCase(double.NaN, .02f)]
    public void ProgressOnlyGrowsAndStaysInRange(double saved, double expected)
    {
        Achievements.LoadSaveGame(
            new()
            {
                progress =
                [
                    new() { id = 999, progressUnified = 1 },
                    new() { id = (int)AchievementId.Open50Chests, progressUnified = saved },
                ],
            }
        );
        Hub.statsController.OnChestOpened();
        game.Restart();
        Assert.That(ProgressOf(AchievementId.Open50Chests), Is.EqualTo(expected));
    }

    [TestCase(1, 0)]
    [TestCase(3, .3f)]
    public void ACompanionCountsOnceItIsTrained(int level, double expected)
    {
        Hub.enemyCollectController.enemyCollectInfos[5].level = level;
        Achievements.CheckCompanions();
        Assert.That(ProgressOf(AchievementId.ReachCompanionLevel10), Is.EqualTo(expected));
    }

    [Test]
    public void TheListKnowsWhatTheHeroHasJustPutOn()
    {
        Hub.inventoryController.GetItem(ItemId.Tier1OneHandedSword)!.rarity = ItemRarity.Epic;
        game.TakeSword();
        Hub.navigationController.Present<QuestsVC>().tabs.Select(3);
        Assert.That(ProgressOf(AchievementId.Equip10EpicItems), Is.EqualTo(.1f));
    }

    [Test]
    public void AnOldSaveEarnsTheFriendAchievementByTheFriendsItHas()
    {
        Achievements.LoadSaveGame(new() { addFriendMigrationNeeded = true });
        Hub.friendsController.specialUsers.Add(new() { isFriend = true });
        Achievements.Initialize();
        Assert.That((ProgressOf(AchievementId.AddFriend), Achievements.GetSaveData().addFriendMigrationNeeded), Is.EqualTo((1, false)));
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    public void AnOldSaveAsksTheBackendForItsFriendsUntilItGetsAnAnswer(bool hasFriend, double progress)
    {
        using var pal = new Pal(game, "Maren");
        bool isSent = !hasFriend;
        if (hasFriend)
            Hub.azureController.AddFriend(pal.Id, sent => isSent = sent);
        game.Scene.StepUntil(() => isSent);
        Achievements.LoadSaveGame(new() { addFriendMigrationNeeded = true });

        game.Backend.Mishaps.Fail(nameof(IGameBackend.GetFriendsList));
        Achievements.Initialize();
        game.Scene.StepUntil(() => !Achievements.friendsRestoreRequested);
        Assert.That(Achievements.addFriendMigrationPending);

        Achievements.Initialize();
        game.Scene.StepUntil(() => !Achievements.addFriendMigrationPending);
        Assert.That(ProgressOf(AchievementId.AddFriend), Is.EqualTo(progress));
    }

    private double ProgressOf(AchievementId id) => Achievements.GetAchievementConfig(id)!.progressUnified;
}
