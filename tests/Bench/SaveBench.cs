/*
 * Times gathering, saving, restarting and creating a game, each beside a plain write of the same
 * save's bytes, so that the figures can be read against the speed of the disk.
 */
namespace Vornhollow.Bench;

/// <summary>What saving and loading cost.</summary>
sealed class SaveBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.inventoryController.LoadDemonstrationKit();
        byte[] bytes = System.Text.Encoding.UTF8.GetBytes(hub.GatherSaveGame().ToJson());
        // The flush to disk makes this wait for the device; without it the baseline would be only
        // a copy into the system's cache.
        double disk = Report.Median(() =>
        {
            using var file = File.Create(Path.Combine(game.Host.DataFolder, "plain"));
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        });
        // Gathers the data only, with neither JSON nor file.
        report.Row(
            $"a save of {bytes.Length / 1024} KB: the frame's share",
            Report.Median(() => hub.GatherSaveGame()),
            "a plain write",
            disk
        );
        report.Row("the same, until it is on the disk", Report.Median(() => hub.Save(async: false)), "a plain write", disk);
        report.Row("restart without the map", Report.Median(game.Restart, times: 15), "a plain write", disk);
        report.Row("a new game for a test", Report.Median(() => new TestGame().Dispose(), times: 15), "a plain write", disk);
    }
}
