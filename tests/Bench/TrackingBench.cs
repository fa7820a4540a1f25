/*
 * Measures the time and the garbage of searching for a tracked species on a map with nine loaded
 * tiles. The first part tracks a species that is not found, the second one that lives in a dungeon
 * the player has been moved to. Garbage gives the bytes allocated per call, and Measure starts and
 * stops the tracking around it, so the order of the rows decides what each of them contains.
 */
using Vornhollow.Game;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>What tracking costs at the equator, where nine tiles hold the most points.</summary>
sealed class TrackingBench : IMeasurement
{
    private const int Rounds = 2000;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame();
        var map = game.LoadMap(Coordinates.OfTile(17612, 16384));
        game.Scene.StepUntil(() => map.activeTiles.Count(tile => tile.spawnedAllPois) == 9);
        var (points, tracking) = (map.GetAllPOIs(), game.gameController.walletController.Tracking!);
        var places = points.FindAll(poi => poi.poiType is PoiType.Dungeon or PoiType.Cave);
        report.Note($"{points.Count} points, {places.Count} of them dungeons and caves");
        game.gameController.walletController.Add(Currency.TrackingTimeId, 9000);

        // A species that is nowhere makes the search ask every point.
        tracking.Start(game.gameController.enemyController.enemyConfigs.First(creature => creature.theme == MapTheme.Underworld).id, 0);
        double drawing = Report.Median(() => places.ForEach(place => place.GetCaveEnemyConfigs()));
        report.Row(
            "a search that finds nothing",
            Report.Median(() => tracking.FindClosest(), Rounds),
            "drawing those places anew",
            drawing
        );
        report.Row("garbage of that search", $"{Garbage(() => tracking.FindClosest())} B");
        tracking.Stop();

        var dungeon = places.First(place => place.IsDungeonPOI());
        game.GoTo(dungeon.position);
        // Needs a dungeon with at least three enemies, as the third is tracked.
        tracking.Start(dungeon.GetDungeonEnemyConfigs()[2].id, 0);
        game.Play(1);
        report.Row(
            $"garbage of a tick between searches, led to a {tracking.Target?.poiType}",
            $"{Garbage(() => tracking.Tick(0, foreground: true))} B"
        );
        // Taken while tracking still runs; the figure without it is taken in the row below, after
        // the stop and a further second of play.
        long with = Garbage(() => game.Host.Canvas.Advance(450, 975, 0));
        tracking.Stop();
        game.Play(1);
        report.Row(
            "garbage of the interface in such a frame",
            $"{with} B",
            $"without tracking {Garbage(() => game.Host.Canvas.Advance(450, 975, 0))} B"
        );
    }

    private static long Garbage(Action work)
    {
        // One call goes uncounted, so that what is allocated only the first time does not spoil
        // the average.
        work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Rounds; i++)
            work();
        // Counts this thread alone and rounds down: 1999 bytes over 2000 rounds give 0.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Rounds;
    }
}
