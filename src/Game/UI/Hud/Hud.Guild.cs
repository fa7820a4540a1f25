namespace Vornhollow.Game;

// Where the guild button leads.
public partial class Hud
{
    private const string GuildsSwitchedOff =
        "Sorry, guilds are temporarily unavailable. They will be restored shortly, please try again later!";

    public void OnGuildButtonPressed()
    {
        var azure = gameController.azureController;
        if (!gameController.configController.featureGuildsEnabled)
        {
            GeneralDialogVC.ShowErrorDialog(GuildsSwitchedOff, gameController);
            return;
        }
        // The cover on the button says why.
        if (!gameController.progressController.AreGuildsOpen)
            return;
        if (!azure.IsSocketAvailable())
        {
            Screens.Present<NotConnectedVC>();
            return;
        }

        gameController.sfxController.PlayClick();
        if (!gameController.guildController.IsInGuild)
            Screens.Present<GuildSelectVC>();
        else if (azure.latestReceivedDataVersion == AzureController.NoGuildData)
            Screens.Present<NotConnectedVC>();
        else if (azure.latestReceivedDataVersion > GuildChallenges.GetClientSaveGameVersion())
            OfferUpdateForGuild();
        else
        {
            Screens.Present<GuildsVC>();
            azure.ReloadGeneral();
        }
    }

    private void OfferUpdateForGuild() =>
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("General/Oops"),
            Texts.Get("Hud/GuildErrorOutOfDate"),
            () => Links.Open(gameController, BuildSettings.Current.storePage),
            yes: Texts.Get("Hud/GuildErrorOutOfDateYes"),
            no: Texts.Get("Hud/GuildErrorOutOfDateNo")
        );
}
