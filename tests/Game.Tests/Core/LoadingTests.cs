using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;
using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class LoadingTests : GameFixture
{
    [TestCase("LoginWithDeviceId", "Loading/ErrorFailedLoadGame")]
    [TestCase("syncUpdate", "Loading/ErrorFailedServerInfo")]
    [TestCase("GetTitleData", "Loading/ErrorFailedServerConfig")]
    [TestCase("ListMembership", "Loading/ErrorFailedGuildsData")]
    public void AStepThatFailsWaitsForThePlayerAndIsRepeated(string call, string term)
    {
        game.Backend.Mishaps.Fail(call);
        Hub.RestartGame();
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get(term)));
        Assert.That(Hub.LoadingScreen!.restartButton.Active, Is.False);

        game.Scene.Step(frames: 40, seconds: .25);
        Assert.That(Hub.LoadingScreen.restartButton.Active, Is.True);
        game.Click(dialog.yesButton);
        game.FinishLoading();
    }

    [Test]
    public void ANewStartIsNotOfferedToWhoeverOnlyTravels()
    {
        game.Play(10);
        Hub.RestartGame();
        game.Scene.Step();
        game.Scene.StepUntil(() =>
        {
            Assert.That(Hub.LoadingScreen?.restartButton.Active, Is.Not.True);
            return !Hub.IsLoading;
        });
    }

    [TestCase("ListMembership")]
    [TestCase("ListGroupMembers")]
    [TestCase("GetObjects")]
    public void AGuildThatCannotBeReachedKeepsNobodyFromHisGame(string call)
    {
        game.SkipTutorials();
        Hub.progressController.level = new SafeInt(5);
        var guild = Hub.guildController;
        Assert.That(game.Await(guild.Create(new("Night Watch", "Awake.", true, 1, 2, 3))), Is.Null);
        guild.RegisterChallengeClaim(1, 3);
        game.Backend.Mishaps.Fail(call);
        game.Backend.Mishaps.Fail(call);
        Hub.RestartGame();
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Loading/WithoutGuild")));
        dialog.OnYesPressed();
        game.FinishLoading();
        Assert.That(Hub.guildController.IsInGuild, Is.False);

        Hub.hudVC.OnGuildButtonPressed();
        game.WaitFor<GuildsVC>();
        guild = Hub.guildController;
        Assert.That(
            (guild.activeGuildName, guild.activeGuildRole, guild.IsChallengeClaimed(1, 3)),
            Is.EqualTo(("Night Watch", GuildMemberRole.Leader, true))
        );
    }

    [Test]
    public void FailedSettlementsAreOfferedAgainAndThenTheMapComes()
    {
        PrepareMap();
        game.Backend.Mishaps.Fail("GetTitleData"); // holds the start just before the settlements
        Hub.RestartGame();
        game.WaitFor<GeneralDialogVC>().Close();
        Hub.settlementsController.lastRefresh = 0;

        Hub.LoadingScreen!.OnSettlementsLoaded(success: false);
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Loading/ErrorFailedSettlements")));
        Assert.That(Hub.mapNode.Active, Is.False);
        dialog.OnYesPressed();
        game.FinishLoading();
        Assert.That(Hub.settlementsController.lastRefresh, Is.Positive);
    }

    [TestCase(true, "OnboardingLocationStartWithPopup", "OnboardingLocationWithPopupFinished")]
    [TestCase(false, "OnboardingLocationStartWithoutPopup", "OnboardingLocationWithoutPopupFinished")]
    public void OnlyTheFirstLocationIsTracked(bool isExplained, string start, string finish)
    {
        game.Host.Tiles = new TestGame.PlainLand();
        StartAsNewcomer(isExplained);
        if (isExplained)
            game.Top<GeneralDialogVC>().OnYesPressed();
        game.Click(game.WaitFor<StartPlaceVC>().startButton);
        game.FinishLoading();
        game.Restart();

        Hub.analyticsController.Flush();
        var events = File.ReadLines(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName))
            .Select(line => (string)JObject.Parse(line)["event"]!);
        Assert.That(
            events.Where(name => name.StartsWith("OnboardingLocation", StringComparison.Ordinal)),
            Is.EqualTo(new[] { start, finish })
        );
    }

    [TestCase(true, "Loading/LocationAccessInvented", "Tutorials/WelcomeInvented")]
    [TestCase(false, "Loading/LocationAccessSubtitle", "Tutorials/WelcomeYourStreets")]
    public void OnlyAMapOfTheRealWorldPromisesThePlayerHisOwnStreets(bool isInvented, string question, string welcome)
    {
        if (!isInvented)
            game.Host.Tiles = new TestGame.PlainLand();
        StartAsNewcomer(isExplained: true);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(StringUtil.ReplaceTags(Texts.Get(question))));

        Hub.tutorialController.ShowDialog(TutorialId.Welcome);
        Assert.That(Hub.tutorialController.tutorialRoot!.descriptionLabel.Text, Does.StartWith(Texts.Get(welcome)));
    }

    [TestCase("{minAppVersion:'99.0.0'}", true)]
    [TestCase("{launchDialogEnabled:'true',launchDialogTitle:'T',launchDialogMessage:'M',launchDialogIsBlocking:'true'}", true)]
    [TestCase("{launchDialogEnabled:'true',launchDialogTitle:'T',launchDialogMessage:'M'}", false)]
    public void ANoticeHoldsThePlayerOnlyIfItIsMeantTo(string titleData, bool holds)
    {
        File.WriteAllText(Path.Combine(game.Host.DataFolder, LocalBackend.TitleDataFile), titleData);
        Hub.RestartGame();
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        game.Play(.3);
        Assert.That((Hub.IsLoading, game.TopScreen is GeneralDialogVC), Is.EqualTo((holds, holds)));
    }

    [TestCase(BackendError.ConnectionError, "Loading/ErrorFailedLoadGame")]
    [TestCase(BackendError.ServiceUnavailable, "Loading/ErrorFailedServerInfo")]
    [TestCase(BackendError.DiskFull, "Loading/SaveFailed")]
    public void AFailedLoginTellsItsReasonAndCanBeTriedAgain(BackendError error, string term)
    {
        game.Backend.Mishaps.Fail("LoginWithDeviceId", error);
        Hub.RestartGame();
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get(term)));
        dialog.OnYesPressed();
        game.FinishLoading();
    }

    /// <summary>The first start used to copy all shipped values into the player's own file.</summary>
    [Test]
    public void OnlyWhatAPlayerHasChangedHidesAShippedValue()
    {
        string own = Path.Combine(game.Host.DataFolder, LocalBackend.TitleDataFile);
        Assert.That(File.Exists(own), Is.False);
        File.WriteAllText(
            own,
            "{minAppVersion:'1.0.0',bossFightEnemyHealthMultiplier:'1.5',bossFightCooldown:'7',featurePvpEnemyEnabled:'true',featureWeatherEnabled:'false'}"
        );
        Hub.RestartGame();
        game.FinishLoading();

        Assert.That((Hub.configController.bossFightCooldown, Hub.configController.featureWeatherEnabled), Is.EqualTo((7, false)));
        Assert.That(
            JObject.Parse(File.ReadAllText(own)).Properties().Select(value => value.Name),
            Is.EqualTo(new[] { "bossFightCooldown", "featureWeatherEnabled" })
        );
    }

    [Test]
    public void ABannedPlayerStaysBehindTheLockAndFindsHisGameOnceItIsLifted()
    {
        game.Earn(5);
        var (id, coins) = (Hub.playfabController.uid, game.Coins);
        game.Backend.SetBanned(id, true);
        Hub.RestartGame();
        var dialog = game.WaitFor<GeneralDialogVC>();
        Assert.That(
            dialog.descriptionText.Text,
            Does.EndWith(Hub.playfabController.GetSupportCode()).And.Not.Contain(game.Host.Store.GetText("cdid")![..8])
        );

        var locked = Hub;
        game.Click(dialog.yesButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Play(10);
        Assert.That(
            (Hub, game.TopScreen, Hub.hudVC.lockScreen?.uidLabel.Text, Hub.LoadingScreen!.restartButton.Active),
            Is.EqualTo((locked, (ViewController?)null, "UID: " + id, false))
        );

        game.Backend.SetBanned(id, false);
        game.Restart();
        Assert.That((Hub.playfabController.uid, game.Coins, Hub.hudVC.lockScreen), Is.EqualTo((id, coins, (LockScreen?)null)));
    }

    [Test]
    public void TheLockDarkensAVeryWideWindowFromSideToSide()
    {
        Hub.hudVC.ShowLockScreen();
        for (int frame = 0; frame < 3; frame++)
            game.Host.Canvas.Advance(2560, 800, seconds: .1f);
        var dark = Hub.hudVC.lockScreen!.bgImage;
        Assert.That(dark.World.MapRect(dark.Rect).Width, Is.GreaterThan(2559));
    }

    [Test]
    public void EachStartBringsOnePopupAndGiftAndNewsComeOnce()
    {
        PrepareMap();
        Hub.changelogController.lastSeenChangelog = "1.0.0";
        int gems = game.Balance(Currency.DiamondsId),
            picks = Hub.inventoryController.GetAmount(ItemId.LockPick);
        List<Type?> popups = [];
        using var release = new ReleaseWithPages();
        BuildSettings.Current.showCelebrationPopup = true;
        for (int start = 0; start < 5; start++)
        {
            game.Restart();
            popups.Add(game.TopScreen?.GetType());
            Assert.That(Hub.navigationController.GetStackCount(), Is.AtMost(1));
            Hub.dailyRewardsController.currentDayClaimed |= game.TopScreen is DailyRewardsVC;
        }
        Assert.That(
            popups,
            Is.EqualTo(new[] { typeof(CelebrationBonusVC), typeof(DailyRewardsVC), typeof(ChangelogVC), typeof(DiscordInviteVC), null })
        );
        Assert.That(
            (game.Balance(Currency.DiamondsId) - gems, Hub.inventoryController.GetAmount(ItemId.LockPick) - picks),
            Is.EqualTo((50, 5))
        );
    }

    [Test]
    public void ANewPlayerIsNeverToldWhatIsNew()
    {
        PrepareMap();
        Hub.characterController.wasCharacterSetup = false;
        Assert.That(Hub.changelogController.HasUnseenAutoChangelogForCurrentAppVersion());
        game.Restart();
        Assert.That(
            (game.TopScreen is ChangelogVC, Hub.changelogController.HasUnseenAutoChangelogForCurrentAppVersion()),
            Is.EqualTo((false, false))
        );
    }

    [Test]
    public void APlayerInThreeGuildsKeepsTheFirst()
    {
        var backend = DispatchProxy.Create<IGameBackend, ThreeGuilds>();
        var guilds = (ThreeGuilds)backend;
        guilds.Real = game.Backend;
        guilds.Member = Hub.playfabController.entityUid;
        game.Host.Backend = backend;
        game.Restart();

        var guild = Hub.guildController;
        Assert.That(
            (guild.activeGuildId, guild.activeGuildRole, guild.activeGuildName, guild.activeGuildBadgeIdx),
            Is.EqualTo(("a", GuildMemberRole.CoLeader, "Owls", 0))
        );
        Assert.That(guilds.Left, Is.EqualTo(new[] { "b", "c" }));
    }

    [Test]
    public void ANewPlayerIsAskedOnceAndHisChoiceCounts([Values] bool saysHisAgeUnderMoreChoices)
    {
        game.Host.StartsWithoutMap = false;
        Hub.RestartWithSave("");
        var privacy = game.WaitFor<PrivacyScreen>();
        Assert.That((Hub.CanSave, Hub.playfabController.IsLoggedIn()), Is.EqualTo((false, false)));

        if (!saysHisAgeUnderMoreChoices)
            game.Click(privacy.above13Toggle);
        game.Click(privacy.manage);
        var choices = game.Top<PrivacyDataSettingsScreen>();
        if (saysHisAgeUnderMoreChoices)
            game.Click(choices.above13Toggle);
        game.Click(choices.adsToggle);
        game.Tap(Key.Escape);
        game.Click(privacy.acceptButton);
        var question = game.Top<LoginScreenVC>();
        Assert.That(question.titleText.Text, Is.EqualTo("A new story"), "though one can also log in there");
        game.Click(question.newGameButton);
        Assert.That((Hub.settingsController.LimitDataTracking(), Hub.settingsController.LimitAdsTracking()), Is.EqualTo((false, true)));

        Hub.RestartWithSave("");
        game.Scene.Step();
        Assert.That(Hub.CanSave, Is.True);
        Assert.That(File.ReadAllText(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName)), Does.Contain("OnboardingStart"));
    }

    [Test]
    public void TheLanguageOfTheFirstQuestionIsAlsoThatOfTheHudBehindIt()
    {
        game.Host.StartsWithoutMap = false;
        Hub.RestartWithSave("");
        game.WaitFor<PrivacyScreen>();
        var languages = Hub.navigationController.Present<LanguageVC>();
        game.Click(languages.grid.Children.OfType<LanguageScreenButton>().First(row => row.title.Text == "Deutsch").button);
        game.Tap(Key.Escape);
        string[] words = [.. WordsOf(Hub.hudVC.intro), .. WordsOf(Hub.hudVC.moveHudNode), .. WordsOf(Hub.hudVC.goalArrow)];
        Assert.That(
            words.Where(word => word.Length > 0),
            Is.EqualTo(
                WordsOf(ScreenLoader.Load<HudIntro>())
                    .Concat(WordsOf(ScreenLoader.Load<MoveBar>()))
                    .Concat(WordsOf(ScreenLoader.Load<GoalArrow>()))
                    .Where(word => word.Length > 0)
            )
        );
        Assert.That(words, Has.Some.EqualTo(Texts.Get("Hud/IntroSubtitle")));

        static IEnumerable<string> WordsOf(Widget widget) => widget.Children.SelectMany(WordsOf).Prepend((widget as Label)?.Text ?? "");
    }

    [Test]
    public void AReturningHeroFindsTheMapAndThenHisDailyReward()
    {
        PrepareMap();
        game.Restart();
        Assert.That(Hub.mapController.activeTiles, Has.Count.EqualTo(9).And.All.Matches<MapTile>(tile => tile!.spawnedAllPois));
        Assert.That(game.TopScreen, Is.InstanceOf<DailyRewardsVC>());
        Assert.That(Hub.sfxController.bgLoopEnabled, Is.True);
    }

    [Test]
    public void WhoeverLeftBeforeReadingTheWelcomeIsWelcomedAtHisNextStart()
    {
        PrepareMap();
        Hub.tutorialController.TriggerId(TutorialId.Welcome);
        game.Restart();
        game.Click(Hub.tutorialController.tutorialRoot!.continueButton);
        game.Restart();
        Assert.That(Hub.tutorialController.IsVisible(), Is.False);
    }

    [Test]
    public void AJourneyBeginsAtItsGoalAndEndsAtHomeWhenTheLandDoesNotCome()
    {
        PrepareMap();
        var goal = new Coordinates(10, 20);
        Hub.RestartGame(GameController.LoadMode.GuildPortal, goal, guildPortal: new GuildPortal { expireTs = long.MaxValue / 2 });
        game.FinishLoading();
        Assert.That(Hub.locationManager.currentLocation, Is.EqualTo(goal));
        Assert.That(game.TopScreen, Is.Null);

        game.Host.Tiles = new NoLand();
        Hub.RestartGame();
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        Assert.That(GameController.loadMode, Is.EqualTo(GameController.LoadMode.Default));
    }

    [Test]
    public void WhenTheLandAtHomeFailsTwiceThePlayerMayBeginElsewhere()
    {
        PrepareMap();
        var goodLand = game.Host.Tiles;
        game.Host.Tiles = new NoLand();
        Hub.RestartGame();
        Assert.That(game.WaitFor<GeneralDialogVC>().otherButton.Active, Is.False);
        game.Top<GeneralDialogVC>().OnYesPressed();
        game.Scene.Step();

        game.Click(game.WaitFor<GeneralDialogVC>().otherButton);
        game.Host.Tiles = goodLand;
        game.Click(game.Top<StartPlaceVC>().startButton);
        game.FinishLoading();
        Assert.That(Hub.mapController.activeTiles, Has.Count.EqualTo(9));
    }

    [Test]
    public void ARefusedMapSettingIsSaidInTheWindowOnce()
    {
        PrepareMap();
        var settings = new MapSettings { tiles = "http://tiles.example/{z}/{x}/{y}" };
        settings.OpenTiles(game.Host.DataFolder);
        game.Host.RefusedMapSetting = settings.Refusal;
        game.Restart();
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.Contain("https"));
        game.Restart();
        Assert.That(game.TopScreen, Is.Not.InstanceOf<GeneralDialogVC>());
    }

    /// <summary>Chance decides at each start whether the explanation comes, so he starts until it has decided well.</summary>
    private void StartAsNewcomer(bool isExplained)
    {
        game.Host.StartsWithoutMap = false;
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        for (int tries = 0; tries == 0 || tries < 40 && game.TopScreen is GeneralDialogVC != isExplained; tries++)
        {
            Hub.analyticsController.DeleteNotes();
            Hub.RestartGame();
            game.Scene.Step();
            game.Scene.StepUntil(() => game.TopScreen is GeneralDialogVC or StartPlaceVC);
        }
    }

    private void PrepareMap()
    {
        game.LoadMap();
        game.Host.StartsWithoutMap = false;
    }

    private sealed class NoLand : ITileSource
    {
        public string Attribution => "";

        public Task<VectorTile> Read(int x, int y) => Task.FromException<VectorTile>(new IOException("No land"));
    }

    /// <summary>The stand-in, but with guilds.</summary>
    public class ThreeGuilds : DispatchProxy
    {
        public IGameBackend Real = null!;
        public string Member = "";
        public List<object?> Left = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == nameof(IGameBackend.RemoveMember))
                Left.Add(arguments![0]);
            return method.Name switch
            {
                nameof(IGameBackend.ListMembership) => Task.FromResult<List<string>>(["a", "b", "c"]),
                nameof(IGameBackend.ListGroupMembers) => Task.FromResult<List<GroupRole>>([
                    new("admins", ["other"]),
                    new("coleaders", [Member]),
                ]),
                nameof(IGameBackend.GetObjects) => Task.FromResult(
                    JsonConvert.DeserializeObject<JObject>("{profile:{name:'Owls',badgeIdx:'odd'}}")!
                ),
                _ => method.Invoke(Real, arguments),
            };
        }
    }
}
