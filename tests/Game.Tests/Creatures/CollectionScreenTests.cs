namespace Vornhollow.Game.Tests;

public class CollectionScreenTests
{
    private const EnemyId Wolf = EnemyId.ForestWolf,
        Bee = EnemyId.MonsterBee,
        Mushroom = EnemyId.EvilMushroom,
        Golem = EnemyId.ForestGolem;

    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private EnemyCollectController Collection => Hub.enemyCollectController;
    private CollectedEnemiesVC List => game.Top<CollectedEnemiesVC>();
    private CollectedEnemyDetailsVC Details => game.Top<CollectedEnemyDetailsVC>();

    [SetUp]
    public void Start()
    {
        game = new TestGame();
        game.SkipTutorials();
        Hub.statsController.OnBattleFinished(success: true);
        Collection.Add(Wolf, 17);
        game.Play(.6);
    }

    [TearDown]
    public void End() => game.Dispose();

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
