namespace Vornhollow.Game;

/// <summary>Adjectives go without their -e before a neuter noun; effect and potion are one word.</summary>
sealed class DutchGrammar : ItemGrammar
{
    internal static readonly Dictionary<string, string[]> Adjectives = Forms(
        "zwaar|zware, licht|lichte, episch|epische, ultiem|ultieme, gewoon|gewone, subliem|sublieme, mythisch|mythische, zeldzaam|zeldzame, magnifiek|magnifieke, "
            + "excellent|excellente, uitstekend|uitstekende, vlekkeloos|vlekkeloze, middelzwaar|middelzware, opmerkelijk|opmerkelijke, legendarisch|legendarische, "
            + "spectaculair|spectaculaire, indrukwekkend|indrukwekkende"
    );

    private static readonly HashSet<string> neuter = Words("zwaard, boek, borststuk, schild, schouderstuk, verband, kristal");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        string last = Lower(noun).Split(' ')[^1];
        bool bare = last == "erts" || !plural && neuter.Contains(last);
        return Name(Agree(tier, bare), Agree(armorClass, bare), Lower(noun));
    }

    public override string GetPotionName(PotionWords words)
    {
        string Adjective(string word) =>
            words.IsPlural ? Lower(word) : WithoutEnding(Lower(word).Replace("grote", "groot").Replace("lege", "leeg"));
        return Name(Adjective(words.Empty), Adjective(words.Size), Lower(Join(words.Effect, words.Noun)));
    }

    private static string Agree(string adjective, bool bare) =>
        Adjectives.Values.FirstOrDefault(forms => forms.Contains(Lower(adjective)))?[bare ? 0 : 1] ?? Lower(adjective);

    private static string WithoutEnding(string word) => word.EndsWith('e') ? word[..^1] : word;
}

/// <summary>Adjectives end in -er, -e or -es with the noun's gender; effect and potion are one word.</summary>
sealed class GermanGrammar : ItemGrammar
{
    private static readonly HashSet<string> neuter = Words("Bruststück, Zauberbuch, Einhandschwert, Zweihandschwert, Kohlestück, Erz");
    private static readonly HashSet<string> feminineOrPlural = Words(
        "Stiefel, Handschuhe, Armschiene, Halskette, Hose, Schulterplatte, Robe, Axt, Armbrust, Zauberkugel, Bandage, Haut"
    );

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        string ending =
            plural && noun is not ("Erz" or "Stoff") || feminineOrPlural.Contains(noun) ? "e"
            : neuter.Contains(noun) ? "es"
            : "er";
        string Agree(string adjective) => adjective == "" ? "" : Lower(adjective) + ending;
        return Name(Agree(tier), Agree(armorClass), noun);
    }

    public override string GetPotionName(PotionWords words)
    {
        string Agree(string adjective) =>
            Lower((words.IsPlural || words.IsBottle) && adjective.EndsWith("er", StringComparison.Ordinal) ? adjective[..^1] : adjective);
        return Name(Agree(words.Empty), Agree(words.Size), words.Effect == "" ? words.Noun : words.Effect + Lower(words.Noun));
    }
}

/// <summary>Adjectives have a common, a neuter and a plural form; effect and potion are one word.</summary>
sealed class SwedishGrammar : ItemGrammar
{
    private const int Common = 0,
        Neuter = 1,
        Plural = 2;

    internal static readonly Dictionary<string, string[]> Adjectives = Forms(
        "fin|fint|fina, tom|tomt|tomma, lätt|lätt|lätta, stor|stort|stora, tung|tungt|tunga, episk|episkt|episka, enkel|enkelt|enkla, liten|litet|små, felfri|felfritt|felfria, "
            + "mytisk|mytiskt|mytiska, sublim|sublimt|sublima, vanlig|vanligt|vanliga, ultimat|ultimat|ultimata, utmärkt|utmärkt|utmärkta, magnifik|magnifikt|magnifika, "
            + "sällsynt|sällsynt|sällsynta, medelstor|medelstort|medelstora, medeltung|medeltungt|medeltunga, extra stor|extra stort|extra stora, "
            + "överlägsen|överlägset|överlägsna, legendarisk|legendariskt|legendariska, spektakulär|spektakulärt|spektakulära, anmärkningsvärd|anmärkningsvärt|anmärkningsvärda"
    );

    private static readonly Dictionary<string, string[]> joiningForms = Forms(
        "hälsa|hälso, träffsäkerhet|träffsäkerhets, följeslagare|följeslagar, rening|renings"
    );
    private static readonly HashSet<string> neuter = Words(
        "bälte, armskydd, bröstskydd, halsband, axelskydd, koger, armborst, enhandssvärd, tvåhandssvärd, spjut, magiskt klot, klot, kol, skinn, bandage, tyg, skelett"
    );
    private static readonly HashSet<string> alwaysPlural = Words("stövlar, handskar, byxor, kläder"),
        neverPlural = Words("kol, tyg, malm");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        noun = Lower(noun);
        int form = FormFor(noun, plural);
        return Name(FormOf(tier, Adjectives, form), FormOf(armorClass, Adjectives, form), noun);
    }

    public override string GetPotionName(PotionWords words)
    {
        int form = words.IsPlural ? Plural : Common;
        return Name(
            FormOf(words.Size, Adjectives, form),
            FormOf(words.Empty, Adjectives, form),
            Join(FormOf(words.Effect, joiningForms, 1), Lower(words.Noun))
        );
    }

    /// <summary>The last word is the noun.</summary>
    public override string GetRarity(string rarity, string name) => FormOf(rarity, Adjectives, FormFor(Lower(name).Split(' ')[^1]));

    private static int FormFor(string noun, bool plural = false) =>
        alwaysPlural.Contains(noun) || plural && !neverPlural.Contains(noun) ? Plural
        : neuter.Contains(noun) ? Neuter
        : Common;
}
