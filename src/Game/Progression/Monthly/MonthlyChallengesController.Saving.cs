using Reward = Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game;

public partial class MonthlyChallengesController
{
    /// <summary>The next frame replaces the board of another month, and draws a list anew that is missing.</summary>
    public void LoadSaveGame(MonthlyChallengesControllerSaveData? saveData)
    {
        if (saveData == null)
            return;
        LoadBoard(saveData);
        otherMonths.Load(saveData.otherMonths);
    }

    public MonthlyChallengesControllerSaveData GetSaveData()
    {
        var saveData = SaveBoard();
        saveData.otherMonths = otherMonths.Save();
        return saveData;
    }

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
        {
            reward.amount = GetRewardAmount(reward.type, premium);
            reward.tag = 0;
        }
    }

    private void LoadBoard(MonthlyChallengesControllerSaveData saveData)
    {
        currentMonth = saveData.currentMonth;
        totalPointsCollected = saveData.totalPointsCollected;
        premiumUnlocked = saveData.premiumUnlocked;
        premiumShared = saveData.premiumShared;
        activeChallenges =
        [
            .. (saveData.challenges ?? []).Select(saved => new MonthlyChallenge
            {
                type = (MonthlyChallengeType)saved.type,
                targetType = saved.targetType,
                amountRequired = saved.amountRequired,
                amount = new SafeInt(saved.amount),
                state = (MonthlyChallengeState)saved.state,
                unlockDate = saved.unlockDate,
                reward = saved.reward,
                sortId = saved.sortId,
            }),
        ];
        activeRewards = saveData.rewards?.ConvertAll(saved => LoadReward(saved, premium: false)) ?? [];
        activePremiumRewards = saveData.premiumRewards?.ConvertAll(saved => LoadReward(saved, premium: true)) ?? [];

        lacksAList = activeChallenges.Count == 0 || activeRewards.Count == 0 || activePremiumRewards.Count == 0;
        // Earlier versions left some challenges out of the sum.
        if (!lacksAList)
            SetThresholds();
    }

    private MonthlyChallengesControllerSaveData SaveBoard() =>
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
            premiumShared = premiumShared,
        };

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
