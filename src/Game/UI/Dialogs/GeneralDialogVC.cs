namespace Vornhollow.Game;

/// <summary>A message with one button or a question with two. The answer comes after it has closed; one button answers true.</summary>
public partial class GeneralDialogVC : QuestionVC
{
    public delegate void GeneralPopupClosedEventHandler(bool result);
    public delegate void GeneralPopupCloseEventHandler();

    public Label headerText = null!,
        descriptionText = null!,
        yesButtonText = null!,
        noButtonText = null!,
        otherButtonText = null!;
    public Button closeButton = null!,
        yesButton = null!,
        noButton = null!,
        otherButton = null!;
    public Image iconImage = null!,
        yesIcon = null!;

    private GeneralPopupClosedEventHandler? generalPopupClosed;
    private GeneralPopupCloseEventHandler? generalPopupClose;

    /// <param name="no">None for a message with one button.</param>
    /// <param name="e2">Hears of the close button, in place of <paramref name="e"/>.</param>
    public void Setup(
        string title,
        string description,
        string yes,
        string? no = null,
        GeneralPopupClosedEventHandler? e = null,
        bool showClose = false,
        GeneralPopupCloseEventHandler? e2 = null
    )
    {
        headerText.Text = title;
        descriptionText.Text = description;
        yesButtonText.Text = yes;
        noButtonText.Text = no ?? "";
        noButton.Active = no != null;
        closeButton.Active = showClose;
        yesButton.Keys = no == null && !showClose ? ButtonKeys.Any : ButtonKeys.Enter;
        generalPopupClosed = e;
        generalPopupClose = e2;
    }

    /// <summary>For a question whose answers both have consequences; otherwise see <see cref="Tell"/> and <see cref="Ask"/>.</summary>
    /// <param name="icon">Path of a picture above the text.</param>
    public static GeneralDialogVC Present(
        GameController gameController,
        string title,
        string description,
        string yes,
        string? no = null,
        GeneralPopupClosedEventHandler? e = null,
        string? icon = null,
        bool showClose = false
    )
    {
        return gameController.navigationController.Present<GeneralDialogVC>(dialog =>
        {
            dialog.Setup(title, description, yes, no, e, showClose);
            dialog.SetIcon(icon);
        });
    }

    /// <summary>A message with one button, "Continue" unless it is named.</summary>
    public static GeneralDialogVC Tell(
        GameController gameController,
        string title,
        string text,
        string? icon = null,
        Action? then = null,
        string? button = null
    ) => Present(gameController, title, text, button ?? Texts.Get("General/Continue"), e: _ => then?.Invoke(), icon: icon);

    /// <summary>A question where only the first answer has consequences. The answers are Yes and No unless they are named.</summary>
    public static GeneralDialogVC Ask(
        GameController gameController,
        string title,
        string question,
        Action onYes,
        string? icon = null,
        string? yes = null,
        string? no = null
    ) =>
        Present(
            gameController,
            title,
            question,
            yes ?? Texts.Get("General/Yes"),
            no ?? Texts.Get("General/No"),
            isYes =>
            {
                if (isYes)
                    onYes();
            },
            icon
        );

    /// <summary>
    /// For what destroys something or gives it up: the first answer is red, and no key gives it by accident. Let the answers name
    /// what happens: "Replace" and "Keep".
    /// </summary>
    public GeneralDialogVC ConfirmInRed()
    {
        yesButton.Look = Theme.Look("battle");
        yesButton.Keys = ButtonKeys.None;
        return this;
    }

    /// <summary>Adds what the player may have forgotten about his own things, and then wants to be confirmed in red.</summary>
    /// <param name="warning">None if all is well.</param>
    /// <param name="deed">The term of what happens to them, in place of a mere yes.</param>
    public GeneralDialogVC Warn(string? warning, string deed)
    {
        if (warning == null)
            return this;
        descriptionText.Text += $"\n\n{warning}";
        yesButtonText.Text = Texts.Get(deed);
        noButtonText.Text = Texts.Get("General/Keep");
        return ConfirmInRed();
    }

    /// <summary>A third button under the two answers. The dialog stays open behind what it leads to.</summary>
    public void OfferOtherWay(string text, Action open)
    {
        otherButton.Active = true;
        otherButtonText.Text = text;
        otherButton.Click = () =>
        {
            Click();
            open();
        };
    }

    public void SetIcon(string? sprite) => ShowSprite(sprite, iconImage);

    public void SetRightButtonIcon(string? sprite) => ShowSprite(sprite, yesIcon);

    public void OnYesPressed() => Answer(true);

    public void OnNoPressed() => Answer(false);

    public override void OnCloseButtonPressed()
    {
        Close();
        generalPopupClose?.Invoke();
    }

    private static void ShowSprite(string? sprite, Image image)
    {
        image.Active = sprite != null;
        ResourcesUtil.LoadSpriteAsync(sprite, image);
    }

    private void Answer(bool result)
    {
        CloseWithClick();
        generalPopupClosed?.Invoke(result);
    }

    [Sample]
    private void Question()
    {
        Setup(
            Texts.Get("Hud/SettlementNewDialogTitle"),
            Texts.Get("Hud/SettlementNewDialogDescription"),
            Texts.Get("Hud/SettlementNewDialogYes"),
            Texts.Get("Hud/SettlementNewDialogNo"),
            showClose: true
        );
        SetIcon(SpritePath.Icon("camping-tent", "gold", "goldDark"));
    }

    [Sample]
    private void TearingDown()
    {
        Setup(
            Texts.Get("Hud/SettlementDeleteDialogTitle"),
            Texts.Get("Hud/SettlementDeleteDialogDescription"),
            Texts.Get("Hud/SettlementDeleteDialogYes"),
            Texts.Get("Hud/SettlementDeleteDialogNo")
        );
        ConfirmInRed();
    }

    [Sample]
    private void Message() => Setup(Texts.Get("General/Oops"), Texts.Get("Trading/NotEnoughGems", "12"), Texts.Get("General/Continue"));
}
