namespace Vornhollow.Game;

public partial class CraftVC
{
    [Sample]
    private void Weapons() => ShowStocked(BuildingId.WeaponCraftStation, level: 2, CraftVCMode.Craft);

    [Sample]
    private void NothingToCookWith() => ShowBare(BuildingId.FoodCraftStation, level: 1, CraftVCMode.Craft);

    [Sample]
    private void PotionsAtTheTop() => ShowStocked(BuildingId.PotionsCraftStation, level: 4, CraftVCMode.Craft);

    [Sample]
    private void FullBag()
    {
        ShowStocked(BuildingId.ItemCraftStation, level: 1, CraftVCMode.Craft);
        Inventory.rewardedInventoryCapacity = 0;
    }

    [Sample]
    private void EnhancingTooDear() => ShowStocked(BuildingId.ArmorCraftStation, level: 3, CraftVCMode.Enhance);

    [Sample]
    private void DeconstructingLocked() => ShowStocked(BuildingId.WeaponCraftStation, level: 5, CraftVCMode.Deconstruct);

    [Sample]
    private void Refining() => ShowStocked(BuildingId.ArmorCraftStation, level: 2, CraftVCMode.RefineMaterials);

    [Sample]
    private void NothingToEnhance() => ShowBare(BuildingId.ItemCraftStation, level: 12, CraftVCMode.Enhance);

    [Sample]
    private void NothingToDeconstruct() => ShowBare(BuildingId.ItemCraftStation, level: 1, CraftVCMode.Deconstruct);

    [Sample]
    private void NothingToRefine() => ShowBare(BuildingId.WeaponCraftStation, level: 3, CraftVCMode.RefineMaterials);

    private void ShowBare(BuildingId station, int level, CraftVCMode tab)
    {
        Setup(BuildingPanel.MakeSample(gameController, station, level));
        gameController.tutorialController.SetState(Hint, TutorialDialogState.Completed);
        mode = tab;
        currentQuality = (ItemQuality)level;
    }

    private void ShowStocked(BuildingId station, int level, CraftVCMode tab)
    {
        ShowBare(station, level, tab);
        Inventory.rewardedInventoryCapacity = 900;
        foreach (var material in Inventory.GetItemTemplates(ItemCategory.Craft))
            Inventory.Add(material.id, (int)material.id * 7 % 13);
        Inventory.Add(ItemId.SmallEmptyPotion, 12);
        if (tab == CraftVCMode.Craft)
            return;
        foreach (var (i, recipe) in Recipes.Take(5).Index())
            Inventory.AddRandomPerkToUniqueItem(Inventory.Add(recipe.craftableItemId, 1)!, (ItemRarity)((i + 3) % 4));
    }
}
