namespace Vornhollow.Game;

// Leaving the game. Whatever is said about the progress here has just been tried.
public partial class GameController
{
    private GeneralDialogVC? unsavedQuestion;

    /// <summary>The window is being closed. When the game cannot be saved the player is asked first, but only once.</summary>
    public bool TryHoldBackClosing()
    {
        if (unsavedQuestion is { IsClosed: false } || !CanSave || saveWriter.TrySaveNow())
            return false;
        AskToLeaveUnsaved();
        return true;
    }

    private void AskToQuit()
    {
        analyticsController.Track("QuitScreenOpened");
        if (saveWriter.TrySaveNow())
            AskToLeave(
                Texts.Get(host.IsForShow ? "Hud/QuitDemoDescription" : "Hud/QuitDescription"),
                "Hud/QuitNo",
                "Hud/QuitYes",
                stay: null
            );
        else
            AskToLeaveUnsaved();
    }

    private void AskToLeaveUnsaved() =>
        unsavedQuestion = AskToLeave(Texts.Get("Loading/SaveFailed"), "General/Retry", "Hud/QuitWithoutSaving", stay: AskToQuit);

    private GeneralDialogVC AskToLeave(string text, string stayTerm, string leaveTerm, Action? stay) =>
        GeneralDialogVC.Present(
            this,
            Texts.Get("Hud/QuitTitle"),
            text,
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
