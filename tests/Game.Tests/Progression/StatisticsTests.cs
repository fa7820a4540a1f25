namespace Vornhollow.Game.Tests;

public class StatisticsTests
{
    [TestCase(
        true,
        EnemyQuality.Rare,
        new[] { StatType.BattlesCompleted, StatType.StrangersRescued, StatType.KillsInUnderworld, StatType.RareKills }
    )]
    [TestCase(
        true,
        EnemyQuality.Epic,
        new[] { StatType.BattlesCompleted, StatType.StrangersRescued, StatType.KillsInUnderworld, StatType.EpicKills }
    )]
    [TestCase(false, EnemyQuality.Rare, new[] { StatType.BattlesFailed })]
    public void ARescueInTheUnderworldCountsWhatItShould(bool isWon, EnemyQuality quality, StatType[] counted)
    {
        using var game = new TestGame();
        var stats = game.gameController.statsController;
        var creature = game.gameController.enemyController.enemyConfigs.First(config => config.enemyQuality == quality);
        stats.LoadSaveGame(null);

        stats.OnBattleFinished(isWon, strangerRescued: true, enemyId: (int)creature.id, overworld: false);
        Assert.That(
            stats.stats.Where(stat => stat.amount != 0).Select(stat => (stat.statType, stat.amount)),
            Is.EquivalentTo(counted.Select(type => (type, 1)))
        );
    }

    [Test]
    public void PlayTimeStillGrowsAfterWeeksOfPlay()
    {
        using var game = new TestGame();
        var stats = game.gameController.statsController;
        stats.LoadSaveGame(new() { stats = [new() { id = (int)StatType.TotalPlayTime, floatAmount = 3_000_000 }] });
        game.Play(2.1);
        Assert.That(stats.GetStatAmountInt(StatType.TotalPlayTime), Is.EqualTo(3_000_002));
    }

    [Test]
    public void LoadingSkipsWhatItDoesNotKnowAndCountsTheBuildingsAnew()
    {
        using var game = new TestGame();
        var stats = game.gameController.statsController;
        stats.LoadSaveGame(
            new() { stats = [new() { id = 77, amount = 9 }, null!, new() { id = 19, amount = 40 }, new() { id = 1000, amount = 12 }] }
        );
        Assert.That(
            stats.GetSaveData().stats!.Where(stat => stat.amount != 0).Select(stat => (stat.id, stat.amount)),
            Is.EqualTo(new[] { (1000, 12) })
        );
        Assert.That(stats.StatTypes.Where(type => (int)type < 1000 && !Texts.Has($"Account/Statistics{type}")), Is.Empty);
    }
}
