using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>The tables of content/data: one file each, a JSON list of rows. Enumerations may be written by name.</summary>
public static class Table
{
    private static readonly JsonSerializer reader = new() { MissingMemberHandling = MissingMemberHandling.Error };

    /// <summary>A bad row stops a developer at once; a player only loses that row.</summary>
    public static bool IsStrict { get; set; } = true;

    public static List<TRow> Load<TRow>(string name)
    {
        var rows = new List<TRow>();
        foreach (var written in JArray.Parse(File.ReadAllText(Content.PathOf($"data/{name}.json"))))
        {
            var errors = new RowErrors();
            try
            {
                var row = written.ToObject<TRow>(reader)!;
                (row as ICheckedRow)?.Check(errors);
                if (errors.Count == 0) rows.Add(row);
            }
            catch (Exception e) when (e is JsonException or ArgumentException or FormatException)
            {
                errors.Add(e.Message);
            }
            if (errors.Count == 0) continue;

            var mistake = new ContentException($"{name}.json", ((IJsonLineInfo)written).LineNumber, string.Join("; ", errors));
            if (IsStrict) throw mistake;
            Log.Error($"[Table] {mistake.Message}");
        }
        return rows;
    }
}

/// <summary>A row that knows what can be wrong with it.</summary>
public interface ICheckedRow
{
    void Check(RowErrors errors);
}

/// <summary>What a row has found wrong with itself.</summary>
public sealed class RowErrors : List<string>;
