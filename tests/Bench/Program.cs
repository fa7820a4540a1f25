using System.Reflection;
using Vornhollow.Bench;

// Bench [Name…]: every measurement, or those whose class names begin so, in one table.
if (args is [KillBench.Victim, var folder]) KillBench.SaveUntilKilled(folder);

var report = new Report();
using var window = new Window("Bench", samples: 4, isVisible: false) { VSync = false };
foreach (var type in Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement))).OrderBy(type => type.Name))
{
    if (args.Length > 0 && !args.Any(name => type.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))) continue;
    report.Heading(type.Name.Replace("Bench", ""));
    ((IMeasurement)Activator.CreateInstance(type)!).Measure(window, report);
}
