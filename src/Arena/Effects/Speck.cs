namespace Vornhollow.Arena;

/// <summary>A particle: a small thing that flies, fades and is gone: a spark, a leaf, a puff of dust.</summary>
record struct Speck(Sprite Sprite, Vector3 Place, Vector3 Speed, float Life, float Size)
{
    public Vector3 Colour { get; set; } = Vector3.One;

    /// <summary>What the colour has become at the end.</summary>
    public Vector3? LastColour { get; set; }

    public float Strength { get; set; } = 1;

    /// <summary>1 adds light, 0 covers like paint.</summary>
    public float Shine { get; set; } = 1;

    /// <summary>Times its size at the end.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>Metres per second and second downwards; below 0 it rises.</summary>
    public float Weight { get; set; }

    /// <summary>Share of the speed that air takes in a second.</summary>
    public float Drag { get; set; }

    public float Turn { get; set; }
    public float Spin { get; set; }

    /// <summary>Seconds of flight that the sprite is long; 0 keeps it square.</summary>
    public float Stretch { get; set; }

    /// <summary>Appears slowly instead of at once.</summary>
    public bool FadesIn { get; set; }

    public float Age { get; set; }
}
