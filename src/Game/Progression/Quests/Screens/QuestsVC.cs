namespace Vornhollow.Game;

/// <summary>The quests hub: quests, walks, monthly challenges and achievements under one roof.</summary>
public partial class QuestsVC : ViewController, IPurchaseScreen
{
    private const int QuestsTab = 0,
        WalkTab = 1,
        MonthlyTab = 2,
        AchievementsTab = 3;
    private static readonly string[] tabEvents =
    [
        "QuestsTabPressed",
        "WalkChallengeTabPressed",
        "MonthlyChallengeTabPressed",
        "AchievementsTabPressed",
    ];

    public Tabs tabs = null!;
    public ListView list = null!;
    public Widget emptyNode = null!,
        walkNote = null!,
        walkHint = null!,
        monthlyHint = null!;
    public Icon emptyIcon = null!;
    public Label emptyText = null!,
        footTitle = null!,
        footValue = null!,
        footBarText = null!;
    public Widget foot = null!,
        footBarNode = null!;
    public Image footBar = null!,
        walkPointsIcon = null!;
    public Button explorationClaimButton = null!;
    public int activeTabIdx;

    private long shownSecond,
        endOfShownHunt;
    private string? shownMonth;

    private DateTime Now => TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(gameController));

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("MonthlyChallengesMissionsOpened");
        gameController.tutorialController.TriggerId(TutorialId.QuestsVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("QuestsClosed");

    public void OnMonthlyChallengeTabPressed() => tabs.Select(MonthlyTab);

    /// <summary>For whoever comes to take it. The list still begins at its top if the reward can be seen from there.</summary>
    public void ShowFirstReward()
    {
        if (firstToClaim is { } row)
            list.JumpUntilSeen(row);
    }

    /// <summary>Draws the open tab anew; its list stays where it was scrolled to.</summary>
    public void RefreshDisplay()
    {
        endOfShownHunt = gameController.challengesController.activeChallengeExpireTS;
        shownMonth = Month.currentMonth;
        tabs.Show(activeTabIdx);
        var rows = activeTabIdx switch
        {
            QuestsTab => QuestRows(),
            WalkTab => WalkRows(),
            MonthlyTab => MonthlyRows(),
            _ => AchievementRows(),
        };
        list.Replace(rows);
        list.Active = rows.Count > 0;
        emptyNode.Active = !list.Active;
        emptyIcon.Symbol = activeTabIdx == WalkTab ? "footsteps" : "tied-scroll";
        emptyText.Text = Texts.Get(activeTabIdx == WalkTab ? "Quests/DailyStepsUnavailable" : "Quests/QuestsNoItems");
        walkNote.Active = activeTabIdx == WalkTab && list.Active;
        ResourcesUtil.LoadSpriteAsync(gameController.explorationController.pointsIcon, walkPointsIcon);
        if (activeTabIdx == MonthlyTab)
            ShowNextRewards();
        RefreshFoot();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        long now = TimeUtil.GetServerUnixTime(gameController);
        if (now == shownSecond)
            return;
        bool isNewDay = shownSecond > 0 && now / TimeUtil.SecondsPerDay != shownSecond / TimeUtil.SecondsPerDay;
        shownSecond = now;
        if (isNewDay || Month.currentMonth != shownMonth || gameController.challengesController.activeChallengeExpireTS != endOfShownHunt)
            RefreshDisplay();
        else
            RefreshFoot();
    }

    private void OnTabPressed(int tab)
    {
        gameController.analyticsController.Track(tabEvents[tab]);
        gameController.sfxController.PlayClick();
        activeTabIdx = tab;
        list.Offset = 0;
        RefreshDisplay();
    }

    private void RefreshFoot()
    {
        bool canLevelUp = gameController.explorationController.CanLevelUp();
        walkHint.Active = canLevelUp || Walks.GetImportantChallengesCount() > 0;
        monthlyHint.Active = Month.GetImportantChallengesCount() > 0;
        explorationClaimButton.Active = activeTabIdx == WalkTab && canLevelUp;
        monthlyFoot.Active = activeTabIdx == MonthlyTab;
        foot.Active = !monthlyFoot.Active;
        footBarNode.Active = activeTabIdx != QuestsTab;
        switch (activeTabIdx)
        {
            case QuestsTab:
                ShowFoot(Texts.Get("Quests/QuestsActiveQuests"), $"{Quests.activeQuests.Count}");
                break;
            case WalkTab:
                ShowExplorationFoot();
                break;
            case MonthlyTab:
                ShowMonthlyFoot();
                break;
            default:
                ShowAchievementsFoot();
                break;
        }
    }

    private void ShowFoot(string title, string value, float fill = 0, string progress = "")
    {
        footTitle.Text = title;
        footValue.Text = value;
        footBar.Fill = fill;
        footBarText.Text = progress;
    }

    /// <summary>Counts down to the last second of that day.</summary>
    private string CountdownThrough(DateTime day) =>
        NumUtil.FormatRemainingTime(Math.Max(0, (long)(day - Now).TotalSeconds + TimeUtil.SecondsPerDay - 1));

    private static ListRow Heading(string title) => ListRow.Of<SeperatorCell>(cell => cell.Setup(title));
}
