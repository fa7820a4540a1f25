namespace Vornhollow.Game;

/// <summary>A round button of the HUD. It asks for itself whether it is there, what it shows and whether it has news.</summary>
public class HudButton : Button
{
    public Icon symbolIcon = null!;
    public Image pictureImage = null!,
        markImage = null!;
    public Widget badge = null!,
        captionPlate = null!;
    public Label captionLabel = null!;

    private string? shownPicture,
        shownMark;
    private long shownSeconds = -1;
    private Language? shownLanguage;

    public string Symbol
    {
        get => symbolIcon.Symbol;
        set => symbolIcon.Symbol = value;
    }

    /// <summary>The term of the words under it.</summary>
    public string Caption { get; set; } = "";

    public HudButtonRules Rules { get; set; } = new(Open: null);

    /// <summary>False keeps it hidden; then nothing else should promise what lies behind it.</summary>
    public bool LeadsSomewhere => Rules.Open != null;

    public void Refresh()
    {
        bool wasActive = Active;
        Active = LeadsSomewhere && (Rules.IsOffered?.Invoke() ?? true);
        if (!Active)
            return;
        if (!wasActive)
            Play("pop");

        bool hasNews = Rules.HasNews?.Invoke() ?? false;
        if (hasNews && !badge.Active)
            badge.Play("pop");
        badge.Active = hasNews;
        ShowSprite(Rules.Picture?.Invoke(), ref shownPicture, pictureImage);
        ShowSprite(Rules.Mark?.Invoke(), ref shownMark, markImage);
        symbolIcon.Active = shownPicture == null;
        RefreshCaption();
    }

    /// <summary>Does what a press does, also for other widgets that lead to the same place.</summary>
    public void Open()
    {
        GameController.Current.sfxController.PlayClick();
        Rules.Open?.Invoke();
    }

    protected override void OnClick() => Open();

    private void RefreshCaption()
    {
        long seconds = Rules.EndTime == null ? 0 : Math.Max(TimeUtil.GetTimeRemaining(Rules.EndTime(), GameController.Current), 0);
        if ((seconds, Texts.Language) == (shownSeconds, shownLanguage))
            return;
        (shownSeconds, shownLanguage) = (seconds, Texts.Language);
        captionLabel.Text =
            Rules.EndTime != null ? NumUtil.FormatRemainingTime(seconds)
            : Caption.Length > 0 ? Texts.Get(Caption)
            : "";
        captionPlate.Active = captionLabel.Text.Length > 0;
    }

    private static void ShowSprite(string? path, ref string? shown, Image image)
    {
        if (path != shown)
            ResourcesUtil.LoadSpriteAsync(shown = path, image);
    }

    [Sample]
    private void WithNews()
    {
        (Symbol, Caption, Rules) = ("scroll-unfurled", "Hud/DefaultQuests", new(Open: () => { }, HasNews: () => true));
        Refresh();
    }
}

/// <summary>What a <see cref="HudButton"/> asks, a few times a second.</summary>
/// <param name="Open">None keeps the button hidden.</param>
/// <param name="Picture">A sprite in place of the symbol.</param>
/// <param name="Mark">A small sprite in the upper left corner.</param>
/// <param name="EndTime">The server time that it counts down to.</param>
public record HudButtonRules(
    Action? Open,
    Func<bool>? IsOffered = null,
    Func<bool>? HasNews = null,
    Func<string?>? Picture = null,
    Func<string?>? Mark = null,
    Func<long>? EndTime = null
);
