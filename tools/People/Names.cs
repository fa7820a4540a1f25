/*
 * Puts names together from word lists by rolling the dice until one fits. The three public methods
 * each describe one attempt, and Fresh repeats it until the name is short enough and new. They
 * share one set of given names, so everybody in a run has to be named by the same instance. Each
 * rejected attempt uses up dice, so changing a list or the length limit also changes whatever is
 * rolled afterwards.
 */
namespace Vornhollow.People;

/// <summary>Names for people, their settlements and their guilds. None is given twice.</summary>
sealed class Names
{
    private static readonly Dictionary<(CharacterRace, bool Male), string[]> firstNames = new()
    {
        [(CharacterRace.Human, true)] = Words(
            "Aldo Bram Cedric Dario Emil Falk Gideon Hakim Ivo Jonas Kenji Lorenz Milo Nuno Otto Ravi Silas Tomas Ulric Wim Yusuf"
        ),
        [(CharacterRace.Human, false)] = Words(
            "Ada Bea Clara Dunja Edda Farah Greta Hana Ines Juna Kaja Lina Mirja Noor Odile Petra Runa Suki Thea Vera Zofia"
        ),
        [(CharacterRace.Orc, true)] = Words("Borzug Druk Gorm Hurrag Krosh Muzgo Orrug Rukko Tugg Uzbar Vrakk Zodd"),
        [(CharacterRace.Orc, false)] = Words("Brakka Dursha Gritta Harza Kruna Mogra Ozka Ragga Shurra Ugla Varka Zogga"),
        [(CharacterRace.Elf, true)] = Words("Aelor Caelis Elvarin Faelor Ilvian Liriel Naevon Orieth Saelin Teviel Vaelin"),
        [(CharacterRace.Elf, false)] = Words("Aeliss Ceriel Elowen Faye Ilaria Liora Maelis Nimue Sylvie Thessaly Ysolde"),
        [(CharacterRace.Dwarf, true)] = Words("Bodvar Dagfinn Eskil Grimbold Hallvard Knut Olvar Rurik Snorre Torvald Ulf"),
        [(CharacterRace.Dwarf, false)] = Words("Astrid Bergit Dagny Frida Gunhild Helka Ingunn Ragna Sigrun Tova Yrsa"),
    };

    private static readonly string[] roots = Words(
            "Ash Amber Birch Bramble Cinder Clover Copper Dusk Elm Fern Flint Frost Hazel Honey Mist Moss Plum Rain Reed Rook Rye Salt Thistle Willow"
        ),
        kinEndings = Words("foot brook beck wick dale song cloak well mere stride"),
        placeEndings = Words("ford haven stead bury field ridge hollow gate nest bridge"),
        guildWords = Words("Merry Midnight Muddy Golden Wandering Early Stubborn Quiet Barefoot Hungry Northern Lucky Rusty Sunday"),
        guildFolk = Words("Badgers Lanterns Herons Foxes Kettles Owls Anvils Otters Ramblers Magpies Acorns Wardens");

    private readonly HashSet<string> given = [];

    /// <summary>
    /// Three in ten go by the first name alone, which works once per name; the next bare Ada is
    /// rolled again.
    /// </summary>
    public string ForPerson(CharacterRace race, bool male) =>
        Fresh(() => Dice.Pick(firstNames[(race, male)]) + (Dice.Chance(0.3f) ? "" : $" {Dice.Pick(roots)}{Dice.Pick(kinEndings)}"));

    /// <summary>
    /// There are 24 roots and 10 endings, so 240 names at most. Asking for more would keep Fresh
    /// looping without end.
    /// </summary>
    public string ForSettlement() => Fresh(() => Dice.Pick(roots) + Dice.Pick(placeEndings));

    public string ForGuild() => Fresh(() => $"{Dice.Pick(guildWords)} {Dice.Pick(guildFolk)}");

    private string Fresh(Func<string> invent)
    {
        // The length is tested first, so a name that is too long is not recorded as given.
        // Wandering Lanterns has exactly 18 characters and passes; Gideon Bramblestride has 20 and
        // is rolled again.
        const int Longest = 18;
        while (true)
            if (invent() is { Length: <= Longest } name && given.Add(name))
                return name;
    }

    private static string[] Words(string list) => list.Split(' ');
}
