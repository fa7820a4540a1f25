namespace Vornhollow.Services;

/// <summary>All that is stored of a guild beside its real members and its chat.</summary>
internal sealed class Guild
{
    public const int PortalSeconds = 3600;

    public string id = "",
        name = "",
        description = "";
    public bool isLocked;
    public int badge,
        foreground,
        background,
        extraSlots;
    public GuildChallenges board = new();

    /// <summary>Oldest first.</summary>
    public List<Offer> shelf = [];
    public List<GuildPortal> portals = [];

    /// <summary>The time up to which its invented members have done their part.</summary>
    public long livedUntil;

    public int GetCapacity() => GuildController.MaxGuildMembers + extraSlots;

    public int GetScore() => Math.Max(1, Boards.Challenges * (board.boardIdx - 1) + board.challenges!.Count(Boards.IsDone));
}

/// <summary>Something on a guild's shelf, and since when.</summary>
internal sealed record Offer(TradeItem Item, long Since);

/// <summary>A real or an invented player as others see him; with a role when he is listed as a member of a guild.</summary>
internal sealed record Member(string Id, string EntityId, string Name, int Level, string Role, long LastOnline)
{
    public const string Leader = "admins",
        CoLeader = "coleaders",
        Plain = "members";

    public static readonly string[] Roles = [Leader, CoLeader, Plain];
}
