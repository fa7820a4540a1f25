namespace Vornhollow.Game;

/// <summary>Up to three things of the shop side by side.</summary>
public class ShopShelf : CellRow<ShopCell>
{
    public void Setup(ShopRow[] rows, ShopVC? shop) => Setup(rows, (cell, row) => cell.Setup(row, shop));

    [Sample]
    private void Packs() => Setup([.. ShopRow.All.Where(row => row.IsPack).Take(2)], null);
}
