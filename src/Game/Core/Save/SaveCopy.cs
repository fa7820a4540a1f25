using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>A save that is not being played: the cloud's, an older one. It says enough for the player to know it again.</summary>
public sealed record SaveCopy(string Json, SaveGameData Data)
{
    /// <summary>Its name among the player's records on the backend.</summary>
    public const string CloudRecord = "savegame";

    private const int LongestVersion = 20;

    private static readonly int[] ComparedCurrencies = [Currency.CoinsId, Currency.DiamondsId, Currency.ManaId, Currency.EnergyId];

    public string? Date => Data.gameController?.lastSaveDate;
    public long? Experience => Data.progressController?.experience;

    /// <summary>There is no hero in it yet whom anybody could lose.</summary>
    public bool IsWithoutHero => Experience is null or 0 && Data.characterController is not { wasCharacterSetup: true };

    public bool IsFromNewerVersion => Data.gameController?.gameStateVersion > SaveGameData.GetMostRecentVersion();

    /// <summary>The level counts first: version 1.0 asked for more experience.</summary>
    private (int Level, long Experience) Reached => (Math.Max(1, Data.progressController?.level ?? 1), Experience ?? 0);

    /// <summary>The version of the game that has written it.</summary>
    public string AppVersion => Data.gameController?.appVersion is { Length: > 0 and <= LongestVersion } version ? version : "?";

    public static SaveCopy? From(string? json) => string.IsNullOrEmpty(json) ? null : Read(() => json);

    public static SaveCopy? FromCloud(string? compressed) =>
        string.IsNullOrEmpty(compressed) ? null : Read(() => CompressUtil.DecompressString(compressed));

    /// <summary>None when the text cannot be had or is no save.</summary>
    public static SaveCopy? Read(Func<string> getJson)
    {
        try
        {
            string json = getJson();
            return new(json, Parse(json));
        }
        catch (InvalidDataException e)
        {
            Log.Error($"[SaveCopy] A copy of the save is left out: {e.Message}");
            return null;
        }
    }

    /// <summary>A newer version may write what this one cannot read. Its own number is always where it was.</summary>
    private static SaveGameData Parse(string json)
    {
        try
        {
            return SaveGameData.FromJson(json);
        }
        catch (InvalidDataException)
        {
            if (ReadHub(json) is { } hub && hub.gameStateVersion > SaveGameData.GetMostRecentVersion())
                return new() { gameController = hub };
            throw;
        }
    }

    private static GameControllerSaveData? ReadHub(string json)
    {
        try
        {
            return ForeignJson.Read<HubAlone>(json)?.gameController;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public int? GetBalance(int currencyId) => Data.walletController?.currencies?.Find(currency => currency?.id == currencyId)?.balance;

    public bool IsFurtherThan(SaveCopy other) => Reached.CompareTo(other.Reached) > 0;

    public bool HasSameProgressAs(SaveCopy other) =>
        Experience != null
        && Experience == other.Experience
        && ComparedCurrencies.All(id => GetBalance(id) is { } balance && balance == other.GetBalance(id));

    private sealed record HubAlone(GameControllerSaveData? gameController);
}
