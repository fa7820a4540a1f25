namespace Vornhollow.Game;

/// <summary>Shares a picture of a fight, of the settlement or of a creature in the room, and pays a bonus for it when it closes.</summary>
public partial class ShareScreenshotVC : ViewController
{
    private const int Gems = 3,
        SecondsUntilEarned = 2;

    private static readonly Vector2 pairSize = new(224, 247),
        singleSize = new(416, 461),
        tallSize = new(376, 556);

    public Label titleText = null!,
        descriptionLabel = null!,
        rewardLabel = null!,
        rewardLabelAmount = null!,
        maxRewardsReachedLabel = null!,
        outcomeLabel = null!;
    public Widget rewardsNode = null!,
        xpIcon = null!,
        gemIcon = null!;
    public ScreenshotFrame leftFrame = null!,
        rightFrame = null!;
    public Button yesButton = null!,
        closeButton = null!;
    public Particles sparks = null!;

    public ShareScreenshotMode shareMode;
    public int selectedIdx;
    public bool bonusWasAlreadyEarnedForThisBattle,
        bonusEarned;
    public EnemyConfig? enemyConfig;
    public POI? poi;

    /// <summary>The fight was lost, and the text says so.</summary>
    public bool isLost;

    /// <summary>A fight's bonus is a share of its reward, and so the reward screen's to grant.</summary>
    public Action? awardBattleBonus;

    // The battle owns them.
    private ShareableScreenshot? leftScreenshot,
        rightScreenshot;
    private bool isEarning;

    private bool IsBattle => shareMode == ShareScreenshotMode.Battle;
    private bool CanEarnBonus => !bonusWasAlreadyEarnedForThisBattle && gameController.promotionsController.HasShareAvailable(shareMode);

    public void Setup(bool bonusWasAlreadyEarnedForThisBattle, EnemyConfig? enemyConfig, POI? poi, ShareScreenshotMode shareMode)
    {
        this.bonusWasAlreadyEarnedForThisBattle = bonusWasAlreadyEarnedForThisBattle;
        this.enemyConfig = enemyConfig;
        this.poi = poi;
        this.shareMode = shareMode;
        bonusEarned = false;
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "SharePopupOpened");

    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack()
    {
        if (!isEarning)
            OnCloseButtonPressed();
        return true;
    }

    public override void OnCloseButtonPressed()
    {
        Click("SharePopupNo");
        if (!bonusEarned)
        {
            Close();
            return;
        }

        bonusEarned = false;
        gameController.promotionsController.AddShareClaim(shareMode);
        if (IsBattle)
        {
            awardBattleBonus?.Invoke();
            Close();
        }
        else
            RewardsVC.Replace(gameController, Bundle.Of(BundleEntry.OfCurrency(Currency.DiamondsId, Gems)), titleText.Text);
        gameController.Save(async: true);
    }

    protected override void Removed()
    {
        base.Removed();
        // After a fight the reward screen below still shows one of them.
        if (!IsBattle)
            gameController.battleController.ReleaseBattleScreenshotPreviews();
    }

    private void RefreshDisplay()
    {
        descriptionLabel.Text = Texts.Get($"Settings/ShareScreenshot{ModeInTerms}Message");
        RefreshBonus();
        RefreshFrames();
        yesButton.Enabled = closeButton.Enabled = leftFrame.Interactable = rightFrame.Interactable = !isEarning;
    }

    private string ModeInTerms =>
        shareMode switch
        {
            ShareScreenshotMode.Settlement => "Settlement",
            ShareScreenshotMode.ARMode => "ArMode",
            _ => "",
        };

    private void RefreshBonus()
    {
        rewardsNode.Active = CanEarnBonus;
        rewardLabel.Text = StringUtil.Heading("General/Reward");
        xpIcon.Active = IsBattle;
        gemIcon.Active = !IsBattle;
        rewardLabelAmount.Text = IsBattle ? "+" + NumUtil.WithPercentSign("25") : $"+{Gems}";
        maxRewardsReachedLabel.Active = !rewardsNode.Active;
        maxRewardsReachedLabel.Text = Texts.Get(
            bonusWasAlreadyEarnedForThisBattle ? $"Settings/Share{ModeInTerms}AlreadyClaimed" : "Settings/MaxShareRewards"
        );
    }

    private void RefreshFrames()
    {
        var battle = gameController.battleController;
        leftScreenshot = battle.screenshotStart;
        // Beside a photo, the other two slots hold what is left of some earlier fight.
        rightScreenshot = IsBattle ? battle.screenshotExplosion ?? battle.screenshotEnd : null;
        rightFrame.Active = rightScreenshot != null;
        leftFrame.Active = leftScreenshot != null || !rightFrame.Active;
        if (leftFrame.Active != rightFrame.Active)
            selectedIdx = leftFrame.Active ? 0 : 1;

        var size =
            shareMode == ShareScreenshotMode.Settlement ? tallSize
            : leftFrame.Active && rightFrame.Active ? pairSize
            : singleSize;
        leftFrame.Setup(leftScreenshot, size, selectedIdx == 0);
        rightFrame.Setup(rightScreenshot, size, selectedIdx == 1);
    }

    private void OnLeftButtonPressed() => Select(0);

    private void OnRightButtonPressed() => Select(1);

    private void Select(int index)
    {
        selectedIdx = index;
        RefreshFrames();
        Click();
    }

    private void OnYesButtonPressed()
    {
        if (CanEarnBonus)
        {
            isEarning = true;
            // On the hub: the screen's own routines would end if a dialog covered it meanwhile.
            gameController.After(SecondsUntilEarned, MarkEarnedDelayed);
        }
        Click("SharePopupYes");
        gameController.Save(async: true);
        OpenSharePopup();
        RefreshDisplay();
    }

    private void MarkEarnedDelayed()
    {
        if (IsClosed)
            return;
        isEarning = false;
        bonusWasAlreadyEarnedForThisBattle = bonusEarned = true;
        RefreshDisplay();
        sparks.Burst();
    }

    private void OpenSharePopup()
    {
        string? file = (selectedIdx == 0 ? leftScreenshot : rightScreenshot)?.FilePath;
        string text = ShareText.For(gameController, shareMode, enemyConfig, poi, isLost);
        ShowOutcome(gameController.host.Apps.Share(text, file, file == null ? null : ShareableScreenshot.FileType));
    }

    private void ShowOutcome(ShareResult result)
    {
        outcomeLabel.Active = result != default;
        outcomeLabel.Text = result.SavedIn is { } folder
            ? Texts.Highlight("Settings/SharePictureSaved", Texts.QuotePath(folder))
            : $"<color=ruby>{Texts.Get("Settings/SharePictureNotSaved")}</color>";
        outcomeLabel.Play("pop");
    }
}

public enum ShareScreenshotMode
{
    Battle,
    Settlement,
    ARMode,
}
