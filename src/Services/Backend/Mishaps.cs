using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

/// <summary>
/// Simulated failures, for tests: what shall go wrong with a coming call, once. A call goes by the name of its method, script or function.
/// </summary>
public sealed class Mishaps
{
    private readonly List<Mishap> waiting = [];

    /// <summary>How many have happened so far.</summary>
    public int Struck { get; private set; }

    /// <summary>Changes every answer for as long as it is set. It is told the call and handed the answer.</summary>
    public Action<string, JContainer>? Tamper { get; set; }

    /// <param name="call">None for whichever comes next.</param>
    public void Fail(string? call = null, BackendError error = BackendError.ConnectionError) => waiting.Add(new(call, error, null));

    /// <summary>The answer comes without this field, at whatever depth.</summary>
    public void LeaveOut(string call, string field) => waiting.Add(new(call, null, json => Remove(json, field)));

    internal Mishap? Take(string call)
    {
        var mishap = waiting.Find(mishap => (mishap.Call ?? call) == call);
        if (mishap == null)
            return Tamper is { } tamper ? new(call, null, json => tamper(call, json)) : null;
        waiting.Remove(mishap);
        Struck++;
        return mishap;
    }

    private static void Remove(JContainer json, string field)
    {
        foreach (var lost in json.Descendants().OfType<JProperty>().Where(property => property.Name == field).ToArray())
            lost.Remove();
    }
}

/// <summary>One call that fails, or whose answer is changed.</summary>
internal sealed record Mishap(string? Call, BackendError? Error, Action<JContainer>? Change)
{
    public T Spoil<T>(T answer)
    {
        if (answer == null || JToken.FromObject(answer) is not JContainer json)
            return answer;
        Change?.Invoke(json);
        try
        {
            return json.ToObject<T>()!;
        }
        catch (Exception e) when (e is JsonException or OverflowException or ArgumentException)
        {
            throw new BackendException(BackendError.ServiceUnavailable, $"{Call} has failed: its answer is unreadable");
        }
    }
}
