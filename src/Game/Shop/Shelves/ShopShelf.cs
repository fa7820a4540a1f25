namespace Vornhollow.Game;

/// <summary>Up to three things of the shop side by side.</summary>
public class ShopShelf : GameWidget
{
    public List<ShopCell> cells = [];

    public void Setup(ShopRow[] rows, ShopVC? shop)
    {
        foreach (var (i, cell) in cells.Index())
        {
            cell.Active = i < rows.Length;
            if (cell.Active)
                cell.Setup(rows[i], shop);
        }
    }

    [Sample]
    private void Packs() => Setup([.. ShopRow.All.Where(row => row.IsPack).Take(2)], null);
}
