namespace Vornhollow.Game;

/// <summary>Which region a tile belongs to, and the change between the upper world and the underworld.</summary>
public partial class MapController
{
    private static readonly IReadOnlyList<MapThemeConfig> mapThemeConfigs = Table.Load<MapThemeConfig>("mapThemes");

    public readonly string regionRoundGrassSprite = SpritePath.Icon("oak", "#8FDB5A", "#3F9A3C"),
        regionRoundSnowSprite = SpritePath.Icon("snowflake-2", "#F2FBFF", "#7FC4EE"),
        regionRoundDesertSprite = SpritePath.Icon("cactus", "#FFD97A", "#E0923C"),
        regionRoundUnderworldSprite = SpritePath.Icon("mushrooms", "#E58CF2", "#8A46C8"),
        regionRoundWaterSprite = SpritePath.Icon("big-wave", "#7FE3E6", "#2F8FD0");

    /// <summary>The region the player stands in.</summary>
    public MapTheme CurrentTheme => GetThemeForTile(gameController.locationManager.currentLocation.GetTile().Y);

    public bool IsUpperworldThemeActive() => !darkTheme;

    public bool IsUnderworldThemeActive() => darkTheme;

    /// <summary>Bands of three rows: grass, snow, grass, desert.</summary>
    public static MapTheme GetUpperworldTheme(int tileCoordY) =>
        (tileCoordY % 12) switch
        {
            >= 9 => MapTheme.UpperworldDesert,
            >= 3 and <= 5 => MapTheme.UpperworldSnow,
            _ => MapTheme.UpperworldGrass,
        };

    public MapTheme GetThemeForTile(int tileCoordY) => darkTheme ? MapTheme.Underworld : GetUpperworldTheme(tileCoordY);

    public MapTheme GetThemeForTile(MapTile mapTile) => GetThemeForTile(mapTile.goTile.Address.Y);

    public MapThemeConfig GetThemeConfigForTile(int tileCoordY) => GetMapThemeConfig(GetThemeForTile(tileCoordY));

    public MapThemeConfig GetMapThemeConfig(MapTheme theme)
    {
        for (int i = 0; i < mapThemeConfigs.Count; i++)
            if (mapThemeConfigs[i].theme == theme)
                return mapThemeConfigs[i];
        throw new InvalidDataException($"mapThemes.json has no row for {theme}");
    }

    public MapThemeConfig GetActiveWorldThemeConfig() => GetMapThemeConfig(darkTheme ? MapTheme.Underworld : MapTheme.UpperworldGrass);

    public MapTileEdge GetEdgeForTile(int tileCoordY) =>
        (GetThemeForTile(tileCoordY), GetThemeForTile(tileCoordY - 1), GetThemeForTile(tileCoordY + 1)) switch
        {
            (MapTheme.UpperworldGrass, MapTheme.UpperworldDesert, _) => MapTileEdge.TopDesert,
            (MapTheme.UpperworldGrass, MapTheme.UpperworldSnow, _) => MapTileEdge.TopSnow,
            (MapTheme.UpperworldGrass, _, MapTheme.UpperworldDesert) => MapTileEdge.BottomDesert,
            (MapTheme.UpperworldGrass, _, MapTheme.UpperworldSnow) => MapTileEdge.BottomSnow,
            _ => MapTileEdge.None,
        };

    public MapTheme GetRandomMapTheme(bool onlyUpperWorld)
    {
        MapTheme[] themes = [MapTheme.Underworld, MapTheme.UpperworldDesert, MapTheme.UpperworldGrass, MapTheme.UpperworldSnow];
        return themes[RandomUtil.Range(onlyUpperWorld ? 1 : 0, themes.Length)];
    }

    public string GetSpriteForMapTheme(MapTheme theme) =>
        theme switch
        {
            MapTheme.Underworld => regionRoundUnderworldSprite,
            MapTheme.UpperworldSnow => regionRoundSnowSprite,
            MapTheme.UpperworldDesert => regionRoundDesertSprite,
            _ => regionRoundGrassSprite,
        };

    public string GetSpriteForEnemyConfig(EnemyConfig enemyConfig) =>
        enemyConfig.isWaterCreature ? regionRoundWaterSprite : GetSpriteForMapTheme(enemyConfig.theme);

    /// <summary>Into the other world.</summary>
    public void SwitchWorld()
    {
        SwitchWorld(!darkTheme, refreshTiles: true);
        UpdateSpawnedGrass();
    }

    public void SwitchWorld(bool darkTheme, bool refreshTiles)
    {
        if (darkTheme != this.darkTheme)
            ClearSpawnedGrass();
        this.darkTheme = darkTheme;
        if (refreshTiles)
            foreach (var tile in activeTiles)
            {
                int row = tile.goTile.Address.Y;
                tile.darkTheme = darkTheme;
                tile.themeConfig = GetThemeConfigForTile(row);
                tile.mapTileEdge = GetEdgeForTile(row);
                tile.UpdateTileTheme();
            }
        fowScript.fogColorDay = GetActiveWorldThemeConfig().fogColor;
        gameController.weatherController.UpdateSky();
    }
}
