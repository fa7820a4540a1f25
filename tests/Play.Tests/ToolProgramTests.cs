using System.Diagnostics;
using SkiaSharp;

namespace Vornhollow.Play.Tests;

/// <summary>Tools and demonstration as the command line starts them, with a player's folder named that they must leave alone.</summary>
public class ToolProgramTests
{
    private TemporaryFolder folder = null!;

    private string Data => Path.Combine(folder.Path, "data");
    private string Temporary => Path.Combine(folder.Path, "temporary");
    private string Portraits => Path.Combine(folder.Path, "portraits");

    [SetUp]
    public void MakeFolders()
    {
        folder = new TemporaryFolder();
        Directory.CreateDirectory(Data);
        Directory.CreateDirectory(Temporary);
    }

    [TearDown]
    public void RemoveFolders() => folder.Dispose();

    [Platform("Linux")]
    [TestCase("--demo")]
    [TestCase("--tool RecordSettlement")]
    public async Task AGameForShowLeavesNothingBehind(string line)
    {
        XDoTool.IgnoreTestUnlessReady();
        using var program = Start([.. line.Split(' '), "--size", "300x650", "--mute"]);
        while (await program.StandardOutput.ReadLineAsync() is { } said && said != LoadingScreenVC.ReadyMessage) { }
        Assert.That(Directory.GetDirectories(Temporary, "vornhollow*"), Has.Length.EqualTo(1));

        using var quit = Process.Start("sh", ["-c", $"kill {program.Id}"]);
        await AssertEndsCleanly(program);
    }

    [Test]
    public async Task EveryMountGetsItsPortrait()
    {
        using var program = Start(["--tool", "HorseScreenshotGenerator", Portraits]);
        await AssertEndsCleanly(program);
        AssertPortraits([.. Table.Load<HorseConfig>("mounts").Select((_, i) => $"plain/horse_{i}.png")]);
    }

    [Test]
    public void CreaturesGetAShinyAndAGreyPortraitFromWhereTheTableSays()
    {
        PortraitGenerator.Generate(new ToolSettings { tool = ToolName.ScreenshotGenerator, enemyId = 150 }, Portraits);
        AssertPortraits(["plain/enemy_151_s0.png", "plain/enemy_152_s0.png", "grey/enemy_151_bw.png", "grey/enemy_152_bw.png"]);
    }

    private Process Start(string[] arguments) =>
        Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--data", Data, "--backend", Data, .. arguments])
            {
                RedirectStandardOutput = true,
                Environment = { ["TMPDIR"] = Temporary },
            }
        )!;

    private async Task AssertEndsCleanly(Process program)
    {
        await program.StandardOutput.ReadToEndAsync();
        await program.WaitForExitAsync();
        Assert.That(program.ExitCode, Is.Zero);
        Assert.That(Directory.GetFileSystemEntries(Data), Is.Empty);
        Assert.That(Directory.GetDirectories(Temporary, "vornhollow*"), Is.Empty);
    }

    /// <summary>These and no others, each large, in the middle and clear of the edges.</summary>
    private void AssertPortraits(string[] names)
    {
        var paths = names.Select(name => Path.GetFullPath(name, Portraits)).ToList();
        Assert.That(Directory.GetFiles(Portraits, "*", SearchOption.AllDirectories), Is.EquivalentTo(paths));
        foreach (string path in paths)
        {
            using var picture = SKBitmap.Decode(path);
            Assert.That((picture.Width, picture.Height), Is.EqualTo((256, 256)), path);
            var covered = picture.Pixels.Index().Where(pixel => pixel.Item.Alpha > 0).Select(pixel => pixel.Index).ToList();
            var (left, right) = (covered.Min(i => i % 256), 255 - covered.Max(i => i % 256));
            var (top, bottom) = (covered[0] / 256, 255 - covered[^1] / 256);
            Assert.That(new[] { left - right, top - bottom }, Is.All.InRange(-4, 4), path);
            Assert.That(Math.Min(left, top), Is.InRange(4, 16), path);
        }
    }
}
