using System.Diagnostics;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A player in a process of his own, who has nothing in common with the test but the backend's folder.</summary>
public sealed class Rival : IDisposable
{
    private const string Yes = "yes",
        No = "no";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly Process process;

    public Rival(SharedWorld world, string device, string guildId)
    {
        string[] arguments = [typeof(Rival).Assembly.Location, world.Folder, $"{world.Now}", device, guildId];
        process = Process.Start(
            new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", arguments)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            }
        )!;
    }

    /// <summary>All do it at the same tick of the machine's clock. Answers who has succeeded.</summary>
    /// <param name="deed">"join", "leave", or the uuid of an offer to buy from.</param>
    public static List<Rival> Race(string deed, params Rival[] rivals)
    {
        long moment = Stopwatch.GetTimestamp() + Stopwatch.Frequency / 500;
        foreach (var rival in rivals)
            rival.process.StandardInput.WriteLine($"{moment} {deed}");
        return [.. rivals.Where(rival => rival.HasSucceeded())];
    }

    /// <summary>The other process. It does one deed for each line, and ends with its input.</summary>
    public static void Main(string[] arguments)
    {
        var (folder, now, device, guildId) = (arguments[0], long.Parse(arguments[1]), arguments[2], arguments[3]);
        using var backend = new LocalBackend(folder) { Delay = default, Clock = () => now };
        var player = new Caller(backend, device);
        while (Console.ReadLine()?.Split(' ') is [var tick, var deed])
        {
            for (long moment = long.Parse(tick); Stopwatch.GetTimestamp() < moment; )
                Thread.SpinWait(10);
            bool hasSucceeded = deed switch
            {
                "join" => player.Join(guildId),
                "leave" => player.Try(b => b.RemoveMember(guildId, player.Entity)) == BackendError.Success,
                _ => player
                    .Call(
                        "RemoveTradeItem",
                        new
                        {
                            GuildId = guildId,
                            Uuid = deed,
                            Amount = 1,
                        }
                    )
                    .success,
            };
            Console.WriteLine(hasSucceeded ? Yes : No);
        }
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    private bool HasSucceeded() =>
        process.StandardOutput.ReadLineAsync().WaitAsync(Patience).Result switch
        {
            Yes => true,
            No => false,
            var other => throw new InvalidOperationException($"The other program has answered: {other ?? "nothing"}"),
        };
}
