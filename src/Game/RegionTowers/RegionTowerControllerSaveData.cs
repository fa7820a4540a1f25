namespace Vornhollow.Game;

/// <summary>The tower offered for travel and the daily claims between sessions.</summary>
public class RegionTowerControllerSaveData
{
    public RegionTowerSaveData? activePortalRegionTower;
    public List<RegionTowerClaimInfoSaveData>? claims;
    public StoneGift? stoneGift;
}

/// <summary>Stones on their way to a tower, and how it stands if they arrive: at least this many stones, or a higher level.</summary>
public class StoneGift
{
    public string? towerId;
    public int stones,
        level,
        resources;
}

/// <summary>A <see cref="RegionTowerData"/> between sessions.</summary>
public class RegionTowerSaveData
{
    public string? id;
    public int level,
        score,
        levelScoreGoal,
        levelResourcesGoal,
        resources;
    public long ts;
}

/// <summary>A <see cref="RegionTowerClaimInfo"/> between sessions.</summary>
public class RegionTowerClaimInfoSaveData
{
    public string? id;
    public long lastClaimTs;
}
