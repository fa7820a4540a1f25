namespace Vornhollow.Game;

/// <summary>The balances between sessions, and the creature being tracked.</summary>
public class WalletControllerSaveData
{
    public List<CurrencySaveData>? currencies;
    public CreatureTrackingSession? creatureTracking;

    public bool ShouldSerializecurrencies() => currencies is { Count: > 0 };
}

/// <summary>One balance.</summary>
public class CurrencySaveData
{
    public int id,
        balance,
        maxBalance;
    public long regenStartTime;
}
