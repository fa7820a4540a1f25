namespace Vornhollow.Game;

/// <summary>Class, ability levels and unspent points, as they are kept between sessions.</summary>
public class AbilityControllerSaveData
{
    public List<AbilitySaveData>? abilities;
    public int abilityPointsRemaining,
        nextAbilityBonusPoint;

    // Saves leave zeros out, and 0 is the warrior: no other default may stand here.
    public int classType;
}

/// <summary>One ability in the save; <see cref="type"/> is its <see cref="AbilityType"/>.</summary>
public class AbilitySaveData
{
    public int type,
        level;
}
