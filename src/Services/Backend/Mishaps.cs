using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

/// <summary>What shall go wrong with a coming call, once. A call goes by the name of its method, script or function.</summary>
public sealed class Mishaps
{
    private readonly List<Mishap> waiting = [];

    /// <param name="call">None for whichever comes next.</param>
    public void Fail(string? call = null, BackendError error = BackendError.ConnectionError) => waiting.Add(new(call, error, null));

    /// <summary>The answer comes without this field, at whatever depth.</summary>
    public void LeaveOut(string call, string field) => waiting.Add(new(call, null, field));

    internal Mishap? Take(string call)
    {
        var mishap = waiting.Find(mishap => (mishap.Call ?? call) == call);
        if (mishap != null)
            waiting.Remove(mishap);
        return mishap;
    }
}

/// <summary>One call that fails, or one field that is lost.</summary>
internal sealed record Mishap(string? Call, BackendError? Error, string? Field)
{
    public T Spoil<T>(T answer)
    {
        if (answer == null || JToken.FromObject(answer) is not JContainer json)
            return answer;
        foreach (var lost in json.Descendants().OfType<JProperty>().Where(property => property.Name == Field).ToArray())
            lost.Remove();
        return json.ToObject<T>()!;
    }
}
