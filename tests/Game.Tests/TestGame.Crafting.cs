namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Taps a crafting station of this level that belongs to the player.</summary>
    public CraftVC VisitStation(BuildingId station, int level = 1) =>
        Visit<CraftVC>(BuildingPanel.MakeSample(gameController, station, level));
}
