namespace Vornhollow.Game;

/// <summary>
/// Most items have no name of their own: theirs is put together from tier, class and kind, by the grammar of the language.
/// </summary>
public static class ItemNames
{
    private static readonly Dictionary<string, ItemGrammar> grammars = new()
    {
        ["nl"] = new DutchGrammar(),
        ["de"] = new GermanGrammar(),
        ["sv"] = new SwedishGrammar(),
        ["pl"] = new PolishGrammar(),
        ["ru"] = new RussianGrammar(),
        ["fr"] = new FrenchGrammar(),
        ["es"] = new SpanishGrammar(),
        ["it"] = new ItalianGrammar(),
        ["pt"] = new PortugueseGrammar(),
        ["pt-BR"] = new PortugueseGrammar(),
        ["tr"] = new TurkishGrammar(),
        ["ar"] = new ArabicGrammar(),
        ["zh-CN"] = new ChineseGrammar(),
        ["zh-TW"] = new ChineseGrammar(),
        ["ja"] = new JapaneseGrammar(),
        ["ko"] = new KoreanGrammar(),
        ["vi"] = new NounFirstGrammar(beforeSize: "loại"),
        ["id"] = new NounFirstGrammar(beforeSize: ""),
        ["th"] = new ThaiGrammar(),
    };

    private static readonly ItemGrammar english = new();
    private static readonly string[] potionEffects = ["Mana", "Accuracy", "Xp", "Damage", "Companion"];

    public static string GetItemName(Item item, bool plural)
    {
        var grammar = grammars.GetValueOrDefault(Texts.Language.Code, english);
        if (item.itemType is ItemType.Potion or ItemType.EmptyPotion)
            return grammar.GetPotionName(
                new PotionWords(GetPotionSizeName(item), GetPotionTypeName(item), IsBottle: item.itemType == ItemType.EmptyPotion, plural)
            );

        string noun = GetGenericItemTypeName(item, plural);
        if (noun == "")
            return GetWord($"Id{(int)item.id:0000}", plural);

        bool enhances = item.itemType is ItemType.WeaponEnhanceIngredient or ItemType.ArmorEnhanceIngredient;
        string tier = enhances ? Item.GetItemRarityName((ItemRarity)(item.quality - 1)) : Item.GetItemQualityName(item.quality);
        string armorClass = item.armorType is ArmorType.Heavy or ArmorType.Medium or ArmorType.Light
            ? GetWord($"ArmorCategory{item.armorType}")
            : "";
        return grammar.GetEquipmentName(tier, armorClass, noun, plural);
    }

    /// <summary>An item or a creature with its rarity in brackets: "Plain Axe (rare)".</summary>
    public static string GetNameWithRarity(string name, string rarity, string? color = null)
    {
        string brackets = $"({grammars.GetValueOrDefault(Texts.Language.Code, english).GetRarity(rarity, name)})";
        return $"{name} {(color == null ? brackets : $"<color={color}>{brackets}</color>")}";
    }

    /// <summary>The noun for the item's kind; empty for items with a name of their own.</summary>
    public static string GetGenericItemTypeName(Item item, bool plural) => GetKindTerm(item) is { } term ? GetWord(term, plural) : "";

    internal static string GetWord(string term, bool plural = false) => Texts.Get($"Items/{term}{(plural ? "Plural" : "")}").Trim();

    internal static string Capitalise(string text) => text == "" ? "" : char.ToUpperInvariant(text[0]) + text[1..];

    private static string? GetKindTerm(Item item) =>
        item.itemType switch
        {
            _ when item.id == ItemId.SimpleCloths => null,
            ItemType.Sword => "WeaponOneHandedSword",
            ItemType.LongSword => "WeaponTwoHandedSword",
            ItemType.CrossBow => "WeaponCrossbow",
            <= ItemType.Wand => $"Weapon{item.itemType}",
            <= ItemType.Cape => $"Armor{item.itemType}",
            ItemType.WeaponIngredient => $"CraftWeaponItem{GetFamily(item, ItemId.Tier1WeaponIngredient0)}",
            ItemType.ArmorIngredient when GetFamily(item, ItemId.Tier1HeavyArmorIngredient0) is var family =>
                $"CraftArmor{ArmorType.Heavy + family / 2}Item{family % 2}",
            ItemType.WeaponEnhanceIngredient => "EnhanceWeaponItem",
            ItemType.ArmorEnhanceIngredient => "EnhanceArmorItem",
            _ => item.id is >= ItemId.Tier1JewelIngredient1 and <= ItemId.Tier12JewelIngredient1 ? "CraftTinkerJewelItem1" : null,
        };

    /// <summary>Families of materials lie a hundred ids apart.</summary>
    private static int GetFamily(Item item, ItemId first) => (item.id - first) / 100;

    private static string GetPotionSizeName(Item item) =>
        item.id is ItemId.CurePotion or ItemId.CureEmptyPotion ? "" : GetWord($"CraftPotionSize{(int)item.quality - 1}");

    private static string GetPotionTypeName(Item item) =>
        item.id switch
        {
            ItemId.CurePotion or ItemId.CureEmptyPotion => GetWord("CraftPotionTypeCure"),
            < ItemId.CurePotion => GetWord("CraftPotionTypeHealth"),
            <= ItemId.ExtraLargeCompanionPotion => GetWord($"CraftPotionType{potionEffects[(item.id - ItemId.SmallManaPotion) / 4]}"),
            _ => "",
        };
}
