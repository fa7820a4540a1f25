namespace Vornhollow.Game;

/// <summary>The name and look of an event: its button, and the things it puts on the map.</summary>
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

    public string activationButtonSprite => field ??= SpritePath.Icon(symbol, color, shade);

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(titleTerm))
            errors.Add($"{liveEventThemeType} has no title: add {titleTerm} to English.json");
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
