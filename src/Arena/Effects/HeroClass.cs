using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>Whose abilities are shown: the warrior's are red wind and stone, the archer's arrows and leaves, the mage's stars and lightning.</summary>
public enum HeroClass
{
    Warrior,
    Archer,
    Mage,
}

static class HeroClassLook
{
    private static readonly (Vector3 Body, Vector3 Core)[] colours =
    [
        (Palette.Hex("f03a24"), Palette.Hex("ffd08a")),
        (Palette.Hex("18b85a"), Palette.Hex("eaffa0")),
        (Palette.Hex("7a4cff"), Palette.Hex("d4ecff")),
    ];

    /// <summary>The body of an effect and its hot middle.</summary>
    public static (Vector3 Body, Vector3 Core) Colours(this HeroClass heroClass) => colours[(int)heroClass];
}
