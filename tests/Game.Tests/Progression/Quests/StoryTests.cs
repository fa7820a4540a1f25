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

    [TestCase(1, 2, "Quests/QuestNextStepAtLevel", "Sorrel", "3")]
    [TestCase(1, 3, "Quests/QuestNextStepOpen", "Sorrel", TestName = "Whoever may go on at once is told who waits")]
    [TestCase(490, 100, null, TestName = "After the last step there is nothing to wait for")]
    [TestCase(0, 1, null, TestName = "A letter is no part of the story")]
    public void TheThanksSayWhereTheStoryGoesOn(int step, int level, string? words, params string[] values)
    {
        Hub.progressController.level = new SafeInt(level);
        var finished = Quests.GetMainQuestConfig(step) is { } config ? Quests.CreateOffer(config) : new Quest();
        var goesOn = Hub.navigationController.Present<QuestCompletedVc>(thanks => thanks.Setup(new POI(), finished)).nextStepLabel;
        Assert.That((goesOn.Active, goesOn.Text), Is.EqualTo((words != null, words == null ? "" : Texts.Highlight(words, values))));
    }

    [TestCase(1, 2, false, "Level 3")]
    [TestCase(1, 2, true, null, TestName = "Whoever follows something else is shown the way there")]
    [TestCase(490, 100, false, null, TestName = "After the last step nothing waits")]
    public void WhereTheArrowStoodTheMapTellsForWhichLevelTheStoryWaits(int lastCompleted, int level, bool follows, string? caption)
    {
        game.SkipTutorials();
        Quests.lastCompletedMainQuestId = lastCompleted;
        Hub.progressController.level = new SafeInt(level);
        Quests.SetActiveTrackingQuest(follows ? new Quest { questConfigId = (int)QuestItemType.ClearDungeon } : null);
        game.Play(.5);

        var sign = Hub.hudVC.waitingStoryButton;
        Assert.That((sign.Active, Hub.hudVC.goalButton.Active), Is.EqualTo((caption != null, follows)));
        if (caption == null)
            return;
        Assert.That(sign.captionLabel.Text, Is.EqualTo(caption));
        for (int frame = 0; frame < 3; frame++)
            game.Host.Canvas.Advance(1600, 975, seconds: .5f);
        Assert.That(sign.World.MapPoint(sign.Rect.MidX, 0).X, Is.EqualTo(800).Within(1), "in the middle of a wide window");
        game.Play(.1);
        game.Click(sign);
        var row = game.Shown<QuestsCell>(game.Top<QuestsVC>()).Single(row => row.Quest.IsStoryStep);
        Assert.That(row.titleLabel.Text, Is.EqualTo(Texts.Highlight("Quests/QuestsReachLevelToUnlock", "3")));
    }

    [Test]
    public void AfterAStepTheMapShowsWhoHasTheNextAndTheArrowLeadsToHim()
    {
        game.SkipTutorials();
        Hub.progressController.level = new SafeInt(3);
        Quests.Accept(Quests.CreateOffer(Quests.GetMainQuestConfig(1)!), new POI());
        Quests.SetActiveTrackingQuest(null);
        game.Play(.5);
        var sign = Hub.hudVC.waitingStoryButton;
        Assert.That(sign.Active, Is.False, "a step is under way, and not to be followed");

        Quests.TryClaim(Quests.activeQuests[0], new POI());
        Hub.navigationController.PopAllViewController();
        game.Play(.5);
        Assert.That((sign.Active, sign.badge.Active, sign.captionLabel.Text), Is.EqualTo((true, true, "")));

        game.Click(sign);
        game.Play(.5);
        Assert.That((sign.Active, QuestController.ActiveTrackingQuest?.mainQuestId), Is.EqualTo((false, 10)));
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
        game.SkipTutorials();
        Hub.characterController.playerName = "Maren";
        string lastWords = "";
        Quests.TrackOpenStoryStep();
        foreach (var step in Quests.mainQuestTemplates)
        {
            while (Hub.progressController.level.GetValue() < step.unlockLevel)
                Hub.progressController.AddExperience(1000);
            game.SetBalance(Currency.CoinsId, 100_000);
            map.RemoveAllCooldowns();
            map.UpdateNpcPois();

            Quests.TalkTo(FollowTheArrow(step));
            game.Top<QuestStartVC>().OnStartQuestButtonPressed();
            Assert.That(Quests.activeQuests, Is.EqualTo((Quest?[])[QuestController.ActiveTrackingQuest]), $"step {step.id}");
            while (step.targetTemplateType != QuestItemType.DeliverMessage && !Quests.activeQuests[0].back)
                DoOnce(step);

            Quests.TalkTo(FollowTheArrow(step));
            var thanks = game.Top<QuestCompletedVc>();
            lastWords = thanks.descriptionLabel.Text;
            thanks.OnClaimRewardButtonPressed();
            Assert.That(Quests.lastCompletedMainQuestId, Is.EqualTo(step.id));
            Assert.That(IsAchieved(AchievementId.UnlockUnderworldPortal), Is.EqualTo(step.id >= 40), $"step {step.id}");
            Assert.That(IsAchieved(AchievementId.CompleteMainStory), Is.EqualTo(step.id >= 240), $"step {step.id}");
            Hub.navigationController.PopAllViewController();
        }
        Assert.That(Quests.activeQuests, Is.Empty);
        Assert.That(lastWords, Does.EndWith("Thank you, Maren."));
    }

    [Test]
    public void TheArrowTakesUpAStepThatALevelOpensOrThatIsAcceptedUnlessItFollowsSomethingElse()
    {
        Quests.TrackOpenStoryStep();
        Quests.TryClaim(Quests.activeQuests[0], new POI());
        Assert.That(Followed(), Is.Null, "after a step");
        ReachLevel(3);
        Assert.That(Followed(), Is.EqualTo(10), "opened by a level");

        Quests.StopTracking();
        ReachLevel(4);
        Assert.That(Followed(), Is.Null, "the pin has switched it off");
        Quests.Accept(Quests.CreateOffer(Quests.GetMainQuestConfig(10)!), new POI());
        Assert.That(Followed(), Is.EqualTo(10), "accepted");

        Quests.lastCompletedMainQuestId = 10;
        Quests.SetActiveTrackingQuest(new Quest { questConfigId = (int)QuestItemType.ClearDungeon });
        ReachLevel(5);
        Quests.Accept(Quests.CreateOffer(Quests.GetMainQuestConfig(20)!), new POI());
        Assert.That(Followed(), Is.Zero, "something else is followed");

        int? Followed() => QuestController.ActiveTrackingQuest?.mainQuestId;

        void ReachLevel(int level)
        {
            while (Hub.progressController.level.GetValue() < level)
                Hub.progressController.AddExperience(1000);
        }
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

    /// <summary>Into the other world and further down the street, if it says so.</summary>
    private POI FollowTheArrow(MainQuestConfig step)
    {
        var arrow = Hub.hudVC.goalArrow;
        var target = Look();
        if (arrow.underIcon.Active || arrow.upperIcon.Active)
        {
            Assert.That(step.id, Is.GreaterThan(QuestController.UnderworldStepId), "the underworld is still shut");
            Hub.mapController.SwitchWorld();
            game.Scene.Step(frames: 4);
            target = Look();
        }
        for (int i = 0; i < 5 && target == null && arrow.adviceLabel.Text == Texts.Get("Quests/WalkOn"); i++)
        {
            game.GoTo(Hub.mapController.avatar.Position + Vector3.UnitX * 400);
            target = Look();
        }
        return target ?? throw new AssertionException($"In step {step.id} the arrow says {arrow.adviceLabel.Text}");

        POI? Look() => arrow.Show(QuestController.ActiveTrackingQuest!);
    }

    private void DoOnce(MainQuestConfig step)
    {
        switch (step.targetTemplateType)
        {
            case QuestItemType.KillEnemy:
                Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(step.targetEnemy));
                break;
            case QuestItemType.FindItem:
                var trader = FollowTheArrow(step);
                Assert.That(Trade.TryBuy(trader, [Trade.GetStock(trader).First(lot => lot.item.id == step.targetItem)]), $"step {step.id}");
                break;
            case QuestItemType.Interaction:
                Quests.OnInteractionPoiUsed(FollowTheArrow(step).interactionConfig!.id);
                break;
            case QuestItemType.ClearDungeon or QuestItemType.ClearCrypt:
                FollowTheArrow(step);
                Quests.OnDungeonCleared();
                break;
        }
    }
}
