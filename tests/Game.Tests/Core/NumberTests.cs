using System.Globalization;
using Newtonsoft.Json;

namespace Vornhollow.Game.Tests;

public class NumberTests
{
    [TearDown]
    public void SpeakEnglishAgain()
    {
        Texts.Use(Language.English);
        NumUtil.Culture = CultureInfo.InvariantCulture;
    }

    [TestCase("en", 9999.9, "9,999")]
    [TestCase("en", -25_000, "-25,000")]
    [TestCase("en", 10_000, "10K")]
    [TestCase("en", 12_340, "12.3K")]
    [TestCase("en", 100_000, "100K")]
    [TestCase("en", 1_500_000, "1.5M")]
    [TestCase("en", 20_000_000, "20M")]
    [TestCase("en", 1e15, "?")]
    [TestCase("de", 2_500_000, "2,5 Mio.")]
    [TestCase("de", 9_999, "9.999")]
    [TestCase("ar", 9_999, "9,999")]
    [TestCase("zh-CN", 15_000, "1.5万")]
    [TestCase("zh-CN", 99_999_999, "1亿")]
    public void LargeNumbersAreShortenedByTheLanguage(string language, double number, string expected)
    {
        Speak(language);
        Assert.That(NumUtil.Format(number), Is.EqualTo(expected).IgnoreCase);
    }

    [TestCase("de", "150 Edelsteine")]
    [TestCase("ru", "Самоцветы ×\u00A0150")]
    [TestCase("pl", "Klejnoty ×\u00A0150")]
    [TestCase("ja", "ジェム ×\u00A0150")]
    public void AnAmountStandsWhereItsNameNeedsNoOtherForm(string language, string expected)
    {
        Speak(language);
        Assert.That(StringUtil.CountOf(Texts.Get("General/Gems"), "150"), Is.EqualTo(expected));
    }

    [TestCase("en", "Cost: 9", "Cost:", "Ready!", "3 days left")]
    [TestCase("fr", "Coût\u00A0: 9", "Coût\u00A0:", "Prêt\u00A0!", "3 jours avant la fin")]
    [TestCase("es", "Precio: 9", "Precio:", "¡Listo!", "3 días ")]
    [TestCase("zh-CN", "花费：9", "花费：", "准备好了！", "3天后结束")]
    public void TextsAreJoinedAsTheLanguageWrites(string language, string price, string heading, string done, string left)
    {
        Speak(language);
        Assert.That(
            (StringUtil.Caption("General/Cost") + 9, StringUtil.Heading("General/Cost"), StringUtil.Exclaim("General/Ready")),
            Is.EqualTo((price, heading, done))
        );
        Assert.That(NumUtil.Left(NumUtil.FormatRemainingTimeRough(3 * TimeUtil.SecondsPerDay)), Does.StartWith(left));
    }

    [TestCase("es", 1, "1 elegido")]
    [TestCase("es", 3, "3 elegidos")]
    [TestCase("ja", 3, "3個選択中")]
    public void WhatIsMarkedAgreesWithItsNumber(string language, int count, string expected)
    {
        Speak(language);
        Assert.That(NumUtil.FormatSelected(count), Is.EqualTo(expected));
    }

    [TestCase(3, "3 أيام", "3ي")]
    [TestCase(11, "11 يومًا", "11ي")]
    public void ArabicDaysAgreeWithTheirNumberAndKeepTheirMark(int days, string rough, string mark)
    {
        Speak("ar");
        long seconds = days * TimeUtil.SecondsPerDay;
        Assert.That(
            (NumUtil.FormatRemainingTimeRough(seconds), NumUtil.FormatRemainingTime(seconds, hideZeros: true)),
            Is.EqualTo((rough, mark))
        );
    }

    [TestCase(-5, false, "0s", "0", "1 minute")]
    [TestCase(300, true, "5m", "5:00", "5 minutes")]
    [TestCase(3600, false, "1h0m", "1:00:00", "1 hour")]
    [TestCase(100_809, true, "1d4h", "28:00:09", "1 day")]
    public void CountdownsShowTheLargestUnits(long seconds, bool hideZeros, string twoUnits, string clock, string rough) =>
        Assert.That(
            (
                NumUtil.FormatRemainingTime(seconds, hideZeros),
                NumUtil.FormatRemainingTimeBasic(seconds),
                NumUtil.FormatRemainingTimeRough(seconds)
            ),
            Is.EqualTo((twoUnits, clock, rough))
        );

    [Test]
    public void OneSecondBeforeAFullYearNoUnitIsNegative() =>
        Assert.That(NumUtil.GetTimeRemainingString(365 * 86400 - 1), Is.EqualTo("364 days, 23 hours and 59 minutes"));

    [TestCase(.25f, ".25")]
    [TestCase(0, "0")]
    [TestCase(3 * .1f + 10.4f, "10.7")]
    public void WeightsHideTheirRoundingErrors(float weight, string expected) =>
        Assert.That(NumUtil.FormatWeight(weight), Is.EqualTo(expected));

    [TestCase("de-DE", 0, 1250, "1,25km")]
    [TestCase("en-US", 0, 400, "0.25mi")]
    [TestCase("en-US", 1, 400, "400m")]
    [TestCase("nl-NL", 2, 100, "328ft")]
    public void DistancesFollowThePlayersChoiceThenHisCountry(string culture, int choice, int metres, string expected)
    {
        NumUtil.Culture = CultureInfo.GetCultureInfo(culture);
        var game = new GameController(null!) { unitSystemOverride = choice };
        Assert.That(NumUtil.FormatDistance(metres, game).Replace(" ", "").Replace("\u00A0", ""), Is.EqualTo(expected));
    }

    [TestCase("250", 250)]
    [TestCase("\"250\"", 250)]
    [TestCase("2.5", 2)]
    [TestCase("3.5", 4)]
    [TestCase("null", 0)]
    [TestCase("2147483647", int.MaxValue)]
    public void AMaskedNumberIsReadAndWrittenPlain(string json, int expected) =>
        Assert.That(JsonConvert.SerializeObject(JsonConvert.DeserializeObject<SafeInt[]>($"[{json}]")), Is.EqualTo($"[{expected}]"));

    [TestCase("1e20")]
    [TestCase("\"many\"")]
    [TestCase("{}")]
    public void AMaskedNumberThatIsNoneIsAJsonError(string json) =>
        Assert.Catch<JsonException>(() => JsonConvert.DeserializeObject<SafeInt>(json));

    [Test]
    public void TimesReachBeyond2038AndNeverRunBackwards()
    {
        using var game = new TestGame(serverDate: "2040-01-01");
        var hub = game.gameController;
        long now = TimeUtil.GetServerUnixTime(hub);
        game.Scene.Clock.Server.Receive(now - 500);

        Assert.That(TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(hub)).Year, Is.EqualTo(2040));
        Assert.That(
            (TimeUtil.GetTimeRemaining(now, hub), TimeUtil.GetTimeRemaining(now - 9, hub), TimeUtil.GetTimeSince(now + 9, hub)),
            Is.EqualTo((0L, -1L, 0L))
        );
    }

    private static void Speak(string code)
    {
        Texts.Use(Language.Find(code));
        NumUtil.Culture = CultureInfo.GetCultureInfo(code);
    }
}
