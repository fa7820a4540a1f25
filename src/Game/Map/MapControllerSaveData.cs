namespace Vornhollow.Game;

/// <summary>What is kept of the map between sessions.</summary>
public class MapControllerSaveData
{
    public bool darkTheme;
    public bool lowMapGraphics;
    public bool lowDetailMap;
    public List<PoiCooldownSaveData>? poiCooldowns;
    public List<TraderCooldownSaveData>? traderCooldowns;

    public bool ShouldSerializepoiCooldowns() => poiCooldowns is { Count: > 0 };

    public bool ShouldSerializetraderCooldowns() => traderCooldowns is { Count: > 0 };
}
