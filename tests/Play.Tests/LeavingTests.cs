using System.Diagnostics;

namespace Vornhollow.Play.Tests;

public class LeavingTests
{
    public const string Argument = "--leave";

    [Test, Platform("Linux")]
    public async Task WhoLeavesBeforeTheMapIsThereHearsOfNoFailure()
    {
        XDoTool.IgnoreTestUnlessReady();
        string folder = Directory.CreateTempSubdirectory("vornhollow-play").FullName;
        var run = await ProgramRun.Of(Argument, folder);
        Directory.Delete(folder, recursive: true);

        Assert.That(run.Status, Is.Zero, run.Errors);
        Assert.That(run.LoggedFailures, Is.Empty);
    }

    /// <summary>As with Ctrl-C, or when the computer shuts down.</summary>
    internal static void LeaveAtOnce(GameWindow game)
    {
        Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"]).WaitForExit();
        while (game.Window.NextFrame())
            game.Frame();
    }
}
