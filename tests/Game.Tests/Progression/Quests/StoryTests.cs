namespace Vornhollow.Game.Tests;

public class StoryTests : GameFixture
{
    private QuestController Quests => Hub.questController;

    [TestCase(0, 1, 1, 1, TestName = "A new player has the first step")]
    [TestCase(1, 2, null, 10, TestName = "The second step waits for level 3")]
    [TestCase(40, 10, null, 50)]
    [TestCase(40, 11, 50, 50)]
    [TestCase(490, 200, null, null, TestName = "Nothing follows the last step")]
    public void StepsUnlockByLevel(int lastCompleted, int level, int? active, int? next)
    {
        Quests.lastCompletedMainQuestId = lastCompleted;
        Hub.progressController.level = new SafeInt(level);
        Assert.That((Quests.GetActiveMainQuestConfig()?.id, Quests.GetNextMainQuestConfig()?.id), Is.EqualTo((active, next)));
    }

    [Test]
    public void EveryStepHasWordsForWhenItsTargetIsReached()
    {
        using var errors = new ErrorLog();
        Assert.That(Table.Load<MainQuestConfig>("story").Select(step => step.returnMessage), Has.None.Contain("QuestMainTemplate"));
        errors.ThrowIfAny(forgivesComplaints: false);
    }

    [Test]
    public void AStepThatIsNotAcceptedYetOnlyConcernsItsSender()
    {
        var waiting = Quests.GetMainQuestProgressOrCreate(1);

        Assert.That(Quests.GetMainQuestProgressOrCreate(1), Is.SameAs(waiting));
        Assert.That(
            Enumerable.Range(0, 20).Where(id => Quests.GetQuestWithNpcTarget(id) != null),
            Is.EqualTo((int[])[(int)MainQuestNPC.Diego])
        );
        Quests.TalkTo(new POI { npcConfig = Hub.npcController.GetNpc((int)MainQuestNPC.Garmon) });
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void TheWholeStoryCanBeFollowedByItsArrow()
    {
        var map = game.LoadMap();
        foreach (var step in Quests.mainQuestTemplates)
        {
            while (Hub.progressController.level.GetValue() < step.unlockLevel)
                Hub.progressController.AddExperience(1000);
            Hub.inventoryController.items.Clear();
            Hub.inventoryController.Add(ItemId.Tier1Bow, 1);
            map.RemoveAllCooldowns();
            map.UpdateNpcPois();

            PinTheStory();
            Quests.TalkTo(FollowTheArrow(step));
            game.Top<QuestStartVC>().OnStartQuestButtonPressed();
            Assert.That(Quests.activeQuests, Is.EqualTo((Quest?[])[QuestController.ActiveTrackingQuest]), $"step {step.id}");
            for (int i = 0; i < step.targetAmount; i++)
                DoOnce(step);

            Quests.TalkTo(FollowTheArrow(step));
            game.Top<QuestCompletedVc>().OnClaimRewardButtonPressed();
            Assert.That(Quests.lastCompletedMainQuestId, Is.EqualTo(step.id));
            Assert.That(IsAchieved(AchievementId.UnlockUnderworldPortal), Is.EqualTo(step.id >= 40), $"step {step.id}");
            Assert.That(IsAchieved(AchievementId.CompleteMainStory), Is.EqualTo(step.id >= 240), $"step {step.id}");
            Hub.navigationController.PopAllViewController();
        }
        Assert.That(Quests.activeQuests, Is.Empty);
    }

    [Test]
    public void TheArrowTakesUpNothingThatThePlayerHasNotChosen()
    {
        Quests.StopTracking();
        var first = Quests.CreateOffer(Quests.mainQuestTemplates[0]);
        Quests.Accept(first, new POI());
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null, "after accepting");

        Quests.SetActiveTrackingQuest(first);
        Quests.TryClaim(first, new POI());
        while (Quests.GetActiveMainQuestConfig() == null)
            Hub.progressController.AddExperience(1000);
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null, "when the next step opens");
    }

    [TestCase(3, -1, TestName = "From the northern snow the arrow leads north to the bees")]
    [TestCase(5, 1, TestName = "From the southern snow the arrow leads south to the bees")]
    [TestCase(7, null, TestName = "In the grassland the arrow needs no detour to the bees")]
    public void WayToAnotherRegion(int row, int? rowsSouth)
    {
        const int FirstRow = 11292;
        var hunt = Quests.CreateOffer(Quests.GetMainQuestConfig(10)!);
        Assert.That(Quests.FindWayToHomeland(hunt), Is.Null, "before the map is there");

        var map = game.LoadMap(Coordinates.OfTile(17612, FirstRow + row));
        var way = Quests.FindWayToHomeland(hunt);
        Assert.That(
            way == null ? (int?)null : map.goMap.convertVectorToCoordinates(way.position).GetTile().Y - FirstRow - row,
            Is.EqualTo(rowsSouth)
        );
    }

    private bool IsAchieved(AchievementId id) => Hub.achievementsController.GetAchievementConfig(id)!.IsAchieved;

    private void PinTheStory()
    {
        game.SkipTutorials();
        var hub = Hub.navigationController.Present<QuestsVC>();
        game.Click(game.Shown<TrackButton>(hub)[^1].button);
        hub.Close();
    }

    private POI FollowTheArrow(MainQuestConfig step)
    {
        GoToTheWorldOfTheTarget(step);
        return Quests.GetTrackingTarget(QuestController.ActiveTrackingQuest!)
            ?? throw new AssertionException($"The arrow finds nothing in step {step.id}");
    }

    private void GoToTheWorldOfTheTarget(MainQuestConfig step)
    {
        var quest = QuestController.ActiveTrackingQuest!;
        if (Quests.HasUnderWorldTarget(Quests.GetQuestTemplate(quest), quest) is not { } isBelow || isBelow == Hub.mapController.darkTheme)
            return;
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
            case QuestItemType.KillEnemy:
                Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(step.targetEnemy));
                break;
            case QuestItemType.FindItem:
                Hub.inventoryController.Add(step.targetItem, 1);
                break;
            case QuestItemType.Interaction:
                Quests.OnInteractionPoiUsed(place!.interactionConfig!.id);
                break;
            case QuestItemType.ClearDungeon or QuestItemType.ClearCrypt:
                Quests.OnDungeonCleared();
                break;
        }
    }
}
