namespace Vornhollow.Game;

// The hero's name. It is his only once the server has agreed to it.
public partial class AccountVC
{
    private const int ShortestName = 3;

    public InputField nameField = null!;
    public Icon nameSpinner = null!;
    public Button editNameButton = null!;

    /// <summary>The last name that the server was asked about, if any.</summary>
    private NameCheck? nameCheck;

    private bool IsCheckingName => nameCheck is { Verdict: NameVerdict.Awaited };

    private void RefreshName()
    {
        nameField.Text = IsCheckingName ? nameCheck!.Name : Character.playerName;
        nameSpinner.Active = IsCheckingName;
        nameField.Interactable = editNameButton.Active = !IsCheckingName;
        ColourName();
    }

    /// <summary>The server's word is about the hero's name, and not about what is being typed in its place.</summary>
    private void ColourName()
    {
        bool isHeroName = nameField.Text == Character.playerName && nameField.Text == nameCheck?.Name;
        nameField.Style = Theme.Text(
            (isHeroName ? nameCheck?.Verdict : null) switch
            {
                NameVerdict.Accepted => "heroNameAccepted",
                NameVerdict.Refused => "heroNameRefused",
                _ => "heroName",
            }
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
        if (IsCheckingName)
            return;

        string name = StringUtil.ValidateInput(typed).Trim();
        if (typed == Character.playerName || !isVisible)
            RefreshName();
        else if (name.Length < ShortestName)
            ShowNameError(Texts.Get("Account/ErrorNameTooShort"), name);
        else
            CheckName(name);
    }

    /// <summary>The click on the button has often only just ended the typing, and the server has not answered yet.</summary>
    private void FinishSetupOnceNamed()
    {
        if (IsCheckingName)
            nameCheck = nameCheck! with { FinishesSetup = true };
        else if (nameCheck is { Verdict: NameVerdict.Accepted } || Character.playerName == "")
            FinishSetup();
        else
        {
            Track("OnboardingAccountNameCheckStarted");
            CheckName(Character.playerName, finishesSetup: true);
        }
    }

    private void CheckName(string name, bool finishesSetup = false)
    {
        nameCheck = new NameCheck(name, NameVerdict.Awaited, finishesSetup);
        RefreshName();
        gameController.playfabController.UpdatePlayerName(name, (success, error) => OnNameAnswered(name, success, error));
    }

    private void OnNameAnswered(string name, bool success, string error)
    {
        bool finishes = nameCheck is { FinishesSetup: true };
        nameCheck = new NameCheck(name, success ? NameVerdict.Accepted : NameVerdict.Refused);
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
        ShowNameError(error, name);
    }

    private void ShowNameError(string message, string typed)
    {
        RefreshName();
        GeneralDialogVC.Tell(gameController, Texts.Get("General/Oops"), message, then: () => HandBack(typed));
    }

    /// <summary>
    /// A new hero has no name to return to. His player changes a letter or clears the field, and does not start without a name unawares.
    /// </summary>
    private void HandBack(string typed)
    {
        if (!IsNewPlayer || !isVisible || Character.playerName != "")
            return;
        nameField.Text = typed;
        nameField.Focus();
    }

    private enum NameVerdict
    {
        Awaited,
        Accepted,
        Refused,
    }

    /// <param name="FinishesSetup">The hero is created as soon as the server accepts the name.</param>
    private sealed record NameCheck(string Name, NameVerdict Verdict, bool FinishesSetup = false);
}
