using System.Diagnostics;
using System.Reflection;
using Vornhollow.Bench;

// Bench [Name…]: every measurement, or those whose class names begin so, in one table. WINDOW=1920x1080 says how large a window.
if (args is [Victim.Argument, var deed, var folder])
    new Victim(folder).RepeatUntilKilled(Enum.Parse<Victim.Deed>(deed));

var report = new Report(Console.Out);
Console.SetOut(TextWriter.Null); // what the game logs is no part of the table
int[] size = [.. (Environment.GetEnvironmentVariable("WINDOW") ?? "450x975").Split('x').Select(int.Parse)];
using var window = new Window("Bench", size[0], size[1], isVisible: false) { VSync = false };
foreach (
    var type in Assembly
        .GetExecutingAssembly()
        .GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
        .OrderBy(type => type.Name)
)
{
    if (args.Length > 0 && !args.Any(name => type.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        continue;
    report.Heading(type.Name.Replace("Bench", ""));
    long began = Stopwatch.GetTimestamp();
    ((IMeasurement)Activator.CreateInstance(type)!).Measure(window, report);
    report.Note($"measured in {Stopwatch.GetElapsedTime(began):m\\:ss} minutes");
}
