namespace Vornhollow.Game;

// How it looks: the header, and the tiles that burst onto the paper one after the other.
public partial class RewardsVC
{
    private const float TimeBetweenAppears = .075f,
        TileGap = 12,
        FlatGap = 4,
        HeaderHeight = 50;
    private const int MostLargeTiles = 9;

    /// <summary>Of the canvas, for a window with a fourth column.</summary>
    private const float WidthForFourColumns = 840;

    private static readonly Vector2 largeTile = new(148, 206),
        smallTile = new(108, 166),
        flatTile = new(148, 120);

    public Label headerText = null!,
        descriptionText = null!,
        openedText = null!,
        storyText = null!,
        levelText = null!,
        shareBonusText = null!,
        experienceBarText = null!;
    public Widget plaque = null!,
        newsNode = null!,
        winHeader = null!,
        loseHeader = null!,
        tileRows = null!,
        levelBadge = null!,
        experienceRow = null!,
        shareBonusTag = null!;
    public Image experienceBar = null!,
        sharePreview = null!;
    public Particles sparks = null!;
    public Button continueButton = null!,
        doubleRewardButton = null!,
        shareButton = null!;

    private readonly List<RewardCell> tiles = [];
    private bool hasAppeared,
        hasBurst,
        hasFourColumns;
    private float experienceGoal,
        halfAtFirst;

    private enum Header
    {
        Neutral,
        Win,
        Lose,
    }

    public IReadOnlyList<RewardCell> Tiles => tiles;

    public override void OnWillAppear(bool newlyPresented)
    {
        // Here and not where it is granted: the reward of a fight waits for the map.
        if (newlyPresented && battle is { Outcome.success: true })
            gameController.sfxController.PlayCollect();
        RefreshBonusButtons();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (Assign(ref hasFourColumns, tiles.Count > MostLargeTiles && Root!.Size.X >= WidthForFourColumns))
            ArrangeTiles();
        RefreshBonusButtons();
        if (!Interactable)
            return;

        // In one slow frame it grows to its full size before it is laid out for the first time.
        hasAppeared = halfAtFirst > 0;
        if (winHeader.Active && !hasBurst)
            sparks.Burst();
        hasBurst = true;
        experienceBar.Fill = Math.Min(experienceGoal, experienceBar.Fill + seconds * .6f);
    }

    /// <summary>
    /// A video that is ready a moment later adds a button. Its room is kept free above the window, which then grows upwards: a click
    /// meant for "Continue" meets nothing else.
    /// </summary>
    private float RoomForVideo =>
        IsBattleReward && !gameController.adController.noAds && !doubleRewardButton.Active ? doubleRewardButton.SizeDelta.Y + Gap : 0;

    protected override float HeightToFit => base.HeightToFit + RoomForVideo;

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        float half = HeightToFit * FullScale / 2,
            roomAbove = Root!.Size.Y / 2 - half - HeaderHeight * FullScale;
        if (!hasAppeared)
            halfAtFirst = half;
        Drift = new Vector2(0, Math.Min(half - halfAtFirst, Math.Max(0, roomAbove)) - RoomForVideo * FullScale / 2);
    }

    private void ShowHeader(string titleTerm, string description, Header header)
    {
        headerText.Text = Texts.Get(titleTerm);
        descriptionText.Text = description;
        descriptionText.Active = description.Length > 0;
        winHeader.Active = header == Header.Win;
        loseHeader.Active = header == Header.Lose;
        plaque.Look = Theme.Look(
            header switch
            {
                Header.Win => "plaqueWon",
                Header.Lose => "plaqueLost",
                _ => "plaque",
            }
        );
    }

    /// <summary>The bar runs from where it stood before the fight to where it stands now.</summary>
    private void ShowExperience(float before)
    {
        var progress = gameController.progressController;
        experienceRow.Active = true;
        experienceBar.Fill = before;
        experienceGoal = didLevelUp != null ? 1 : progress.GetCurrentLevelProgress();
        experienceBarText.Text = didLevelUp != null ? Texts.Get("Hud/LevelUpTitle") : Texts.Get("Hud/LevelX", progress.level.ToString());
    }

    /// <summary>What the level has opened, and who has waited for it.</summary>
    private void ShowNews(int reached)
    {
        string[] opened = gameController.progressController.GetOpenedAt(reached);
        var step = gameController.questController.GetStepOpenedAt(reached);
        openedText.Active = opened.Length > 0;
        openedText.Text = Texts.Highlight("Hud/LevelUpOpened", string.Join(StringUtil.Comma, opened));
        storyText.Active = step != null;
        storyText.Text = step == null ? "" : gameController.questController.DescribeWait(step);
        newsNode.Active = openedText.Active || storyText.Active;
    }

    private RewardCell AddTile()
    {
        tiles.Add(ScreenLoader.Load<RewardCell>());
        return tiles[^1];
    }

    private void ArrangeTiles()
    {
        bool areMany = tiles.Count > MostLargeTiles;
        // With many tiles the window is so high that it is shown a little smaller.
        if (areMany)
            tiles.ForEach(tile => tile.nameText.MinSize = Label.SmallestSize + 1);
        bool areFlat = areMany && (hasFourColumns || !tiles.TrueForAll(tile => tile.FitsInto(smallTile)));
        SizeDelta = SizeDelta with { X = hasFourColumns ? 720 : 560 };
        var (size, across) =
            areFlat ? (flatTile, hasFourColumns ? 4 : 3)
            : areMany ? (smallTile, 4)
            : (largeTile, tiles.Count == 4 ? 2 : 3);
        tileRows.Clear();
        tileRows.Gap = areFlat ? FlatGap : TileGap;
        foreach (var chunk in tiles.Chunk(across))
        {
            var row = new Widget
            {
                Flow = Flow.Row,
                Pack = Packing.Center,
                Gap = TileGap,
            };
            tileRows.Add(row);
            foreach (var tile in chunk)
            {
                tile.SizeDelta = size;
                tile.IsFlat = areFlat;
                row.Add(tile);
            }
        }

        // A creature gets a moment for itself.
        int beat = 0;
        foreach (var tile in tiles)
        {
            tile.ScheduleAppearAnimation(TimeBetweenAppears * beat);
            beat += tile.ShowsCreature ? 2 : 1;
        }
    }

    [Sample]
    private void Victory()
    {
        var wolf = gameController.enemyController.GetEnemyConfig(0)!;
        SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, wolf, success: true));
    }

    [Sample]
    private void NineTiles()
    {
        Victory();
        battle!.gemsGained = 2;
        battle.manaGained = 14;
        battle.healthGained = 8;
        battle.strangersGained = 1;
        battle.regionTowerScoreGained = 3;
        battle.abilityPointsGained = 1;
        RefreshMissionRewardCells(battle);
    }

    [Sample]
    private void MostTiles()
    {
        NineTiles();
        battle!.skillPointsGained = 1;
        itemRewards.AddRange(LiveEventsController.GiftItems.Select(id => new ItemReward(ItemCatalogue.Find(id)!, 2)));
        RefreshMissionRewardCells(battle);
    }

    [Sample]
    private void Defeat() =>
        SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, gameController.enemyController.GetEnemyConfig(0), success: false));

    [Sample]
    private void NewLevel()
    {
        gameController.walletController.Subtract(Currency.EnergyId, 10, default);
        var ninth = gameController.progressController.GetLevel(9);
        gameController.OnLevelUp(ninth);
        SetupLevelUp(ninth);
    }

    [Sample]
    private void GuildsOpen()
    {
        gameController.questController.lastCompletedMainQuestId = 10;
        gameController.progressController.LoadSaveGame(new() { level = 5 });
        SetupLevelUp(gameController.progressController.GetLevel(4));
    }

    [Sample]
    private void EveryKindOfTile()
    {
        var bundle = Bundle.Of(Enumerable.Range(0, 8).Select(id => BundleEntry.OfCurrency(id, 75 * (id + 1))));
        bundle.bundleEntries.AddRange([
            BundleEntry.OfExperience(12_500),
            BundleEntry.Of(ObjectType.COMPANION, 6, 3),
            BundleEntry.Of(ObjectType.ITEM, 1404, 1, rarity: 3),
            BundleEntry.Of(ObjectType.ITEM, 115, 3),
            BundleEntry.Of(ObjectType.NO_ADS, 0, 1),
            BundleEntry.Of(ObjectType.STORAGE, 0, 25),
            BundleEntry.Of(ObjectType.STRANGERS, 0, 1),
            BundleEntry.Of(ObjectType.BUILDING, 1000, 1),
            BundleEntry.Of(ObjectType.SKILLPOINTS, 0, 2),
        ]);
        Setup(bundle, Texts.Get("Trading/ShopYourReward"), alreadyGranted: true);
        AddTile().SetupAbilityPoint(1);
        AddTile().SetupRegionTowerScore(3);
        AddTile().SetupLiveEventCollectPoints(8, gameController.liveEventsController.liveEventThemes[0].activationButtonSprite);
        ArrangeTiles();
    }
}
