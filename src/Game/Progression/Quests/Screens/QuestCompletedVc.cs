namespace Vornhollow.Game;

/// <summary>Somebody says thank you: for a step of the story, or for a letter.</summary>
public class QuestCompletedVc : PersonVC
{
    public Button claimButton = null!;
    public Particles confetti = null!;

    public void Setup(POI poi, Quest finished) =>
        Setup(
            poi,
            finished,
            Quests.GetNpcOf(finished),
            "Quests/QuestNpcGrateful",
            Quests.GetMainQuestConfig(finished.mainQuestId)?.endMessage.Replace("{@0}", gameController.characterController.NameInTexts)
                ?? Quests.GetText(finished, "End")
        );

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
    private void LastStep() => Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates[^1]));
}
