using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>Someone in a fight. He has weight: he runs up to strike, is thrown back when hit, and always ends where he stood.</summary>
public sealed class Fighter
{
    internal const float LeapSeconds = .7f;

    private const float Stiffness = 170,
        Damping = 17,
        TurnBriskness = 12;

    private static readonly Vector4 pale = new(.72f, .8f, 1, .35f);

    private readonly Vector3 spotOnStage;
    private readonly float turn,
        size;
    private Vector3 home,
        thrown,
        thrownSpeed,
        rest,
        run,
        leapStart;
    private float runTime = float.PositiveInfinity,
        leapTime = float.PositiveInfinity,
        leapSize,
        impact,
        length,
        shiver,
        fearTime,
        cheerTime = -1,
        cheerTurn;

    internal Fighter(Actor actor, Role role, Vector3 home, Vector3 lookAt, float size)
    {
        Actor = actor;
        Role = role;
        this.home = home;
        this.size = size;
        spotOnStage = home;
        turn = Towards(lookAt);
        actor.Place = home;
        actor.Turn = turn;
        actor.Size = size;
    }

    public Actor Actor { get; }
    public Role Role { get; }

    /// <summary>Times as fast as usual.</summary>
    public float Pace { get; set; } = 1;

    public bool IsDown { get; internal set; }

    /// <summary>He cowers and trembles. A companion turns pale and his back to the opponent.</summary>
    public bool IsScared
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Role != Role.Companion)
                return;
            Actor.Turn = RestingTurn;
            Actor.Tint = value ? pale : default;
        }
    }

    /// <summary>In metres, with everything on the head.</summary>
    public float Height => (Actor.IsReady ? Actor.Figure.Shape.Max.Y : 1.4f) * size;

    /// <summary>The middle of the body, where blows land.</summary>
    public Vector3 Heart => Actor.Place + new Vector3(0, Height * .52f, 0);

    /// <summary>Above the head and clear of the timing rings, for bars and names. It stays when the body is thrown about.</summary>
    public Vector3 Crown => home + new Vector3(0, MathF.Max(Height + (Actor.Hat == null ? .12f : .36f), Height * .52f + .9f), 0);

    public Vector3 Head => home + new Vector3(0, Height, 0);

    internal bool IsCheering => cheerTime >= 0;

    /// <summary>On the player's side of a fight in his room.</summary>
    internal bool IsUnseen { get; private set; }

    internal Vector3 Home => home;

    private float RestingTurn => IsScared && Role == Role.Companion ? turn + 165 : turn;

    internal float Towards(Vector3 place) => MathF.Atan2(place.X - home.X, place.Z - home.Z) * 180 / MathF.PI;

    /// <summary>Where a hand was in the last picture. Whoever has none casts from the mouth, as if he held a wand just under it.</summary>
    internal Matrix4x4 Find(Socket hand) =>
        IsUnseen ? Matrix4x4.CreateTranslation(Heart)
        : Actor.Figure.Shape.Sockets.ContainsKey(hand) ? Actor.Find(hand)
        : Matrix4x4.CreateTranslation(0, -.55f, .35f) * Actor.Find(Socket.Crown);

    internal void Face(Vector3 place) => Actor.Turn = Towards(place);

    /// <summary>He is not drawn, and all that he does and suffers happens at this point.</summary>
    internal void HideAt(Vector3 heart)
    {
        IsUnseen = true;
        Actor.Place = home = heart - new Vector3(0, Height * .52f, 0);
    }

    internal void ReturnToStage()
    {
        IsUnseen = false;
        Actor.Place = home = spotOnStage;
        Actor.Turn = RestingTurn;
    }

    /// <summary>Runs so far during an attack, is there at the impact and back at the end.</summary>
    internal void RunUp(Vector3 way, Motion attack)
    {
        run = way;
        runTime = 0;
        impact = Motions.Impact(attack);
        length = Motions.Length(attack);
    }

    /// <summary>A blow throws him, in metres a second.</summary>
    internal void Throw(Vector3 speed) => thrownSpeed += speed;

    /// <summary>He will not stand where he stood again.</summary>
    internal void ThrowDown(Vector3 way) => rest = way;

    /// <summary>He comes to his place through the air, and grows to his size on the way.</summary>
    internal void Leap(Vector3 from, float sizeThere)
    {
        leapStart = from - home;
        leapSize = sizeThere;
        leapTime = 0;
    }

    internal void Shiver(float metres) => shiver = metres;

    /// <summary>Turns to someone and holds his weapon up, with little leaps. Whatever has turned him pale is over.</summary>
    internal void Cheer(Vector3 to)
    {
        cheerTurn = Towards(to);
        Actor.Tint = default;
        Actor.Play(Motion.AirStrike);
        cheerTime = 0;
    }

    /// <summary>For a picture of the victory that is taken before he has turned.</summary>
    internal void EndTurn()
    {
        if (IsCheering)
            Actor.Turn = cheerTurn;
    }

    internal void Update(float seconds)
    {
        shiver = 0; // time goes on, and the next blow may be another's
        seconds *= Pace;
        Actor.Update(seconds);
        runTime += seconds;
        // In small steps, or the spring would burst on a slow computer.
        for (float left = seconds; left > 0; left -= .01f)
        {
            float step = MathF.Min(left, .01f);
            thrownSpeed -= ((thrown - rest) * Stiffness + thrownSpeed * Damping) * step;
            thrown += thrownSpeed * step;
        }
        if ((thrown - rest).LengthSquared() < 1e-6f && thrownSpeed.LengthSquared() < 1e-4f)
        {
            thrown = rest;
            thrownSpeed = default;
        }
        Actor.Place = home + thrown + run * RunShare();
        if (leapTime < LeapSeconds)
            Fly(MathF.Min(1, (leapTime += seconds) / LeapSeconds));
        if (cheerTime < 0)
        {
            if (IsScared)
                Cower(seconds);
            return;
        }
        // Early in the wind-up the weapon points straight up.
        cheerTime += seconds;
        Actor.TurnTowards(cheerTurn, 1 - MathF.Exp(-TurnBriskness * seconds));
        Actor.Time = MathF.Min(cheerTime, .18f);
        Actor.Place += new Vector3(0, MathF.Abs(MathF.Sin(cheerTime * 5)) * .13f * MathF.Max(0, 1 - cheerTime * .35f), 0);
    }

    /// <summary>While time stands still only a tremble goes through the body.</summary>
    internal void Tremble(int frame)
    {
        if (shiver == 0)
            return;
        Actor.Place = home + thrown + run * RunShare() + new Vector3(frame % 2 == 0 ? shiver : -shiver, 0, 0);
    }

    private void Fly(float share)
    {
        Actor.Place += leapStart * (1 - share) + new Vector3(0, 4.5f * share * (1 - share), 0);
        Actor.Size = float.Lerp(leapSize, size, share);
    }

    /// <summary>Arms before the face and trembling, with a look up now and then to see whether it is over.</summary>
    private void Cower(float seconds)
    {
        const float Cycle = 3.2f,
            Hidden = 2.2f,
            ArmsUp = .25f;
        bool wasHiding = fearTime % Cycle < Hidden;
        fearTime += seconds;
        if (fearTime % Cycle >= Hidden)
            return;
        if (!wasHiding || Actor.Motion != Motion.Block)
            Actor.Play(Motion.Block);
        Actor.Time = MathF.Min(Actor.Time, ArmsUp);
        Actor.Place += new Vector3(MathF.Sin(fearTime * 42) * .012f, 0, 0);
    }

    /// <summary>A step back to draw out, a rush to the target, a moment there, and home.</summary>
    private float RunShare()
    {
        float start = impact * .62f,
            leave = impact + .2f;
        if (runTime >= length)
            return 0;
        if (runTime < start)
            return -.12f * Motions.Ease(runTime / start);
        if (runTime < impact)
            return -.12f + 1.12f * MathF.Pow((runTime - start) / (impact - start), 1.6f);
        return runTime < leave ? 1 : 1 - Motions.Ease((runTime - leave) / (length - leave));
    }
}
