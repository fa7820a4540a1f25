namespace Vornhollow.Game;

// The first tab: the hunt, the story and the side quests.
public partial class QuestsVC
{
    /// <summary>What a quest's button offers, on the button and over its question: a closed road, or an end to the quest.</summary>
    public const string UnreachableSymbol = "barrier",
        GiveUpSymbol = "trash-can";

    private int? firstToClaim;

    private QuestController Quests => gameController.questController;

    public void OnClaimQuestPressed(Quest quest)
    {
        gameController.sfxController.PlayClick();
        Quests.HandIn(quest, poi: null);
        RefreshDisplay();
    }

    public void OnTreasureButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.navigationController.Replace<HuntingTreasureChallengeVC>();
    }

    /// <summary>Offers to look for another place; a side quest may also be given up.</summary>
    public void OnInvalidateButtonPressed(Quest quest)
    {
        gameController.sfxController.PlayClick();
        string yes = Texts.Get("General/Yes"),
            no = Texts.Get("General/No");
        bool isSideQuest = !quest.IsStoryStep;
        if (isSideQuest && Quests.GetTrackingTarget(quest) == null)
        {
            GeneralDialogVC
                .Present(
                    gameController,
                    Texts.Get("Quests/QuestsProblemTitle"),
                    Texts.Get("Quests/QuestsProblemDescription"),
                    yes,
                    no,
                    giveUp => Answer(quest, move: false, giveUp),
                    SpritePath.Icon(GiveUpSymbol, "gold", "goldDark")
                )
                .ConfirmInRed();
            return;
        }

        gameController.navigationController.Present<GeneralDialogVC>(dialog =>
        {
            string second = isSideQuest ? Texts.Get("Quests/QuestsUnreachableAbandon") : no;
            // The close button has a handler of its own, or it would count as the second answer and give the quest up.
            dialog.Setup(
                Texts.Get("Quests/QuestsUnreachableTitle"),
                Texts.Get("Quests/QuestsUnreachableDescription"),
                yes,
                second,
                move => Answer(quest, move, giveUp: isSideQuest && !move),
                showClose: isSideQuest,
                e2: () => { }
            );
            dialog.SetIcon(SpritePath.Icon(UnreachableSymbol, "gold", "goldDark"));
            if (isSideQuest)
                dialog.noButton.Look = Theme.Look("battle");
        });
    }

    private void Answer(Quest quest, bool move, bool giveUp)
    {
        if (giveUp)
            Quests.Abandon(quest);
        if (move)
            Quests.MoveTarget(quest);
        RefreshDisplay();
    }

    private List<ListRow> QuestRows()
    {
        Quests.CheckAndRemoveExpiredQuests();
        if ((Quests.GetActiveMainQuestConfig() ?? Quests.GetNextMainQuestConfig()) is { } nextStep)
            Quests.GetMainQuestProgressOrCreate(nextStep.id);

        List<QuestsItem> story = [],
            side = [];
        foreach (var quest in Quests.activeQuests)
        {
            if (!quest.IsStoryStep)
                side.Add(new QuestsItem { quest = quest, questConfig = Quests.GetQuestTemplate(quest) });
            else if (Quests.GetMainQuestConfig(quest.mainQuestId) is { } step)
                story.Add(new QuestsItem { quest = quest, mainQuestConfig = step });
        }

        List<ListRow> rows = [];
        firstToClaim = null;
        if (gameController.challengesController.GetTrackingQuestItem() is { } hunt)
            AddSection(
                Texts.Get(hunt.questConfig?.targetType == QuestItemType.FindTreasure ? "Quests/FindTreasure" : "Quests/HuntTitle"),
                [hunt]
            );
        if (story is [{ mainQuestConfig: { } first }, ..])
            AddSection(Texts.Get("Quests/MainTitle") + StringUtil.Comma + Texts.Get("Quests/ChapterX", $"{first.Chapter}"), story);
        if (side.Count > 0)
            AddSection(Texts.Get("Quests/SideTitle"), side);
        return rows;

        void AddSection(string title, List<QuestsItem> items)
        {
            rows.Add(Heading(title));
            foreach (var item in items)
            {
                if (item.quest.IsClaimable)
                    firstToClaim ??= rows.Count;
                rows.Add(ListRow.Of<QuestsCell>(cell => cell.Setup(item, this)));
            }
        }
    }
}
