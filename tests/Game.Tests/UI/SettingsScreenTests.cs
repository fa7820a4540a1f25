namespace Vornhollow.Game.Tests;

public class SettingsScreenTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;

    [SetUp]
    public void Start() => game = new TestGame();

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void WhatIsSwitchedStaysSoAfterARestart()
    {
        var settings = Open<SettingsVC>();
        game.Click(settings.musicToggle);
        game.Click(settings.unitSystemButton);
        var quality = Open<QualitySettingsVC>();
        game.Click(quality.fps60Toggle);
        game.Click(quality.fpsToggle);
        game.Click(quality.aaToggle);
        Assert.That(quality.fps60Toggle.IsOn, Is.False);

        game.Restart();
        Assert.That((Hub.sfxController.bgLoopEnabled, NumUtil.UsesMetric(Hub), game.Host.TargetFrameRate), Is.EqualTo((false, false, 30)));
        Assert.That(Hub.settingsController.aaDisabled, Is.True);
    }

    [Test]
    public void ThePlayersCodeStaysInOnePieceBehindAnArabicWord()
    {
        string line = Open<SettingsVC>()
            .uidLabel.Text.Replace(Texts.Get("Settings/UserId"), "لاعب")
            .Replace(Hub.playfabController.GetSupportCode(), "0173AF");
        Assert.That(UnicodeTextLayout.Render(line, richText: false), Does.Contain("0173AF"));
    }

    [TestCase("closed", true)]
    [TestCase("start over", false)]
    [TestCase("delete", false)]
    public void OnlyAnAnswerToTheQuestionResetsTheGame(string answer, bool isKept)
    {
        Hub.progressController.AddExperience(7);
        game.Click(Open<SettingsVC>().resetButton);
        var (question, before) = (game.Top<GeneralDialogVC>(), Hub);
        game.Click(
            answer switch
            {
                "closed" => question.closeButton,
                "delete" => question.yesButton,
                _ => question.noButton,
            }
        );
        if (!isKept)
            game.Scene.StepUntil(() => Hub != before);

        Assert.That(Hub.progressController.experience.GetValue(), Is.EqualTo(isKept ? 7 : 0));
    }

    [Test]
    public void ThePanelDoesNotOpenForPlayersAndEachOfItsButtonsWorks()
    {
        COverlay.Open(Hub);
        Assert.That(game.TopScreen, Is.Null);

        game.LoadMap();
        var panel = Open<COverlay>();
        foreach (var button in panel.contentPanel.Children.SelectMany(grid => grid.Children).OfType<Button>().ToList())
        {
            button.Click!();
            game.Scene.Step();
        }
        game.Restart();
        Assert.That(
            (Hub.progressController.level.GetValue(), Hub.inventoryController.GetEquippedArmorSetTier(ArmorType.Light)),
            Is.EqualTo((2, 12))
        );
    }

    private T Open<T>()
        where T : ViewController
    {
        var screen = ResourcesUtil.LoadGUI<T>(Hub);
        Hub.navigationController.PresentViewController(screen);
        return screen;
    }
}
