using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The eight appearances of every species: the regular one, the radiant one, and six that each belong to one month.</summary>
public static class SeasonalCollections
{
    public const int Normal = 0,
        Shiny = 1,
        Valentine = 2,
        Spring = 3,
        Midsummer = 4,
        Champions = 5,
        Halloween = 6,
        Christmas = 7;
    public const int AllSeasonalUnlocks = 63;

    /// <summary>A creature's appearance is drawn from 0 up to this.</summary>
    public const int RollRange = 6000;

    public static readonly Theme[] Themes =
    [
        new(Valentine, Season.Valentine, Year: 2027, Month: 2, SpritePath.Icon("hearts", "#FF9CB8", "#D8325E")),
        new(Spring, Season.Spring, Year: 2027, Month: 4, SpritePath.Icon("rabbit-head", "#FFF0F6", "#F0A0C8")),
        new(Midsummer, Season.Midsummer, Year: 2027, Month: 6, SpritePath.Icon("sun", "#FFE680", "#F09A2A")),
        new(Champions, Season.Champions, Year: 2027, Month: 8, SpritePath.Icon("laurel-crown", "gold", "goldDark")),
        new(Halloween, Season.Halloween, Year: 2027, Month: 10, SpritePath.Icon("pumpkin-lantern", "#FFB04A", "#D8561A")),
        new(Christmas, Season.Christmas, Year: 2026, Month: 12, SpritePath.Icon("pine-tree", "emerald", "emeraldDark")),
    ];

    private static readonly string normalIcon = SpritePath.Icon("paw-print", "cream", "light"),
        shinyIcon = SpritePath.Icon("sparkles", "#FFF8C8", "gold");

    public static DateTime UtcNow(GameController gameController) => TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(gameController));

    public static bool IsSeasonal(int id) => id is >= Valentine and <= Christmas;

    public static Theme? Get(int id) => IsSeasonal(id) ? Themes[id - Valentine] : null;

    public static Theme? Active(GameController gameController) => Active(UtcNow(gameController));

    public static Theme? Active(DateTime utc)
    {
        foreach (var theme in Themes)
            if (theme.Month == utc.Month && theme.FirstReleaseUtc <= utc)
                return theme;
        return null;
    }

    public static int ReleasedSpecialAppearanceCount(DateTime utc) => 1 + Themes.Count(theme => theme.FirstReleaseUtc <= utc);

    public static int Roll(GameController gameController, int roll, int shinyDenominator) =>
        Roll(UtcNow(gameController), roll, shinyDenominator);

    /// <summary>
    /// One creature in <paramref name="shinyDenominator"/> is radiant; in a theme's month every second one wears its hat.
    /// </summary>
    public static int Roll(DateTime utc, int roll, int shinyDenominator)
    {
        roll = Math.Clamp(roll, 0, RollRange - 1);
        if (shinyDenominator > 0 && roll < RollRange / shinyDenominator)
            return Shiny;
        return roll >= RollRange / 2 && Active(utc) is { } theme ? theme.Id : Normal;
    }

    public static bool Owns(EnemyCollectInfo? info, int id) =>
        info != null
        && id switch
        {
            Normal => info.level > 1 || info.amountInLevel.GetValue() > 0 || info.unlockedSpecial0 || info.seasonalUnlocks != 0,
            Shiny => info.unlockedSpecial0,
            _ => (info.seasonalUnlocks & UnlockBit(id)) != 0,
        };

    public static IEnumerable<int> Owned(EnemyCollectInfo? info) => Enumerable.Range(Normal, Christmas + 1).Where(id => Owns(info, id));

    /// <summary>The appearance's bit in <see cref="EnemyCollectInfo.seasonalUnlocks"/>; 0 unless it is seasonal.</summary>
    public static int UnlockBit(int id) => IsSeasonal(id) ? 1 << (id - Valentine) : 0;

    public static int Collected(EnemyCollectController collection, int id) => collection.enemyCollectInfos.Count(info => Owns(info, id));

    public static bool CanTrackAppearance(int id, GameController gameController) => CanTrackAppearance(id, UtcNow(gameController));

    public static bool CanTrackAppearance(int id, DateTime utc) => id is Normal or Shiny || Active(utc)?.Id == id;

    /// <summary>On a creature's health and on each of its hits.</summary>
    public static float EnemyStatMultiplier(int id) =>
        id == Shiny ? 1.5f
        : IsSeasonal(id) ? 1.25f
        : 1;

    public static bool EncounterAllowsCompanion(bool isBoss, bool isPvp, bool isGuildCamp) => !isBoss && !isPvp && !isGuildCamp;

    public static string Name(int id) => SeasonalText.Get(KeyOf(id));

    public static string Perk(int id) => SeasonalText.Get(KeyOf(id) + "Perk");

    public static string Icon(int id) => Get(id)?.IconPath ?? (id == Shiny ? shinyIcon : normalIcon);

    public static string PortraitPath(EnemyConfig config, int id) => id == Shiny ? config.iconSpecial0ResPath : config.iconResPath;

    /// <summary>Puts the theme's hat on a creature; any other appearance takes it off.</summary>
    public static void ApplyAppearance(FigureStore figures, Actor creature, int id) =>
        creature.Hat = Get(id) is { } theme ? figures.Hat(theme.Hat) : null;

    private static string KeyOf(int id) => Get(id)?.Key ?? (id == Shiny ? "Shiny" : "Normal");

    /// <summary>A seasonal appearance. It comes back in its month every year from the given one on.</summary>
    public sealed record Theme(int Id, Season Hat, int Year, int Month, string IconPath)
    {
        public DateTime FirstReleaseUtc { get; } = new(Year, Month, 1, 0, 0, 0, DateTimeKind.Utc);
        public string Key => Hat.ToString();
        public string Name => SeasonalCollections.Name(Id);
        public string Perk => SeasonalCollections.Perk(Id);
    }
}
