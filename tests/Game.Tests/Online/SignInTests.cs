namespace Vornhollow.Game.Tests;

public class SignInTests : GameFixture
{
    private const string Password = "hunter-two";

    private SaveCopy? InCloud => SaveCopy.FromCloud(game.Await(game.Backend.GetUserData(0)).Data!.GetValueOrDefault(SaveCopy.CloudRecord));

    [TestCase("ida@example.org", "secret", true)]
    [TestCase("ida@example.org", "short", false)]
    [TestCase("ida@example.org", "       ", false)]
    [TestCase("   ", "secret", false)]
    [TestCase("ida@example", "secret", false)]
    public void EnterSendsOnlyAGoodAddressWithAGoodPassword(string email, string password, bool isSent)
    {
        var screen = Hub.navigationController.Present<EmailLoginVC>();
        Fill(screen, email, password);
        Assert.That((screen.loginButton.Enabled, Hub.hudVC.simpleLoadingScreenVc.Active), Is.EqualTo((isSent, isSent)));
        if (isSent)
            Assert.That(game.WaitFor<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Account/LoginCredentialsIncorrect")));
    }

    [Test]
    public void WhoeverSignsUpIsInTheCloudAtOnceAndGetsHisHeroBackBeforeTheGameBegins()
    {
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        game.Earn(77);
        var (owner, coins) = (Hub.playfabController.uid, game.Coins);
        Fill(Hub.navigationController.Present<EmailSignupVC>(), "ida@example.org", Password);
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        game.FinishSavingToTheCloud();
        Assert.That(
            (Hub.linkedEmail, InCloud?.GetBalance(Currency.CoinsId), game.TopScreen),
            Is.EqualTo(("ida@example.org", (int?)coins, (ViewController?)null))
        );
        Hub.analyticsController.Flush();
        Assert.That(
            File.ReadAllText(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName)) + InCloud!.Json,
            Does.Contain("EmailSignupPressed").And.Not.Contain(Password)
        );

        game.Host.StartsWithoutMap = false;
        Hub.RestartWithSave("");
        game.Host.Store.DeleteAll();
        game.Click(game.WaitFor<PrivacyScreen>().acceptButton);
        game.Click(game.Top<LoginScreenVC>().emailButton);
        game.Host.StartsWithoutMap = true;
        var before = Hub;
        Fill(game.Top<EmailLoginVC>(), "ida@example.org", Password);
        game.Scene.StepUntil(() => Hub != before);
        game.FinishLoading();
        Assert.That((Hub.playfabController.uid, game.Coins), Is.EqualTo((owner, coins)));
    }

    [Test]
    public void AHeroKeepsHisNameInAWorldThatDoesNotKnowItYet([Values] bool isTaken)
    {
        using var other = new Pal(game, isTaken ? "Ida" : "Maren");
        Hub.characterController.playerName = "Ida";
        Hub.characterController.wasCharacterSetup = true;
        game.Restart();
        if (isTaken)
        {
            var dialog = game.WaitFor<GeneralDialogVC>();
            Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Account/NameErrorNotAvailable")));
            game.Click(dialog.yesButton);
        }
        game.Play(.2);
        var account = game.Await(game.Backend.GetPlayerProfile(Hub.playfabController.uid));
        Assert.That(
            (Hub.characterController.playerName, account.DisplayName, game.TopScreen is AccountVC),
            Is.EqualTo(("Ida", isTaken ? null : "Ida", isTaken))
        );

        game.Restart();
        game.Play(.5);
        Assert.That(game.TopScreen, Is.Null, "Each journey starts the scene anew, but he has been told");
    }

    [Test]
    public void ATroubledServerRefusesNoName()
    {
        Hub.characterController.playerName = "Ida";
        Hub.characterController.wasCharacterSetup = true;
        game.Backend.Mishaps.Fail("RenamePlayer", BackendError.ServiceUnavailable);
        game.Restart();
        game.Play(.5);
        Assert.That((game.Backend.Mishaps.Struck, game.TopScreen), Is.EqualTo((1, (ViewController?)null)));
    }

    [Test]
    public void AnAddressThatAHeroHasAlreadyLeadsToHisLoginAndNobodyGivesUpAGrownHeroForHimUnasked()
    {
        Hub.characterController.wasCharacterSetup = true;
        SignUp();
        string owner = Hub.playfabController.uid;
        game.Host.Store.Delete("cdid");
        game.Restart();
        Hub.progressController.AddExperience(700);
        string grown = Hub.playfabController.uid;

        game.Click(LogInAsIda().noButton);
        game.Scene.Step();
        game.FinishLoading();
        Assert.That((Hub.playfabController.uid, Hub.progressController.experience.GetValue()), Is.EqualTo((grown, 700)));

        var question = LogInAsIda();
        game.Tap(Key.Enter);
        game.Click(question.yesButton);
        game.Scene.StepUntil(() =>
            Hub.playfabController.uid == owner && !Hub.IsLoading && Hub.progressController.experience.GetValue() == 0
        );

        GeneralDialogVC LogInAsIda()
        {
            Fill(Hub.navigationController.Present<EmailSignupVC>(), "ida@example.org", Password);
            var offer = game.WaitFor<GeneralDialogVC>();
            Assert.That(offer.descriptionText.Text, Does.Contain("The game on this device is then replaced"));
            game.Click(offer.yesButton);
            var login = game.Top<EmailLoginVC>();
            game.Scene.StepUntil(() => login.pwTextField.IsFocused);
            game.Loop.Handle(new TextTyped(0, Password));
            game.Loop.Handle(new KeyPressed(0, Key.Enter, default, false));
            var question = game.WaitFor<GeneralDialogVC>();
            Assert.That(question.descriptionText.Text, Does.Contain("700"));
            game.Play(.2);
            return question;
        }
    }

    /// <summary>As long as his address has not arrived, the game offers him to add one.</summary>
    [Test]
    public void WhoeverLogsInToHisOwnAccountKeepsWhatTheCloudDoesNotHaveYet([Values] bool wasPlayedElsewhere)
    {
        Hub.characterController.wasCharacterSetup = true;
        SignUp();
        int coinsInCloud = game.Coins;
        if (wasPlayedElsewhere)
        {
            string further = game.SaveWith(save => save.progressController!.experience = 900);
            game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CompressUtil.CompressString(further)));
        }
        game.Earn(5);

        var (before, coins) = (Hub, game.Coins);
        Hub.playfabController.LoginWithEmail("ida@example.org", Password, (_, _) => { });
        game.Scene.StepUntil(() => Hub != before);
        game.FinishLoading();
        if (wasPlayedElsewhere)
            game.WaitFor<MergeConflictVC>();
        else
            game.FinishSavingToTheCloud();
        Assert.That(
            (game.Coins, InCloud?.GetBalance(Currency.CoinsId)),
            Is.EqualTo((coins, (int?)(wasPlayedElsewhere ? coinsInCloud : coins)))
        );
    }

    [Test]
    public void WhoeverIsStillAskedForWhichHeroHePlaysGetsNoGiftOfTheOther()
    {
        SignUp();
        var gift = new CouponEntry { type = "coins", amount = 50 };
        game.Backend.GiveCoupon(Hub.playfabController.uid, new() { code = "for Ida", content = [gift] });
        game.Host.Store.Delete("cdid");
        game.Restart();
        Hub.progressController.AddExperience(700);
        Hub.playfabController.LoginWithEmail("ida@example.org", Password, (_, _) => { });
        game.WaitFor<GeneralDialogVC>();

        int coins = game.Coins;
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        game.Loop.Handle(new WindowFocusChanged(0, false));
        game.Loop.Handle(new WindowFocusChanged(0, true));
        game.Play(.5);
        Assert.That(game.Coins, Is.EqualTo(coins));
    }

    [Test]
    public void AHeroForWhomTheDiskHasNoRoomCanBeTakenOnceThereIsSome()
    {
        SignUp();
        string owner = Hub.playfabController.uid;
        game.Host.Store.Delete("cdid");
        game.Restart();
        string obstacle = Path.Combine(game.Host.DataFolder, "store", SaveGameUtil.Key + ".unfinished");
        Hub.Save(async: false);
        Directory.CreateDirectory(obstacle);

        Fill(Hub.navigationController.Present<EmailLoginVC>(), "ida@example.org", Password);
        game.WaitFor<GeneralDialogVC>();
        game.Scene.StepUntil(() => !Hub.hudVC.simpleLoadingScreenVc.Active);
        var warning = game.Top<GeneralDialogVC>();
        Assert.That(warning.descriptionText.Text, Does.StartWith(Texts.Get("Loading/SaveFailed")));
        Directory.Delete(obstacle);
        var before = Hub;
        game.Click(warning.yesButton);
        game.Scene.Step();
        game.FinishLoading();
        Assert.That((Hub != before, Hub.playfabController.uid), Is.EqualTo((true, owner)));
    }

    [Test]
    public void TheBackKeyClosesTheLoginOfAGameThatHasBegun()
    {
        Hub.characterController.wasCharacterSetup = true;
        Hub.navigationController.Present<LoginScreenVC>();
        game.Play(.2);
        game.Tap(Key.Escape);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void ANewHeroIsInTheCloudWhenHisSetupEnds()
    {
        AccountVC.Present(Hub, AccountVC.SetupTab);
        game.Play(.5);
        game.Click(game.Top<AccountVC>().applyButton);
        game.FinishSavingToTheCloud();
        Assert.That(InCloud?.Data.characterController!.wasCharacterSetup, Is.True);
    }

    [Test]
    public void NothingIsWrittenToTheCloudUntilTheLoginScreenIsClosed()
    {
        game.Play(.1);
        var login = Hub.navigationController.Present<LoginScreenVC>();
        game.Click(login.emailButton);
        game.Earn(5);
        Hub.Save(async: false);
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        game.Play(4);
        Assert.That(InCloud?.GetBalance(Currency.CoinsId), Is.Not.EqualTo(game.Coins));

        game.TopScreen!.OnCloseButtonPressed();
        login.OnCloseButtonPressed();
        game.Play(4);
        game.FinishUpload();
        Assert.That(InCloud?.GetBalance(Currency.CoinsId), Is.EqualTo(game.Coins));
    }

    /// <summary>Plays until the hero is in the cloud under his address.</summary>
    private void SignUp()
    {
        bool isSignedUp = false;
        Hub.playfabController.RegisterWithEmail("ida@example.org", Password, (success, _) => isSignedUp = success);
        game.Scene.StepUntil(() => isSignedUp);
        game.Scene.Step(frames: 2);
        game.FinishSavingToTheCloud();
    }

    private void Fill(EmailFormVC form, string email, string password)
    {
        game.Scene.StepUntil(() => form.emailTextField.IsFocused);
        game.Loop.Handle(new TextTyped(0, email));
        game.Loop.Handle(new KeyPressed(0, Key.Tab, default, false));
        game.Loop.Handle(new TextTyped(0, password));
        game.Loop.Handle(new KeyPressed(0, Key.Enter, default, false));
    }
}
