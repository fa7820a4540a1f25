namespace Vornhollow.Game;

/// <summary>One of the four packs that every event shop sells for points.</summary>
public class LiveEventPack : ICheckedRow
{
    public const int Count = 4;

    /// <summary>Which of the event's counters keeps its purchases.</summary>
    public int id;
    public int price,
        limit;
    public string titleTerm = "",
        analyticsEvent = "";
    public Bundle contents = new();

    public void Check(RowErrors errors)
    {
        if (id is < 0 or >= Count)
            errors.Add($"pack {id} has no counter: the save keeps {Count}");
        if (price <= 0 || limit <= 0)
            errors.Add($"pack {id} needs a price and a limit of 1 or more");
        if (!Texts.Has(titleTerm))
            errors.Add($"pack {id} has no title: add {titleTerm} to English.json");
    }
}
