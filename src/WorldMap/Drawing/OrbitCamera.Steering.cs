namespace Vornhollow.WorldMap;

/// <summary>How the camera is turned and zoomed, and its flight down to a new player.</summary>
public sealed partial class OrbitCamera
{
    public const float Nearest = 70,
        UsualDistance = 190,
        Farthest = 380;

    private const float ZoomPerStep = 0.88f,
        Briskness = 12,
        OrbitPerSecond = 60 * Degree,
        IntroSeconds = 5,
        IntroTurn = 2.2f;

    private float wantedDistance = UsualDistance,
        turnLeft,
        introLeft;

    public bool IsFlyingIntro => introLeft > 0;

    /// <summary>It circles by itself: 1 is sixty degrees a second, 0 is off.</summary>
    public float AutoOrbitSpeed { get; set; }

    /// <summary>Without gliding there.</summary>
    /// <param name="degrees">Where it looks, clockwise from north.</param>
    public void JumpTo(float distance, float degrees)
    {
        Distance = wantedDistance = distance;
        Yaw = degrees * Degree;
    }

    public void Turn(float radians) => turnLeft += radians;

    /// <param name="steps">Of the mouse wheel; positive comes nearer.</param>
    public void Zoom(float steps) => ZoomTo(wantedDistance * MathF.Pow(ZoomPerStep, steps));

    public void ZoomTo(float distance) => wantedDistance = Math.Clamp(distance, Nearest, Farthest);

    /// <summary>Sweeps down from high above the land.</summary>
    public void StartIntro()
    {
        introLeft = IntroSeconds;
        Distance = Farthest;
        Yaw -= IntroTurn;
    }

    /// <summary>Lets time pass: the camera glides to where it was sent.</summary>
    public void Advance(float seconds)
    {
        float share = 1 - MathF.Exp(-Briskness * seconds);
        Yaw += turnLeft * share + AutoOrbitSpeed * OrbitPerSecond * seconds;
        turnLeft *= 1 - share;
        if (!IsFlyingIntro)
        {
            Distance = float.Lerp(Distance, wantedDistance, share);
            return;
        }
        float before = IntroAhead;
        introLeft = MathF.Max(0, introLeft - seconds);
        Yaw += (before - IntroAhead) * IntroTurn;
        Distance = float.Lerp(wantedDistance, Farthest, IntroAhead);
    }

    /// <summary>From 1 to 0, gently at both ends.</summary>
    private float IntroAhead => (1 - MathF.Cos(MathF.PI * introLeft / IntroSeconds)) / 2;
}
