using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>A place on Earth, in degrees.</summary>
public readonly record struct Coordinates(double latitude, double longitude)
{
    /// <summary>The tile it lies on.</summary>
    public TileAddress GetTile() => TileAddress.At(this);

    /// <summary>The middle of a tile.</summary>
    public static Coordinates OfTile(int x, int y) => TileAddress.ToGeo(x + 0.5, y + 0.5);

    public static implicit operator GeoPoint(Coordinates place) => new(place.latitude, place.longitude);

    public static implicit operator Coordinates(GeoPoint place) => new(place.Latitude, place.Longitude);
}
