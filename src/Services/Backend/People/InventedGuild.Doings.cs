using Vornhollow.WorldMap;

namespace Vornhollow.Services;

// What the invented members do. Every draw is seeded by who acts and when, so it does not matter how often somebody looks.
internal sealed partial class InventedGuild
{
    private const int Hour = 3600,
        LongestCatchUp = 7 * Day,
        ShelfRenewal = 6 * Hour,
        PortalMetres = 480;

    /// <summary>Six members need five days.</summary>
    private const double PersonDaysPerBoard = 30;

    public void Live(Guild guild, long now)
    {
        // What a clock that was far ahead has made them do stays done, and they go on from now. So do those who want what is on offer.
        if (guild.livedUntil > now + Day)
        {
            guild.livedUntil = now;
            guild.shelf = guild.shelf.ConvertAll(offer => offer with { Since = Math.Min(offer.Since, now) });
        }
        long from = Math.Max(guild.livedUntil, now - LongestCatchUp);
        if (now <= from)
            return;

        var visits = People.SelectMany(person => DaysBetween(from, now).SelectMany(person.VisitsOn).Select(time => (time, person)));
        foreach (var (time, person) in visits.Where(visit => visit.time > from && visit.time <= now).OrderBy(visit => visit.time))
            WorkOnBoard(guild, person, time);

        for (long time = (from / ShelfRenewal + 1) * ShelfRenewal; time <= now; time += ShelfRenewal)
            RenewShelf(guild, time);
        guild.shelf.RemoveAll(offer => !IsOwn(offer) && offer.Since + new Draws(offer.Item.uuid, "bought").Between(Hour, Day) <= now);

        // After a clock that was far behind, the last hour is lived once more.
        var opened = PortalsBetween(Math.Max(from, now - Guild.PortalSeconds), now);
        guild.portals.AddRange(opened.ExceptBy(guild.portals.Select(portal => portal.uuid), portal => portal.uuid));
        guild.livedUntil = now;
    }

    private static IEnumerable<long> DaysBetween(long from, long to)
    {
        for (long day = from / Day; day <= to / Day; day++)
            yield return day;
    }

    private static bool IsOwn(Offer offer) => PlayFabController.IsSpecialUser(offer.Item.sellerId);

    private static void WorkOnBoard(Guild guild, Person person, long time)
    {
        var draws = new Draws(person.Id, "board", time);
        var challenge = draws.Pick(guild.board.challenges!.FindAll(open => !Boards.IsDone(open)));
        double goalsPerVisit = Boards.Challenges / PersonDaysPerBoard / person.VisitsPerDay * (.6 + draws.Share());
        double amount = goalsPerVisit * challenge.goal * (challenge.soloMission ? Boards.SoloShare : 1);
        Boards.Contribute(guild, challenge, person.Id, person.Name, (int)(amount + draws.Share()));
    }

    private void RenewShelf(Guild guild, long time)
    {
        guild.shelf.RemoveAll(offer => IsOwn(offer) && Supply.IsOne(offer.Item));
        var draws = new Draws(Id, "shelf", time / ShelfRenewal);
        int wanted = draws.Between(4, 10) - Supply.All.Count;
        var own = guild.shelf.FindAll(IsOwn);
        int kept = Math.Max(0, Math.Min(own.Count, wanted) - 2);
        foreach (var old in own[..^kept])
            guild.shelf.Remove(old);
        for (int i = kept; i < wanted; i++)
            guild.shelf.Add(new(Loot.Of(draws.Pick(People), new Draws(Id, $"offer {i}", time)), time));
        // On top, where a brewer sees them.
        guild.shelf.InsertRange(
            0,
            Supply.All.Select(supply => new Offer(supply.OfferedBy(draws.Pick(People), new Draws(Id, $"{supply.id}", time)), time))
        );
    }

    private IEnumerable<GuildPortal> PortalsBetween(long from, long to)
    {
        foreach (long day in DaysBetween(from, to))
        {
            var draws = new Draws(Id, "portals", day);
            int count = draws.Between(2, 4);
            for (int i = 0; i < count; i++)
            {
                long opened = day * Day + (long)((i + draws.Share()) * Day / count);
                if (opened > from && opened <= to)
                    yield return OpenPortal(opened);
            }
        }
    }

    private GuildPortal OpenPortal(long time)
    {
        var draws = new Draws(Id, "portal", time);
        var owner = draws.Pick(People);
        var town = draws.Pick(StartPlace.Towns);
        var (x, y) = TileAddress.Exact(new(town.latitude, town.longitude));
        var (sin, cos) = Math.SinCos(draws.Share() * Math.Tau);
        double tiles = draws.Share() * PortalMetres / TileAddress.SizeAt(town.latitude);
        var place = TileAddress.ToGeo(x + tiles * cos, y + tiles * sin);
        return new()
        {
            uuid = draws.Uuid(),
            ownerId = owner.Id,
            ownerName = owner.Name,
            streetName = town.name,
            lat = place.Latitude,
            lon = place.Longitude,
            expireTs = time + Guild.PortalSeconds,
        };
    }
}
