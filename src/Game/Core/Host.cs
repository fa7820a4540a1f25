using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// What the program around the game provides: disk, canvas, sound, graphics, devices and services. It lives through
/// every restart of the scene. A test provides the same, only without a window.
/// </summary>
public sealed partial class Host
{
    /// <summary>The player's folder: saves, settings and, under "cache", what can be made again.</summary>
    public required string DataFolder { get; init; }

    public required KeyValueStore Store { get; init; }
    public required Canvas Canvas { get; init; }
    public required SoundBoard Sounds { get; init; }
    public required FigureStore Figures { get; init; }

    /// <summary>None without a window. Rules never need it.</summary>
    public Graphics? Graphics { get; init; }

    public bool IsDeveloper { get; init; }
    public SpriteShelf Sprites { get; } = new();

    /// <summary>The 3D picture under the interface. The map and the battle put themselves here while they are shown.</summary>
    public IWorldView? View { get; set; }

    /// <summary>Pixels of the window.</summary>
    public (int Width, int Height) ScreenSize => Graphics is { Window.Picture: var picture } ? (picture.Width, picture.Height) : (450, 975);

    /// <summary>Frames a second that the game asks for; the monitor may allow fewer.</summary>
    public int TargetFrameRate { get; set; } = 300;

    public string CacheFolder(string name) => Path.Combine(DataFolder, "cache", name);
}
