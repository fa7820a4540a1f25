using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Nothing agrees, but i and ı have capitals of their own, and a potion of something takes a suffix.</summary>
sealed class TurkishGrammar : ItemGrammar
{
    private static readonly CultureInfo turkish = CultureInfo.GetCultureInfo("tr-TR");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        string name = Phrase(tier, armorClass, noun).ToLower(turkish);
        return char.ToUpper(name[0], turkish) + name[1..];
    }

    public override string GetPotionName(PotionWords words)
    {
        string suffix =
            words.Effect == "" ? ""
            : words.IsBottle && !words.IsPlural ? "si"
            : "i";
        return GetEquipmentName(Phrase(words.Size, words.Empty), words.Effect, words.Noun + suffix, words.IsPlural);
    }
}

/// <summary>Adjectives follow the noun, in the feminine for most plurals, and share its article.</summary>
sealed class ArabicGrammar : ItemGrammar
{
    private const string Article = "ال",
        FeminineEnding = "ة",
        Flawless = "بلا عيوب";

    private static readonly string[] alwaysMasculine = ["فحم", "قماش", "ركاز"],
        tails = [" ليد واحدة", " لليدين"];
    private static readonly string[] feminineNouns =
    [
        "قفازات",
        "أحذية",
        "خوذة",
        "قلادة",
        "عباءة",
        "رقعة",
        "ضمادة",
        "سبيكة",
        "بلورة",
        "فأس",
        "قوس",
        "قوس مستعرضة",
        "جعبة",
        "مطرقة",
        "كرة سحرية",
        "عصا سحرية",
        "عصا لليدين",
    ];

    private static readonly HashSet<string> feminineWithoutEnding = Words(
        "قفازات, ثياب, فأس, قوس, عصا, روح, خنفساء, أفعى, الأفعى, الكوبرا, المومياء, الناغا, الهيدرا"
    );

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        bool feminine = plural ? !alwaysMasculine.Contains(noun) : feminineNouns.Contains(noun);
        string tail = tails.FirstOrDefault(ending => noun.EndsWith(ending, StringComparison.Ordinal), "");
        return Phrase(noun[..^tail.Length], Agree(armorClass, feminine), Agree(tier, feminine)) + tail;
    }

    public override string GetPotionName(PotionWords words)
    {
        string Defined(string word) => word == "" || words.Effect == "" ? word : Article + word;
        return Phrase(
            words.Noun,
            Defined(words.Effect),
            Defined(Agree(words.Size, feminine: true)),
            Defined(Agree(words.Empty, feminine: true))
        );
    }

    /// <summary>The first word is the noun. Most feminine ones show it by their ending.</summary>
    public override string GetRarity(string rarity, string name)
    {
        string noun = FirstWord(name);
        return Agree(rarity, noun.EndsWith(FeminineEnding, StringComparison.Ordinal) || feminineWithoutEnding.Contains(noun));
    }

    private static string Agree(string adjective, bool feminine) =>
        !feminine || adjective is "" or Flawless ? adjective : adjective.Insert(FirstWord(adjective).Length, FeminineEnding);
}

/// <summary>The words stand together without blanks.</summary>
sealed class ChineseGrammar : ItemGrammar
{
    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural) => tier + armorClass + noun;

    public override string GetPotionName(PotionWords words) => words.Size + words.Effect + words.Empty + words.Noun;
}

/// <summary>A particle binds the tier to the noun; the size follows in brackets.</summary>
sealed class JapaneseGrammar : ItemGrammar
{
    private static readonly HashSet<string> boundWithNa = Words("レア, 見事, 非凡, 優秀, 壮観, 上質, 崇高, 壮麗");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural) =>
        tier
        + tier switch
        {
            "" => "",
            "傑出" => "した",
            _ => boundWithNa.Contains(tier) ? "な" : "の",
        }
        + armorClass
        + noun;

    public override string GetPotionName(PotionWords words)
    {
        string size = words.Size == "" ? "" : $"（{words.Size}）";
        if (!words.IsBottle)
            return words.Effect + (words.Effect == "力" ? "の" : "") + words.Noun + size;
        return (words.Effect == "" ? "" : $"{words.Effect}{words.Content}用の") + $"{words.Empty}の{words.Noun}{size}";
    }
}

/// <summary>Gear is named as in English; potions need particles.</summary>
sealed class KoreanGrammar : ItemGrammar
{
    public override string GetPotionName(PotionWords words) =>
        Phrase(
            words.Size,
            words.Effect == "힘" ? "힘의" : words.Effect,
            words.Content == "" ? "" : words.Content + "용",
            words.Empty,
            words.Noun
        );
}

/// <summary>Vietnamese and Indonesian: the noun leads, and there is no plural.</summary>
sealed class NounFirstGrammar(string beforeSize) : ItemGrammar
{
    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural) =>
        Name(Lower(Phrase(noun, armorClass, tier)));

    public override string GetPotionName(PotionWords words) =>
        Name(
            Lower(Phrase((words with { IsPlural = false }).Noun, words.Effect, words.Empty, words.Size == "" ? "" : beforeSize, words.Size))
        );
}

/// <summary>The noun leads, without blanks and without a plural.</summary>
sealed class ThaiGrammar : ItemGrammar
{
    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural) => noun + armorClass + tier;

    public override string GetPotionName(PotionWords words) =>
        (words with { IsPlural = false }).Noun + words.Content + words.Effect + words.Empty + (words.Size == "" ? "" : "ขนาด" + words.Size);
}
