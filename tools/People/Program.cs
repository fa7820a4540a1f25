/*
 * Fills the player and guild folders with invented people that come out of one seeded run of dice.
 * It starts a game on a temporary folder, invents the people, deals them out to guilds, adds the
 * beginners and writes both groups. The order of these steps is part of the result, since all of
 * them draw from the same dice.
 */
using Newtonsoft.Json;
using Vornhollow.Desktop;
using Vornhollow.People;

// Writes content/data/people anew: dotnet run --project tools/People
const int Seed = 1807,
    PeopleCount = 240,
    BeginnerCount = 160,
    GuildCount = 36,
    SmallestGuild = 4;

var folder = Directory.CreateTempSubdirectory("vornhollow");
using (var game = new HeadlessGame(new Options { DataFolder = folder.FullName }))
{
    game.Start(serverTime: 1_780_000_000);
    // Seeded after the start, so that nothing rolled while starting can shift the people.
    RandomUtil.Seed(Seed);
    var names = new Names();
    var hub = game.gameController;
    // Three of every five get a settlement, 144 of 240. ToList invents them here and once only; a
    // lazy query would invent them again at each pass.
    var people = Enumerable.Range(0, PeopleCount).Select(number => new Person(hub, names).Invent(hasSettlement: number % 5 < 3)).ToList();
    var guilds = Enumerable
        .Range(0, GuildCount)
        .Select(_ => new CachedLocalGuildData
        {
            id = Dice.Id("sim_guild_"),
            name = names.ForGuild(),
            playerIds = [],
        })
        .ToList();
    // The first 36 * 4 = 144 people are dealt out in turn, so guild 0 gets numbers 0, 36, 72 and
    // 108 and no guild has fewer than four. The other 96 join at random.
    foreach (var (number, person) in people.Index())
        (number < GuildCount * SmallestGuild ? guilds[number % GuildCount] : Dice.Pick(guilds)).playerIds!.Add(person.playerId!);

    // They come last, so that everybody else stays who he was, and have not joined a guild yet.
    people.AddRange(
        Enumerable
            .Range(0, BeginnerCount)
            .Select(number => new Person(hub, names, level: RandomUtil.Range(5, 16)).Invent(hasSettlement: number % 5 < 2))
    );

    string root = hub.cachedLocalDataController.Root;
    Write(Path.Combine(root, CachedLocalDataController.PlayerFolder), people.ToDictionary(person => person.playerId!));
    Write(Path.Combine(root, CachedLocalDataController.GuildFolder), guilds.ToDictionary(guild => guild.id!));
    Console.WriteLine($"{people.Count} people and {guilds.Count} guilds are in {root}");
}
folder.Delete(recursive: true);

static void Write<T>(string folder, Dictionary<string, T> byId)
    where T : notnull
{
    // Ids change with the seed and the counts, so files of an earlier run would otherwise remain
    // beside the new ones.
    if (Directory.Exists(folder))
        Directory.Delete(folder, recursive: true);
    Directory.CreateDirectory(folder);
    foreach (var (id, record) in byId)
        WriteFile(id, record);
    // Lists the names of all record files, made by the same function that named them.
    WriteFile("", byId.Keys.Select(CachedLocalDataController.GetCacheFileName));

    void WriteFile(string id, object record) =>
        File.WriteAllText(
            Path.Combine(folder, CachedLocalDataController.GetCacheFileName(id)),
            CompressUtil.CompressString(JsonConvert.SerializeObject(record, SaveGameData.Format))
        );
}
