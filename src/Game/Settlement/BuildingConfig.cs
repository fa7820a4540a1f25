using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>One row of the building table: what a building costs, what it does and how it shows on the map.</summary>
public class BuildingConfig : ICheckedRow
{
    public int buildingId;
    public PoiType poiType;
    public string symbol = "";
    public ItemId price0ItemId = ItemId.None;
    public int price0ItemAmount; // to build it; an upgrade costs this times the level
    public int amountAllowed = 1;
    public int topLevel = 10; // the last that an upgrade reaches; there the model has its full size
    public bool canEnhance;
    public bool canBeBuildInSettlement = true;
    public BuildingGenerateType resourceRegenerationType;
    public int liveEventUnlockId = -1;

    public string name => Texts.Get($"Settlement/Building{buildingId:00}Title");

    public string description =>
        Texts.Get(
            buildingId is 1000 or 1001 or 1002 or 1004 ? "Events/BuildingEventCompleted" : $"Settlement/Building{buildingId:00}Description"
        );

    public string poiIcon => SpritePath.Icon(symbol, "cream", "brass");

    /// <summary>A picture of its model.</summary>
    public string icon => BuildingPictures.PathOf(this);

    public bool HasPrice => price0ItemId != ItemId.None;

    public Thing GetModel(int level) => Buildings.Find(buildingId, level, topLevel);

    /// <summary>On the map the fires of the watch towers burn only in the dark of the underworld.</summary>
    public Thing GetMapModel(int level, bool isUnderworld) => Buildings.Find(buildingId, level, topLevel, isLit: isUnderworld);

    public void Check(RowErrors errors)
    {
        if (!Texts.Has($"Settlement/Building{buildingId:00}Title"))
            errors.Add($"building {buildingId} has no name: add Settlement/Building{buildingId:00}Title to English.json");
        if (price0ItemId == ItemId.None != (price0ItemAmount <= 0))
            errors.Add($"building {buildingId} costs {price0ItemAmount} of {price0ItemId}: give both or neither");
    }
}

/// <summary>What a building produces.</summary>
public enum BuildingGenerateType
{
    None = 0,
    Wood = 1,
    Rock = 2,
    Farm = 3,
    Water = 4,
    SpinWheel = 5,
    Health = 6,
    Hunting = 7,
    Creature = 8,
}
