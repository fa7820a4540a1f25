namespace Vornhollow.Game;

public enum AttackType { Melee, Piercing, Magic }

public readonly record struct CompanionAppearanceBonus
{
    public float Health => 1;
    public float Mana => 1;
    public static int ApplyIncrease(int amount, float multiplier) => amount;
}

public partial class HorseController { public int GetCurrentStorageBonus() => 0; }
