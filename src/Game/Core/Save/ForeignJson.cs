using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>
/// Reads saves and replies. A row that is null, or holds what does not fit its members, costs only itself, and nobody who reads the list
/// must think of it.
/// </summary>
public static class ForeignJson
{
    // A text that looks like a date stays the text it is, and a list replaces the one its record was made with.
    private static readonly JsonSerializerSettings Reading = new()
    {
        DateParseHandling = DateParseHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        NullValueHandling = NullValueHandling.Ignore,
        Converters = [new SoundRows()],
    };

    /// <exception cref="JsonException">The text is no JSON, or something outside its lists does not fit.</exception>
    public static T? Read<T>(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(json, Reading);
        }
        catch (Exception e) when (e is not JsonException && IsMisfit(e))
        {
            throw new JsonSerializationException(e.Message, e);
        }
    }

    private static bool IsMisfit(Exception e) =>
        e is JsonException or OverflowException or FormatException or InvalidCastException or ArgumentException;

    private sealed class SoundRows : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) =>
            type.IsGenericType ? type.GetGenericTypeDefinition() == typeof(List<>) : type.GetElementType() is { IsClass: true };

        public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null)
                return null;
            var rows = new ArrayList();
            var rowType = type.GetElementType() ?? type.GenericTypeArguments[0];
            foreach (var written in JArray.Load(reader).Where(written => written.Type != JTokenType.Null))
            {
                try
                {
                    // An empty text passes for any row, and is none.
                    if (written.ToObject(rowType, serializer) is { } row)
                        rows.Add(row);
                }
                catch (Exception e) when (IsMisfit(e))
                {
                    Log.Error($"[ForeignJson] A row of {rowType.Name} is left out: {e.Message}");
                }
            }
            var array = rows.ToArray(rowType);
            return type.IsArray ? array : Activator.CreateInstance(type, [array]);
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
