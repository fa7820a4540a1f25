namespace Vornhollow.Game;

// Where a tile's points stand and what they are. Every draw is seeded and made in a fixed order, so all players get the same.
public partial class MapTile
{
    private const float CellSize = 55,
        HalfCell = CellSize / 2,
        MostJitter = 20.625f,
        TowerClearance = 25;

    /// <summary>The same places every day, in the day's order. One block of three by three cells is crowded.</summary>
    public List<Vector3> GetSelectedPoiLocations()
    {
        var centre = goTile.Position;
        float side = goTile.Size - HalfCell;
        int cells = (int)(side / CellSize);
        List<Vector3> places = [];
        if (cells < 1)
            return places;

        var random = new MTRandom(goTile.Address.X + goTile.Address.Y);
        int crowdX = random.Next(0, cells),
            crowdZ = random.Next(0, cells);
        bool hasTower = gameController.configController.featureRegionTowersEnabled;
        for (int i = 0; i < cells; i++)
        for (int j = 0; j < cells; j++)
        {
            var cell = new Vector3(
                centre.X - side * 0.5f + HalfCell + side / cells * i,
                0,
                centre.Z - side * 0.5f + HalfCell + side / cells * j
            );
            for (int left = Math.Abs(i - crowdX) < 2 && Math.Abs(j - crowdZ) < 2 ? 3 : 1; left > 0; left--)
            {
                var place = RandomPointAround(cell, MostJitter, random);
                if (!hasTower || Vector3.Distance(place, centre with { Y = 0.5f }) >= TowerClearance)
                    places.Add(place);
            }
        }

        places.Shuffle(new MTRandom(TimeUtil.GetServerDaysSinceEpoch(gameController)));
        return places;
    }

    private static Vector3 RandomPointAround(Vector3 position, float maxOffset, MTRandom random)
    {
        float x = random.Next(-maxOffset, maxOffset);
        return position + new Vector3(x, 0, random.Next(-maxOffset, maxOffset));
    }

    /// <summary>The digits of the tile's diagonal, then those of the slot.</summary>
    private int GetPoiId(int slot) =>
        (goTile.Address.X + goTile.Address.Y + (darkTheme ? 0 : 100))
            * (
                slot < 10 ? 10
                : slot < 100 ? 100
                : 1000
            )
        + slot;

    private PoiType GetSlotType(int slot, PoiSlots? row)
    {
        if (row == null)
            return !darkTheme && slot % (IsRescueWeek ? 2 : 3) == 0 ? PoiType.Rescue : PoiType.Enemy;

        var config = gameController.configController;
        return row.poiType switch
        {
            _ when row.forLiveEvent => GetLiveEventType(),
            PoiType.BossBattle when !config.featureBossesEnabled => PoiType.Enemy,
            PoiType.EnemySettlement when !config.featureSettlementsEnabled => PoiType.Enemy,
            PoiType.GuildCamp or PoiType.EnemyPVP when !config.featurePvpEnemyEnabled => PoiType.Enemy,
            _ => row.poiType,
        };
    }

    private bool IsRescueWeek =>
        gameController.liveEventsController.GetActiveTieredEventConfig()?.GetCurrentTierConfig()?.targetType
        == TieredEventTargetType.RescueStrangers;

    /// <summary>A creature stands in when no event wants a point, or wants one that cannot be placed.</summary>
    private PoiType GetLiveEventType()
    {
        var events = gameController.liveEventsController;
        if (events.GetCurrentLiveEvent() is not { } running || events.IsLiveEventCompleted(running.liveEventId))
            return PoiType.Enemy;

        var (isWanted, type) = darkTheme
            ? (running.HasUnderworldMapPOI(), running.underworldPoiType)
            : (running.HasUpperworldMapPOI(), running.upperworldPoiType);
        return isWanted && PoiKind.Of(type) != null ? type : PoiType.Enemy;
    }

    private static PoiType GetWaterType(int poiId) =>
        new MTRandom(poiId).Next(0, 50) switch
        {
            < 10 => PoiType.WaterResource,
            < 15 => PoiType.Ship,
            _ => PoiType.Enemy,
        };
}
