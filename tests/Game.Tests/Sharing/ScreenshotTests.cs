/*
 * Tests the tool that turns a view of the world into a framed JPEG in the cache folder, then the
 * life of those files and their copies on a desktop. StandIn supplies the picture in place of the
 * renderer, which also lets tests make it throw or return a wrong size. Take gives null for each
 * failure tried here instead of throwing.
 */
using SkiaSharp;

namespace Vornhollow.Game.Tests;

public class ScreenshotTests : GameFixture
{
    private ScreenshotTool Tool => Hub.screenshotScript;
    private string Cache => game.Host.CacheFolder("screenshots");

    /// <summary>
    /// A plain blue world makes any other colour in the result the frame's. The snapshot stays
    /// usable after its surface is disposed.
    /// </summary>
    public static SKImage Blue(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Blue);
        return surface.Snapshot();
    }

    [TestCase("Settlement", 768)]
    [TestCase("Battle_End", 569)]
    public void APictureIsAJpegWithAFrameAndAFreeMiddle(string name, int height)
    {
        Tool.StandIn = Blue;
        var picture = game.Await(Tool.Take(name, height))!;
        Assert.That(Path.GetRelativePath(Cache, picture.FilePath!), Does.Match($@"^Vornhollow_{name}_[0-9a-f]{{32}}\.jpg$"));
        // FF D8 are the two bytes that open a JPEG.
        Assert.That(File.ReadAllBytes(picture.FilePath!)[..2], Is.EqualTo(new byte[] { 0xFF, 0xD8 }));

        using var pixels = SKBitmap.FromImage(picture.GetPreviewSprite());
        Assert.That((pixels.Width, pixels.Height), Is.EqualTo((512, height)));
        // JPEG is lossy, so colours are compared with limits and not exactly.
        Assert.That(pixels.GetPixel(256, height / 2) is { Red: < 10, Blue: > 245 }, "the middle is the world's");
        // The blue world has no red, so this much of it near the edge can only come from the
        // frame.
        Assert.That(pixels.GetPixel(4, height / 2).Red, Is.GreaterThan(120), "the edge is brass");
    }

    [Test]
    public void WhateverGoesWrongThereIsSimplyNoPicture()
    {
        Assert.That(game.Await(Tool.Take("NoGraphics")), Is.Null);
        Tool.StandIn = (_, _) => throw new InvalidOperationException("The card is gone");
        Assert.That(game.Await(Tool.Take("Thrown")), Is.Null);
        // One row short of the height asked for is already refused.
        Tool.StandIn = (width, height) => Blue(width, height - 1);
        Assert.That(game.Await(Tool.Take("TooSmall")), Is.Null);

        Tool.StandIn = Blue;
        Directory.CreateDirectory(Path.GetDirectoryName(Cache)!);
        // A file where the cache folder belongs keeps the folder from being created, so saving
        // fails.
        File.WriteAllText(Cache, "in the folder's way");
        Assert.That(game.Await(Tool.Take("NoDisk")), Is.Null);
    }

    [Test]
    public void ReplacedPicturesAndThoseOfTheLastStartAreDeleted()
    {
        Tool.StandIn = Blue;
        for (int i = 0; i < 3; i++)
            game.Battle.SetBattleScreenshot(BattleScreenshotMoment.End, game.Await(Tool.Take("Battle_End")));
        // Setting the same picture again must not delete its file as a replaced one.
        game.Battle.SetBattleScreenshot(BattleScreenshotMoment.End, game.Battle.screenshotEnd);
        Assert.That(Directory.GetFiles(Cache), Is.EqualTo(new[] { game.Battle.screenshotEnd!.FilePath }));

        // A file no picture refers to goes as well, since a restart removes the whole folder.
        File.WriteAllText(Path.Combine(Cache, "left by a crash.jpg"), "");
        game.Restart();
        Assert.That(Directory.Exists(Cache), Is.False);
    }

    [TestCase("")]
    [TestCase("no picture")]
    public void ADamagedFileHasNoPreview(string content)
    {
        Tool.StandIn = Blue;
        var picture = game.Await(Tool.Take("AR"))!;
        // The file is overwritten before the first preview is asked for, so the preview has to be
        // read from the damaged content.
        File.WriteAllText(picture.FilePath!, content);
        Assert.That(picture.GetPreviewSprite(), Is.Null);
    }

    [Test]
    public void TheDesktopKeepsACopyAndNeverOverwrites()
    {
        string file = Path.Combine(game.Host.DataFolder, "a.jpg"),
            folder = Path.Combine(game.Host.DataFolder, "pictures");
        var desktop = new Desktop(folder);
        // The file name is the same each time: new content gets a second copy, while the repeated
        // "second" adds none. Three shares therefore leave two files.
        foreach (string content in (string[])["first", "second", "second"])
        {
            File.WriteAllText(file, content);
            Assert.That(desktop.Share("Look!", file), Is.EqualTo(new ShareResult(IsOnClipboard: true, folder)));
        }
        Assert.That(
            Directory.GetFiles(folder).Order(StringComparer.Ordinal).Select(File.ReadAllText),
            Is.EqualTo((string[])["first", "second"])
        );
        Assert.That(desktop.Clipboard, Is.EqualTo("Look!"));

        // The target folder is an existing file here, so nothing can be copied; the text still
        // reaches the clipboard and no folder is reported.
        Assert.That(new Desktop(file).Share("Look!", file), Is.EqualTo(new ShareResult(IsOnClipboard: true)));
    }

    /// <summary>
    /// Keeps the text in a property, so the tests can read it and the system's clipboard is left
    /// alone.
    /// </summary>
    private sealed class Desktop(string folder) : DesktopApps(folder)
    {
        public string Clipboard { get; private set; } = "";

        public override void CopyToClipboard(string text) => Clipboard = text;
    }
}
