using Microsoft.Data.Sqlite;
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
            catch (BackendException e)
            {
                return e.Message;
            }
        }
    }

    [TestCase("UPDATE accounts SET created = 1 << 60")]
    [TestCase("ALTER TABLE accounts DROP last_login")]
    public void ADamagedFileIsPutAsideOnceAndBothWindowsMeetInTheNewOne(string damage)
    {
        var (ida, bo) = (world.Player("ida"), world.Player("bo"));
        Tamper(damage);
        Assert.That(ida.Try(b => b.GetFriendsList()), Is.EqualTo(BackendError.ServiceUnavailable));
        ida = new Caller(ida.Backend, "ida");
        bo = new Caller(bo.Backend, "bo");
        Assert.That(
            (bo.Call("AddFriend", new { FriendPlayerId = ida.Id }).success, ida.Ask(b => b.GetFriendsList()).Count, PutAside),
            Is.EqualTo((true, 1, 1))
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

    private void Tamper(string statement)
    {
        using var file = new SqliteConnection($"Data Source={FilePath};Pooling=false");
        file.Open();
        using var command = new SqliteCommand(statement, file);
        command.ExecuteNonQuery();
    }
}
