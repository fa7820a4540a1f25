namespace Vornhollow.Game;

/// <summary>A settlement and its watch towers as they are stored: the player's own, or another player's.</summary>
public class BuildControllerSaveData
{
    public List<BuildingSaveData>? buildings;
    public string? settlementName;
    public double settlementLat,
        settlementLon;
    public int settlementPopulation;
    public bool hasSettlementGuards;
    public int extraTowerSlots;

    public bool ShouldSerializebuildings() => buildings is { Count: > 0 };
}

/// <summary>A <see cref="Building"/> as it is stored.</summary>
public class BuildingSaveData
{
    public int buildingId;
    public int level;
    public double lat,
        lon;
    public int rot;
    public string? streetName;
    public int uniqueId;
    public long lastClaim;
    public int targetId;
    public string? name;
}
