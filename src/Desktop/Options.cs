using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Vornhollow.Desktop;

/// <summary>What the command line says.</summary>
public sealed record Options
{
    public const string Help = """
        Vornhollow: walk your streets, meet what lives there.

        ./play [options]
          --data DIR      keep the save and everything else in this folder
          --backend DIR   keep accounts, guilds and chats here: games that name the same folder meet
          --size WxH      size of the window, such as 600x1300, instead of the one it was left with
          --at LAT,LON    begin at this place
          --map SOURCE    real streets: an .mbtiles file, or https://…/{z}/{x}/{y}
          --mute          no sound
          --demo          a well-equipped hero of level 30, at once; your own game is not touched and nothing is kept
          --developer     the developer panel (F1), frame time and memory (F2), and strict checks of the content
          --later HOURS   with --developer: the game's server is so far ahead of the real time
          --date DAY      with --developer: the game's server lives on this day, such as 2023-12-20
          --gallery DIR [Name…] [--language L]
                          draw screens, creatures and things to pictures instead of playing. A name is that of
                          one of them, or Screens, Scripts, Creatures, Heroes, Things, Items, Places or Sounds;
                          "Events" draws the headers of all events, "Texts" draws nothing and looks for words that
                          are too small or too long, in all languages unless one is named, in an upright window
                          and on a screen of 1366x768,
                          "Title" paints title picture and icon anew, "--reference" writes content/REFERENCE.md
          --tool NAME [DIR]
                          run a tool instead of playing; your own game is not touched. Portraits, written into DIR:
                            ScreenshotGenerator, HorseScreenshotGenerator
                          scenes to film: NewEnemiesCircle, RecordBattle, RecordCharactersCamera, RecordRotateCamera,
                            RecordWalkStraight, RecordSettlement
                          what creatures cost in memory: MemTest
          --help          this page
        """;

    /// <summary>Of the window until the player sizes it: wide enough to show his whole quarter.</summary>
    public static readonly (int Width, int Height) UsualSize = (1280, 800);

    /// <summary>Of the gallery's pictures: upright, where a screen has the least room.</summary>
    public static readonly (int Width, int Height) PictureSize = (450, 975);

    private const int LargestSide = 8192;

    private static readonly string usualDataFolder = UserFolder.For("Vornhollow");

    public string DataFolder { get; init; } = usualDataFolder;
    public string? BackendFolder { get; init; }

    /// <summary>None leaves the window as it was left.</summary>
    public (int Width, int Height)? Size { get; init; }
    public (double Latitude, double Longitude)? Place { get; init; }
    public string? Map { get; init; }
    public bool IsMuted { get; init; }
    public bool IsDeveloper { get; init; }
    public bool IsDemo { get; init; }
    public ToolName? Tool { get; init; }
    public string PortraitsFolder { get; init; } = Path.GetFullPath("portraits");
    public int HoursAhead { get; init; }

    /// <summary>Whole days, so that the server's clock has not gone back when the game is started again with the same date.</summary>
    public int DaysAhead { get; init; }
    public bool WantsHelp { get; init; }
    public string? GalleryFolder { get; init; }
    public IReadOnlyList<string> GalleryNames { get; init; } = [];
    public Language? GalleryLanguage { get; init; }
    public bool WantsReference { get; init; }

    /// <summary>Such a game gives and takes things at will, so it gets a temporary folder whatever else is said.</summary>
    public bool IsForShow => IsDemo || Tool != null;

    public bool WantsPortraits => Tool is ToolName.ScreenshotGenerator or ToolName.HorseScreenshotGenerator;

    /// <summary>Where shared pictures go. A game with a data folder of its own leaves nothing outside it.</summary>
    public string PicturesFolder =>
        DataFolder == usualDataFolder && Environment.GetFolderPath(Environment.SpecialFolder.MyPictures) is { Length: > 0 } pictures
            ? Path.Combine(pictures, "Vornhollow")
            : Path.Combine(DataFolder, "pictures");

    public static bool TryParse(string[] arguments, out Options options, [NotNullWhen(false)] out string? mistake)
    {
        var rest = new Queue<string>(arguments);
        options = new Options { IsDeveloper = arguments.Contains("--developer") };
        try
        {
            while (rest.TryDequeue(out string? word))
                options = options.With(word, rest);
            mistake = null;
        }
        catch (ArgumentException e)
        {
            mistake = e.Message;
        }
        return mistake == null;
    }

    public static bool TryParseSize(string? text, out (int Width, int Height) size)
    {
        size = default;
        return text?.Split('x') is [var across, var down]
            && int.TryParse(across, out size.Width)
            && int.TryParse(down, out size.Height)
            && Math.Min(size.Width, size.Height) >= Window.SmallestSide
            && Math.Max(size.Width, size.Height) <= LargestSide;
    }

    private Options With(string word, Queue<string> rest)
    {
        bool isGallery = GalleryFolder != null;
        return word switch
        {
            "--help" or "-h" => this with { WantsHelp = true },
            "--data" => this with { DataFolder = Folder() },
            "--backend" => this with { BackendFolder = Folder() },
            "--size" => this with { Size = ParseSize(Value()) },
            "--at" => this with
            {
                Place = SimulatedPhone.TryParse(Value(), out var place)
                    ? place
                    : throw new ArgumentException("--at needs a place like 48.41,15.60"),
            },
            "--map" => this with { Map = Value() is var source && source.Contains("://") ? source : Path.GetFullPath(source) },
            "--mute" => this with { IsMuted = true },
            "--later" or "--date" when !IsDeveloper => throw new ArgumentException($"{word} goes only with --developer"),
            "--later" => this with
            {
                HoursAhead = short.TryParse(Value(), out short hours) ? hours : throw new ArgumentException("--later needs a whole number"),
            },
            "--date" => this with { DaysAhead = (ParseDay(Value()) - DateTime.UtcNow.Date).Days },
            "--developer" => this,
            "--demo" => this with { IsDemo = true },
            "--tool" => this with { Tool = ParseTool(Value()) },
            "--gallery" => this with { GalleryFolder = Value() },
            "--language" or "--reference" when !isGallery => throw new ArgumentException($"{word} goes only after --gallery"),
            "--language" => this with { GalleryLanguage = Language.Find(Value()) },
            "--reference" => this with { WantsReference = true },
            _ when WantsPortraits && !word.StartsWith('-') => this with { PortraitsFolder = Path.GetFullPath(word) },
            _ when isGallery && !word.StartsWith('-') => this with { GalleryNames = [.. GalleryNames, word] },
            _ => throw new ArgumentException($"There is no option '{word}'"),
        };

        string Value() =>
            rest.TryDequeue(out string? value) && !value.StartsWith("--", StringComparison.Ordinal)
                ? value
                : throw new ArgumentException($"{word} needs a value");

        string Folder() =>
            Path.GetFullPath(Value()) is var path && File.Exists(path)
                ? throw new ArgumentException($"{word} needs a folder, and {path} is a file")
                : path;
    }

    private static DateTime ParseDay(string text) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
        && day.Year is >= 2000 and < 3000
            ? day
            : throw new ArgumentException($"'{text}' is no day like 2023-12-20");

    private static ToolName ParseTool(string name) =>
        Enum.GetNames<ToolName>().Contains(name) ? Enum.Parse<ToolName>(name) : throw new ArgumentException($"There is no tool '{name}'");

    private static (int, int) ParseSize(string text) =>
        TryParseSize(text, out var size)
            ? size
            : throw new ArgumentException($"'{text}' is no size like 600x1300, from {Window.SmallestSide} to {LargestSide} a side");
}
