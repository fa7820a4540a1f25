using System.Diagnostics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vornhollow.Desktop;
using Vornhollow.Game;

namespace Vornhollow.Bench;

/// <summary>
/// What time does to a game: while it is played for long, losses are noted and the same figures read again and again. In the end it is
/// told what was lost, grew or got slower.
/// </summary>
/// <param name="belongings">What must not be lost. Each gets its row, also when nothing has happened to it.</param>
sealed class Wear(params string[] belongings)
{
    /// <summary>By so much more than halfway, a figure still grows at the end.</summary>
    private const double Growing = 1.1;
    private const int MomentsTold = 5;
    private const string SavePart = "letters in the save, ";

    private readonly Dictionary<string, List<string>> losses = belongings.ToDictionary(what => what, _ => new List<string>());
    private readonly SortedDictionary<string, List<double>> figures = [];

    /// <summary>The player had or could do something before, and now cannot.</summary>
    public void Lose(string what, string when)
    {
        if (!losses.TryGetValue(what, out var moments))
            losses[what] = moments = [];
        moments.Add(when);
    }

    /// <summary>A figure that should stay as it is. The higher, the worse.</summary>
    public void Note(string name, double figure)
    {
        if (!figures.TryGetValue(name, out var readings))
            figures[name] = readings = [];
        readings.Add(figure);
    }

    /// <summary>Notes how much of everything there is. To be called in the same place each time, such as on the map.</summary>
    public void Read(HeadlessGame game)
    {
        Note("milliseconds for the rules of a frame", TimeFrame(game));
        Note("MB in use", GC.GetTotalMemory(forceFullCollection: true) / 1048576.0);
        Note("components in the scene", game.Scene.Root.FindAll<Component>().Count());
        Note("widgets", CountBelow(game.Host.Canvas));
        Note("figures on the graphics card", game.Host.Figures.CountOnCard);
        Workers.WaitUntilIdle(); // they may be putting files into each other's place
        var files = new DirectoryInfo(game.Host.DataFolder).EnumerateFiles("*", SearchOption.AllDirectories);
        var canBeMadeAgain = files.ToLookup(file => file.FullName.StartsWith(game.Host.CacheFolder(""), StringComparison.Ordinal));
        Note("KB of models and pictures that can be made again", canBeMadeAgain[true].Sum(file => file.Length) / 1024.0);
        Note("KB of all other files", canBeMadeAgain[false].Sum(file => file.Length) / 1024.0);

        string save = game.gameController.GatherSaveGame().ToJson();
        Note("letters in the save", save.Length);
        foreach (var part in JObject.Parse(save).Properties())
            Note(SavePart + part.Name, part.Value.ToString(Formatting.None).Length);
    }

    /// <summary>Every figure at the beginning, halfway and at the end. Of the save's parts only those are named that still grow.</summary>
    public void Tell(Report report)
    {
        foreach (var (what, moments) in losses)
            report.Row($"lost: {what}", $"{moments.Count} times", string.Join(", ", moments.Take(MomentsTold)));
        foreach (var (name, readings) in figures)
        {
            // One reading alone may have met a busy moment.
            int few = Math.Max(1, readings.Count / 10);
            var (first, halfway, last) = (
                Middle(readings[..few]),
                Middle(readings.Slice(readings.Count / 2, few)),
                Middle(readings[^few..])
            );
            bool grows = last > Growing * halfway;
            if (grows || !name.StartsWith(SavePart, StringComparison.Ordinal))
                report.Row(name, $"{last:0.###}", $"{first:0.###} at first, {halfway:0.###} halfway{(grows ? ": STILL GROWS" : "")}");
        }
    }

    /// <summary>The quickest of many: what else the machine is busy with can make it several times as slow.</summary>
    private static double TimeFrame(HeadlessGame game)
    {
        const int Times = 40,
            Frames = 50;
        return Enumerable.Range(0, Times).Min(_ => Measure()) / Frames;

        double Measure()
        {
            long start = Stopwatch.GetTimestamp();
            game.Scene.Step(Frames);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    private static double Middle(List<double> readings) => readings.Order().ElementAt(readings.Count / 2);

    private static int CountBelow(Widget widget) => 1 + widget.Children.Sum(CountBelow);
}
