namespace Vornhollow.Game;

/// <summary>
/// The 64-bit Mersenne Twister from which everything is drawn that all players must agree on. All instances share one
/// state: making one starts the sequence anew for all. Draw what you need before anybody else makes one, on the main thread.
/// </summary>
public sealed class MTRandom
{
    private const int Words = 312,
        Middle = 156;
    private const ulong Matrix = 0xB5026F5AA96619E9,
        LowerBits = 0x7FFFFFFF;

    private static readonly ulong[] mt = new ulong[Words];
    private static int mti;

    public MTRandom()
        : this(RandomUtil.Next(int.MaxValue)) { }

    public MTRandom(long seed) => Seed(checked((ulong)seed));

    public void Seed(ulong seed)
    {
        mt[0] = seed;
        for (mti = 1; mti < Words; mti++)
            mt[mti] = 6364136223846793005 * (mt[mti - 1] ^ (mt[mti - 1] >> 62)) + (ulong)mti;
    }

    /// <summary>The whole 64-bit word, whatever the name says.</summary>
    public ulong Int63()
    {
        if (mti >= Words)
            Twist();
        ulong word = mt[mti++];
        word ^= (word >> 29) & 0x5555555555555555;
        word ^= (word << 17) & 0x71D67FFFEDA60000;
        word ^= (word << 37) & 0xFFF7EEE000000000;
        return word ^ (word >> 43);
    }

    public ulong IntN(ulong n) => n == 0 ? Int63() : Int63() % n;

    public int Next() => Next(int.MaxValue);

    public int Next(int maxExclusive) => Next(0, maxExclusive);

    public int Next(int low, int highExclusive) => (int)Next((long)low, highExclusive);

    public long Next(long low, long highExclusive) =>
        highExclusive > low
            ? low + (long)IntN((ulong)(highExclusive - low))
            : throw new OverflowException($"There is no number from {low} to below {highExclusive}");

    /// <summary>In thousandths.</summary>
    public float Next(float low, float highExclusive) =>
        Next((long)MathF.Round(low * 1000), (long)MathF.Round(highExclusive * 1000)) / 1000f;

    /// <summary>In thousandths.</summary>
    public double Next(double low, double highExclusive) =>
        Next((long)Math.Round(low * 1000), (long)Math.Round(highExclusive * 1000)) / 1000.0;

    private static void Twist()
    {
        for (int i = 0; i < Words; i++)
        {
            ulong joined = (mt[i] & ~LowerBits) | (mt[(i + 1) % Words] & LowerBits);
            mt[i] = mt[(i + Middle) % Words] ^ (joined >> 1) ^ ((joined & 1) * Matrix);
        }
        mti = 0;
    }
}
