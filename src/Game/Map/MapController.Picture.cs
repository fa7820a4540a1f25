using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>What the map shows besides the land: the player, the companion, decorations, portals, and whatever others add.</summary>
public partial class MapController
{
    private const float PortalSize = 1.5f,
        MetresBehindTravellers = 9;

    public MapCompanion? mapCompanion;

    internal readonly List<GuildPortal> guildPortals = [];

    /// <summary>Once for every picture of the map: the moment to add what stands on it. Without a window there are no pictures.</summary>
    public event Action<MapPicture>? Drawing;

    /// <summary>The latest one, which taps are measured against.</summary>
    public MapPicture Picture => field ??= new MapPicture(orbitCamera);

    /// <summary>What the settings leave of the land.</summary>
    public Layers ShownLayers =>
        goMap.ShownLayers | Layers.Trees | (lowMapGraphics ? 0 : Layers.SmallPlants) | (hasShadows ? Layers.Shadows : 0);

    /// <summary>Their markers wait for the land, however early the portals are told.</summary>
    public void UpdateGuildPortals(List<GuildPortal> portals)
    {
        guildPortals.Clear();
        guildPortals.AddRange(portals);
    }

    public void UpdateCompanionModel()
    {
        mapCompanion = IsInSettlement ? null : new MapCompanion(gameController);
        mapCompanion?.Refresh();
    }

    /// <summary>Asks everybody what the next picture shows.</summary>
    public MapPicture ComposePicture()
    {
        var picture = Picture;
        picture.Clear();
        avatar.Show(picture);
        mapCompanion?.Update(goMap.OnGround(avatar.Position), Scene.Clock.FrameSeconds);
        if (mapCompanion?.Actor is { } companion)
            picture.Add(companion);
        foreach (var tile in activeTiles)
            tile.Show(picture);
        foreach (var grass in spawnedSmallDecorations.Values)
            picture.Add(grass);
        foreach (var portal in guildPortals)
            picture.Add(new PlacedThing(Things.Find("Guild portal"), PlaceOf(portal), Size: PortalSize));
        Points.Show(picture);
        Drawing?.Invoke(picture);
        return picture;
    }

    /// <summary>A few steps north of the spot where travellers arrive, so that they come out of it and don't stand in it.</summary>
    private Vector3 PlaceOf(GuildPortal portal) =>
        goMap.convertCoordinateToVector(new(portal.lat, portal.lon)) + Vector3.UnitZ * MetresBehindTravellers;
}
