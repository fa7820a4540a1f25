using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A hero put together: which shape each piece of gear has, what each hand holds, and the colours of it all.</summary>
public sealed class MapCharacterRoot
{
    private readonly Dictionary<Part, Item?> pieces;

    /// <param name="battleMode">Weapons are raised, and a lone second weapon is wielded as the first.</param>
    public MapCharacterRoot(CharacterLook look, CharacterGear gear, bool battleMode)
    {
        look = look.WithinLists();
        var main = gear.MainHand ?? (battleMode ? gear.OffHand : null);
        pieces = new()
        {
            [Part.Helmet] = gear.Helmet,
            [Part.Chest] = gear.Chest,
            [Part.Gloves] = gear.Gloves,
            [Part.Pants] = gear.Pants,
            [Part.Boots] = gear.Boots,
            [Part.Cape] = gear.Cape,
            [Part.Main] = main?.itemType is ItemType.Quiver or ItemType.Book or ItemType.Shield ? null : main,
            [Part.Off] = FitsLeftHand(gear.OffHand) && !(battleMode && main?.itemType == ItemType.Bow) ? gear.OffHand : null,
            [Part.Quiver] = gear.OffHand?.itemType == ItemType.Quiver ? gear.OffHand : null,
        };

        var choices = CharacterLook.Choices;
        Shape = new Hero((Race)look.Race, look.Male)
        {
            Head = choices.headShapes[look.Head],
            Hair = look.HairType < 0 ? -1 : (look.Male ? choices.maleHairShapes : choices.femaleHairShapes)[look.HairType],
            Beard = look.Beard < 0 || !look.Male ? -1 : choices.beardShapes[look.Beard],
            Helmet = ArmourOf(Part.Helmet),
            Chest = ArmourOf(Part.Chest),
            Gloves = ArmourOf(Part.Gloves),
            Pants = ArmourOf(Part.Pants),
            Boots = ArmourOf(Part.Boots),
            Cape = ArmourOf(Part.Cape),
            WearsSimpleClothes = gear.Chest?.id == ItemId.SimpleCloths,
            Main = WeaponOf(Part.Main),
            Off = WeaponOf(Part.Off),
            Quiver = WeaponOf(Part.Quiver).Tier,
            InBattle = battleMode,
            ChosenSet = Weapons.SetOf(KindOf(gear.MainHand), KindOf(gear.OffHand)),
        };
        Colours = Shape.Colour(PersonOf(look), part => DyesOf(pieces[part]));
    }

    public Hero Shape { get; }
    public Palette Colours { get; }

    public int? CapeDecal => pieces[Part.Cape]?.decalId;
    public int? ShieldDecal => pieces[Part.Off] is { itemType: ItemType.Shield } shield ? shield.decalId : null;

    public static Dyes DyesOf(Item? item) => item == null ? default : new(Dye(item.color0), Dye(item.color1), Dye(item.color2));

    private static Vector4? Dye(int index) =>
        index >= 1 ? new Vector4(Palette.Hex(Item.GetCustomArmorColor(index).TrimStart('#')), 1) : null;

    private static bool FitsLeftHand(Item? item) =>
        item?.itemType
            is ItemType.Shield
                or ItemType.Sword
                or ItemType.Dagger
                or ItemType.Axe
                or ItemType.Hammer
                or ItemType.Mace
                or ItemType.Book
                or ItemType.Orb;

    private static Palette PersonOf(CharacterLook look)
    {
        var choices = CharacterLook.Choices;
        var skin = Palette.Hex(choices.skinColors[look.Skin]);
        // Lips are a tint over the skin, so that each of their colours suits an orc as well as an elf.
        var lips = Vector3.Lerp(skin * .8f, Palette.Hex(choices.lipColors[look.Lips]), .7f);
        return new Palette
        {
            [Slot.Skin] = skin,
            [Slot.Cheek] = Vector3.Lerp(skin, lips, .25f),
            [Slot.Lips] = lips,
            [Slot.Hair] = Palette.Hex(choices.hairColors[look.HairColor]),
            [Slot.Iris] = Palette.Hex(choices.eyesColors[look.Eyes]),
        };
    }

    private (Armour Kind, int Tier) ArmourOf(Part part) =>
        pieces[part] is { armorType: ArmorType.Heavy or ArmorType.Medium or ArmorType.Light } item
            ? ((Armour)item.armorType, TierOf(item))
            : default;

    private (Weapon Kind, int Tier) WeaponOf(Part part) =>
        pieces[part] is { } item && KindOf(item) is var kind and not Weapon.None ? (kind, TierOf(item)) : default;

    private static Weapon KindOf(Item? item) => Enum.TryParse(item?.itemType.ToString(), out Weapon kind) ? kind : Weapon.None;

    private static int TierOf(Item item) => Math.Clamp((int)item.quality, 1, InventoryController.MaxEquipmentQuality);
}
