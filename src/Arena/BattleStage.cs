using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>
/// Shows a fight. It knows no rules: it is told who attacks whom and what comes of it, gives that weight, and answers
/// when a blow lands. Everyone stands where his <see cref="Role"/> puts him.
/// </summary>
public sealed partial class BattleStage : IDisposable
{
    private readonly FigureRenderer figures;
    private readonly Scenery scenery = new();
    private readonly StageCamera camera = new();
    private readonly Veil veil = new();
    private readonly Specks specks = new();
    private readonly Trails trails = new();
    private readonly Captions captions = new();
    private readonly Impacts impacts;
    private readonly Feats feats;
    private readonly List<Fighter> fighters = [];
    private readonly List<Actor> actors = [];
    private readonly List<(float Time, Action Act)> plans = [];
    private SceneryPlan? place;
    private Light? light;
    private DriftingSpecks? drifting;
    private float time,
        pictureTime,
        hitStop,
        slowness;
    private int frame;

    public BattleStage(FigureRenderer figures)
    {
        this.figures = figures;
        impacts = new Impacts(specks);
        feats = new Feats(specks);
    }

    /// <summary>The rings over the opponent who is aimed at.</summary>
    public TimingCircle Timing { get; } = new();

    /// <summary>The player aims: opens the rings over his target.</summary>
    public void Aim(Fighter at, Weapon weapon)
    {
        Timing.Place = at.Heart;
        Timing.Open(weapon.Timing());
    }

    public IReadOnlyList<Fighter> Fighters => fighters;

    /// <summary>What the picture is taken with when nothing shakes it: interface panels stand by it and keep still.</summary>
    public Camera RestingCamera => visit?.ToStage(visit.Eye) ?? camera.Pose.Camera;

    /// <summary>The player may do without the figures' shadows.</summary>
    public bool HasShadows { get; set; } = true;

    /// <summary>Hears what there is to hear, and from which side: -1 left, 1 right.</summary>
    public Action<BattleSound, float> Sounded { get; set; } = (_, _) => { };

    /// <summary>An empty stage in a new place.</summary>
    /// <param name="weather">Of the land around it. Under the ground there is none.</param>
    public void Show(SceneryPlan plan, StageWeather weather = default)
    {
        Clear();
        place = plan;
        if (!plan.Place.HasNight)
            weather = default;
        light = weather.Over(plan.Light);
        scenery.Show(plan, light);
        camera.Reset(plan.Pose);
        impacts.Eye = plan.Pose.Position;
        drifting = new DriftingSpecks(plan, specks, weather);
    }

    /// <summary>Lets go of everybody and of the place. Nothing may be drawn until the next is shown.</summary>
    public void Clear()
    {
        place = null;
        light = null;
        drifting = null;
        visit = null;
        scenery.Clear();
        fighters.Clear();
        actors.Clear();
        plans.Clear();
        blows.Clear();
        missiles.Clear();
        swings.Clear();
        ClearEffects();
        Timing.Close();
        // Anew with each fight: after hours, the steps of such a clock would be as coarse as the frames.
        time = pictureTime = 0;
        hitStop = 0;
        slowness = 0;
    }

    /// <summary>Takes his place. His figure must be ready, because its height decides how large he is shown.</summary>
    /// <param name="index">Which of the two opponents, which of the seven helpers, which tower.</param>
    public Fighter Enter(Actor actor, Role role, int index = 0)
    {
        var pose = place?.Pose ?? throw new InvalidOperationException("There is no place yet: Show one first");
        var spot = role == Role.Waiting ? place.Towers[index] : Standing.Find(role, index, pose);
        var lookAt = role is Role.Hero or Role.Companion or Role.Helper
            ? Standing.Find(Role.Opponent, 0, pose)
            : Standing.Find(Role.Hero, 0, pose);
        float size = Standing.SizeOf(actor, role, pose);
        var fighter = new Fighter(
            actor,
            role,
            role == Role.Opponent ? Standing.KeepInPicture(spot, lookAt, actor, size, pose) : spot,
            lookAt,
            size
        )
        {
            IsScared = role == Role.Stranger,
        };
        fighters.Add(fighter);
        actors.Add(actor);
        return fighter;
    }

    public void Leave(Fighter fighter)
    {
        fighters.Remove(fighter);
        actors.Remove(fighter.Actor);
    }

    /// <summary>Lets time pass: a hit-stop holds the fighters still for a moment, and a great blow is followed by slow motion.</summary>
    public void Update(float seconds)
    {
        frame++;
        pictureTime += seconds;
        camera.Update(seconds);
        veil.Update(seconds);
        captions.Update(seconds);
        Timing.Update(seconds);

        float still = MathF.Min(hitStop, seconds);
        hitStop -= still;
        foreach (var fighter in fighters)
            if (still > 0)
                fighter.Tremble(frame);
        float passed = seconds - still;
        if (slowness > 0)
        {
            slowness -= seconds;
            passed *= .3f;
        }
        time += passed;
        specks.Update(passed + still * .2f);
        trails.Update(passed);
        if (visit == null)
            drifting?.Update(passed);
        if (passed == 0)
            return;
        foreach (var fighter in fighters)
            fighter.Update(passed);
        for (int i = 0; i < plans.Count; i++)
        {
            if (plans[i].Time > time)
                continue;
            var act = plans[i].Act;
            plans.RemoveAt(i--);
            act();
        }
        FollowBlows(passed);
    }

    public void Draw(RenderTarget target)
    {
        drifting?.SpreadOver(target.Width / (float)target.Height);
        // Nothing shakes a camera that the player holds himself.
        var view = visit == null ? camera.Camera : RestingCamera;
        DrawScene(target, view);
        Timing.Draw(target, view, isCentred: visit != null);
    }

    /// <summary>Numbers and grades, which belong over the interface.</summary>
    public void DrawTexts(RenderTarget target) => captions.Draw(target, RestingCamera);

    public void Dispose()
    {
        scenery.Dispose();
        specks.Dispose();
        trails.Dispose();
        captions.Dispose();
        veil.Dispose();
        Timing.Dispose();
    }

    private void DrawScene(RenderTarget target, in Camera view)
    {
        if (visit != null)
        {
            DrawInRoom(target, view);
            return;
        }
        // From behind the camera even when the moon stands before it: figures must read.
        figures.Sun = Light.HighSun;
        figures.Light = Vector3.One;
        scenery.Draw(target, view, pictureTime);
        figures.Draw(target, view, actors, withShadows: HasShadows);
        scenery.DrawSky(target, view, pictureTime);
        FollowWeapons();
        MarkHero();
        veil.Draw(target, light?.Veil ?? default);
        trails.Draw(target, view);
        specks.Draw(target, view);
    }

    /// <summary>In time of the fight, which stands still with it.</summary>
    private void After(float seconds, Action act) => plans.Add((time + seconds, act));

    private void Sound(BattleSound sound, Vector3 at)
    {
        var seen = Vector4.Transform(new Vector4(at, 1), camera.Camera.ViewProjection(CameraPose.HalfWidth / CameraPose.HalfHeight));
        Sounded(sound, Math.Clamp(seen.X / MathF.Max(seen.W, .1f), -1, 1) * .6f);
    }
}
