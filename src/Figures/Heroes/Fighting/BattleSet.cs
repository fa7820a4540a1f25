namespace Vornhollow.Figures;

/// <summary>A hero's way to fight: how he stands, how he attacks, and how he calls down an air strike.</summary>
public enum BattleSet
{
    OneHand,
    TwoBlades,
    TwoHands,
    Spear,
    Bow,
    CrossBow,
    Shuriken,
    Staff,
    Wand,
    Orb,
    TwoOrbs,
}
