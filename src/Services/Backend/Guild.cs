using Newtonsoft.Json;

namespace Vornhollow.Services;

/// <summary>All that is stored of a guild beside its real members and its chat.</summary>
internal sealed class Guild
{
    public const int PortalSeconds = 3600,
        LongestPaidDays = 31,
        LongestName = 24,
        LongestDescription = 200,
        LongestPortalName = 16,
        LongestStreetName = 100;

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

    /// <summary>
    /// Whoever shares the file can write into it. What he left out is made good here, and what is too long for a call is too long here too.
    /// </summary>
    /// <exception cref="JsonException">The text is no guild.</exception>
    public static Guild From(string json)
    {
        var guild = ForeignJson.Read<Guild>(json) ?? throw new JsonSerializationException("A guild is empty");
        guild.name = Request.Cut(guild.name, LongestName);
        guild.description = Request.Cut(guild.description, LongestDescription);
        guild.extraSlots = Math.Clamp(guild.extraSlots, 0, GuildController.MostExtraSlots);
        guild.shelf.RemoveAll(offer => offer.Item == null);
        foreach (var offer in guild.shelf)
            offer.Item.sellerName = Request.Cut(offer.Item.sellerName, LocalBackend.LongestName);
        foreach (var portal in guild.portals)
        {
            portal.name = Request.Cut(portal.name, LongestPortalName);
            portal.streetName = Request.Cut(portal.streetName, LongestStreetName);
            portal.ownerName = Request.Cut(portal.ownerName, LocalBackend.LongestName);
        }
        foreach (var challenge in guild.board.challenges ?? [])
            challenge.contributors =
            [
                .. (challenge.contributors ?? []).Select(who => who with { name = Request.Cut(who.name, LocalBackend.LongestName) }),
            ];
        guild.board = Boards.WithOpenGoal(guild.id, guild.board);
        return guild;
    }

    public void CloseOldPortals(long now) => portals.RemoveAll(portal => portal.expireTs < now);

    /// <summary>
    /// One that would be open for longer than anybody pays for was opened under a clock that was ahead, or this clock is behind. It is not
    /// shown, but kept for those whose clocks are right.
    /// </summary>
    public List<GuildPortal> GetOpenPortals(long now) =>
        portals.FindAll(portal => portal.expireTs <= now + LongestPaidDays * TimeUtil.SecondsPerDay);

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
