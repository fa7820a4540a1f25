namespace Vornhollow.Game;

/// <summary>By what a class is known at a glance.</summary>
/// <param name="Frame">The look round its abilities.</param>
public sealed record ClassLook(ClassType Class, string Symbol, string Colour, string Frame)
{
    private static readonly ClassLook warrior = new(ClassType.Warrior, "swordman", "ruby", "mythic"),
        archer = new(ClassType.Archer, "bowman", "emerald", "uncommon"),
        mage = new(ClassType.Mage, "wizard-face", "sapphire", "rare");

    public string Name => Texts.Get($"Skills/ClassName{Class}");
    public string Icon => SpritePath.Icon(Symbol, "cream", Colour);

    public static ClassLook Of(ClassType classType) =>
        classType switch
        {
            ClassType.Archer => archer,
            ClassType.Mage => mage,
            _ => warrior,
        };
}
