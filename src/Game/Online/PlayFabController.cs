using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>The client of the game's backend: who the player is there, and what time it is.</summary>
public partial class PlayFabController : Controller
{
    public const string SessionHeader = "X-Authorization";

    private const int SecondsBetweenPolls = 900,
        SecondsGainedByFailure = 14,
        FewestSecondsBetweenPolls = 2;

    /// <summary>The year 3000. The clock never runs backwards, so one absurd answer would stay with it.</summary>
    private const long LatestBelievableTime = 32_503_680_000;

    public delegate void SendEventHandler(bool success);

    /// <summary>The player's account and his entity in groups; empty until he is logged in.</summary>
    public string uid = "",
        entityUid = "";

    public string playerName = "";
    public DateTime dateCreated;

    private string sessionTicket = "";
    private double lastPollUpdate;

    /// <summary>
    /// When the game came back from a pause. The computer may have slept and its timer with it, so only the server knows what day it is.
    /// </summary>
    private double? awokenAt;

    public static string BaseUrl => BuildSettings.Current.functionsAddress;
    public static string GameId => BuildSettings.Current.gameId;

    public long lastReceivedServerTimestamp => Scene.Clock.Server.LastReceived;
    public double realtimeReceivedServerTimestamp => Scene.Clock.Server.Now;

    private IGameBackend Backend => gameController.host.Backend;
    private KeyValueStore Store => gameController.host.Store;

    protected override void OnCreate()
    {
        dateCreated = Scene.Clock.DeviceTime;
        lastPollUpdate = Scene.Clock.RealTime;
    }

    protected override void OnFrame()
    {
        if (!IsLoggedIn() || gameController.IsLoading || Scene.Clock.RealTime - lastPollUpdate <= GetSecondsBetweenPolls())
            return;
        lastPollUpdate = Scene.Clock.RealTime;
        SendPoll();
    }

    protected override void OnPause(bool isPaused) => awokenAt = isPaused ? null : Scene.Clock.RealTime;

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus || !IsLoggedIn() || lastReceivedServerTimestamp <= 0)
            return;
        SendPoll();
        gameController.settingsController.CheckForRedeemableCoupons();
    }

    public bool IsLoggedIn() => uid != "";

    /// <summary>Invented players have an underscore as the fourth character of their id.</summary>
    public static bool IsSpecialUser(string? playerId) => playerId is [_, _, _, '_', ..];

    /// <summary>Asks for the server's time. An answer without one leaves the clock alone.</summary>
    public void SendPoll(SendEventHandler? handler = null) =>
        this.Ask(
            Backend.ExecuteEntityCloudScript("syncUpdate", []),
            reply =>
            {
                if (reply.FunctionResult is JObject answer && answer["ts"] is JValue { Value: long ts })
                    ReceiveTime(ts);
                handler?.Invoke(reply.FunctionResult is JObject);
            },
            error =>
            {
                Log.Error($"[PlayFabController] The server did not tell its time: {error.Message}");
                // Only the long wait gets shorter: of the short ones nothing would be left.
                bool isInNoHurry = GetSecondsBetweenPolls() == SecondsBetweenPolls;
                lastPollUpdate = Scene.Clock.RealTime - (isInNoHurry ? SecondsGainedByFailure : 0);
                handler?.Invoke(false);
            }
        );

    public void UpdateStateParameters(DefaultResponse response) => ReceiveTime(response.ts);

    /// <summary>Makes a direct call to the cloud functions speak for the player.</summary>
    public void Authorize(HttpRequestMessage request) => request.Headers.TryAddWithoutValidation(SessionHeader, sessionTicket);

    /// <summary>
    /// Events, hunts and the day change only with the server's word, so it is asked as soon as one of their countdowns is at zero or the
    /// game comes back from a pause, and ever more seldom while it does not agree or answer.
    /// </summary>
    private double GetSecondsBetweenPolls()
    {
        long huntEnd = gameController.challengesController.activeChallengeExpireTS,
            endOfDay = (lastReceivedServerTimestamp / TimeUtil.SecondsPerDay + 1) * TimeUtil.SecondsPerDay,
            due = Math.Min(
                Math.Min(gameController.liveEventsController.GetNextChangeTime() ?? long.MaxValue, endOfDay),
                huntEnd > lastReceivedServerTimestamp ? huntEnd : long.MaxValue
            );
        // A clock that has stopped a few seconds late would have the server asked every few seconds for good.
        if (awokenAt == null && Scene.Clock.Server.HasStopped)
            return SecondsBetweenPolls;
        double overdue = awokenAt is { } since ? Scene.Clock.RealTime - since : realtimeReceivedServerTimestamp - due;
        return overdue < 0 ? SecondsBetweenPolls : Math.Clamp(overdue / 2, FewestSecondsBetweenPolls, SecondsBetweenPolls);
    }

    private void ReceiveTime(long ts)
    {
        if (ts is not (> 0 and < LatestBelievableTime))
            return;
        Scene.Clock.Server.Receive(ts);
        awokenAt = null;
    }

    /// <summary>
    /// Whether so many minutes have passed since the time under a key. A time in the future comes from a clock that was turned back.
    /// </summary>
    private bool TryPassGate(string key, int minutes)
    {
        long now = Scene.Clock.DeviceTime.Ticks,
            last = Store.GetNumber(key);
        if (last > 0 && last <= now && (now - last) / TimeSpan.TicksPerMinute < minutes)
            return false;
        Store.Set(key, now);
        gameController.FlushStore();
        return true;
    }

    private void OfferRetry(BackendException error, Action retry)
    {
        Log.Error($"[PlayFabController] {error.Message}");
        gameController.hudVC.simpleLoadingScreenVc.Hide(this);
        GeneralDialogVC.OfferRetry(gameController, Texts.Get("Account/ConnectionError"), retry);
    }
}
