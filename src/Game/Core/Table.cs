using System.Collections.Concurrent;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>The tables of content/data: one file each, a JSON list of rows. Enumerations may be written by name.</summary>
public static class Table
{
    private static readonly JsonSerializer reader = new() { MissingMemberHandling = MissingMemberHandling.Error };
    private static readonly ConcurrentDictionary<string, (DateTime Saved, JArray Rows)> files = [];

    /// <summary>A bad row stops a developer at once; a player only loses that row.</summary>
    public static bool IsStrict { get; set; } = true;

    public static List<TRow> Load<TRow>(string name)
    {
        var rows = new List<TRow>();
        foreach (var written in Parse(name))
        {
            var errors = new RowErrors();
            try
            {
                var row = written.ToObject<TRow>(reader)!;
                (row as ICheckedRow)?.Check(errors);
                if (errors.Count == 0)
                    rows.Add(row);
            }
            catch (Exception e) when (e is JsonException or ArgumentException or FormatException)
            {
                errors.Add(e.Message);
            }
            if (errors.Count == 0)
                continue;

            var mistake = new ContentException($"{name}.json", ((IJsonLineInfo)written).LineNumber, string.Join("; ", errors));
            if (IsStrict)
                throw mistake;
            Log.Error($"[Table] {mistake.Message}");
        }
        return rows;
    }

    /// <summary>Every restart makes its rows anew, but a file is only parsed again when it was saved.</summary>
    private static JArray Parse(string name)
    {
        string path = Content.PathOf($"data/{name}.json");
        var saved = File.GetLastWriteTimeUtc(path);
        if (!files.TryGetValue(name, out var file) || file.Saved != saved)
            files[name] = file = (saved, JArray.Parse(File.ReadAllText(path)));
        return file.Rows;
    }
}

/// <summary>A row that knows what can be wrong with it.</summary>
public interface ICheckedRow
{
    void Check(RowErrors errors);
}

/// <summary>What a row has found wrong with itself.</summary>
public sealed class RowErrors : List<string>;
