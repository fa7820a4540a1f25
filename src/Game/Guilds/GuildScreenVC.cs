namespace Vornhollow.Game;

/// <summary>What the screens of the guilds have in common: they wait for the backend, and say so when it refuses.</summary>
public abstract class GuildScreenVC : ViewController
{
    protected GuildController Guild => gameController.guildController;
    protected NavigationController Screens => gameController.navigationController;

    /// <summary>Covers everything until the errand has ended.</summary>
    /// <param name="errand">Answers the term that says why it failed, or none.</param>
    /// <param name="done">Only called while this screen is still open.</param>
    protected void Await(Task<string?> errand, Action done) =>
        Block(
            errand,
            refusal =>
            {
                if (refusal == null)
                    done();
                else
                    Refuse(refusal);
            }
        );

    protected void Block<T>(Task<T> call, Action<T> answered)
    {
        var cover = gameController.hudVC.simpleLoadingScreenVc;
        cover.Show();
        Guild.Ask(
            call,
            answer =>
            {
                cover.Hide();
                if (!IsClosed)
                    answered(answer);
            }
        );
    }

    /// <summary>The player has a guild now: its screen takes the place of all that led there.</summary>
    protected void EnterGuild()
    {
        gameController.sfxController.PlaySuccess();
        Screens.Replace<GuildsVC>();
        Screens.Find<GuildSelectVC>()?.Close();
    }

    protected void Refuse(string term, string title = "General/Oops") =>
        GeneralDialogVC.ShowErrorDialog(Texts.Get(title), Texts.Get(term), gameController);

    protected void TrackOpening(bool newlyPresented, string analyticsEvent)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(analyticsEvent);
    }
}
