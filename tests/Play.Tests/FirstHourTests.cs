using System.Diagnostics;

namespace Vornhollow.Play.Tests;

/// <summary>
/// The real window, played through the X server. Each sitting is a program of its own; they share nothing but the player's folder.
/// </summary>
public class FirstHourTests
{
    private const int KilledStatus = 128 + 9;

    private string folder = null!;
    private long beganAt;

    [Test]
    public async Task WhatANewPlayerWinsIsThereAfterQuittingAndAfterACrash()
    {
        if (!XDoTool.IsReady)
            Assert.Ignore("Playing needs an X screen and xdotool; on Linux ./test provides both.");
        (folder, beganAt) = (Directory.CreateTempSubdirectory("vornhollow-play").FullName, Environment.TickCount64);

        await Play(Sitting.First);
        Assert.That(
            Noted(Sitting.First, "left"),
            Does.Contain($"name {Tester.Name}").And.Contain("fights won 1").And.Not.Contain("experience 0"),
            Pictures
        );

        await Play(Sitting.Crashed, KilledStatus);
        Assert.That(Noted(Sitting.Crashed, "found"), Is.EqualTo(Noted(Sitting.First, "left")), $"After quitting. {Pictures}");
        Assert.That(Noted(Sitting.Crashed, "left"), Does.Contain("fights won 2"), Pictures);

        await Play(Sitting.Last);
        Assert.That(Noted(Sitting.Last, "found"), Is.EqualTo(Noted(Sitting.Crashed, "left")), $"After the crash. {Pictures}");
        Directory.Delete(folder, recursive: true);
    }

    private string Pictures => $"A picture of every step is kept in {folder}";

    private string[] Noted(Sitting sitting, string when) => File.ReadAllLines(Tester.PathOfNote(folder, sitting, when));

    private async Task Play(Sitting sitting, int expectedStatus = 0)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Tester).Assembly.Location, $"{sitting}", folder, $"{beganAt}"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "x11", ["TZ"] = "UTC" },
        };
        using var program = Process.Start(start)!;
        string[] said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();

        // Ours begin with their component in brackets; drivers write there too.
        bool hasLoggedFailure = said[1].Split('\n').Any(line => line.StartsWith('['));
        if (program.ExitCode != expectedStatus || hasLoggedFailure)
            Assert.Fail($"The sitting {sitting} ended with {program.ExitCode}. {Pictures}\n{said[1]}\n{said[0]}");
        TestContext.Out.Write(said[0]);
    }
}
