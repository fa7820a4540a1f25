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
            $"{Report.Median(() => _ = new SceneryPlan(PlaceKind.Meadow, isNight: true, CameraPose.Duel), 3):0} ms",
            "on a worker"
        );

        using var stage = new BattleStage(graphics.Figures);
        stage.Show(new SceneryPlan(PlaceKind.Meadow, isNight: true, CameraPose.Duel));
        double empty = Report.EmptyFrame(window);
        report.Row("a place", Report.Frame(window, Draw), "an empty frame", empty);

        var knight = new Hero(Race.Human, Male: true) { Main = (Weapon.Sword, 9) }.Wearing(Armour.Heavy, 8, cape: true);
        stage.Enter(figures.Person(knight, knight.Colour(new Palette())), Role.Hero);
        stage.Enter(figures.Creature(0), Role.Opponent);
        stage.Enter(figures.Creature(3), Role.Companion);
        while (!figures.IsIdle)
            Thread.Sleep(5);
        report.Row("with hero, companion and opponent", Report.Frame(window, Draw), "an empty frame", empty);
        figures.Clear();

        void Draw()
        {
            stage.Update(1 / 60f);
            window.Picture.Clear();
            stage.Draw(window.Picture);
            stage.DrawTexts(window.Picture);
        }
    }
}
