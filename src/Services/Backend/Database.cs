using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Vornhollow.Services;

/// <summary>The stand-in's SQLite file. Values only ever travel as parameters, written $0, $1 … in the statement.</summary>
internal sealed partial class Database(string path) : IDisposable
{
    private const int AskWhetherMoved = 20,
        MarkedReadOnly = 8,
        DiskError = 10, // also for want of room
        DiskFull = 13,
        Damaged = 11,
        BrokenConstraint = 19,
        SecondsToWaitForLock = 5;

    /// <summary>SQLite's numbers for what is not the file's fault: rights, locks, memory, the disk, or a text without end.</summary>
    private static readonly int[] PassingTrouble = [3, 5, 6, 7, 8, 10, 13, 14, 15, 18];

    private const string Settings =
        "PRAGMA busy_timeout = 5000; PRAGMA synchronous = NORMAL; PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;";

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
                    var result = work();
                    Execute("COMMIT");
                    return result;
                }
                catch (Exception e) when (e is Refusal or BackendException)
                {
                    Execute("ROLLBACK");
                    throw;
                }
            }
            catch (Exception e) when (e is not (Refusal or BackendException))
            {
                // Closing undoes what was begun.
                bool isDamaged = IsDamage(e);
                Close();
                if (isDamaged && !WasReplaced)
                    PutAside();
                throw new BackendException(
                    e is SqliteException { SqliteErrorCode: DiskError or DiskFull }
                        ? BackendError.DiskFull
                        : BackendError.ServiceUnavailable,
                    $"{Path.GetFileName(path)}: {e.Message}"
                );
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

    /// <summary>Only SQLite calls a file damaged. Where the failure itself does not tell, it examines the file.</summary>
    private bool IsDamage(Exception failure)
    {
        if (
            failure is SqliteException { SqliteExtendedErrorCode: not MarkedReadOnly } known
            && PassingTrouble.Contains(known.SqliteErrorCode)
        )
            return false;
        if (failure is SqliteException { SqliteErrorCode: not BrokenConstraint })
            return true;
        try
        {
            return connection?.State == System.Data.ConnectionState.Open && Text("PRAGMA integrity_check") != "ok";
        }
        catch (SqliteException e)
        {
            return IsDamage(e);
        }
    }

    private void Open()
    {
        Close();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!); // it may have been deleted meanwhile
        replacedWhenOpened = File.GetLastWriteTimeUtc(ReplacedMark);
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = SecondsToWaitForLock,
            }.ToString()
        );
        connection.Open();
        if (!OperatingSystem.IsWindows() && File.Exists(path))
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        Execute(Settings);
        Execute("BEGIN IMMEDIATE");
        int done = Rows("PRAGMA user_version", row => row.GetInt32(0))[0];
        if (done == 0)
            Execute($"PRAGMA application_id = {RandomNumberGenerator.GetInt32(1, int.MaxValue)}");
        for (int step = Math.Max(0, done); step < Schema.Steps.Length; step++)
            Execute($"{Schema.Steps[step]} PRAGMA user_version = {step + 1};");
        FileNumber = Rows("PRAGMA application_id", row => row.GetInt32(0))[0];
        Execute("COMMIT");
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }

    private void PutAside()
    {
        string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        Try(() =>
        {
            // The main file last: while it is there, nobody begins a new one.
            foreach (string ending in new[] { "-wal", "-shm", "" }.Where(ending => File.Exists(path + ending)))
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
