using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Names the day of a server time as "yyyyMMdd". It can be asked every frame: the text is made once a day.</summary>
public sealed class ServerDay
{
    private long day = -1;
    private string? name;

    /// <summary>None before the server has told its time.</summary>
    public string? At(long serverTime)
    {
        if (serverTime <= 0)
            return null;
        if (serverTime / TimeUtil.SecondsPerDay == day)
            return name;
        day = serverTime / TimeUtil.SecondsPerDay;
        return name = DateTime.UnixEpoch.AddDays(day).ToString("yyyyMMdd", CultureInfo.InvariantCulture);
    }
}
