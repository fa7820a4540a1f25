using System.Diagnostics;
using Vornhollow.Desktop;

namespace Vornhollow.Bench;

/// <summary>Kills a game that saves without pause, at random moments, and looks what the next start finds. KILLS says how often.</summary>
sealed class KillBench : IMeasurement
{
    public const string Victim = "--save-until-killed";

    public void Measure(Window window, Report report)
    {
        int kills = int.TryParse(Environment.GetEnvironmentVariable("KILLS"), out int wanted) ? wanted : 10,
            losses = 0,
            unfinished = 0,
            saved = 0;
        string folder = Directory.CreateTempSubdirectory("vornhollow").FullName;
        for (int i = 0; i <= kills; i++)
        {
            using var game = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(KillBench).Assembly.Location, Victim, folder]) { RedirectStandardOutput = true }
            )!;
            int found =
                NextNumber(game) ?? throw new InvalidOperationException($"The game did not start after {i} kills; its folder is {folder}");
            if (found < saved)
                losses++;
            if (i > 0 && found > saved)
                unfinished++;

            saved = NextNumber(game)!.Value;
            Thread.Sleep(Random.Shared.Next(60));
            game.Kill();
            game.WaitForExit();
            while (NextNumber(game) is { } later)
                saved = later;
        }
        report.Row("starts that found less than was saved", $"{losses} of {kills}", $"{unfinished} found the save that was under way");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Says how many coins it has found, then each number of coins that it has saved.</summary>
    public static void SaveUntilKilled(string folder)
    {
        using var game = new HeadlessGame(new Options { DataFolder = folder });
        game.Start(TimeUtil.GetLocalUnixTime());
        var hub = game.gameController;
        while (true)
        {
            Console.WriteLine(hub.walletController.GetBalance(Currency.CoinsId));
            hub.walletController.Add(Currency.CoinsId, 1);
            hub.Save(async: true);
            game.Scene.Step();
            hub.saveWriter.Finish();
        }
    }

    private static int? NextNumber(Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, out int number))
                return number;
        return null;
    }
}
