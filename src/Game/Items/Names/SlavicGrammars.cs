namespace Vornhollow.Game;

/// <summary>Adjectives agree by their last letter; the effect follows the potion in the genitive.</summary>
sealed class PolishGrammar : ItemGrammar
{
    internal static readonly Dictionary<string, string[]> Genitives = Forms(
        "moc|mocy, mana|many, celność|celności, zdrowie|zdrowia, towarzysz|towarzysza, inteligencja|inteligencji, oczyszczenie|oczyszczenia"
    );

    private static readonly HashSet<string> feminineNouns = Words(
        "peleryna, szata, tarcza, kusza, maczuga, włócznia, magiczna, sztabka, łatka, skóra, nitka, tkanina"
    );
    private static readonly HashSet<string> alwaysPlural = Words("buty, rękawice, spodnie"),
        neverPlural = Words("tkanina, węgiel, kruszec");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        string first = FirstWord(Lower(noun));
        bool feminine = feminineNouns.Contains(first),
            several = alwaysPlural.Contains(first) || plural && !neverPlural.Contains(first);
        return Name(Agree(tier, feminine, several), Agree(armorClass, feminine, several), Lower(noun));
    }

    public override string GetPotionName(PotionWords words) =>
        Name(
            Agree(words.Size, feminine: true, words.IsPlural),
            Agree(words.Empty, feminine: true, words.IsPlural),
            Lower(words.Noun),
            FormOf(words.Effect, Genitives, 1)
        );

    /// <summary>The first word shows the gender: the plural's ending is also that of the neuter. A ruler (władca) is a man.</summary>
    public override string GetRarity(string rarity, string name)
    {
        string first = FirstWord(name);
        return Agree(rarity, feminine: first is [.., 'a'] and not [.., 'd', 'c', 'a'], plural: first is [.., 'e']);
    }

    private static string Agree(string adjective, bool feminine, bool plural) =>
        Lower(
            adjective switch
            {
                _ when !feminine && !plural => adjective,
                [.. var stem, 'y'] => stem + (plural ? "e" : "a"),
                [.., 'k' or 'g', 'i'] when !plural => adjective[..^1] + "a",
                [.., 'i'] => adjective + (plural ? "e" : "a"),
                _ => adjective,
            }
        );
}

/// <summary>Adjectives have three genders and a plural; the effect follows the potion in the genitive.</summary>
sealed class RussianGrammar : ItemGrammar
{
    private const int Masculine = 0,
        Feminine = 1,
        Neuter = 2,
        Plural = 3;

    internal static readonly Dictionary<string, string[]> Adjectives = Forms(
        "высший|высшая|высшее|высшие, лёгкий|лёгкая|лёгкое|лёгкие, пустой|пустая|пустое|пустые, редкий|редкая|редкое|редкие, большой|большая|большое|большие, "
            + "обычный|обычная|обычное|обычные, простой|простая|простое|простые, средний|средняя|среднее|средние, тяжёлый|тяжёлая|тяжёлое|тяжёлые, хороший|хорошая|хорошее|хорошие, "
            + "отличный|отличная|отличное|отличные, маленький|маленькая|маленькое|маленькие, эпический|эпическая|эпическое|эпические, "
            + "выдающийся|выдающаяся|выдающееся|выдающиеся, высочайший|высочайшая|высочайшее|высочайшие, мифический|мифическая|мифическое|мифические, "
            + "безупречный|безупречная|безупречное|безупречные, легендарный|легендарная|легендарное|легендарные, потрясающий|потрясающая|потрясающее|потрясающие, "
            + "совершенный|совершенная|совершенное|совершенные, великолепный|великолепная|великолепное|великолепные, впечатляющий|впечатляющая|впечатляющее|впечатляющие, "
            + "замечательный|замечательная|замечательное|замечательные, очень большой|очень большая|очень большое|очень большие"
    );

    internal static readonly Dictionary<string, string[]> Genitives = Forms(
        "мана|маны, сила|силы, интеллект|интеллекта, компаньон|компаньона, здоровье|здоровья, очищение|очищения, точность|точности"
    );

    private static readonly HashSet<string> feminine = Words(
        "булава, волшебная книга, волшебная палочка, мантия, заплатка, шкура, нить, ткань, руда"
    );
    private static readonly HashSet<string> neuter = Words("ожерелье, кольцо, копьё"),
        alwaysPlural = Words("ботинки, перчатки, штаны"),
        neverPlural = Words("уголь, ткань, руда");

    public override string GetEquipmentName(string tier, string armorClass, string noun, bool plural)
    {
        noun = Lower(noun);
        int form =
            alwaysPlural.Contains(noun) || plural && !neverPlural.Contains(noun) ? Plural
            : neuter.Contains(noun) ? Neuter
            : feminine.Contains(noun) ? Feminine
            : Masculine;
        return Name(FormOf(tier, Adjectives, form), FormOf(armorClass, Adjectives, form), noun);
    }

    public override string GetPotionName(PotionWords words)
    {
        int form =
            words.IsPlural ? Plural
            : words.IsBottle ? Masculine
            : Neuter;
        return Name(
            FormOf(words.Size, Adjectives, form),
            FormOf(words.Empty, Adjectives, form),
            Lower(words.Noun),
            FormOf(words.Effect, Genitives, 1)
        );
    }

    /// <summary>The first word, mostly an adjective, shows the gender.</summary>
    public override string GetRarity(string rarity, string name)
    {
        string first = FirstWord(name).Split('-')[0];
        // "Выдающийся" shows its gender before the ending of its verb.
        int form = (first.EndsWith("ся", StringComparison.Ordinal) ? first[..^2] : first) switch
        {
            "Владыка" => Masculine,
            [.., 'ы' or 'и', 'е'] => Plural,
            [.., 'о' or 'е'] => Neuter,
            [.., 'а' or 'я'] => Feminine,
            _ => Masculine,
        };
        return FormOf(rarity, Adjectives, form);
    }
}
