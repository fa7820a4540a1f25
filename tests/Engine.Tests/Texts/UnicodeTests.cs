using System.Text.RegularExpressions;

namespace Vornhollow.Engine.Tests;

public class UnicodeTests
{
    // So that cases can be read, capitals stand for Hebrew letters, and Arabic is given by number.
    private const string Beh = "\u0628",
        Lam = "\u0644",
        Alef = "\u0627",
        Fatha = "\u064E";

    [Test]
    public void LevelsAgreeWithTheConsortiumsOwnCases()
    {
        string? file = new[] { "/usr/share/unicode", "/usr/share/unicode/ucd" }
            .Select(folder => $"{folder}/BidiCharacterTest.txt")
            .FirstOrDefault(File.Exists);
        if (file == null)
            Assert.Ignore("This system has no package with Unicode's test files");

        var cases = File.ReadLines(file!).Where(line => line.Length > 0 && line[0] != '#').ToList();
        Assert.That(cases, Has.Count.GreaterThan(90_000));
        Assert.That(cases.Where(line => !Agrees(line.Split(';'))).Take(10), Is.Empty);

        static bool Agrees(string[] fields)
        {
            int[] codePoints = Array.ConvertAll(fields[0].Split(' '), digits => Convert.ToInt32(digits, 16));
            var paragraph = new BidiParagraph(codePoints, fields[1] == "2" ? null : int.Parse(fields[1]));
            // The file's levels are those of a finished line, whose separators and blanks at the end are set back.
            bool isAtEnd = true;
            for (int i = codePoints.Length - 1; i >= 0; i--)
            {
                var kind = UnicodeTextData.Direction(codePoints[i]);
                isAtEnd = kind is BidiClass.S or BidiClass.B || isAtEnd && kind is BidiClass.WS or BidiClass.BN or >= BidiClass.LRE;
                if (isAtEnd)
                    paragraph.Levels[i] = paragraph.Level;
            }
            return paragraph.Level == int.Parse(fields[2])
                && fields[3].Split(' ').Zip(paragraph.Levels).All(pair => pair.First == "x" || int.Parse(pair.First) == pair.Second);
        }
    }

    [TestCase("abc <b>def</i>", "abc <b>def</i>", TestName = "Latin text is left alone")]
    [TestCase("abc DEF", "abc FED", TestName = "A Hebrew word in a Latin sentence is turned round")]
    [TestCase("ABC def 12 GH", "HG def 12 CBA", TestName = "Latin words and numbers in a Hebrew sentence keep their order")]
    [TestCase("AB (CD) [e]", "[e] (DC) BA", TestName = "Brackets still open towards their contents")]
    [TestCase("A<b>B c</b>d E", "E <b>c</b>d<b> B</b>A", TestName = "A tag that is torn apart encloses each of its pieces")]
    [TestCase("A<link=x>B<i>C</i></link>", "<link=x><i>C</i>B</link>A", TestName = "Tags stay nested")]
    [TestCase("A<quad size=9>B", "B<quad size=9>A", TestName = "A picture moves like one letter")]
    [TestCase("a</i>B", "a<\u2060/i>B", TestName = "A tag that closes nothing is text")]
    [TestCase("A <\u2060b> B", "B <\u2060b\u2060> A", TestName = "A quoted tag stays harmless when it is turned round")]
    [TestCase("AB\r\nCD\r\rE", "BA\nDC\n\nE", TestName = "Each kind of line end begins a paragraph")]
    [TestCase("a\u202Ebc\u202Cd\u200E", "acbd", TestName = "Controls do their work and vanish")]
    public void LettersStandAsTheyAreSeen(string read, string seen) =>
        Assert.That(UnicodeTextLayout.Render(Hebrew(read), richText: true), Is.EqualTo(Hebrew(seen)));

    [TestCase(Beh + Beh + Beh, "\uFE90\uFE92\uFE91", TestName = "Letters take their initial, medial and final form")]
    [TestCase(Alef + Beh, "\uFE8F\uFE8D", TestName = "Alef joins nothing that follows")]
    [TestCase(Beh + Fatha + Beh, "\uFE90\uFE91" + Fatha, TestName = "A mark stays behind its letter and parts nothing")]
    [TestCase(Lam + Alef, "\uFEFB", TestName = "Lam and alef are one sign")]
    [TestCase(Beh + Lam + Alef, "\uFEFC\uFE91", TestName = "That sign has a final form")]
    public void ArabicIsJoined(string read, string seen) => Assert.That(UnicodeTextLayout.Render(read, richText: false), Is.EqualTo(seen));

    [TestCase("AB CD EF", 6, " DC BA\nFE", TestName = "The first words stand in the first line")]
    [TestCase("A b c", 4, " b A\nc", TestName = "The blank at a line's end goes with the paragraph")]
    [TestCase("A B\u00A0CD", 4, " A\nDC\u00A0B", TestName = "No line ends at a no-break space")]
    [TestCase("A 日本語", 4, "日本 A\n語", TestName = "A line may end between Chinese characters")]
    [TestCase(Beh + Beh + Beh, 2, "\uFE90\uFE91\n\uFE8F", TestName = "A word that is cut ends properly in both lines")]
    [TestCase("AB", .5f, "A\nB", TestName = "A line too narrow for anything still takes a letter")]
    public void LinesEndWhereTheyMay(string read, float width, string seen) =>
        Assert.That(UnicodeTextLayout.Render(Hebrew(read), richText: false, width, line => line.Length), Is.EqualTo(Hebrew(seen)));

    [TestCase("ja", "\u200E安心のために、このフォルダーをコピー", 11, "安心のために、この\nフォルダーをコピー")]
    [TestCase("ko", "\u200E이 폴더를 복사해 두세요", 7, "이 폴더를 \n복사해 두세요")]
    public void ALineBesideAPathStillEndsBetweenWords(string language, string text, float width, string lines)
    {
        Texts.Use(Language.Find(language));
        try
        {
            Assert.That(UnicodeTextLayout.Render(text, richText: false, width, line => line.Length), Is.EqualTo(lines));
        }
        finally
        {
            Texts.Use(Language.English);
        }
    }

    [Test]
    public void EveryArabicTextKeepsItsLinesAtTheWidthItAsksFor()
    {
        var lettering = Theme.Text("body").Lettering();
        var texts = System.Text.Json.JsonSerializer.Deserialize<Dictionary<string, string>>(
            File.ReadAllBytes(Content.PathOf("texts/Arabic.json"))
        )!;
        Assert.That(texts.Where(text => !IsSteady(text.Value)).Select(text => text.Key), Is.Empty);

        bool IsSteady(string text)
        {
            using var first = MultilingualText.LayOut(text, lettering, hasTags: true, 400);
            using var again = MultilingualText.LayOut(text, lettering, hasTags: true, MathF.Ceiling(first.Size.X));
            return first.Size.X <= 401 && again.LineCount == first.LineCount;
        }
    }

    private static string Hebrew(string text) => Regex.Replace(text, "[A-Z]", capital => $"{(char)(capital.Value[0] - 'A' + 0x5D0)}");
}
