namespace Vornhollow.Play.Tests;

[Platform("Linux")]
public class ResizedWindowTests
{
    [Test]
    public async Task TheWindowComesBackAsItWasLeftWhateverSizeWasNamedOnce()
    {
        XDoTool.IgnoreTestUnlessReady();
        string folder = Directory.CreateTempSubdirectory("vornhollow-play").FullName;
        var run = await ProgramRun.Of(ResizedWindow.Argument, folder);
        Directory.Delete(folder, recursive: true);

        Assert.That(run.Output, Does.Contain("1280x800\n500x700\n300x650\n500x700\n"), run.Errors);
    }
}
