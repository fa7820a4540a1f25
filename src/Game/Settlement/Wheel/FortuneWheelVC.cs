namespace Vornhollow.Game;

/// <summary>The wheel of fortune with its two spins. While it turns, nothing else can be done.</summary>
public class FortuneWheelVC : ViewController
{
    private const double SecondsOfCheer = 2;

    public WheelBackdrop bgImage = null!;
    public FortuneWheel wheel = null!;
    public BuildingPanel buildingPanel = null!;
    public Button spinButton = null!,
        rvButton = null!,
        closeButton = null!;
    public Label spinButtonText = null!,
        rvButtonLabel = null!;
    public Icon rvButtonIcon = null!;

    public bool isSpinning;

    private Building building = null!;
    private List<WheelPrize> prizes = [];
    private (long Second, ExtraSpin Extra) shown;
    private bool isWatching;

    private FortuneWheelController Fortune => gameController.fortuneWheelController;
    private bool IsBusy => isSpinning || isWatching;

    public void Setup(POI poi)
    {
        building = poi.building!;
        buildingPanel.Setup(poi, "HouseUpgradePressed", "HouseRemovePressed");
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        // Covering the screen has ended its routines.
        isSpinning = isWatching = false;
        prizes = Fortune.GetPrizes();
        wheel.Setup(prizes);
        bgImage.ShowLand(gameController.mapController.darkTheme ? MapTheme.Underworld : MapTheme.UpperworldGrass);
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("FortuneWheelOpened");
        Fortune.PresentPrize();
    }

    public override bool CanBeClosedByBackground() => !IsBusy;

    /// <summary>A turning wheel swallows the back key, which would otherwise ask whether to quit.</summary>
    public override bool TryGoBack() => IsBusy || base.TryGoBack();

    public override void OnCloseButtonPressed() => CloseWithClick("FortuneWheelClosed");

    public override void DrawModels(RenderTarget target) => bgImage.Draw(target);

    public void OnSpinButtonPressed()
    {
        if (IsBusy || !Fortune.IsDailySpinAvailable(building.level))
            return;
        Click("FortuneWheelSpinPressed");
        Fortune.ResetDailySpin();
        StartSpin();
    }

    public void OnRewardedVideoButtonPressed()
    {
        if (IsBusy)
            return;
        Click();
        switch (Fortune.GetExtraSpin())
        {
            case ExtraSpin.Ready:
                Fortune.ResetVideoSpin();
                StartSpin();
                break;
            case ExtraSpin.AfterVideo:
                gameController.adController.Run(ShowRewardBasedVideo());
                break;
        }
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        bgImage.SizeDelta = Root!.Size / FullScale;
        if (Assign(ref shown, (TimeUtil.GetServerUnixTime(gameController), Fortune.GetExtraSpin())))
            RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        closeButton.Active = buildingPanel.Interactable = !isSpinning;
        buildingPanel.Alpha = isSpinning ? .6f : 1;

        long rest = Fortune.GetDailySpinTimeRemaining(building.level);
        spinButton.Enabled = !isSpinning && rest < 0;
        spinButtonText.Text =
            isSpinning ? Texts.Get("Map/FortuneWheelSpinning")
            : rest < 0 ? Texts.Get("Map/FortuneWheelSpinWheel")
            : Texts.Get("Map/FortuneWheelNextDailySpin", NumUtil.FormatRemainingTime(rest));

        var extra = Fortune.GetExtraSpin();
        rvButton.Active = !isSpinning && extra != ExtraSpin.None;
        rvButton.Enabled = extra != ExtraSpin.Resting;
        rvButtonIcon.Symbol = gameController.adController.noAds ? "present" : "play-button";
        rvButtonLabel.Text = extra switch
        {
            ExtraSpin.Ready => Texts.Get("Map/FortuneWheelSpinWheel"),
            ExtraSpin.AfterVideo => Texts.Get("Map/FortuneWheelWatchAd"),
            _ => Texts.Get("Map/FortuneWheelNextExtraSpin", NumUtil.FormatRemainingTime(Math.Max(0, Fortune.GetVideoSpinTimeRemaining()))),
        };
    }

    private void StartSpin()
    {
        isSpinning = true;
        Run(SpinWheelRoutine(Fortune.Spin(wheel.Angle % 360, prizes)));
        RefreshDisplay();
    }

    private IEnumerator<Wait> SpinWheelRoutine(WheelSpin spin)
    {
        var clock = gameController.Scene.Clock;
        for (double start = clock.GameTime; clock.GameTime - start < spin.Seconds; )
        {
            wheel.TurnTo(spin.AngleAt((float)(clock.GameTime - start)));
            yield return Wait.Frame;
        }
        wheel.TurnTo(spin.EndAngle);
        wheel.Celebrate();
        yield return Wait.Seconds(SecondsOfCheer);
        isSpinning = false;
        Fortune.PresentPrize();
    }

    /// <summary>The spin itself waits for the next press.</summary>
    private IEnumerator<Wait> ShowRewardBasedVideo()
    {
        isWatching = true;
        gameController.analyticsController.Track("FortuneWheelRewardedVideoStarted");
        yield return gameController.adController.Run(gameController.adController.WatchVideo());
        isWatching = false;
        if (!gameController.adController.rewardedVideoRewarded)
        {
            gameController.analyticsController.Track("FortuneWheelRewardedVideoCanceled");
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/ErrorFailedVideo"), gameController);
            yield break;
        }

        Fortune.OnVideoWatched();
        gameController.analyticsController.Track("FortuneWheelRewardedVideoFinished");
        gameController.sfxController.PlayCollect();
        rvButton.Play("beat");
        if (gameController.promotionsController.IsPremiumOfferDue())
            PremiumPromotionVC.Begin(gameController);
    }

    [Sample]
    private void Ready()
    {
        gameController.adController.noAds = true;
        Setup(BuildingPanel.MakeSample(gameController, BuildingId.SpinWheel, level: 2));
    }

    [Sample]
    private void RestingInTheUnderworld()
    {
        Ready();
        gameController.mapController.darkTheme = true;
        Fortune.ResetDailySpin();
        Fortune.ResetVideoSpin();
    }
}
