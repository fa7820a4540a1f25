namespace Vornhollow.Game;

/// <summary>Asks how many of an item to buy, sell, throw away, craft or give, and shows what that comes to.</summary>
public class SliderDialogVC : QuestionVC
{
    public delegate void SliderPopupClosedEventHandler(bool result, int amount);

    public Label headerText = null!,
        descriptionText = null!,
        sliderText = null!,
        priceLabel = null!,
        backButtonText = null!,
        continueButtonText = null!;
    public Widget priceNode = null!,
        resourcesNode = null!;
    public ItemFrame itemFrame = null!;
    public Slider slider = null!;
    public Button continueButton = null!;
    public List<Image> resourceIcons = [];
    public List<Label> resourceLabels = [];

    private (Item Item, int PerItem)[] resources = [];
    private Item item = null!;
    private SliderDialogMode mode;
    private string defaultContinueText = "";
    private SliderPopupClosedEventHandler? sliderPopupClosed;

    private InventoryController Inventory => gameController.inventoryController;
    private int Amount => (int)slider.Value;
    private long Missing => mode == SliderDialogMode.Buying ? Price - gameController.walletController.GetBalance(Currency.CoinsId) : 0;
    private long Price => (long)Amount * (mode == SliderDialogMode.Buying ? Inventory.GetBuyPrice(item) : Inventory.GetSellPrice(item));

    /// <summary>For crafting, before <see cref="Setup"/>: the two ingredients and how many of each go into one.</summary>
    public void SetResourceItems(Item resource0Item, int resource0PerItem, Item? resource1Item, int resource1PerItem)
    {
        resources =
            resource1Item == null
                ? [(resource0Item, resource0PerItem)]
                : [(resource0Item, resource0PerItem), (resource1Item, resource1PerItem)];
        resourceIcons[1].Active = resourceLabels[1].Active = resource1Item != null;
    }

    public void Setup(
        Item item,
        SliderDialogMode mode,
        string title,
        string description,
        string confirm,
        string back,
        int min,
        int max,
        int start,
        SliderPopupClosedEventHandler? e,
        bool hideValue = false
    )
    {
        this.item = item;
        this.mode = mode;
        defaultContinueText = confirm;
        sliderPopupClosed = e;
        headerText.Text = title;
        descriptionText.Text = description;
        backButtonText.Text = back;
        itemFrame.Setup(item);
        priceNode.Active = !hideValue && mode is not (SliderDialogMode.Delete or SliderDialogMode.Crafting);
        resourcesNode.Active = mode == SliderDialogMode.Crafting;
        foreach (var (i, resource) in resources.Index())
            ResourcesUtil.LoadSpriteAsync(resource.Item.iconResPath, resourceIcons[i]);
        slider.Min = min;
        slider.Max = Math.Max(min, max);
        slider.Value = start;
        if (mode == SliderDialogMode.Delete)
            ConfirmInRed();
        RefreshDisplay();
    }

    /// <summary>After <see cref="Setup"/>: what the player may have forgotten.</summary>
    /// <param name="warning">None if all is well.</param>
    public void Warn(string? warning)
    {
        if (warning == null)
            return;
        descriptionText.Text += $"\n\n{warning}";
        ConfirmInRed();
    }

    /// <summary>The player may have been to the shop.</summary>
    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public void OnSliderValueChanged(float value) => RefreshDisplay();

    public void OnContinuePressed()
    {
        if (Missing <= 0)
        {
            Answer(true, Amount);
            return;
        }
        gameController.sfxController.PlayClick();
        GeneralDialogVC.ShowNotEnoughSoftCurrencyDialog(gameController, int.CreateSaturating(Missing));
    }

    public void OnBackPressed() => Answer(false, 0);

    private void OnFewerPressed() => Step(-1);

    private void OnMorePressed() => Step(1);

    private void ConfirmInRed() => (continueButton.Look, continueButton.Keys) = (Theme.Look("battle"), ButtonKeys.None);

    private void Step(int by)
    {
        gameController.sfxController.PlayClick();
        slider.Value += by;
    }

    private void RefreshDisplay()
    {
        sliderText.Text = $"{Amount}";
        priceLabel.Text = NumUtil.Format(Price);
        foreach (var (i, resource) in resources.Index())
            resourceLabels[i].Text = $"{Amount * resource.PerItem}";
        continueButton.Enabled = mode != SliderDialogMode.Buying || Inventory.HasRoomFor(item.weight * Amount);
        continueButton.IsOutOfReach = Missing > 0;
        continueButtonText.Text = continueButton.Enabled ? defaultContinueText : Texts.Get("Inventory/InventoryFull");
    }

    private void Answer(bool result, int amount)
    {
        CloseWithClick();
        sliderPopupClosed?.Invoke(result, amount);
    }

    [Sample]
    private void Buying()
    {
        var potion = Inventory.GetItemTemplate(ItemId.LargeXpPotion)!;
        Setup(
            potion,
            SliderDialogMode.Buying,
            Texts.Get("General/Buy"),
            Inventory.GetItemDisplayName(potion),
            Texts.Get("General/Buy"),
            Texts.Get("General/Back"),
            1,
            12,
            4,
            null
        );
    }
}

public enum SliderDialogMode
{
    Buying,
    Selling,
    Delete,
    Crafting,
    Shells,
    RegionTowerGift,
}
