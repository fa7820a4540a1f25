namespace Vornhollow.Game.Tests;

public class CloudSaveTests : GameFixture
{
    private PlayFabController Client => Hub.playfabController;
    private int? CloudCoins =>
        SaveCopy
            .FromCloud(game.Await(game.Backend.GetUserData(0)).Data!.GetValueOrDefault(SaveCopy.CloudRecord))
            ?.GetBalance(Currency.CoinsId);

    [SetUp]
    public void HasAHero()
    {
        Hub.characterController.wasCharacterSetup = true;
        game.FinishUpload();
    }

    private long? CloudExperience =>
        SaveCopy.FromCloud(game.Await(game.Backend.GetUserData(0)).Data!.GetValueOrDefault(SaveCopy.CloudRecord))?.Experience;

    [TestCase(14, false)]
    [TestCase(15, true)]
    [TestCase(-60, true)]
    public void TheCloudIsWrittenOnceInAQuarterOfAnHourOrWhenTheClockWasTurnedBack(int minutesLater, bool writes)
    {
        game.Earn(5);
        Hub.Save(async: false);
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(minutesLater);
        game.Play(3.2);
        game.FinishUpload();
        Assert.That(CloudCoins == game.Coins, Is.EqualTo(writes));
    }

    [Test]
    public void ASaveMadeDuringTheUploadStillWaitsForTheCloud()
    {
        Hub.Save(async: false);
        Client.WriteSaveGame();
        game.Earn(5);
        Hub.Save(async: false);
        game.Play(.1);
        Assert.That(SaveCopy.From(Client.latestSaveGame)?.GetBalance(Currency.CoinsId), Is.EqualTo(game.Coins));
    }

    [Test]
    public void WhoeverLeavesBeforeTheCloudHasAnsweredIsNotAskedAboutHisOwnSave([Values] bool hasGivenUpHisSave)
    {
        Hub.Save(async: false);
        var (store, versionBefore, note) = (game.Host.Store, Client.saveGameDataVersion, (string?)null);
        Client.WriteSaveGame();
        game.Scene.StepUntil(() => (note = store.GetText("saveGameSent")) != null);
        game.FinishUpload();
        store.Set("saveGameDataVersion", versionBefore);
        store.Set("saveGameSent", note!);
        if (hasGivenUpHisSave)
            Client.ForgetCloudCopy();
        game.Earn(5);
        game.Restart();
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        game.Play(3.2);
        game.FinishUpload();
        Assert.That((game.TopScreen is MergeConflictVC, CloudCoins == game.Coins), Is.EqualTo((hasGivenUpHisSave, !hasGivenUpHisSave)));
    }

    [Test]
    public void NoFrameWaitsForTheDiskBeforeAnUpload()
    {
        string note = Path.Combine(game.Host.DataFolder, "store", "saveGameSent.entry");
        game.Earn(5);
        Hub.Save(async: false);
        Client.WriteSaveGame();
        Assert.That(File.Exists(note), Is.False);
        game.Scene.StepUntil(() => File.Exists(note));
        game.FinishUpload();
        Assert.That(CloudCoins, Is.EqualTo(game.Coins));
    }

    [Test]
    public void NothingIsWrittenAfterTheEndHoweverBusyTheMachineIs()
    {
        Hub.Save(async: false);
        Client.WriteSaveGame();
        Thread.Sleep(100); // a worker packs the copy meanwhile
        using var free = new ManualResetEventSlim();
        var busy = Enumerable.Range(0, 4 * Environment.ProcessorCount).Select(_ => Task.Run(free.Wait)).ToArray();
        game.Scene.StepUntil(() => game.Host.Store.GetText("saveGameSent") != null);
        var wake = new Thread(() =>
        {
            Thread.Sleep(200);
            free.Set();
        });
        wake.Start();
        game.Dispose();
        wake.Join();
        Task.WaitAll(busy);
        Thread.Sleep(100);
        Assert.That(Directory.Exists(game.Host.DataFolder), Is.False);
    }

    [Test]
    public void WhoeverPlaysInSeveralWorldsByTurnsIsOnlyAskedAboutAHeroWhoWasPlayedElsewhere()
    {
        using var worlds = new OtherWorlds(game, 2);
        var home = game.Host.Backend;
        foreach (var backend in (IGameBackend[])[.. worlds.Backends, home, .. worlds.Backends, home])
        {
            game.Earn(5);
            worlds.Visit(backend);
            Assert.That((game.TopScreen, CloudCoinsIn(backend)), Is.EqualTo(((ViewController?)null, (int?)game.Coins)));
        }

        worlds.Visit(worlds.Backends[0]);
        game.Await(home.UpdateUserData(SaveCopy.CloudRecord, CopyWithCoins(9999)));
        worlds.Visit(home);
        game.Click(game.WaitFor<MergeConflictVC>().serverCell.useButton);
        game.Scene.StepUntil(() => game.Coins == 9999);
        game.FinishLoading();
        worlds.Visit(worlds.Backends[1]);
        Assert.That(game.TopScreen, Is.InstanceOf<MergeConflictVC>(), "This world knows another hero");

        int? CloudCoinsIn(IGameBackend backend) =>
            SaveCopy.FromCloud(game.Await(backend.GetUserData(0)).Data![SaveCopy.CloudRecord])?.GetBalance(Currency.CoinsId);
    }

    [TestCase("5")]
    [TestCase("null")]
    [TestCase("{\"x\":{\"Version\":-1}}")]
    public void AnUnreadableNoteOfOtherWorldsKeepsNobodyFromHisGame(string note)
    {
        game.Host.Store.Set("saveGameElsewhere", note);
        using var worlds = new OtherWorlds(game, 1);
        worlds.Visit(worlds.Backends[0]);
        Assert.That((Client.IsLoggedIn(), Hub.IsLoading), Is.EqualTo((true, false)));
    }

    [Test]
    public void AHeroWhoseAccountIsDeletedDoesNotComeBackFromAnotherWorld()
    {
        int coins = game.Coins;
        using var worlds = new OtherWorlds(game, 1);
        var home = game.Host.Backend;
        game.Earn(5);
        worlds.Visit(worlds.Backends[0]);
        Hub.ResetGame(wasAccountDeleted: true);
        GameController.resetMaintainInfo = null;
        game.FinishLoading();
        worlds.Visit(home);
        Assert.That((game.Coins, game.TopScreen), Is.EqualTo((coins, (ViewController?)null)));
    }

    [Test]
    public void ACopyWithTheSameProgressLosesUnasked()
    {
        FindInCloud(CompressUtil.CompressString(game.SaveWith(save => save.explorationController!.level = 9)));
        Assert.That(game.TopScreen, Is.Null);
        Assert.That(
            SaveCopy.FromCloud(game.Await(game.Backend.GetUserData(0)).Data![SaveCopy.CloudRecord])!.Data.explorationController!.level,
            Is.EqualTo(1)
        );
    }

    [Test]
    public void TheQuestionWaitsForTheFreeMap()
    {
        var screen = Hub.navigationController.Present<SettingsVC>();
        FindInCloud(CopyWithCoins(9999));
        Assert.That(game.TopScreen, Is.SameAs(screen));
        game.gameController.battleNode.Active = true;
        screen.Close();
        game.Play(.5);
        Assert.That(game.TopScreen, Is.Null);
        game.gameController.battleNode.Active = false;
        game.WaitFor<MergeConflictVC>();
    }

    [Test]
    public void AStartLooksAtOnceAndSaysWhenTheHeroWasPlayed()
    {
        game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CopyWithCoins(9999)));
        Hub.RestartGame();
        game.Scene.Step();
        string played = game.StoredSave!.Date!;
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(5);
        game.FinishLoading();
        Assert.That(game.WaitFor<MergeConflictVC>().localCell.dateLabel.Text, Does.EndWith(played));
    }

    [Test]
    public void ACopyWhoseVersionIsNoVersionIsLeftOut() =>
        Assert.That(SaveCopy.From("{\"gameController\":{\"gameStateVersion\":99999999999999999999}}"), Is.Null);

    [TestCase(0, 500, true)]
    [TestCase(500, 0, false)]
    public void WhoeverHasComeFurtherIsOnlyGivenUpKnowingly(int onThisDevice, int onServer, bool choosesDevice)
    {
        Hub.progressController.experience = new SafeInt(onThisDevice);
        FindInCloud(CompressUtil.CompressString(game.SaveWith(save => save.progressController!.experience = onServer)));
        var screen = game.Top<MergeConflictVC>();
        var use = (choosesDevice ? screen.localCell : screen.serverCell).useButton;
        game.Click(use);
        var question = game.Top<GeneralDialogVC>();
        Assert.That(question.descriptionText.Text, Does.Contain("500").And.Contain(SaveCopyCell.Grouped(game.Coins)));
        game.Play(.2);
        game.Tap(Key.Enter);
        Assert.That(game.TopScreen, Is.SameAs(question), "no key gives a hero up");
        game.Click(question.noButton);
        Assert.That(game.TopScreen, Is.SameAs(screen));
        game.Click(use);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Play(.3);
        Assert.That((CloudExperience, game.TopScreen), Is.EqualTo(((long?)0, (ViewController?)null)));
    }

    [Test]
    public void AnEmptyDeviceGetsTheHeroOfTheCloudUnasked([Values] bool hasJustBeenCreated)
    {
        int coins = hasJustBeenCreated ? game.Coins : 9999;
        game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CopyWithCoins(coins)));
        Hub.RestartWithSave("");
        game.Scene.Step();
        game.Scene.StepUntil(() => Hub.characterController.wasCharacterSetup);
        game.FinishLoading();
        Assert.That((game.Coins, game.TopScreen), Is.EqualTo((coins, (ViewController?)null)));
    }

    [Test]
    public void WhoeverStartsOverDoesNotGetTheOldHeroBackUnasked()
    {
        game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CopyWithCoins(9999)));
        Hub.ResetGame(wasAccountDeleted: false);
        game.FinishLoading();
        Hub.characterController.wasCharacterSetup = true;
        game.Click(game.WaitFor<MergeConflictVC>().localCell.useButton);
        game.Play(.3);
        Assert.That((CloudCoins, Client.IsNewHeroWanted), Is.EqualTo(((int?)game.Coins, false)));
    }

    [TestCase("")]
    [TestCase("\"walletController\":7,", TestName = "Also when this version cannot read it")]
    public void ACopyOfANewerVersionIsNeitherPlayedNorReplaced(string unknown)
    {
        string newer = CompressUtil.CompressString(
            $"{{{unknown}\"gameController\":{{\"gameStateVersion\":{SaveGameData.GetMostRecentVersion() + 1},\"appVersion\":\"9.1.0\"}}}}"
        );
        game.Earn(5);
        int coins = game.Coins;
        FindInCloud(newer);
        ExpectRefusal();
        game.Restart();
        game.Play(.5);
        Assert.That(game.TopScreen, Is.Null, "Each journey starts the scene anew, but he has been told");

        Client.RegisterWithEmail("ida@example.org", "secret!", (_, _) => { });
        game.Play(.5);
        string owner = Client.uid;
        game.Host.Store.Delete("cdid");
        game.Restart();
        string guest = Client.uid;
        Client.LoginWithEmail("ida@example.org", "secret!", (_, _) => Assert.Fail("The device has moved"));
        ExpectRefusal();
        game.FinishLoading();
        Assert.That((Client.uid, game.Coins, guest == owner), Is.EqualTo((guest, coins, false)));

        game.FinishUpload();
        game.Await(game.Backend.LoginWithEmailAddress("ida@example.org", "secret!"));
        Assert.That(game.Await(game.Backend.GetUserData(0)).Data![SaveCopy.CloudRecord], Is.EqualTo(newer));

        void ExpectRefusal()
        {
            var dialog = game.WaitFor<GeneralDialogVC>();
            Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Account/CloudSaveTooNew", "9.1.0")));
            game.Click(dialog.yesButton);
        }
    }

    [Test]
    public void ChoosingThisDeviceKeepsWhatHappenedSinceTheQuestion()
    {
        FindInCloud(CopyWithCoins(9999));
        game.Earn(5);
        Hub.Save(async: false);
        game.Click(game.Top<MergeConflictVC>().localCell.useButton);
        game.Play(.1);
        Assert.That(game.StoredSave!.GetBalance(Currency.CoinsId), Is.EqualTo(game.Coins));

        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        game.Play(3.2);
        game.FinishUpload();
        Assert.That((CloudCoins, game.TopScreen), Is.EqualTo(((int?)game.Coins, (ViewController?)null)));
    }

    [Test]
    public void ChoosingTheServerRestartsOnItsSaveAlsoAtTheSecondTry()
    {
        FindInCloud(CopyWithCoins(9999));
        game.Backend.Mishaps.Fail("UpdateUserData");
        game.Click(game.Top<MergeConflictVC>().serverCell.useButton);
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        game.Play(.3);
        Assert.That((game.Coins, CloudCoins, game.TopScreen), Is.EqualTo((9999, (int?)9999, (ViewController?)null)));
    }

    [Test]
    public void AHeroOfAHigherLevelIsGivenUpKnowinglyAlsoForOneWhoseExperienceWasCountedOtherwise()
    {
        Hub.progressController.LoadSaveGame(new() { level = 20, experience = 2200 });
        string ofTheFirstVersion = game.SaveWith(save => (save.progressController!.level, save.progressController.experience) = (10, 2900));
        FindInCloud(CompressUtil.CompressString(ofTheFirstVersion));
        game.Click(game.WaitFor<MergeConflictVC>().serverCell.useButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.Contain("20"));
    }

    [Test]
    public void AnUnreadableCopyCannotBeChosen()
    {
        FindInCloud("rubbish");
        var screen = game.Top<MergeConflictVC>();
        Assert.That((screen.localCell.useButton.Enabled, screen.serverCell.useButton.Enabled), Is.EqualTo((true, false)));
    }

    [Test]
    public void SigningInBringsThatAccountsGameAndNeverWritesOverIt()
    {
        string owner = Client.uid;
        game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CopyWithCoins(9999)));
        Client.RegisterWithEmail("ida@example.org", "secret!", (_, _) => { });
        game.Play(.1);
        Hub.ResetGame(wasAccountDeleted: true);
        GameController.resetMaintainInfo = null;
        game.FinishLoading();
        Assert.That(Client.uid, Is.Not.EqualTo(owner));

        var stranger = Hub;
        Client.LoginWithEmail("Ida@example.org", "secret!", (_, _) => { });
        game.Scene.StepUntil(() =>
        {
            if (Hub != stranger)
                return true;
            Hub.Save(async: false);
            Client.WriteSaveGame();
            return false;
        });
        game.FinishLoading();
        Assert.That((Client.uid, game.Coins, CloudCoins, Hub.linkedEmail), Is.EqualTo((owner, 9999, (int?)9999, "ida@example.org")));
    }

    private string CopyWithCoins(int coins) =>
        CompressUtil.CompressString(
            game.SaveWith(save => save.walletController!.currencies!.Find(currency => currency.id == Currency.CoinsId)!.balance = coins)
        );

    /// <summary>Another device has written it, and this one looks.</summary>
    private void FindInCloud(string copy)
    {
        game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, copy));
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        Client.WriteSaveGameWithMergeConflictCheck();
        game.FinishUpload();
        game.Play(.1); // a question, if there is one, comes with the next frames
    }
}
