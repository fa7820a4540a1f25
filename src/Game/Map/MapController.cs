using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The hub of the world map: it follows the tiles around the player and keeps the settings of the map.</summary>
public partial class MapController : Controller
{
    public LandMap goMap = null!;
    public MoveAvatar avatar = null!;
    public Fow_Script fowScript = null!;
    public MapControls controls = null!;
    public readonly OrbitCamera orbitCamera = new();

    public readonly List<MapTile> activeTiles = [];

    /// <summary>The underworld is shown.</summary>
    public bool darkTheme;

    /// <summary>The player's choice of fewer decorations.</summary>
    public bool lowMapGraphics;

    /// <summary>The player's choice of a map without houses, woods and fields.</summary>
    public bool lowDetailMap;

    private bool hasShadows = true;
    private MapTheme? lastTheme;

    /// <summary>The player looks at a settlement and is not on the map.</summary>
    public static bool IsInSettlement =>
        GameController.loadMode is GameController.LoadMode.Settlement or GameController.LoadMode.EnemySettlement;

    public void LoadSaveGame(MapControllerSaveData? data)
    {
        darkTheme = data?.darkTheme ?? darkTheme;
        lowMapGraphics = data?.lowMapGraphics ?? false;
        lowDetailMap = data?.lowDetailMap ?? false;
        LoadCooldowns(data);
        UpdateMapDetail();
    }

    public MapControllerSaveData GetSaveData()
    {
        var data = new MapControllerSaveData
        {
            darkTheme = darkTheme,
            lowMapGraphics = lowMapGraphics,
            lowDetailMap = lowDetailMap,
        };
        SaveCooldowns(data);
        return data;
    }

    public MapTile? GetActiveTile(TileAddress address)
    {
        foreach (var tile in activeTiles)
            if (tile.goTile.Address == address)
                return tile;
        return null;
    }

    public MapTile? GetMapTileForCoord(Coordinates coordinates) => GetActiveTile(coordinates.GetTile());

    public void UpdateMapDetail()
    {
        foreach (var layer in goMap.layers)
            if (layer.layerType is MapLayerType.Buildings or MapLayerType.Landuse)
                layer.startInactive = lowDetailMap;
    }

    public void UpdateShadowModeForPOIs() => hasShadows = !gameController.settingsController.shadowsDisabled;

    public void UpdatePlayerModel() => avatar.UpdatePlayerModel();

    public void RemoveAllTiles()
    {
        while (activeTiles is [.., var tile])
        {
            Log.Info($"[MapController] RemoveTile, Coord:{tile.goTile.Address.X}, {tile.goTile.Address.Y}");
            Remove(tile);
        }
        Log.Info("[MapController] Cleared all tiles");
    }

    protected override void OnCreate()
    {
        UpdateShadowModeForPOIs();
        gameController.locationManager.OriginSet += OnLocationChanged;
        gameController.locationManager.LocationChanged += OnLocationChanged;
    }

    protected override void OnFrame()
    {
        if (!goMap.HasOrigin)
            return;
        goMap.Stream(avatar.Position);
        for (int i = activeTiles.Count - 1; i >= 0; i--)
            if (!goMap.Holds(activeTiles[i].goTile))
                Remove(activeTiles[i]);
        for (int i = 0; i < goMap.tiles.Count; i++)
            if (goMap.tiles[i] is { Status: TileStatus.Done } land && GetActiveTile(land.Address) == null)
                Add(land);
        RefreshPOIs();
    }

    private void OnLocationChanged(Coordinates place)
    {
        UpdateSpawnedGrass();
        if (lastTheme == CurrentTheme)
            return;
        // Every region has a daylight of its own, and only here is it known for the first picture.
        lastTheme = CurrentTheme;
        gameController.weatherController.UpdateSky();
    }

    private void Add(LandTile land)
    {
        var tile = Node.Add(new MapTile());
        activeTiles.Add(tile);
        // Nobody should arrive inside a tree.
        if (land.Holds(avatar.Position))
            land.Clear(avatar.Position, radius: 12);
        tile.Setup(this, land, GetThemeConfigForTile(land.Address.Y), GetEdgeForTile(land.Address.Y));
        UpdateSpawnedGrass();
    }

    private void Remove(MapTile tile)
    {
        tile.PrepareForRemoval();
        activeTiles.Remove(tile);
        tile.Destroy();
    }
}
