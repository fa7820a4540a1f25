namespace Vornhollow.Game;

// Following a goal of the guild on the map.
public partial class GuildController
{
    /// <summary>None for goals that have no place to go to.</summary>
    public QuestsItem? GetTrackingQuestItem(GuildChallenge challenge) =>
        TargetOf(challenge.type) is not { } target
            ? null
            : new QuestsItem
            {
                quest = new Quest
                {
                    questConfigId = (int)target,
                    isGuildChallenge = true,
                    targetId = challenge.kind,
                    targetAmount = challenge.goal,
                    targetCoord = new Coordinates(),
                },
                questConfig = QuestConfig.Bare((int)target),
            };

    /// <summary>A challenge that is finished or gone has no pin left by which the player could let go of it.</summary>
    public void StopTrackingUnless(List<GuildChallenge> challenges)
    {
        var quests = gameController.questController;
        if (QuestController.ActiveTrackingQuest is not { isGuildChallenge: true })
            return;
        if (
            !challenges.Exists(challenge =>
                !IsChallengeCompleted(challenge) && quests.IsActiveTrackingQuest(GetTrackingQuestItem(challenge)?.quest)
            )
        )
            quests.ReturnToStory();
    }

    private static QuestItemType? TargetOf(ChallengeBoardType type) =>
        type switch
        {
            ChallengeBoardType.KillSpecificEnemy => QuestItemType.KillEnemy,
            ChallengeBoardType.RescueStrangers => QuestItemType.RescueNpc,
            ChallengeBoardType.KillEnemiesOfQuality => QuestItemType.KillEnemyOfType,
            ChallengeBoardType.ClearDungeons => QuestItemType.ClearDungeon,
            ChallengeBoardType.ClearCrypts => QuestItemType.ClearCrypt,
            ChallengeBoardType.OpenChests => QuestItemType.OpenChest,
            ChallengeBoardType.UseHealthRestoreFountains => QuestItemType.UseHealingFountain,
            ChallengeBoardType.SellItems => QuestItemType.SellToTraders,
            ChallengeBoardType.BuyItems => QuestItemType.BuyFromTraders,
            ChallengeBoardType.CatchFish => QuestItemType.CatchFish,
            ChallengeBoardType.ClearEnemyPvp => QuestItemType.ClearEnemyPVP,
            ChallengeBoardType.ClearGuildCamp => QuestItemType.ClearGuildCamp,
            _ => null,
        };
}
