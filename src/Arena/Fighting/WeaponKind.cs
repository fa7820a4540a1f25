using Vornhollow.Figures;

namespace Vornhollow.Arena;

static class WeaponKind
{
    public static bool Casts(this Weapon weapon) => weapon is Weapon.Staff or Weapon.Wand or Weapon.Orb;

    public static bool Shoots(this Weapon weapon) => weapon is Weapon.Bow or Weapon.CrossBow or Weapon.Shuriken;

    public static bool Crushes(this Weapon weapon) => weapon is Weapon.Hammer or Weapon.Mace;

    public static bool Flies(this Weapon weapon) => weapon.Casts() || weapon.Shoots();

    public static TimingStyle Timing(this Weapon weapon) =>
        weapon.Shoots() ? TimingStyle.Bow
        : weapon.Casts() ? TimingStyle.Spell
        : TimingStyle.Blade;

    /// <summary>From the hand to the end, in metres.</summary>
    public static float Length(this Weapon weapon) =>
        weapon switch
        {
            Weapon.LongSword => 1.25f,
            Weapon.Spear => 1.2f,
            Weapon.Sword => .88f,
            Weapon.Axe or Weapon.Hammer => .72f,
            Weapon.Mace => .66f,
            Weapon.Dagger => .5f,
            _ => .4f,
        };
}
