using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>A null in a list costs only itself, and nobody who reads the list must think of it.</summary>
public static class NullRows
{
    /// <exception cref="JsonException">The text is no JSON.</exception>
    public static string RemoveFrom(string json)
    {
        if (!json.Contains("null", StringComparison.Ordinal))
            return json;
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        if (JToken.Load(reader) is not JContainer root)
            return json;
        foreach (var row in root.Descendants().Where(token => token is { Type: JTokenType.Null, Parent: JArray }).Reverse())
            row.Remove();
        return root.ToString(Formatting.None);
    }
}
