/*
 * Measures three lists, the bag, the album and the shop, with the bag as the yardstick for the
 * other two, and then counts the pixels the shop paints during a countdown. MeasureList opens a
 * screen through the function it is given and returns the times for opening, scrolling and
 * resting. The frames all go through Play, which advances the game loop and then draws it. All
 * parts share one game, so unlocked species and the screen left open carry over to the next step.
 */
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>The shop and the album beside the bag: opening, scrolling, and what it paints while nothing moves.</summary>
sealed class ShopBench : IMeasurement
{
    private const float FrameSeconds = 1 / 60f,
        ScrollStep = 30;
    private const int Frames = 200,
        ArmorTab = 2;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var hub = game.gameController;
        game.SkipTutorials();
        foreach (var piece in hub.inventoryController.GetItemTemplates(ItemCategory.Armor).Take(60))
            hub.inventoryController.Add(piece.id, 1);

        var bag = MeasureList(() => hub.navigationController.Present<InventoryVC>(screen => screen.tabIdx = ArmorTab).itemList);
        var catalogue = hub.enemyController.enemyConfigs;
        // The rounds add up: the first unlocks nothing, and the last passes the first 40 species
        // through again together with the rest.
        foreach (int owned in (int[])[0, 40, catalogue.Count])
        {
            foreach (var creature in catalogue.Take(owned))
                hub.enemyCollectController.UnlockedVariant(creature.id, SeasonalCollections.Shiny);
            var album = MeasureList(() => hub.navigationController.Present<SeasonalCollectionVC>().list);
            report.Row($"opening the album with {owned} species", album.Opening, "the bag", bag.Opening);
            report.Row("a frame while the album scrolls", album.Scrolling, "the bag", bag.Scrolling);
        }

        var shop = MeasureList(() => ShopVC.Open(hub).list);
        report.Row("opening, up to its first picture", shop.Opening, "the bag", bag.Opening);
        report.Row("a frame while it scrolls", shop.Scrolling, "the bag", bag.Scrolling);
        report.Row("a frame while it rests", shop.Resting, "the bag", bag.Resting);

        game.Health = 1;
        // Relies on the shop still being on top, where the last MeasureList call left it.
        game.Top<ShopVC>().SwitchTab((int)ShopSection.Health);
        Settle();
        long painted = 0;
        for (int i = 0; i < Frames; i++)
        {
            Play();
            painted += game.Host.Canvas.PaintedPixels;
        }
        // 200 frames of a sixtieth of a second make 3.33 seconds, so 1,000,000 painted pixels are
        // reported as 300000.
        report.Row(
            "pixels painted in a second of countdown",
            $"{painted / (Frames * FrameSeconds):0}",
            $"the window has {window.Picture.Width * window.Picture.Height}"
        );

        (double Opening, double Scrolling, double Resting) MeasureList(Func<ListView> open)
        {
            ListView list = null!;
            double opening = Report.Frame(
                window,
                () =>
                {
                    // Closing the screen of the round before makes each round a full opening. The
                    // list of the last round stays open for the scrolling below.
                    hub.navigationController.PopAllViewController();
                    list = open();
                    game.TopScreen!.SkipAppearing();
                    Play();
                },
                9
            );
            // The result of this first pass is dropped. It brings the rows into view once, so that
            // the timed pass does not include waiting for their pictures.
            Scroll();
            Settle();
            double scrolling = Scroll();
            Settle();
            return (opening, scrolling, Report.Frame(window, Play));

            double Scroll()
            {
                list.Offset = 0;
                return Report.Frame(
                    window,
                    () =>
                    {
                        list.Offset += ScrollStep;
                        Play();
                    },
                    Frames
                );
            }
        }

        void Settle()
        {
            // Plays at least 60 frames and then goes on until the sprites are settled, without an
            // upper limit.
            for (int i = 0; i < 60 || !game.Host.Sprites.IsSettled; i++)
                Report.Frame(window, Play, 1);
        }

        void Play()
        {
            game.Loop.Advance(FrameSeconds);
            game.Loop.Draw(window.Picture, FrameSeconds);
        }
    }
}
