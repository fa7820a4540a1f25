using SkiaSharp;

namespace Vornhollow.Game.Tests;

public class PaintingTests
{
    private const int ArmorTab = 2;

    [Test]
    public void PaintingOnlyWhatChangedLeavesNoTraces()
    {
        using var game = new TestGame();
        var (hub, canvas, (width, height)) = (game.gameController, game.Host.Canvas, game.Host.ScreenSize);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        game.SkipTutorials();
        game.LoadEmptyMap();
        hub.inventoryController.LoadDemonstrationKit();
        game.Play(1);
        Paint();

        Play(
            frames: 12,
            i =>
            {
                if (i == 0)
                    hub.hudVC.ShowNotInRangeBanner(game.PutPoint(PoiType.Chest, distance: 300));
                if (i == 2)
                    hub.progressController.AddExperience(20);
                if (i == 5)
                    hub.hudVC.questsButton.Play("pulse");
                game.Earn(i * i * 911);
                hub.mapController.orbitCamera.Turn(.2f);
            }
        );
        Assert.That(CountTraces(), Is.Zero, "the HUD");

        // A screen that grows into view needs a graphics card.
        var bag = ResourcesUtil.LoadGUI<InventoryVC>(hub);
        bag.tabIdx = ArmorTab;
        hub.navigationController.PresentViewController(bag, animated: false);
        Play(frames: 12, i => bag.itemList.Offset = i * 37);
        Assert.That(bag.itemList.Offset, Is.Positive);
        Assert.That(CountTraces(), Is.Zero, "the bag");

        bag.Close();
        Play(frames: 3, _ => { });
        Assert.That(CountTraces(), Is.Zero, "the HUD after the bag");

        hub.hudVC.questsButton.StopPlaying();
        game.Play(10);
        canvas.RepaintArea.Clear();
        game.Scene.Step();
        Assert.That(canvas.RepaintArea.Parts, Is.Empty, "a still interface paints nothing");

        void Play(int frames, Action<int> change)
        {
            for (int i = 0; i < frames; i++)
            {
                change(i);
                game.Scene.Step(seconds: .05);
                Paint();
            }
        }

        void Paint()
        {
            foreach (var part in canvas.RepaintArea.Parts)
            {
                surface.Canvas.Save();
                surface.Canvas.ClipRect(part);
                surface.Canvas.Clear();
                canvas.DrawScaled(surface.Canvas);
                surface.Canvas.Restore();
            }
            canvas.RepaintArea.Clear();
        }

        int CountTraces()
        {
            byte[] inSteps = surface.PeekPixels().GetPixelSpan().ToArray();
            canvas.RepaintAll();
            Paint();
            byte[] atOnce = surface.PeekPixels().GetPixelSpan().ToArray();
            Assert.That(atOnce.Any(value => value > 0), "nothing is painted at all");
            return inSteps.Zip(atOnce).Count(pair => Math.Abs(pair.First - pair.Second) > 2);
        }
    }
}
