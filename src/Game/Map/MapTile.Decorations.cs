using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>What a tile is dressed with: trees and rocks of the day, the border to the next region, the ring around a settlement.</summary>
public partial class MapTile
{
    /// <summary>Metres around a building of a settlement in which nothing grows.</summary>
    public const float BuildingRoom = 15;

    private const string DecorationRoutine = "AddDecorationPOIs";
    private const float PoiClearance = 15;

    public readonly List<DecorationPOI> spawnedDecorationPOIs = [];
    public readonly List<PlacedThing> edgePieces = [],
        regionBorders = [],
        settlementTrees = [];

    public void UpdateDecorationPOIs() => Run(AddDecorationPOIs(), DecorationRoutine);

    /// <summary>
    /// One for each cell of a grid, the same for everybody on one day; none on roads, shores, houses and points of interest.
    /// </summary>
    public List<(Vector3 Position, bool IsWater)> GetSelectedDecorationLocations()
    {
        var random = new MTRandom(goTile.Address.X + goTile.Address.Y + TimeUtil.GetServerDaysSinceEpoch(gameController));
        float cell = mapController.lowMapGraphics ? 100 : 50,
            half = cell * 0.5f,
            width = goTile.Size - half;
        int count = (int)(width / cell);
        var locations = new List<(Vector3, bool)>();
        for (int i = 0; i < count; i++)
        for (int j = 0; j < count; j++)
        {
            var centre = goTile.Position + new Vector3(width / count * i + half - width * 0.5f, 0, width / count * j + half - width * 0.5f);
            var point = RandomPointAround(centre, cell * 0.375f, random);
            var surface = goTile.SurfaceAt(point);
            if (surface is LandSurface.Roads or LandSurface.WaterEdge || goTile.RoomAt(point).W > -3 || IsTaken(point))
                continue;
            locations.Add((point, surface == LandSurface.Water));
        }
        return locations;
    }

    /// <summary>Lets the snow or sand of the next row reach over the border, in tongues and drifts.</summary>
    public void UpdateMapEdges()
    {
        edgePieces.Clear();
        goTile.Spill = null;
        if (mapTileEdge == MapTileEdge.None)
            return;

        bool isTop = mapTileEdge is MapTileEdge.TopDesert or MapTileEdge.TopSnow;
        var neighbour = mapController.GetMapThemeConfig(
            mapTileEdge is MapTileEdge.TopSnow or MapTileEdge.BottomSnow ? MapTheme.UpperworldSnow : MapTheme.UpperworldDesert
        );
        goTile.Spill = (neighbour.Land, isTop);
        for (float x = -goTile.Size / 2; x < goTile.Size / 2; x += 7.625f)
        {
            var spot = goTile.Position + new Vector3(x, 0, (goTile.Size / 2 - 18 - 26 * RandomUtil.Value) * (isTop ? 1 : -1));
            var room = goTile.RoomAt(spot);
            if (MathF.Max(MathF.Max(room.X, room.Y), MathF.Max(room.Z, room.W)) < -5)
                Scatter(edgePieces, neighbour.edgePieces, spot, 0.5f, 0.9f);
        }
    }

    public void RebuildSettlementSurrounding(Vector3 position)
    {
        settlementTrees.Clear();
        var buildings = mapController.GetAllPOIs();
        int range = gameController.buildController.settlementRange;
        // The angles count as radians, which strews the trees instead of setting them in a row.
        for (int angle = 0; angle < 360; angle += 5)
            Plant(angle, RandomUtil.Range(range - 20, range + 20), themeConfig.decorations, 0.9f, 1.1f);
        for (int angle = 0; angle < 360; angle += 10)
            Plant(angle, RandomUtil.Range(20, 180), themeConfig.smallDecorations[..1], 0.5f, 0.7f);

        void Plant(int angle, int distance, string[] names, float smallest, float largest)
        {
            var spot = position + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * distance;
            if (!IsPointAboveWater(spot) && !buildings.Exists(poi => Vector3.Distance(poi.position, spot) < BuildingRoom))
                Scatter(settlementTrees, names, spot, smallest, largest);
        }
    }

    private static void Scatter(List<PlacedThing> into, string[] names, Vector3 spot, float smallest, float largest)
    {
        if (DecorationChoice.Pick(names, [], RandomUtil.Value) is { } thing)
            into.Add(new PlacedThing(thing, spot, RandomUtil.Next(360), float.Lerp(smallest, largest, RandomUtil.Value)));
    }

    private IEnumerator<Wait> AddDecorationPOIs()
    {
        spawnedDecorationPOIs.Clear();
        // The points of interest take their places first.
        yield return Wait.Seconds(0.5);
        yield return Wait.Until(() => spawnedAllPois);

        IReadOnlyList<string> festive =
            (darkTheme ? mapController.Festival?.underworldMapDecorationPaths : mapController.Festival?.upperworldMapDecorationPaths) ?? [];
        foreach (var (index, (position, isWater)) in GetSelectedDecorationLocations().Index())
        {
            int id = int.Parse($"{goTile.Address.X + goTile.Address.Y}{index}");
            float chance = Seed.Unit((uint)id, 1);
            var thing = isWater
                ? DecorationChoice.Pick(themeConfig.waterDecorations, [], chance)
                : DecorationChoice.Pick(themeConfig.decorations, festive, chance);
            if (thing != null)
                spawnedDecorationPOIs.Add(new DecorationPOI(id, thing, position));
        }
    }

    private bool IsTaken(Vector3 point) =>
        regionTower != null && Vector3.Distance(regionTower.Position, point) < PoiClearance + RegionTowerMapModel.Radius
        || spawnedPOIs.Exists(poi => Vector3.Distance(poi.position, point) < PoiClearance);

    /// <summary>Along the western and the southern border; the neighbours lay the other two.</summary>
    private void LayRegionBorders()
    {
        var stones = Things.Find("Region border");
        var corner = goTile.Position - new Vector3(goTile.Size / 2, 0, goTile.Size / 2);
        for (float along = 10; along < goTile.Size; along += 20)
            foreach (var (direction, turn) in (ReadOnlySpan<(Vector3, float)>)[(Vector3.UnitX, 0), (Vector3.UnitZ, 90)])
                if (goTile.SurfaceAt(corner + direction * along) == LandSurface.None)
                    regionBorders.Add(new PlacedThing(stones, corner + direction * along, turn, 0.7f));
    }

    private void ShowDecorations(MapPicture picture)
    {
        var player = mapController.avatar.Position;
        foreach (var decoration in spawnedDecorationPOIs)
            if (decoration.IsShown(player, mapController.lowMapGraphics, gameController.characterController.wasCharacterSetup))
                picture.Add(decoration.Model);
        foreach (var piece in edgePieces)
            picture.Add(piece);
        foreach (var tree in settlementTrees)
            picture.Add(tree);
    }
}
