using Reward = Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game;

public partial class MonthlyChallengesController
{
    /// <summary>The board of an earlier month is loaded as it is; the next frame replaces it.</summary>
    public void LoadSaveGame(MonthlyChallengesControllerSaveData? saveData)
    {
        if (saveData == null)
            return;
        (currentMonth, totalPointsCollected, premiumUnlocked) = (
            saveData.currentMonth,
            saveData.totalPointsCollected,
            saveData.premiumUnlocked
        );
        (activeChallenges, activeRewards, activePremiumRewards) = ([], [], []);
        if (saveData is not { challenges: { } challenges, rewards: { } rewards, premiumRewards: { } premiumRewards })
            return;

        activeChallenges.AddRange(
            challenges
                .OfType<MonthlyChallengeSaveData>()
                .Select(saved => new MonthlyChallenge
                {
                    type = (MonthlyChallengeType)saved.type,
                    targetType = saved.targetType,
                    amountRequired = saved.amountRequired,
                    amount = new SafeInt(saved.amount),
                    state = (MonthlyChallengeState)saved.state,
                    unlockDate = saved.unlockDate,
                    reward = saved.reward,
                    sortId = saved.sortId,
                })
        );
        activeRewards.AddRange(rewards.OfType<MonthlyChallengeRewardSaveData>().Select(saved => LoadReward(saved, premium: false)));
        activePremiumRewards.AddRange(
            premiumRewards.OfType<MonthlyChallengeRewardSaveData>().Select(saved => LoadReward(saved, premium: true))
        );
    }

    public MonthlyChallengesControllerSaveData GetSaveData() =>
        new()
        {
            currentMonth = currentMonth,
            challenges = activeChallenges.ConvertAll(challenge => new MonthlyChallengeSaveData
            {
                type = (int)challenge.type,
                targetType = challenge.targetType,
                amountRequired = challenge.amountRequired,
                amount = challenge.amount.GetValue(),
                state = (int)challenge.state,
                unlockDate = challenge.unlockDate,
                reward = challenge.reward,
                sortId = challenge.sortId,
            }),
            rewards = activeRewards.ConvertAll(SaveReward),
            premiumRewards = activePremiumRewards.ConvertAll(SaveReward),
            premiumUnlocked = premiumUnlocked,
            totalPointsCollected = totalPointsCollected,
        };

    /// <summary>Turns a reward that the tracks no longer give into its successor.</summary>
    public void UpdateSavedReward(MonthlyChallengeReward reward, bool premium)
    {
        reward.type = reward.type switch
        {
            Reward.SoftCurrency => Reward.CompanionEssence,
            Reward.CompanionPoints => Reward.TrainingPoints,
            Reward.Mana when !reward.claimed => Reward.TrackingTime,
            _ => reward.type,
        };
        if (reward is { type: Reward.TrainingPoints or Reward.CompanionEssence } or { type: Reward.TrackingTime, claimed: false })
            (reward.amount, reward.tag) = (GetRewardAmount(reward.type, premium), 0);
    }

    private static MonthlyChallengeRewardSaveData SaveReward(MonthlyChallengeReward reward) =>
        new()
        {
            type = (int)reward.type,
            tag = reward.tag,
            pointsRequired = reward.pointsRequired,
            claimed = reward.claimed,
            amount = reward.amount,
        };

    private MonthlyChallengeReward LoadReward(MonthlyChallengeRewardSaveData saved, bool premium)
    {
        var reward = new MonthlyChallengeReward
        {
            type = (Reward)saved.type,
            tag = saved.tag,
            pointsRequired = saved.pointsRequired,
            claimed = saved.claimed,
            amount = saved.amount,
        };
        UpdateSavedReward(reward, premium);
        bool followsTable =
            reward.type is Reward.Weapon or Reward.Armor or Reward.InventoryExpansion || (reward.type == Reward.HardCurrency && !premium);
        if (followsTable && !reward.claimed)
            reward.amount = GetRewardAmount(reward.type, premium);
        return reward;
    }
}
