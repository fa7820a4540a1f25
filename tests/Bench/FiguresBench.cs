/*
 * Measures the map's frame time with and without forty extra creatures, then the time to model a
 * hero afresh. Place builds the actors around the avatar, and a handler on the map's Drawing event
 * moves and adds them while isShown is set. Frame sets that flag before it times one step of the
 * game loop, so the two must stay in this order.
 */
using Vornhollow.Figures;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>What living figures add to a frame of the map, and how long a hero takes to change his looks.</summary>
sealed class FiguresBench : IMeasurement
{
    private const int Crowd = 40;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var map = game.LoadMap(tiles: new BuiltInWorld(seed: 1));
        var actors = Enumerable.Range(0, Crowd).Select(Place).ToList();
        var crowd = actors.ConvertAll(actor => new MapCreature(actor));
        bool isShown = false;
        // Stays subscribed throughout; only isShown decides whether the crowd costs anything in a
        // given frame.
        map.Drawing += picture =>
        {
            if (!isShown)
                return;
            foreach (var creature in crowd)
                creature.Update(map.avatar.Position, 1 / 60f);
            actors.ForEach(picture.Add);
        };
        // Runs at least 120 frames, and longer while figures are still being made, so that their
        // making does not count as drawing.
        for (int i = 0; i < 120 || !game.Host.Figures.IsIdle; i++)
            Frame(withCrowd: true);

        // Frame about, so that a busy moment of the machine hits both alike.
        var pairs = Enumerable.Range(0, 120).Select(_ => (Bare: Frame(withCrowd: false), Crowded: Frame(withCrowd: true))).ToList();
        // Takes the median of the differences within each pair, not the difference of two medians.
        double bare = pairs.Select(pair => pair.Bare).Order().ElementAt(pairs.Count / 2),
            added = pairs.Select(pair => pair.Crowded - pair.Bare).Order().ElementAt(pairs.Count / 2);
        report.Row($"{actors.Count(map.Picture.Actors.Contains)} more creatures in the picture add", added, "the map's frame", bare);

        var gear = CharacterGear.Of(game.gameController.inventoryController);
        // The lambda below assigns look anew, so each call models hair that is one step further
        // on.
        var look = game.gameController.characterController.look;
        report.Row(
            "modelling a hero with other hair",
            $"{Report.Median(() => new MapCharacterRoot(look = look.Step(LookFeature.Hair, 1), gear, false).Shape.Sculpt(), 9):0} ms",
            "on a worker, once"
        );

        Actor Place(int i)
        {
            var actor = game.gameController.enemyController.enemyConfigs[i * 3].CreateActor(game.Host.Figures, detail: FigureStore.Map);
            // Five in a row, 16 apart, rows 18 apart: i = 7 stands at x = 2 * 16 - 32 = 0, z = 1 *
            // 18 - 45 = -27.
            actor.Place = map.avatar.Position + new Vector3(i % 5 * 16 - 32, 0, i / 5 * 18 - 45);
            actor.Size = 7;
            return actor;
        }

        double Frame(bool withCrowd)
        {
            isShown = withCrowd;
            return Report.Frame(
                window,
                () =>
                {
                    game.Loop.Advance(1 / 60f);
                    game.Loop.Draw(window.Picture, 1 / 60f);
                },
                times: 1
            );
        }
    }
}
