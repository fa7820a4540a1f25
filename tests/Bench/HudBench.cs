/*
 * Times the HUD's canvas without the game's world: at rest, then with its counters running, both
 * against an empty frame. Refresh updates the canvas alone, while Draw also clears the picture and
 * lays the canvas over it. Comparing the two tells the HUD's own work from the cost of showing it.
 */
namespace Vornhollow.Bench;

/// <summary>The HUD over nothing: standing still, and with all its counters counting.</summary>
sealed class HudBench : IMeasurement
{
    private const float FrameSeconds = 1 / 60f;
    private const int Frames = 240;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var (hub, canvas) = (game.gameController, game.Host.Canvas);
        hub.characterController.wasCharacterSetup = true;
        double empty = Report.EmptyFrame(window);

        report.Row("a frame with the still HUD", Report.Frame(window, Draw, Frames), "an empty frame", empty);
        // Asked only after frames have been drawn; a hidden HUD would give good figures that mean
        // nothing.
        if (!hub.hudVC.defaultHudNode.Active)
            throw new InvalidOperationException("The HUD is not shown");
        // Counts what this thread allocates, so work on other threads is not included.
        long bytes = GC.GetAllocatedBytesForCurrentThread(),
            pixels = 0;
        for (int i = 0; i < Frames; i++)
        {
            Refresh();
            pixels += canvas.PaintedPixels;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Times 60 refreshes at once, as one is very short. The row divides again: 3 ms for 60 is
        // 3 / 60 * 1000 = 50 µs each.
        double second = Report.Median(() =>
        {
            for (int i = 0; i < 60; i++)
                Refresh();
        });
        report.Row(
            "  its own work, without laying it over the picture",
            $"{second / 60 * 1000:0.0} µs",
            $"{pixels / Frames} pixels painted, {bytes / Frames} bytes of garbage a frame"
        );

        int frame = 0;
        report.Row(
            "four counters counting, with their bursts",
            Report.Frame(
                window,
                () =>
                {
                    // Pays in again every 40 frames, two thirds of a second at this frame length,
                    // to set the counters going anew.
                    if (frame++ % 40 == 0)
                        for (int id = 0; id <= Currency.ManaId; id++)
                            hub.walletController.Add(id, 100);
                    Draw();
                },
                Frames
            ),
            "an empty frame",
            empty
        );

        void Refresh() => canvas.Refresh(window.Picture.Width, window.Picture.Height, FrameSeconds);

        void Draw()
        {
            Refresh();
            window.Picture.Clear();
            canvas.DrawOnto(window.Picture);
        }
    }
}
