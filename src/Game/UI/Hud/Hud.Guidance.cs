namespace Vornhollow.Game;

// Compass, arrow to the goal, and the banner for things out of reach.
public partial class Hud
{
    private const double BannerSeconds = 3,
        SecondsBetweenSearches = 2;

    public HudCompass compass = null!;
    public Button goalButton = null!;
    public GoalArrow goalArrow = null!;
    public HudButton waitingStoryButton = null!;
    public CreatureTrackingHud creatureTrackingHud = null!;
    public Widget notInRangeBanner = null!;
    public Label notInRangeLabel = null!;

    private Quest? followedQuest;
    private DateTime lastTargetPoiUpdate;

    public void ShowNotInRangeBanner(POI poi)
    {
        int metres = (int)gameController.questController.GetTargetPoiDistance(poi);
        notInRangeLabel.Text =
            $"{Texts.Get("Hud/ErrorMoveCloser")}\n<color=yellow>{NumUtil.FormatDistance(metres, gameController)}</color>";
        notInRangeBanner.Active = true;
        AnimUtil.RewindAndPlay(notInRangeBanner, "pop");
        After(BannerSeconds, () => notInRangeBanner.Active = false, "banner");
    }

    /// <summary>The search for the goal is costly: it runs when another quest is followed, and otherwise now and then.</summary>
    private void UpdateDirectionArrow()
    {
        var quest = QuestController.ActiveTrackingQuest;
        // From a settlement no way leads anywhere.
        goalButton.Active = quest != null && !IsInSettlement;
        waitingStoryButton.Refresh();
        var now = gameController.Scene.Clock.DeviceTime;
        if (quest == null || quest == followedQuest && (now - lastTargetPoiUpdate).Duration().TotalSeconds <= SecondsBetweenSearches)
            return;
        followedQuest = quest;
        lastTargetPoiUpdate = now;
        goalArrow.Show(quest);
    }

    /// <summary>Whoever can be visited now is followed, and the arrow takes the place of his picture.</summary>
    private void OnWaitingStoryPressed()
    {
        gameController.questController.TrackOpenStoryStep();
        if (QuestController.ActiveTrackingQuest == null)
            Screens.Present<QuestsVC>();
        else
            gameController.Save(async: true);
    }

    private void OnDirectionArrowButtonPressed()
    {
        if (followedQuest is { isGuildChallenge: true })
        {
            guildsButton.Open();
            return;
        }
        gameController.sfxController.PlayClick();
        var list = Screens.Present<QuestsVC>();
        if (followedQuest is { isMonthlyChallenge: true })
            list.OnMonthlyChallengeTabPressed();
        else if (followedQuest is { IsClaimable: true })
            list.ShowFirstReward();
    }
}
