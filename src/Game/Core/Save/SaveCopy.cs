namespace Vornhollow.Game;

/// <summary>A save that is not being played: the cloud's, an older one. It says enough for the player to know it again.</summary>
public sealed record SaveCopy(string Json, SaveGameData Data)
{
    /// <summary>Its name among the player's records on the backend.</summary>
    public const string CloudRecord = "savegame";

    private static readonly int[] ComparedCurrencies = [Currency.CoinsId, Currency.DiamondsId, Currency.ManaId, Currency.EnergyId];

    public string? Date => Data.gameController?.lastSaveDate;
    public long? Experience => Data.progressController?.experience;

    public static SaveCopy? From(string? json) => string.IsNullOrEmpty(json) ? null : Read(() => json);

    public static SaveCopy? FromCloud(string? compressed) =>
        string.IsNullOrEmpty(compressed) ? null : Read(() => CompressUtil.DecompressString(compressed));

    /// <summary>None when the text cannot be had or is no save.</summary>
    public static SaveCopy? Read(Func<string> getJson)
    {
        try
        {
            string json = getJson();
            return new(json, SaveGameData.FromJson(json));
        }
        catch (InvalidDataException e)
        {
            Log.Error($"[SaveCopy] A copy of the save is left out: {e.Message}");
            return null;
        }
    }

    public int? GetBalance(int currencyId) => Data.walletController?.currencies?.Find(currency => currency?.id == currencyId)?.balance;

    public bool HasSameProgressAs(SaveCopy other) =>
        Experience != null
        && Experience == other.Experience
        && ComparedCurrencies.All(id => GetBalance(id) is { } balance && balance == other.GetBalance(id));
}
