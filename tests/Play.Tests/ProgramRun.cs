using System.Diagnostics;

namespace Vornhollow.Play.Tests;

/// <summary>What came of starting this program, with its window, and waiting for its end.</summary>
sealed record ProgramRun(int Status, string Output, string Errors)
{
    /// <summary>Ours begin with their component in brackets; drivers write there too.</summary>
    public string[] LoggedFailures => [.. Errors.Split('\n').Where(line => line.StartsWith('['))];

    public static async Task<ProgramRun> Of(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Tester).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "x11", ["TZ"] = "UTC" },
        };
        using var program = Process.Start(start)!;
        string[] said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return new(program.ExitCode, said[0], said[1]);
    }
}
