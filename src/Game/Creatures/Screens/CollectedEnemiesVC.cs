namespace Vornhollow.Game;

/// <summary>Every species there is, the strongest of the collected ones first. Tabs and a filter narrow the list.</summary>
public partial class CollectedEnemiesVC : ViewController
{
    /// <summary>Who opened it. Except from the HUD it closes as soon as a creature is chosen.</summary>
    public enum Mode
    {
        Default,
        EncounterStartScreen,
        SettlementSpawnPit,
        SettlementDefendTower,

        /// <summary>Only for the details: a look at a tower's guard.</summary>
        SettlementCompanionDetails,
        CreatureTracking,
    }

    private const int OriginalRarityTab = 1;

    private static readonly (EnemyQuality Quality, string? AnalyticsEvent)[] qualityTabs =
    [
        (EnemyQuality.All, "CollectedEnemiesAllTabPressed"),
        (EnemyQuality.Mythic, null),
        (EnemyQuality.Epic, "CollectedEnemieEpicdTabPressed"),
        (EnemyQuality.Legendary, "CollectedEnemiesLegendaryTabPressed"),
        (EnemyQuality.Rare, "CollectedEnemiesRareTabPressed"),
        (EnemyQuality.Common, "CollectedEnemiesCommonTabPressed"),
    ];

    public Tabs tabs = null!,
        rarityBasis = null!;
    public ListView list = null!;
    public Widget emptyNode = null!,
        shortcutsRow = null!;
    public Button mythicButton = null!,
        specialsButton = null!,
        shopButton = null!,
        filterButton = null!;
    public Label titleText = null!,
        headerSubLabel = null!,
        specialsLabel = null!,
        gainHintLabel = null!;

    public Mode mode;
    public EnemyQuality currentQuality = EnemyQuality.All;

    /// <summary>The rarest species that a building takes.</summary>
    public EnemyQuality upToEnemyQuality = EnemyQuality.Epic;

    /// <summary>Hears which species was chosen for a building or for tracking, once this screen has closed.</summary>
    public Action<EnemyId>? selection;
    public EnemyId trackingSelectedSpeciesId = EnemyId.None;

    /// <summary>The species of the list that can be chosen, in its order: those that the details screen pages through.</summary>
    public List<EnemyId> sortedEnemIdsInCategory = [];

    private int specialAppearanceTotal = -1;
    private double nextCollectionCountCheck;

    public bool BuildingMode => IsForBuilding(mode);

    /// <summary>Buildings and tracking know a species only as it lives in the wild, without its promotions.</summary>
    public bool HasFixedBasis => BuildingMode || IsTracking;

    private bool IsTracking => mode == Mode.CreatureTracking;
    private bool FilterOriginal => HasFixedBasis || Collection.enemyCollectInfoFilter.originalRarity;
    private EnemyCollectController Collection => gameController.enemyCollectController;
    private List<EnemyConfig> Catalogue => gameController.enemyController.enemyConfigs;

    public static bool IsForBuilding(Mode mode) => mode is Mode.SettlementSpawnPit or Mode.SettlementDefendTower;

    /// <summary>Asks for the creature of a spawn pit or a guard tower. Every level of the building opens one more rarity.</summary>
    public static void OpenForBuilding(GameController gameController, Mode mode, int buildingLevel, Action<EnemyId> onSelected) =>
        gameController.navigationController.Present<CollectedEnemiesVC>(screen =>
        {
            screen.mode = mode;
            screen.upToEnemyQuality = (EnemyQuality)Math.Clamp(buildingLevel - 1, 0, (int)EnemyQuality.Epic);
            screen.selection = onSelected;
        });

    public static void OpenForTracking(GameController gameController, EnemyId selected, Action<EnemyId> onSelected) =>
        gameController.navigationController.Present<CollectedEnemiesVC>(screen =>
        {
            screen.mode = Mode.CreatureTracking;
            screen.trackingSelectedSpeciesId = selected;
            screen.selection = onSelected;
        });

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("CollectedEnemiesOpened");
        gameController.tutorialController.TriggerId(TutorialId.CompanionsVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("CollectedEnemiesClosed");

    /// <summary>Closes and answers whoever asked for a creature.</summary>
    public void HandOver(EnemyId chosen)
    {
        OnCloseButtonPressed();
        selection?.Invoke(chosen);
    }

    /// <summary>Shows by which rarity the list goes, on this screen or in its filter.</summary>
    public void ShowRarityBasis(Tabs basis)
    {
        basis.Show(FilterOriginal ? OriginalRarityTab : 0);
        basis.Interactable = !HasFixedBasis;
        basis.Alpha = HasFixedBasis ? .55f : 1;
    }

    public void SetRarityBasis(int tab)
    {
        if (HasFixedBasis)
            return;
        Click();
        Collection.enemyCollectInfoFilter.originalRarity = tab == OriginalRarityTab;
        gameController.Save(async: true);
        list.Offset = 0;
        RefreshDisplay();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (gameController.Scene.Clock.RealTime < nextCollectionCountCheck)
            return;
        nextCollectionCountCheck = gameController.Scene.Clock.RealTime + 1;
        if (GetSpecialAppearanceTotal() != specialAppearanceTotal)
            RefreshCollectionCounts();
    }

    private void RefreshDisplay()
    {
        (titleText.Text, gainHintLabel.Text) = mode switch
        {
            Mode.SettlementSpawnPit => (Texts.Get("Settlement/Building20Title"), Texts.Get("Settlement/SpawnPitDescriptionSelectorHint")),
            Mode.SettlementDefendTower => (
                Texts.Get("Settlement/Building21Title"),
                Texts.Get("Settlement/GuardTowerDescriptionSelectorHint")
            ),
            Mode.CreatureTracking => (TrackingText.Get("Choose"), TrackingText.Get("SelectionHint")),
            _ => (Texts.Get("Enemies/CompanionsTitle"), Texts.Get("Enemies/CompanionsGainHint")),
        };
        shortcutsRow.Active = !HasFixedBasis;
        filterButton.Active = rarityBasis.Active = !IsTracking;
        filterButton.Look = Theme.Look(
            Collection.IsFavoritesFilterActive() || Collection.HasAnyPerkFilterEnabled() ? "primary" : "stepperButton"
        );
        RefreshTabs();
        RefreshCollectionCounts();
        RefreshList();
    }

    private void RefreshTabs()
    {
        mythicButton.Interactable = Catalogue.Exists(creature => FilterQuality(creature) == EnemyQuality.Mythic);
        mythicButton.Alpha = mythicButton.Interactable ? 1 : .4f;
        if (currentQuality == EnemyQuality.Mythic && !mythicButton.Interactable)
            currentQuality = EnemyQuality.All;
        foreach (var (index, tab) in tabs.Children.Index())
            tab.Active = IsOffered(qualityTabs[index].Quality);
        tabs.Show(Array.FindIndex(qualityTabs, tab => tab.Quality == currentQuality));
        ShowRarityBasis(rarityBasis);
    }

    private int GetSpecialAppearanceTotal() =>
        Catalogue.Count * SeasonalCollections.ReleasedSpecialAppearanceCount(SeasonalCollections.UtcNow(gameController));

    private void RefreshCollectionCounts()
    {
        specialAppearanceTotal = GetSpecialAppearanceTotal();
        headerSubLabel.Text = Texts.Highlight("Enemies/CompanionsAmountUnlocked", $"{Collection.GetUnlockCount()}", $"{Catalogue.Count}");
        specialsLabel.Text =
            $"{SeasonalText.Get("Title")}{StringUtil.Colon}<color=orange>{Collection.GetSpecialsUnlockCount()}/{specialAppearanceTotal}</color>";
    }

    private void RefreshList()
    {
        var shown = Catalogue
            .Where(creature => IsInTab(creature) && (IsTracking || PassesFilters(creature)))
            .OrderByDescending(creature => Collection.IsUnlocked(creature.id))
            .ThenByDescending(FilterQuality)
            .ThenByDescending(creature => Collection.GetLevel(creature.id))
            .ThenByDescending(creature => Collection.GetCollectedAmountInLevel(creature.id))
            .ToList();
        // A pit only calls up the wild kin of a creature, so its pages may lead to a guard.
        sortedEnemIdsInCategory =
        [
            .. shown.Select(creature => creature.id).Where(mode == Mode.SettlementSpawnPit ? Collection.IsUnlocked : CanBeChosen),
        ];
        list.Active = shown.Count > 0;
        emptyNode.Active = !list.Active;
        list.Replace([
            .. shown.Chunk(CollectedEnemyRow.Length).Select(creatures => ListRow.Of<CollectedEnemyRow>(row => row.Setup(creatures, Fill))),
        ]);
    }

    private void Fill(CollectedEnemyCell cell, EnemyConfig creature)
    {
        if (IsTracking)
            cell.SetupForTracking(creature, isSelected: creature.id == trackingSelectedSpeciesId);
        else
            cell.Setup(creature, GetDuty(creature.id) is { } term ? Texts.Get(term) : null);
        cell.button.Interactable = CanBeChosen(creature.id);
        cell.button.Click = () => OnCompanionPressed(creature);
    }

    private bool CanBeChosen(EnemyId id) => IsTracking || Collection.IsUnlocked(id) && GetDuty(id) == null;

    /// <summary>The term for what keeps a creature from being chosen here.</summary>
    private string? GetDuty(EnemyId id) =>
        mode == Mode.SettlementDefendTower && id == Collection.companionEnemyConfigId ? "Settlement/IsCompanion"
        : Collection.IsOnGuard(id) ? "Settlement/InGuardTower"
        : null;

    private EnemyQuality FilterQuality(EnemyConfig creature) =>
        FilterOriginal ? creature.enemyQuality : Collection.GetCurrentQuality(creature.id);

    private bool IsOffered(EnemyQuality quality) => !BuildingMode || quality <= upToEnemyQuality;

    private bool IsInTab(EnemyConfig creature) =>
        IsOffered(creature.enemyQuality) && (currentQuality == EnemyQuality.All || FilterQuality(creature) == currentQuality);

    private bool PassesFilters(EnemyConfig creature) =>
        (!Collection.IsFavoritesFilterActive() || Collection.GetCollectInfo(creature.id) is { favorite: true })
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
        if (IsTracking)
        {
            HandOver(creature.id);
            return;
        }
        Click();
        gameController.navigationController.Present<CollectedEnemyDetailsVC>(details =>
            details.Setup(mode, creature.id, sortedEnemIdsInCategory)
        );
    }

    private void OnFilterButtonPressed()
    {
        Click("CollectedEnemiesFilterPressed");
        gameController.navigationController.Present<CollectedEnemiesFilterVC>(filter => filter.ParentVC = this);
    }

    private void OnSeasonalCollectionShortcutPressed()
    {
        Click();
        SeasonalCollectionVC.Open(gameController);
    }

    private void OnCompanionShopButtonPressed()
    {
        Click("CollectedEnemiesShopPressed");
        ShopVC.OpenCompanions(gameController);
    }
}
