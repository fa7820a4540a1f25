using System.Net;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

public class BackendTests : GameFixture
{
    private const string CouponRemoval = "removeCouponsForPlayer";

    private PlayFabController Client => Hub.playfabController;

    [Test]
    public void OnlyAnAnswerWithATimeSetsTheClock([Values("syncUpdate", "GetLatestGlobalChatData")] string call)
    {
        game.Play(.1);
        long before = Client.lastReceivedServerTimestamp;
        game.Backend.Clock = () => before + 5000;
        game.Backend.Mishaps.LeaveOut(call, "ts");
        Assert.That((Ask(), Ask()), Is.EqualTo((before, before + 5000)));

        long Ask()
        {
            if (call == "syncUpdate")
                Client.SendPoll();
            else
                Hub.azureController.SyncLatestGlobalChatMessageIds();
            game.Play(.1);
            return Client.lastReceivedServerTimestamp;
        }
    }

    /// <summary>Without its window losing the focus, and before the network is back.</summary>
    [Test]
    public void WhenTheComputerWakesTheGameSoonKnowsThatItIsAnotherDay()
    {
        game.Play(3);
        var night = TimeSpan.FromHours(8);
        long morning = Client.lastReceivedServerTimestamp + (long)night.TotalSeconds;
        game.Backend.Clock = () => morning;
        game.Backend.Mishaps.Fail("syncUpdate");
        game.Backend.Mishaps.Fail("syncUpdate");
        game.Loop.Advance(.02, game.Scene.Clock.DeviceTime + night);
        game.Play(1);
        Assert.That(game.Backend.Mishaps.Struck, Is.EqualTo(1), "It waits a little before it asks again");
        game.Play(9);
        Assert.That(Client.lastReceivedServerTimestamp, Is.EqualTo(morning));
    }

    /// <summary>By the game's clock, which stops an hour after the last answer, midnight was then five seconds ago.</summary>
    [Test]
    public void AServerThatWasLostAnHourBeforeMidnightIsNotAskedAllNight()
    {
        using var evening = new TestGame(serverDate: "2026-05-14 23:00:05");
        int polls = 0;
        evening.Backend.Mishaps.Tamper = (call, answer) =>
        {
            polls += call == "syncUpdate" ? 1 : 0;
            foreach (var time in answer.Descendants().OfType<JProperty>().Where(field => field.Name == "ts").ToList())
                time.Remove();
        };
        while (!evening.Scene.Clock.Server.HasStopped)
            evening.Scene.Step(seconds: 10);
        polls = 0;
        evening.Scene.Step(frames: 100, seconds: 1);
        Assert.That(polls, Is.LessThan(2));
    }

    [Test]
    public void AHandlerHearsOfEveryKindOfFailureOnce([Values("switched off", "refused", "lost")] string failure)
    {
        Hub.configController.featureGuildsEnabled = failure != "switched off";
        if (failure == "lost")
            game.Backend.Mishaps.Fail();
        List<bool> heard = [];
        Hub.azureController.ReloadGeneral(heard.Add);
        game.Play(.1);
        Assert.That(heard, Is.EqualTo(new[] { false }));
    }

    /// <summary>A gap in the stand-in must not pass for an answer that says no.</summary>
    [Test]
    public void ACallThatTheStandInDoesNotKnowFailsByName([Values("script", "function", "direct call")] string kind)
    {
        var online = Hub.azureController;
        if (kind == "script")
            online.Ask(game.Backend.ExecuteEntityCloudScript("getMoonPhase", []), _ => { });
        else if (kind == "function")
            online.Call("getMoonPhase", new { }, isCompressed: false, _ => { });
        else
            online.Ask(online.Post("getMoonPhase", new { }), _ => { });
        Assert.That(() => game.Scene.StepUntil(() => false), Throws.TypeOf<NotSupportedException>().With.Message.Contains("getMoonPhase"));
    }

    [Test]
    public void ARefusalNamesTheParameterThatIsMissing() =>
        Assert.That(
            () => game.Await(game.Backend.ExecuteEntityCloudScript("joinGuild", new JObject { ["Guild"] = "1" })),
            Throws.TypeOf<BackendException>().With.Message.Contains("GroupId")
        );

    [TestCase("Ida", null, "")]
    [TestCase("TAKEN", null, "Account/NameErrorNotAvailable")]
    [TestCase("", null, "Account/NameErrorCheckFailed")]
    [TestCase(null, null, "Account/NameErrorEmptyName")]
    [TestCase("Ida", BackendError.ServiceUnavailable, "Account/NameErrorCheckFailed")]
    [TestCase("Ida", BackendError.ConnectionError, "Account/NameErrorPlayerName")]
    public void RenamingSaysWhyNotAndTheNameComesBackAtTheNextLogin(string? name, BackendError? error, string term)
    {
        Rename("Taken");
        game.Host.Store.Delete("cdid");
        game.Restart();

        if (error != null)
            game.Backend.Mishaps.Fail("RenamePlayer", error.Value);
        Assert.That(Rename(name), Is.EqualTo(term == "" ? "" : Texts.Get(term)));
        game.Restart();
        Assert.That(Client.playerName, Is.EqualTo(term == "" ? name : ""));
    }

    [Test]
    public void TheSessionSaysWhoCallsAndOthersSeeOnlyThePublicPart()
    {
        string victim = Client.uid;
        Rename("Ida");
        game.Await(
            game.Backend.UpdateUserData(
                SaveCopy.CloudRecord,
                CompressUtil.CompressString(game.SaveWith(save => save.gameController!.linkedEmail = "ida@example.org"))
            )
        );
        game.Host.Store.Delete("cdid");
        game.Restart();

        var withoutSession = game.Await(
            game.Backend.Functions.PostAsync(
                PlayFabController.BaseUrl + "RenamePlayer",
                new StringContent($"{{uid:'{victim}',NewName:'Oaf'}}")
            )
        );
        Assert.That(withoutSession.StatusCode, Is.EqualTo(HttpStatusCode.Unauthorized));
        Client.uid = victim;
        Rename("Oaf");

        var profile = game.Await(Hub.azureController.Post("GetUserProfile", new { ProfileId = victim }))!;
        Assert.That(profile.GetFirstItem()!.player!.name, Is.EqualTo("Ida"));
        Assert.That(
            CompressUtil.DecompressString(profile.stringData!),
            Does.Contain("characterController").And.Not.Contain("example.org").And.Not.Contain("walletController")
        );
    }

    [Test]
    public void APasswordIsCheckedAndNowhereOnTheDisk()
    {
        List<BackendError> answers = [];
        foreach (string email in new[] { "nonsense", "ida@example.org", "IDA@example.org" })
            Client.RegisterWithEmail(email, "hunter-two", (_, error) => answers.Add(error));
        foreach (string email in new[] { "ida@example.org", "bo@example.org" })
            Client.LoginWithEmail(email, "wrong", (_, error) => answers.Add(error));
        game.Play(.1);
        Assert.That(answers.Select(error => (int)error), Is.EquivalentTo(new[] { 1005, 0, 1006, 1142, 1001 }));

        game.Backend.Dispose();
        Assert.That(
            File.ReadAllText(Path.Combine(game.Host.DataFolder, LocalBackend.DatabaseFile)),
            Does.Contain("ida@example.org").And.Not.Contain("hunter-two").And.Not.Contain(game.Host.Store.GetText("cdid")!)
        );
    }

    [Test]
    public void EveryCouponIsGrantedOnceAndOnlyAfterItsRemoval()
    {
        int before = game.Coins;
        GiveCoins("A", 5);
        GiveCoins("B", 70);
        game.Host.Store.Set($"awaitedCoupons-{Client.uid}", "rubbish");
        game.Backend.Mishaps.Fail(CouponRemoval);
        Assert.That((LookForCoupons(0), LookForCoupons(14), LookForCoupons(1)), Is.EqualTo((before, before, before + 75)));
        Assert.That(game.StoredSave!.GetBalance(Currency.CoinsId), Is.EqualTo(before + 75));

        game.Restart();
        GiveCoins("A", 5);
        Assert.That(LookForCoupons(15), Is.EqualTo(before + 75));
    }

    [Test]
    public void ACouponIsGrantedOnceWhenAJourneyBeginsBeforeTheAnswerToItsRemoval([Values] bool isRemoved)
    {
        int before = game.Coins;
        GiveCoins("A", 5);
        GiveCoins(null, 70);
        bool isDone = false;
        game.Backend.Mishaps.Tamper = (call, _) => isDone |= call == CouponRemoval;
        for (int i = 0; i < 2 && !isRemoved; i++)
            game.Backend.Mishaps.Fail(CouponRemoval);
        game.Backend.Delay = (300, 300);
        LookForCoupons(15);
        game.Scene.StepUntil(() => isDone || game.Backend.Mishaps.Struck > 0);
        game.Backend.Delay = default;
        game.Restart();

        int next = isRemoved ? before + 75 : before;
        Assert.That((LookForCoupons(15), LookForCoupons(15), LookForCoupons(15)), Is.EqualTo((next, before + 75, before + 75)));
    }

    [Test]
    public void AnalyticsAreWrittenOnlyWithConsent()
    {
        var analytics = Hub.analyticsController;
        analytics.Track("Unasked");
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        analytics.Track("Pressed", AnalyticsParameterName.tag, true, AnalyticsParameterName.level, 3);
        analytics.TrackCurrencySpend(Currency.ManaId, 1, AnalyticsCurrencyReason.other);
        analytics.TrackCurrencySpend(Currency.TrainingPointsId, 2, (AnalyticsCurrencyReason)74);
        analytics.Flush();

        var lines = File.ReadAllLines(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName));
        Assert.That(
            lines.Select(line => string.Join(' ', JObject.Parse(line).PropertyValues().Skip(1))),
            Is.EqualTo(new[] { "Pressed true 3", "spend_virtual_currency creature_tracking 2 training_points" })
        );
    }

    private void GiveCoins(string? code, int amount) =>
        game.Backend.GiveCoupon(
            Client.uid,
            new() { code = code, content = [new() { type = "unknown", amount = 1 }, new() { type = "coins", amount = amount }] }
        );

    /// <summary>Answers the coins that the player has then.</summary>
    private int LookForCoupons(int minutesLater)
    {
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(minutesLater);
        Hub.settingsController.CheckForRedeemableCoupons();
        game.Play(.1);
        return game.Coins;
    }

    private string Rename(string? name)
    {
        string? answer = null;
        Client.UpdatePlayerName(name, (_, error) => answer = error);
        game.Scene.StepUntil(() => answer != null);
        return answer!;
    }
}
