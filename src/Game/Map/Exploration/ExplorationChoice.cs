using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// Which real places and streets of a tile become its exploration points. It depends on the map's data alone, and saves keep
/// claims by the ids of the slots: nothing here may change.
/// </summary>
public static partial class ExplorationChoice
{
    public const int PointsOnATile = 3;
    public const string PlaceLayer = "poi",
        StreetLayer = "transportation_name",
        NamelessPlace = "Point of interest";

    private const float SpacingShare = .25f;

    /// <summary>Places take the first slots, streets those that are left.</summary>
    public static (List<MapPlace> Places, List<MapStreet> Streets) Choose(
        IEnumerable<MapPlace> places,
        IEnumerable<MapStreet> streets,
        float tileSize
    )
    {
        var selected = SelectSpatiallyDistributedEsriPois(SortByInterest(places), tileSize, PointsOnATile);
        var roads = SelectRoadExplorationFallbacks(
            streets.Where(IsUsableRoadLabelFeature),
            selected,
            tileSize,
            PointsOnATile - selected.Count
        );
        return (selected, roads);
    }

    public static int BuildEsriExplorationSlotPoiId(int zoom, int x, int y, int slot) =>
        Math.Max(1, new StableHash().Add("EsriExplorationTileSlotV1").Add(zoom).Add(x).Add(y).Add(slot).Low31Bits);

    /// <summary>Named places first, however dull their kind.</summary>
    public static List<MapPlace> SortByInterest(IEnumerable<MapPlace> places) =>
        [.. places.OrderBy(place => (!HasMeaningfulEsriPoiName(place), EsriPoiInterestRank(place.Kind), BuildEsriFeatureSortKey(place)))];

    /// <summary>The best place, then the best that keep their distance, then the best of the others.</summary>
    public static List<MapPlace> SelectSpatiallyDistributedEsriPois(List<MapPlace> sorted, float tileSize, int maximumCount)
    {
        List<MapPlace> selected = [];
        List<Vector3> occupied = [];
        foreach (float spacing in (ReadOnlySpan<float>)[tileSize * SpacingShare, 0])
        foreach (var place in sorted)
        {
            if (selected.Count >= maximumCount)
                return selected;
            if (!IsPositionFarEnoughFromSelection(place.Position, occupied, spacing) || selected.Contains(place))
                continue;
            selected.Add(place);
            occupied.Add(place.Position);
        }
        return selected;
    }

    /// <summary>Streets of different names and far apart, as far as the tile has such.</summary>
    public static List<MapStreet> SelectRoadExplorationFallbacks(
        IEnumerable<MapStreet> roads,
        List<MapPlace> selectedPlaces,
        float tileSize,
        int maximumCount
    )
    {
        if (maximumCount <= 0)
            return [];
        var sorted = roads
            .OrderBy(BuildRoadFeatureSortKey)
            .ThenBy(road => road.Name, StringComparer.Ordinal)
            .ThenBy(road => road.Index)
            .ToList();
        var occupied = selectedPlaces.ConvertAll(place => place.Position);
        var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        List<MapStreet> selected = [];
        AddRoadFallbackPass(requireSpacing: true, requireNewStreetName: true);
        AddRoadFallbackPass(requireSpacing: false, requireNewStreetName: true);
        AddRoadFallbackPass(requireSpacing: true, requireNewStreetName: false);
        AddRoadFallbackPass(requireSpacing: false, requireNewStreetName: false);
        return selected;

        void AddRoadFallbackPass(bool requireSpacing, bool requireNewStreetName)
        {
            foreach (var road in sorted)
            {
                if (selected.Count >= maximumCount)
                    return;
                if (selected.Contains(road) || requireNewStreetName && names.Contains(road.Name.Trim()))
                    continue;
                if (requireSpacing && !IsPositionFarEnoughFromSelection(road.Middle, occupied, tileSize * SpacingShare))
                    continue;
                selected.Add(road);
                names.Add(road.Name.Trim());
                occupied.Add(road.Middle);
            }
        }
    }

    public static bool HasMeaningfulEsriPoiName(MapPlace place) => IsNameOtherThan(place.Name, NamelessPlace);

    public static bool IsUsableRoadLabelFeature(MapStreet road) => road.Path.Length > 1 && IsNameOtherThan(road.Name, "Label");

    public static int BuildEsriFeatureSortKey(MapPlace place) =>
        Math.Max(1, new StableHash().Add(PlaceLayer).Add(place.Name).Add(EsriPoiSymbol(place)).Add(place.Location).Low31Bits);

    public static int BuildRoadFeatureSortKey(MapStreet road)
    {
        var hash = new StableHash().Add("EsriRoadExplorationV1").Add(StreetLayer).Add(road.Name);
        return (road.Course.Length > 0 ? hash.Add(road.Course[0]).Add(road.Course[^1]) : hash.Add(road.Index)).Low31Bits;
    }

    /// <summary>The map gives a place the number of its kind as its symbol.</summary>
    public static long EsriPoiSymbol(MapPlace place) => (long)place.Kind;

    private static bool IsNameOtherThan(string name, string placeholder) =>
        name.AsSpan().Trim() is { IsEmpty: false } trimmed && !trimmed.Equals(placeholder, StringComparison.OrdinalIgnoreCase);

    private static bool IsPositionFarEnoughFromSelection(Vector3 position, List<Vector3> occupied, float spacing)
    {
        foreach (var other in occupied)
            if (((position - other) with { Y = 0 }).LengthSquared() < spacing * spacing)
                return false;
        return true;
    }
}
