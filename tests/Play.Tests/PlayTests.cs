namespace Vornhollow.Play.Tests;

/// <summary>
/// The real window, played through the X server. Each sitting is a program of its own; they share nothing but the player's folder.
/// </summary>
[Platform("Linux")]
public class PlayTests
{
    private const int KilledStatus = 128 + 9;

    private string folder = null!;
    private long beganAt;

    [SetUp]
    public void BeginAnew()
    {
        XDoTool.IgnoreTestUnlessReady();
        folder = Directory.CreateTempSubdirectory("vornhollow-play").FullName;
        beganAt = Environment.TickCount64;
    }

    [Test]
    public async Task WhatANewPlayerWinsIsThereAfterQuittingAndAfterACrash()
    {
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

    [Test]
    public async Task BuildingCraftedSwordPurchaseGuildAndBeatenBossAreThereTheNextTime()
    {
        await Play(Sitting.Busy);
        await Play(Sitting.Proud);
        Assert.That(
            Noted(Sitting.Proud, "found"),
            Is.SupersetOf(["Plain Sword <color=orange>(C)</color>", "Remove ads: owned", Tester.Guild, "Bosses defeated: 1", "Forge"]),
            Pictures
        );
        Directory.Delete(folder, recursive: true);
    }

    private string Pictures => $"A picture of every step is kept in {folder}";

    private string[] Noted(Sitting sitting, string when) => File.ReadAllLines(Tester.PathOfNote(folder, sitting, when));

    private async Task Play(Sitting sitting, int expectedStatus = 0)
    {
        var run = await ProgramRun.Of($"{sitting}", folder, $"{beganAt}");
        if (run.Status != expectedStatus || run.LoggedFailures.Length > 0)
            Assert.Fail($"The sitting {sitting} ended with {run.Status}. {Pictures}\n{run.Errors}\n{run.Output}");
        TestContext.Out.Write(run.Output);
    }
}
