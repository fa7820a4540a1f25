using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

public class DamagedBackendTests
{
    private SharedWorld world = null!;

    private string FilePath => Path.Combine(world.Folder, LocalBackend.DatabaseFile);
    private int PutAside => Directory.GetFiles(world.Folder, "*.damaged-*").Count(path => char.IsDigit(path[^1]));

    [SetUp]
    public void Start() => world = new();

    [TearDown]
    public void End() => world.Dispose();

    [Test]
    public void NoFlippedBitKeepsThePlayerOutForGood()
    {
        var first = world.Player("ida");
        first.Rename("Ida");
        first.Ask(b => b.CreateGroup("Owls"));
        first.Backend.Dispose();
        byte[] sound = File.ReadAllBytes(FilePath);
        int[] used = [.. Enumerable.Range(0, sound.Length).Where(i => sound[i] != 0)];
        var dice = new Random(1);
        for (int attempt = 0; attempt < 150; attempt++)
        {
            byte[] flipped = [.. sound];
            int at = used[dice.Next(used.Length)];
            flipped[at] ^= (byte)(1 << dice.Next(8));
            Array.ForEach(Directory.GetFiles(world.Folder), File.Delete);
            File.WriteAllBytes(FilePath, flipped);
            using var backend = new LocalBackend(world.Folder) { Delay = default };
            if (FailureOfStart(backend) != null)
                Assert.That(FailureOfStart(backend), Is.Null, $"byte {at}");
        }

        static string? FailureOfStart(LocalBackend backend)
        {
            try
            {
                var player = new Caller(backend, "ida");
                player.Script("syncUpdate");
                if (player.GuildId is { } guild)
                    player.Ask(b => b.ListGroupMembers(guild));
                return null;
            }
            // A single bit says so, and nobody can tell whether it is true.
            catch (BackendException e) when (e.Error is BackendError.AccountBanned or BackendError.NeedsNewerVersion)
            {
                return null;
            }
            catch (BackendException e)
            {
                return e.Message;
            }
        }
    }

    /// <summary>Whoever shares the file keeps his account, his friend, his cloud copy and his guild; the row is mended or counts as missing.</summary>
    [TestCase("UPDATE guilds SET json = '{rubbish'")]
    [TestCase("UPDATE guilds SET json = '{}'")]
    [TestCase("UPDATE guilds SET json = '{\"board\":null,\"shelf\":[null,{}],\"portals\":[7]}'")]
    [TestCase("UPDATE guilds SET json = json_set(json, '$.board.challenges', json('[]'), '$.board.boardIdx', -3)")]
    [TestCase("UPDATE guilds SET json = json_set(json, '$.board.challenges', json('[{\"goal\":1,\"amount\":1}]'))")]
    [TestCase("UPDATE accounts SET created = 1 << 60, last_login = -1 << 60")]
    [TestCase("INSERT INTO coupons SELECT id, 'rubbish' FROM accounts")]
    [TestCase("INSERT INTO messages VALUES ('global_chat_general', 1, 'x', 'x', x'FF', '')")]
    public void AnUnreadableRowCostsOnlyItself(string damage)
    {
        var (ida, bo) = (world.Player("ida"), world.Player("bo"));
        ida.Rename("Ida");
        bo.Call("AddFriend", new { FriendPlayerId = ida.Id });
        ida.Ask(b => b.UpdateUserData(SaveCopy.CloudRecord, "copy"));
        string invented = bo.ListGuilds().First(guild => guild.Locked == 0).Id;
        ida.Ask(b => b.CreateGroup("Owls"));
        bo.Join(invented);
        bo.Backend.GiveCoupon(bo.Id, new CouponData());
        Tamper(damage);

        world.Now += SharedWorld.Day;
        foreach (var player in new[] { ida, bo })
        {
            string guild = player.GuildId!;
            Assert.That(player.Ask(b => b.ListGroupMembers(guild)).Sum(role => role.MemberEntityIds.Count), Is.Positive);
            Assert.That(
                player.Read("GetGuildChallengesData").guildChallenges!.challenges,
                Has.Count.EqualTo(GuildController.ChallengeBoardCount)
            );
            Assert.That(player.Read("GetGuildTradeData").guildTrade!.items!.TrueForAll(offer => offer.amount > 0));
        }
        Assert.That(
            bo.Read("GetGuildChallengesData").guildChallenges!.challenges!,
            Has.Some.Matches<GuildChallenge>(goal => !Boards.IsDone(goal!))
        );
        Assert.That(JArray.Parse((string)bo.Script("getCouponsForPlayer")!), Has.Count.EqualTo(1));
        Assert.That(bo.Call("GetGlobalChatData", new { ChannelId = "global_chat_general" }).success);
        Assert.That(
            (
                ida.ListGuilds().Exists(guild => string.Equals(guild.Name, "Owls", StringComparison.OrdinalIgnoreCase)),
                ida.Ask(b => b.GetFriendsList()).Count,
                ida.Ask(b => b.GetUserData(0)).Data![SaveCopy.CloudRecord],
                PutAside
            ),
            Is.EqualTo((true, 1, "copy", 0))
        );
    }

    [Test]
    public void WhoHoldsADamagedFileOpenLooksAtItWhenAnotherHasFoundTheDamage()
    {
        var ida = world.Player("ida");
        ida.Rename("Ida");
        ida.Backend.Dispose();
        ida = world.Player("ida");
        ida.Script("syncUpdate");
        using (var file = File.OpenWrite(FilePath))
        {
            file.Seek(-4096, SeekOrigin.End); // the last page
            file.Write([.. Enumerable.Repeat((byte)0xAA, 4096)]);
        }
        ida.Script("syncUpdate");
        Assert.That(PutAside, Is.Zero, "the damage lies where nobody has looked");

        File.WriteAllText(FilePath + ".replaced", "");
        Assert.Throws<BackendException>(() => ida.Script("syncUpdate"));
        Assert.That(PutAside, Is.EqualTo(1));
        Assert.That(world.Player("ida").Script("syncUpdate"), Is.Not.Null);
    }

    [Test]
    public void WhatIsTooLongToBeWrittenIsCutWhenItIsRead()
    {
        var ida = world.Player("ida");
        ida.Ask(b => b.CreateGroup("Owls"));
        Tamper(
            """
            UPDATE guilds SET json = json_set(json, '$.description', printf('%.*c', 5000000, 'x'));
            UPDATE accounts SET name = printf('%.*c', 5000000, 'x');
            WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 9000)
            INSERT INTO messages SELECT 'global_chat_general', i, 'x', 'x', printf('%.*c', 3000, 'x'), '' FROM n
            """
        );
        string description = (string)ida.Ask(b => b.GetObjects(ida.GuildId!))["profile"]!["description"]!;
        var messages = ida.Call("GetGlobalChatData", new { ChannelId = "global_chat_general" }).GetFirstItem()!.globalChat!.chatMessages!;
        var member = ida.Post("GetGuildMembers", new { GroupId = ida.GuildId }).GetFirstItem()!;
        Assert.That(
            (description.Length, messages.Count, messages.Max(message => message.message.Length), member.player!.name.Length),
            Is.EqualTo((200, 100, 300, 25))
        );
    }

    /// <summary>Whoever plays on keeps his account, his name and his device's way in.</summary>
    [TestCase("damaged", 1)]
    [TestCase("deleted", 0, ExcludePlatform = "Win")]
    public void WhenTheFileIsLostBothWindowsMeetInANewOne(string how, int putAside)
    {
        var (ida, bo) = (world.Player("ida"), world.Player("bo"));
        ida.Rename("Ida");
        bo.Script("syncUpdate");
        ida.Script("syncUpdate");
        if (how == "deleted")
            Directory.Delete(world.Folder, recursive: true);
        else
        {
            Tamper("ALTER TABLE accounts DROP last_login");
            Assert.That(ida.Try(b => b.GetFriendsList()), Is.EqualTo(BackendError.ServiceUnavailable));
        }
        ida.Script("syncUpdate");
        Assert.That(bo.Call("AddFriend", new { FriendPlayerId = ida.Id }).success);
        Assert.That(bo.Ask(b => b.GetPlayerProfile(ida.Id)).DisplayName, Is.EqualTo("Ida"));
        Assert.That(
            (ida.Ask(b => b.GetFriendsList()).Count, world.Player("ida").Id, world.Player("bo").Id, PutAside),
            Is.EqualTo((1, ida.Id, bo.Id, putAside))
        );
    }

    [Test]
    public void ADeletedAccountDoesNotComeBackWhenTheFileIsOpenedAnew()
    {
        var (deleter, other) = (world.Player("ida"), world.Player("ida"));
        other.Script("syncUpdate");
        deleter.Call("ClientRemoveAccountRequest");
        Assert.That(other.Try(b => b.GetFriendsList()), Is.EqualTo(BackendError.NotAuthenticated));
        File.WriteAllText(FilePath + ".replaced", "");
        Assert.That(
            (deleter.Try(b => b.GetFriendsList()), other.Try(b => b.GetFriendsList())),
            Is.EqualTo((BackendError.NotAuthenticated, BackendError.NotAuthenticated))
        );
    }

    [Test]
    public void ADeviceWhoseAccountIsGoneGetsANewOne()
    {
        var (ida, bo) = (world.Player("ida"), world.Player("bo"));
        Tamper($"PRAGMA foreign_keys = OFF; DELETE FROM accounts WHERE id = '{ida.Id}'");
        Assert.That(world.Player("ida").Id, Is.Not.EqualTo(ida.Id));
        Assert.That((world.Player("bo").Id, PutAside), Is.EqualTo((bo.Id, 0)));
    }

    [Test]
    public void AFullDiskCostsOnlyTheCall()
    {
        using var database = new Database(FilePath);
        var failure = Assert.Throws<BackendException>(() =>
            database.Transact(() =>
                database.Execute("PRAGMA max_page_count = 1")
                + database.Execute("INSERT INTO region_towers VALUES (hex(zeroblob(100000)), 1, 1, 1)")
            )
        );
        Assert.That(failure!.Error, Is.EqualTo(BackendError.DiskFull));
        Assert.That(PutAside, Is.Zero);
    }

    [Test]
    public void AFileThatIsOnlyLockedCostsOnlyTheCall()
    {
        var ida = world.Player("ida");
        using (var other = new SqliteConnection($"Data Source={FilePath};Pooling=false"))
        {
            other.Open();
            using var writing = other.BeginTransaction();
            Assert.That(ida.Try(b => b.GetFriendsList()), Is.EqualTo(BackendError.ServiceUnavailable));
        }
        Assert.That((ida.Try(b => b.GetFriendsList()), PutAside), Is.EqualTo((BackendError.Success, 0)));
    }

    [Test]
    public void AFileThatCannotBeWrittenForAWhileCostsOnlyTheCall()
    {
        var ida = world.Player("ida");
        using (var database = new Database(FilePath))
        {
            var failure = Assert.Throws<BackendException>(() =>
                database.Transact(() => database.Execute("PRAGMA query_only = ON") + database.Execute("DELETE FROM accounts"))
            );
            Assert.That(failure!.Error, Is.EqualTo(BackendError.ServiceUnavailable));
        }
        Assert.That((world.Player("ida").Id, PutAside), Is.EqualTo((ida.Id, 0)));
    }

    [Test, Platform("Win")]
    public void AScannerThatLooksIntoTheFileForAMomentIsNotNoticed()
    {
        var ida = world.Player("ida");
        ida.Backend.Dispose();
        using var scanner = File.OpenRead(FilePath);
        using var done = new Timer(_ => scanner.Dispose(), null, dueTime: 200, Timeout.Infinite);
        Assert.That(world.Player("ida").Id, Is.EqualTo(ida.Id));
    }

    [Test]
    public void ACopyFromAReadOnlyBackupIsPlayedOn()
    {
        var ida = world.Player("ida");
        using var copy = new SharedWorld();
        foreach (string file in Directory.GetFiles(world.Folder, LocalBackend.DatabaseFile + "*"))
        {
            string copied = Path.Combine(copy.Folder, Path.GetFileName(file));
            using (var from = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
            using (var to = File.Create(copied))
                from.CopyTo(to);
            File.SetAttributes(copied, FileAttributes.ReadOnly);
        }
        if (!OperatingSystem.IsWindows())
            File.SetAttributes(copy.Folder, FileAttributes.ReadOnly);
        Assert.That(copy.Player("ida").Id, Is.EqualTo(ida.Id));
        Assert.That(
            Directory.GetFiles(copy.Folder).Append(copy.Folder).Select(path => File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly)),
            Is.All.False
        );
    }

    private void Tamper(string statement)
    {
        using var file = new SqliteConnection($"Data Source={FilePath};Pooling=false");
        file.Open();
        using var command = new SqliteCommand(statement, file);
        command.ExecuteNonQuery();
    }
}
