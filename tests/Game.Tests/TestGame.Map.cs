using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>In the middle of a tile with grassland all round.</summary>
    public static readonly Coordinates Meadow = Coordinates.OfTile(17612, 11299);

    /// <summary>Puts the player on the map and plays until its nine tiles have their points of interest.</summary>
    /// <param name="tiles">Plain land without roads, water and houses if none are given.</param>
    public MapController LoadMap(Coordinates? place = null, ITileSource? tiles = null)
    {
        var (game, at) = (gameController, place ?? Meadow);
        Host.Tiles = tiles ?? new PlainLand();
        Host.Phone.PlaceAt(at.latitude, at.longitude);
        Host.Location.Start(accuracy: 1);
        game.characterController.wasCharacterSetup = true;
        game.mapController.Node.Active = game.locationManager.Node.Active = game.mapNode.Active = true;
        game.locationManager.SetOrigin(at);
        Scene.Step(frames: 4);
        return game.mapController;
    }

    /// <summary>Brings the player to a world position and lets the hero get there.</summary>
    public void GoTo(Vector3 position)
    {
        gameController.locationManager.JumpTo(gameController.mapController.goMap.convertVectorToCoordinates(position));
        Play(.6);
    }

    public sealed class PlainLand : ITileSource
    {
        public string Attribution => "";

        public Task<VectorTile> Read(int x, int y) => Task.FromResult(VectorTile.Empty);
    }
}
