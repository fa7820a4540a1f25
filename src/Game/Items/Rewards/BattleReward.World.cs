using static Vornhollow.Game.LiveEventThemeType;

namespace Vornhollow.Game;

// What a fight brings beyond the player's pockets: for his settlement, the running event, the region's tower.
public sealed partial class BattleReward
{
    public int strangersGained,
        liveEventPointsGained,
        regionTowerScoreGained,
        abilityPointsGained,
        skillPointsGained;
    public string? liveEventIcon;

    private void GrantStranger()
    {
        var settlement = gameController.buildController;
        if (
            !outcome.isRescue
            || string.IsNullOrEmpty(settlement.settlementName)
            || settlement.settlementPopulation >= settlement.GetMaxSettlementPopulation()
        )
            return;
        settlement.settlementPopulation++;
        strangersGained = 1;
    }

    private void GrantLiveEventPoints()
    {
        var events = gameController.liveEventsController;
        if (events.GetCurrentLiveEvent()?.liveEventTheme is not { } theme)
            return;
        liveEventPointsGained = outcome.tieredEventPointsGained;
        liveEventIcon = theme.activationButtonSprite;
        var quality = outcome.enemyConfig?.enemyQuality ?? EnemyQuality.Common;
        int pointsByKind = factors.EventPoints ?? (quality is EnemyQuality.Legendary or EnemyQuality.Epic ? 2 : 1);

        if (events.IsCollectEventActive())
        {
            int haunted = theme.liveEventThemeType == Halloween && gameController.mapController.darkTheme ? 2 : 1;
            liveEventPointsGained = outcome.RewardTier switch
            {
                RewardTier.Great => 8 * haunted,
                RewardTier.Middling => 6,
                _ => ((int)quality + 1) * haunted,
            };
            events.OnPointsCollected(liveEventPointsGained);
        }
        else if (events.IsPresentEventActive())
            liveEventPointsGained = events.OnPresentPointsCollected(pointsByKind, outcome.isDungeon, outcome.isGuildCamp);
        else if (events.IsCollectTieredEventActive())
        {
            // An event about one kind of fight goes by what the fight has counted.
            bool isAboutAKind =
                theme.liveEventThemeType
                is Shipwreck
                    or Caves
                    or UnderworldKills
                    or ClearDungeons
                    or WaterKills
                    or ClearEnemyPVP
                    or GuildCamps
                    or Bosses
                    or RaidSettlements
                    or ClearCrypts;
            int points = events.OnTieredPointsCollected(isAboutAKind ? outcome.tieredEventPointsGained : pointsByKind);
            liveEventPointsGained = Math.Max(points, outcome.tieredEventPointsGained);
        }
    }

    /// <summary>The 10th great victory brings an ability point, the 100th a skill point, and so on in turn.</summary>
    private void CountMilestone()
    {
        if (outcome.RewardTier != RewardTier.Great)
            return;
        var abilities = gameController.abilityController;
        int victories = abilities.nextAbilityBonusPoint.GetValue() + 1;
        abilities.nextAbilityBonusPoint = new SafeInt(victories);
        if (victories is 10 or 1000 or 100_000)
            abilities.AddAbilityPoints(abilityPointsGained = 1);
        if (victories is 100 or 10_000 or 1_000_000)
            gameController.skillController.AddSkillPoints(skillPointsGained = 1);
    }

    /// <summary>Won or lost.</summary>
    private void SubmitRegionTowerScore()
    {
        if (!gameController.configController.featureRegionTowersEnabled || outcome.poi?.RegionTowerId is not { } towerId)
            return;
        regionTowerScoreGained = outcome.RewardTier switch
        {
            RewardTier.Great => 3,
            RewardTier.Middling => 2,
            _ => outcome.isSpawnPit ? 2 : 1,
        };
        gameController.Watch(Submit());

        async Task Submit()
        {
            if (await gameController.regionTowerController.SubmitTowerProgress(towerId, regionTowerScoreGained, 0) == null)
                Log.Error($"[Rewards] Failed to submit region tower progress for {towerId}");
        }
    }
}
