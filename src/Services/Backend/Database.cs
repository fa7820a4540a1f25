using Microsoft.Data.Sqlite;

namespace Vornhollow.Services;

/// <summary>The stand-in's SQLite file. Values only ever travel as parameters, written $0, $1 … in the statement.</summary>
internal sealed class Database(string path) : IDisposable
{
    private const int Corrupt = 11,
        NoDatabase = 26;

    private const string Settings =
        "PRAGMA busy_timeout = 5000; PRAGMA synchronous = NORMAL; PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;";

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

    /// <summary>Answers how many rows it has changed.</summary>
    public int Execute(string statement, params object?[] values)
    {
        using var command = Command(statement, values);
        return command.ExecuteNonQuery();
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

    private void Open()
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        if (!OperatingSystem.IsWindows() && File.Exists(path))
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        Execute(Settings);
        using var transaction = connection.BeginTransaction();
        int done = Rows("PRAGMA user_version", row => row.GetInt32(0))[0];
        for (int step = done; step < Schema.Steps.Length; step++)
            Execute($"{Schema.Steps[step]} PRAGMA user_version = {step + 1};");
        transaction.Commit();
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
