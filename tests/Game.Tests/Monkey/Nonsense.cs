using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game.Tests;

/// <summary>What a hostile row holds in place of its numbers and its texts.</summary>
public sealed record Nonsense(string Name, JValue Number, string? Text)
{
    public static readonly Nonsense[] All =
    [
        new("null", JValue.CreateNull(), null),
        new("unknown", new(987_654), "unknown"),
        new("negative", new(-7), ""),
        new("least", new(int.MinValue), "<b>{0}"),
        new("huge", new(int.MaxValue), new string('W', 400)),
        new("long", new(long.MaxValue), "9999-12-31T23:59:59-12:00"),
        new("endless", new(1e300), "\0"),
    ];

    /// <summary>
    /// In front of the rows of every list come a null, an empty text in place of a record, a row of nothing but nonsense, and copies of a
    /// sound row with one member spoilt.
    /// </summary>
    /// <param name="keepsIds">Whether to add those copies; they may pass for the row that they were made from.</param>
    public void AddRowsTo(JContainer json, bool keepsIds = true)
    {
        foreach (var list in json.DescendantsAndSelf().OfType<JArray>().Reverse().ToList())
        {
            if (list.Last is { } sound)
            {
                list.AddFirst(Spoil(sound));
                foreach (var member in keepsIds && sound is JObject row ? row.Properties() : [])
                {
                    var copy = sound.DeepClone();
                    copy[member.Name] = Spoil(member.Value);
                    list.AddFirst(copy);
                }
            }
            list.AddFirst(JValue.CreateNull());
            if (list.Last is JObject)
                list.AddFirst("");
        }
    }

    /// <summary>Lists that are empty in the save get the rows of the save that has every member first.</summary>
    public string InEveryListOf(string save, bool keepsIds = true)
    {
        var json = Parse(save);
        var everyMember = Parse(File.ReadAllText(Content.PathOf("../tests/Game.Tests/Core/Save/every-member.json")));
        foreach (var list in everyMember.Descendants().OfType<JArray>())
            if (json.SelectToken(list.Parent!.Parent!.Path) is JObject record && list.Parent is JProperty { Name: var name })
                record[name] = record[name] is JArray { Count: > 0 } own ? own : list;
        AddRowsTo(json, keepsIds);
        return json.ToString(Formatting.None);
    }

    public JToken Spoil(JToken sound) =>
        sound switch
        {
            JObject row => new JObject(row.Properties().Select(member => new JProperty(member.Name, Spoil(member.Value)))),
            { Type: JTokenType.Integer or JTokenType.Float } => Number,
            { Type: JTokenType.String } => Text == null ? JValue.CreateNull() : Text,
            JArray rows => Text == null ? JValue.CreateNull() : new JArray(rows.Select(Spoil)),
            _ => sound,
        };

    public override string ToString() => Name;

    private static JObject Parse(string json) =>
        JsonConvert.DeserializeObject<JObject>(json, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None })!;
}
