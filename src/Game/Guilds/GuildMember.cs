using System.Globalization;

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

    /// <summary>The members that a reply lists, leaders first. A last login that cannot be read stays unset.</summary>
    public static List<GuildMember> ListFrom(List<CosmosItem> items) =>
        [
            .. items
                .Where(item => item?.player != null)
                .Select(item => new GuildMember
                {
                    id = item.id ?? "",
                    titleId = item.titleId ?? "",
                    name = StringUtil.PlayerName(item.player!.name),
                    guildMemberRole = GuildMemberRoleFromString(item.player.roleId),
                    lastLogin = DateTimeOffset.TryParse(
                        item.player.lastLogin,
                        CultureInfo.InvariantCulture,
                        DateTimeStyles.AssumeUniversal,
                        out var time
                    )
                        ? time.UtcDateTime
                        : default,
                })
                .OrderBy(member => member.guildMemberRole),
        ];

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
