namespace Vornhollow.Game;

/// <summary>The ways on when the save cannot be loaded. Whichever is taken, the damaged text stays on the disk.</summary>
public class DamagedSaveVC : QuestionVC
{
    public Button copyButton = null!;
    public Label copyButtonValue = null!;

    private SaveCopy? goodCopy;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            goodCopy ??= SaveGameUtil.FindGoodCopy(gameController.host.Store);
        copyButton.Active = goodCopy != null;
        copyButtonValue.Text = goodCopy?.Date ?? "";
    }

    public void OnRetryPressed() => gameController.RestartGame();

    public void OnCopyPressed() => StartWith(goodCopy!.Json);

    public void OnCloudPressed()
    {
        var backend = gameController.playfabController;
        var spinner = gameController.hudVC.simpleLoadingScreenVc;
        spinner.Show(this);
        backend.LoginReturningUserNative(error =>
        {
            if (error == null)
                backend.RestoreFromCloud(() => Fail("Loading/NoCloudCopy"), _ => Fail("Account/ConnectionError"));
            else
                Fail("Account/ConnectionError");
        });

        void Fail(string term)
        {
            spinner.Hide(this);
            GeneralDialogVC.ShowErrorDialog(Texts.Get(term), gameController);
        }
    }

    public void OnNewGamePressed() =>
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Onboarding/NewTitle"),
                Texts.Get("Loading/NewGameQuestion"),
                () =>
                {
                    gameController.playfabController.IsNewHeroWanted = true;
                    StartWith("");
                },
                yes: Texts.Get("Settings/ResetConfirm2Button"),
                no: Texts.Get("General/Back")
            )
            .ConfirmInRed();

    /// <summary>The cloud's copy may be further than this one, and must not be written over unasked.</summary>
    private void StartWith(string json)
    {
        gameController.playfabController.ForgetCloudCopy();
        gameController.RestartWithSave(json);
    }

    [Sample]
    private void WithCopy() => goodCopy = SaveCopy.From(gameController.GatherSaveGame().ToJson());
}
