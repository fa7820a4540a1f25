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

    [Test, Platform("Linux")]
    public async Task WithoutATerminalAWindowSaysWhy()
    {
        using var folder = new TemporaryFolder();
        using var store = new KeyValueStore(Path.Combine(folder.Path, "store"));
        var (status, _, shown) = await StartUnread(typeof(Options).Assembly.Location, folder.Path);
        Assert.That(shown, Does.Contain("already running"));
        Assert.That(status, Is.EqualTo(1));
    }

    [Test, Platform("Linux")]
    public async Task AScriptThatMakesPicturesNeverWaitsForAClick([Values("--gallery pictures", "--tool ScreenshotGenerator")] string work)
    {
        using var folder = new TemporaryFolder();
        var (_, logged, shown) = await StartUnread(typeof(Options).Assembly.Location, folder.Path, [.. work.Split(' '), "--nonsense"]);
        Assert.That(logged, Does.Contain("--nonsense"));
        Assert.That(shown, Is.Empty);
    }

    /// <summary>Without its libraries the game cannot even open the window that would tell of them.</summary>
    [Test, Platform("Linux")]
    public async Task AFailureThatNobodyForesawIsReported()
    {
        using var folder = new TemporaryFolder();
        string whole = Path.GetDirectoryName(typeof(Options).Assembly.Location)!;
        foreach (string file in Directory.GetFiles(whole, "*.dll").Append(Path.Combine(whole, "Vornhollow.runtimeconfig.json")))
            File.Copy(file, Path.Combine(folder.Path, Path.GetFileName(file)));
        var (status, logged, _) = await StartUnread(Path.Combine(folder.Path, "Vornhollow.dll"), folder.Path);
        Assert.That(logged, Does.StartWith($"Vornhollow {StringUtil.AppVersion} has failed").And.Contain(nameof(DllNotFoundException)));
        Assert.That(status, Is.EqualTo(1));
    }

    /// <summary>Starts the game where nobody reads what it logs. Zenity, which draws its message box, only notes what it is told.</summary>
    private static async Task<(int Status, string Logged, string Shown)> StartUnread(string program, string folder, params string[] more)
    {
        const string Script = """
            cd "$1"
            touch shown
            printf '#!/bin/sh\necho "$@" >> shown\necho 4.0.0' > zenity
            chmod +x zenity
            PATH=$1:$PATH exec dotnet "$0" --mute --data "$@" < /dev/null > /dev/null 2> logged
            """;
        using var shell = Process.Start("sh", ["-c", Script, program, folder, .. more]);
        await shell.WaitForExitAsync();
        return (shell.ExitCode, Read("logged"), Read("shown"));

        string Read(string name) => File.ReadAllText(Path.Combine(folder, name));
    }
}
