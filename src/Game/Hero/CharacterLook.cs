using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>How a hero looks without gear. The numbers are places in the lists of looks.json; -1 is no hair or no beard.</summary>
public readonly record struct CharacterLook(
    CharacterRace Race,
    bool Male,
    int Head,
    int Lips,
    int Eyes,
    int Beard,
    int Skin,
    int HairType,
    int HairColor
)
{
    public static LookChoices Choices { get; } = Table.Load<LookChoices>("looks")[0];

    /// <summary>What a folk and gender start with.</summary>
    public static CharacterLook Preset(CharacterRace race, bool male) =>
        Choices.presets.Find(preset => preset.Race == race && preset.Male == male);

    public static CharacterLook From(CharacterControllerSaveData data) =>
        new CharacterLook(
            (CharacterRace)data.characterRace,
            data.male,
            data.head,
            data.lips,
            data.eyes,
            data.beard,
            data.skin,
            data.hairStyle,
            data.hairColor
        ).WithinLists();

    /// <summary>
    /// Saves and other players may name anything. What lies past a list becomes its last entry; such a beard becomes none.
    /// </summary>
    public CharacterLook WithinLists() =>
        new(
            Enum.IsDefined(Race) ? Race : CharacterRace.Human,
            Male,
            Math.Clamp(Head, 0, Face.Heads - 1),
            Math.Clamp(Lips, 0, Choices.lipColors.Length - 1),
            Math.Clamp(Eyes, 0, Choices.eyesColors.Length - 1),
            Beard >= 0 && Beard < Face.Beards ? Beard : -1,
            Math.Clamp(Skin, 0, Choices.skinColors.Length - 1),
            Math.Clamp(HairType, -1, Face.HairStyles - 1),
            Math.Clamp(HairColor, 0, Choices.hairColors.Length - 1)
        );

    /// <summary>Another choice of one feature; after the last comes the first again, and before the first the last.</summary>
    public CharacterLook Step(LookFeature feature, int by)
    {
        return feature switch
        {
            LookFeature.Gender => Preset(Race, !Male),
            LookFeature.Skin => this with { Skin = Turn(Skin, Choices.skinColors.Length) },
            LookFeature.Head => this with { Head = Turn(Head, Face.Heads) },
            LookFeature.Eyes => this with { Eyes = Turn(Eyes, Choices.eyesColors.Length) },
            LookFeature.Lips => this with { Lips = Turn(Lips, Choices.lipColors.Length) },
            LookFeature.Hair => this with { HairType = TurnWithNone(HairType, Face.HairStyles) },
            LookFeature.HairColor => this with { HairColor = Turn(HairColor, Choices.hairColors.Length) },
            _ => this with { Beard = TurnWithNone(Beard, Face.Beards) },
        };

        int Turn(int choice, int count) => (choice + by + count) % count;
        int TurnWithNone(int choice, int count) => Turn(choice + 1, count + 1) - 1;
    }

    /// <summary>The gems it costs to come to this look from another.</summary>
    public int GetPriceFrom(CharacterLook old)
    {
        var prices = Choices.prices;
        return (Race != old.Race ? prices.race : 0)
            + (Male != old.Male ? prices.gender : 0)
            + (Skin != old.Skin ? prices.skin : 0)
            + (Head != old.Head ? prices.head : 0)
            + (HairType != old.HairType ? prices.hair : 0)
            + (Beard != old.Beard ? prices.beard : 0)
            + (Eyes != old.Eyes ? prices.eyes : 0)
            + (Lips != old.Lips ? prices.lips : 0)
            + (HairColor != old.HairColor ? prices.hairColor : 0);
    }
}

public enum CharacterRace
{
    Human,
    Orc,
    Elf,
    Dwarf,
}

public enum LookFeature
{
    Gender,
    Skin,
    Head,
    Eyes,
    Lips,
    Hair,
    HairColor,
    Beard,
}

/// <summary>What there is to choose from. Saves name an entry by its place, so the lists only grow at their end.</summary>
public class LookChoices
{
    public string[] skinColors = [],
        hairColors = [],
        eyesColors = [],
        lipColors = [];

    /// <summary>
    /// Numbers of the figures' own heads, hair styles and beards, each once, ordered so that the presets suit their folk.
    /// </summary>
    public int[] headShapes = [],
        maleHairShapes = [],
        femaleHairShapes = [],
        beardShapes = [];
    public LookPrices prices = new();
    public List<CharacterLook> presets = [];
}

/// <summary>The gems for changing one thing about a hero.</summary>
public class LookPrices
{
    public int race,
        gender,
        skin,
        head,
        hair,
        beard,
        eyes,
        lips,
        hairColor;
}
