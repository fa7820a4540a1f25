namespace Vornhollow.Game;

/// <summary>One placed building. Screens and the map hold the same record as the controller and change it in place.</summary>
public class Building
{
    public int buildingId;
    public int level;
    public double lat,
        lon;
    public int rot; // whole degrees
    public string? streetName;
    public int uniqueId;
    public long lastClaim; // server time at which its timer began
    public int targetId; // the creature in a spawn pit or on a guard tower, -1 for none
    public string? name;

    public BuildingId Kind => (BuildingId)buildingId;

    /// <summary>A keepsake from an event.</summary>
    public bool IsMonument => Kind >= BuildingId.EventJune2022Reward;

    /// <summary>Degrees clockwise from north. Unturned it looks south, towards the camera.</summary>
    public static float HeadingOf(int rot) => 180 + rot;

    public static Building From(BuildingSaveData saved) =>
        new()
        {
            buildingId = saved.buildingId,
            level = saved.level,
            lat = saved.lat,
            lon = saved.lon,
            rot = saved.rot,
            streetName = saved.streetName,
            uniqueId = saved.uniqueId,
            lastClaim = saved.lastClaim,
            targetId = saved.targetId,
            name = saved.name,
        };

    public BuildingSaveData GetSaveData() =>
        new()
        {
            buildingId = buildingId,
            level = level,
            lat = lat,
            lon = lon,
            rot = rot,
            streetName = streetName,
            uniqueId = uniqueId,
            lastClaim = lastClaim,
            targetId = targetId,
            name = name,
        };
}

public enum BuildingId
{
    None = -1,
    FoodCraftStation = 0,
    WeaponCraftStation = 1,
    PotionsCraftStation = 2,
    ArmorCraftStation = 3,
    WatchTower = 4,
    ItemCraftStation = 5,
    Settlement = 6,
    House = 7,
    Storage = 8,
    TownHall = 9,
    SpinWheel = 10,
    WaterSpot = 11,
    RockMine = 12,
    FarmField = 13,
    LumberField = 14,
    HealingWell = 15,
    GeneralShop = 16,
    MarketPlace = 17,
    HuntingCabin = 18,
    Stable = 19,
    SpawnPit = 20,
    DefendTower = 21,
    EnemySettlement = 22,
    EventJune2022Reward = 1000,
    EventAugust2022Reward = 1001,
    EventChristmas2022Reward = 1002,
    EventShipwrecks2023Reward = 1003,
    EventChristmas2023Reward = 1004,
}
