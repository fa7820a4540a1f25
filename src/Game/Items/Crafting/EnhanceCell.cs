namespace Vornhollow.Game;

/// <summary>A piece of gear with the four rarities that it can be given.</summary>
public class EnhanceCell : StationCell
{
    public List<CraftIngredient> prices = [];
    public List<Button> optionButtons = [];
    public List<Label> optionButtonsText = [];

    public void Setup(Item item, CraftVC screen)
    {
        Show(item, screen);
        int level = screen.building.level;
        foreach (var (i, button) in optionButtons.Index())
        {
            var rarity = ItemRarity.Rare + i;
            prices[i].Setup(Materials.GetEnhanceIngredient(item, rarity), CraftController.GetEnhanceAmount(rarity), screen);
            optionButtonsText[i].Text =
                level < CraftController.GetEnhanceLevel(rarity)
                    ? $"{Texts.Get("Settlement/SettlementBuilding")}\n{Texts.Get($"Settlement/CraftUnlock{(int)rarity}")}"
                    : Item.GetItemRarityName(rarity);
            button.Look = InventoryController.GetLookForQuality(rarity);
            button.Enabled = gameController.craftController.CanEnhance(item, rarity, level);
            button.Click = () => screen.OnEnhancePressed(item, rarity);
        }
    }
}
