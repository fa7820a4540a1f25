namespace Vornhollow.Game.Tests;

public class SnapshotTests
{
    [TestCase("", "cbf29ce484222325")]
    [TestCase("foobar", "85944171f73967e8")]
    [TestCase("fo", "08985907b541d342")]
    public void FilesAreNamedByThePublishedHash(string id, string fileName) =>
        Assert.That(CachedLocalDataController.GetCacheFileName(id), Is.EqualTo(fileName));

    [Test]
    public void ADamagedOrMissingSnapshotIsPassedOver()
    {
        using var game = new TestGame();
        var people = new CachedLocalDataController { Root = game.Host.DataFolder };
        Assert.That(people.GetRandomGuild(), Is.Null);

        string folder = Directory.CreateDirectory(Path.Combine(people.Root, CachedLocalDataController.GuildFolder)).FullName;
        File.WriteAllText(
            Path.Combine(folder, CachedLocalDataController.GetCacheFileName("")),
            CompressUtil.CompressString("""["missing", null, "damaged", "whole"]""")
        );
        File.WriteAllText(Path.Combine(folder, "damaged"), "not packed");
        File.WriteAllText(Path.Combine(folder, "whole"), CompressUtil.CompressString("""{ "name": "Muddy Otters" }"""));

        Assert.That(Enumerable.Range(0, 6).Select(_ => people.GetRandomGuild()?.name), Has.All.EqualTo("Muddy Otters"));
        Assert.That((people.TryGetGuild("", out _), people.TryGetGuild("nobody", out _)), Is.EqualTo((false, false)));
    }

    [Test]
    public void EveryShippedPersonIsFitToFightAndMostAreNoMatchForAVeteran()
    {
        using var game = new TestGame();
        var people = game.gameController.cachedLocalDataController;
        var guilds = Enumerable.Range(0, 300).Select(_ => people.GetRandomGuild()!).DistinctBy(guild => guild.id).ToList();
        var players = people.GetAllPlayers().ToList();
        var members = guilds.SelectMany(guild => guild.playerIds!).ToList();

        Assert.That(
            (guilds.Count, players.DistinctBy(player => player.displayName).Count(), players.Count(player => player.settlement != null)),
            Is.EqualTo((36, 400, 208))
        );
        Assert.That(members, Is.Unique.And.SubsetOf(players.Select(player => player.playerId)).And.Count.EqualTo(240));
        Assert.That(players.Count(player => player.level <= 15), Is.GreaterThan(players.Count * .6));
        foreach (var player in players)
        {
            var weapon = game.gameController.inventoryController.CopyFor(player.inventory).GetEquipedLeftHandedItem();
            Assert.That(
                player is { level: > 4, skills: not null, abilities: not null, character: not null } && weapon?.power > 0,
                player.displayName
            );
            Assert.That(player.playerId, Does.Match("^sim_[0-9a-f]{12}$"));
        }
    }
}
