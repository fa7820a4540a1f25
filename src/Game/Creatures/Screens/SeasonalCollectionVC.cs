namespace Vornhollow.Game;

/// <summary>The album of the radiant and the seasonal appearances: which species own each, and which are still missing.</summary>
public class SeasonalCollectionVC : ViewController
{
    public const int CollectedFilter = 1,
        MissingFilter = 2;

    public Tabs themeTabs = null!,
        filterTabs = null!;
    public List<Image> themeTabIcons = [];
    public Image themeIcon = null!,
        progressFill = null!;
    public Label themeLabel = null!,
        scheduleLabel = null!,
        perkLabel = null!,
        progressFillText = null!,
        specialsLabel = null!,
        emptyStateLabel = null!;
    public ListView list = null!;

    public int appearanceId = SeasonalCollections.Shiny,
        filter = CollectedFilter;

    /// <summary>The species that the details screen pages through.</summary>
    public List<EnemyId> browsableIds = [];

    private int lastActiveThemeId,
        lastReleasedAppearanceCount;
    private double nextAvailabilityCheck;

    private EnemyCollectController Collection => gameController.enemyCollectController;
    private List<EnemyConfig> Catalogue => gameController.enemyController.enemyConfigs;
    private DateTime Now => SeasonalCollections.UtcNow(gameController);
    private int ActiveThemeId => SeasonalCollections.Active(Now)?.Id ?? 0;

    /// <param name="appearanceId">In place of one that is not released it shows that of the month, or the radiant one.</param>
    public static void Open(GameController gameController, int appearanceId = -1) =>
        gameController.navigationController.Present<SeasonalCollectionVC>(album => album.Setup(appearanceId));

    public static bool IsAppearanceAvailable(int id, DateTime utc) =>
        id == SeasonalCollections.Shiny || SeasonalCollections.Get(id)?.FirstReleaseUtc <= utc;

    public void Setup(int id)
    {
        appearanceId = IsAppearanceAvailable(id, Now) ? id : Math.Max(ActiveThemeId, SeasonalCollections.Shiny);
        filter = CollectedFilter;
    }

    public override void OnWillAppear(bool newlyPresented) => Refresh();

    public override void OnCloseButtonPressed() => Close();

    public void OnThemeButtonPressed(int id)
    {
        if (!IsAppearanceAvailable(id, Now))
            return;
        Setup(id);
        list.Offset = 0;
        Refresh();
        themeIcon.Play("beat");
    }

    public void OnFilterButtonPressed(int wanted)
    {
        if (wanted is not (CollectedFilter or MissingFilter))
            return;
        filter = wanted;
        list.Offset = 0;
        Refresh();
    }

    public void OnPerkInfoButtonPressed() =>
        GeneralDialogVC.Tell(
            gameController,
            SeasonalCollections.Name(appearanceId),
            $"{SeasonalCollections.Perk(appearanceId)}\n\n{SeasonalText.Get("PerkScope")}"
        );

    public void OnCreatureButtonPressed(EnemyConfig creature)
    {
        if (!Owns(creature))
            return;
        if (Collection.IsOnGuard(creature.id))
        {
            GeneralDialogVC.Tell(gameController, creature.name, Texts.Get("Settlement/InGuardTower"));
            return;
        }
        gameController.navigationController.Present<CollectedEnemyDetailsVC>(details =>
        {
            details.Setup(CollectedEnemiesVC.Mode.Default, creature.id, browsableIds);
            details.PreviewAppearance(appearanceId);
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (gameController.Scene.Clock.RealTime < nextAvailabilityCheck)
            return;
        nextAvailabilityCheck = gameController.Scene.Clock.RealTime + 1;
        if (ActiveThemeId != lastActiveThemeId || SeasonalCollections.ReleasedSpecialAppearanceCount(Now) != lastReleasedAppearanceCount)
            Refresh();
    }

    private void Refresh()
    {
        if (!IsAppearanceAvailable(appearanceId, Now))
            Setup(appearanceId);
        lastActiveThemeId = ActiveThemeId;
        lastReleasedAppearanceCount = SeasonalCollections.ReleasedSpecialAppearanceCount(Now);
        RefreshTheme();

        int owned = SeasonalCollections.Collected(Collection, appearanceId),
            total = Catalogue.Count;
        specialsLabel.Text = Texts.Highlight(
            "Enemies/CompanionsAmountUnlocked",
            $"{Collection.GetSpecialsUnlockCount()}",
            $"{total * lastReleasedAppearanceCount}"
        );
        progressFillText.Text = SeasonalText.Get("Progress", owned, total);
        progressFill.Fill = owned / (float)Math.Max(1, total);
        RefreshFilter(hasOwned: owned > 0, hasMissing: owned < total);
        RefreshCells();
    }

    private void RefreshTheme()
    {
        bool isRunning = appearanceId == lastActiveThemeId;
        string name = SeasonalCollections.Name(appearanceId);
        themeLabel.Text = isRunning ? SeasonalText.Get("Active", name) : name;
        scheduleLabel.Text = SeasonalCollections.Get(appearanceId) is { } theme
            ? SeasonalText.Get(isRunning ? "Ends" : "Schedule", CompanionAppearancePickerVC.Month(theme.Month, genitive: isRunning))
            : SeasonalText.Get("AlwaysAvailable");
        perkLabel.Text = SeasonalCollections.Perk(appearanceId);
        ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(appearanceId), themeIcon);

        foreach (var (index, icon) in themeTabIcons.Index())
        {
            themeTabs.Children[index].Active = IsAppearanceAvailable(SeasonalCollections.Shiny + index, Now);
            ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(SeasonalCollections.Shiny + index), icon);
        }
        themeTabs.Show(appearanceId - SeasonalCollections.Shiny);
    }

    /// <summary>A filter that would show nothing gives way to the other.</summary>
    private void RefreshFilter(bool hasOwned, bool hasMissing)
    {
        int useful =
            hasOwned == hasMissing ? filter
            : hasOwned ? CollectedFilter
            : MissingFilter;
        if (useful != filter)
            list.Offset = 0;
        filter = useful;
        filterTabs.Show(filter - CollectedFilter);
        foreach (var (index, tab) in filterTabs.Children.Index())
        {
            tab.Interactable = index == 0 ? hasOwned : hasMissing;
            tab.Alpha = tab.Interactable ? 1 : .55f;
        }
    }

    private void RefreshCells()
    {
        var sorted = Catalogue.OrderBy(creature => creature.name, StringComparer.Create(NumUtil.Culture, ignoreCase: false)).ToList();
        browsableIds = [.. sorted.Where(creature => Owns(creature) && !Collection.IsOnGuard(creature.id)).Select(creature => creature.id)];
        var shown = sorted.FindAll(creature => Owns(creature) == (filter == CollectedFilter));
        emptyStateLabel.Active = shown.Count == 0;
        list.Replace([
            .. shown
                .Chunk(SeasonalCollectionRow.Length)
                .Select(creatures => ListRow.Of<SeasonalCollectionRow>(row => row.Setup(creatures, appearanceId, OnCreatureButtonPressed))),
        ]);
    }

    private bool Owns(EnemyConfig creature) => SeasonalCollections.Owns(Collection.GetCollectInfo(creature.id), appearanceId);

    private void OnThemeTabPressed(int index) => OnThemeButtonPressed(SeasonalCollections.Shiny + index);

    private void OnFilterTabPressed(int index) => OnFilterButtonPressed(CollectedFilter + index);

    [Sample]
    private void AllSeasons()
    {
        gameController.Scene.Clock.Server.Receive(TimeUtil.GetUnixTime(new DateTime(2027, 10, 15)));
        foreach (var creature in Catalogue.Where((_, index) => index % 11 == 0))
        {
            Collection.Add(creature.id, 9);
            Collection.UnlockedVariant(creature.id, SeasonalCollections.Halloween);
        }
        Setup(-1);
    }

    [Sample]
    private void NoneYet()
    {
        foreach (var creature in Catalogue.Where((_, index) => index % 2 == 0))
            Collection.Add(creature.id, 3);
    }
}
