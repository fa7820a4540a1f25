using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>A part of the land that can be hidden.</summary>
public sealed class MapLayer(MapLayerType layerType)
{
    public readonly MapLayerType layerType = layerType;

    /// <summary>Hidden by the player's settings.</summary>
    public bool startInactive;

    /// <summary>Hidden by the remote configuration.</summary>
    public bool disabled;

    public string name => layerType.ToString();

    internal Layers Shown =>
        startInactive || disabled
            ? Layers.None
            : layerType switch
            {
                MapLayerType.Buildings => Layers.Buildings,
                MapLayerType.Landuse => Layers.Landuse,
                MapLayerType.Water => Layers.Water,
                _ => Layers.Roads,
            };
}

public enum MapLayerType
{
    Buildings = 0,
    Landuse = 1,
    Water = 2,
    Roads = 4,
}
