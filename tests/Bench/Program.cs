using System.Reflection;
using Vornhollow.Bench;

// Bench [Name…]: every measurement, or those whose class names begin so, in one table.
if (args is [Victim.Argument, var deed, var folder])
    new Victim(folder).RepeatUntilKilled(Enum.Parse<Victim.Deed>(deed));

var report = new Report(Console.Out);
Console.SetOut(TextWriter.Null); // what the game logs is no part of the table
using var window = new Window("Bench", isVisible: false) { VSync = false };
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
    ((IMeasurement)Activator.CreateInstance(type)!).Measure(window, report);
}
