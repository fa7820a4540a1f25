namespace Vornhollow.Game;

// Visiting a neighbour, and raiding him.
public partial class SettlementsController
{
    /// <summary>The game starts anew there. It takes a copy of the point along, which holds on to nothing of this scene.</summary>
    public void Visit(POI poi)
    {
        if (poi.settlementsInfoSaveData is not { data: { } place } settlement)
            return;
        var visited = new POI
        {
            poiId = poi.poiId,
            poiType = PoiType.EnemySettlement,
            level = poi.level,
            RegionTowerId = poi.RegionTowerId,
            settlementsInfoSaveData = settlement,
        };
        gameController.RestartGame(
            GameController.LoadMode.EnemySettlement,
            new Coordinates(place.settlementLat, place.settlementLon),
            poi: visited
        );
    }

    /// <summary>Pays the raid and remembers it. The screen with the reward is still to be presented.</summary>
    public RewardsVC OnRaidWon(POI poi, BattleOutcome outcome)
    {
        var reward = ResourcesUtil.LoadGUI<RewardsVC>(gameController);
        reward.SetupEnemyReward(outcome);
        if (poi.settlementsInfoSaveData is { } settlement)
        {
            settlement.lastWin = TimeUtil.GetServerUnixTime(gameController);
            RegisterClaim(settlement);
        }
        gameController.monthlyChallengesController.OnSettlementCleared();
        gameController.statsController.OnSettlementRaided();
        gameController.Save(async: true);
        return reward;
    }

    /// <summary>The point of a visit comes from the scene before; from now on it belongs to this one.</summary>
    private void AdoptVisitedPoint()
    {
        if (GameController.loadPoi is not { } visited)
            return;
        visited.gameController = gameController;
        visited.mapTile = null;
        if (Find(visited.settlementsInfoSaveData?.ownerUid) is { data: not null } entry)
            visited.settlementsInfoSaveData = entry;
    }
}
