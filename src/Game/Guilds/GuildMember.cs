namespace Vornhollow.Game;

/// <summary>One row of a guild's list of members.</summary>
public class GuildMember
{
    private const int SecondsOnline = 1800,
        DaysOfAnUnsetDate = 10000;

    public string id = ""; // the account, like the player's own uid
    public string titleId = ""; // the entity that groups know
    public string name = "";
    public GuildMemberRole guildMemberRole;
    public bool joinRequest; // only asks to be let in
    public DateTime lastLogin;

    public bool CanBeRemovedBy(GuildMemberRole role) =>
        role == GuildMemberRole.Leader || role == GuildMemberRole.CoLeader && guildMemberRole == GuildMemberRole.Member;

    public bool IsOnline(GameController gameController) => GetSecondsAway(gameController) < SecondsOnline;

    /// <summary>"3 hours"; none for somebody whose last login nobody knows.</summary>
    public string? GetTimeAway(GameController gameController) =>
        GetSecondsAway(gameController) is var seconds && seconds / TimeUtil.SecondsPerDay <= DaysOfAnUnsetDate
            ? NumUtil.FormatRemainingTimeRough(seconds)
            : null;

    private long GetSecondsAway(GameController gameController) =>
        Math.Max(0, gameController.playfabController.lastReceivedServerTimestamp - TimeUtil.GetUnixTime(lastLogin));

    public static GuildMemberRole GuildMemberRoleFromString(string? roleString) =>
        roleString switch
        {
            "admins" => GuildMemberRole.Leader,
            "coleaders" => GuildMemberRole.CoLeader,
            _ => GuildMemberRole.Member,
        };

    public static string GetGuildMemberRoleId(GuildMemberRole guildMemberRole) =>
        guildMemberRole switch
        {
            GuildMemberRole.Leader => "admins",
            GuildMemberRole.CoLeader => "coleaders",
            _ => "members",
        };

    public static string GuildMemberTitle(GuildMemberRole guildMemberRole, bool joinRequest, bool hideMemberTitle) =>
        guildMemberRole switch
        {
            GuildMemberRole.Leader => Texts.Get("Guilds/GuildMembersRoleAdmin"),
            GuildMemberRole.CoLeader => Texts.Get("Guilds/GuildMembersRoleCoLeader"),
            _ when joinRequest => Texts.Get("General/Request"),
            _ => hideMemberTitle ? "" : Texts.Get("Guilds/GuildMembersRoleMember"),
        };
}

public enum GuildMemberRole
{
    Leader,
    CoLeader,
    Member,
}
