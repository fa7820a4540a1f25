namespace Vornhollow.Game;

// What waits for a level. The locks ask here, and so does the screen that greets the level.
public partial class ProgressController
{
    /// <summary>"Hud/DefaultReachLevel5" spells it out.</summary>
    private const int LevelForOthers = 5;

    /// <summary>With the terms of their names.</summary>
    private static readonly Dictionary<PoiType, string> fightsForLater = new()
    {
        [PoiType.BossBattle] = "Map/BossBattleModeHeader",
        [PoiType.EnemyPVP] = "Map/EnemyPVPBattleModeHeader",
        [PoiType.GuildCamp] = "Map/GuildCampeBattleModeHeader",
    };

    public bool AreGuildsOpen => level.GetValue() >= LevelForOthers;

    public bool IsOpen(PoiType place) => level.GetValue() >= LevelForOthers || !fightsForLater.ContainsKey(place);

    /// <summary>The names of all that this very level opens. Each stays on one line.</summary>
    public string[] GetOpenedAt(int reached) =>
        reached == LevelForOthers
            ? [.. fightsForLater.Values.Prepend("Hud/DefaultGuilds").Select(term => Texts.Get(term).Replace(' ', '\u00A0'))]
            : [];
}
