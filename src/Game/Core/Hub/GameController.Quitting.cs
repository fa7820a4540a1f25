namespace Vornhollow.Game;

// Leaving the game. Whatever is said about the progress here has just been tried.
public partial class GameController
{
    private GeneralDialogVC? leaveQuestion;

    /// <summary>The window is being closed. Whoever would lose a fight or his progress by it is asked first, but only once.</summary>
    public bool TryHoldBackClosing()
    {
        // During a fade a fight has not begun, or is paid already.
        bool isFighting = battleNode.Active && !hudVC.fadeTransition.transitioning;
        if (leaveQuestion is { IsClosed: false } || !CanSave || !isFighting && saveWriter.TrySaveNow())
            return false;
        AskToQuit();
        return true;
    }

    private void AskToQuit()
    {
        analyticsController.Track("QuitScreenOpened");
        if (!saveWriter.TrySaveNow())
            AskToLeave("Loading/SaveFailed", "General/Retry", "Hud/QuitWithoutSaving", stay: AskToQuit);
        else if (battleNode.Active)
            AskToLeave("Hud/QuitFightDescription", "Hud/BattleDialogLeaveNo", "Hud/QuitYes", stay: null);
        else
            AskToLeave(host.IsForShow ? "Hud/QuitDemoDescription" : "Hud/QuitDescription", "Hud/QuitNo", "Hud/QuitYes", stay: null);
    }

    private void AskToLeave(string textTerm, string stayTerm, string leaveTerm, Action? stay) =>
        leaveQuestion = GeneralDialogVC.Present(
            this,
            Texts.Get("Hud/QuitTitle"),
            Texts.Get(textTerm),
            Texts.Get(stayTerm),
            Texts.Get(leaveTerm),
            stays =>
            {
                if (stays)
                {
                    stay?.Invoke();
                    return;
                }
                analyticsController.Track("QuitScreenYesPressed");
                Scene.Quit();
            },
            showClose: stay != null
        );
}
