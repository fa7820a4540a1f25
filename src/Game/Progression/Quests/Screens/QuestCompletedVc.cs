namespace Vornhollow.Game;

/// <summary>Somebody says thank you: for a step of the story, or for a letter.</summary>
public class QuestCompletedVc : PersonVC
{
    public Button claimButton = null!;
    public Particles confetti = null!;
    public Label nextStepLabel = null!;

    public void Setup(POI poi, Quest finished)
    {
        Setup(
            poi,
            finished,
            Quests.GetNpcOf(finished),
            "Quests/QuestNpcGrateful",
            Quests.GetMainQuestConfig(finished.mainQuestId)?.endMessage.Replace("{@0}", gameController.characterController.NameInTexts)
                ?? Quests.GetText(finished, "End")
        );
        // The arrow goes out with this step, so here is the place to say where the story goes on.
        var next = finished.IsStoryStep ? Quests.GetStepAfter(finished.mainQuestId) : null;
        nextStepLabel.Active = next != null;
        nextStepLabel.Text = next == null ? "" : Quests.DescribeWait(next);
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("QuestCompletedScreenOpened");
        gameController.sfxController.PlayStinger("QuestDone");
        confetti.Burst();
    }

    public override bool CanBeClosedByBackground() => false;

    public void OnClaimRewardButtonPressed()
    {
        CloseWithClick();
        Quests.HandIn(quest, poi);
    }

    [Sample]
    private void FirstStep() => Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates[0]));

    [Sample]
    private void LongestStep() =>
        Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates.SkipLast(1).MaxBy(step => step.endMessage.Length)!));

    [Sample]
    private void LastStep() => Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates[^1]));
}
