namespace Vornhollow.Game;

// What a completed level brings.
public partial class GameController
{
    public void OnLevelUp(LevelUp completed)
    {
        foreach (var reward in completed.rewards)
            Grant(reward);

        // The refill joins the level's rewards, so that the level-up screen lists it.
        if (
            walletController.GetCurrency(Currency.EnergyId) is { } health
            && health.maxBalance - health.balance.GetValue() is > 0 and var missing
        )
        {
            var refill = new LevelReward
            {
                type = LevelRewardType.Currency,
                id = Currency.EnergyId,
                amount = missing,
            };
            Grant(refill);
            completed.rewards.Add(refill);
        }

        questController.OnLevelReached(completed.level + 1);
        mapController.UpdateNpcPois();
        achievementsController.CheckPlayerLevel();
        Save(async: true);
    }

    private void Grant(LevelReward reward)
    {
        switch (reward.type)
        {
            case LevelRewardType.Currency:
                walletController.Add(reward.id, reward.amount);
                break;
            case LevelRewardType.SkillPoints:
                skillController.AddSkillPoints(reward.amount);
                break;
            case LevelRewardType.AbilityPoints:
                abilityController.AddAbilityPoints(reward.amount);
                break;
        }
    }
}
