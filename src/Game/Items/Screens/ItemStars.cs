namespace Vornhollow.Game;

/// <summary>An item's tier as a row of stars. The more there are, the closer they move.</summary>
public class ItemStars : Widget
{
    private const float RowWidth = 104;

    public List<Icon> stars = [];

    public static bool ShouldShowStars(Item item) =>
        InventoryController.CanItemBeEquiped(item)
        || item.itemType is ItemType.WeaponIngredient or ItemType.ArmorIngredient or ItemType.TinkeringIngredient
            && !InventoryController.IsGuildPortalIngredient(item.id);

    public void Setup(int count)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i].Active = i < count;
        Gap = count > 1 ? Math.Min(-2, (RowWidth - count * stars[0].SizeDelta.X) / (count - 1)) : 0;
    }

    [Sample]
    private void Seven() => Setup(7);
}
