/*
 * Tests whom a guild camp puts up as opponents. Populate first replaces the people and guilds on
 * disk with a small known set, then Search places a camp and opens its lobby, and the assertions
 * read the names and bots found there. Populate has to run before Search, because the lobby picks
 * from those records.
 */
using Newtonsoft.Json;

namespace Vornhollow.Game.Tests;

public class GuildCampTests : GameFixture
{
    [SetUp]
    public void Begin() => Hub.progressController.level = new SafeInt(5);

    [Test]
    public void ACampSendsTheSameThreeOfAnotherGuildIntoTheFight()
    {
        string[] members = ["a", "b", "c", "d", "e"];
        Populate(
            members,
            new()
            {
                id = "own",
                name = "Own",
                playerIds = ["a"],
            },
            new()
            {
                id = "other",
                name = "Other",
                playerIds = [.. members],
            }
        );
        // Leaves "Other" as the guild to meet, although player a belongs to both.
        Hub.guildController.activeGuildId = "own";

        var lobby = Search();
        string names = lobby.enemyPreviewDetailsLabel.Text;
        // Names equal the one-letter ids that Populate writes, so the pattern demands exactly
        // three numbered lines.
        Assert.That(names, Does.Match(@"^1\. \w\n2\. \w\n3\. \w$"));
        // Three of five in order allow 60 line-ups, so drawing anew at each visit would hardly
        // repeat the same one five times.
        for (int visit = 0; visit < 5; visit++)
        {
            lobby.Close();
            lobby = Search();
            Assert.That((lobby.enemyPreviewLabel.Text, lobby.enemyPreviewDetailsLabel.Text), Is.EqualTo(("Other", names)));
        }

        game.TakeSword();
        lobby.OnStartButtonPressed();
        game.Scene.StepUntil(() => game.Battle.Fight == lobby.Fight);
        Assert.That(game.Battle.lastGuildCampGuildName, Is.EqualTo("Other"));
    }

    /// <summary>
    /// The member "gone" has no record. With two people, p0 comes from the guild and p1 fills in as
    /// a stranger; a third place stays empty rather than repeat p0. With none, the lobby says so
    /// and hides the start button.
    /// </summary>
    [TestCase(0)]
    [TestCase(2)]
    public void StrangersStandInForLostMembersButNobodyTwice(int people)
    {
        Populate(
            [.. Enumerable.Range(0, people).Select(i => $"p{i}")],
            new CachedLocalGuildData
            {
                id = "other",
                name = "Other",
                playerIds = ["gone", "p0"],
            }
        );
        var lobby = Search();
        Assert.That((lobby.botConfigs.Count, lobby.startBattleButton.Active), Is.EqualTo((people, people > 0)));
        Assert.That(lobby.statusLabel.Text == Texts.Get("Hud/BattleNobodyThere"), Is.EqualTo(people == 0));
    }

    private GuildCampLobbyVC Search()
    {
        var lobby = game.Visit<GuildCampLobbyVC>(game.PutPoint(PoiType.GuildCamp));
        game.Scene.StepUntil(() => !lobby.isLoadingBots);
        return lobby;
    }

    /// <summary>In place of the people who come with the game.</summary>
    private void Populate(string[] people, params CachedLocalGuildData[] guilds)
    {
        // A person who comes with the game serves as the template, which fills the fields the
        // tests do not care about. It is read through a separate controller, whose root is not
        // redirected.
        var model = new CachedLocalDataController().GetRandomPlayer()!;
        string root = Hub.cachedLocalDataController.Root = Path.Join(game.Host.DataFolder, "people");
        foreach (string id in people)
        {
            // One object is reused for everybody, which works because Write serialises it before
            // the next id is set.
            model.playerId = model.displayName = id;
            Write(CachedLocalDataController.PlayerFolder, id, model);
        }
        foreach (var guild in guilds)
            Write(CachedLocalDataController.GuildFolder, guild.id!, guild);
        // Each folder also gets an index, the list of its records' file names, stored under the
        // name derived from an empty id. People and guilds have to be listed there as well as
        // written.
        Write(CachedLocalDataController.PlayerFolder, "", people.Select(CachedLocalDataController.GetCacheFileName));
        Write(CachedLocalDataController.GuildFolder, "", guilds.Select(guild => CachedLocalDataController.GetCacheFileName(guild.id!)));

        void Write(string folder, string id, object record) =>
            File.WriteAllText(
                Path.Join(Directory.CreateDirectory(Path.Join(root, folder)).FullName, CachedLocalDataController.GetCacheFileName(id)),
                CompressUtil.CompressString(JsonConvert.SerializeObject(record))
            );
    }
}
