using System.Diagnostics;

namespace Vornhollow.Bench;

/// <summary>
/// Kills a game at a random moment of a save, a purchase, a claim, a craft and a trade, and looks what the next start finds. KILLS says
/// how often for each.
/// </summary>
sealed class KillBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        int kills = int.TryParse(Environment.GetEnvironmentVariable("KILLS"), out int wanted) ? wanted : 4;
        foreach (var deed in Enum.GetValues<Victim.Deed>())
            Measure(deed, kills, report);
    }

    private static void Measure(Victim.Deed deed, int kills, Report report)
    {
        string folder = Directory.CreateTempSubdirectory("vornhollow").FullName;
        int lost = 0,
            twice = 0,
            underWay = 0;
        var told = new Victim.Books(0, 0);
        for (int i = 0; i <= kills; i++)
        {
            using var game = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(KillBench).Assembly.Location, Victim.Argument, $"{deed}", folder])
                {
                    RedirectStandardOutput = true,
                }
            )!;
            var found = Expect();
            // Since he last told his books he has got what he has paid for: nothing, or the one deed that was under way.
            var (paid, got) = (found.Paid - told.Paid, found.Got - told.Got);
            if (got < paid || got < 0)
                lost++;
            else if (got > paid || got > 1)
                twice++;
            else
                underWay += got;

            // The first time is slow. The second tells how long a deed takes.
            Expect();
            var clock = Stopwatch.StartNew();
            told = Expect();
            Thread.Sleep(clock.Elapsed * (2 * Random.Shared.NextDouble()));
            game.Kill();
            game.WaitForExit();
            while (Victim.Books.Read(game.StandardOutput) is { } later)
                told = later;

            // A game whose books go wrong without any kill would pass unseen.
            if (told.Got - told.Paid != found.Got - found.Paid || told.Got <= found.Got)
                throw new InvalidOperationException($"{deed} does not work: {found}, then {told}");

            Victim.Books Expect() =>
                Victim.Books.Read(game.StandardOutput)
                ?? throw new InvalidOperationException($"The game has stopped after {i} kills; its folder is {folder}");
        }
        report.Row(
            $"{deed}: starts that found something lost, or twice",
            $"{lost}, {twice} of {kills}",
            $"{underWay} found the one under way"
        );
        Directory.Delete(folder, recursive: true);
    }
}
