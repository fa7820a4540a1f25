using Newtonsoft.Json.Linq;
using Vornhollow.Desktop;
using Vornhollow.Game;

namespace Vornhollow.Bench;

/// <summary>
/// What time does to a game: the same figures are read again and again while it is played, and in the end it is told what was lost, grew
/// or got slower.
/// </summary>
sealed class Wear
{
    /// <summary>By so much more than halfway, a figure still grows at the end.</summary>
    private const double Growing = 1.1;

    private readonly SortedDictionary<string, List<double>> figures = [];
    private readonly List<string> lost = [];

    /// <summary>Notes something that the player had or could do before, and now cannot.</summary>
    public void Lose(string what) => lost.Add(what);

    /// <summary>Takes a reading; those that are to be compared should be taken in the same place, such as on the map.</summary>
    public void Read(HeadlessGame game)
    {
        var hub = game.gameController;
        Note("milliseconds for the rules of a frame", Report.Median(() => game.Scene.Step()));
        Note("MB in use", GC.GetTotalMemory(forceFullCollection: true) / 1048576.0);
        Note("components in the scene", game.Scene.Root.FindAll<Component>().Count());
        Note("widgets", CountBelow(game.Host.Canvas));
        Note(
            "KB in the player's folder",
            new DirectoryInfo(game.Host.DataFolder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) / 1024.0
        );
        var save = JObject.Parse(hub.GatherSaveGame().ToJson());
        foreach (var part in save.Properties())
            Note($"letters in the save: {part.Name}", part.Value.ToString(Newtonsoft.Json.Formatting.None).Length);
    }

    /// <summary>Every figure at the beginning, halfway and at the end, those first that still grow.</summary>
    public void Tell(Report report)
    {
        report.Row("lost", $"{lost.Count}", string.Join("; ", lost.Distinct().Take(5)));
        foreach (var (name, readings) in figures.OrderBy(figure => !IsGrowing(figure.Value)))
            report.Row(
                name,
                $"{readings[^1]:0.##}",
                $"{readings[0]:0.##} at first, {readings[readings.Count / 2]:0.##} halfway{(IsGrowing(readings) ? ": GROWS" : "")}"
            );
    }

    private static bool IsGrowing(List<double> readings) => readings[^1] > Growing * readings[readings.Count / 2];

    private void Note(string name, double figure)
    {
        if (!figures.TryGetValue(name, out var readings))
            figures[name] = readings = [];
        readings.Add(figure);
    }

    private static int CountBelow(Widget widget) => 1 + widget.Children.Sum(CountBelow);
}
