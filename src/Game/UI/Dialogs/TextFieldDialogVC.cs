namespace Vornhollow.Game;

/// <summary>Asks for a name or a code.</summary>
public class TextFieldDialogVC : QuestionVC
{
    public delegate void TextFieldPopupClosedEventHandler(bool result, string inputField, bool delete);

    public Label headerText = null!,
        descriptionText = null!,
        backButtonText = null!,
        continueButtonText = null!;
    public InputField inputField = null!;
    public Button deleteButton = null!,
        continueButton = null!;

    private string? tooShortMessage;
    private TextFieldPopupClosedEventHandler? textFieldPopupClosed;

    /// <summary>A dialog that asks for one certain word lowers this to its length: "delete" has two letters in Chinese.</summary>
    public int ShortestText { get; set; } = 3;

    /// <param name="tooShortMessage">Shown for fewer than <see cref="ShortestText"/> letters; without it one is enough.</param>
    public void Setup(
        string title,
        string description,
        string confirm,
        string back,
        string placeholder,
        int characterLimit,
        string? tooShortMessage,
        TextFieldPopupClosedEventHandler? e,
        bool allowDelete = false
    )
    {
        headerText.Text = title;
        descriptionText.Text = description;
        continueButtonText.Text = confirm;
        backButtonText.Text = back;
        inputField.Placeholder = placeholder;
        inputField.Limit = characterLimit;
        deleteButton.Active = allowDelete;
        this.tooShortMessage = tooShortMessage;
        textFieldPopupClosed = e;
        OnInputValueChanged(inputField.Text);
    }

    public override void OnAppeared(bool newlyPresented) => inputField.Focus();

    public void OnInputValueChanged(string text) => continueButton.Enabled = text.Length > 0;

    public void OnContinuePressed()
    {
        inputField.Commit();
        string text = inputField.Text;
        if (string.IsNullOrEmpty(tooShortMessage) || text.Length >= ShortestText)
        {
            Answer(true, text, delete: false);
            return;
        }
        gameController.sfxController.PlayClick();
        GeneralDialogVC.ShowErrorDialog(tooShortMessage, gameController);
    }

    public void OnBackPressed() => Answer(false, "", delete: false);

    public void OnDeletePressed() => Answer(false, "", delete: true);

    private void OnEnterPressed()
    {
        if (continueButton.Enabled)
            OnContinuePressed();
    }

    private void Answer(bool result, string text, bool delete)
    {
        CloseWithClick();
        textFieldPopupClosed?.Invoke(result, text, delete);
    }

    [Sample]
    private void Naming() =>
        Setup(
            Texts.Get("Hud/SettlementNewDialogTitle"),
            Texts.Get("Hud/SettlementNewDialogDescription"),
            Texts.Get("General/Continue"),
            Texts.Get("General/Back"),
            Texts.Get("Streets/Name007"),
            24,
            null,
            null,
            allowDelete: true
        );
}
