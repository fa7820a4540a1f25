/*
 * Times the making of models, a picture and a scenery plan, and then the drawing of a stage that
 * fills up step by step. Each drawing row is compared with an earlier one: the bare place with an
 * empty frame, the full stage with that same empty frame, and the simulated room with the full
 * stage. The order therefore matters, as the figures entered for one row remain on the stage for
 * the later ones.
 */
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Bench;

/// <summary>Making models and places, taking pictures of them, and the stage of a fight without its rules.</summary>
sealed class StageBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        var figures = new FigureStore();
        var graphics = new Graphics(window, figures);
        var points = Things.Groups.First(group => group.Name == "Points").Rows;
        int next = 0;
        // Steps of seven spread the samples over the species: 0, 7, 14 and so on, wrapped at the
        // end of the list. The counter runs on into the next row, where the remainder again keeps
        // it in range.
        report.Row(
            "modelling a creature for a fight",
            $"{Report.Median(() => Species.All[next++ * 7 % Species.All.Length].Sculpt(FigureStore.Near), 21):0} ms",
            "on a worker, once"
        );
        report.Row(
            "modelling a point of interest",
            $"{Report.Median(() => points[next++ % points.Length].Sculpt(ThingRenderer.FromAfar), 21):0} ms",
            "on a worker, once"
        );
        report.Row(
            "a picture of a thing, 112 pixels",
            $"{Report.Median(() => graphics.ThingStudio.Take(points[0], 112).Dispose()):0.0} ms"
        );
        report.Row(
            "making a place",
            $"{Report.Median(() => _ = new SceneryPlan(StagePlace.Meadow, isNight: true, CameraPose.Duel), 3):0} ms",
            "on a worker"
        );

        using var stage = new BattleStage(graphics.Figures);
        stage.Show(new SceneryPlan(StagePlace.Meadow, isNight: true, CameraPose.Duel));
        double empty = Report.EmptyFrame(window);
        report.Row("a place", Report.Frame(window, Draw), "an empty frame", empty);

        var knight = new Hero(Race.Human, Male: true) { Main = (Weapon.Sword, 9) }.Wearing(Armour.Heavy, 8, cape: true);
        stage.Enter(figures.Person(knight, knight.Colour(new Palette())), Role.Hero);
        var wolf = stage.Enter(figures.Creature(0), Role.Opponent);
        stage.Enter(figures.Creature(3), Role.Companion);
        // Figures are made in the background, so without this wait the frames could be timed with
        // someone still missing.
        while (!figures.IsIdle)
            Thread.Sleep(5);
        double onStage = Report.Frame(window, Draw);
        report.Row("with hero, companion and opponent", onStage, "an empty frame", empty);

        using var room = new SimulatedRoom();
        var making = System.Diagnostics.Stopwatch.StartNew();
        // The call returns false until the room is ready, so the time runs up to and includes the
        // first picture drawn.
        SpinWait.SpinUntil(() => room.TryDrawPicture(window.Picture, room.Camera));
        report.Row("making the room", $"{making.ElapsedMilliseconds} ms", "on a worker, when it is first wanted");
        room.Look(new Vector2(0, 18));
        room.DetectsPlanes = true;
        // Moves the room's time on in one step, after detection is switched on, so that the planes
        // are there when the frame is timed.
        room.Update(SimulatedRoom.SecondsToFind);
        report.Row("the room with its planes marked", Report.Frame(window, DrawRoom), "the stage", onStage);
        room.DetectsPlanes = false;
        report.Row("a fight in the room", Report.Frame(window, DrawFightInRoom), "the stage", onStage);
        figures.Clear();

        void DrawRoom()
        {
            window.Picture.Clear();
            room.TryDrawPicture(window.Picture, room.Camera);
        }

        void DrawFightInRoom()
        {
            stage.Update(1 / 60f);
            stage.ShowInRoom(wolf, room.Camera, Vector3.Zero, -Vector3.UnitZ, PlacedObject.Scale);
            // Has to come before the stage is drawn, because it clears the picture and paints the
            // room that serves as the background.
            DrawRoom();
            stage.Draw(window.Picture);
            stage.DrawTexts(window.Picture);
        }

        void Draw()
        {
            stage.Update(1 / 60f);
            window.Picture.Clear();
            stage.Draw(window.Picture);
            stage.DrawTexts(window.Picture);
        }
    }
}
