using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The name and look of an event: its button, the picture on its screen, and the things it puts on the map.</summary>
public class LiveEventTheme : ICheckedRow
{
    public const string GeneralTitleTerm = "Notifications/UpcomingLiveEventGeneralTitle";

    public LiveEventThemeType liveEventThemeType;
    public string titleTerm = GeneralTitleTerm;
    public string? descriptionTerm;
    public string symbol = "",
        color = "",
        shade = "";

    // Names of things, as Things.Find knows them.
    public List<string> upperworldMapDecorationPaths = [],
        upperworldMapSmallDecorationPaths = [],
        underworldMapDecorationPaths = [];
    public string? upperworldPOIPrefabResPath,
        underworldPOIPrefabResPath;

    /// <summary>The sky above and below, far hills, trees, and the ground far and near.</summary>
    public string headerColours = "";

    /// <summary>The middle piece, a tall thing to its left and right, and a small one in each corner.</summary>
    public List<string> headerThings = [];
    public List<EnemyId> headerCreatures = [];
    public int headerAppearance;

    public string activationButtonSprite => field ??= SpritePath.Icon(symbol, color, shade);

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(titleTerm))
            errors.Add($"{liveEventThemeType} has no title: add {titleTerm} to English.json");
        if (headerColours.Split(' ').Length != 6 || headerThings.Count != 5 || headerCreatures.Count != 2)
            errors.Add($"the header of {liveEventThemeType} needs six colours, five things and two creatures");
        foreach (string thing in headerThings.Where(thing => !Things.Has(thing)))
            errors.Add($"the header of {liveEventThemeType} shows '{thing}', and there is no such thing");
    }
}

public enum LiveEventThemeType
{
    Easter = 0,
    EpicEnemies,
    RescueStrangers,
    Halloween,
    BlackFriday,
    Christmas = 5,
    Shipwreck,
    Caves,
    Summer,
    SummerDiscount,
    Valentine = 10,
    SaintPatrick,
    Spring,
    Thanksgiving,
    AroundTheWorld,
    UnderworldKills = 15,
    ClearDungeons,
    WaterKills,
    ClearEnemyPVP,
    GuildCamps,
    Bosses = 20,
    RaidSettlements,
    ClearCrypts,
    Diwali,
    NewYear,
}
