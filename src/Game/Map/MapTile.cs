using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The game's side of one loaded tile: its world and region, and all that it has put on the land.</summary>
public partial class MapTile : Component
{
    public GameController gameController = null!;
    public MapController mapController = null!;
    public LandTile goTile = null!;
    public MapThemeConfig themeConfig = null!;
    public bool darkTheme;
    public MapTileEdge mapTileEdge;
    public RegionTowerMapModel? regionTower;

    private FowUnit? fowUnit;

    /// <summary>Also inside a settlement, where the tower is not shown.</summary>
    public string RegionTowerId => $"{goTile.Address.X}-{goTile.Address.Y}";

    public void Setup(MapController mapController, LandTile goTile, MapThemeConfig themeConfig, MapTileEdge mapTileEdge)
    {
        this.mapController = mapController;
        this.goTile = goTile;
        this.themeConfig = themeConfig;
        this.mapTileEdge = mapTileEdge;
        gameController = mapController.gameController;
        darkTheme = mapController.darkTheme;
        // The tower first: the points of interest keep their distance from it.
        if (!MapController.IsInSettlement && gameController.configController.featureRegionTowersEnabled)
            PutUpRegionTower();
        UpdateTileTheme();
    }

    public void UpdateTileTheme()
    {
        goTile.Theme = themeConfig.Land;
        UpdateMapEdges();
        UpdatePOIs();
    }

    public bool ContainsCoord(Coordinates coordinates) => coordinates.GetTile() == goTile.Address;

    /// <summary>Shores count as water, and so does what lies under a bridge.</summary>
    public bool IsPointAboveWater(Vector3 position)
    {
        var land = goTile.Holds(position) ? goTile : mapController.goMap.TileAt(position) ?? goTile;
        return land.SurfaceAt(position, LandSurface.Water | LandSurface.WaterEdge) != LandSurface.None;
    }

    /// <summary>After a journey the sight is measured where it ended.</summary>
    public void AddFowUnitIfNeeded()
    {
        if (fowUnit != null || GameController.loadMode == GameController.LoadMode.Default || !ContainsCoord(GameController.loadLocation))
            return;
        fowUnit = Node.Add(new FowUnit(gameController));
    }

    public void PrepareForRemoval()
    {
        StopAll();
        RemovePOIs();
        spawnedDecorationPOIs.Clear();
        fowUnit?.Destroy();
    }

    internal void Show(MapPicture picture)
    {
        if (!picture.Sees(goTile.Position, goTile.Size * 0.75f))
            return;
        ShowDecorations(picture);
        if (regionTower == null)
            return;
        var news = gameController.regionTowerController.GetCachedRegionTower(regionTower.towerInfo.id);
        if (news != null && news != regionTower.towerInfo)
            regionTower.TowerDataUpdated(news.id, news);
        regionTower.Show(picture);
        foreach (var stone in regionBorders)
            picture.Add(stone);
    }

    private void PutUpRegionTower()
    {
        string id = RegionTowerId;
        regionTower = new RegionTowerMapModel(goTile.Position) { IsOnIslet = IsPointAboveWater(goTile.Position) };
        regionTower.TowerDataUpdated(id, gameController.regionTowerController.GetCachedRegionTower(id));
        gameController.regionTowerController.AskAbout(id);
        goTile.Clear(regionTower.Position, RegionTowerMapModel.Radius);
        LayRegionBorders();
    }
}
