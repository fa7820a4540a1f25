using System.Diagnostics;

namespace Vornhollow.Play.Tests;

public class RefusedStartTests
{
    /// <summary>Here none can open. While one closes again, the window manager may end the program before it has said why.</summary>
    [Test]
    public async Task WhoCannotHaveTheSaveHearsOfItBeforeAWindowOpens()
    {
        using var folder = new TemporaryFolder();
        using var store = new KeyValueStore(Path.Combine(folder.Path, "store"));
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--data", folder.Path, "--mute"])
            {
                RedirectStandardError = true,
                Environment = { ["SDL_VIDEO_DRIVER"] = "none" },
            }
        )!;
        Assert.That(await program.StandardError.ReadToEndAsync(), Does.Contain("already running"));
        await program.WaitForExitAsync();
        Assert.That(program.ExitCode, Is.EqualTo(1));
    }
}
