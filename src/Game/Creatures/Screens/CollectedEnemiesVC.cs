namespace Vornhollow.Game;

/// <summary>Every species there is, the strongest of the collected ones first. Tabs and a filter narrow the list.</summary>
public class CollectedEnemiesVC : ViewController
{
    /// <summary>Who opened it. For the encounter screen it closes as soon as a companion is chosen.</summary>
    public enum Mode
    {
        Default,
        EncounterStartScreen,
    }

    private static readonly (EnemyQuality Quality, string? AnalyticsEvent)[] qualityTabs =
    [
        (EnemyQuality.All, "CollectedEnemiesAllTabPressed"),
        (EnemyQuality.Mythic, null),
        (EnemyQuality.Epic, "CollectedEnemieEpicdTabPressed"),
        (EnemyQuality.Legendary, "CollectedEnemiesLegendaryTabPressed"),
        (EnemyQuality.Rare, "CollectedEnemiesRareTabPressed"),
        (EnemyQuality.Common, "CollectedEnemiesCommonTabPressed"),
    ];

    public Tabs tabs = null!;
    public ListView list = null!;
    public Widget emptyNode = null!;
    public Button mythicButton = null!,
        filterButton = null!;
    public Label headerSubLabel = null!,
        specialsLabel = null!;

    public Mode mode;
    public EnemyQuality currentQuality = EnemyQuality.All;

    /// <summary>The collected species of the list in its order: those that the details screen pages through.</summary>
    public List<EnemyId> sortedEnemIdsInCategory = [];

    private EnemyCollectController Collection => gameController.enemyCollectController;
    private List<EnemyConfig> Catalogue => gameController.enemyController.enemyConfigs;

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("CollectedEnemiesOpened");
        gameController.tutorialController.TriggerId(TutorialId.CompanionsVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("CollectedEnemiesClosed");

    private void RefreshDisplay()
    {
        mythicButton.Active = Catalogue.Exists(creature => FilterQuality(creature) == EnemyQuality.Mythic);
        if (currentQuality == EnemyQuality.Mythic && !mythicButton.Active)
            currentQuality = EnemyQuality.All;
        tabs.Show(Array.FindIndex(qualityTabs, tab => tab.Quality == currentQuality));
        filterButton.Look = Theme.Look(
            Collection.IsFavoritesFilterActive() || Collection.HasAnyPerkFilterEnabled() ? "primary" : "stepperButton"
        );

        int specials = Catalogue.Count * SeasonalCollections.ReleasedSpecialAppearanceCount(SeasonalCollections.UtcNow(gameController));
        headerSubLabel.Text = Texts.Highlight("Enemies/CompanionsAmountUnlocked", $"{Collection.GetUnlockCount()}", $"{Catalogue.Count}");
        specialsLabel.Text = $"{SeasonalText.Get("Title")}: <color=orange>{Collection.GetSpecialsUnlockCount()}/{specials}</color>";

        var shown = Catalogue
            .Where(PassesFilters)
            .OrderByDescending(creature => Collection.IsUnlocked(creature.id))
            .ThenByDescending(FilterQuality)
            .ThenByDescending(creature => Collection.GetLevel(creature.id))
            .ThenByDescending(creature => Collection.GetCollectedAmountInLevel(creature.id))
            .ToList();
        sortedEnemIdsInCategory = [.. shown.Select(creature => creature.id).Where(Collection.IsUnlocked)];
        (list.Active, emptyNode.Active) = (shown.Count > 0, shown.Count == 0);
        list.Replace([
            .. shown
                .Chunk(CollectedEnemyRow.Length)
                .Select(creatures => ListRow.Of<CollectedEnemyRow>(row => row.Setup(creatures, OnCompanionPressed))),
        ]);
    }

    private EnemyQuality FilterQuality(EnemyConfig creature) =>
        Collection.enemyCollectInfoFilter.originalRarity ? creature.enemyQuality : Collection.GetCurrentQuality(creature.id);

    private bool PassesFilters(EnemyConfig creature) =>
        (currentQuality == EnemyQuality.All || FilterQuality(creature) == currentQuality)
        && (!Collection.IsFavoritesFilterActive() || Collection.GetCollectInfo(creature.id) is { favorite: true })
        && Collection.GetEnabledPerkFilters().TrueForAll(perk => Collection.HasUnlockedPerk(creature.id, perk.abilityId));

    private void OnTabPressed(int index)
    {
        (currentQuality, string? analyticsEvent) = qualityTabs[index];
        Click(analyticsEvent);
        list.Offset = 0;
        RefreshDisplay();
    }

    private void OnCompanionPressed(EnemyConfig creature)
    {
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<CollectedEnemyDetailsVC>(details =>
            details.Setup(mode, creature.id, sortedEnemIdsInCategory)
        );
    }

    private void OnFilterButtonPressed()
    {
        Click("CollectedEnemiesFilterPressed");
        gameController.navigationController.Present<CollectedEnemiesFilterVC>();
    }

    [Sample]
    private void FirstDays()
    {
        foreach (int number in (int[])[0, 3, 5, 9, 14, 21, 32])
            Collection.Add((EnemyId)number, 3 + number);
        Collection.UnlockedVariant((EnemyId)5, SeasonalCollections.Shiny);
        Collection.UnlockedVariant((EnemyId)5, SeasonalCollections.Christmas);
        Collection.GetCollectInfo((EnemyId)9)!.favorite = true;
        Collection.GetCollectInfo((EnemyId)14)!.promotionSteps = 4;
        Collection.TryChooseCompanion((EnemyId)3, SeasonalCollections.Normal);
    }

    [Sample]
    private void NoFavourites() => Collection.SetFavoritesFilterActive(true);
}
