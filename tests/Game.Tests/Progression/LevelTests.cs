namespace Vornhollow.Game.Tests;

public class LevelTests : GameFixture
{
    private ProgressController Progress => Hub.progressController;

    [Test]
    public void CompletingALevelPaysItsRewardsAndRefillsHealth()
    {
        var health = Hub.walletController.GetCurrency(Currency.EnergyId)!;
        health.balance = new SafeInt(health.maxBalance - 30);
        int coins = Hub.walletController.GetBalance(Currency.CoinsId);

        Assert.That(Progress.AddExperience(39), Is.Null);
        var completed = Progress.AddExperience(1)!;

        Assert.That((completed.level, Progress.level.GetValue()), Is.EqualTo((1, 2)));
        Assert.That(Hub.walletController.GetBalance(Currency.CoinsId), Is.EqualTo(coins + 5));
        Assert.That(Hub.skillController.skillPointsRemaining.GetValue(), Is.EqualTo(3));
        Assert.That(health.balance.GetValue(), Is.EqualTo(health.maxBalance));
        Assert.That((completed.rewards[^1].id, completed.rewards[^1].amount), Is.EqualTo((Currency.EnergyId, 30)));
        Assert.That(Progress.GetLevel(1).rewards, Does.Not.Contain(completed.rewards[^1]), "the table stays as it was");
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.XpCollected), Is.EqualTo(39));
    }

    [Test]
    public void AGreatGainCompletesOneLevelAtATimeAndEveryThirdBringsAbilityPoints()
    {
        Progress.AddExperience(1000);
        Assert.That((Progress.level.GetValue(), Progress.GetCurrentLevelProgress()), Is.EqualTo((2, 1f)));
        Assert.That(Hub.abilityController.abilityPointsRemaining.GetValue(), Is.EqualTo(2));

        Progress.AddExperience(1);
        Assert.That(Progress.level.GetValue(), Is.EqualTo(3));
        Assert.That(Hub.abilityController.abilityPointsRemaining.GetValue(), Is.EqualTo(5));
    }

    [TestCase(2, 1, 0, "Sorrel")]
    [TestCase(4, 1, 4, null, TestName = "Who is behind in the story is not told that it goes on")]
    [TestCase(4, 10, 4, "Garrick")]
    [TestCase(5, 10, 0, null)]
    public void ANewLevelTellsWhatItOpens(int completed, int lastStep, int opened, string? waiting)
    {
        Hub.questController.lastCompletedMainQuestId = lastStep;
        Progress.LoadSaveGame(new() { level = completed });
        int lockedBefore = CountLocks();
        RewardsVC.PresentLevelUp(Hub, Progress.AddExperience(1000));
        Assert.That(lockedBefore - CountLocks(), Is.EqualTo(opened));

        var screen = game.Top<RewardsVC>();
        Assert.That(screen.openedText.Active ? screen.openedText.Text.Split(", ").Length : 0, Is.EqualTo(opened));
        Assert.That(screen.storyText.Text, Is.EqualTo(waiting == null ? "" : Texts.Highlight("Quests/QuestNextStepOpen", waiting)));

        int CountLocks() => Enum.GetValues<PoiType>().Count(place => !Progress.IsOpen(place)) + (Progress.AreGuildsOpen ? 0 : 1);
    }

    [TestCase(0, 20, 1, .5f, TestName = "A save without a level begins at the first")]
    [TestCase(2, 65, 2, .5f, TestName = "The ring counts from the start of the level")]
    [TestCase(7, -5, 7, 0f, TestName = "Too little experience for the level leaves the ring empty")]
    [TestCase(999, 0, 200, 1f, TestName = "No level lies beyond the table")]
    public void SavedLevelsAreMadeSound(int saved, int experience, int level, float ring)
    {
        Progress.LoadSaveGame(new() { level = saved, experience = experience });
        Assert.That((Progress.level.GetValue(), Progress.GetCurrentLevelProgress()), Is.EqualTo((level, ring)));
    }

    [Test]
    public void ASaveWithMoreExperienceThanItsLevelCatchesUpAndIsPaidForEveryLevel()
    {
        var wallet = Hub.walletController;
        Progress.LoadSaveGame(new() { level = 10, experience = 2700 });
        var (coins, gems) = (wallet.GetBalance(Currency.CoinsId), wallet.GetBalance(Currency.DiamondsId));

        List<int> completed = [];
        while (Progress.AddExperience(1) is { } row)
            completed.Add(row.level);

        Assert.That(completed, Is.EqualTo(Enumerable.Range(10, 11)));
        Assert.That(wallet.GetBalance(Currency.CoinsId) - coins, Is.EqualTo(5 * completed.Sum()));
        Assert.That(wallet.GetBalance(Currency.DiamondsId), Is.GreaterThan(gems));
        Assert.That(Progress.levels.Select(row => row.missionBaseXP), Is.All.EqualTo(10));
    }

    [Test]
    public void TheHighestLevelTakesNoMoreExperience()
    {
        Progress.LoadSaveGame(new() { level = 200, experience = 2_000_000 });
        Assert.That(Progress.AddExperience(10), Is.Null);
        Assert.That(Progress.experience.GetValue(), Is.EqualTo(2_000_000));
    }

    [TestCase(1, new[] { 1 })]
    [TestCase(10, new[] { 7, 8, 9, 10 })]
    public void DungeonsLieUpToThreeLevelsBelowThePlayer(int level, int[] possible)
    {
        Progress.LoadSaveGame(new() { level = level });
        Assert.That(Enumerable.Range(0, 40).Select(Progress.GetRandomDungeonLevel).Distinct(), Is.EquivalentTo(possible));
    }

    [Test]
    public void TwoPotionsOfAKindAddTheirTimesAndSurviveTheSave()
    {
        var inventory = Hub.inventoryController;
        var (small, large) = (inventory.GetItemTemplate(ItemId.SmallDamagePotion)!, inventory.GetItemTemplate(ItemId.LargeDamagePotion)!);
        Progress.ActivateSpecialActiveBonusItem(small);
        game.PassSeconds(100);
        Progress.ActivateSpecialActiveBonusItem(large);
        Progress.LoadSaveGame(Progress.GetSaveData());

        game.PassSeconds(Item.GetSpecialBonusItemDuration(small) + Item.GetSpecialBonusItemDuration(large) - 100);
        Assert.That(Progress.activeBonusItems.Single().activeItemId, Is.EqualTo(ItemId.LargeDamagePotion));
        Assert.That(Progress.GetCurrentDamageItemBonusMultiplier(), Is.EqualTo(1.25f));

        game.PassSeconds(1);
        Assert.That(Progress.GetCurrentDamageItemBonusMultiplier(), Is.EqualTo(1));
    }
}
