namespace Vornhollow.Services;

/// <summary>An invented player: his snapshot, and the habits that follow from his id.</summary>
internal sealed class Person
{
    private const int Day = TimeUtil.SecondsPerDay,
        DaysBetweenRareVisits = 5;
    private const double ShareRarelySeen = .12;

    private static readonly Lazy<List<LevelUp>> levels = new(() => Table.Load<LevelUp>("levels"));

    private readonly CachedLocalPlayerData snapshot;

    /// <summary>The one day in five on which he comes; none for those who come daily.</summary>
    private readonly int? rareDay;

    public Person(CachedLocalPlayerData snapshot)
    {
        this.snapshot = snapshot;
        var habits = new Draws(Id, "habits");
        VisitsPerDay = habits.Between(2, 5);
        rareDay = habits.Share() < ShareRarelySeen ? habits.Between(0, DaysBetweenRareVisits - 1) : null;
    }

    public string Id => snapshot.playerId ?? "";
    public string Name => snapshot.displayName ?? "";
    public int Level => snapshot.level;
    public int VisitsPerDay { get; }
    public double ShareOfDaysSeen => rareDay == null ? 1 : 1.0 / DaysBetweenRareVisits;

    /// <summary>When he is online on a day counted from 1970, earliest first.</summary>
    public IEnumerable<long> VisitsOn(long day)
    {
        if (rareDay != null && day % DaysBetweenRareVisits != rareDay)
            yield break;
        var draws = new Draws(Id, "visits", day);
        for (int visit = 0; visit < VisitsPerDay; visit++)
            yield return day * Day + (long)((visit + draws.Share()) * Day / VisitsPerDay);
    }

    public long LastOnline(long now)
    {
        for (long day = now / Day; day >= 0; day--)
            if (VisitsOn(day).LastOrDefault(visit => visit <= now) is > 0 and var last)
                return last;
        return 1;
    }

    public Member CardAt(long now) => new(Id, EntityId: Id, Name, Level, Role: "", LastOnline(now));

    /// <summary>He has just reached his level.</summary>
    public SaveGameData ToSave() =>
        new()
        {
            progressController = new()
            {
                level = Level,
                experience = levels.Value.Find(row => row.level == Level - 1)?.experienceRequired ?? 0,
            },
            characterController = snapshot.character,
            inventoryController = snapshot.inventory,
        };
}
