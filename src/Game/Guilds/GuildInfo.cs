namespace Vornhollow.Game;

/// <summary>One guild of the finder or the ranking. A list, its row and the screen opened from the row share it.</summary>
public class GuildInfo
{
    /// <summary>For members, capacity, lock and score: this list does not tell.</summary>
    public const int Unknown = -1;

    public string id = "",
        name = "";
    public int members,
        membersCap = GuildController.MaxGuildMembers;
    public int activity; // percent
    public int locked;
    public int badgeIdx,
        badgeFgIdx,
        badgeBgIdx;
    public int pendingApproval;
    public double score;
    public int rank;

    /// <summary>Lively guilds that are well filled come first in the finder.</summary>
    public float Appeal => activity * .01f * (members / (float)membersCap);

    public static GuildInfo From(ListedGuild listed) =>
        new()
        {
            id = listed.Id ?? "",
            name = listed.Name ?? "",
            members = listed.Members,
            membersCap = listed.Capacity ?? Math.Max(GuildController.MaxGuildMembers, listed.Members),
            activity = listed.Activity,
            locked = listed.Locked,
            badgeIdx = listed.BadgeIdx,
            badgeFgIdx = listed.BadgeFgIdx,
            badgeBgIdx = listed.BadgeBgIdx,
            score = listed.Score,
        };

    /// <summary>The best first. Equal scores share a rank, and the next one skips as many: 1, 1, 3.</summary>
    public static List<GuildInfo> Rank(IEnumerable<GuildInfo> guilds)
    {
        var ranked = guilds.OrderByDescending(guild => guild.score).ToList();
        for (int i = 0; i < ranked.Count; i++)
            ranked[i].rank = i > 0 && ranked[i].score == ranked[i - 1].score ? ranked[i - 1].rank : i + 1;
        return ranked;
    }
}
