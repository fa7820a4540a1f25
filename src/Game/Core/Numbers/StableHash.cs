namespace Vornhollow.Game;

/// <summary>32-bit FNV-1a, the same in every run and on every device. Saved ids are made from it: it never changes.</summary>
public readonly struct StableHash()
{
    private const uint Start = 2166136261,
        Prime = 16777619;

    private uint Value { get; init; } = Start;

    public int Low31Bits => (int)(Value & int.MaxValue);

    /// <summary>One step for each 16-bit character. An absent text counts as the number −1.</summary>
    public StableHash Add(string? text)
    {
        if (text == null)
            return Add(-1);
        uint hash = Value;
        foreach (char letter in text)
            hash = unchecked((hash ^ letter) * Prime);
        return new StableHash { Value = hash };
    }

    /// <summary>One step for each of its eight bytes, the lowest first.</summary>
    public StableHash Add(long number)
    {
        uint hash = Value;
        for (int shift = 0; shift < 64; shift += 8)
            hash = unchecked((hash ^ (byte)(number >> shift)) * Prime);
        return new StableHash { Value = hash };
    }

    /// <summary>The bits of its latitude and its longitude, to a centimetre: systems differ in the last bit of a sine.</summary>
    public StableHash Add(Coordinates place) => Add(BitsOf(place.latitude)).Add(BitsOf(place.longitude));

    // Adding zero makes one of the two zeros.
    private static long BitsOf(double degrees) => BitConverter.DoubleToInt64Bits(Math.Round(degrees, 7) + 0.0);
}
