using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

public class OptionsTests
{
    [Test]
    public void TheHelpNamesEveryTool() => Assert.That(Enum.GetNames<ToolName>().Where(name => !Options.Help.Contains(name)), Is.Empty);

    [Test]
    public void TheGalleryTakesNamesAndALanguage()
    {
        Assert.That(Options.TryParse("--size 600x1300 --gallery out Hud --language de Places".Split(' '), out var options, out _));
        Assert.That((options.Size, options.GalleryFolder, options.GalleryLanguage?.Name), Is.EqualTo(((600, 1300), "out", "German")));
        Assert.That(options.GalleryNames, Is.EqualTo(["Hud", "Places"]));
    }

    [Test]
    public void ADeveloperChoosesTheServersDay()
    {
        Assert.That(Options.TryParse("--date 2022-06-25 --developer".Split(' '), out var options, out _));
        Assert.That(DateTime.UtcNow.Date.AddDays(options.DaysAhead), Is.EqualTo(new DateTime(2022, 6, 25)));
    }

    [TestCase("--date 2023-12-20")]
    [TestCase("--developer --date 20.12.2023")]
    [TestCase("--tool Hammer")]
    [TestCase("--tool 3")]
    [TestCase("--tool RecordBattle out")]
    [TestCase("--fullscreen")]
    [TestCase("Hud")]
    [TestCase("--data --mute")]
    [TestCase("--size 600")]
    [TestCase("--size 0x0")]
    [TestCase("--language de")]
    [TestCase("--gallery out --language Elvish")]
    public void WhatIsNotUnderstoodIsAnError(string line) => Assert.That(Options.TryParse(line.Split(' '), out _, out _), Is.False);
}
