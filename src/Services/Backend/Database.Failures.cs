using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Vornhollow.Services;

// Why a call has failed: the disk, a mistake of ours, a newer version's file, or damage. Only damage puts the file aside.
internal sealed partial class Database
{
    private const int MarkedReadOnly = 8,
        DiskError = 10, // also for want of room
        Damaged = 11,
        DiskFull = 13,
        NoDatabase = 26,
        HeaderSize = 100,
        WriteFormatInHeader = 18,
        NewestWriteFormat = 2,
        StepsInHeader = 60;

    private const string TablesAndLinks = """
        SELECT t.name || '.' || c.name FROM sqlite_schema t, pragma_table_info(t.name) c
        UNION SELECT t.name || ' of ' || f."table" FROM sqlite_schema t, pragma_foreign_key_list(t.name) f
        """;

    /// <summary>SQLite's numbers for what is not the file's fault: rights, locks, memory, the disk, or a text without end.</summary>
    private static readonly int[] PassingTrouble = [3, 5, 6, 7, 8, 10, 13, 14, 15, 18];

    /// <summary>Closes the file, which undoes what was begun. Where a newer version has been, only that one may call it damaged.</summary>
    private BackendException GiveUp(Exception failure)
    {
        bool isSuspect = !IsPassing(failure),
            isTooNew = isSuspect && CountSteps() > Schema.Steps.Length,
            isDamaged = isSuspect && !isTooNew && IsDamage(failure);
        var newest = isTooNew || isDamaged ? FindNewestVersion() : null;
        Close();
        string message = $"{Path.GetFileName(path)}: {failure.Message}";
        bool hasNewerVersion = newest > Version.Parse(StringUtil.AppVersion);
        if (isTooNew || hasNewerVersion)
            return new(BackendError.NeedsNewerVersion, message) { NeededVersion = hasNewerVersion ? $"{newest}" : "" };
        if (isDamaged && !WasReplaced)
            PutAside();
        return new(
            failure is SqliteException { SqliteErrorCode: DiskError or DiskFull } ? BackendError.DiskFull : BackendError.ServiceUnavailable,
            message
        );
    }

    /// <summary>What a newer version has made of its file, this one can neither know nor keep.</summary>
    private void RefuseNewerFile()
    {
        int steps = CountSteps();
        if (steps > Schema.Steps.Length)
            throw new InvalidDataException($"has had {steps} steps, of which this version knows {Schema.Steps.Length}");
    }

    /// <summary>How many steps the file has had. Where SQLite cannot read a newer file at all, its header still tells.</summary>
    private int CountSteps()
    {
        try
        {
            if (connection?.State == System.Data.ConnectionState.Open)
                return Number("PRAGMA user_version");
        }
        catch (SqliteException) { }

        return ReadHeader() is { } header ? BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(StepsInHeader)) : 0;
    }

    /// <summary>None where the file is gone, held by another program, or no database.</summary>
    private byte[]? ReadHeader()
    {
        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            byte[] header = new byte[HeaderSize];
            return
                file.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) == HeaderSize
                && header.AsSpan().StartsWith("SQLite format "u8)
                ? header
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>The newest version of the game that has opened the file; none where it does not say.</summary>
    private Version? FindNewestVersion()
    {
        try
        {
            return connection?.State == System.Data.ConnectionState.Open
                ? Texts("SELECT game FROM versions").Max(game => Version.TryParse(game, out var version) ? version : null)
                : null;
        }
        catch (SqliteException)
        {
            return null;
        }
    }

    private bool IsPassing(Exception failure) =>
        failure is SqliteException known
        && PassingTrouble.Contains(known.SqliteErrorCode)
        && (known.SqliteExtendedErrorCode != MarkedReadOnly || !ForbidsWriting());

    /// <summary>
    /// SQLite gives the same answer where the file itself, by its header, is for reading only, which the game never writes, and where
    /// something else forbids it: a scanner or a backup that holds the file, or missing rights.
    /// </summary>
    private bool ForbidsWriting() => ReadHeader()?[WriteFormatInHeader] > NewestWriteFormat;

    /// <summary>Only SQLite calls a file damaged. Where the failure itself does not tell, it examines the file.</summary>
    private bool IsDamage(Exception failure)
    {
        if (failure is SqliteException { SqliteErrorCode: Damaged or NoDatabase or MarkedReadOnly })
            return true;
        try
        {
            return connection?.State == System.Data.ConnectionState.Open && (Text("PRAGMA integrity_check") != "ok" || !HasItsTables());
        }
        catch (SqliteException e)
        {
            return !IsPassing(e);
        }
    }

    /// <summary>If so, a statement that does not fit them is our mistake.</summary>
    private bool HasItsTables()
    {
        using var sound = new SqliteConnection("Data Source=:memory:");
        sound.Open();
        using var command = new SqliteCommand(string.Concat(Schema.Steps.Take(CountSteps())) + TablesAndLinks, sound);
        using var reader = command.ExecuteReader();
        var found = Texts(TablesAndLinks).ToHashSet();
        while (reader.Read())
            if (!found.Contains(reader.GetString(0)))
                return false;
        return true;
    }
}
