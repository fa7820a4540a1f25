namespace Vornhollow.Game;

/// <summary>A cell of a grid.</summary>
public readonly record struct GridCoord(int x, int y)
{
    public static GridCoord Unassigned() => new(int.MinValue, int.MinValue);

    public override string ToString() => FormattableString.Invariant($"{x},{y}");
}
