using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>Choosing the exploration points of the fullest tile there is: a real one, where its map lies beside the repository.</summary>
sealed class ExplorationBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        string monaco = Content.PathOf("../../shared/data/tiles/monaco.mbtiles");
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame();
        var map = File.Exists(monaco)
            ? game.LoadMap(new Coordinates(43.735, 7.421), new FileTiles(monaco))
            : game.LoadMap(world.TownNear(TestGame.Meadow), world);
        var tile = map.activeTiles.MaxBy(tile => tile.goTile.Places.Count)!;
        var land = tile.goTile;
        report.Note($"{land.Places.Count} places and {land.Streets.Count} streets");

        double slots = Report.Median(() => tile.GetSelectedPoiLocations());
        report.Row(
            "choosing among its places",
            Report.Median(() => ExplorationChoice.Choose(land.Places, land.Streets, land.Size)),
            "drawing the day's slots",
            slots
        );
        report.Row(
            "choosing among its streets",
            Report.Median(() => ExplorationChoice.Choose([], land.Streets, land.Size)),
            "drawing the day's slots",
            slots
        );
        report.Row(
            "choosing and placing, in the frame in which the tile arrives",
            Report.Median(tile.UpdatePOIs),
            "drawing the day's slots",
            slots
        );
    }
}
