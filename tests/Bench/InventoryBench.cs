/*
 * Compares a bag of 2,000 pieces with one of 20, each in a game of its own. MeasureWith fills the
 * bag, opens the armour list several times, and then uses the screen left open by the last opening
 * for resting and scrolling. The first scroll must come before the pictures have settled and the
 * second after, or the two could not be told apart.
 */
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A hoarder's bag: opening its longest list, scrolling through it, and what it costs every frame of the game.</summary>
sealed class InventoryBench : IMeasurement
{
    private const int Hoard = 2000,
        Handful = 20,
        ArmorTab = 2;
    private const float FrameSeconds = 1 / 60f,
        ScrollStep = 40;

    public void Measure(Window window, Report report)
    {
        var (few, many) = (MeasureWith(Handful, window), MeasureWith(Hoard, window));
        report.Row("opening a list of 2,000 pieces, up to its first picture", many.Opening, "20 pieces", few.Opening);
        report.Row("a frame while it scrolls", many.Scrolling, "a frame while it rests", many.Resting);
        report.Row("  the first time, while pictures are taken", many.FirstScrolling, "a frame while it rests", many.Resting);
        report.Row("the wallet's look at health and mana", many.Caps, "20 pieces", few.Caps);
    }

    private static (double Opening, double Resting, double FirstScrolling, double Scrolling, double Caps) MeasureWith(
        int pieces,
        Window window
    )
    {
        using var game = new TestGame(window: window);
        var hub = game.gameController;
        var armor = hub.inventoryController.GetItemTemplates(ItemCategory.Armor);
        // Steps through the templates by sevens, so that neighbours differ: with 12 templates the
        // order is 0, 7, 2, 9, 4, 11 and so on.
        for (int i = 0; i < pieces; i++)
            hub.inventoryController.Add(armor[i * 7 % armor.Count].id, 1);
        // Done before the screen opens, so that its tutorial does not take part in the timing.
        hub.tutorialController.SetState(TutorialId.InventoryVc, TutorialDialogState.Completed);

        InventoryVC? bag = null;
        double opening = Report.Frame(
            window,
            () =>
            {
                // There is nothing to close the first time; later runs include closing the screen
                // before.
                bag?.Close();
                bag = ResourcesUtil.LoadGUI<InventoryVC>(hub);
                bag.tabIdx = ArmorTab;
                hub.navigationController.PresentViewController(bag, animated: false);
                Play();
            },
            9
        );
        // Pictures still being made would burden the resting frames.
        while (!game.Host.Sprites.IsSettled)
            Report.Frame(window, Play, 1);

        double resting = Report.Frame(window, Play);
        double firstScrolling = Scroll();
        // Scrolling has asked for pictures of further rows; these are finished before the second
        // pass.
        while (!game.Host.Sprites.IsSettled)
            Report.Frame(window, Play, 1);
        // The values of a tuple are worked out from left to right, so the second scroll ends
        // before the wallet is timed.
        return (opening, resting, firstScrolling, Scroll(), Report.Median(hub.walletController.RefreshAppearanceCaps));

        double Scroll()
        {
            // Both passes begin at the top and so cover the same rows: 200 steps of 40.
            bag!.itemList.Offset = 0;
            return Report.Frame(
                window,
                () =>
                {
                    bag.itemList.Offset += ScrollStep;
                    Play();
                },
                200
            );
        }

        void Play()
        {
            game.Loop.Advance(FrameSeconds);
            game.Loop.Draw(window.Picture, FrameSeconds);
        }
    }
}
