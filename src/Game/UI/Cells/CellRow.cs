namespace Vornhollow.Game;

/// <summary>Cells that stand side by side: one row of a list that shows several things in each.</summary>
public abstract class CellRow<TCell> : Widget
    where TCell : Widget
{
    public List<TCell> cells = [];

    /// <summary>Fills one cell for each thing and hides the others.</summary>
    public void Setup<TThing>(TThing[] things, Action<TCell, TThing> fill)
    {
        foreach (var (index, cell) in cells.Index())
        {
            cell.Active = index < things.Length;
            if (cell.Active)
                fill(cell, things[index]);
        }
    }
}
