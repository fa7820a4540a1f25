/*
 * Compares the processor time of frames on a town map, on the same map with a settlement founded
 * in it, and on the turning fortune wheel, then notes memory over a series of visits to a
 * neighbour. Measure runs everything on one game, so each figure rests on the state the steps
 * before it left. Its local functions build on one another: Frame steps the scene and draws it,
 * WaitForLand and Settle repeat Frame until there is something steady to measure, and Best takes
 * the figure.
 */
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>A settlement with every building at its top level and the turning wheel, beside the town they stand in; and ten visits.</summary>
sealed class SettlementBench : IMeasurement
{
    private const int Visits = 10,
        Rounds = 5;
    private const float GoldenAngle = 2.39996f;

    public void Measure(Window window, Report report)
    {
        var world = new BuiltInWorld(seed: 7);
        var town = world.TownNear(TestGame.Meadow);
        using var game = new TestGame(window: window);
        game.SkipTutorials();
        game.LoadMap(town, world);
        // Taken before the settlement is founded, because the later rows are compared with this
        // figure.
        double onMap = MeasureFrame();

        game.FoundSettlement(town, world);
        WaitForLand();
        Fill(game);
        report.Row(
            $"processor time of a frame among {game.gameController.mapController.GetAllPOIs().Count} buildings",
            MeasureFrame(),
            "the map in that town",
            onMap
        );

        var wheel = game.Visit<FortuneWheelVC>(game.PointOf(BuildingId.SpinWheel));
        Settle();
        // Best is called directly here, since the 200 frames of Settle inside MeasureFrame would
        // use up part of the spin before it is timed.
        wheel.OnSpinButtonPressed();
        report.Row("  of a frame of the turning wheel", Best(), "the map in that town", onMap);
        game.gameController.navigationController.PopAllViewController();

        List<long> memory = [],
            ofProcess = [];
        for (int visit = 0; visit < Visits; visit++)
        {
            var neighbours = game.gameController.settlementsController;
            neighbours.Refresh();
            // Needs at least one cached settlement, as the index throws on an empty list.
            neighbours.Visit(new POI { settlementsInfoSaveData = neighbours.cachedSettlements[0] });
            game.Arrive();
            WaitForLand();
            game.gameController.RestartGame(returnToDefaultMode: true);
            game.FinishLoading();
            game.LoadMap(town, world);
            WaitForLand();
            // The forced collection leaves out garbage, so growth from visit to visit means that
            // something is still held. Shifting by 20 turns bytes into whole megabytes: 5,242,880
            // becomes 5.
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
            ofProcess.Add(Environment.WorkingSet >> 20);
        }
        report.Row($"managed memory after each of {Visits} visits", $"{memory[^1]} MB", string.Join(' ', memory));
        report.Row("  of the whole process", $"{ofProcess[^1]} MB", string.Join(' ', ofProcess));

        double MeasureFrame()
        {
            WaitForLand();
            Settle();
            return Best();
        }

        // The figures are taken minutes apart; in processor time, what other programs do meanwhile counts least.
        double Best() =>
            Enumerable
                .Range(0, Rounds)
                .Min(round =>
                {
                    // Counted in the callback, so the division stays right however often
                    // Report.Frame calls it.
                    int frames = 0;
                    var before = Environment.CpuUsage.TotalTime;
                    Report.Frame(
                        window,
                        () =>
                        {
                            frames++;
                            Frame();
                        },
                        times: 30
                    );
                    return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / frames;
                });

        // Long enough for all models to be made and to grow.
        void Settle() => Report.Frame(window, Frame, times: 200);

        void WaitForLand()
        {
            // There is no time limit: the loop ends only once nine active tiles have spawned their
            // points.
            while (game.gameController.mapController.activeTiles.Count(tile => tile.spawnedAllPois) < 9)
                Frame();
        }

        void Frame()
        {
            game.Scene.Step();
            game.Loop.Draw(window.Picture, 0.02f);
        }
    }

    /// <summary>As closely as they may stand, like the seeds of a sunflower.</summary>
    private static void Fill(TestGame game)
    {
        game.PointOf(BuildingId.TownHall).building!.level = 12;
        var wanted = game.Settlement.GetSettlementBuildingConfigs().SelectMany(config => Enumerable.Repeat(config, config.amountAllowed));
        foreach (var (index, config) in wanted.Index())
        {
            // The angle is about 137.5 degrees, so neighbours in the order never line up. The
            // square root keeps the density even, and the 3 keeps the centre free: index 1 stands
            // 34 from it, index 6 stands 51.
            var (sin, cos) = MathF.SinCos(index * GoldenAngle);
            float distance = 17 * MathF.Sqrt(index + 3);
            game.Raise((BuildingId)config.buildingId, config.topLevel, sin * distance, cos * distance).building!.targetId = index;
        }
    }
}
