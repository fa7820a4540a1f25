using System.Net;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;
using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class WeatherTests
{
    [Test]
    public void CodesFallIntoTheirClassesOnlyWhileTheAnswerIsValid()
    {
        (int Id, WeatherClass Class)[] codes =
        [
            (200, WeatherClass.RainHeavy),
            (300, WeatherClass.RainLight),
            (500, WeatherClass.RainLight),
            (501, WeatherClass.RainHeavy),
            (601, WeatherClass.SnowLight),
            (602, WeatherClass.SnowHeavy),
            (741, WeatherClass.CloudsHeavy),
            (800, WeatherClass.Clear),
            (802, WeatherClass.Clouds),
            (803, WeatherClass.CloudsHeavy),
            (805, WeatherClass.Clear),
        ];
        Assert.That(
            codes.Select(code => (code.Id, new WeatherController { id = code.Id, hasValidData = true }.Condition)),
            Is.EqualTo(codes)
        );
        Assert.That(new WeatherController { id = 501 }.IsRainingHeavy(), Is.False);
    }

    [Test]
    public void EveryWorldDaylightAndWeatherHasASkyOfItsOwn() =>
        Assert.That(
            (
                from land in new[] { LandTheme.Grassland, LandTheme.Underworld }
                from isDay in new[] { true, false }
                from condition in Enum.GetValues<WeatherClass>()
                select SkyProfiles.For(land, isDay, condition)
            )
                .Distinct()
                .Count(),
            Is.EqualTo(28)
        );

    [TestCase("2026-05-14 13:00", false, TestName = "It is night on the other side of the world before any weather has been told")]
    [TestCase("2026-05-14 01:00", true, TestName = "It is day there while it is night here")]
    public void TheFirstPictureHasTheRightDaylight(DateTime now, bool isDay)
    {
        using var game = new TestGame();
        game.Host.Weather = new Oracle();
        var weather = game.gameController.weatherController;
        // Yesterday's hours are still known.
        weather.LoadSaveGame(new() { sunrise = TimeUtil.GetUnixTime(now.AddHours(-30)), sunset = TimeUtil.GetUnixTime(now.AddHours(-18)) });
        game.Scene.Clock.DeviceTime = now;
        game.LoadMap(Coordinates.OfTile(32700, 11296));
        Assert.That((weather.isDay, weather.Sky), Is.EqualTo((isDay, SkyProfiles.For(LandTheme.Snow, isDay, WeatherClass.Clear))));

        game.Scene.Clock.DeviceTime = now.AddHours(12);
        game.Scene.Step();
        Assert.That(weather.isDay, Is.Not.EqualTo(isDay), "half a day later, without any answer");
    }

    [TestCase(500, "")]
    [TestCase(200, "<html>")]
    [TestCase(200, """{"weather":[],"sys":{}}""")]
    [TestCase(200, """{"weather":[null],"sys":{}}""")]
    public void AFailureKeepsTheSkyAndIsTriedAgainAfterFiveMinutes(int code, string body)
    {
        using var game = new TestGame();
        var (service, weather) = (new Oracle(), game.gameController.weatherController);
        game.Host.Weather = service;
        game.LoadMap();
        service.Answer = (200, """{"weather":[{"id":502}],"sys":{"sunrise":1,"sunset":99999999999}}""");
        weather.StartUpdates();
        game.Play(3.1);
        Assert.That((weather.isDay, weather.Sky.Rain), Is.EqualTo((true, 1)));

        service.Answer = (code, body);
        Assert.That(QuestionsAfter(3590), Is.EqualTo(1));
        Assert.That(QuestionsAfter(10), Is.EqualTo(2));
        Assert.That((weather.hasValidData, weather.Sky.Rain), Is.EqualTo((false, 1)));
        Assert.That(QuestionsAfter(295), Is.EqualTo(2));
        Assert.That(QuestionsAfter(5), Is.EqualTo(3));

        int QuestionsAfter(int seconds)
        {
            game.PassSeconds(seconds);
            return service.Questions;
        }
    }

    [TestCase(51.48, 0, "2026-06-21 12:00", "2026-06-21 03:43", "2026-06-21 20:21", TestName = "The sun over Greenwich at midsummer")]
    [TestCase(
        -33.87,
        151.21,
        "2026-06-20 23:00",
        "2026-06-20 21:00",
        "2026-06-21 06:54",
        TestName = "The sun over Sydney, where it is already tomorrow"
    )]
    public async Task OurOwnSunKeepsTheRealHours(double latitude, double longitude, DateTime now, DateTime sunrise, DateTime sunset)
    {
        var sun = JObject.Parse((await new LocalWeather().GetCurrent(new(latitude, longitude), now)).Body)["sys"]!;
        Assert.That(
            new[] { (long)sun["sunrise"]!, (long)sun["sunset"]! },
            Is.EqualTo(new[] { TimeUtil.GetUnixTime(sunrise), TimeUtil.GetUnixTime(sunset) }).Within(240)
        );
    }

    [TestCase(43.3, false, TestName = "A winter on the Mediterranean brings rain")]
    [TestCase(59.9, true, TestName = "A winter in the north brings snow")]
    public async Task WetWinterDays(double latitude, bool areSnowy)
    {
        List<int> wet = [];
        for (int longitude = 0; longitude < 100; longitude++)
        {
            var answer = await new LocalWeather().GetCurrent(new(latitude, longitude), new DateTime(2026, 12, 21, 9, 0, 0));
            if ((int)JObject.Parse(answer.Body)["weather"]![0]!["id"]! is < 700 and var id)
                wet.Add(id);
        }
        Assert.That(wet, Is.Not.Empty.And.All.Matches<int>(id => id >= 600 == areSnowy));
    }

    [TestCase("2026-06-21 23:50", true, TestName = "The midnight sun does not set")]
    [TestCase("2026-12-21 12:30", false, TestName = "The polar night does not end")]
    public async Task NearThePole(DateTime now, bool isDay)
    {
        var sun = JObject.Parse((await new LocalWeather().GetCurrent(new(78, 0), now)).Body)["sys"]!;
        Assert.That(
            (long)sun["sunrise"]! <= TimeUtil.GetUnixTime(now) && TimeUtil.GetUnixTime(now) <= (long)sun["sunset"]!,
            Is.EqualTo(isDay)
        );
    }

    [Test, SetCulture("de-DE")]
    public async Task TheQuestionReadsTheSameInEveryLanguageAndNeverTravelsInTheClear()
    {
        var line = new Line();
        await new WebWeather(new Uri("https://weather.example"), "a&b", line).GetCurrent(new(48.5, -0.00001), default);
        Assert.That(line.Asked, Is.EqualTo("https://weather.example/data/2.5/weather?lat=48.5&lon=-0.00001&appid=a%26b"));
        Assert.That(
            WebWeather.Open(new MapSettings { weatherService = "http://weather.example", weatherKey = "a" }),
            Is.InstanceOf<LocalWeather>()
        );
    }

    private sealed class Oracle : IWeatherService
    {
        public (int, string) Answer { get; set; }
        public int Questions { get; private set; }

        public Task<(int Code, string Body)> GetCurrent(Coordinates place, DateTime now)
        {
            Questions++;
            return Task.FromResult(Answer);
        }
    }

    private sealed class Line : HttpMessageHandler
    {
        public string? Asked { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            Asked = request.RequestUri!.AbsoluteUri;
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK));
        }
    }
}
