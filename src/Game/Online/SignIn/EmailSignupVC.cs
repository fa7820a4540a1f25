namespace Vornhollow.Game;

/// <summary>Gives the player's account an address and a password, with which he finds it again.</summary>
public class EmailSignupVC() : EmailFormVC("EmailSignup")
{
    public InputField pwTextField = null!;
    public Button signupButton = null!;
    public Label purposeLabel = null!;

    protected override Button SendButton => signupButton;
    protected override InputField PasswordField => pwTextField;

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        purposeLabel.Text = Texts.Get(Account.AddressKeepsHeroSafe ? "Settings/ConnectStatusNone" : "Account/AddressHere");
    }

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
                        Account.AddressKeepsHeroSafe
                            ? Texts.Get("Account/LinkSuccess")
                            : $"{Texts.Get("Account/AddressHere")}\n\n{Account.GetSafetyText()}",
                        SpritePath.Icon("checked-shield", "gold", "goldDark"),
                        () => OnLinked(email)
                    );
                else if (error is BackendError.InvalidEmailAddress or BackendError.EmailAddressNotAvailable)
                    GeneralDialogVC.Ask(
                        gameController,
                        title,
                        Texts.Get("Account/EmailAlreadyInUse"),
                        () => gameController.navigationController.Replace<EmailLoginVC>(login => login.emailTextField.Text = email),
                        yes: Texts.Get("Onboarding/LoginToExistingAccount"),
                        no: Texts.Get("General/Back")
                    );
                else
                    GeneralDialogVC.Tell(
                        gameController,
                        title,
                        Texts.Get(error == BackendError.InvalidPassword ? "Account/PasswordTooShort" : "General/GeneralError")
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
