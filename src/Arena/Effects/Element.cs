using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>What a weapon is charged with. Bare steel has none.</summary>
public enum Element
{
    None,
    Arcane,
    Fire,
    Ice,
    Lightning,
    Explosive,
}

static class ElementLook
{
    /// <summary>The body of an effect and its hot middle.</summary>
    public static (Vector3 Body, Vector3 Core) Colours(this Element element) =>
        element switch
        {
            Element.Arcane => (Palette.Hex("9a4cff"), Palette.Hex("f0c8ff")),
            Element.Fire => (Palette.Hex("ff6a1c"), Palette.Hex("ffe07a")),
            Element.Ice => (Palette.Hex("4ab4ff"), Palette.Hex("e4faff")),
            Element.Lightning => (Palette.Hex("5a8cff"), Palette.Hex("f4f6b0")),
            Element.Explosive => (Palette.Hex("ff8a24"), Palette.Hex("fff2c0")),
            _ => (Palette.Hex("ffd27a"), Palette.Hex("ffffff")),
        };
}
