namespace Vornhollow.Game;

/// <summary>
/// A place on the hero: a hand or a part of the armour. It shows what is there, and whether the bag holds something better.
/// </summary>
public class InventoryItemSlot : GameWidget
{
    public Button slotButton = null!,
        visibilityButton = null!;
    public ItemFrame frame = null!;
    public Icon visibilityIcon = null!;

    /// <summary>Weapon for the main hand, Offhand for the other, Item for armour.</summary>
    public QuickItemPickMode Mode { get; set; } = QuickItemPickMode.Item;

    public ItemType Holds { get; set; }

    /// <summary>Shown while it is empty.</summary>
    public string Symbol { get; set; } = "";

    private InventoryController Inventory => gameController.inventoryController;

    public void Refresh()
    {
        slotButton.Enabled = true;
        if (Mode == QuickItemPickMode.Offhand)
        {
            RefreshOffHand();
            return;
        }
        bool isMainHand = Mode == QuickItemPickMode.Weapon;
        var worn = isMainHand ? Inventory.GetEquipedLeftHandedItem() : Inventory.GetEquipedItem(Holds);
        var best = isMainHand ? Inventory.GetStrongestItemForCategory(ItemCategory.Weapons) : Inventory.GetStrongestItemForSlot(Holds);
        Show(worn, Symbol);
        frame.ShowMarks(isEquipped: false, isUpgrade: isMainHand ? best?.GetTotalItemPower() > worn?.GetTotalItemPower() : best != worn);

        visibilityButton.Active = worn?.itemType is ItemType.Helmet or ItemType.Cape;
        visibilityIcon.Symbol =
            (Holds == ItemType.Helmet ? Inventory.helmetHidden : Inventory.capeHidden) ? "sight-disabled" : "semi-closed-eye";
    }

    public void OnSlotPressed()
    {
        gameController.analyticsController.Track("InventorySlotPressed");
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<QuickItemPickVC>(picker =>
        {
            picker.mode = Mode == QuickItemPickMode.Offhand ? GetOffHandMode() : Mode;
            picker.itemType = Holds;
            picker.inventoryIsTarget = true;
        });
    }

    public void OnVisibilityPressed()
    {
        gameController.sfxController.PlayClick();
        if (Holds == ItemType.Helmet)
            Inventory.helmetHidden = !Inventory.helmetHidden;
        else
            Inventory.capeHidden = !Inventory.capeHidden;
        gameController.navigationController.Find<InventoryVC>()?.RefreshDisplay();
        gameController.mapController.UpdatePlayerModel();
        gameController.Save(async: true);
    }

    private void RefreshOffHand()
    {
        var (main, held) = (Inventory.GetEquipedLeftHandedItem(), Inventory.GetEquipedRightHandedItem());
        if (held != null || main == null || !InventoryController.IsWeaponDualHanded(main))
        {
            Show(held, GetOffHandSymbol());
            return;
        }
        // Both hands are on the one weapon.
        frame.SetupEmpty("");
        frame.iconImage.Alpha = .4f;
        ResourcesUtil.LoadSpriteAsync(main.iconResPath, frame.iconImage);
        slotButton.Enabled = false;
    }

    private void Show(Item? item, string symbol)
    {
        if (item == null)
            frame.SetupEmpty(symbol);
        else
            frame.Setup(item);
    }

    private string GetOffHandSymbol() =>
        GetOffHandMode() switch
        {
            QuickItemPickMode.OffhandRanged => "quiver",
            QuickItemPickMode.OffhandMagic or QuickItemPickMode.OffhandMagicBook => "spell-book",
            _ => Symbol,
        };

    private QuickItemPickMode GetOffHandMode() =>
        Inventory.GetEquipedLeftHandedItem()?.itemType switch
        {
            null => QuickItemPickMode.Offhand,
            ItemType.Wand => QuickItemPickMode.OffhandMagicBook,
            { } type when InventoryController.IsMagicWeapon(type) => QuickItemPickMode.OffhandMagic,
            { } type when InventoryController.IsRangedWeapon(type) => QuickItemPickMode.OffhandRanged,
            _ => QuickItemPickMode.OffhandMelee,
        };

    [Sample]
    private void Helmet()
    {
        Inventory.LoadDemonstrationKit();
        Holds = ItemType.Helmet;
        Refresh();
    }
}
