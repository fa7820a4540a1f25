namespace Vornhollow.Game;

/// <summary>The way between the player's streets and the underworld. The story opens it, and every journey costs mana.</summary>
public class WorldPortal(GameController gameController)
{
    private const int OpensAfterStoryStep = 40,
        ManaCost = 25;

    public bool IsOpen() =>
        gameController.questController.lastCompletedMainQuestId >= OpensAfterStoryStep || gameController.mapController.darkTheme;

    public void Offer()
    {
        gameController.analyticsController.Track("PortalOpened");
        string question = gameController.mapController.darkTheme
            ? "Portals/PortalsOverworldConfirmDescription"
            : "Portals/PortalsUnderworldConfirmDescription";
        var dialog = ResourcesUtil.LoadGUI<RushDialogVC>(gameController);
        dialog.Setup(
            Texts.Get("Portals/PortalsPortal"),
            Texts.Get(question),
            ManaCost,
            Currency.ManaId,
            Texts.Get("Portals/PortalsTravelNow"),
            Texts.Get("General/Cancel"),
            isPaid =>
            {
                if (isPaid)
                    Travel();
            },
            AnalyticsCurrencyReason.portal_travel
        );
        gameController.navigationController.PresentViewController(dialog);
    }

    private void Travel()
    {
        gameController.monthlyChallengesController.OnPortalUsed();
        gameController.azureController.OnPortalUsed();
        gameController.analyticsController.Track("PortalPayed");
        gameController.sfxController.Play(gameController.sfxController.teleportSfx);
        gameController.hudVC.StartFade(
            (halfway, _) =>
            {
                if (!halfway)
                    return;
                gameController.statsController.OnTeleported();
                gameController.mapController.SwitchWorld();
                gameController.StartMapMusic();
                gameController.Save(async: true);
            }
        );
    }
}
