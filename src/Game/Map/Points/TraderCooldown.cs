namespace Vornhollow.Game;

/// <summary>What was bought from one trader since the first purchase of the day.</summary>
public class TraderCooldown
{
    public long poiId;
    public long endTime;
    public Dictionary<int, int>? boughtItemAmounts;

    public int GetBoughtAmount(int itemId) => boughtItemAmounts?.GetValueOrDefault(itemId) ?? 0;

    public void AddBoughtAmount(int itemId, int amount) => (boughtItemAmounts ??= [])[itemId] = GetBoughtAmount(itemId) + amount;
}

/// <summary>A <see cref="TraderCooldown"/> as it is kept between sessions.</summary>
public class TraderCooldownSaveData
{
    public long poiId;
    public long endTime;
    public Dictionary<int, int>? boughtItemAmounts;

    public bool ShouldSerializeboughtItemAmounts() => boughtItemAmounts is { Count: > 0 };
}
