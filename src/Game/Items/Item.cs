namespace Vornhollow.Game;

/// <summary>Anything that goes into a bag: an entry of the catalogue, or the player's own stack or piece copied from one.</summary>
public partial class Item
{
    /// <summary>Shares of an armour piece's power that count against attacks it is not made for.</summary>
    private const float nonPrimaryArmorValue0 = .65f,
        nonPrimaryArmorValue1 = .85f;

    /// <summary>The dye palette. Saves name a colour by its place, so the repeats have to stay; place 0 means "not dyed".</summary>
    public static readonly IReadOnlyList<string> CustomArmorColors =
    [
        "#808080",
        "#00FF7F",
        "#1E90FF",
        "#FFC300",
        "#FF69B4",
        "#D2B48C",
        "#DEB887",
        "#FF5733",
        "#008080",
        "#7F7F7F",
        "#D9D9D9",
        "#00FFFF",
        "#C71585",
        "#FF8C00",
        "#3C3C3C",
        "#00FA9A",
        "#F4A460",
        "#FF7F50",
        "#6A5ACD",
        "#A3A3A3",
        "#00BFFF",
        "#FF69B4",
        "#6A5ACD",
        "#F5DEB3",
        "#8B4513",
        "#00FF00",
        "#FFFF00",
        "#0000FF",
        "#800080",
        "#6B6B6B",
        "#9932CC",
        "#FFFFFF",
        "#FFA500",
        "#FF69B4",
        "#CD853F",
        "#FFD700",
        "#008000",
        "#222222",
        "#A3A3A3",
        "#B8860B",
        "#A0522D",
        "#C2C2C2",
        "#B5B5B5",
        "#77DD77",
        "#8B0000",
        "#E6E6E6",
        "#9ACD32",
        "#FF0000",
        "#FFA07A",
        "#9370DB",
        "#00FF00",
        "#FFA07A",
        "#C5C5C5",
    ];

    public ItemId id;
    public bool stackable;
    public int initialValue;
    public ItemType itemType;
    public ItemQuality quality;
    public ArmorType armorType;
    public NaturalLocation naturalLocation;
    public string iconResPath = "";
    public int price;
    public float weight;
    public int power;
    public bool isRandomReward = true;

    public bool equiped,
        equipedOffhanded,
        crafted;
    public SafeInt amount;
    public long uniqueId; // 0 for templates and stacks
    public ItemRarity rarity;
    public bool fav;
    public List<ItemPerk> perks = [];
    public string sellerId = "",
        sellerName = "";
    public int color0,
        color1,
        color2,
        decalId;
    public string uuid = ""; // the guild trade offer this item stands for

    public Item() { }

    /// <summary>A plain piece or stack of the template's kind, without rarity, perks or dyes.</summary>
    public Item(Item template)
    {
        id = template.id;
        stackable = template.stackable;
        initialValue = template.initialValue;
        iconResPath = template.iconResPath;
        itemType = template.itemType;
        quality = template.quality;
        armorType = template.armorType;
        price = template.price;
        weight = template.weight;
        power = template.power;
        equiped = template.equiped;
        equipedOffhanded = template.equipedOffhanded;
        crafted = template.crafted;
        fav = template.fav;
        amount = new SafeInt(template.initialValue);
    }

    /// <summary>How many of the three dyes show on it.</summary>
    public int ColorCount => itemType == ItemType.Shuriken && quality < ItemQuality.Tier12 ? 1 : 3;

    public bool BearsDecal => itemType is ItemType.Shield or ItemType.Cape;

    public static int CustomArmorColorsCount() => CustomArmorColors.Count;

    public static string GetCustomArmorColor(int index) => CustomArmorColors[index >= 0 && index < CustomArmorColors.Count ? index : 0];

    /// <summary>What the player made by hand is a tenth stronger.</summary>
    public int GetTotalItemPower(bool forceCrafted = false) => crafted || forceCrafted ? power + (int)MathF.Round(power * .1f) : power;

    public int GetMeleeArmorPower(bool forceCrafted = false) =>
        armorType switch
        {
            ArmorType.Heavy or ArmorType.Shield => GetTotalItemPower(forceCrafted),
            ArmorType.Medium => GetShareOfPower(nonPrimaryArmorValue1, forceCrafted),
            _ => GetShareOfPower(nonPrimaryArmorValue0, forceCrafted),
        };

    public int GetPiercingArmorPower(bool forceCrafted = false) =>
        armorType switch
        {
            ArmorType.Medium or ArmorType.Shield => GetTotalItemPower(forceCrafted),
            ArmorType.Heavy or ArmorType.Light => GetShareOfPower(nonPrimaryArmorValue1, forceCrafted),
            _ => GetShareOfPower(nonPrimaryArmorValue0, forceCrafted),
        };

    public int GetMagicArmorPower(bool forceCrafted = false) =>
        GetShareOfPower(armorType is ArmorType.Heavy or ArmorType.Medium or ArmorType.Shield ? nonPrimaryArmorValue0 : 1, forceCrafted);

    public int GetTotalArmorPower(AttackType attackType) =>
        attackType switch
        {
            AttackType.Melee => GetMeleeArmorPower(),
            AttackType.Piercing => GetPiercingArmorPower(),
            AttackType.Magic => GetMagicArmorPower(),
            _ => 0,
        };

    private int GetShareOfPower(float share, bool forceCrafted) => (int)MathF.Round(GetTotalItemPower(forceCrafted) * share);
}
