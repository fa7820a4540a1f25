namespace Vornhollow.Game;

/// <summary>The server's time in unix seconds, which every daily, monthly and cooldown rule goes by.</summary>
public static class TimeUtil
{
    public const int SecondsPerMinute = 60,
        SecondsPerHour = 3600,
        SecondsPerDay = 86400;

    private static readonly long Latest = GetUnixTime(DateTime.MaxValue),
        Earliest = GetUnixTime(DateTime.MinValue);

    /// <summary>Until the server has answered all times here are 0, and no rule may count with them.</summary>
    public static bool HasServerTime(GameController gameController) => Server(gameController).LastReceived > 0;

    /// <summary>The computer's own clock, which the player can turn.</summary>
    public static long GetLocalUnixTime() => TimeProvider.System.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Times from saves and messages may be anything: those beyond the calendar end at its edge.</summary>
    public static DateTime GetDateTime(long seconds) =>
        new(DateTime.UnixEpoch.Ticks + Math.Clamp(seconds, Earliest, Latest) * TimeSpan.TicksPerSecond);

    public static long GetUnixTime(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public static long GetServerUnixTime(GameController gameController) => (long)Server(gameController).Now;

    public static double GetRealTimeReceivedServerTimestamp(GameController gameController) => Server(gameController).Now;

    /// <summary>0 in the last second, −1 ever after.</summary>
    public static long GetTimeRemaining(long endTime, GameController gameController) =>
        Math.Max(endTime - GetServerUnixTime(gameController), -1);

    public static long GetTimeSince(long startTime, GameController gameController) =>
        Math.Max(GetServerUnixTime(gameController) - startTime, 0);

    // The keys of days, hours and quarter hours move on only when the server speaks.
    public static int GetServerDaysSinceEpoch(GameController gameController) => (int)(Server(gameController).LastReceived / SecondsPerDay);

    public static int GetServerHoursSinceEpoch(GameController gameController) =>
        (int)(Server(gameController).LastReceived / SecondsPerHour);

    public static int GetServerQuaterHoursTodaySinceEpoch(GameController gameController) =>
        (int)(Server(gameController).LastReceived / 900);

    private static ServerClock Server(GameController gameController) => gameController.Scene.Clock.Server;
}
