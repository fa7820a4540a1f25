namespace Vornhollow.Game;

/// <summary>A row of the quests hub: what to do, how far it is done, and where to go.</summary>
public class QuestsCell : GameWidget
{
    private const char UnbrokenSpace = '\u00A0';

    public Widget slot = null!,
        progressNode = null!;
    public Image questIcon = null!,
        portrait = null!,
        progressBar = null!;
    public Icon lockIcon = null!,
        invalidateIcon = null!;
    public Label titleLabel = null!,
        progressBarText = null!,
        noteLabel = null!;
    public QuestCompass compass = null!;
    public TrackButton trackButton = null!;
    public Button claimButton = null!,
        invalidateButton = null!,
        treasureButton = null!;

    private QuestsVC? parent;

    public Quest Quest { get; private set; } = null!;

    private QuestController Quests => gameController.questController;

    public void Setup(QuestsItem item, QuestsVC? hub)
    {
        Quest = item.quest;
        parent = hub;
        bool isLocked = item.mainQuestConfig?.unlockLevel > gameController.progressController.level.GetValue();
        if (Quest.isChallenge)
            SetupActiveChallenge();
        else if (item.mainQuestConfig is { } step)
            SetupMainQuest(step, isLocked);
        else
            SetupSideQuest();

        portrait.Active = Quest.IsStoryStep;
        questIcon.Active = !Quest.IsStoryStep;
        lockIcon.Active = isLocked;
        claimButton.Active = Quest.IsClaimable;
        treasureButton.Active = Quest.isChallenge && item.questConfig?.targetType == QuestItemType.FindTreasure;
        compass.Active = trackButton.Active = !isLocked && !claimButton.Active;
        trackButton.Setup(Quest);

        var target = compass.Active ? compass.Show(Quest) : null;
        invalidateButton.Active = compass.Active && !Quest.isChallenge && (!Quest.IsStoryStep || target?.poiType == PoiType.Quest);
        if (invalidateButton.Active)
            invalidateIcon.Symbol = Quests.GetTrackingTarget(Quest) == null ? QuestsVC.GiveUpSymbol : QuestsVC.UnreachableSymbol;
    }

    private void SetupActiveChallenge()
    {
        var hunts = gameController.challengesController;
        slot.Look = Theme.Look("rare");
        ResourcesUtil.LoadSpriteAsync(hunts.GetHuntedCreature() == null ? hunts.mapChallengeIcon : hunts.challengeIcon, questIcon);
        titleLabel.Text = hunts.GetDescription();
        ShowNote(hunts.GetRemainingTimeText());
    }

    private void SetupMainQuest(MainQuestConfig step, bool isLocked)
    {
        slot.Look = Theme.Look(isLocked ? "common" : "legendary");
        ResourcesUtil.LoadSpriteAsync(FigurePortraits.PathOf(Quests.GetNpcOf(Quest)), portrait);
        if (isLocked)
            titleLabel.Text = Texts.Highlight("Quests/QuestsReachLevelToUnlock", $"{step.unlockLevel}");
        else
            titleLabel.Text = Quest.IsWaitingForStart ? step.gotoMessage : step.questOverviewMessage;

        if (isLocked || Quest.IsWaitingForStart)
            ShowNote(Texts.Get("Quests/QuestsMain"));
        else
            ShowProgress(Quest.back ? step.returnMessage : null, Quests.GetQuestConfig(step.targetTemplateType));
    }

    private void SetupSideQuest()
    {
        var template = Quests.GetQuestTemplate(Quest);
        long left = Math.Max(0, Quest.expireTime - gameController.playfabController.lastReceivedServerTimestamp);
        string colour = left < TimeUtil.SecondsPerDay ? "red" : "orange";
        string time = NumUtil.Left(NumUtil.FormatRemainingTimeRough(left, lowerByOne: true)).Replace(' ', UnbrokenSpace);
        slot.Look = Theme.Look("uncommon");
        ResourcesUtil.LoadSpriteAsync(SpritePath.Icon(template.icon ?? "tied-scroll", "cream", "light"), questIcon);
        titleLabel.Text = Quests.GetText(Quest, "Description");
        // A reward that is earned waits for as long as it takes.
        if (!Quest.IsClaimable)
            titleLabel.Text += $" <size=85%><color={colour}>({time})</color></size>";
        ShowProgress(Quest.back ? Texts.Get("Quests/QuestCompleted") : null, template);
    }

    private void ShowNote(string note)
    {
        noteLabel.Text = note;
        noteLabel.Active = true;
        progressNode.Active = false;
    }

    private void ShowProgress(string? reachedText, QuestConfig template)
    {
        noteLabel.Active = false;
        progressNode.Active = true;
        progressBar.Fill = Quest.Progress;
        progressBarText.Text =
            reachedText ?? $"{WhatIsCounted(template)}{StringUtil.Colon}{Quest.currentAmount.GetValue()}/{Quest.targetAmount}";
    }

    private string WhatIsCounted(QuestConfig template) =>
        template.targetType == QuestItemType.Interaction
        && gameController.interactionController.GetInteractionConfig((InteractionId)Quest.targetId) is { } interaction
            ? interaction.progressLabel
            : template.ProgressLabel;

    private void OnClaimPressed() => parent?.OnClaimQuestPressed(Quest);

    private void OnInvalidatePressed() => parent?.OnInvalidateButtonPressed(Quest);

    private void OnTreasurePressed() => parent?.OnTreasureButtonPressed();

    [Sample]
    private void StoryStep() =>
        Setup(
            new QuestsItem { quest = Quests.CreateOffer(Quests.mainQuestTemplates[0]), mainQuestConfig = Quests.mainQuestTemplates[0] },
            null
        );
}
