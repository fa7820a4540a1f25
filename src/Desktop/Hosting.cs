using Vornhollow.Arena;
using Vornhollow.Figures;
using Vornhollow.Services;

namespace Vornhollow.Desktop;

/// <summary>Puts together what the game needs around it on a desktop computer, and takes it apart again.</summary>
public sealed class Hosting : IDisposable
{
    // Nobody looks at them, so games without a window model each figure once among them and keep none on the disk.
    private static readonly FigureStore unseenFigures = new();

    /// <summary>What can wait leaves the processor to the loading screen for this long.</summary>
    private static readonly TimeSpan TimeToStart = TimeSpan.FromSeconds(4);

    private readonly ToolSettings? tool;

    /// <param name="store">See <see cref="OpenStore"/>.</param>
    /// <param name="window">None for a game that is only stepped, by a test or a tool.</param>
    /// <param name="beginsLand">Sets workers to the land around the player at once, because the start waits for it longest.</param>
    public Hosting(Options options, KeyValueStore store, Window? window, bool beginsLand = false)
    {
        tool = options.Tool is { } name ? ToolSettings.Of(name) : null;
        var figures = window == null ? unseenFigures : new FigureStore(Path.Combine(options.DataFolder, "cache", "figures"));
        var map = MapSettings.Load(options.DataFolder);
        map.tiles = options.Map ?? map.tiles;
        var tiles = map.OpenTiles(options.DataFolder);
        var phone = new SimulatedPhone(store);
        if (options.Place is var (latitude, longitude))
            phone.PlaceAt(latitude, longitude);
        else if (options.IsDemo && tool == null)
        {
            var town = StartPlace.OfferedBy(tiles)[0].On(tiles);
            phone.PlaceAt(town.latitude, town.longitude);
        }
        var land = beginsLand ? LandMap.BeginEarly(tiles, phone) : null;
        var canvas = new Canvas(window?.Input);
        var sprites = new SpriteShelf { HasAllSources = window != null };
        Host = new Host
        {
            DataFolder = options.DataFolder,
            IsDeveloper = options.IsDeveloper,
            IsForShow = options.IsForShow,
            Store = store,
            Canvas = canvas,
            Sounds = new SoundBoard(options.IsMuted),
            Figures = figures,
            Phone = phone,
            Tiles = tiles,
            EarlyLand = land,
            Weather = WebWeather.Open(map),
            Backend = Backend = new LocalBackend(options.BackendFolder ?? options.DataFolder),
            RefusedMapSetting = map.Refusal,
            Videos = Videos = new CreatureVideos(canvas),
            AppStore = AppStore = new PracticeStore(options.DataFolder, canvas, options.IsDeveloper, () => Backend.Clock()),
            Apps = new DesktopApps(options.PicturesFolder),
            Notifications = Notifications = new DesktopNotifications((title, message) => window?.Notify(title, message)),
            Tracker = Room,
            Sprites = sprites,
            Graphics = window == null ? null : new Graphics(window, figures, sprites),
        };
        Backend.Clock = () => DateTimeOffset.UtcNow.AddDays(options.DaysAhead).AddHours(options.HoursAhead).ToUnixTimeSeconds();
        if (window != null)
            _ = Backend.ReadPeopleAhead(after: TimeToStart);
        Host.Plugin = Host.Phone;
        GameController.DEMO_MODE = options.IsDemo;
        FigurePortraits.AddTo(Host);
        ItemPictures.AddTo(Host);
        ShopPictures.AddTo(Host);
        BuildingPictures.AddTo(Host);
    }

    public Host Host { get; }
    public LocalBackend Backend { get; }
    public DesktopNotifications Notifications { get; }
    public CreatureVideos Videos { get; }
    public PracticeStore AppStore { get; }
    public SimulatedRoom Room { get; } = new();

    /// <summary>The player's save. It is opened first: whoever cannot have it hears so before a window opens.</summary>
    public static KeyValueStore OpenStore(Options options)
    {
        var store = new DirectoryInfo(Path.Combine(options.DataFolder, "store"));
        if (store.Exists && store.GetFiles().Any(file => file.IsReadOnly))
            AllowWriting(store.Parent!);
        return new KeyValueStore(store.FullName);
    }

    /// <summary>The game's scene, and in it the tool if one was asked for.</summary>
    public Node ComposeScene()
    {
        var root = MainScene.Compose(Host);
        if (tool != null)
            root.Add(new Node("Tool") { Tool.Create(GameController.Current, tool) });
        return root;
    }

    public void Dispose()
    {
        if (Host.Figures != unseenFigures)
            Host.Figures.Close();
        Room.Dispose();
        Backend.Dispose();
        Host.Sounds.Dispose();
        Host.Canvas.Dispose();
        Host.Store.Dispose();
    }

    /// <summary>
    /// Of a copy from a write-protected backup not only the save could not be written, but also notes, orders and models. The player may keep
    /// folders of his own beside them.
    /// </summary>
    private static void AllowWriting(DirectoryInfo folder)
    {
        string[] names = ["store", "cache", "tiles", "mailbox", "pictures"];
        var everything = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        var own = names.Select(name => new DirectoryInfo(Path.Combine(folder.FullName, name))).Where(own => own.Exists).ToList();
        WriteProtection.Lift([folder, .. folder.GetFiles(), .. own, .. own.SelectMany(own => own.GetFileSystemInfos("*", everything))]);
    }
}
