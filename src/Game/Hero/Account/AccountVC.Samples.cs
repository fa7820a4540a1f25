namespace Vornhollow.Game;

// The screen in the gallery.
public partial class AccountVC
{
    [Sample]
    private void NewPlayer() => Setup(SetupTab);

    [Sample]
    private void Overview()
    {
        DressSampleHero(CharacterRace.Orc, ArmorType.Heavy, ItemType.Axe);
        gameController.horseController.mountedHorseId = 3;
        Setup(OverviewTab);
    }

    [Sample]
    private void Looks()
    {
        DressSampleHero(CharacterRace.Dwarf, ArmorType.Medium, ItemType.Hammer);
        nameCheck = new NameCheck(Character.playerName, NameVerdict.Accepted);
        Setup(AppearanceTab);
    }

    private void DressSampleHero(CharacterRace race, ArmorType armour, ItemType weapon)
    {
        Character.look = CharacterLook.Preset(race, male: true);
        Character.playerName = "Borin Ashbeard";
        gameController.progressController.AddExperience(190);
        gameController.inventoryController.TryEquipArmorSet(armour, 6);
        gameController.inventoryController.TryEquipWeaponTier(weapon, 6);
    }
}
