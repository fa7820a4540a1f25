namespace Vornhollow.Services;

/// <summary>A guild that comes with the game. What its snapshot lacks follows from its id.</summary>
internal sealed partial class InventedGuild(CachedLocalGuildData snapshot)
{
    private const int Day = TimeUtil.SecondsPerDay,
        MembersForACoLeader = 7;
    private const long NewYear2026 = 1_767_225_600;

    /// <summary>Rows of guildColours.json: a pale or golden symbol shows on any of these grounds.</summary>
    private static readonly int[] symbolColours = [10, 14, 14],
        groundColours = [0, 1, 2, 3, 4, 5, 7, 8, 13, 18, 19];

    private static readonly Lazy<List<string>> mottos = new(() => Table.Load<string>("guildMottos"));

    private readonly Lazy<List<Person>> people = new(() => [.. (snapshot.playerIds ?? []).Select(InventedPeople.Find).OfType<Person>()]);

    public string Id => snapshot.id ?? "";
    public string Name => snapshot.name ?? "";

    private List<Person> People => people.Value;

    public IEnumerable<Member> MembersAt(long now) =>
        People.Select(
            (person, place) =>
                person.CardAt(now) with
                {
                    Role =
                        place == 0 ? Member.Leader
                        : place == 1 && People.Count >= MembersForACoLeader ? Member.CoLeader
                        : Member.Plain,
                }
        );

    /// <summary>How it looks from outside until a real player joins it: a board whose goals are ticked off by the date.</summary>
    public Guild Imagine(long now)
    {
        var draws = new Draws(Id, "looks");
        long founded = NewYear2026 + draws.Between(0, 330) * Day;
        double secondsPerBoard = PersonDaysPerBoard * Day / Math.Max(1, People.Sum(person => person.ShareOfDaysSeen));
        double boards = draws.Between(2, 6) + Math.Max(0, now - founded) / secondsPerBoard;
        var guild = new Guild
        {
            id = Id,
            name = Name,
            description = draws.Pick(mottos.Value),
            isLocked = draws.Between(1, 4) == 1,
            badge = draws.Between(0, GuildController.BadgeSymbolCount - 1),
            foreground = draws.Pick(symbolColours),
            background = draws.Pick(groundColours),
            board = Boards.Draw(Id, (int)boards),
            livedUntil = now,
        };
        foreach (var challenge in guild.board.challenges!.Take((int)(boards % 1 * Boards.Challenges)))
            challenge.amount = challenge.goal;
        return guild;
    }

    /// <summary>The first real player joins. The goals that were ticked off get somebody who did them, and the shelf is filled.</summary>
    public Guild BringToLife(long now)
    {
        var guild = Imagine(now);
        var draws = new Draws(Id, "past", guild.board.boardIdx);
        foreach (var challenge in guild.board.challenges!.FindAll(Boards.IsDone))
        {
            challenge.amount = 0;
            while (!Boards.IsDone(challenge) && draws.Pick(People) is var person)
                Boards.Contribute(guild, challenge, person.Id, person.Name, draws.Between(1, challenge.goal / 3 + 1));
        }
        RenewShelf(guild, now);
        guild.portals.AddRange(PortalsBetween(now - Guild.PortalSeconds, now));
        return guild;
    }

    /// <summary>When its leader answers an application, and whether with a yes.</summary>
    public (long When, bool IsWelcome) Decide(string applicantId, long applied)
    {
        var draws = new Draws(Id, applicantId, applied);
        return (applied + draws.Between(10, 120) * 60, draws.Share() < .85);
    }
}
