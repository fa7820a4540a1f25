namespace Vornhollow.Game;

/// <summary>The save's entry in the store, and the copies that are kept for the day it cannot be read.</summary>
public static class SaveGameUtil
{
    public const string Key = "localcache_v1";

    private const string PlainKey = "savegame",
        GoodKey = "localcache_last_loaded",
        UnmigratedKey = "localcache_before_migration";

    private static string PassPhrase => BuildSettings.Current.savePassPhrase;

    /// <summary>Also true for one that cannot be read.</summary>
    public static bool HasLocalSavegame(KeyValueStore store) =>
        !string.IsNullOrEmpty(store.GetText(Key)) || !string.IsNullOrEmpty(store.GetText(PlainKey)) || IsLost(store);

    /// <summary>The JSON, or an empty text when there is no save. A damaged one is an <see cref="InvalidDataException"/>.</summary>
    public static string GetLocalSavegame(KeyValueStore store)
    {
        if (store.GetText(Key) is { Length: > 0 } stored)
            return EncryptionUtil.Decrypt(stored, PassPhrase);
        if (IsLost(store))
            throw new InvalidDataException("Its file is damaged or gone, and so is the one before");
        if (store.GetText(PlainKey) is not { Length: > 0 } plain)
            return "";

        SaveLocalSavegame(store, plain);
        store.Delete(PlainKey);
        return plain;
    }

    /// <summary>Returns when it is on the disk. Any thread may call it.</summary>
    public static void SaveLocalSavegame(KeyValueStore store, string json)
    {
        store.Set(Key, json == "" ? "" : EncryptionUtil.Encrypt(json, PassPhrase));
        store.Flush();
    }

    /// <summary>Puts another save in its place, or leaves all as it was.</summary>
    public static void Replace(KeyValueStore store, string json)
    {
        string? before = store.GetText(Key);
        try
        {
            SaveLocalSavegame(store, json);
        }
        catch (IOException) when (before != null)
        {
            store.Set(Key, before);
            throw;
        }
    }

    public static void DeleteAll(KeyValueStore store)
    {
        foreach (string key in (string[])[Key, PlainKey, GoodKey, UnmigratedKey])
            store.Delete(key);
    }

    /// <summary>The stored save has just been loaded.</summary>
    public static void KeepAsGood(KeyValueStore store, bool wasMigrated)
    {
        string stored = store.GetText(Key)!;
        store.Set(GoodKey, stored);
        if (wasMigrated)
            store.Set(UnmigratedKey, stored);
    }

    /// <summary>Each text that failed has a key of its own: it is never lost, and never offered as a good copy.</summary>
    public static void KeepAsDamaged(KeyValueStore store)
    {
        if (store.GetText(Key) is { } stored)
            store.Set(DamagedKey(stored), stored);
    }

    /// <summary>The newest older save that can be read and has not failed yet.</summary>
    public static SaveCopy? FindGoodCopy(KeyValueStore store) =>
        new[] { store.GetPreviousText(Key), store.GetText(GoodKey), store.GetText(UnmigratedKey) }
            .Where(stored => !string.IsNullOrEmpty(stored) && store.GetText(DamagedKey(stored)) == null)
            .Select(stored => SaveCopy.Read(() => EncryptionUtil.Decrypt(stored!, PassPhrase)))
            .FirstOrDefault(copy => copy != null);

    /// <summary>There was a save once, and nobody has given it up: a new game leaves an empty text in its place.</summary>
    private static bool IsLost(KeyValueStore store) =>
        store.GetText(Key) == null && (store.DamagedKeys.Contains(Key) || store.GetText(GoodKey) != null);

    private static string DamagedKey(string stored) => "localcache_damaged_" + StringUtil.ComputeMD5Hash(Identity(stored))[..12];

    /// <summary>The same save is encrypted differently every time.</summary>
    private static string Identity(string stored)
    {
        try
        {
            return EncryptionUtil.Decrypt(stored, PassPhrase);
        }
        catch (InvalidDataException)
        {
            return stored;
        }
    }
}
