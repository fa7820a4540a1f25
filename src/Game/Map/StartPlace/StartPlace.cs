using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>A town to begin in: a row of startPlaces.json.</summary>
public record StartPlace(string name, double latitude, double longitude) : ICheckedRow
{
    private const int TilesAroundTown = 4;

    private static readonly Lazy<List<StartPlace>> towns = new(() => Table.Load<StartPlace>("startPlaces"));

    public static IReadOnlyList<StartPlace> Towns => towns.Value;

    private GeoPoint Place => new(latitude, longitude);

    /// <summary>A map file has only its own town to offer.</summary>
    public static List<StartPlace> OfferedBy(ITileSource tiles) =>
        tiles is FileTiles file && file.FindTown() is { } town ? [new StartPlace(file.Name, town.Latitude, town.Longitude)] : [.. Towns];

    /// <summary>The town within a few kilometres of this place, if there is one.</summary>
    public static StartPlace? FindTownNear(Coordinates place)
    {
        var there = place.GetTile();
        return Towns.FirstOrDefault(town =>
            TileAddress.At(town.Place) is var middle
            && Math.Abs(middle.X - there.X) <= TilesAroundTown
            && Math.Abs(middle.Y - there.Y) <= TilesAroundTown
        );
    }

    public static bool IsOnMap(ITileSource tiles, Coordinates place) => tiles is not FileTiles file || file.Covers(place);

    /// <summary>Where the player really begins: the built-in world has its towns elsewhere.</summary>
    public Coordinates On(ITileSource tiles) => tiles is BuiltInWorld world ? world.ParkNear(Place) : Place;

    public MapTheme GetTheme(ITileSource tiles) =>
        MapController.GetUpperworldTheme(TileAddress.At(tiles is BuiltInWorld world ? world.TownNear(Place) : Place).Y);

    public void Check(RowErrors errors)
    {
        if (string.IsNullOrWhiteSpace(name))
            errors.Add("a start place needs a name");
        if (Math.Abs(latitude) > SimulatedPhone.FarthestLatitude || Math.Abs(longitude) > 180)
            errors.Add($"{name} lies off the map");
    }
}
