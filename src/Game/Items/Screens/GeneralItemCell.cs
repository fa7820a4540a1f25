namespace Vornhollow.Game;

/// <summary>One item in a list: of the bag, a picker or a trader. The mode decides on its price and its button.</summary>
public class GeneralItemCell : GameWidget
{
    private const float HeightWithoutText = 106,
        LeastTextHeight = 38,
        TextWidth = 340,
        ButtonHeight = 22;

    /// <summary>Never seen: written like a description, it tells how high one is.</summary>
    private static readonly Label ruler = new()
    {
        Style = Theme.Text("small"),
        TextSize = 22,
        LineSpacing = .9f,
    };

    public Button rowButton = null!,
        selectButton = null!,
        hearthButton = null!;
    public ItemFrame frame = null!;
    public Label itemName = null!,
        descriptionLabel = null!,
        weightLabel = null!,
        priceLabel = null!,
        selectButtonText = null!;
    public Icon hearthIcon = null!,
        multiSelectCheck = null!;
    public Widget multiSelectBox = null!;

    public Item item = null!;
    public QuickItemPickMode mode;
    public int amount; // on offer, in trade
    public int weaponSlotIdx = -1; // which of the held weapons it is compared with
    public bool multiSelectMode,
        multiSelected;

    private GeneralItemCellListener? listener;

    private bool IsTrade => mode is QuickItemPickMode.Buying or QuickItemPickMode.Selling;

    /// <summary>A row for a list, as high as this item's description needs it.</summary>
    /// <param name="fill">Calls <see cref="Setup"/> with the same item and mode.</param>
    public static ListRow RowOf(GameController gameController, Item item, QuickItemPickMode mode, Action<GeneralItemCell> fill)
    {
        var unmet = GetUnmetRequirement(gameController, item, mode);
        ruler.Text = Describe(gameController, item, mode, unmet);
        float forButton = GetButtonTerm(item, mode, unmet != null) == null ? 0 : ButtonHeight;
        return ListRow.Of(fill) with
        {
            Height = HeightWithoutText + Math.Max(ruler.PreferredSize(TextWidth).Y, LeastTextHeight) + forButton,
        };
    }

    public void Setup(Item item, GeneralItemCellListener? listener, QuickItemPickMode mode)
    {
        this.item = item;
        this.listener = listener;
        this.mode = mode;
        var inventory = gameController.inventoryController;
        bool isOffer = mode == QuickItemPickMode.GuildsVcTraderTab,
            isOwnOffer = isOffer && gameController.guildController.IsOwnOffer(item);
        var unmet = GetUnmetRequirement(gameController, item, mode);

        rowButton.Look = Theme.Look(item.equiped ? "slipWorn" : "slip");
        frame.Setup(item, IsTrade ? amount : item.amount.GetValue());
        if (!isOffer)
            frame.ShowMarks(item.equiped, inventory.IsItemStrongerThenCurrentlyEquiped(item, weaponSlotIdx));
        frame.questMark.Active = gameController.questController.IsAskedFor(item);
        itemName.Text = inventory.GetItemDisplayName(item);
        descriptionLabel.Text = Describe(gameController, item, mode, unmet);
        weightLabel.Text = NumUtil.FormatWeight(item.weight);
        long price = mode switch
        {
            // Its button takes back all of it.
            _ when isOwnOffer => gameController.guildController.GetPrice(item, item.amount.GetValue()),
            QuickItemPickMode.Buying or QuickItemPickMode.GuildsVcTraderTab => inventory.GetBuyPrice(item),
            QuickItemPickMode.Selling => inventory.GetSellPrice(item),
            _ => InventoryController.GetItemValue(item),
        };
        priceLabel.Text = NumUtil.Format(price);

        string? term = isOwnOffer ? "Guilds/GuildTradeRemoveItemButton" : GetButtonTerm(item, mode, unmet != null);
        selectButton.Active = term != null && !multiSelectMode;
        selectButton.Enabled = !IsTrade || amount > 0;
        selectButton.Look = Theme.Look(isOwnOffer ? "secondary" : "primary");
        selectButton.IsOutOfReach =
            mode is QuickItemPickMode.Buying or QuickItemPickMode.GuildsVcTraderTab
            && gameController.walletController.GetBalance(Currency.CoinsId) < price;
        selectButtonText.Text = term == null ? "" : Texts.Get(term);
        UpdateFavButtonAppearance();
        UpdateMultiSelectButtonAppearance();
    }

    public void UpdateMultiSelectButtonAppearance() => (multiSelectBox.Active, multiSelectCheck.Active) = (multiSelectMode, multiSelected);

    public void OnRowPressed()
    {
        if (multiSelectMode)
            listener?.OnMultiSelectPressed(this);
        else
            listener?.OnDetailPressed(this);
    }

    public void OnSelectPressed() => listener?.OnSelectPressed(this);

    public void OnFavButtonPressed()
    {
        if (listener == null || mode == QuickItemPickMode.Selling && multiSelectMode)
            return;

        item.fav = !item.fav;
        UpdateFavButtonAppearance();
        hearthIcon.Play("pop");
        gameController.Save(async: true);
        listener.OnFavPressed(this);
    }

    private void UpdateFavButtonAppearance()
    {
        hearthButton.Active = mode is not (QuickItemPickMode.Buying or QuickItemPickMode.GuildsVcTraderTab);
        // Arabic names begin at this edge.
        itemName.SetRight(hearthButton.Active ? hearthButton.SizeDelta.X - 6 : 14);
        hearthIcon.Color = Theme.Color(item.fav ? "ruby" : "cream");
        hearthIcon.Shade = Theme.Color(item.fav ? "rubyDark" : "light");
        hearthIcon.Alpha = item.fav ? 1 : .55f;
    }

    internal static ItemRequirement? GetUnmetRequirement(GameController gameController, Item item, QuickItemPickMode mode)
    {
        bool asSecondWeapon = mode is QuickItemPickMode.Offhand or QuickItemPickMode.OffhandMelee;
        return ItemRequirement.Of(item, gameController, asSecondWeapon) is { IsMet: false } unmet ? unmet : null;
    }

    private static string Describe(GameController gameController, Item item, QuickItemPickMode mode, ItemRequirement? unmet)
    {
        string description = ItemDescription.GetEffect(item, gameController);
        if (unmet != null)
            description += $"\n{unmet.Value.Text}";
        if (mode == QuickItemPickMode.GuildsVcTraderTab)
            description += $"\n<color=orange>{StringUtil.Caption("General/Seller")}{Texts.Quote(item.sellerName)}</color>";
        return description;
    }

    private static string? GetButtonTerm(Item item, QuickItemPickMode mode, bool isBeyondSkill) =>
        mode switch
        {
            QuickItemPickMode.Buying or QuickItemPickMode.GuildsVcTraderTab => "General/Buy",
            QuickItemPickMode.Selling => "General/Sell",
            QuickItemPickMode.HealthRestore or QuickItemPickMode.ManaRestore or QuickItemPickMode.Cure => item.itemType
                is ItemType.Food
                    or ItemType.Potion
                ? "General/Use"
                : null,
            QuickItemPickMode.Browsing => null,
            _ => InventoryController.CanItemBeEquiped(item) && !item.equiped && !isBeyondSkill ? "General/Select" : null,
        };

    [Sample]
    private void ToPick() => Setup(gameController.inventoryController.GetItem(ItemId.Tier1Bow)!, null, QuickItemPickMode.Weapon);

    [Sample]
    private void SoldOut() => Setup(ItemCatalogue.Find(ItemId.LargeXpPotion)!, null, QuickItemPickMode.Buying);
}

/// <summary>The screen that a <see cref="GeneralItemCell"/> stands on.</summary>
public interface GeneralItemCellListener
{
    void OnDetailPressed(GeneralItemCell cell);
    void OnSelectPressed(GeneralItemCell cell) { }
    void OnFavPressed(GeneralItemCell cell) { }
    void OnMultiSelectPressed(GeneralItemCell cell) { }
}

/// <summary>What a list of items is shown for.</summary>
public enum QuickItemPickMode
{
    HealthRestore,
    Weapon,
    Item,
    Offhand,
    OffhandMelee,
    OffhandRanged,
    Buying,
    Selling,
    GuildsVcTraderTab,
    ManaRestore,
    Cure,
    OffhandMagic,
    OffhandMagicBook,
    Browsing,
}
