namespace Vornhollow.Game;

/// <summary>Brings the hero of another account to this device.</summary>
public class EmailLoginVC() : EmailFormVC("EmailLogin")
{
    public InputField pwTextField = null!;
    public Button loginButton = null!,
        pwForgotButton = null!;

    protected override Button SendButton => loginButton;
    protected override InputField PasswordField => pwTextField;

    protected override void Send(string email) =>
        Account.LoginWithEmail(
            email,
            pwTextField.Text,
            (success, error) =>
            {
                EndWaiting();
                if (success)
                    OnLoggedIn(email);
                else if (error == BackendError.AccountBanned)
                    Account.ShowAccountBannedScreen();
                else
                {
                    bool isWrong = error is BackendError.AccountNotFound or BackendError.InvalidEmailOrPassword;
                    GeneralDialogVC.Tell(
                        gameController,
                        Texts.Get("Account/Login"),
                        Texts.Get(isWrong ? "Account/LoginCredentialsIncorrect" : "General/GeneralError")
                    );
                }
            }
        );

    /// <summary>The spinner stays until the game starts anew with that account's save.</summary>
    private void OnLoggedIn(string email)
    {
        gameController.emailLinked = true;
        gameController.linkedEmail = email;
        gameController.navigationController.Find<LoginScreenVC>()?.OnNewAccountCreated(success: true, "", banned: false);
        gameController.navigationController.PopAllViewController();
        gameController.hudVC.simpleLoadingScreenVc.Show(Account);
    }

    private void OnForgotPressed()
    {
        Click("EmailForgotPressed");
        gameController.navigationController.Present<EmailRecoverVC>(recover => recover.emailTextField.Text = emailTextField.Text);
    }

    [Sample]
    private void Empty() { }

    [Sample]
    private void Filled()
    {
        emailTextField.Text = "ida@example.org";
        pwTextField.Text = "lantern";
    }
}
