namespace Vornhollow.Game;

/// <summary>One item in full. From here it is worn, used or thrown away, and the arrows lead through the list it stood in.</summary>
public partial class ItemDetailsVC : ViewController
{
    private static readonly int[] setSteps = [3, 5, 9];

    public Label titleText = null!,
        itemNameLabel = null!,
        itemDescriptionLabel = null!,
        weightLabel = null!,
        valueLabel = null!;
    public Label useButtonText = null!,
        equipButtonText = null!,
        unequipButtonText = null!;
    public ItemFrame frame = null!;
    public Widget buttonsNode = null!;
    public Button purgeButton = null!,
        useButton = null!,
        equipButton = null!,
        unequipButton = null!,
        prevButton = null!,
        nextButton = null!,
        closeButton = null!;

    public Item item = null!;

    private List<Item> allItemsInCategory = [];
    private string titleTerm = "";

    private InventoryController Inventory => gameController.inventoryController;

    public static ItemDetailsVC Present(
        GameController gameController,
        Item item,
        List<Item>? allItemsInCategory = null,
        bool showButtons = true
    )
    {
        return gameController.navigationController.Present<ItemDetailsVC>(details =>
            details.Setup(item, allItemsInCategory: allItemsInCategory, showButtons: showButtons)
        );
    }

    /// <param name="showButtons">Only for an item in the player's own bag.</param>
    public void Setup(
        Item item,
        bool isCrafted = false,
        bool isEnhanced = false,
        List<Item>? allItemsInCategory = null,
        bool showButtons = true
    )
    {
        this.item = item;
        this.allItemsInCategory = allItemsInCategory ?? [];
        buttonsNode.Active = showButtons;
        closeButton.Keys = showButtons ? ButtonKeys.None : ButtonKeys.Any;
        titleTerm =
            isCrafted ? "Inventory/DetailsTitleItemCrafted"
            : isEnhanced ? "Inventory/DetailsTitleItemEnhanced"
            : "Inventory/DetailsTitleItemDetails";
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("ItemDetailsOpened");
        RefreshDisplay();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("ItemDetailsClosed");

    public void NextButtonPressed() => TurnTo(allItemsInCategory.IndexOf(item) + 1);

    public void PrevButtonPressed() => TurnTo(Math.Max(0, allItemsInCategory.IndexOf(item)) + allItemsInCategory.Count - 1);

    private void TurnTo(int position)
    {
        gameController.sfxController.PlayClick();
        item = allItemsInCategory[position % allItemsInCategory.Count];
        RefreshDisplay();
        frame.Parent!.Play("pop");
    }

    private void RefreshDisplay()
    {
        var requirement = ItemRequirement.Of(item, gameController);
        titleText.Text = Texts.Get(titleTerm);
        frame.Setup(item, item.amount.GetValue());
        frame.ShowMarks(item.equiped, Inventory.IsItemStrongerThenCurrentlyEquiped(item, weaponSlot: -1));
        frame.questMark.Active = gameController.questController.IsAskedFor(item);
        itemNameLabel.Text = Inventory.GetItemDisplayName(item);
        string requirementLine = requirement == null ? "" : $"\n<size=88%>{requirement.Value.Text}</size>";
        string sourceLine = ItemDescription.GetSource(item, gameController) is { } source ? $"\n{source}" : "";
        itemDescriptionLabel.Text = ItemDescription.GetEffect(item, gameController) + sourceLine + requirementLine + GetSetLine();
        weightLabel.Text = NumUtil.FormatWeight(item.weight);
        valueLabel.Text = NumUtil.Format(InventoryController.GetItemValue(item));

        prevButton.Active = nextButton.Active = allItemsInCategory.Count > 1;
        useButton.Active = InventoryController.CanItemBeUsed(item);
        equipButton.Active = InventoryController.CanItemBeEquiped(item) && !item.equiped && requirement is not { IsMet: false };
        unequipButton.Active = item.equiped;
        useButtonText.Text = Texts.Get(item.id == ItemId.Shell ? "General/Open" : "General/Use");
        equipButtonText.Text = Texts.Get("General/Equip");
        unequipButtonText.Text = Texts.Get("General/Unequip");
    }

    /// <summary>The steps of the set bonus, with the one that is reached standing out.</summary>
    private string GetSetLine()
    {
        string? skill = item.armorType switch
        {
            ArmorType.Heavy => "Skills/Skill08Title",
            ArmorType.Medium => "Skills/Skill10Title",
            ArmorType.Light => "Skills/Skill09Title",
            _ => null,
        };
        if (skill == null || item.quality == ItemQuality.NotSpecified)
            return "";

        int reached = InventoryController.GetSetSkillBonusForAmount(Inventory.GetSetAmount(item));
        var steps =
            from pieces in setSteps
            let bonus = InventoryController.GetSetSkillBonusForAmount(pieces)
            let step = $"{pieces}\u00A0=\u00A0+{bonus}"
            select bonus == reached ? $"<b><color=green>{step}</color></b>" : step;
        return $"\n<size=88%><color=faded>{Texts.Get("Inventory/SetBonus")} ({Texts.Get(skill)}){StringUtil.Colon.TrimEnd()}\n{string.Join(StringUtil.Comma, steps)}</color></size>";
    }

    [Sample]
    private void WornArmor() => SetupWithKit(ItemId.Tier7HeavyChest);

    [Sample]
    private void Weapon() => SetupWithKit(ItemId.Tier1Axe);

    [Sample]
    private void Potion() => SetupWithKit(ItemId.MediumXpPotion);

    [Sample]
    private void Material() => SetupWithKit(ItemId.BuildingResourceLargeStones);

    [Sample]
    private void FreshlyMade() =>
        Setup(new Item(ItemCatalogue.Find(ItemId.Tier12Shield)!) { crafted = true }, isCrafted: true, showButtons: false);

    private void SetupWithKit(ItemId id)
    {
        Inventory.LoadDemonstrationKit();
        Setup(Inventory.GetItem(id)!, allItemsInCategory: Inventory.items);
    }
}
