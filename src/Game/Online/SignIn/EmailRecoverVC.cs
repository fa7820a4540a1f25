namespace Vornhollow.Game;

/// <summary>Asks for a letter with a new password.</summary>
public class EmailRecoverVC() : EmailFormVC("EmailRecover")
{
    public Button sendButton = null!;

    protected override Button SendButton => sendButton;

    protected override void Send(string email) =>
        Account.SendAccountRecoveryMail(
            email,
            isSent =>
            {
                EndWaiting();
                if (!isSent)
                {
                    GeneralDialogVC.ShowErrorDialog(Texts.Get("General/GeneralError"), gameController);
                    return;
                }
                string mailbox = $"<size=80%><color=orange>{Texts.QuotePath(gameController.host.Backend.Mailbox)}</color></size>";
                GeneralDialogVC.Tell(
                    gameController,
                    Texts.Get("General/Success"),
                    Texts.Get("Account/FogotSuccess", mailbox),
                    SpritePath.Icon("envelope", "gold", "goldDark"),
                    Close
                );
            }
        );
}
