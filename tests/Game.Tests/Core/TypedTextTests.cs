using System.Globalization;

namespace Vornhollow.Game.Tests;

public class TypedTextTests
{
    [Test]
    public void CleaningDropsHalfCharactersAndJoinsAccents() =>
        Assert.That(StringUtil.ValidateInput("\uDC00e\u0301\0😀\uFFFE\uD83D"), Is.EqualTo("é😀"));

    [TestCase("maro@example.org", true)]
    [TestCase("maro@bücher.example", true)]
    [TestCase("maro@example", false)]
    [TestCase("ma ro@example.org", false)]
    [TestCase("maro@example..org", false)]
    [TestCase("maro@", false)]
    [TestCase(null, false)]
    public void MailAddressesAreChecked(string? address, bool isValid) =>
        Assert.That(StringUtil.IsValidEmail(address), Is.EqualTo(isValid));

    [TestCase("0.10.0", true, false)]
    [TestCase("999.0.0", false, true)]
    [TestCase("0.1", false, false)]
    [TestCase("0.x.0", false, false)]
    public void VersionsAreComparedAsThreeNumbers(string minimum, bool isHighEnough, bool isTooLow)
    {
        using var game = new TestGame();
        Assert.That(
            (StringUtil.IsAppVersionHighEnough(minimum, game.gameController), StringUtil.IsAppVersionToLow(minimum, game.gameController)),
            Is.EqualTo((isHighEnough, isTooLow))
        );
    }

    [Test]
    public void ABlankIsAPlusInFormsButNotInMailLinks()
    {
        Assert.That(URLEncodeUtil.EncodeString("a b(ü)&"), Is.EqualTo("a+b(%C3%BC)%26"));
        Assert.That(WebLink.ToMail("help@example.org", "a b&cc=c"), Is.EqualTo("mailto:help@example.org?subject=a%20b%26cc%3Dc"));
    }

    [Test]
    public void EveryLanguageHasItsNameAndItsMonths()
    {
        Assert.That(Language.All.Select(StringUtil.GetLanguageName), Is.Unique.And.None.Empty);
        var januaries = Language.All.Skip(1).Select(language => CultureInfo.GetCultureInfo(language.Code).DateTimeFormat.MonthNames[0]);
        Assert.That(januaries, Has.None.EqualTo("January"));
    }
}
