using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Five seconds of the game's own creatures, in the place of an advertisement.</summary>
public class CreatureVideo : Cover
{
    public const int SceneCount = 3;

    private const float Length = 5,
        SecondsForModels = 3,
        GuestHeight = 1.5f;
    private const int MostParts = 3;

    public VideoStage stage = null!;
    public Label countdownText = null!;
    public Ring countdownRing = null!;
    public Button closeButton = null!;

    private readonly List<(float Time, Action Happen)> cues = [];
    private Action<float>? move;
    private Action<bool>? ended;
    private float time;

    /// <summary>Creatures that the player meets and likes. They take the parts in place of the usual cast.</summary>
    public List<EnemyId> Guests { get; private set; } = [];

    /// <param name="suitsPlayer">With his consent only.</param>
    /// <param name="ended">Hears whether it was watched to its end.</param>
    public void Setup(int scene, bool suitsPlayer, Action<bool>? ended)
    {
        if (suitsPlayer)
            Guests = [.. gameController.enemyCollectController.GetFamiliar().Take(MostParts)];
        this.ended = ended;
        stage.camera = new Camera(new Vector3(0, 3.6f, -10.8f), new Vector3(0, 1.5f, 0), ViewAngle: .8f);
        if (gameController.host.Graphics != null)
            ((Action[])[Chase, Duel, Dance])[scene]();
    }

    public override void OnCloseButtonPressed() => End(wasWatched: false);

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    protected override void Update(float seconds)
    {
        if (stage.Age > SecondsForModels || stage.actors.TrueForAll(actor => actor.IsReady))
            time += seconds;
        foreach (var guest in stage.actors.Take(Guests.Count))
            if (guest.IsReady)
                guest.Size = MapCreature.SizeFor(guest, GuestHeight);
        countdownText.Text = $"{MathF.Ceiling(Length - time)}";
        countdownRing.Sweep = 360 * Math.Max(0, 1 - time / Length);
        move?.Invoke(time);
        for (; cues.Count > 0 && cues[0].Time <= time; cues.RemoveAt(0))
            cues[0].Happen();
        if (time >= Length)
            End(wasWatched: true);
    }

    private void End(bool wasWatched)
    {
        if (TryLeave())
            ended?.Invoke(wasWatched);
    }

    /// <summary>A goblin is hunted round a chest by a wolf, and the wolf by a bee.</summary>
    private void Chase()
    {
        Dress(MapTheme.UpperworldGrass, "Oak", "Bush");
        stage.Add(Diorama.Place("Box of coins", Vector3.Zero, 1.1f, aside: 20));
        Actor[] runners = [Enter(EnemyId.TreasureGoblin), Enter(EnemyId.ForestWolf), Enter(EnemyId.MonsterBee)];
        move = now =>
        {
            foreach (var (i, runner) in runners.Index())
            {
                var (sin, cos) = MathF.SinCos(now * 2 - i * 2 + 4);
                runner.Place = new Vector3(sin * 1.25f, 0, cos * 2.2f);
                runner.Turn = Actor.HeadingOf(new Vector3(cos * 1.25f, 0, -sin * 2.2f));
                runner.Keep(Motion.Run);
            }
        };
    }

    /// <summary>A bunny gets the better of a yeti.</summary>
    private void Duel()
    {
        Dress(MapTheme.UpperworldSnow, "Snowy fir", "Ice crystals");
        var (bunny, yeti) = (Enter(EnemyId.SnowBunny), Enter(EnemyId.Yeti));
        bunny.Place = new Vector3(-1, 0, -1.4f);
        bunny.Turn = 80;
        yeti.Place = new Vector3(.7f, 0, 0);
        yeti.Turn = 230;
        Blow(.4f, yeti, Motion.Attack1, bunny, Motion.Block);
        Blow(1.6f, bunny, Motion.Attack1, yeti, Motion.Hit);
        Blow(2.7f, bunny, Motion.Attack2, yeti, Motion.Die);
        move = now =>
        {
            if (now > 4)
                (bunny.Turn, bunny.Place) = (180, bunny.Place with { Y = Hop(now - 4) });
        };

        void Blow(float at, Actor striker, Motion blow, Actor struck, Motion answer)
        {
            cues.Add((at, () => striker.Play(blow)));
            cues.Add((at + Motions.Impact(blow), () => struck.Play(answer)));
        }
    }

    /// <summary>Three desert dwellers hop and spin in turn.</summary>
    private void Dance()
    {
        Dress(MapTheme.UpperworldDesert, "Palm", "Cactus");
        Actor[] dancers = [Enter(EnemyId.PinkFrog), Enter(EnemyId.MummyMan), Enter(EnemyId.SmallDinosaur)];
        move = now =>
        {
            foreach (var (i, dancer) in dancers.Index())
            {
                dancer.Place = new Vector3((i - 1) * 1.05f, Hop(now + i * .17f), i == 1 ? .8f : -1.3f);
                dancer.Turn = 180 + 360 * Math.Clamp(now - .6f - i * 1.3f, 0, 1) + 18 * MathF.Sin(now * MathF.Tau);
            }
        };
    }

    private static float Hop(float seconds) => .35f * MathF.Abs(MathF.Sin(seconds * MathF.Tau));

    private void Dress(MapTheme theme, string tree, string shrub)
    {
        stage.ShowLand(theme);
        stage.Add(Diorama.Place(tree, new Vector3(-2.2f, 0, 5), 2.2f));
        stage.Add(Diorama.Place(tree, new Vector3(2.6f, 0, 7), 2, aside: 70));
        stage.Add(Diorama.Place(shrub, new Vector3(2.1f, 0, 3.6f), 1.1f));
        stage.Add(Diorama.Place(shrub, new Vector3(-1.4f, 0, -3.6f), .6f, aside: 40));
    }

    private Actor Enter(EnemyId usual)
    {
        int part = stage.actors.Count;
        stage.actors.Add(gameController.host.Figures.Creature((int)(part < Guests.Count ? Guests[part] : usual)));
        return stage.actors[^1];
    }

    [Sample]
    private void TheChase() => Setup(0, suitsPlayer: false, null);

    [Sample]
    private void TheDuel() => Setup(1, suitsPlayer: false, null);

    [Sample]
    private void WithGuests()
    {
        foreach (var (i, id) in ((EnemyId[])[EnemyId.Yeti, EnemyId.PinkFrog, EnemyId.MonsterBee]).Index())
            gameController.enemyCollectController.Add(id, 3 - i);
        Setup(2, suitsPlayer: true, null);
    }

    [Sample]
    private void TheDance() => Setup(2, suitsPlayer: false, null);
}

/// <summary>A living picture without a frame.</summary>
public class VideoStage : Diorama;
