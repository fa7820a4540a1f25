namespace Vornhollow.Game;

/// <summary>The extra that a weapon or armour piece of a better rarity brings.</summary>
public class ItemPerk
{
    public int id;
    public ItemPerkType type;
    public float delta;
}

public enum ItemPerkType
{
    None = -1,
    ExtraDamage,
    ExtraFireDamage,
    ExtraIceDamage,
    ExtraLightningDamage,
    ExtraAccuracy,
    ExtraHealth,
    ExtraPhysicalArmor,
    ExtraPiercingArmor,
    ExtraMagicArmor,
    ExtraExplosiveDamage,
    ExtraMana,
}
