namespace Vornhollow.Game.Tests;

public class SettingsScreenTests : GameFixture
{
    [Test]
    public void WhatIsSwitchedStaysSoAfterARestart()
    {
        var settings = Open<SettingsVC>();
        game.Click(settings.musicToggle);
        foreach (var row in new[] { settings.unitSystemButton, settings.targetIconsButton })
        {
            game.Click(row);
            game.Click(game.Top<GeneralDialogVC>().noButton);
        }
        game.Click(settings.notToggle);
        var quality = Open<QualitySettingsVC>();
        game.Click(quality.fps60Toggle);
        game.Click(quality.fpsToggle);
        game.Click(quality.aaToggle);
        Assert.That(quality.fps60Toggle.IsOn, Is.False);

        game.Restart();
        Assert.That((Hub.sfxController.bgLoopEnabled, NumUtil.UsesMetric(Hub), game.Host.TargetFrameRate), Is.EqualTo((false, false, 30)));
        Assert.That(Hub.settingsController is { aaDisabled: true, poiTargetIconsDisabled: true, notificationsEnabled: false });
    }

    [Test]
    public void ALanguageThatIsRefusedLeavesNoWordBehind()
    {
        var settings = Open<SettingsVC>();
        var languages = Open<LanguageVC>();
        languages.requiresRestart = true;
        game.Click(languages.grid.Children.OfType<LanguageScreenButton>().First(row => row.title.Text == "Deutsch").button);
        languages.OnCloseButtonPressed();
        game.Click(game.Top<GeneralDialogVC>().noButton);

        Assert.That(game.TopScreen, Is.EqualTo(settings));
        Assert.That((settings.languageButtonLabel.Text, settings.unitSystemButtonValue.Text), Is.EqualTo(("English", "Metric")));
    }

    [Test]
    public void ThePlayersCodeStaysInOnePieceBehindAnArabicWord()
    {
        string line = Open<SettingsVC>()
            .uidLabel.Text.Replace(Texts.Get("Settings/UserId"), "لاعب")
            .Replace(Hub.playfabController.uid, "0173AF");
        Assert.That(UnicodeTextLayout.Render(line, richText: false), Does.Contain("0173AF"));
    }

    [TestCase("closed", true)]
    [TestCase("start over", false)]
    [TestCase("delete", false)]
    public void OnlyAnAnswerToTheQuestionResetsTheGame(string answer, bool isKept)
    {
        Hub.progressController.AddExperience(7);
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        string[] traces =
        [
            Path.Combine(game.Host.DataFolder, AnalyticsController.FileName),
            Path.Combine(game.Host.DataFolder, "analytics.old.jsonl"),
        ];
        Array.ForEach(traces, path => File.WriteAllText(path, ""));
        game.Click(OpenAtTheEnd().resetButton);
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
        Assert.That(traces.Select(File.Exists), Is.All.EqualTo(answer != "delete"));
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

    [Test]
    public void TheAdTestPlaysAVideoThatPaysNothing()
    {
        Hub.adController.OpenTestSuite();
        var page = (VideoTestPage)game.Host.Cover!;
        game.Play(1);
        game.Click(page.playButton);
        Assert.That(game.Host.Cover, Is.InstanceOf<CreatureVideo>());
        game.Scene.StepUntil(() => game.Host.Cover == page);
        game.Play(1);
        Assert.That(
            (page.resultText.Text.StartsWith("Watched", StringComparison.Ordinal), Hub.adController.rewardedVideoRewarded),
            Is.EqualTo((true, false))
        );
    }

    [Test]
    public void AnAddressGivenOnAnotherDeviceIsFoundAndTheIdIsCopied()
    {
        game.Await(game.Backend.AddOrUpdateContactEmail("ida@example.org").ContinueWith(_ => true));
        var settings = Open<SettingsVC>();
        Assert.That((settings.emailButtonWarning.Active, settings.emailButton.Interactable), Is.EqualTo((false, true)));
        game.Click(settings.uidButton);
        Assert.That(
            (settings.emailButtonCheck.Active, settings.emailButton.Interactable, game.Apps.Clipboard),
            Is.EqualTo((true, false, Hub.playfabController.uid))
        );
        Assert.That(settings.linkDescriptionLabel.Text, Does.Contain("ida@example.org"));
    }

    [TestCase(true, false, "Settings/PrivacyDialogDescription")]
    [TestCase(true, true, "Settings/PrivacyOnThisDevice")]
    [TestCase(false, false, "Settings/PrivacyOnThisDevice")]
    public void ThePrivacyRowOffersAdChoicesOnlyWhereTheyAreNeeded(bool areRequired, bool hasNoAds, string term)
    {
        game.Videos.NeedsPrivacyOptions = areRequired;
        Hub.adController.noAds = hasNoAds;
        game.Click(OpenAtTheEnd().privacyButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get(term)));
    }

    [Test]
    public void TheSpinnerStaysForWhoeverStillWaits()
    {
        var spinner = Hub.hudVC.simpleLoadingScreenVc;
        var answered = spinner.ShowUntil<bool>(_ => { });
        Hub.settingsController.StartGooglePlayReview();
        Hub.settingsController.UpdateSensorsMode();
        game.Play(4);
        Assert.That(spinner.Active, Is.True);
        answered(true);
        Assert.That(spinner.Active, Is.False);
    }

    [Test]
    public void TheHeroStandsStillWhileTheLocationStartsAnew()
    {
        game.LoadMap();
        Hub.characterController.wasCharacterSetup = Hub.settingsController.sensorsLowMode = true;
        game.SkipTutorials();
        var info = Open<TechInfoVC>();
        game.Click(info.restartButton);
        Assert.That(info.infoLabel.Text, Does.Contain("Stopped"));
        info.Close();
        game.Loop.Handle(new KeyPressed(0, Key.W, default, false));
        Assert.That(
            new[] { StateAfter(1.8), StateAfter(.5), StateAfter(1) },
            Is.EqualTo(
                new[]
                {
                    (LocationStatus.Stopped, true, false),
                    (LocationStatus.Running, true, false),
                    (LocationStatus.Running, false, true),
                }
            )
        );
        Assert.That(game.Host.Location.HorizontalAccuracy, Is.EqualTo(25));

        (LocationStatus, bool Spins, bool Walks) StateAfter(double seconds)
        {
            game.Play(seconds);
            return (game.Host.Location.Status, Hub.hudVC.simpleLoadingScreenVc.Active, Hub.mapController.controls.Speed > 0);
        }
    }

    [Test]
    public void TheHeadingReachesEachNewSceneButNotWhileTheGameIsMinimisedOrHasNoPlugin()
    {
        game.Host.Phone.TurnTo(-90);
        game.Restart();
        game.Host.Phone.TurnTo(-90);
        game.Loop.Handle(new WindowMinimised(0, true));
        game.Host.Phone.TurnTo(10.5f);
        Assert.That(Hub.compassHeading, Is.EqualTo(270));
        game.Loop.Handle(new WindowMinimised(0, false));
        Assert.That(Hub.compassHeading, Is.EqualTo(10.5f));

        game.Host.Plugin = null;
        game.Restart();
        Hub.nativePluginController.RunTests();
        game.Loop.Handle(new WindowMinimised(0, true));
        game.Host.Phone.TurnTo(20);
        Assert.That(Hub.compassHeading, Is.Zero);
    }

    private SettingsVC OpenAtTheEnd()
    {
        var settings = Open<SettingsVC>();
        game.Play(.2);
        settings.scroll.Offset = settings.scroll.Range;
        return settings;
    }

    private T Open<T>()
        where T : ViewController
    {
        var screen = ResourcesUtil.LoadGUI<T>(Hub);
        Hub.navigationController.PresentViewController(screen);
        return screen;
    }
}
