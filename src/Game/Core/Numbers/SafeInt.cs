using System.Globalization;
using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>A counter that never lies in memory as its plain number. Saves and messages carry the plain one.</summary>
[JsonConverter(typeof(SafeIntConverter))]
public struct SafeInt(int plain)
{
    private const int Mask = 617;

    // Kept beside the value, so that a SafeInt that was never set reads as 0.
    private int offset = Mask;
    private int value = unchecked(plain + Mask);

    public readonly int GetValue() => unchecked(value - offset);

    public override readonly string ToString() => GetValue().ToString(CultureInfo.InvariantCulture);

    public void Dispose() => offset = value = 0;
}

/// <summary>Writes and reads a <see cref="SafeInt"/> as its plain number.</summary>
public sealed class SafeIntConverter : JsonConverter<SafeInt>
{
    public override void WriteJson(JsonWriter writer, SafeInt value, JsonSerializer serializer) => writer.WriteValue(value.GetValue());

    public override SafeInt ReadJson(
        JsonReader reader,
        Type objectType,
        SafeInt existingValue,
        bool hasExistingValue,
        JsonSerializer serializer
    )
    {
        try
        {
            if (reader.TokenType is JsonToken.StartObject or JsonToken.StartArray)
                throw new FormatException("Not a number");
            return new SafeInt(Convert.ToInt32(reader.Value ?? 0, CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            throw new JsonSerializationException($"{reader.Path} is no 32-bit number", e);
        }
    }
}
