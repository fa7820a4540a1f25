namespace Vornhollow.Game;

public partial class QuestsVC
{
    [Sample]
    private void NewPlayer() => SampleHunt(ChallengesController.ChallengeType.FindTreasure);

    [Sample]
    private void Full()
    {
        SampleHunt(ChallengesController.ChallengeType.KillSpecificEnemy);
        SampleStep(Quests.GetMainQuestConfig(60)!, done: 2);
        SampleSideQuest(QuestItemType.ClearDungeon, targetId: 0, done: 2, needed: 2, hours: 200);
        SampleSideQuest(QuestItemType.DeliverMessage, targetId: 3, done: 0, needed: 1, hours: 20);
        SampleSideQuest(QuestItemType.SideQuestClearCrypts, targetId: 0, done: 1, needed: 3, hours: 90);
    }

    [Sample]
    private void LongNames()
    {
        SampleStep(Quests.mainQuestTemplates.MaxBy(step => step.questOverviewMessage.Length)!, done: 0);
        var longCreature = gameController.enemyController.enemyConfigs.MaxBy(creature => creature.name.Length)!;
        var longItem = gameController.inventoryController.itemTemplates.MaxBy(item => item.name.Length)!;
        SampleSideQuest(QuestItemType.RescueNpc, (int)longCreature.id, done: 10, needed: 12, hours: 300);
        SampleSideQuest(QuestItemType.FindItem, (int)longItem.id, done: 11, needed: 24, hours: 300);
        SampleSideQuest(QuestItemType.ClearGuildCamp, targetId: 0, done: 10, needed: 11, hours: 1);
    }

    [Sample]
    private void NextStepLocked() => Quests.lastCompletedMainQuestId = Quests.mainQuestTemplates[0].id;

    [Sample]
    private void Empty()
    {
        Quests.lastCompletedMainQuestId = Quests.mainQuestTemplates[^1].id;
        Quests.RemoveAllMainQuests();
        gameController.challengesController.LoadSaveGame(
            new()
            {
                activeChallengeCompleted = true,
                activeChallengeExpireTS = TimeUtil.GetServerUnixTime(gameController) + TimeUtil.SecondsPerHour,
            }
        );
    }

    [Sample]
    private void WalkingGoals()
    {
        activeTabIdx = WalkTab;
        gameController.explorationController.AddWalkExplorationPoints(2);
        Walks.EnsureCurrentDay();
        Walks.SetStepsToday(Walks.currentDay!, 16_000);
        Walks.ClaimChallenge(Walks.activeChallenges[0]);
    }

    [Sample]
    private void Challenges()
    {
        activeTabIdx = MonthlyTab;
        var month = gameController.monthlyChallengesController;
        month.UpdateChallenges();
        month.totalPointsCollected = 700;
        foreach (var challenge in month.activeChallenges)
            challenge.amount = new SafeInt(challenge.amountRequired * (challenge.sortId % 4) / 5);
        month.activeChallenges[0].state = MonthlyChallengeState.Completed;
    }

    [Sample]
    private void Premium()
    {
        Challenges();
        Month.totalPointsCollected = 2880;
        Month.premiumUnlocked = true;
    }

    [Sample]
    private void Achievements()
    {
        activeTabIdx = AchievementsTab;
        foreach (var achievement in ListedAchievements)
            achievement.progressUnified = Math.Clamp(1.3 - (int)achievement.id * 7 % 59 * .14, 0, 1);
    }

    private void SampleHunt(ChallengesController.ChallengeType type) =>
        gameController.challengesController.LoadSaveGame(HuntVC.SampleHunt(gameController, type));

    private void SampleStep(MainQuestConfig step, int done)
    {
        gameController.progressController.level = new SafeInt(step.unlockLevel);
        Quests.lastCompletedMainQuestId = step.id - 1;
        Quests.RemoveAllMainQuests();
        Quests.AddNewQuestOnTop(Quests.CreateOffer(step));
        Quests.activeQuests[0].currentAmount = new SafeInt(done);
        Quests.SetActiveTrackingQuest(Quests.activeQuests[0]);
    }

    private void SampleSideQuest(QuestItemType type, int targetId, int done, int needed, int hours) =>
        Quests.AddNewQuest(
            new Quest
            {
                questConfigId = (int)type,
                senderNpcId = 1,
                targetId = targetId,
                currentAmount = new SafeInt(done),
                targetAmount = needed,
                back = done == needed,
                expireTime = TimeUtil.GetServerUnixTime(gameController) + hours * TimeUtil.SecondsPerHour,
            }
        );
}
