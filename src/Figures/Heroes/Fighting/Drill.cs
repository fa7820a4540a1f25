namespace Vornhollow.Figures;

/// <summary>
/// The stances of one battle set, and the way from one to the next. Attacks count in beats, so that they fit the times of
/// <see cref="Motions"/>: 0 is the start, 1 the moment the blow lands or the shot leaves, 2 the end.
/// </summary>
sealed partial record Drill(Stance Rest, Stance Back, Stance Hit, Stance Raised, Stance Down, Stance Guard)
{
    /// <summary>By this beat the next arrow or star is in the hand.</summary>
    private const float Reloaded = 1.65f;

    /// <summary>Flat on the back, the weapons beside the body.</summary>
    private static readonly Stance fallen = new(new(-.66f, -.16f, -.06f, Cant: 40), new(.66f, -.16f, -.06f, Cant: -40)) { LetGo = 1 };

    /// <summary>What comes after the hit: the second blade's blow, the reach for the string.</summary>
    public Stance? Then { get; init; }

    /// <summary>Something leaves the weapon, and does so before a blade would land.</summary>
    public bool Sends { get; init; }

    /// <summary>The aim is held until the shot has left; what is seen after it is the recoil.</summary>
    public bool Aims { get; init; }

    public Stance At(Motion motion, float time)
    {
        float phase = Math.Clamp(time / Motions.Length(motion), 0, 1);
        return motion switch
        {
            Motion.Attack1 => Attack(Beat(motion, time)),
            Motion.Attack2 => Leaping(Attack(Beat(motion, time)), Beat(motion, time), Aims ? .08f : .2f),
            Motion.AirStrike => Leaping(AirStrike(Beat(motion, time)), Beat(motion, time), Aims ? .1f : .34f),
            Motion.Block => Stance.Blend(Rest, Guard, Motions.Bump(phase, .3f)),
            Motion.Die => Stance.Blend(Rest, fallen, Motions.Ease(MathF.Min(1, phase / .45f))),
            _ => Rest,
        };
    }

    /// <summary>Whether the arrow or the star has left, and the next is not there yet.</summary>
    public bool IsSpent(Motion motion, float time) => Motions.Impact(motion) > 0 && Beat(motion, time) is >= 1 and < Reloaded;

    private float Beat(Motion motion, float time)
    {
        float moment = Sends ? Motions.Release(motion) : Motions.Impact(motion);
        return time < moment ? time / moment : 1 + (time - moment) / (Motions.Length(motion) - moment);
    }

    private Stance Attack(float beat) =>
        Aims ? Follow(beat, [(.7f, Back), (1, Back), (1.1f, Hit), (1.35f, Hit), (Reloaded, Then ?? Back)])
        : Then is { } second ? Follow(beat, [(.72f, Back), (1, Hit), (1.32f, second), (1.45f, second)])
        : Follow(beat, [(.72f, Back), (1, Hit), (1.3f, Hit)]);

    /// <summary>The weapon is up early and stays there: the winner's cheer is this moment, held.</summary>
    private Stance AirStrike(float beat) =>
        Aims
            ? Follow(beat, [(.3f, Raised), (1, Raised), (1.1f, Down), (1.35f, Down), (Reloaded, Then ?? Back)])
            : Follow(beat, [(.3f, Raised), (.76f, Raised), (1, Down), (1.4f, Down)]);

    private static Stance Leaping(in Stance stance, float beat, float metres) =>
        stance with
        {
            Leap = metres * MathF.Sin(Math.Clamp((beat - .42f) / .58f, 0, 1) * MathF.PI),
        };

    /// <summary>From rest through these stances and back. Every way eases, but a blow gathers speed until it lands.</summary>
    private Stance Follow(float beat, ReadOnlySpan<(float Beat, Stance Stance)> stops)
    {
        var from = (Beat: 0f, Stance: Rest);
        foreach (var to in stops)
        {
            float share = (beat - from.Beat) / (to.Beat - from.Beat);
            if (share < 1)
                return Stance.Blend(from.Stance, to.Stance, to.Beat == 1 ? share * share : Motions.Ease(share));
            from = to;
        }
        return Stance.Blend(from.Stance, Rest, Motions.Ease(MathF.Min(1, (beat - from.Beat) / (2 - from.Beat))));
    }
}
