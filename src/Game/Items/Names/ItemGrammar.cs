namespace Vornhollow.Game;

/// <summary>How a language puts the words of an item's name together. As it stands here it is English.</summary>
class ItemGrammar
{
    /// <param name="armorClass">Empty for all but heavy, medium and light armour.</param>
    public virtual string GetEquipmentName(string tier, string armorClass, string noun, bool plural) => Phrase(tier, armorClass, noun);

    public virtual string GetPotionName(PotionWords words) => Phrase(words.Empty, words.Size, words.Effect, words.Noun);

    /// <summary>The rarity of something with this name, for the brackets behind it.</summary>
    public virtual string GetRarity(string rarity, string name) => rarity;

    /// <summary>The words that are there, with blanks between them.</summary>
    protected static string Phrase(params string[] words) => string.Join(' ', words.Where(word => word != ""));

    /// <summary>One word, which a narrow tile may break where its parts meet.</summary>
    protected static string Join(string effect, string noun) => effect == "" ? noun : effect + '\u00AD' + noun;

    /// <summary>A phrase that begins with a capital.</summary>
    protected static string Name(params string[] words) => ItemNames.Capitalise(Phrase(words));

    protected static string Lower(string text) => text.ToLowerInvariant();

    protected static string FirstWord(string text) => text.Split(' ')[0];

    /// <summary>A list of words, written with commas.</summary>
    protected static HashSet<string> Words(string list) => [.. list.Split(", ")];

    /// <summary>A table of words, written as "word|form|form, word|form|form", by the first of each row.</summary>
    protected static Dictionary<string, string[]> Forms(string table) =>
        Words(table).Select(row => row.Split('|')).ToDictionary(row => row[0]);

    /// <summary>A word that the table does not know stays as it is.</summary>
    protected static string FormOf(string word, Dictionary<string, string[]> table, int form) =>
        table.GetValueOrDefault(Lower(word))?[form] ?? Lower(word);
}

/// <summary>The words for a potion or an empty bottle. The cure has no size, and of the bottles only the cure's has an effect.</summary>
readonly record struct PotionWords(string Size, string Effect, bool IsBottle, bool IsPlural)
{
    public string Noun => ItemNames.GetWord(IsBottle ? "CraftEmptyPotionName" : "CraftPotionName", IsPlural);

    /// <summary>The word "empty", for bottles.</summary>
    public string Empty => IsBottle ? ItemNames.GetWord("CraftPotionTypeEmpty") : "";

    /// <summary>What the cure's bottle is for, in languages that say "potion" there too.</summary>
    public string Content => IsBottle && Effect != "" ? ItemNames.GetWord("CraftPotionName") : "";
}
