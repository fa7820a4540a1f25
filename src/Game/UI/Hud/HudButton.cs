namespace Vornhollow.Game;

/// <summary>A round button of the HUD. It asks for itself whether it is there, what it shows and whether it has news.</summary>
public class HudButton : Button
{
    private const int LongestCountdown = 7;
    private const char FirstWideLetter = '\u2E80';

    /// <summary>Where the badges sit, from the middle of the upper edge: three along the rim, two above them.</summary>
    private static readonly Vector2[] badgePlaces = [new(31, -13), new(0, -1), new(-31, -13), new(17, 27), new(-17, 27)];

    public Icon symbolIcon = null!;
    public Image pictureImage = null!,
        groundImage = null!,
        markImage = null!;
    public Widget badge = null!,
        captionPlate = null!,
        lockedNode = null!;
    public Label captionLabel = null!,
        lockedLabel = null!;

    private readonly List<HudMark> marks = [];
    private string? shownPicture,
        shownGround,
        shownMark;
    private long shownSeconds = -1;
    private (int Owned, int Total)? shownTally;
    private int? shownLevel;
    private Language? shownLanguage;

    public string Symbol
    {
        get => symbolIcon.Symbol;
        set => symbolIcon.Symbol = value;
    }

    /// <summary>The term of the words under it.</summary>
    public string Caption { get; set; } = "";

    /// <summary>In a column the words may stand out, and so stay readable when many buttons make all of them small.</summary>
    public bool HasRoomAtItsSides
    {
        set
        {
            const float Overhang = 14,
                LargeWords = 27;
            captionPlate.SetLeft(value ? -Overhang : 0);
            captionPlate.SetRight(value ? -Overhang : 0);
            captionLabel.TextSize = value ? LargeWords : 0;
        }
    }

    /// <summary>Whether there is a reason to show it, even if it finds no room.</summary>
    public bool IsOffered { get; private set; }

    /// <summary>Put away for want of room.</summary>
    public bool IsFolded
    {
        get;
        set
        {
            if (Assign(ref field, value))
                Refresh();
        }
    }

    public HudButtonRules Rules { get; set; } = new(Open: () => { }, IsOffered: () => false);

    /// <summary>Answers how many of the bar's widgets are there now.</summary>
    public static int RefreshAllIn(Widget bar)
    {
        int shown = 0;
        for (int i = 0; i < bar.Children.Count; i++)
        {
            (bar.Children[i] as HudButton)?.Refresh();
            if (bar.Children[i].Active)
                shown++;
        }
        return shown;
    }

    /// <summary>Whether the mark with this symbol can be seen.</summary>
    public bool ShowsMark(string symbol) => marks.Exists(mark => mark.Active && mark.symbolIcon.Symbol == symbol);

    public void Refresh()
    {
        bool wasActive = Active;
        IsOffered = Rules.IsOffered?.Invoke() ?? true;
        Active = IsOffered && !IsFolded;
        if (!Active)
            return;
        if (!wasActive)
            Play("pop");

        RefreshBadges();
        string? lockedTerm = Rules.LockedTerm?.Invoke();
        lockedNode.Active = lockedTerm != null;
        if (lockedTerm != null)
            lockedLabel.Text = Texts.Get(lockedTerm);
        ShowSprite(Rules.Ground?.Invoke(), ref shownGround, groundImage);
        ShowSprite(Rules.Picture?.Invoke(), ref shownPicture, pictureImage);
        ShowSprite(Rules.Mark?.Invoke(), ref shownMark, markImage);
        symbolIcon.Active = shownPicture == null;
        RefreshCaption();
    }

    /// <summary>Does what a press does, also for other widgets that lead to the same place.</summary>
    public void Open()
    {
        if (!Rules.IsSilent)
            GameController.Current.sfxController.PlayClick();
        Rules.Open();
    }

    protected override void OnClick() => Open();

    private void RefreshBadges()
    {
        ShowBadge(badge, Rules.HasNews?.Invoke() ?? false);
        int taken = badge.Active ? 1 : 0;
        for (int i = 0; i < Rules.Marks?.Length; i++)
        {
            if (i == marks.Count)
                AddMark();
            marks[i].symbolIcon.Symbol = Rules.Marks[i].Symbol;
            ShowBadge(marks[i], Rules.Marks[i].IsShown());
            if (marks[i].Active)
                marks[i].AnchoredPosition = badgePlaces[taken++];
        }
    }

    private void AddMark()
    {
        var mark = ScreenLoader.Load<HudMark>();
        mark.At = Anchor.Top;
        mark.Pivot = new Vector2(.5f);
        mark.Active = false;
        marks.Add(mark);
        Add(mark);
    }

    private static void ShowBadge(Widget badge, bool isShown)
    {
        if (isShown && !badge.Active)
            badge.Play("pop");
        badge.Active = isShown;
    }

    private void RefreshCaption()
    {
        long seconds = Rules.EndTime == null ? 0 : Math.Max(TimeUtil.GetTimeRemaining(Rules.EndTime(), GameController.Current), 0);
        var tally = Rules.Tally?.Invoke();
        int? level = Rules.Level?.Invoke();
        if ((seconds, tally, level, Texts.Language) == (shownSeconds, shownTally, shownLevel, shownLanguage))
            return;
        shownSeconds = seconds;
        shownTally = tally;
        shownLevel = level;
        shownLanguage = Texts.Language;
        captionLabel.Text =
            Rules.EndTime != null ? FormatCountdown(seconds)
            : tally is var (owned, total) ? $"{owned}/{total}"
            : level != null ? Texts.Get("Hud/LevelX", $"{level}")
            : Caption.Length > 0 ? Texts.Get(Caption)
            : "";
        captionPlate.Active = captionLabel.Text.Length > 0;
        if (Parent is { Flow: Flow.Row })
            MakeRoomForWords();
    }

    /// <summary>All words of a bar are written in one size: a long one moves the buttons apart.</summary>
    private void MakeRoomForWords()
    {
        const float Rim = 4;
        SideRoom = MathF.Max(0, (captionLabel.PreferredSize().X - SizeDelta.X) / 2);
        captionPlate.SetLeft(-SideRoom - Rim);
        captionPlate.SetRight(-SideRoom - Rim);
    }

    /// <summary>
    /// Some languages spell out the units or have wide letters for them, which is too long here: they get a clock, or whole days.
    /// </summary>
    private static string FormatCountdown(long seconds)
    {
        string text = NumUtil.FormatRemainingTime(seconds);
        int width = text.Sum(letter => letter < FirstWideLetter ? 1 : 2);
        return width <= LongestCountdown ? text
            : seconds < TimeUtil.SecondsPerDay ? NumUtil.FormatRemainingTimeBasic(seconds)
            : NumUtil.FormatRemainingTimeRough(seconds);
    }

    private static void ShowSprite(string? path, ref string? shown, Image image)
    {
        if (path != shown)
            ResourcesUtil.LoadSpriteAsync(shown = path, image);
    }

    [Sample]
    private void WithNews()
    {
        Symbol = "scroll-unfurled";
        Caption = "Hud/DefaultQuests";
        Rules = new(Open: () => { }, HasNews: () => true);
        Refresh();
    }
}

/// <summary>What a <see cref="HudButton"/> asks, a few times a second.</summary>
/// <param name="Picture">A sprite in place of the symbol.</param>
/// <param name="Mark">A small sprite in the upper left corner.</param>
/// <param name="EndTime">The server time that it counts down to.</param>
/// <param name="Marks">Badges with symbols of their own; five at most, that of <paramref name="HasNews"/> included.</param>
/// <param name="LockedTerm">The words on the cover that lies over a locked button; none while it is open.</param>
/// <param name="Ground">A sprite behind the picture.</param>
/// <param name="IsSilent">A press sounds no click.</param>
/// <param name="Tally">So many of so many, in place of the words under it.</param>
/// <param name="Level">The level that it waits for, if any, in place of the words under it.</param>
public record HudButtonRules(
    Action Open,
    Func<bool>? IsOffered = null,
    Func<bool>? HasNews = null,
    Func<string?>? Picture = null,
    Func<string?>? Mark = null,
    Func<long>? EndTime = null,
    HudMarkRule[]? Marks = null,
    Func<string?>? LockedTerm = null,
    Func<string?>? Ground = null,
    bool IsSilent = false,
    Func<(int, int)>? Tally = null,
    Func<int?>? Level = null
);
