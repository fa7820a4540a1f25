using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

// Where to begin. The middle of a map itself often lies in a forest, in the sea or next door.
public sealed partial class FileTiles
{
    private const int TilesNearby = 64,
        BytesOfATown = 16 << 10, // hardly any other tile holds as much
        BlocksAcrossTile = 8,
        MostSpots = 100;

    /// <summary>A street in a town near the middle, or else the middle itself. None if neither can be found.</summary>
    public GeoPoint? FindTown()
    {
        GeoPoint? middle = bounds is [var west, var south, var east, var north] ? new((south + north) / 2, (west + east) / 2) : null;
        try
        {
            if (FindStreetNear(middle, TilesNearby) is { } near)
                return near;
            // Nothing but the sea, or another country.
            var amid = FindMiddleOfTiles();
            for (int reach = TilesNearby; reach <= ITileSource.TilesAround; reach *= 4)
                if (FindStreetNear(amid, reach) is { } street)
                    return street;
            middle ??= amid;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"[WorldMap] No town is found on the map {Name}: {e.Message}");
        }
        return middle;
    }

    private GeoPoint? FindStreetNear(GeoPoint? middle, int reach) =>
        middle is { } place && FindFullestTile(place, reach) is var (x, y) ? FindStreet(x, y) : null;

    /// <summary>A place amid those that the map has. Both questions are answered at once, however large the file is.</summary>
    private GeoPoint? FindMiddleOfTiles()
    {
        object? column = Ask(
            """
            select max(tile_column) from tiles where zoom_level = $z and tile_column <=
                ((select min(tile_column) from tiles where zoom_level = $z) + (select max(tile_column) from tiles where zoom_level = $z)) / 2
            """,
            ("$z", ITileSource.Zoom)
        );
        if (column is not long x)
            return null;
        object? row = Ask(
            "select avg(tile_row) from tiles where zoom_level = $z and tile_column = $x",
            ("$z", ITileSource.Zoom),
            ("$x", x)
        );
        return row is double y ? TileAddress.ToGeo(x * 2 + 1, (ITileSource.TilesAround - y) * 2 - 1) : null;
    }

    /// <summary>Where people live, there is most to draw. Only the last and widest look takes whatever there is.</summary>
    private (int X, int Y)? FindFullestTile(GeoPoint middle, int reach)
    {
        var (x, y) = TileAddress.At(middle);
        object? found = Ask(
            """
            select tile_column * $around + tile_row from tiles
            where zoom_level = $z and tile_column between $x - $reach and $x + $reach and tile_row between $row - $reach and $row + $reach
                and length(tile_data) >= $least
            order by length(tile_data) desc limit 1
            """,
            ("$around", ITileSource.TilesAround),
            ("$z", ITileSource.Zoom),
            ("$x", x / 2),
            ("$row", ITileSource.TilesAround - 1 - y / 2),
            ("$reach", reach),
            ("$least", reach < ITileSource.TilesAround ? BytesOfATown : 0)
        );
        return found is long tile
            ? ((int)(tile / ITileSource.TilesAround), ITileSource.TilesAround - 1 - (int)(tile % ITileSource.TilesAround))
            : null;
    }

    /// <summary>A spot on a street where the houses stand closest.</summary>
    private GeoPoint? FindStreet(int x, int y)
    {
        var tile = Read(x, y).Result;
        var houses = tile["building"].SelectMany(house => house.Parts).ToList();
        var streets = tile["transportation"].Where(way => way.Class == "minor").SelectMany(way => way.Parts).ToList();
        var blocks = houses
            .GroupBy(house => Vector2.Round(house[0] * BlocksAcrossTile))
            .OrderByDescending(block => block.Count())
            .Take(BlocksAcrossTile * BlocksAcrossTile);
        var spots =
            from block in blocks
            let corner = (block.Key - new Vector2(0.5f)) / BlocksAcrossTile
            from street in streets
            from stretch in Outline.LinesWithin(street, corner, corner + new Vector2(1f / BlocksAcrossTile))
            select (stretch[0] + stretch[1]) / 2;
        // Some streets lead through houses.
        return spots
            .Where(spot => Covers(PlaceOf(spot)))
            .Take(MostSpots)
            .Where(spot => !houses.Exists(house => Outline.Contains(house, spot)))
            .Select(spot => (GeoPoint?)PlaceOf(spot))
            .FirstOrDefault();

        GeoPoint PlaceOf(Vector2 spot) => TileAddress.ToGeo((x + (double)spot.X) * 2, (y + (double)spot.Y) * 2);
    }
}
