using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>The last fifty-one creatures stand in a ring, their shiny twins in a second behind it. The camera turns in the middle.</summary>
public sealed class NewEnemiesCircle(GameController gameController) : Tool(gameController)
{
    private const int FirstCreature = 102,
        LastCreature = 152;
    private const float DegreesApart = 7.06f,
        LookDown = .2f;

    private readonly List<(Actor Actor, float Height)> cast = [];

    public Meadow Meadow { get; } = new(gameController.host);

    protected override void OnCreate()
    {
        gameController.host.StartsWithoutMap = true;

        var theme = gameController.mapController.GetMapThemeConfig(MapTheme.UpperworldGrass);
        // Whole radians never meet again, so they scatter evenly.
        for (int i = 0; i < 360; i++)
            Plant(theme.decorations, Towards(i) * RandomUtil.Range(150, 350), RandomUtil.Range(.9f, 1.1f));
        for (int i = 0; i < 1000; i++)
        {
            float distance = RandomUtil.Next(250) * MathF.Sqrt(RandomUtil.Range(0f, 1f));
            Plant(theme.smallDecorations, Towards(RandomUtil.Range(0, MathF.Tau)) * distance, RandomUtil.Range(.3f, .6f));
        }

        // After the plants, which would otherwise be modelled last of all.
        AddRing(SeasonalCollections.Normal, height: 10, turn: 0, radius: 100);
        AddRing(SeasonalCollections.Shiny, height: 15, turn: 180, radius: 135);
    }

    protected override IEnumerator<Wait> Play()
    {
        gameController.host.View = Meadow;
        for (float time = 0, turn = 0; ; time += Scene.Clock.FrameSeconds)
        {
            foreach (var (actor, height) in cast)
                if (actor.IsReady)
                    actor.Size = MapCreature.SizeFor(actor, height);

            turn += Scene.Clock.FrameSeconds * (MathF.Abs(MathF.Cos(time) * 10) + 20);
            var eye = Vector3.UnitY * (40 + MathF.Abs(2 * MathF.Sin(time / 2)));
            float viewAngle = float.DegreesToRadians(40 - MathF.Abs(MathF.Sin(time / 4) * 5));
            Meadow.Camera = new Camera(eye, eye + Towards(float.DegreesToRadians(turn)) - Vector3.UnitY * LookDown, viewAngle, 10, 600);
            yield return Wait.Frame;
        }
    }

    private void AddRing(int appearance, float height, float turn, float radius)
    {
        for (int id = FirstCreature; id <= LastCreature; id++)
        {
            var actor = gameController.enemyController.GetEnemyConfig((EnemyId)id)!.CreateActor(gameController.host.Figures, appearance);
            actor.Turn = id * DegreesApart + turn;
            actor.Place = -radius * Towards(float.DegreesToRadians(actor.Turn));
            actor.Time = RandomUtil.Range(0, Motions.Length(Motion.Idle));
            cast.Add((actor, height));
            Meadow.Actors.Add(actor);
        }
    }

    private void Plant(string[] choice, Vector3 place, float size)
    {
        var thing = Things.Find(choice[RandomUtil.Next(choice.Length)]);
        gameController.host.Graphics?.Things.Shape(thing);
        Meadow.Things.Add(new PlacedThing(thing, place, RandomUtil.Next(360), size));
    }

    private static Vector3 Towards(float radians) => new(MathF.Sin(radians), 0, MathF.Cos(radians));
}
