namespace Vornhollow.Game;

// What an item is called, and how its numbers are put into words in each language.
public partial class Item
{
    public string name => ItemNames.GetItemName(this, plural: false);
    public string pluralName => ItemNames.GetItemName(this, plural: true);

    /// <summary>These languages name the matter first and its kind in brackets: "Schaden (Feuer)".</summary>
    private static bool PutsKindInBrackets =>
        Texts.Language.Code
            is "de"
                or "fr"
                or "es"
                or "it"
                or "pt"
                or "pt-BR"
                or "pl"
                or "sv"
                or "ru"
                or "tr"
                or "vi"
                or "id"
                or "th"
                or "ar";

    public string GetDisplayName(bool plural) =>
        !plural ? name
        : pluralName is { Length: > 0 } several ? several
        : name + "s";

    public static string GetItemQualityName(ItemQuality quality) =>
        quality is >= ItemQuality.Tier1 and <= ItemQuality.Tier12 ? Texts.Get($"Items/ItemQuality{(int)quality - 1}") : "";

    public static string GetItemRarityName(ItemRarity rarity) => Enum.IsDefined(rarity) ? Texts.Get($"Items/ItemRarity{(int)rarity}") : "";

    /// <summary>"fire" and "damage" joined the way the language wants them.</summary>
    public static string FormatCombatStat(string damageType, string stat, string separator = " ")
    {
        if (Texts.Language.Code == "ko")
            return $"{damageType} {stat}";
        if (StringUtil.WritesWithoutBlanks)
            return damageType + stat;
        if (!PutsKindInBrackets)
            return damageType + separator + stat;
        return $"{ItemNames.Capitalise(stat)} ({(stat == Texts.Get("Inventory/Armor") ? NameWhatArmorStops(damageType) : damageType)})";
    }

    /// <summary>The three armour values as rich text.</summary>
    public string GetArmorDescription(bool forceCrafted = false, bool useLong = true)
    {
        (int Value, string Term)[] values =
        [
            (GetMeleeArmorPower(forceCrafted), "Inventory/DamageTypePhysical"),
            (GetPiercingArmorPower(forceCrafted), "Inventory/DamageTypePiercing"),
            (GetMagicArmorPower(forceCrafted), "Inventory/DamageTypeMagic"),
        ];
        string armor = Texts.Get("Inventory/Armor"),
            language = Texts.Language.Code;
        string separator = useLong ? StringUtil.Comma : " ";
        string Join(Func<string, string, string> entry) =>
            string.Join(
                separator,
                values.Where(value => value.Value > 0).Select(value => entry($"<color=grey>{value.Value}</color>", Texts.Get(value.Term)))
            );

        if (language == "ko" || StringUtil.WritesWithoutBlanks)
            return Join((value, kind) => FormatCombatStat(kind, armor) + StringUtil.Colon + value) is { Length: > 0 } entries
                ? entries
                : armor;
        if (PutsKindInBrackets)
            return ItemNames.Capitalise(armor) + StringUtil.Colon + Join((value, kind) => $"{value} ({NameWhatArmorStops(kind)})");
        return $"{Join((value, kind) => $"{value} {kind}")} {armor}";
    }

    // The adjectives agree with "damage" there, and would be wrong beside "armour".
    private static string NameWhatArmorStops(string damageType) =>
        Texts.Language.Code switch
        {
            "ru" => $"{damageType} урон",
            "pl" => $"obrażenia {damageType}",
            _ => damageType,
        };
}
