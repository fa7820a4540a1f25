namespace Vornhollow.Game;

public enum WeaponFamily
{
    Melee,
    Bow,
    Magic,
}

/// <summary>One weapon as the damage rules see it: its power and its first perk.</summary>
public readonly record struct BattleWeapon(ItemType Type, int Damage, ItemPerkType? Perk = null, int PerkDelta = 0)
{
    public static BattleWeapon Of(Item item) =>
        item.perks is [var perk, ..]
            ? new(item.itemType, item.GetTotalItemPower(false), perk.type, (int)perk.delta)
            : new(item.itemType, item.GetTotalItemPower(false));

    /// <summary>Beside another weapon only a quiver and a book keep their full power.</summary>
    public BattleWeapon AsSecond =>
        Type is ItemType.Quiver or ItemType.Book ? this : this with { Damage = Half(Damage), PerkDelta = Half(PerkDelta) };

    private static int Half(int amount) => (int)MathF.Round(amount * .5f);
}

/// <summary>What the player holds in a fight, and the damage that comes of it.</summary>
public sealed class BattleWeapons
{
    public const int MostDamage = 10000;

    private const float WeakSpotFactor = 1.5f,
        SkillStep = .05f;

    private readonly List<BattleWeapon> weapons = [];

    /// <summary>An off-hand weapon takes the place of a missing main one.</summary>
    public BattleWeapons(BattleWeapon? main = null, BattleWeapon? offHand = null)
    {
        if (main is { } first)
            weapons.Add(first);
        if (offHand is { } second)
            weapons.Add(main == null ? second : second.AsSecond);
    }

    /// <summary>Bare hands count as a dagger.</summary>
    public ItemType MainType => weapons.Count > 0 ? weapons[0].Type : ItemType.Dagger;

    public ItemType OffHandType => weapons.Count > 1 ? weapons[1].Type : ItemType.Other;
    public ItemPerkType? MainPerk => weapons.Count > 0 ? weapons[0].Perk : null;

    /// <summary>What the perks without an element add.</summary>
    public int ExtraDamage => weapons.Sum(weapon => weapon.Perk == ItemPerkType.ExtraDamage ? weapon.PerkDelta : 0);

    public WeaponFamily Family => FamilyOf(MainType);

    /// <summary>The skill that makes all of them stronger.</summary>
    public SkillType Skill =>
        Family switch
        {
            WeaponFamily.Bow => SkillType.Dexterity,
            WeaponFamily.Magic => SkillType.SpellPower,
            _ => SkillType.Strength,
        };

    public static WeaponFamily FamilyOf(ItemType type) =>
        type switch
        {
            ItemType.Bow or ItemType.CrossBow or ItemType.Shuriken => WeaponFamily.Bow,
            ItemType.Staff or ItemType.Orb or ItemType.Wand => WeaponFamily.Magic,
            _ => WeaponFamily.Melee,
        };

    public static BattleWeapons Of(InventoryController inventory) =>
        new(
            inventory.GetEquipedLeftHandedItem() is { } main ? BattleWeapon.Of(main) : null,
            inventory.GetEquipedRightHandedItem() is { } offHand && InventoryController.IsWeapon(offHand.itemType)
                ? BattleWeapon.Of(offHand)
                : null
        );

    /// <summary>Whether something in the player's hands can strike by itself.</summary>
    public static bool IsArmed(InventoryController inventory) =>
        inventory.GetEquipedLeftHandedItem() != null
        || inventory.GetEquipedRightHandedItem() is { itemType: var type }
            && InventoryController.IsWeapon(type)
            && !InventoryController.UsesOffhandByDefault(type);

    /// <summary>All weapons and their perks together, before timing and luck.</summary>
    /// <param name="skillSteps">Levels of <see cref="Skill"/> above the first.</param>
    /// <param name="weakSpot">None for the hero of another player, against whom perks do nothing either.</param>
    public float GetPower(int skillSteps, VulnerabilityType? weakSpot)
    {
        float power = 0;
        foreach (var weapon in weapons)
            power += (1 + SkillStep * skillSteps) * weapon.Damage * Factor(Finds(weakSpot, weapon.Type));
        if (weakSpot == null)
            return power;
        foreach (var weapon in weapons)
        {
            power +=
                weapon.PerkDelta
                * weapon.Perk switch
                {
                    ItemPerkType.ExtraDamage => Factor(Finds(weakSpot, weapon.Type)),
                    ItemPerkType.ExtraFireDamage or ItemPerkType.ExtraIceDamage or ItemPerkType.ExtraLightningDamage => Factor(
                        weakSpot == VulnerabilityType.Magic
                    ),
                    ItemPerkType.ExtraExplosiveDamage => Factor(weakSpot == VulnerabilityType.Crushing),
                    _ => 0,
                };
        }
        return power;
    }

    /// <summary>What a blow takes off the opponent.</summary>
    public static int GetDamage(float power, float multiplier, bool isDodged, float bonusItemFactor = 1, float appearanceFactor = 1)
    {
        int damage = (int)MathF.Round((isDodged ? .25f : 1) * power * bonusItemFactor * multiplier);
        return Math.Min(CompanionAppearanceBonus.ApplyIncrease(damage, appearanceFactor), MostDamage);
    }

    private static float Factor(bool findsWeakSpot) => findsWeakSpot ? WeakSpotFactor : 1;

    /// <summary>A quiver hurts like what its arrows are shot with.</summary>
    private bool Finds(VulnerabilityType? weakSpot, ItemType type)
    {
        if (type == ItemType.Quiver && Family == WeaponFamily.Bow)
            type = MainType;
        return weakSpot switch
        {
            VulnerabilityType.Magic => InventoryController.IsMagicWeapon(type),
            VulnerabilityType.Piercing => InventoryController.IsPiercingWeapon(type),
            VulnerabilityType.Slashing => InventoryController.IsSlashingWeapon(type),
            VulnerabilityType.Crushing => InventoryController.IsCrushingWeapon(type),
            _ => false,
        };
    }
}
