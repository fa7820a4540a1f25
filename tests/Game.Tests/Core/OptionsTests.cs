using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

public class OptionsTests
{
    [Test]
    public void TheGalleryTakesNamesAndALanguage()
    {
        Assert.That(Options.TryParse("--size 600x1300 --gallery out Hud --language de Places".Split(' '), out var options, out _));
        Assert.That((options.Size, options.GalleryFolder, options.GalleryLanguage?.Name), Is.EqualTo(((600, 1300), "out", "German")));
        Assert.That(options.GalleryNames, Is.EqualTo(["Hud", "Places"]));
    }

    [TestCase("--fullscreen")]
    [TestCase("Hud")]
    [TestCase("--data --mute")]
    [TestCase("--size 600")]
    [TestCase("--size 0x0")]
    [TestCase("--language de")]
    [TestCase("--gallery out --language Elvish")]
    public void WhatIsNotUnderstoodIsAnError(string line) => Assert.That(Options.TryParse(line.Split(' '), out _, out _), Is.False);
}
