using Microsoft.Data.Sqlite;

namespace Vornhollow.Services;

/// <summary>The stand-in's SQLite file. Values only ever travel as parameters, written $0, $1 … in the statement.</summary>
internal sealed class Database(string path) : IDisposable
{
    private const int Corrupt = 11,
        NoDatabase = 26;

    private const string Tables = """
        PRAGMA synchronous = NORMAL;
        PRAGMA journal_mode = WAL;
        PRAGMA foreign_keys = ON;
        BEGIN;
        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY, entity TEXT NOT NULL, created INTEGER NOT NULL, last_login INTEGER NOT NULL,
            name TEXT, name_key TEXT UNIQUE, email TEXT UNIQUE, password_hash TEXT, contact_email TEXT,
            is_banned INTEGER NOT NULL DEFAULT 0, data_version INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS devices (digest TEXT PRIMARY KEY, account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE);
        CREATE TABLE IF NOT EXISTS user_data (
            account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, key TEXT NOT NULL, value TEXT NOT NULL, version INTEGER NOT NULL,
            PRIMARY KEY (account, key));
        CREATE TABLE IF NOT EXISTS coupons (account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, json TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS region_towers (id TEXT PRIMARY KEY, level INTEGER NOT NULL, score INTEGER NOT NULL, resources INTEGER NOT NULL);
        COMMIT;
        """;

    private readonly Lock gate = new();
    private SqliteConnection? connection;
    private bool isClosed;

    /// <summary>All of it happens or nothing. A damaged file is put aside, so that the next call finds a sound one.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            if (isClosed)
                throw new BackendException(BackendError.ConnectionError, "The backend is closed");
            try
            {
                if (connection == null)
                    Open();
                using var transaction = connection!.BeginTransaction();
                var result = work();
                transaction.Commit();
                return result;
            }
            catch (SqliteException e)
            {
                Close();
                if (e.SqliteErrorCode is Corrupt or NoDatabase)
                    PutAside();
                throw new BackendException(BackendError.ServiceUnavailable, $"{Path.GetFileName(path)}: {e.Message}");
            }
        }
    }

    public void Execute(string statement, params object?[] values)
    {
        using var command = Command(statement, values);
        command.ExecuteNonQuery();
    }

    public List<T> Rows<T>(string statement, Func<SqliteDataReader, T> read, params object?[] values)
    {
        using var command = Command(statement, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first column of the first row.</summary>
    public string? Text(string statement, params object?[] values) => Rows(statement, row => row[0] as string, values).FirstOrDefault();

    public void Dispose()
    {
        lock (gate)
        {
            isClosed = true;
            Close();
        }
    }

    private void Open()
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        if (!OperatingSystem.IsWindows() && File.Exists(path))
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        Execute(Tables);
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }

    private void PutAside()
    {
        string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}";
        foreach (string ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(path + ending)))
            File.Move(path + ending, aside + ending, overwrite: true);
    }

    private SqliteCommand Command(string statement, object?[] values)
    {
        var command = connection!.CreateCommand();
        command.CommandText = statement;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        return command;
    }
}
