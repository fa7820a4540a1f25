namespace Vornhollow.Game;

/// <summary>Gives the player's account an address and a password, with which he finds it again.</summary>
public class EmailSignupVC() : EmailFormVC("EmailSignup")
{
    public InputField pwTextField = null!;
    public Button signupButton = null!;

    protected override Button SendButton => signupButton;
    protected override InputField PasswordField => pwTextField;

    protected override void Send(string email) =>
        Account.RegisterWithEmail(
            email,
            pwTextField.Text,
            (success, error) =>
            {
                EndWaiting();
                string title = Texts.Get("Account/Signup");
                if (success)
                    GeneralDialogVC.Tell(
                        gameController,
                        title,
                        Texts.Get("Account/LinkSuccess"),
                        SpritePath.Icon("checked-shield", "gold", "goldDark"),
                        () => OnLinked(email)
                    );
                else
                    GeneralDialogVC.Tell(
                        gameController,
                        title,
                        Texts.Get(
                            error switch
                            {
                                BackendError.InvalidEmailAddress or BackendError.EmailAddressNotAvailable => "Account/EmailAlreadyInUse",
                                BackendError.InvalidPassword => "Account/PasswordTooShort",
                                _ => "General/GeneralError",
                            }
                        )
                    );
            }
        );

    private void OnLinked(string email)
    {
        gameController.emailLinked = true;
        gameController.linkedEmail = email;
        Close();
        gameController.navigationController.Find<SettingsVC>()?.OnAccountLinkedToEmail();
    }

    [Sample]
    private void PasswordTooShort()
    {
        emailTextField.Text = "ida@example.org";
        pwTextField.Text = "owl";
    }
}
