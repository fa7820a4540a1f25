namespace Vornhollow.Play.Tests;

[Platform("Linux")]
public class RoughWindowTests
{
    [Test]
    public async Task ATinyWindowThrowsNothingAndABrokenWorldLeavesTheInterface()
    {
        XDoTool.IgnoreTestUnlessReady();
        string folder = Directory.CreateTempSubdirectory("vornhollow-play").FullName;
        var run = await ProgramRun.Of(RoughWindow.Argument, folder);
        Directory.Delete(folder, recursive: true);

        Assert.That(run.Output, Does.Contain("after shrinking: the map").And.Contain("without a world: only the interface"), run.Errors);
        Assert.That(run.LoggedFailures, Has.One.Items.And.All.Contain("The world is broken"));
    }
}
