using System.Text.Json;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game.Tests;

public partial class ContentTests
{
    [TearDown]
    public void SpeakEnglishAgain() => Texts.Use(Language.English);

    [Test]
    public void EveryScreenAndRowFitsItsClass()
    {
        using var game = new TestGame();
        Assert.That(ScreenCheck.FindMistakes(typeof(Hud).Assembly), Is.Empty);
    }

    [Test]
    public void EnglishHasEveryTermThatCodeScreensOrTablesName()
    {
        var english = Read(Language.English);
        var categories = english.Keys.Select(key => key.Split('/')[0]).ToHashSet();
        var files = new[] { "../src", "screens", "rows", "data" }
            .Select(Content.PathOf)
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Where(file =>
                Path.GetExtension(file) is ".cs" or ".xml" or ".json"
                && !file.Split(Path.DirectorySeparatorChar).Any(part => part is "bin" or "obj")
            );

        // A term that code completes ("Enemies/Id" + number) counts if some term begins so.
        var missing = files
            .SelectMany(file =>
                Term().Matches(File.ReadAllText(file)).Select(match => (File: Path.GetFileName(file), Key: match.Groups[1].Value))
            )
            .Where(use =>
                categories.Contains(use.Key.Split('/')[0])
                && !english.ContainsKey(use.Key)
                && !english.Keys.Any(key => key.StartsWith(use.Key, StringComparison.Ordinal))
            );
        Assert.That(missing.Distinct(), Is.Empty);
    }

    [Test]
    public void EveryLanguageHasTheTermsOfEnglishAndNoOthers()
    {
        var english = Read(Language.English).Keys;
        var differences = Language
            .All.Select(language => (language.Name, Read(language).Keys))
            .SelectMany(other => english.Except(other.Keys).Concat(other.Keys.Except(english)).Select(key => $"{other.Name}: {key}"));
        Assert.That(differences, Is.Empty);
    }

    [Test]
    public void TablesNameOnlyIconsOfTheCollection()
    {
        var unknown =
            from file in Directory.EnumerateFiles(Content.PathOf("data"), "*.json")
            from member in JArray.Parse(File.ReadAllText(file)).Descendants().OfType<JProperty>()
            where member.Name is "icon" or "symbol" or "symbols"
            from value in member.Descendants().OfType<JValue>()
            let name = ((string?)value ?? "").Replace(SpritePath.IconFolder, "").Split(' ')[0]
            where name != "" && !Icons.Exists(name)
            select $"{Path.GetFileName(file)}: {name}";
        Assert.That(unknown, Is.Empty);
    }

    [TestCase("en", "25%")]
    [TestCase("fr", "25\u00A0%")]
    [TestCase("tr", "%25")]
    public void TheCodeWritesPercentagesByLanguage(string language, string expected)
    {
        Texts.Use(Language.Find(language));
        Assert.That(NumUtil.WithPercentSign("25"), Is.EqualTo(expected));
    }

    [Test]
    public void TheTextsWritePercentagesAsTheCodeDoes()
    {
        var others = new List<string>();
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            string percentage = NumUtil.WithPercentSign("5");
            foreach (var (key, text) in Read(language))
                if (Number().Replace(text, "5").Replace(percentage, "").Contains('%'))
                    others.Add($"{language.Name}: {key}");
        }
        Assert.That(others, Is.Empty);
    }

    private static Dictionary<string, string> Read(Language language) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(Content.PathOf($"texts/{language.Name}.json")))!;

    [GeneratedRegex("""["|]@?([A-Z]\w+/\w+)["|{]""")]
    private static partial Regex Term();

    /// <summary>Or the place of one.</summary>
    [GeneratedRegex(@"\d+|\{@?\d\}")]
    private static partial Regex Number();
}
