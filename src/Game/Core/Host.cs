using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// What the program around the game provides: disk, canvas, sound, graphics, devices and services. It lives through
/// every restart of the scene. A test provides the same, only without a window.
/// </summary>
public sealed class Host
{
    /// <summary>The player's folder: saves, settings and, under "cache", what can be made again.</summary>
    public required string DataFolder { get; init; }

    public required KeyValueStore Store { get; init; }
    public required Canvas Canvas { get; init; }
    public required SoundBoard Sounds { get; init; }
    public required FigureStore Figures { get; init; }

    public required IGameBackend Backend { get; set; }

    /// <summary>For tests and tools: no question about privacy, and loading ends where the map would begin.</summary>
    public bool StartsWithoutMap { get; set; }

    /// <summary>For the demonstration and the tools: the game begins on the map, and nothing is asked, explained or offered first.</summary>
    public bool IsForShow { get; init; }

    public required IVideoService Videos { get; set; }

    /// <summary>The store that takes money; <see cref="Store"/> is the one that keeps the save.</summary>
    public required IStore AppStore { get; set; }

    public required INotifications Notifications { get; set; }

    public required ITileSource Tiles { get; set; }

    /// <summary>Without a source of real maps the streets are not the player's own, and no text may say so.</summary>
    public bool HasInventedStreets => Tiles is BuiltInWorld;

    public required IWeatherService Weather { get; set; }

    /// <summary>The land that was begun with the program, until the map takes it over.</summary>
    public TileStreamer? EarlyLand { get; set; }

    /// <summary>Why a setting for map or weather is not used; none once the player has been told.</summary>
    public string? RefusedMapSetting { get; set; }

    /// <summary>What needs saying once a run. Each journey starts the scene anew, and would say it again.</summary>
    public HashSet<string> Told { get; } = [];

    /// <summary>How often in a row the land at home did not come. Each new try restarts the scene.</summary>
    public int FailedMapLoads { get; set; }

    /// <summary>Browser, mail, clipboard and share sheet. Screens reach them through <see cref="Links"/>.</summary>
    public required IOtherApps Apps { get; set; }

    public required SimulatedPhone Phone { get; init; }
    public ILocationService Location => Phone;
    public IStepCounter Steps => Phone.Steps;

    /// <summary>None on a device that has no such piece.</summary>
    public IDevicePlugin? Plugin { get; set; }

    /// <summary>The camera that AR mode looks through; none on a device without one.</summary>
    public IArTracker? Tracker { get; set; }

    /// <summary>None without a window. Rules never need it.</summary>
    public Graphics? Graphics { get; init; }

    public bool IsDeveloper { get; init; }
    public required SpriteShelf Sprites { get; init; }

    /// <summary>The 3D picture under the interface. The map and the battle put themselves here while they are shown.</summary>
    public IWorldView? View { get; set; }

    /// <summary>What a service shows over the whole game: the store's sheet, a video.</summary>
    public Cover? Cover => Canvas.Children is [.., Cover cover] ? cover : null;

    /// <summary>Pixels of the window.</summary>
    public (int Width, int Height) ScreenSize => Graphics is { Window.Picture: var picture } ? (picture.Width, picture.Height) : (450, 975);

    /// <summary>Frames a second that the game asks for; the monitor may allow fewer.</summary>
    public int TargetFrameRate { get; set; } = 300;

    public string CacheFolder(string name) => Path.Combine(DataFolder, "cache", name);
}
