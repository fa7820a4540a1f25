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

    protected void Block<T>(Task<T> call, Action<T> answered) =>
        Guild.Ask(
            call,
            gameController.hudVC.simpleLoadingScreenVc.ShowUntil<T>(answer =>
            {
                if (!IsClosed)
                    answered(answer);
            })
        );

    /// <summary>The player has a guild now: its screen takes the place of all that led there.</summary>
    protected void EnterGuild()
    {
        gameController.sfxController.PlaySuccess();
        Screens.Replace<GuildsVC>();
        Screens.Find<GuildSelectVC>()?.Close();
    }

    /// <summary>A guild stops answering somebody whom it has removed. He is told so, and its screens close.</summary>
    protected void CheckGuildMembership() =>
        Guild.Ask(
            Guild.HasLostGuild(),
            isLost =>
            {
                if (!isLost || IsClosed)
                    return;
                Screens.PopAllViewController();
                GeneralDialogVC.Tell(
                    gameController,
                    Texts.Get("Hud/DefaultGuilds"),
                    Texts.Get("Guilds/GuildLost"),
                    SpritePath.Icon("vertical-banner", "gold", "goldDark")
                );
            }
        );

    protected void Refuse(string term, string title = "General/Oops") =>
        GeneralDialogVC.ShowErrorDialog(Texts.Get(title), Texts.Get(term), gameController);
}
