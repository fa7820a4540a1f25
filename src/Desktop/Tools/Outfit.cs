namespace Vornhollow.Desktop;

/// <summary>A set of armour and one or two weapons, all of one tier.</summary>
public sealed record Outfit(ArmorType armor, int tier, ItemType[] weapons, bool unequipsWeapons)
{
    public void PutOn(InventoryController inventory)
    {
        inventory.TryEquipArmorSet(armor, tier);
        if (unequipsWeapons)
            inventory.UnequipAllWeapons();
        foreach (var weapon in weapons)
            inventory.TryEquipWeaponTier(weapon, tier);
    }
}
