using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

public class WindowStateTests
{
    private static readonly WindowState kept = new((1300, 1900), IsMaximised: false, FillsScreen: true);

    [Test]
    public void OnlyWhatThePlayerHasChangedIsKeptAnew()
    {
        var onSmallScreen = kept with { Size = (1300, 1040) };
        Assert.That(kept.With(changesSince: onSmallScreen, onSmallScreen), Is.EqualTo(kept));

        var named = new WindowState((600, 800));
        Assert.That(kept.With(changesSince: named, named), Is.EqualTo(kept));
        Assert.That(kept.With(changesSince: named, named with { Size = (700, 800) }), Is.EqualTo(kept with { Size = (700, 800) }));
        Assert.That(kept.With(changesSince: onSmallScreen, onSmallScreen with { FillsScreen = false }).FillsScreen, Is.False);
    }

    [TestCase("450x975", 1280, 800, TestName = "Who never sized the upright window of old gets the wide one")]
    [TestCase("450x974", 450, 974, TestName = "Who has sized his window keeps it")]
    public void FromAnOlderVersion(string stored, int width, int height)
    {
        using var game = new TestGame();
        new WindowState(default, IsMaximised: true, FillsScreen: true).Save(game.Host.Store);
        game.Host.Store.Set("WindowSize", stored);
        Assert.That(WindowState.Load(game.Host.Store), Is.EqualTo(new WindowState((width, height), IsMaximised: true, FillsScreen: true)));
    }

    [TestCase("1300")]
    [TestCase("0x-5")]
    [TestCase("99999999999x900")]
    public void ADamagedSizeIsTheUsualOne(string stored)
    {
        using var game = new TestGame();
        game.Host.Store.Set("WindowSize", stored);
        Assert.That(WindowState.Load(game.Host.Store).Size, Is.EqualTo(Options.UsualSize));
    }
}
