using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>One region tower: what it needs to grow, and for a player who stands near it the gift of stones and the day's reward.</summary>
public class RegionTowerVC : ViewController
{
    public Diorama diorama = null!;
    public Label titleText = null!,
        idLabel = null!,
        descriptionLabel = null!,
        scoreBarText = null!,
        resourcesBarText = null!;
    public Image scoreBar = null!,
        resourcesBar = null!,
        stoneImage = null!;
    public Widget infoNode = null!,
        moveCloserNote = null!,
        alreadyClaimedNote = null!;
    public Button claimButton = null!,
        giftButton = null!;
    public ListNotice notice = null!;
    public Particles sparks = null!;

    private RegionTowerData towerInfo = null!;
    private RegionTowerMapModel towerMapModel = null!;
    private bool isGiving;

    private RegionTowerController Towers => gameController.regionTowerController;
    private Item? Stones => gameController.inventoryController.GetItem(RegionTowerController.GiftItem);
    private int StonesHeld => gameController.inventoryController.GetAmount(RegionTowerController.GiftItem);

    private bool IsInRange =>
        Vector3.Distance(gameController.mapController.avatar.Position, towerMapModel.Position)
        < gameController.skillController.cachedInteractionRange;

    public void Setup(RegionTowerData towerInfo, RegionTowerMapModel towerMapModel)
    {
        Introduce(towerInfo, towerMapModel);
        LoadTowerInfo();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "RegionTowerScreenOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("RegionTowerScreenClosed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnInfoButtonPressed()
    {
        Click("RegioTowerRoomInfo");
        gameController.navigationController.Present<InfoVC>(info => info.Setup(InfoVC.InfoType.RegioTower));
    }

    public void OnGiftButtonPressed()
    {
        Click();
        if (Stones is not { } stones)
            return;
        gameController.navigationController.Present<SliderDialogVC>(dialog =>
            dialog.Setup(
                stones,
                SliderDialogMode.RegionTowerGift,
                stones.pluralName,
                Texts.Get("General/HowMany"),
                Texts.Get("General/Continue"),
                Texts.Get("General/Back"),
                min: 1,
                max: StonesHeld,
                start: 1,
                (isConfirmed, amount) =>
                {
                    if (isConfirmed)
                        Give(amount);
                },
                hideValue: true
            )
        );
    }

    public void OnClaimDailyRewardButtonPressed()
    {
        Click();
        if (Towers.TryClaim(towerInfo) is not { } reward)
            return;
        gameController.analyticsController.Track("OnRegionTowerRewardUsed");
        gameController.sfxController.PlayCollect();
        RewardsVC.Replace(gameController, reward, titleText.Text);
    }

    private void Introduce(RegionTowerData towerInfo, RegionTowerMapModel towerMapModel)
    {
        this.towerInfo = towerInfo;
        this.towerMapModel = towerMapModel;
        titleText.Text = Texts.Get("Hud/RegionTowerName");
        idLabel.Text = $"#{towerInfo.id}";
        ResourcesUtil.LoadSpriteAsync(ItemCatalogue.Find(RegionTowerController.GiftItem)?.iconResPath, stoneImage);
        diorama.ShowLand(gameController.mapController.GetThemeForTile(RegionTowerController.TowerWorldPosition(towerInfo.id).GetTile().Y));
        ShowModel();
    }

    private void LoadTowerInfo()
    {
        notice.ShowLoading();
        Towers.Ask(
            Towers.LoadRegionTowerDetails([towerInfo.id]),
            towers =>
            {
                if (IsClosed)
                    return;
                if (towers is [var tower, ..])
                {
                    towerInfo = tower;
                    RefreshRegionTowerInfo();
                    return;
                }
                Log.Error($"Failed to load region tower info for ID: {towerInfo.id}");
                ShowFailure();
            }
        );
    }

    private void ShowFailure() => notice.ShowFailed(Texts.Get("Account/ConnectionError"), LoadTowerInfo);

    private void Give(int amount)
    {
        isGiving = true;
        Towers.Ask(Towers.GiveStones(towerInfo.id, amount), OnGiven);
        RefreshRegionTowerInfo();
    }

    private void OnGiven(RegionTowerData? tower)
    {
        isGiving = false;
        if (IsClosed)
            return;
        if (tower == null)
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Account/ConnectionError"), gameController);
        else
        {
            gameController.sfxController.PlaySuccess();
            stoneImage.Play("beat");
            if (tower.level > towerInfo.level)
                sparks.Burst();
            towerInfo = tower;
        }
        RefreshRegionTowerInfo();
    }

    private void RefreshRegionTowerInfo()
    {
        notice.Hide();
        infoNode.Active = true;
        titleText.Text = $"{Texts.Get("Hud/RegionTowerName")} ({Texts.Get("Hud/LevelX", $"{towerInfo.level}")})";
        string score = NumUtil.Format(towerInfo.ScoreNeeded),
            stones = NumUtil.Format(towerInfo.ResourcesNeeded);
        descriptionLabel.Text = (towerInfo.ScoreNeeded, towerInfo.ResourcesNeeded) switch
        {
            (> 0, > 0) => Texts.Highlight("Hud/RegionPortalDescriptionScoreAndResourcesNeeded", score, stones),
            (> 0, _) => Texts.Highlight("Hud/RegionPortalDescriptionScoreNeeded", score),
            (_, > 0) => Texts.Highlight("Hud/RegionPortalDescriptionResourcesNeeded", stones),
            _ => Texts.Get("Hud/RegionPortalDescriptionReady"),
        };
        ShowProgress(scoreBar, scoreBarText, towerInfo.score, towerInfo.levelScoreGoal);
        ShowProgress(resourcesBar, resourcesBarText, towerInfo.resources, towerInfo.levelResourcesGoal);
        ShowModel();

        bool isInRange = IsInRange,
            isClaimed = Towers.IsTowerAlreadyClaimed(towerInfo.id);
        giftButton.Active = isInRange && towerInfo.ResourcesNeeded > 0;
        giftButton.Enabled = StonesHeld > 0 && !isGiving;
        claimButton.Active = isInRange && !isClaimed;
        claimButton.Enabled = !isGiving;
        alreadyClaimedNote.Active = isInRange && isClaimed;
        moveCloserNote.Active = !isInRange;
    }

    private static void ShowProgress(Image bar, Label label, int amount, int goal)
    {
        bar.Fill = Math.Clamp(amount / (float)Math.Max(1, goal), 0, 1);
        label.Text = $"{NumUtil.Format(amount)} / {NumUtil.Format(goal)}";
    }

    /// <summary>The camera steps back as the tower grows.</summary>
    private void ShowModel()
    {
        int stage = Math.Clamp(towerInfo.level - 1, 0, RegionTowers.HighestLevel);
        float height = 2.6f + .22f * stage;
        diorama.camera = new Camera(new Vector3(0, height * .62f, -height * 2.5f), new Vector3(0, height * .44f, 0), ViewAngle: .48f);
        diorama.things.Clear();
        diorama.Add(Diorama.Place(RegionTowers.Find(stage).Name, Vector3.Zero, aside: 14));
    }

    private void Pretend(int level, int score, int stones, float distance = 0)
    {
        var tower = new RegionTowerData
        {
            id = "17612-11299",
            level = level,
            score = score,
            resources = stones,
            levelScoreGoal = 25 * level,
            levelResourcesGoal = 10 * level,
        };
        Introduce(tower, new RegionTowerMapModel(gameController.mapController.avatar.Position + Vector3.UnitX * distance));
        RefreshRegionTowerInfo();
    }

    [Sample]
    private void Growing()
    {
        gameController.inventoryController.Add(RegionTowerController.GiftItem, 12);
        Pretend(level: 5, score: 80, stones: 14);
    }

    [Sample]
    private void ClaimedToday()
    {
        Towers.MarkTowerClaimed("17612-11299");
        Pretend(level: 12, score: 120, stones: 120);
    }

    [Sample]
    private void TooFar() => Pretend(level: 1, score: 0, stones: 0, distance: 500);

    [Sample]
    private void Loading()
    {
        TooFar();
        infoNode.Active = false;
        notice.ShowLoading();
    }

    [Sample]
    private void Failed()
    {
        Loading();
        ShowFailure();
    }
}
