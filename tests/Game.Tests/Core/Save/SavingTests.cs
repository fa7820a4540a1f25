namespace Vornhollow.Game.Tests;

public class SavingTests : GameFixture
{
    private int? StoredCoins => game.StoredSave?.GetBalance(Currency.CoinsId);

    [Test]
    public void SavesAskedInEveryFrameDoNotStarve()
    {
        int before = game.Coins;
        game.Scene.StepUntil(
            () =>
            {
                game.Earn(1);
                Hub.Save(async: true);
                Thread.Sleep(1);
                return StoredCoins > before;
            },
            withinSeconds: 600
        );
        game.Scene.StepUntil(() => Hub.saveWriter.IsIdle, withinSeconds: 1e5);
        Assert.That(StoredCoins, Is.EqualTo(game.Coins));
    }

    [TestCase("1.1.0", ItemId.Tier2Axe, 1, true)]
    [TestCase("1.1.0", ItemId.Tier3Axe, 1, false)]
    [TestCase("1.1.0", ItemId.Tier5Axe, 1, true)]
    [TestCase("1.1.0", ItemId.Tier5Axe, 5, false)]
    [TestCase("1.2.0", ItemId.Tier2Axe, 1, false)]
    public void AnOlderHeroGetsTheWeaponsForLaterUnlessHisOwnIsAsGood(string savedBy, ItemId own, int skill, bool getsThem)
    {
        Hub.skillController.GetSkill(SkillType.SingleHanded)!.level = new SafeInt(skill);
        var save = Hub.GatherSaveGame();
        save.gameController!.appVersion = savedBy;
        save.inventoryController!.items = [new() { id = (int)own, uniqueId = 1 }];
        Hub.RestartWithSave(save.ToJson());
        game.Scene.Step(seconds: 0);
        Assert.That(Hub.inventoryController.GetItem(ItemId.Tier3OneHandedSword) != null, Is.EqualTo(getsThem));
    }

    [TestCase("1.0.0", 4, 575, 185)]
    [TestCase("1.0.0", 45, 51_900, 11_261)]
    [TestCase("1.0.0", 4, 210, 210, TestName = "He has played a later version")]
    [TestCase("1.1.0", 4, 575, 575)]
    public void AHeroOfTheFirstVersionStaysAsFarInHisLevel(string lastNews, int level, int experience, int after)
    {
        var save = Hub.GatherSaveGame();
        save.gameController!.appVersion = null;
        save.changelogController!.lastSeenChangelog = lastNews;
        (save.progressController!.level, save.progressController.experience) = (level, experience);
        Hub.RestartWithSave(save.ToJson());
        game.FinishLoading();
        game.Restart();
        Assert.That(Hub.progressController.experience.GetValue(), Is.EqualTo(after));
    }

    [Test]
    public void ClosingTheWindowSavesWhatNobodyAskedToSave()
    {
        game.Earn(5);
        int coins = game.Coins;
        game.Loop.Handle(new WindowClosing(0));
        game.Scene.Frame(.02);
        Assert.That((game.Scene.IsOver, StoredCoins), Is.EqualTo((true, coins)));
    }

    [Test]
    public void AFailedSaveIsToldAndCanBeTriedAgain()
    {
        string obstacle = BlockTheDisk();
        Hub.Save(async: false);
        Hub.Save(async: false);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.StartWith(Texts.Get("Loading/SaveFailed")));
        Assert.That(Hub.navigationController.GetStackCount(), Is.EqualTo(1));

        Directory.Delete(obstacle);
        game.Top<GeneralDialogVC>().OnYesPressed();
        Hub.saveWriter.Finish();
        Assert.That(game.TopScreen, Is.Null);
        Assert.That(Hub.playfabController.latestSaveGame, Is.EqualTo(game.StoredSave!.Json));
    }

    [Test]
    public void WhileSavingFailsThePlayerIsRemindedAndNeverToldThatHeIsSaved()
    {
        game.LoadMap();
        string obstacle = BlockTheDisk();
        Hub.Save(async: false);
        game.Top<GeneralDialogVC>().Close();
        game.Play(170);
        Assert.That(game.TopScreen, Is.Null);
        game.Play(11);
        game.Scene.StepUntil(
            () =>
            {
                Thread.Sleep(1); // the worker that tries to write may get little of a busy machine
                return game.TopScreen is GeneralDialogVC;
            },
            withinSeconds: 600
        );
        game.Top<GeneralDialogVC>().Close();

        game.Loop.Handle(new KeyPressed(0, Key.Escape, default, IsRepeat: false));
        var question = game.WaitFor<GeneralDialogVC>();
        Assert.That(question.noButtonText.Text, Is.EqualTo(Texts.Get("Hud/QuitWithoutSaving")));

        Directory.Delete(obstacle);
        question.OnYesPressed();
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Hud/QuitDescription")));
        Assert.That(StoredCoins, Is.EqualTo(game.Coins));
    }

    [Test]
    public void ClosingTheWindowWhileSavingFailsAsksOnce()
    {
        string obstacle = BlockTheDisk();
        game.Loop.Handle(new WindowClosing(0));
        game.Scene.Frame(.02);
        Assert.That(game.Top<GeneralDialogVC>().noButtonText.Text, Is.EqualTo(Texts.Get("Hud/QuitWithoutSaving")));

        game.Loop.Handle(new WindowClosing(0));
        game.Scene.Frame(.02);
        Assert.That(game.Scene.IsOver);
        Directory.Delete(obstacle);
    }

    /// <summary>Earns something that cannot be saved until the answered folder is deleted.</summary>
    private string BlockTheDisk()
    {
        Hub.Save(async: false);
        game.Earn(5);
        return Directory.CreateDirectory(Path.Combine(game.Host.DataFolder, "store", SaveGameUtil.Key + ".unfinished")).FullName;
    }

    [Test]
    public void ASaveOfANewerVersionIsRefusedAndSurvives()
    {
        string newer = game.SaveWith(save => save.gameController!.gameStateVersion = 69);
        Hub.RestartWithSave(newer);
        for (int tries = 0; tries < 2; tries++)
        {
            game.Scene.Step(frames: 2);
            Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Hud/SaveNotCompatibleDescription")));
            Hub.Save(async: false);
            game.Top<GeneralDialogVC>().OnYesPressed();
        }
        Assert.That(game.StoredSave!.Json, Is.EqualTo(newer));
    }

    [Test]
    public void AnOldPlainSaveIsEncryptedMigratedAndKeptAsItWas()
    {
        const string Old = """{"gameController":{"gameStateVersion":4},"walletController":{"currencies":[{"id":1,"balance":7}]}}""";
        Hub.RestartWithSave("");
        game.Host.Store.Set("savegame", Old);
        game.FinishLoading();
        Hub.Save(async: false);

        Assert.That(
            (game.StoredSave!.GetBalance(Currency.DiamondsId), game.StoredSave.Data.gameController!.gameStateVersion),
            Is.EqualTo((107, 68))
        );
        Assert.That(game.Host.Store.GetText("savegame"), Is.Null);
        Assert.That(
            EncryptionUtil.Decrypt(game.Host.Store.GetText("localcache_before_migration")!, BuildSettings.Current.savePassPhrase),
            Is.EqualTo(Old)
        );
    }

    [Test]
    public void AResetLeavesNothingOfTheOldGameButTheInventedFriendsOfAnAccountThatStays([Values] bool deletesAccount)
    {
        var (newPlayersCoins, uid) = (game.Coins, Hub.playfabController.uid);
        game.Earn(500);
        Hub.friendsController.specialUsers =
        [
            new()
            {
                id = "sim_0123456789ab",
                name = "Ash",
                isFriend = true,
            },
        ];
        game.Restart();
        Hub.ResetGame(deletesAccount);
        Hub.Save(async: false);
        game.FinishLoading();
        GameController.resetMaintainInfo = null;

        Assert.That(game.Coins, Is.EqualTo(newPlayersCoins));
        Assert.That(Hub.playfabController.uid != uid, Is.EqualTo(deletesAccount));
        game.Restart();
        Assert.That(Hub.friendsController.specialUsers.Select(friend => friend.name), Is.EqualTo(deletesAccount ? [] : new[] { "Ash" }));
    }

    [Test]
    public void AResetForWhichTheDiskHadNoRoomIsWholeOnceThereIsSome()
    {
        Hub.friendsController.specialUsers = [new() { id = "sim_0123456789ab", name = "Ash" }];
        Hub.Save(async: false);
        string obstacle = BlockTheDisk();
        Hub.ResetGame(wasAccountDeleted: false);
        Directory.Delete(obstacle);
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        game.Scene.Step(seconds: 0);
        GameController.resetMaintainInfo = null;
        Assert.That(
            (Hub.playfabController.IsNewHeroWanted, Hub.friendsController.specialUsers.Count),
            Is.EqualTo((true, 1)),
            "The old hero comes back from the cloud, or his friends are gone"
        );
    }

    [Test]
    public void TurningToAnotherWindowSaves()
    {
        game.Earn(500);
        game.Loop.Handle(new WindowFocusChanged(0, false));
        game.Scene.StepUntil(() => game.StoredSave!.GetBalance(Currency.CoinsId) == game.Coins);
    }

    [TestCase(4 * 60 + 59, false)]
    [TestCase(5 * 60, true)]
    [TestCase(62 * 60, false)]
    [TestCase(65 * 60, true)]
    [TestCase(-10 * 60, false)]
    public void OnlyTheMinutesOfAPauseDecideAboutARestart(int secondsAway, bool restarts)
    {
        var before = Hub;
        game.Loop.Handle(new WindowMinimised(0, true));
        game.Scene.Clock.DeviceTime += TimeSpan.FromSeconds(secondsAway);
        game.Loop.Handle(new WindowMinimised(0, false));
        game.Scene.Step();
        Assert.That(Hub != before, Is.EqualTo(restarts));
    }
}
