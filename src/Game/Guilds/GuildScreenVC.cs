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
                    Block(
                        Guild.HasLostGuild(),
                        isLost =>
                        {
                            if (isLost)
                                TellOfLostGuild();
                            else
                                Refuse(refusal);
                        }
                    );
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
    /// <param name="first">Comes before the news, which takes the place of whatever it shows.</param>
    protected void CheckGuildMembership(Action? first = null) =>
        Guild.Ask(
            Guild.HasLostGuild(),
            isLost =>
            {
                first?.Invoke();
                if (isLost && !IsClosed)
                    TellOfLostGuild();
            }
        );

    /// <summary>To a removed player the guild's chat is only silent: his next message is the first to tell.</summary>
    protected void SendToGuild(string text, Action<bool> ended) =>
        gameController.azureController.SendChatMessage(
            text,
            success =>
            {
                if (success)
                    ended(true);
                else
                    CheckGuildMembership(first: () => ended(false));
            }
        );

    protected void Refuse(string term, string title = "General/Oops") =>
        GeneralDialogVC.ShowErrorDialog(Texts.Get(title), Texts.Get(term), gameController);

    private void TellOfLostGuild()
    {
        Screens.PopAllViewController();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("Hud/DefaultGuilds"),
            Texts.Get("Guilds/GuildLost"),
            SpritePath.Icon("vertical-banner", "gold", "goldDark")
        );
    }
}
