using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

/// <summary>A knight against a wolf on the meadow, in a window that needs no screen.</summary>
[SetUpFixture]
public class TestStage
{
    private const float Frame = 1 / 60f;

    private static readonly FigureStore figures = new();
    private static Window window = null!;
    private static BattleStage stage = null!;

    public static SceneryPlan Meadow { get; private set; } = null!;
    public static Fighter Knight { get; private set; } = null!;
    public static Fighter Wolf { get; private set; } = null!;

    [OneTimeSetUp]
    public void Open()
    {
        window = new Window("Tests", 90, 195, isVisible: false);
        stage = new BattleStage(new FigureRenderer());
        Meadow = new SceneryPlan(StagePlace.Meadow, isNight: false, CameraPose.Duel);
    }

    [OneTimeTearDown]
    public void Close()
    {
        stage.Dispose();
        window.Dispose();
    }

    public static BattleStage BeginFight()
    {
        stage.Show(Meadow);
        Knight = stage.Enter(
            Ready(figures.Person(new Hero(Race.Human, true) { Main = (Weapon.Sword, 1) }, new Palette(), FigureStore.Map)),
            Role.Hero
        );
        Wolf = stage.Enter(Ready(figures.Creature(0, detail: FigureStore.Map)), Role.Opponent);
        Step(.1f);
        return stage;
    }

    /// <summary>Plays on for so long, picture by picture.</summary>
    public static void Step(float seconds) => StepUntil(() => (seconds -= Frame) < Frame / 2);

    /// <returns>The seconds it took.</returns>
    public static float StepUntil(Func<bool> isTrue)
    {
        for (int frames = 1; ; frames++)
        {
            window.NextFrame();
            stage.Update(Frame);
            window.Picture.Clear();
            stage.Draw(window.Picture);
            if (isTrue())
                return frames * Frame;
            Assert.That(frames, Is.LessThan(600), "It does not happen");
        }
    }

    /// <summary>A reaper with his scythe, a long one, in his right hand.</summary>
    public static Actor MakeReaper() => Ready(figures.Creature(66, detail: FigureStore.Map));

    private static Actor Ready(Actor actor)
    {
        _ = actor.Figure.Shape;
        return actor;
    }
}
