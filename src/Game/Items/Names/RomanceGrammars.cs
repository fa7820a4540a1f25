namespace Vornhollow.Game;

/// <summary>
/// Adjectives follow the noun and agree with it; what the noun carries behind a preposition comes last. The feminine nouns end with those
/// of the creatures whose rarity has a feminine of its own.
/// </summary>
abstract class RomanceGrammar(string feminineNouns, string alwaysPlural, string neverPlural, params string[] prepositions) : ItemGrammar
{
    private readonly HashSet<string> feminineNouns = Words(feminineNouns),
        alwaysPlural = Words(alwaysPlural),
        neverPlural = Words(neverPlural);

    protected virtual bool IsBottleFeminine => false;

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        noun = Lower(noun);
        string first = FirstWord(noun);
        bool feminine = feminineNouns.Contains(first),
            several = alwaysPlural.Contains(first) || plural && !neverPlural.Contains(first);
        int cut = prepositions
            .Select(word => noun.IndexOf($" {word} ", StringComparison.Ordinal))
            .FirstOrDefault(at => at >= 0, noun.Length);
        return Name(noun[..cut], Agree(armorClass, feminine, several), Agree(tier, feminine, several), noun[cut..].TrimStart());
    }

    public override string GetPotionName(PotionWords words)
    {
        bool feminine = !words.IsBottle || IsBottleFeminine;
        string effect = words.Effect == "" ? "" : Of(Lower(words.Effect));
        return Name(
            WithSize(Lower(words.Noun), Agree(words.Size, feminine, words.IsPlural)),
            effect,
            Agree(words.Empty, feminine, words.IsPlural)
        );
    }

    /// <summary>The first word is the noun.</summary>
    public override string GetRarity(string rarity, string name) =>
        Agree(rarity, feminineNouns.Contains(FirstWord(Lower(name))), alwaysPlural.Contains(FirstWord(Lower(name))));

    protected virtual string WithSize(string noun, string size) => Phrase(noun, size);

    protected virtual string Of(string effect) => $"de {effect}";

    protected virtual string ToFeminine(string adjective) => adjective.EndsWith('o') ? adjective[..^1] + "a" : adjective;

    protected abstract string ToPlural(string adjective);

    private string Agree(string adjective, bool feminine, bool plural)
    {
        if (adjective == "")
            return "";
        adjective = feminine ? ToFeminine(Lower(adjective)) : Lower(adjective);
        return plural ? ToPlural(adjective) : adjective;
    }
}

/// <summary>The size goes before a potion, except "moyenne"; "de" is shortened before a vowel.</summary>
sealed class FrenchGrammar()
    : RomanceGrammar(
        "ceinture, ceintures, bottes, cape, capes, épaulière, épaulières, robe, robes, bague, bagues, hache, haches, arbalète, arbalètes, dague, dagues, épée, épées, "
            + "masse, masses, lance, lances, baguette, baguettes, barre, barres, pièce, pièces, peau, peaux, "
            + "amanite, anguille, araignette, araignée, boule, bête, chauve-souris, chenille, gelée, grenouille, guêpe, hyène, plante, pousse",
        "bottes, gants, habits",
        "tissu, minerai, charbon",
        "à",
        "de"
    )
{
    protected override bool IsBottleFeminine => true;

    protected override string WithSize(string noun, string size) =>
        size.StartsWith("moyenne", StringComparison.Ordinal) ? Phrase(noun, size) : Phrase(size, noun);

    protected override string Of(string effect) => "aeiouyàâéèêëîïôùûü".Contains(effect[0]) ? $"d'{effect}" : $"de {effect}";

    protected override string ToFeminine(string adjective) =>
        adjective switch
        {
            "léger" => "légère",
            "moyen" => "moyenne",
            "exceptionnel" => "exceptionnelle",
            _ => adjective.EndsWith('e') ? adjective : adjective + "e",
        };

    protected override string ToPlural(string adjective) => adjective[^1] is 's' or 'x' ? adjective : adjective + "s";
}

/// <summary>A potion is feminine, its bottle masculine.</summary>
sealed class SpanishGrammar()
    : RomanceGrammar(
        "botas, capa, capas, hombrera, hombreras, túnica, túnicas, hacha, hachas, ballesta, ballestas, daga, dagas, espada, espadas, maza, mazas, lanza, lanzas, "
            + "varita, varitas, barra, barras, piel, pieles, tela, ropa, "
            + "bestia, bruja, cobra, estrella, flor, hada, hidra, momia, naga, ninfa, parca, rana, salamandra, sierpe, tortuga, venus, víbora, águila",
        "botas, guantes, pantalones",
        "tela, mineral, carbón",
        "de"
    )
{
    protected override string ToPlural(string adjective) =>
        adjective == "común" ? "comunes" : adjective + ("aeiou".Contains(adjective[^1]) ? "s" : "es");
}

/// <summary>Plurals change the last vowel; "di" is shortened before a vowel.</summary>
sealed class ItalianGrammar()
    : RomanceGrammar(
        "cintura, cinture, corazza, corazze, collana, collane, veste, vesti, ascia, asce, balestra, balestre, mazza, mazze, spada, spade, sfera, sfere, faretra, faretre, "
            + "lancia, lance, bacchetta, bacchette, barra, barre, pezza, pezze, benda, bende, pelle, pelli, stoffa, "
            + "aquila, bestia, fata, idra, incantatrice, lucertola, mummia, naga, ninfa, salamandra, stella, strega, tartaruga, tigre, vipera",
        "stivali, guanti, pantaloni, vestiti",
        "stoffa, minerale, carbone",
        "a"
    )
{
    protected override bool IsBottleFeminine => true;

    protected override string Of(string effect) => "aeiou".Contains(effect[0]) ? $"d'{effect}" : $"di {effect}";

    protected override string ToPlural(string adjective) =>
        adjective switch
        {
            "magnifica" or "epica" or "mitica" or "eroica" => adjective[..^1] + "he",
            [.., 'i', 'o'] => adjective[..^1],
            [.., 'a'] => adjective[..^1] + "e",
            [.., 'e' or 'o'] => adjective[..^1] + "i",
            _ => adjective,
        };
}

/// <summary>For Portugal and Brazil; a few adjectives have a plural of their own.</summary>
sealed class PortugueseGrammar()
    : RomanceGrammar(
        "botas, luvas, calças, braçadeira, braçadeiras, capa, capas, ombreira, ombreiras, túnica, túnicas, besta, bestas, adaga, adagas, maça, maças, espada, espadas, "
            + "aljava, aljavas, lança, lanças, varinha, varinhas, barra, barras, ligadura, ligaduras, bandagem, bandagens, pele, peles, roupa, "
            + "bruxa, cobra-real, cobra-rei, encantadora, estrela, fada, fera, flor, hidra, múmia, naga, ninfa, planta, salamandra, serpente, tartaruga, "
            + "víbora, águia, árvore, íris",
        "botas, luvas, calças",
        "tecido, minério, carvão",
        "de"
    )
{
    internal static readonly Dictionary<string, string[]> IrregularPlurals = Forms(
        "comum|comuns, notável|notáveis, impecável|impecáveis, excecional|excecionais, excepcional|excepcionais, espetacular|espetaculares"
    );

    protected override string ToPlural(string adjective) => IrregularPlurals.GetValueOrDefault(adjective)?[1] ?? adjective + "s";
}
