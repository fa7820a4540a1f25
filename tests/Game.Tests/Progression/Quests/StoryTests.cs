namespace Vornhollow.Game.Tests;

public class StoryTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private QuestController Quests => Hub.questController;

    [SetUp]
    public void Begin() => game = new TestGame();

    [TearDown]
    public void End() => game.Dispose();

    [TestCase(0, 1, 1, 1, TestName = "A new player has the first step")]
    [TestCase(1, 2, null, 10, TestName = "The second step waits for level 3")]
    [TestCase(40, 10, null, 50)]
    [TestCase(40, 11, 50, 50)]
    [TestCase(490, 200, null, null, TestName = "Nothing follows the last step")]
    public void StepsUnlockByLevel(int lastCompleted, int level, int? active, int? next)
    {
        (Quests.lastCompletedMainQuestId, Hub.progressController.level) = (lastCompleted, new SafeInt(level));
        Assert.That((Quests.GetActiveMainQuestConfig()?.id, Quests.GetNextMainQuestConfig()?.id), Is.EqualTo((active, next)));
    }

    [Test]
    public void AStepThatIsNotAcceptedYetOnlyConcernsItsSender()
    {
        var waiting = Quests.GetMainQuestProgressOrCreate(1);

        Assert.That(Quests.GetMainQuestProgressOrCreate(1), Is.SameAs(waiting));
        Assert.That(Enumerable.Range(0, 20).Where(id => Quests.GetQuestWithNpcTarget(id) != null), Is.EqualTo((int[])[(int)MainQuestNPC.Diego]));
        Quests.TalkTo(new POI { npcConfig = Hub.npcController.GetNpc((int)MainQuestNPC.Garmon) });
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void TheWholeStoryCanBeFollowedByItsArrow()
    {
        var map = game.LoadMap();
        foreach (var step in Quests.mainQuestTemplates)
        {
            Hub.progressController.level = new SafeInt(step.unlockLevel);
            Hub.inventoryController.items.Clear();
            map.RemoveAllCooldowns();
            map.UpdateNpcPois();
            Quests.SetActiveTrackingQuest(Quests.GetMainQuestProgressOrCreate(step.id));

            Quests.TalkTo(FollowTheArrow(step));
            game.Top<QuestStartVC>().OnStartQuestButtonPressed();
            Assert.That(Quests.activeQuests, Is.EqualTo((Quest?[])[QuestController.ActiveTrackingQuest]), $"step {step.id}");
            for (int i = 0; i < step.targetAmount; i++) DoOnce(step);

            Quests.TalkTo(FollowTheArrow(step));
            game.Top<QuestCompletedVc>().OnClaimRewardButtonPressed();
            Assert.That((Quests.lastCompletedMainQuestId, QuestController.ActiveTrackingQuest), Is.EqualTo((step.id, (Quest?)null)));
            Assert.That(IsAchieved(AchievementId.UnlockUnderworldPortal), Is.EqualTo(step.id >= 40), $"step {step.id}");
            Assert.That(IsAchieved(AchievementId.CompleteMainStory), Is.EqualTo(step.id >= 240), $"step {step.id}");
            Hub.navigationController.PopAllViewController();
        }
        Assert.That(Quests.activeQuests, Is.Empty);
    }

    private bool IsAchieved(AchievementId id) => Hub.achievementsController.GetAchievementConfig(id)!.IsAchieved;

    private POI FollowTheArrow(MainQuestConfig step)
    {
        GoToTheWorldOfTheTarget(step);
        return Quests.GetTrackingTarget(QuestController.ActiveTrackingQuest!) ?? throw new AssertionException($"The arrow finds nothing in step {step.id}");
    }

    private void GoToTheWorldOfTheTarget(MainQuestConfig step)
    {
        var quest = QuestController.ActiveTrackingQuest!;
        if (Quests.HasUnderWorldTarget(Quests.GetQuestTemplate(quest), quest) is not { } isBelow || isBelow == Hub.mapController.darkTheme) return;
        Assert.That(step.id, Is.GreaterThan(QuestController.UnderworldStepId), "the underworld is still shut");
        Hub.mapController.SwitchWorld();
        game.Scene.Step(frames: 4);
    }

    private void DoOnce(MainQuestConfig step)
    {
        bool needsAPlace = step.targetTemplateType is QuestItemType.ClearDungeon or QuestItemType.ClearCrypt or QuestItemType.Interaction;
        var place = needsAPlace ? FollowTheArrow(step) : null;
        switch (step.targetTemplateType)
        {
            case QuestItemType.KillEnemy: Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(step.targetEnemy)); break;
            case QuestItemType.FindItem: Hub.inventoryController.Add(step.targetItem, 1); break;
            case QuestItemType.Interaction: Quests.OnInteractionPoiUsed(place!.interactionConfig!.id); break;
            case QuestItemType.ClearDungeon or QuestItemType.ClearCrypt: Quests.OnDungeonCleared(); break;
        }
    }
}
