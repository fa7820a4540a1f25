namespace Vornhollow.Game;

/// <summary>An item's tier: up to five stars in a row, above that one star and the number.</summary>
public class ItemStars : Widget
{
    private const int MostInARow = 5;

    public List<Icon> stars = [];
    public Label countLabel = null!;

    public static bool ShouldShowStars(Item item) =>
        InventoryController.CanItemBeEquiped(item)
        || item.itemType is ItemType.WeaponIngredient or ItemType.ArmorIngredient or ItemType.TinkeringIngredient
            && !InventoryController.IsGuildPortalIngredient(item.id);

    public void Setup(int count)
    {
        countLabel.Active = count > MostInARow;
        countLabel.Text = $"{count}";
        int shown = countLabel.Active ? 1 : count;
        for (int i = 0; i < stars.Count; i++)
            stars[i].Active = i < shown;
    }

    [Sample]
    private void Five() => Setup(5);

    [Sample]
    private void Seven() => Setup(7);
}
