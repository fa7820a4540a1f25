namespace Vornhollow.Game.Tests;

public class CollectionScreenTests : GameFixture
{
    private const EnemyId Wolf = EnemyId.ForestWolf,
        Bee = EnemyId.MonsterBee,
        Mushroom = EnemyId.EvilMushroom,
        Golem = EnemyId.ForestGolem;

    private EnemyCollectController Collection => Hub.enemyCollectController;
    private CollectedEnemiesVC List => game.Top<CollectedEnemiesVC>();
    private CollectedEnemyDetailsVC Details => game.Top<CollectedEnemyDetailsVC>();

    [SetUp]
    public void Start()
    {
        game.SkipTutorials();
        Hub.statsController.OnBattleFinished(success: true);
        Collection.Add(Wolf, 17);
        game.Play(.6);
    }

    [Test]
    public void ACompanionIsChosenInItsAppearanceKeptAndSentHome()
    {
        Collection.UnlockedVariant(Wolf, SeasonalCollections.Halloween);
        OpenFirst();
        game.Click(Details.specialButton);
        game.Click(game.Shown<AppearanceOptionCell>(game.TopScreen!)[1]);
        game.Click(Details.selectButton);
        Assert.That(game.Shown<CollectedEnemyCell>(List)[0].activeCompanionImage.Active);

        game.Restart();
        game.Play(.6);
        Assert.That(
            (Collection.companionEnemyConfigId, Collection.companionEnemyConfigVariationId),
            Is.EqualTo((Wolf, SeasonalCollections.Halloween))
        );
        OpenFirst();
        game.Click(Details.unselectButton);
        Assert.That((Collection.companionEnemyConfigId, Hub.hudVC.companionButton.symbolIcon.Active), Is.EqualTo((EnemyId.None, true)));
    }

    [Test]
    public void ACompanionThatComesAlongIsOnlyOfferedAnotherLook()
    {
        Collection.UnlockedVariant(Wolf, SeasonalCollections.Christmas);
        OpenFirst();
        Assert.That(Details.selectButtonText.Text, Is.EqualTo("Take along"));
        game.Click(Details.selectButton);
        OpenFirst();
        Assert.That((Details.selectButton.Active, Details.unselectButton.Active), Is.EqualTo((false, true)));

        Details.PreviewAppearance(SeasonalCollections.Christmas);
        Assert.That((Details.selectButton.Active, Details.selectButtonText.Text), Is.EqualTo((true, "Take along: Christmas")));
    }

    [Test]
    public void WhatIsNotCollectedCannotBeOpenedOrChosen()
    {
        game.Click(Hub.hudVC.companionButton);
        game.Click(game.Shown<CollectedEnemyCell>(List)[1]);
        Assert.That(game.TopScreen, Is.TypeOf<CollectedEnemiesVC>());
        Assert.That(
            Collection.TryChooseCompanion(Bee, SeasonalCollections.Normal)
                || Collection.TryChooseCompanion(Wolf, SeasonalCollections.Shiny),
            Is.False
        );
    }

    [Test]
    public void ChoosingBeforeAFightLeadsStraightBackToIt()
    {
        var encounter = ResourcesUtil.LoadGUI<EnemyEncounterStartVC>(Hub);
        encounter.Setup(game.PointOf(PoiType.Enemy, TestGame.Creature()));
        Hub.navigationController.PresentViewController(encounter);
        game.Click(encounter.companionButton);
        game.Click(game.Shown<CollectedEnemyCell>(List)[0]);
        game.Click(Details.selectButton);
        Assert.That((game.TopScreen, Collection.companionEnemyConfigId), Is.EqualTo((encounter, Wolf)));
    }

    [Test]
    public void TrainingCostsWhatTheButtonSays()
    {
        int coins = Hub.walletController.GetBalance(Currency.CoinsId);
        OpenFirst();
        Assert.That(
            Details.levelUpButton.priceLabels.Where(label => label.Active).Select(label => label.Text),
            Is.EqualTo(["<color=gold>100</color>"])
        );
        game.Click(Details.levelUpButton);
        Assert.That(game.Top<GeneralDialogVC>().iconImage.Look, Is.Not.Null, "a portrait is cut off at its edges and needs a ground");
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(
            (Collection.GetLevel(Wolf), Hub.walletController.GetBalance(Currency.CoinsId), Details.levelUpButton.Enabled),
            Is.EqualTo((2, coins - 100, false))
        );
    }

    [Test]
    public void APromotionOpensTheNextPerk()
    {
        Collection.GetCollectInfo(Wolf)!.level = 5;
        Hub.walletController.Add(Currency.CoinsId, 1000);
        Hub.walletController.Add(Currency.CompanionEssenceId, 10);
        OpenFirst();
        Assert.That(Details.abilityIcons.Count(slot => !slot.lockNode.Active), Is.EqualTo(2));
        game.Click(Details.promotionButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(Details.abilityIcons.Count(slot => !slot.lockNode.Active), Is.EqualTo(3));
        Assert.That(
            Details.abilityIcons.Take(3).Select(slot => slot.levelNode.Active ? slot.levelLabel.Text : null),
            Is.EqualTo(["Level 1", "Level 3", "Level 5"])
        );
    }

    [Test]
    public void TheRarityHidesNoLegsWhereTheWindowIsWideAndThePictureLow()
    {
        const float Feet = .8f; // so far down the picture they stand
        OpenFirst();
        for (int frame = 0; frame < 3; frame++)
            game.Host.Canvas.Advance(1366, 768, seconds: .5f);
        var picture = Details.stage.World.MapRect(Details.stage.Rect);
        var rarity = Details.rarityLabel.Parent!;
        Assert.That(rarity.World.MapRect(rarity.Rect).Top, Is.GreaterThan(picture.Top + picture.Height * Feet));
    }

    [Test]
    public void TheListIsSortedByRarityLevelAndProgressAndThePagesGoRound()
    {
        Collection.Add(Bee, 30);
        Collection.Add(Golem, 1);
        Collection.GetCollectInfo(Mushroom)!.level = 2;
        OpenFirst();
        List<EnemyId> pages = [];
        for (int i = 0; i < 5; i++)
        {
            pages.Add(Details.enemyId);
            game.Click(Details.rightButton);
        }
        Assert.That(pages, Is.EqualTo([Golem, Mushroom, Bee, Wolf, Golem]));
    }

    [Test]
    public void FiltersCombineAndTabsFollowTheChosenRarity()
    {
        Collection.Add(Mushroom, 1);
        Collection.GetCollectInfo(Wolf)!.promotionSteps = 1;
        game.Click(Hub.hudVC.companionButton);
        game.Click(List.tabs.Children[^1]);
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Mushroom]));

        Filter(filter => filter.rarityBasis.Children[1]);
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Wolf, Mushroom]));
        Filter(filter => filter.perkGrid.Children[(int)CompanionPerkId.Heal]);
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Mushroom]), "the wolf's healing is still locked");
        Filter(filter => filter.favoritesButton);
        Assert.That(List.emptyNode.Active);
    }

    [Test]
    public void APitOfTheFirstLevelTakesCommonSpeciesWhateverTheirPromotions()
    {
        Collection.Add(Golem, 1);
        Collection.GetCollectInfo(Wolf)!.promotionSteps = 2;
        var chosen = EnemyId.None;
        CollectedEnemiesVC.OpenForBuilding(Hub, CollectedEnemiesVC.Mode.SettlementSpawnPit, buildingLevel: 1, id => chosen = id);
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Wolf]));
        Assert.That(game.Shown<Tab>(List).Count(tab => tab.Parent == List.tabs), Is.EqualTo(2));

        game.Click(game.Shown<CollectedEnemyCell>(List)[0]);
        game.Click(Details.selectButton);
        Assert.That((chosen, game.TopScreen, Collection.companionEnemyConfigId), Is.EqualTo((Wolf, (ViewController?)null, EnemyId.None)));
    }

    [Test]
    public void AGuardIsNoCompanionAndACompanionNoGuard()
    {
        Collection.Add(Bee, 1);
        Collection.Add(Mushroom, 2);
        Collection.TryChooseCompanion(Bee, SeasonalCollections.Normal);
        Hub.buildController.activeBuildings.Add(new() { buildingId = (int)BuildingId.DefendTower, targetId = (int)Wolf });
        OpenFirst();
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Mushroom, Bee]), "the guard's cell does not open");
        Assert.That(Collection.TryChooseCompanion(Wolf, SeasonalCollections.Normal), Is.False);

        CollectedEnemiesVC.OpenForBuilding(Hub, CollectedEnemiesVC.Mode.SettlementDefendTower, buildingLevel: 1, _ => { });
        Assert.That(List.sortedEnemIdsInCategory, Is.EqualTo([Mushroom]));
        Assert.That(game.Shown<CollectedEnemyCell>(List)[2].rarityLabel.Text, Is.EqualTo("Your companion"));
    }

    [Test]
    public void TheCountOfAppearancesAndTheTrackingPickerFollowTheSeason()
    {
        int species = Hub.enemyController.enemyConfigs.Count;
        game.Click(Hub.hudVC.companionButton);
        Assert.That(List.specialsLabel.Text, Does.Contain($"0/{species}<"));
        game.PassDays(210);
        game.Play(1.1);
        Assert.That(List.specialsLabel.Text, Does.Contain($"0/{2 * species}<"));

        CompanionAppearancePickerVC.OpenTracking(Hub, SeasonalCollections.Christmas, _ => { });
        Assert.That(game.Shown<AppearanceOptionCell>(game.TopScreen!)[2].perkLabel.Text, Is.EqualTo("Ends at the end of December"));
        game.PassDays(30);
        Assert.That(game.Shown<AppearanceOptionCell>(game.TopScreen!), Has.Count.EqualTo(2));
    }

    [TestCase("ar", "ديسمبر")]
    [TestCase("th", "ธันวาคม")]
    [TestCase("pl", "grudnia")]
    public void MonthsAreGregorianInEveryLanguage(string code, string december)
    {
        Texts.Use(Language.All.First(language => language.Code == code));
        Assert.That(CompanionAppearancePickerVC.Month(12, genitive: true), Is.EqualTo(december));
    }

    private void Filter(Func<CollectedEnemiesFilterVC, Widget> choose)
    {
        game.Click(List.filterButton);
        game.Click(choose(game.Top<CollectedEnemiesFilterVC>()));
        game.TopScreen!.OnCloseButtonPressed();
    }

    private void OpenFirst()
    {
        game.Click(Hub.hudVC.companionButton);
        game.Click(game.Shown<CollectedEnemyCell>(List)[0]);
    }
}
