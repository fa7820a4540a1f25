namespace Vornhollow.Game;

/// <summary>An item as it lies anywhere in the interface: its picture in the frame of its rarity, with stars, dyes and marks.</summary>
public class ItemFrame : Widget
{
    private const float CounterOverhang = 7;

    public Image iconImage = null!;
    public Icon backgroundIcon = null!;
    public ItemStars stars = null!;
    public ItemColors colors = null!;
    public Widget counterBg = null!,
        equipStatusIcon = null!,
        compareStatusIcon = null!,
        questMark = null!;
    public Label counterLabel = null!;

    /// <param name="amount">Shown from 2 on.</param>
    public void Setup(Item item, int amount = 1)
    {
        SetupEmpty("");
        Look = InventoryController.GetLookForQuality(item.rarity);
        ResourcesUtil.LoadSpriteAsync(item.iconResPath, iconImage);
        stars.Active = ItemStars.ShouldShowStars(item);
        colors.Active = ItemColors.ShouldShowColors(item);
        counterBg.Active = amount > 1;
        stars.Setup((int)item.quality);
        colors.Setup(item);
        counterLabel.Text = NumUtil.Format(amount);
    }

    /// <param name="symbol">What belongs here.</param>
    public void SetupEmpty(string symbol)
    {
        Look = Theme.Look("slot");
        backgroundIcon.Symbol = symbol;
        iconImage.Alpha = 1;
        ResourcesUtil.ReleaseSprite(iconImage);
        stars.Active = colors.Active = counterBg.Active = false;
        ShowMarks(isEquipped: false, isUpgrade: false);
        questMark.Active = false;
    }

    /// <summary>A mark takes the corner of the amount, which moves to the other.</summary>
    public void ShowMarks(bool isEquipped, bool isUpgrade)
    {
        (equipStatusIcon.Active, compareStatusIcon.Active) = (isEquipped, isUpgrade && !isEquipped);
        bool isMarked = isEquipped || isUpgrade;
        counterBg.At = isMarked ? Anchor.TopLeft : Anchor.TopRight;
        counterBg.AnchoredPosition = new Vector2(isMarked ? -CounterOverhang : CounterOverhang, CounterOverhang);
    }

    [Sample]
    private void TwoOfSomethingBetter()
    {
        Setup(ItemCatalogue.Find(ItemId.Tier12HeavyHelmet)!, amount: 2);
        ShowMarks(isEquipped: false, isUpgrade: true);
        questMark.Active = true;
    }

    [Sample]
    private void DyedAndBetter()
    {
        Setup(
            new Item(ItemCatalogue.Find(ItemId.Tier12HeavyHelmet)!)
            {
                rarity = ItemRarity.Epic,
                color0 = 2,
                color1 = 3,
                color2 = 47,
            }
        );
        ShowMarks(isEquipped: false, isUpgrade: true);
    }
}
