namespace Vornhollow.Game;

// Games that are only for show. What they change would be saved like anything else, so they never get a player's folder.
public partial class GameController
{
    private const int DemonstrationLevel = 30;

    /// <summary>A new hero begins with the level, story, bag, skills and wallet of one who has come far.</summary>
    public static bool DEMO_MODE;

    /// <summary>A finished hero who has had every hint.</summary>
    private void SkipIntroduction()
    {
        characterController.wasCharacterSetup = true;
        foreach (var hint in Enum.GetValues<TutorialId>())
            tutorialController.SetState(hint, TutorialDialogState.Completed);
    }

    /// <summary>The wallet comes last: its most health depends on all the others.</summary>
    public void LoadDemoValues()
    {
        progressController.level = new SafeInt(DemonstrationLevel - 1);
        progressController.experience = new SafeInt(progressController.GetCurrentLevel().experienceRequired);
        progressController.level = new SafeInt(DemonstrationLevel);

        var reached = questController.mainQuestTemplates.Where(step => step.unlockLevel <= DemonstrationLevel);
        questController.lastCompletedMainQuestId = reached.SkipLast(1).Last().id;
        questController.RemoveAllMainQuests();
        questController.SetActiveTrackingQuest(null);

        inventoryController.LoadDemonstrationKit();
        skillController.LoadDemoValues();
        walletController.LoadDemoValues();
    }
}
