using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Vornhollow.Services;

/// <summary>The stand-in's SQLite file. Values only ever travel as parameters, written $0, $1 … in the statement.</summary>
internal sealed partial class Database(string path) : IDisposable
{
    private const int AskWhetherMoved = 20,
        SecondsToWaitForLock = 5;

    private const string Settings =
        "PRAGMA busy_timeout = 5000; PRAGMA synchronous = NORMAL; PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;";

    /// <summary>The main file last: while it is there, nobody begins a new one.</summary>
    private static readonly string[] endings = ["-wal", "-shm", ""];

    private readonly Lock gate = new();
    private SqliteConnection? connection;
    private DateTime replacedWhenOpened;
    private bool isClosed;

    /// <summary>Each new file draws its own. Those of older versions have none: 0.</summary>
    public int FileNumber { get; private set; }

    /// <summary>
    /// Is touched when the file is put aside, so that other programs let go of the old one too. Windows moves no file that
    /// somebody holds open, so there it takes until all have looked.
    /// </summary>
    private string ReplacedMark => path + ".replaced";

    private bool WasReplaced => File.GetLastWriteTimeUtc(ReplacedMark) != replacedWhenOpened;

    /// <summary>Where an open file can be moved or deleted, SQLite would go on writing into what nobody else sees.</summary>
    private bool IsElsewhere =>
        FileControl(connection!.Handle!.DangerousGetHandle(), "main", AskWhetherMoved, out int hasMoved) == 0 && hasMoved != 0;

    /// <summary>All of it happens or nothing. A damaged file is put aside, so that the next call finds a sound one.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            if (isClosed)
                throw new BackendException(BackendError.ConnectionError, "The backend is closed");
            try
            {
                if (connection == null || IsElsewhere)
                    Open();
                else if (WasReplaced)
                {
                    Open();
                    if (Text("PRAGMA quick_check") is var finding and not "ok")
                        throw new SqliteException(finding, Damaged);
                }
                Execute("BEGIN IMMEDIATE");
                try
                {
                    RefuseNewerFile(); // another window may have raised it meanwhile
                    var result = work();
                    Execute("COMMIT");
                    return result;
                }
                catch (Exception e) when (IsAnswer(e))
                {
                    Execute("ROLLBACK");
                    throw;
                }
            }
            catch (Exception e) when (!IsAnswer(e))
            {
                throw GiveUp(e);
            }
        }
    }

    /// <summary>Answers how many rows it has changed.</summary>
    public int Execute(string statement, params object?[] values)
    {
        using var command = Command(statement, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>A row that cannot be read counts as missing.</summary>
    public List<T> Rows<T>(string statement, Func<SqliteDataReader, T> read, params object?[] values)
    {
        using var command = Command(statement, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
        {
            try
            {
                rows.Add(read(reader));
            }
            catch (Exception e) when (e is not SqliteException)
            {
                Engine.Log.Error($"[LocalBackend] A row is left out: {e.Message}");
            }
        }
        return rows;
    }

    /// <summary>The first column of the first row.</summary>
    public string? Text(string statement, params object?[] values) => Rows(statement, row => row[0] as string, values).FirstOrDefault();

    /// <summary>The first column of every row.</summary>
    public List<string> Texts(string statement, params object?[] values) => Rows(statement, row => row.GetString(0), values);

    public bool Has(string statement, params object?[] values) => Rows(statement, _ => true, values).Count > 0;

    public void Dispose()
    {
        lock (gate)
        {
            isClosed = true;
            Close();
        }
    }

    private int Number(string statement) => Rows(statement, row => row.GetInt32(0)).FirstOrDefault();

    /// <summary>The call itself says no, and the file has nothing to do with it.</summary>
    private static bool IsAnswer(Exception failure) => failure is Refusal or BackendException or NotSupportedException;

    private void Open()
    {
        Close();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!); // it may have been deleted meanwhile
        replacedWhenOpened = File.GetLastWriteTimeUtc(ReplacedMark);
        AllowWriting();
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = SecondsToWaitForLock,
            }.ToString()
        );
        connection.Open();
        RefuseNewerFile();
        if (!OperatingSystem.IsWindows() && File.Exists(path))
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        Execute(Settings);
        Execute("BEGIN IMMEDIATE");
        bool hasNotes = Has("SELECT 1 FROM sqlite_schema WHERE name = 'versions'");
        int done = Math.Max(CountSteps(), hasNotes ? Number("SELECT coalesce(max(steps), 0) FROM versions") : 0);
        if (done == 0)
            Execute($"PRAGMA application_id = {RandomNumberGenerator.GetInt32(1, int.MaxValue)}");
        for (int step = done; step < Schema.Steps.Length; step++)
            Execute($"{Schema.Steps[step]} PRAGMA user_version = {step + 1};");
        Execute("INSERT OR IGNORE INTO versions VALUES ($0, $1)", StringUtil.AppVersion, Schema.Steps.Length);
        FileNumber = Number("PRAGMA application_id");
        Execute("COMMIT");
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }

    /// <summary>
    /// What SQLite may not write at this moment, it opens for reading only: a copy from a read-only backup, or on Windows what a scanner
    /// holds for a moment.
    /// </summary>
    private void AllowWriting()
    {
        Engine.WriteProtection.Lift([
            new DirectoryInfo(Path.GetDirectoryName(path)!),
            .. endings.Select(ending => new FileInfo(path + ending)),
        ]);
        // Elsewhere nobody holds a file like that, and closing it would undo the locks of this program's other connections.
        if (OperatingSystem.IsWindows() && File.Exists(path))
            Engine.BusyFile.Await(() =>
                new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose()
            );
    }

    private void PutAside()
    {
        string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        Try(() =>
        {
            foreach (string ending in endings.Where(ending => File.Exists(path + ending)))
                File.Move(path + ending, aside + ending, overwrite: true);
        });
        Try(() => File.WriteAllText(ReplacedMark, Path.GetFileName(aside)));

        void Try(Action step)
        {
            try
            {
                step();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Engine.Log.Error($"[LocalBackend] {path} is damaged and cannot be put aside yet: {e.Message}");
            }
        }
    }

    private SqliteCommand Command(string statement, object?[] values)
    {
        var command = connection!.CreateCommand();
        command.CommandText = statement;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        return command;
    }

    [LibraryImport("e_sqlite3", EntryPoint = "sqlite3_file_control", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FileControl(IntPtr connection, string database, int question, out int answer);
}
