namespace Vornhollow.Game;

/// <summary>A lock with a hidden spot, and the pick in it. Places count from the middle of its plate in the screen's units, y up.</summary>
public class ChestLock
{
    public const float Radius = 200;

    private const float NearestTarget = 100,
        FarthestTarget = 175,
        ColdDistance = 300,
        StrainWidth = 40;
    private const int MostDraws = 10_000;

    // The pick is stepped finely, so that no frame rate lets it jump over the spot. It drags the more, the nearer it comes.
    private const float StepSeconds = 1 / 240f,
        TopSpeed = 620,
        LooseLag = .035f,
        TightLag = .13f,
        TightDistance = 80;

    public readonly int difficulty;
    public readonly Vector2 targetPos;

    private float unspentSeconds;

    public ChestLock(int difficulty)
    {
        this.difficulty = difficulty;
        for (int draw = 0; draw < MostDraws && targetPos.Length() <= NearestTarget; draw++)
        {
            var (sin, cos) = MathF.SinCos(RandomUtil.Value * MathF.Tau);
            targetPos = new Vector2(cos, sin) * MathF.Sqrt(RandomUtil.Value) * FarthestTarget;
        }
    }

    public Vector2 Pick { get; set; }

    public float Distance => Vector2.Distance(Pick, targetPos);

    /// <summary>0 on the spot, 1 far away.</summary>
    public float Coldness => Math.Min(Distance / ColdDistance, 1);

    public int Percent => 100 - (int)(Coldness * 100);

    public bool IsOpen => Distance < 20 - 2 * difficulty;

    public bool IsBroken => Distance > BreakDistance;

    /// <summary>Rises from 0 to 1 on the last stretch before the pick breaks. In the middle of the plate it always rests.</summary>
    public float Strain
    {
        get
        {
            float safe = Math.Max(BreakDistance - StrainWidth, targetPos.Length());
            return Math.Clamp((Distance - safe) / (BreakDistance - safe), 0, 1);
        }
    }

    private float BreakDistance => 206 - 10 * difficulty;

    /// <summary>Pulls the pick towards the hand. It stops where the lock opens or the pick breaks.</summary>
    public void Pull(Vector2 hand, float seconds)
    {
        if (hand.Length() > Radius)
            hand = Vector2.Normalize(hand) * Radius;
        for (unspentSeconds += seconds; unspentSeconds >= StepSeconds; unspentSeconds -= StepSeconds)
        {
            if (IsOpen || IsBroken)
                continue;
            float grip = Math.Max(Strain, 1 - Math.Min(Distance / TightDistance, 1));
            var speed = (hand - Pick) / float.Lerp(LooseLag, TightLag, grip);
            float limit = TopSpeed * (1 - .7f * grip);
            Pick += speed * (Math.Min(1, limit / Math.Max(speed.Length(), 1)) * StepSeconds);
        }
    }
}
