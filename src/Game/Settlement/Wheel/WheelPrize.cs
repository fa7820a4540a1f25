namespace Vornhollow.Game;

/// <summary>What one slot of the wheel holds: a row of fortuneWheel.json, clockwise from the top. Also stored in the save.</summary>
public record WheelPrize : ICheckedRow
{
    public FortuneWheelObjectType type;

    /// <summary>A currency or an item. The table names no creature: it changes by the hour.</summary>
    public int id;
    public int amount;

    public Bundle ToBundle() =>
        Bundle.Of(
            BundleEntry.Of(
                type switch
                {
                    FortuneWheelObjectType.ITEM => ObjectType.ITEM,
                    FortuneWheelObjectType.COMPANION_POINTS => ObjectType.COMPANION,
                    _ => ObjectType.CURRENCY,
                },
                id,
                amount
            )
        );

    public void Check(RowErrors errors)
    {
        if (amount < 1)
            errors.Add($"a prize of {amount} is none; give 1 or more");
        bool exists = type switch
        {
            FortuneWheelObjectType.CURRENCY => id is >= Currency.CoinsId and <= Currency.TrackingTimeId,
            FortuneWheelObjectType.ITEM => ItemCatalogue.Find((ItemId)id) != null,
            _ => type == FortuneWheelObjectType.COMPANION_POINTS,
        };
        if (!exists)
            errors.Add($"there is no {type} {id}");
    }
}

public enum FortuneWheelObjectType
{
    CURRENCY = 0,
    ITEM = 1,
    COMPANION_POINTS = 2,
}
