namespace Vornhollow.Game;

/// <summary>A used point of interest stays away until <see cref="endTime"/>.</summary>
public class PoiCooldown
{
    public long poiId;
    public long endTime;
    public bool hardCooldown; // never lifted early
    public int worldId; // 0 upper world, 1 underworld: the same id can exist in both
}

/// <summary>A <see cref="PoiCooldown"/> as it is kept between sessions.</summary>
public class PoiCooldownSaveData
{
    public long poiId;
    public long endTime;
    public bool hardCooldown;
    public int worldId;
}
