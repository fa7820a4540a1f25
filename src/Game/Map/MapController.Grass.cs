using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The small things on the ground around the player: flowers, reeds, milestones, and what a festival brings.</summary>
public partial class MapController
{
    private const int GrassCell = 20,
        GrassCells = 10;
    private const float GrassSize = 0.55f,
        YardRadius = 12;

    /// <summary>By the middle of their cell.</summary>
    public readonly Dictionary<(int X, int Z), PlacedThing> spawnedSmallDecorations = [];

    public void ClearSpawnedGrass() => spawnedSmallDecorations.Clear();

    /// <summary>No flower grows through the yard of a building.</summary>
    public void ClearYard(Vector3 middle)
    {
        foreach (var (cell, grass) in spawnedSmallDecorations)
            if (Vector3.Distance(grass.Place, middle) < YardRadius)
                spawnedSmallDecorations.Remove(cell);
    }

    public void UpdateSpawnedGrass()
    {
        if (lowMapGraphics)
        {
            ClearSpawnedGrass();
            return;
        }
        (int X, int Z) middle = (Snap(avatar.Position.X), Snap(avatar.Position.Z));
        foreach (var cell in spawnedSmallDecorations.Keys)
            if (!IsWanted(cell, middle))
                spawnedSmallDecorations.Remove(cell);

        for (int i = -GrassCells; i <= GrassCells; i++)
        for (int j = -GrassCells; j <= GrassCells; j++)
        {
            var cell = (middle.X + GrassCell * i, middle.Z + GrassCell * j);
            if (IsWanted(cell, middle) && !spawnedSmallDecorations.ContainsKey(cell) && TryGrow(cell) is { } grown)
                spawnedSmallDecorations[cell] = grown;
        }

        static int Snap(float metres) => GrassCell * (int)MathF.Round(metres / GrassCell, MidpointRounding.AwayFromZero);
    }

    /// <summary>A star with four points: every cell near its middle, every second one farther out.</summary>
    private static bool IsWanted((int X, int Z) cell, (int X, int Z) middle)
    {
        int i = Math.Abs(cell.X - middle.X) / GrassCell,
            j = Math.Abs(cell.Z - middle.Z) / GrassCell;
        if (Math.Max(i, j) > GrassCells || i * j >= 50)
            return false;
        return Math.Max(i, j) + Math.Min(i, j) / 2 <= 5 || cell.X % (2 * GrassCell) != 0 && cell.Z % (2 * GrassCell) != 0;
    }

    /// <summary>
    /// The cell decides, not chance: a player who turns round finds the same flowers, and none pop up beside one who walks.
    /// </summary>
    private PlacedThing? TryGrow((int X, int Z) cell)
    {
        uint seed = Seed.Mix((uint)cell.X, (uint)cell.Z);
        var (sin, cos) = MathF.SinCos(MathF.Tau * Seed.Unit(seed, 1));
        var spot = new Vector3(cell.X, 0, cell.Z) + new Vector3(sin, 0, cos) * (GrassCell * MathF.Sqrt(Seed.Unit(seed, 2)));
        if (goMap.TileAt(spot) is not { Status: TileStatus.Done } land || IsInAYard(spot))
            return null;

        var config = GetThemeConfigForTile(land.Address.Y);
        var surface = land.SurfaceAt(spot);
        string[] names = surface switch
        {
            LandSurface.None => config.smallDecorations,
            LandSurface.WaterEdge => config.waterEdgeDecorations,
            LandSurface.RoadEdge => config.roadEdgeDecorations,
            _ => [],
        };
        IReadOnlyList<string> festive = surface == LandSurface.None && !darkTheme ? Festival?.upperworldMapSmallDecorationPaths ?? [] : [];
        return DecorationChoice.Pick(names, festive, Seed.Unit(seed, 3)) is { } thing
            ? new PlacedThing(thing, spot, 360 * Seed.Unit(seed, 4), GrassSize)
            : null;
    }

    private bool IsInAYard(Vector3 spot)
    {
        foreach (var tile in activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            if (poi.building != null && Vector3.Distance(poi.position, spot) < YardRadius)
                return true;
        return false;
    }

    /// <summary>How a running live event dresses the map.</summary>
    public LiveEventTheme? Festival => gameController.liveEventsController.GetCurrentLiveEvent()?.liveEventTheme;
}
