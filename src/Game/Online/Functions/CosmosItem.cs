using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>One document of the backend. Only the member that its type names is filled.</summary>
public class CosmosItem
{
    public string id = "",
        titleId = "";
    public CosmosItemType type;
    public Player? player;
    public GuildChat? guildChat;
    public GuildPortals? guildPortals;
    public GuildTrade? guildTrade;
    public GuildGeneral? guildGeneral;
    public GuildChallenges? guildChallenges;
    public GlobalChat? globalChat;
    public RegionTower? regionTower;
    public string token = "";

    public override string ToString() => JsonConvert.SerializeObject(this);
}

public enum CosmosItemType
{
    Player,
    GuildChat,
    GuildPortals,
    GuildTrade,
    GuildGeneral,
    GuildChallenges,
    GlobalChat,
    GuildLeaderboard,
    PlayerLeaderboard,
    GuildChallengeAdditions,
    RegionTower,
}

/// <summary>A region tower as the backend keeps it.</summary>
public class RegionTower
{
    /// <summary>Its document is named so, followed by the tower's id.</summary>
    public const string DocumentPrefix = "region_tower_";

    public int level,
        score,
        resources,
        levelScoreGoal,
        levelResourcesGoal;
}
