namespace Vornhollow.Game;

/// <summary>Somebody asks for help: with a side quest, or with the next step of the story.</summary>
public class QuestStartVC : PersonVC
{
    public Button startButton = null!;

    public void Setup(POI poi, Quest offer) =>
        Setup(
            poi,
            offer,
            gameController.npcController.GetNpc(offer.senderNpcId),
            "Quests/QuestNewNeedsHelp",
            Quests.GetMainQuestConfig(offer.mainQuestId)?.startMessage ?? Quests.GetText(offer, "Start")
        );

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("QuestStartScreenOpened");
        gameController.tutorialController.TriggerId(TutorialId.StrangerVc);
    }

    public void OnStartQuestButtonPressed()
    {
        CloseWithClick("QuestStartPressed");
        Quests.Accept(quest, poi);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("QuestStartScreenClosed");

    [Sample]
    private void FirstStep() => Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates[0]));

    [Sample]
    private void LongestStep() => Setup(new POI(), Quests.CreateOffer(Quests.mainQuestTemplates.MaxBy(step => step.startMessage.Length)!));

    [Sample]
    private void Child() =>
        Setup(
            new POI(),
            Quests.CreateOffer(new POI(), gameController.npcController.GetNpc(7), Quests.GetQuestConfig(QuestItemType.KillEnemy))!
        );
}
