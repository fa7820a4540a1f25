namespace Vornhollow.Game;

/// <summary>
/// A member of a boss party: who he is, what he wears and how he fares. A value of the wrong type counts as missing, an unknown item as none.
/// </summary>
public sealed class BotRecord(Dictionary<string, object> values)
{
    public const int FullHealth = 100;

    public string Name => StringUtil.PlayerName(values.GetValueOrDefault("ln") as string);
    public int Level => Number("gl", 5);
    public ClassType Class => (ClassType)Number("gc", (int)ClassType.None);
    public int MaxHealth => Number("gm", FullHealth);

    public int Health
    {
        get => Number("gh", FullHealth);
        set => values["gh"] = Math.Clamp(value, 0, FullHealth);
    }

    public bool IsDead
    {
        get => values.GetValueOrDefault("gd") is true;
        set => values["gd"] = value;
    }

    public bool HasDroppedOut
    {
        get => values.GetValueOrDefault("dd") is true;
        set => values["dd"] = value;
    }

    public bool IsFighting => !IsDead && !HasDroppedOut;

    /// <summary>In this round.</summary>
    public bool HasActed { get; set; }

    /// <summary>The second of this round at which he acts.</summary>
    public float ActionSecond { get; set; }

    /// <param name="standIn">Lends face and hair where the record names none.</param>
    public CharacterLook GetLook(CharacterLook standIn) =>
        new CharacterLook(
            (CharacterRace)Number("cr", 0),
            values.GetValueOrDefault("am") is true,
            Number("ah", standIn.Head),
            Number("al", standIn.Lips),
            Number("ae", standIn.Eyes),
            Number("ab", standIn.Beard),
            Number("as", standIn.Skin),
            Number("at", standIn.HairType),
            Number("ac", standIn.HairColor)
        ).WithinLists();

    public CharacterGear GetGear() =>
        new()
        {
            Helmet = Piece("ih", "helmet", type => type == ItemType.Helmet),
            Chest = Piece("ic", "chest", type => type == ItemType.Chest),
            Gloves = Piece("ig", "gloves", type => type == ItemType.Gloves),
            Pants = Piece("ip", "pants", type => type == ItemType.Pants),
            Boots = Piece("ib", "boots", type => type == ItemType.Boots),
            Cape = Piece("id", "cape", type => type == ItemType.Cape),
            MainHand = Piece("il", "hand_left", InventoryController.IsWeapon),
            OffHand = Piece("ir", "hand_right", type => type == ItemType.Shield || InventoryController.IsWeapon(type)),
        };

    private int Number(string key, int ifMissing) => values.GetValueOrDefault(key) is int number ? number : ifMissing;

    private Item? Piece(string key, string place, Func<ItemType, bool> fits) =>
        ItemCatalogue.Find((ItemId)Number(key, -1)) is { } template && fits(template.itemType)
            ? new Item(template)
            {
                color0 = Number($"item_{place}_c0", -1),
                color1 = Number($"item_{place}_c1", -1),
                color2 = Number($"item_{place}_c2", -1),
                decalId = Number($"item_{place}_emblem", 0),
            }
            : null;
}
