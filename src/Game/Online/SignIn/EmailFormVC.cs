namespace Vornhollow.Game;

/// <summary>A screen that asks for an e-mail address, and perhaps a password, and sends them once both are good.</summary>
/// <param name="analyticsName">What its events begin with.</param>
public abstract class EmailFormVC(string analyticsName) : ViewController
{
    private const int ShortestPassword = 6;

    public InputField emailTextField = null!;

    private bool isWaiting;

    protected abstract Button SendButton { get; }
    protected virtual InputField? PasswordField => null;
    protected PlayFabController Account => gameController.playfabController;

    private string Email => emailTextField.Text.Trim();

    public override void OnWillAppear(bool newlyPresented) => Refresh();

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(analyticsName + "Opened");
        (StringUtil.IsValidEmail(Email) ? PasswordField ?? emailTextField : emailTextField).Focus();
    }

    public override void OnWillDisappear(bool popped)
    {
        emailTextField.EndTyping();
        PasswordField?.EndTyping();
    }

    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack()
    {
        if (!isWaiting)
            OnCloseButtonPressed();
        return true;
    }

    public override void OnCloseButtonPressed() => CloseWithClick(analyticsName + "Closed");

    protected abstract void Send(string email);

    /// <summary>The backend has answered.</summary>
    protected void EndWaiting()
    {
        isWaiting = false;
        gameController.hudVC.simpleLoadingScreenVc.Hide(Account);
    }

    protected void OnTyped(string text) => Refresh();

    /// <summary>The button, or Enter in any field.</summary>
    protected void OnSendPressed()
    {
        if (!SendButton.Enabled || isWaiting)
            return;
        Click(analyticsName + "Pressed");
        isWaiting = true;
        gameController.hudVC.simpleLoadingScreenVc.Show(Account);
        Send(Email);
    }

    private void Refresh()
    {
        bool hasEmail = Mark(emailTextField, StringUtil.IsValidEmail(Email));
        bool hasPassword =
            PasswordField is not { Text: var password } field
            || Mark(field, password.Length >= ShortestPassword && !string.IsNullOrWhiteSpace(password));
        SendButton.Enabled = hasEmail && hasPassword;

        static bool Mark(InputField field, bool isGood)
        {
            field.Style = Theme.Text(isGood || field.Text == "" ? "entry" : "wrongEntry");
            return isGood;
        }
    }
}
