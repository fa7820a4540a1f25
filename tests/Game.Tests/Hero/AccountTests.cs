namespace Vornhollow.Game.Tests;

public class AccountTests : GameFixture
{
    private CharacterController Character => Hub.characterController;
    private int Gems => Hub.walletController.GetBalance(Currency.DiamondsId);

    [TestCase("", "", TestName = "A hero may start without a name")]
    [TestCase("", "Marigold", TestName = "One click after typing the name is enough")]
    [TestCase("Marigold", "", TestName = "A name from before is confirmed by the server")]
    public void EveryWayThroughTheSetupEndsAlike(string knownName, string typedName)
    {
        Character.wasCharacterSetup = false;
        Character.playerName = knownName;
        GameController.resetMaintainInfo = new() { gems = 350 };
        int gems = Gems;
        var account = Open(AccountVC.SetupTab);
        if (typedName != "")
            account.nameField.Insert(typedName);

        game.Click(account.applyButton);
        game.Scene.StepUntil(() => account.IsClosed);
        Assert.That((Character.wasCharacterSetup, Character.playerName, Gems), Is.EqualTo((true, knownName + typedName, gems + 250)));
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1), "the arrow leads to the story's beginning");
        Assert.That(GameController.resetMaintainInfo, Is.Null);
    }

    [Test]
    public void ANewDwarfBeginsUnhurt()
    {
        Character.wasCharacterSetup = false;
        Character.characterRace = CharacterRace.Dwarf;
        var account = Open(AccountVC.SetupTab);
        game.Click(account.applyButton);
        game.Scene.StepUntil(() => account.IsClosed);
        var health = Hub.walletController.GetCurrency(Currency.EnergyId)!;
        Assert.That((health.maxBalance, game.Health), Is.EqualTo((50, 50)));
    }

    [TestCase("Al", "Account/ErrorNameTooShort")]
    [TestCase("Ada", "Account/NameErrorNotAvailable")]
    public void ANameThatIsRefusedHoldsUpTheSetupAndComesBackToBeChanged(string typed, string mistake)
    {
        Character.wasCharacterSetup = false;
        var account = Open(AccountVC.SetupTab);
        account.nameField.Insert(typed);

        game.Click(account.applyButton);
        game.Scene.StepUntil(() => game.TopScreen is GeneralDialogVC);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get(mistake)));
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Play(.5);
        Assert.That((Character.wasCharacterSetup, account.nameField.Text, account.nameField.IsFocused), Is.EqualTo((false, typed, true)));

        account.nameField.Insert("rosa");
        game.Click(account.applyButton);
        game.Scene.StepUntil(() => account.IsClosed);
        Assert.That(Character.playerName, Is.EqualTo(typed + "rosa"));
    }

    [Test]
    public void WhenTheServerCannotCheckTheNameTheSetupCanBeTriedAgain()
    {
        Character.wasCharacterSetup = false;
        Character.playerName = "Marigold";
        var account = Open(AccountVC.SetupTab);
        game.Backend.Mishaps.Fail("RenamePlayer");

        game.Click(account.applyButton);
        game.Scene.StepUntil(() => game.TopScreen is GeneralDialogVC);
        Assert.That(Character.wasCharacterSetup, Is.False);

        game.Top<GeneralDialogVC>().OnYesPressed();
        game.Click(account.applyButton);
        game.Scene.StepUntil(() => Character.wasCharacterSetup);
    }

    [Test]
    public void TheNameShowsWhatTheServerSaidAboutIt()
    {
        Character.wasCharacterSetup = false;
        Character.playerName = "Marigold";
        var account = Open(AccountVC.SetupTab);
        game.Backend.Mishaps.Fail("RenamePlayer");
        game.Click(account.applyButton);
        game.Scene.StepUntil(() => game.TopScreen is GeneralDialogVC);
        Assert.That(account.nameField.Style, Is.EqualTo(Theme.Text("heroNameRefused")));

        game.Top<GeneralDialogVC>().OnYesPressed();
        account.nameField.Text = "Rosemary";
        Assert.That(account.nameField.Style, Is.EqualTo(Theme.Text("heroName")), "nobody has been asked about this one");
        account.nameField.Focus();
        account.nameField.EndTyping();
        game.Scene.StepUntil(() => Character.playerName == "Rosemary");
        Assert.That(account.nameField.Style, Is.EqualTo(Theme.Text("heroNameAccepted")));
    }

    [Test]
    public void TheIntroStandsInForTheHudFromTheEndOfTheFlightUntilAHeroExists()
    {
        var (camera, hud) = (game.LoadMap().orbitCamera, Hub.hudVC);
        Character.wasCharacterSetup = false;
        camera.StartIntro();
        game.Play(.1);
        Assert.That((hud.intro.introNode.Active, hud.defaultHudNode.Active), Is.EqualTo((false, false)));

        game.Scene.Step(frames: 60, seconds: .1);
        game.Click(hud.intro.createHeroButton);
        game.Click(game.Top<AccountVC>().applyButton);
        game.Play(.1);
        Assert.That((hud.intro.introNode.Active, hud.defaultHudNode.Active), Is.EqualTo((false, true)));
    }

    [Test]
    public void NewLooksAreWornOnlyOncePaidFor()
    {
        var (before, gems) = (Character.look, Gems);
        var account = Open(AccountVC.AppearanceTab);
        Assert.That(account.applyButton.Enabled, Is.False);

        game.Click(account.hairColorButton);
        game.Click(account.hairColorButton.backButton);
        Assert.That(account.EditedLook, Is.EqualTo(before));

        game.Click(account.hairColorButton.nextButton);
        game.Click(account.applyButton);
        game.Top<RushDialogVC>().OnNoPressed();
        Assert.That(Character.look, Is.EqualTo(before));

        game.Click(account.applyButton);
        game.Top<RushDialogVC>().OnYesPressed();
        Assert.That(
            (Character.look, Gems, game.TopScreen),
            Is.EqualTo((before with { HairColor = before.HairColor + 1 }, gems - 5, (ViewController?)null))
        );
    }

    [TestCase(true)]
    [TestCase(false)]
    public void OnlyMenChooseABeard(bool isMale)
    {
        Character.look = CharacterLook.Preset(CharacterRace.Human, isMale);
        var account = Open(AccountVC.AppearanceTab);
        game.Click(account.beardButton);
        game.Click(account.beardButton.nextButton);
        Assert.That(account.EditedLook != Character.look, Is.EqualTo(isMale));
    }

    [Test]
    public void OnlyAnotherFolkResetsTheLooks([Values(CharacterRace.Human, CharacterRace.Dwarf)] CharacterRace chosen)
    {
        var account = Open(AccountVC.AppearanceTab);
        game.Click(account.eyesButton);
        var edited = account.EditedLook;

        game.Click(account.raceButton);
        var dialog = game.Top<RaceSelectDialogVC>();
        game.Click(dialog.portraits[(int)CharacterRace.Elf]);
        game.Click(dialog.portraits[(int)chosen]);
        game.Click(dialog.continueButton);
        Assert.That(account.EditedLook, Is.EqualTo(chosen == edited.Race ? edited : CharacterLook.Preset(chosen, edited.Male)));
    }

    [TestCase(Key.Escape, CharacterRace.Human)]
    [TestCase(Key.Space, CharacterRace.Human)]
    [TestCase(Key.Enter, CharacterRace.Elf)]
    public void OnlyEnterTakesTheFolkThatIsLookedAt(Key key, CharacterRace taken)
    {
        var account = Open(AccountVC.SetupTab);
        game.Click(account.raceButton);
        game.Click(game.Top<RaceSelectDialogVC>().portraits[(int)CharacterRace.Elf]);
        game.Tap(key);
        Assert.That((account.EditedLook.Race, game.TopScreen), Is.EqualTo((taken, account)));
    }

    [Test]
    public void ASecondWeaponCountsHalf()
    {
        var inventory = Hub.inventoryController;
        foreach (bool offHand in (bool[])[false, true])
        {
            var sword = inventory.Add(inventory.GetWeaponTierTemplate(ItemType.Sword, 1)!.id, 1)!;
            sword.power = 41;
            inventory.EquipWeapon(sword, offHand);
        }

        Assert.That(
            new AccountOverview(Hub).GetStats()[..2].Select(stat => $"{stat.Title} {stat.Amount}"),
            Is.EqualTo(["Slashing damage 41", "Slashing damage (50%) 20"])
        );
        Texts.Use(Language.Find("fr"));
        Assert.That(new AccountOverview(Hub).GetStats()[1].Title, Does.EndWith(" (50\u00A0%)"));
    }

    [Test]
    public void TheOverviewLeadsToTheSettingsAndToTheSortedStatistics()
    {
        Hub.statsController.SetStat(StatType.ChestsOpened, 1234);
        var account = Open(AccountVC.OverviewTab);
        game.Click(account.settingsButton);
        game.Top<SettingsVC>().Close();
        game.Play(.5);

        game.Click(account.statisticsButton);
        var rows = game.Top<StatisticsVC>().contentRoot.Children.Cast<StatisticsCell>().ToList();
        var titles = rows.ConvertAll(row => row.titleLabel.Text);
        Assert.That(titles, Has.Count.EqualTo(52).And.Ordered.Using((IComparer<string>)StringComparer.Ordinal));
        Assert.That(rows[titles.IndexOf(Texts.Get("Account/StatisticsChestsOpened"))].amountLabel.Text, Is.EqualTo(NumUtil.Format(1234)));
    }

    private AccountVC Open(int tab)
    {
        AccountVC.Present(Hub, tab);
        game.Play(.5);
        return game.Top<AccountVC>();
    }
}
