using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>What the points of interest cost in a town: filling a tile, and a frame with nine tiles full of them.</summary>
sealed class PointsBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame(window: window);
        var map = game.LoadMap(world.TownNear(TestGame.Meadow), world);
        while (map.activeTiles.Count(tile => tile.spawnedAllPois) < 9) Frame();
        var town = map.GetMapTileForCoord(game.gameController.locationManager.currentLocation)!;
        report.Heading($"Points of interest: {map.GetAllPOIs().Count} on nine tiles, {town.spawnedPOIs.Count} in the town's");

        double withPoints = Report.Frame(window, Frame, times: 150);
        long before = GC.GetAllocatedBytesForCurrentThread();
        double pass = Report.Median(Pass, times: 600);
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before - 600 * sizeof(double)) / 630;
        double filling = Report.Median(() => { town.UpdatePOIs(); game.Scene.Step(frames: 2); }, times: 30);

        foreach (var tile in map.activeTiles) tile.RemovePOIs();
        double without = Report.Frame(window, Frame, times: 150);
        report.Row("filling the town's tile, over two steps", filling, "two idle steps", Report.Median(() => game.Scene.Step(frames: 2), times: 30));
        report.Row("a step of the game and composing its picture", pass, "the same without points", Report.Median(Pass, times: 600));
        report.Row("garbage of that", $"{garbage} B");
        report.Row("a whole frame", withPoints, "the map without points", without);

        void Pass()
        {
            game.Scene.Step();
            map.ComposePicture();
        }

        void Frame()
        {
            game.Scene.Step();
            game.Loop.Draw(window.Picture, 0.02f);
        }
    }
}
