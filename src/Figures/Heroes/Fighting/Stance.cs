namespace Vornhollow.Figures;

/// <summary>One moment of a hero's fight. It says where the weapons are; <see cref="Wielding"/> brings any pair of arms there.</summary>
/// <param name="Twist">Degrees the trunk turns to the left; the head keeps looking ahead.</param>
/// <param name="Lean">Degrees forward.</param>
/// <param name="Step">1 is a full lunge, below 0 the weight is on the back foot.</param>
readonly record struct Stance(Hold Right, Hold Left, float Twist = 0, float Lean = 0, float Step = 0)
{
    /// <summary>On a weapon for two hands, how far the second is from the first: up the shaft, or back with the bowstring.</summary>
    public float Apart { get; init; }

    /// <summary>1 when the second hand has let go of such a weapon and is where its own hold says.</summary>
    public float LetGo { get; init; }

    /// <summary>Metres above the ground.</summary>
    public float Leap { get; init; }

    public static Stance Blend(in Stance from, in Stance to, float share) =>
        new(
            Hold.Blend(from.Right, to.Right, share),
            Hold.Blend(from.Left, to.Left, share),
            float.Lerp(from.Twist, to.Twist, share),
            float.Lerp(from.Lean, to.Lean, share),
            float.Lerp(from.Step, to.Step, share)
        )
        {
            Apart = float.Lerp(from.Apart, to.Apart, share),
            LetGo = float.Lerp(from.LetGo, to.LetGo, share),
            Leap = float.Lerp(from.Leap, to.Leap, share),
        };
}
