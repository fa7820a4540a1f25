namespace Vornhollow.Game;

/// <summary>Builds the map's part of the scene.</summary>
public static class MapScene
{
    /// <summary>Answers the node of all that only runs while the map is shown. The land goes on loading without it.</summary>
    public static Node Compose(GameController game)
    {
        var map = game.mapController;
        map.goMap = map.Node.Add(new LandMap(game.host));
        map.avatar = new MoveAvatar(game);
        map.fowScript = new Fow_Script(game);
        map.controls = new MapControls(game);
        game.locationManager.OriginSet += map.avatar.OnOriginSet;
        game.locationManager.LocationChanged += map.avatar.OnLocationChanged;
        return new Node("Map", active: false)
        {
            map.controls,
            map.avatar,
            map.avatar.fowUnit,
            map.fowScript,
            new DolphinSpawner(map),
            new MapView(game),
            new MapSounds(game),
        };
    }
}
