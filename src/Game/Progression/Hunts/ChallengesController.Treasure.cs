using SkiaSharp;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

// Where the treasure lies, its point on the map, and the picture that leads to it.
public partial class ChallengesController
{
    public const int TreasureImageSize = TreasureChart.Pixels;

    private const string MapCoordKey = "current_treasure_map_coord",
        DrawingTheMap = "treasure map";
    private const int PlacingTries = 10,
        TreasurePoiId = -1;
    private const float WantedDistance = 500,
        SpreadOnTile = 0.25f;

    /// <summary>None while no treasure waits. Far from the player it stands on no tile, but still gives the arrow its direction.</summary>
    public POI? targetHuntLocationPoi;

    private MapTile? treasureTile;

    public string TreasureMapImagePath => Path.Combine(gameController.host.DataFolder, "treasure_map.png");

    public bool HasTreasureMapImage =>
        activeChallengeCoord is { } coord && gameController.host.Store.GetText(MapCoordKey) == coord.ToString();

    private static bool IsAtHome => GameController.loadMode == GameController.LoadMode.Default;

    /// <summary>The map of the present treasure; none if it is not drawn yet or cannot be read. The caller disposes it.</summary>
    public SKImage? GetTreasureLocationImage()
    {
        if (!HasTreasureMapImage)
            return null;
        using var bitmap = File.Exists(TreasureMapImagePath) ? SKBitmap.Decode(TreasureMapImagePath) : null;
        if (bitmap != null)
            return SKImage.FromBitmap(bitmap);

        Log.Info($"[Challenges] {TreasureMapImagePath} cannot be read");
        gameController.host.Store.Delete(MapCoordKey);
        return null;
    }

    /// <summary>Somewhere on a loaded tile, a good walk away if that can be had.</summary>
    public void PickNewTreasureLocation()
    {
        var tiles = GetLoadedTiles();
        var tile = tiles[RandomUtil.Next(tiles.Count)];
        var place = tile.Position;
        for (int i = 0; i < PlacingTries; i++)
        {
            place =
                tile.Position
                + new Vector3(RandomUtil.Range(-SpreadOnTile, SpreadOnTile), 0, RandomUtil.Range(-SpreadOnTile, SpreadOnTile)) * tile.Size;
            if (Vector3.Distance(gameController.mapController.avatar.Position, place) >= WantedDistance)
                break;
        }

        RemoveTreasurePoi();
        Stop(DrawingTheMap);
        activeChallengeCoord = gameController.mapController.goMap.convertVectorToCoordinates(place);
    }

    /// <summary>
    /// Reads the land over some frames, lets a worker draw and store the chart, and only then notes which place it shows.
    /// </summary>
    public IEnumerator<Wait> RenderTreasureLocationToImageRoutine(LandTile tile, Vector3 place, Coordinates coord)
    {
        var chart = new TreasureChart(tile, place);
        while (!chart.IsSurveyed)
        {
            if (!GetLoadedTiles().Contains(tile))
                yield break;
            chart.SurveyMore();
            yield return Wait.Frame;
        }

        string path = TreasureMapImagePath;
        var drawing = Task.Run(() => chart.Save(path));
        yield return Wait.Until(() => drawing.IsCompleted);
        if (drawing.Exception is { } failure)
            Log.Error($"[Challenges] The treasure map could not be stored: {failure.GetBaseException().Message}");
        else
            gameController.host.Store.Set(MapCoordKey, coord.ToString());
    }

    private List<LandTile> GetLoadedTiles() => [.. gameController.mapController.goMap.tiles.Where(tile => tile.IsReady)];

    /// <summary>Tiles come and go and make their points anew, so the treasure looks every frame whether it still stands.</summary>
    private void UpdateTreasurePoi()
    {
        var map = gameController.mapController;
        if (!IsAtHome || GetActiveChallengeType() != ChallengeType.FindTreasure || activeChallengeCoord is not { } coord)
        {
            RemoveTreasurePoi();
            return;
        }

        var tile = map.GetMapTileForCoord(coord) is { spawnedAllPois: true } ready ? ready : null;
        if (targetHuntLocationPoi != null && tile == treasureTile && tile?.spawnedPOIs.Contains(targetHuntLocationPoi) != false)
            return;

        RemoveTreasurePoi();
        var place = map.goMap.convertCoordinateToVector(coord);
        treasureTile = tile;
        targetHuntLocationPoi = tile?.AddPOI(tile.FreeSpotNear(place)) ?? new POI { position = place };
        targetHuntLocationPoi.Setup(
            gameController,
            tile,
            TreasurePoiId,
            PoiType.TreasureHuntLocation,
            PoiKind.Of(PoiType.TreasureHuntLocation)!.GetModel()
        );

        // Here and not when the hunt begins, so that a map which was lost or never finished is drawn again.
        if (tile != null && !HasTreasureMapImage && gameController.host.Graphics != null)
            Run(RenderTreasureLocationToImageRoutine(tile.goTile, targetHuntLocationPoi.position, coord), DrawingTheMap);
    }

    private void RemoveTreasurePoi()
    {
        if (targetHuntLocationPoi != null)
            treasureTile?.spawnedPOIs.Remove(targetHuntLocationPoi);
        targetHuntLocationPoi = null;
        treasureTile = null;
    }
}
