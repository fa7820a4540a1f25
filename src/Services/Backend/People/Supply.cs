namespace Vornhollow.Services;

/// <summary>A row of guildSupplies.json: what crafting and building take in bulk, and the shelf of every invented guild always holds.</summary>
internal sealed class Supply : ICheckedRow
{
    private static readonly Lazy<List<Supply>> rows = new(() => Table.Load<Supply>("guildSupplies"));

    public ItemId id = ItemId.None;
    public int amount;

    public static List<Supply> All => rows.Value;

    public static bool IsOne(TradeItem offer) => All.Exists(supply => (int)supply.id == offer.id);

    public TradeItem OfferedBy(Person seller, Draws draws) =>
        new()
        {
            id = (int)id,
            amount = amount,
            perkType = (int)ItemPerkType.None,
            sellerId = seller.Id,
            sellerName = seller.Name,
            uuid = draws.Uuid(),
        };

    public void Check(RowErrors errors)
    {
        if (ItemCatalogue.Find(id) is not { stackable: true } || amount < 1)
            errors.Add($"{amount} of {id} cannot be offered; it must be 1 or more of something that piles up");
    }
}
