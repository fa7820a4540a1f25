using System.Collections.Concurrent;

namespace Vornhollow.Services;

/// <summary>The people and guilds that come with the game. A file is read when it is first needed.</summary>
internal static class InventedPeople
{
    private static readonly CachedLocalDataController files = new();
    private static readonly ConcurrentDictionary<string, Person> people = [];
    private static readonly Lazy<List<Person>> everybody = new(() => [.. files.GetAllPlayers().Select(Remember)]);
    private static readonly Lazy<List<InventedGuild>> guilds = new(() =>
        [.. files.GetAllGuilds().Select(snapshot => new InventedGuild(snapshot))]
    );

    public static IReadOnlyList<Person> Everybody => everybody.Value;
    public static IReadOnlyList<InventedGuild> Guilds => guilds.Value;

    public static Person? Find(string id) =>
        people.GetValueOrDefault(id) ?? (files.TryGetPlayer(id, out var snapshot) ? Remember(snapshot) : null);

    public static InventedGuild? FindGuild(string id) => guilds.Value.Find(guild => guild.Id == id);

    private static Person Remember(CachedLocalPlayerData snapshot) => people.GetOrAdd(snapshot.playerId ?? "", _ => new Person(snapshot));
}
