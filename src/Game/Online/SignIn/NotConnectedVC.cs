namespace Vornhollow.Game;

/// <summary>Waits for the first document of the player's guild, and then opens the guild.</summary>
public class NotConnectedVC : GuildScreenVC
{
    private const double SecondsAfterFailure = 2;

    private bool fetchingLatestVersion;
    private double nextFetch;

    private double Now => gameController.Scene.Clock.RealTime;

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => CloseWithClick();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var azure = gameController.azureController;
        if (!azure.IsSocketAvailable() || !Guild.IsInGuild)
            return;
        if (azure.latestReceivedDataVersion != AzureController.NoGuildData)
        {
            Screens.PopAllViewController();
            gameController.hudVC.guildsButton.Open();
        }
        else if (!fetchingLatestVersion && Now >= nextFetch)
        {
            fetchingLatestVersion = true;
            azure.ReloadGeneral(OnAnswered);
        }
    }

    private void OnAnswered(bool success)
    {
        fetchingLatestVersion = false;
        nextFetch = Now + SecondsAfterFailure;
        if (!success)
            CheckGuildMembership();
    }
}
