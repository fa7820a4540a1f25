using Microsoft.Data.Sqlite;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>An older game meets the file of a newer one. It can neither know nor keep what that has made of it.</summary>
public class NewerBackendTests
{
    private const string RaisedByNewer = "INSERT INTO versions VALUES ('9.1.0', 9); PRAGMA user_version = 9;";

    private SharedWorld world = null!;

    private string FilePath => Path.Combine(world.Folder, LocalBackend.DatabaseFile);
    private int PutAside => Directory.GetFiles(world.Folder, "*.damaged-*").Length;

    [SetUp]
    public void Start() => world = new();

    [TearDown]
    public void End() => world.Dispose();

    [TestCase("")]
    [TestCase("ALTER TABLE devices ADD COLUMN seen INTEGER NOT NULL DEFAULT 0")]
    [TestCase("CREATE TABLE houses (owner TEXT REFERENCES accounts); INSERT INTO houses SELECT id FROM accounts")]
    [TestCase("ALTER TABLE accounts DROP last_login")]
    [TestCase("ALTER TABLE accounts RENAME TO players")]
    [TestCase("CREATE TRIGGER strict BEFORE UPDATE ON accounts BEGIN SELECT raise(ABORT, 'not so'); END")]
    [TestCase("DROP TABLE versions", "")]
    [TestCase("PRAGMA writable_schema = ON; UPDATE sqlite_schema SET sql = 'CREATE FUTURE ' || name", null)]
    public void ItsFileStaysAsItIs(string change, string? named = "9.1.0")
    {
        var ida = world.Player("ida");
        ida.Ask(b => b.CreateGroup("Owls"));
        Tamper(RaisedByNewer + change);
        ExpectRefusal(ida.Backend, named);
        ida.Backend.Dispose();

        byte[] before = File.ReadAllBytes(FilePath);
        using (var later = new LocalBackend(world.Folder) { Delay = default })
            ExpectRefusal(later, named);
        Assert.That(File.ReadAllBytes(FilePath), Is.EqualTo(before));
    }

    /// <summary>The bytes of the header by which SQLite tells that a file is too new to be written, to be read, or to be understood.</summary>
    [TestCase(18)]
    [TestCase(19)]
    [TestCase(47)]
    public void SoDoesTheFileOfANewerSqlite(int formatAt)
    {
        world.Player("ida").Backend.Dispose();
        Tamper(RaisedByNewer + "PRAGMA journal_mode = DELETE");
        byte[] newer = File.ReadAllBytes(FilePath);
        newer[formatAt] = 9;
        File.WriteAllBytes(FilePath, newer);

        using (var backend = new LocalBackend(world.Folder) { Delay = default })
            ExpectRefusal(backend, named: null);
        Assert.That(File.ReadAllBytes(FilePath), Is.EqualTo(newer));
    }

    [Test]
    public void DamageIsForTheNewerVersionToJudge()
    {
        var ida = world.Player("ida");
        Tamper("INSERT INTO versions VALUES ('9.1.0', 3); ALTER TABLE accounts DROP last_login");
        ExpectRefusal(ida.Backend, "9.1.0");
    }

    [TestCase("DELETE FROM versions; PRAGMA user_version = 2", TestName = "AStepThatFails")]
    [TestCase("ALTER TABLE devices ADD COLUMN seen INTEGER", TestName = "AStatementThatDoesNotFit")]
    public void AMistakeOfOursCostsOnlyTheCall(string mistake)
    {
        var ida = world.Player("ida");
        ida.Backend.Dispose();
        Tamper(mistake);
        using (var backend = new LocalBackend(world.Folder) { Delay = default })
            Assert.That(Failure(() => backend.LoginWithDeviceId("bo"))?.Error, Is.EqualTo(BackendError.ServiceUnavailable));
        Assert.That(PutAside, Is.Zero);
    }

    [Test]
    public void AFileThatForgetsItsStepsIsNotRaisedTwice()
    {
        var ida = world.Player("ida");
        ida.Backend.Dispose();
        Tamper("PRAGMA user_version = 1");
        Assert.That((world.Player("ida").Id, PutAside), Is.EqualTo((ida.Id, 0)));
    }

    [Test]
    public void ThePlayerHearsWhichVersionHeNeeds()
    {
        using var game = new TestGame();
        game.gameController.RestartGame();
        string path = Path.Combine(game.Host.DataFolder, LocalBackend.DatabaseFile);
        Tamper(RaisedByNewer, path);
        game.Scene.Step();
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Loading/WorldTooNew", "9.1.0")));

        Tamper("DELETE FROM versions WHERE steps = 9; PRAGMA user_version = 3", path);
        game.Click(dialog.yesButton);
        game.FinishLoading();
    }

    private void ExpectRefusal(LocalBackend backend, string? named)
    {
        var failure = Failure(() => backend.LoginWithDeviceId("ida"));
        Assert.That((failure?.Error, PutAside), Is.EqualTo((BackendError.NeedsNewerVersion, 0)), failure?.Message);
        if (named != null)
            Assert.That(failure!.NeededVersion, Is.EqualTo(named));
    }

    private static BackendException? Failure(Func<Task> call)
    {
        try
        {
            Task.Run(call).GetAwaiter().GetResult();
            return null;
        }
        catch (BackendException e)
        {
            return e;
        }
    }

    private void Tamper(string statement, string? path = null)
    {
        using var file = new SqliteConnection($"Data Source={path ?? FilePath};Pooling=false");
        file.Open();
        using var command = new SqliteCommand(statement, file);
        command.ExecuteNonQuery();
    }
}
