using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The land itself: the tiles around the player, their layers, and the way between degrees and metres.</summary>
public sealed class LandMap(Host host) : Component
{
    private const float RetrySeconds = 20;

    public readonly MapLayer[] layers =
    [
        new(MapLayerType.Buildings),
        new(MapLayerType.Landuse),
        new(MapLayerType.Water),
        new(MapLayerType.Roads),
    ];

    private MapFrame? frame;
    private double nextRetry;

    public event Action<LandTile>? TileLoaded;

    /// <summary>In every state, from the moment they are asked for.</summary>
    public IReadOnlyList<LandTile> tiles => Streamer?.Tiles ?? [];

    public bool HasOrigin => frame != null;

    /// <summary>Who made the map; empty for the built-in world.</summary>
    public string Attribution => host.Tiles.Attribution;

    internal TileStreamer? Streamer { get; private set; }

    public Layers ShownLayers
    {
        get
        {
            var shown = Layers.None;
            foreach (var layer in layers)
                shown |= layer.Shown;
            return shown;
        }
    }

    private MapFrame Frame => frame ?? throw new InvalidOperationException("The map has no origin yet: look at HasOrigin first");

    /// <summary>Begins to build the land around the player, long before there is a window or a scene to ask for it.</summary>
    public static TileStreamer? BeginEarly(ITileSource tiles, SimulatedPhone phone)
    {
        if (!phone.HasPlace)
            return null;
        var place = new Coordinates(phone.LastFix.Latitude, phone.LastFix.Longitude);
        var land = new TileStreamer(tiles, new MapFrame(place), plotRadius: RegionTowerMapModel.Radius);
        var (x, z) = land.Frame.ToWorld(place);
        land.Begin(new Vector3((float)x, 0, (float)z));
        return land;
    }

    /// <summary>Lays the world out anew around a place.</summary>
    /// <param name="clearedRadius">Metres around it that stay free of houses and trees.</param>
    public void SetOrigin(Coordinates origin, float clearedRadius = 0)
    {
        Streamer?.Dispose();
        Streamer = host.EarlyLand;
        host.EarlyLand = null;
        if (Streamer?.Source != host.Tiles || (Coordinates)Streamer.Frame.Origin != origin || clearedRadius > 0)
        {
            Streamer?.Dispose();
            Streamer = MakeStreamer(host, origin, clearedRadius);
        }
        frame = Streamer.Frame;
        Streamer.Loaded += tile => TileLoaded?.Invoke(tile);
        nextRetry = Scene.Clock.RealTime + RetrySeconds;
    }

    public Vector3 convertCoordinateToVector(Coordinates coordinates)
    {
        var (x, z) = Frame.ToWorld(coordinates);
        return new Vector3((float)x, 0, (float)z);
    }

    public Coordinates convertVectorToCoordinates(Vector3 position) => Frame.ToGeo(position.X, position.Z);

    public LandTile? TileAt(Vector3 position) => Streamer?.TileAt(position);

    /// <summary>Lifts a place onto the bridge it lies under, if there is one.</summary>
    public Vector3 OnGround(Vector3 position) => position with { Y = TileAt(position)?.HeightAt(position) ?? 0 };

    /// <summary>Forgets the downloaded tiles.</summary>
    public void ClearCache() => (host.Tiles as ServiceTiles)?.Clear();

    /// <summary>False once the tile was left behind.</summary>
    internal bool Holds(LandTile tile) => TileAt(tile.Position) == tile;

    /// <summary>
    /// Loads what is near the player and drops what is far. A tile that the net did not give is asked for again now and then.
    /// </summary>
    internal void Stream(Vector3 player)
    {
        if (host.Tiles is ServiceTiles && Scene.Clock.RealTime > nextRetry)
        {
            nextRetry = Scene.Clock.RealTime + RetrySeconds;
            Watch(Streamer!.Retry());
        }
        Streamer!.Update(player);
    }

    protected override void OnDestroy() => Streamer?.Dispose();

    private static TileStreamer MakeStreamer(Host host, Coordinates origin, float clearedRadius = 0) =>
        new(host.Tiles, new MapFrame(origin), isDrawn: host.Graphics != null, clearedRadius, RegionTowerMapModel.Radius);
}
