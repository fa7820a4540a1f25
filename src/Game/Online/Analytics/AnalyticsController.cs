using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>
/// Notes what the player does, if he agreed to it: one line to an event in a file of his own data folder, which he may
/// delete at any time. Nothing leaves the machine.
/// </summary>
public class AnalyticsController : Controller
{
    public const string FileName = "analytics.jsonl";

    private const int SecondsBetweenWrites = 5,
        LargestFile = 2 << 20;

    /// <summary>Also shows every event in the log.</summary>
    public bool printDebug;

    private readonly List<string> unwritten = [];
    private bool isReady,
        trackOnboardingStartAfterInit;

    private string NewerFile => Path.Combine(gameController.host.DataFolder, FileName);
    private string OlderFile => Path.ChangeExtension(NewerFile, ".old.jsonl");

    protected override void OnEnable()
    {
        isReady = true;
        Every(SecondsBetweenWrites, Flush, first: SecondsBetweenWrites);
        if (trackOnboardingStartAfterInit)
            TrackOnboardingStart();
    }

    protected override void OnDisable() => Flush();

    public void Track(string eventName) => Send(eventName);

    public void Track(string eventName, AnalyticsParameterName name0, object? value0) => Send(eventName, (name0.ToString(), value0));

    public void Track(string eventName, AnalyticsParameterName name0, object? value0, AnalyticsParameterName name1, object? value1) =>
        Send(eventName, (name0.ToString(), value0), (name1.ToString(), value1));

    public void Track(
        string eventName,
        AnalyticsParameterName name0,
        object? value0,
        AnalyticsParameterName name1,
        object? value1,
        AnalyticsParameterName name2,
        object? value2
    ) => Send(eventName, (name0.ToString(), value0), (name1.ToString(), value1), (name2.ToString(), value2));

    public void Track(string eventName, IEnumerable<(AnalyticsParameterName Name, object? Value)> values) =>
        Send(eventName, [.. values.Select(value => (value.Name.ToString(), value.Value))]);

    public void TrackScreenView(string screenName) => Send("screen_view", ("screen_name", screenName));

    public void TrackLevelUp(int level) => Send("level_up", ("level", level));

    /// <summary>The only event that waits until the player has made his choice about privacy.</summary>
    public void TrackOnboardingStart()
    {
        trackOnboardingStartAfterInit = !isReady;
        if (isReady)
            Send("OnboardingStart");
    }

    public void TrackCurrencyEarned(int currencyId, int amount)
    {
        if (CurrencyName(currencyId) is { } name)
            Send("earn_virtual_currency", ("value", amount), ("virtual_currency_name", name));
    }

    public void TrackCurrencySpend(int currencyId, int amount, AnalyticsCurrencyReason reason)
    {
        if (CurrencyName(currencyId) is { } name)
            Send("spend_virtual_currency", ("item_name", reason), ("value", amount), ("virtual_currency_name", name));
    }

    /// <summary>Brings the events of the last seconds to the file. A full file makes room; one older file is kept.</summary>
    public void Flush()
    {
        if (unwritten.Count == 0)
            return;
        try
        {
            if (new FileInfo(NewerFile) is { Exists: true, Length: > LargestFile })
                File.Move(NewerFile, OlderFile, overwrite: true);
            File.AppendAllLines(NewerFile, unwritten);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Analytics] {unwritten.Count} events are dropped: {e.Message}");
        }
        unwritten.Clear();
    }

    public void DeleteNotes()
    {
        unwritten.Clear();
        try
        {
            File.Delete(NewerFile);
            File.Delete(OlderFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Analytics] The notes could not be deleted: {e.Message}");
        }
    }

    private void Send(string eventName, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        if (printDebug)
            Log.Info($"Tracking: {eventName}{string.Concat(parameters.ToArray().Select((p, i) => $" | P{i}: {p.Name}, {p.Value}"))}");
        if (!isReady || gameController.settingsController.LimitDataTracking())
            return;

        var line = new JObject { ["time"] = (long)Scene.Clock.Server.Now, ["event"] = eventName };
        foreach (var (name, value) in parameters)
            line[name] = ToJson(value);
        unwritten.Add(line.ToString(Formatting.None));
    }

    private static JValue ToJson(object? value) =>
        value switch
        {
            int or long or float or double => new JValue(value),
            bool flag => new JValue(flag ? "true" : "false"),
            _ => new JValue(value?.ToString()),
        };

    private static string? CurrencyName(int currencyId) =>
        currencyId switch
        {
            0 => "coins",
            1 => "gems",
            5 => "training_points",
            6 => "companion_essence",
            _ => null,
        };
}
