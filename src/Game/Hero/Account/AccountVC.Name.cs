namespace Vornhollow.Game;

// The hero's name. It is his only once the server has agreed to it.
public partial class AccountVC
{
    private const int ShortestName = 3;

    public InputField nameField = null!;
    public Icon nameSpinner = null!;
    public Button editNameButton = null!;

    private string? nameBeingChecked;
    private bool nameChecked,
        nameRefused,
        finishesWithAnswer;

    private void RefreshName()
    {
        nameField.Text = nameBeingChecked ?? Character.playerName;
        nameSpinner.Active = nameBeingChecked != null;
        nameField.Interactable = editNameButton.Active = nameBeingChecked == null;
        ColourName();
    }

    /// <summary>The server's word is about the hero's name, and not about what is being typed in its place.</summary>
    private void ColourName()
    {
        bool isHeroName = nameField.Text != "" && nameField.Text == Character.playerName;
        nameField.Style = Theme.Text(
            isHeroName && nameChecked ? "heroNameAccepted"
            : isHeroName && nameRefused ? "heroNameRefused"
            : "heroName"
        );
    }

    private void OnNameTyped(string typed) => ColourName();

    private void OnEditNamePressed()
    {
        PlayClick("OnboardingAccountEditName");
        nameField.Focus();
    }

    private void OnNameEditingEnded(string typed)
    {
        if (nameBeingChecked != null)
            return;

        string name = StringUtil.ValidateInput(typed).Trim();
        if (typed == Character.playerName || !isVisible)
            RefreshName();
        else if (name.Length < ShortestName)
            ShowNameError(Texts.Get("Account/ErrorNameTooShort"));
        else
            CheckName(name);
    }

    /// <summary>The click on the button has often only just ended the typing, and the server has not answered yet.</summary>
    private void FinishSetupOnceNamed()
    {
        if (nameBeingChecked == null && (nameChecked || Character.playerName == ""))
        {
            FinishSetup();
            return;
        }

        finishesWithAnswer = true;
        if (nameBeingChecked != null)
            return;
        Track("OnboardingAccountNameCheckStarted");
        CheckName(Character.playerName);
    }

    private void CheckName(string name)
    {
        nameBeingChecked = name;
        nameChecked = nameRefused = false;
        RefreshName();
        gameController.playfabController.UpdatePlayerName(name, (success, error) => OnNameAnswered(name, success, error));
    }

    private void OnNameAnswered(string name, bool success, string error)
    {
        bool finishes = finishesWithAnswer;
        nameBeingChecked = null;
        nameChecked = success;
        nameRefused = !success && name == Character.playerName;
        finishesWithAnswer = false;
        if (success)
        {
            Character.playerName = name;
            gameController.Save(async: true);
            RefreshName();
            if (finishes && isVisible)
                FinishSetup();
            return;
        }

        if (finishes)
            Track("OnboardingAccountNameCheckFailed");
        ShowNameError(error);
    }

    private void ShowNameError(string message)
    {
        RefreshName();
        GeneralDialogVC.ShowErrorDialog(message, gameController);
    }
}
