using Vornhollow.Figures;

namespace Vornhollow.People;

/// <summary>Dyes that go together, and where on an outfit each of them belongs.</summary>
/// <param name="Colour">The one that the person is known by.</param>
/// <param name="Quiet">A grey or brown for what lies under it.</param>
/// <param name="Trim">Buckles, hems and the emblem.</param>
sealed record Livery(int Colour, int Quiet, int Trim, int Emblem = 0)
{
    // Places in Item.CustomArmorColors.
    private const int Sky = 2,
        Amber = 3,
        Tan = 5,
        Teal = 8,
        Silver = 10,
        Charcoal = 14,
        Slate = 18,
        Wheat = 23,
        Saddle = 24,
        Plum = 28,
        Iron = 29,
        Ochre = 34,
        Forest = 36,
        Black = 37,
        OldGold = 39,
        Sienna = 40,
        Steel = 42,
        Wine = 44,
        Lavender = 49;

    private static readonly Livery[] all =
    [
        new(Wine, Charcoal, Amber),
        new(Wine, Iron, Silver),
        new(Teal, Saddle, Wheat),
        new(Teal, Charcoal, Amber),
        new(Forest, Saddle, Tan),
        new(Forest, Charcoal, OldGold),
        new(Slate, Charcoal, Silver),
        new(Slate, Iron, Amber),
        new(Plum, Black, OldGold),
        new(Sky, Iron, Wheat),
        new(Sienna, Charcoal, Wheat),
        new(Ochre, Saddle, Wheat),
        new(Lavender, Charcoal, Silver),
        new(Charcoal, Wine, Silver),
    ];

    /// <summary>Takes exactly three numbers from the dice: one more or less would give everybody after this person another id.</summary>
    public static Livery Draw()
    {
        int count = Item.CustomArmorColorsCount(),
            choice = RandomUtil.Range(1, count) + RandomUtil.Range(1, count);
        return all[choice % all.Length] with { Emblem = RandomUtil.Range(1, Emblems.Count) };
    }

    public void Dye(Item item)
    {
        if (item.armorType == ArmorType.None)
            return;
        if (item.BearsDecal)
            item.decalId = Emblem;

        bool isPlain = item.itemType is ItemType.Pants or ItemType.Boots or ItemType.Gloves;
        (item.color0, item.color1, item.color2) = item.armorType switch
        {
            _ when item.BearsDecal => (Colour, item.armorType == ArmorType.Light ? Colour : Quiet, Trim),
            ArmorType.Heavy => (item.itemType == ItemType.Chest ? Colour : Steel, Quiet, Trim),
            ArmorType.Medium => isPlain ? (Quiet, Saddle, Trim) : (Colour, Quiet, Trim),
            // Which dye a robe's cloth takes depends on its tier.
            _ when !isPlain && item.quality is ItemQuality.Tier1 or ItemQuality.Tier12 => (Colour, Quiet, Trim),
            _ when !isPlain && item.quality == ItemQuality.Tier5 => (Quiet, Colour, Saddle),
            _ => (Quiet, Trim, isPlain ? Saddle : Colour),
        };
    }
}
