using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// The title picture that stands over everything from the first frame until the map is ready. It logs the player in,
/// waits for the land and slides away. A step that fails is offered again.
/// </summary>
public partial class LoadingScreenVC : GameWidget
{
    public const string ReadyMessage = "[LoadingScreenVC] The map is ready";

    private const float SecondsUntilRestartButton = 9,
        SlideSeconds = .5f,
        BarSpeed = 6,
        RoomForName = 320;

    private static readonly string[] smallPictures = ["title-dragon", "title-fairy", "title-bee", "title-name"];

    public Widget progressNode = null!;
    public TitlePainting painting = null!;
    public Image slider = null!;
    public Label statusLabel = null!,
        subtitleLabel = null!,
        warningLabel = null!,
        restartButtonText = null!;
    public Button restartButton = null!;

    private float targetProgressBarValue;
    private double lastProgressUpdateTime;
    private bool isWaitingForPlayer = true,
        everythingReady;
    private Language? shownLanguage;

    /// <summary>Until the very end nobody sees the map, and frames without it are far shorter.</summary>
    public bool HidesMap { get; private set; } = true;

    private double Now => gameController.Scene.Clock.RealTime;

    /// <summary>Work for the time in which the window opens.</summary>
    public static void DecodePictures(int windowHeight)
    {
        // With some to spare for a screen that shows things larger.
        Sprites.Decode("title", mostHeight: windowHeight * 4 / 3);
        foreach (string name in smallPictures)
            Sprites.Decode(name);
    }

    /// <summary>The save is loaded: the steps can begin.</summary>
    public void Begin()
    {
        // The way out of a stall must not lie under a dialog.
        restartButton.Parent!.Remove(restartButton);
        gameController.hudVC.Add(restartButton);

        gameController.adController.StartConsentFlow(() =>
        {
            isWaitingForPlayer = false;
            lastProgressUpdateTime = Now;
            progressNode.Active = true;
            Show(0, "Loading/StatusConnecting");
            LogIn();
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (shownLanguage != Texts.Language)
            ShowTexts();
        // Half a line behind a tall screen would look like a mistake.
        var screen = gameController.navigationController.GetTopMostViewController();
        painting.nameImage.Active = subtitleLabel.Active = screen == null || PlaceOf(screen).Top > RoomForName * Root!.PixelsPerUnit;
        warningLabel.Active = screen == null || PlaceOf(screen).Bottom < PlaceOf(warningLabel).Top;
        statusLabel.Alpha = screen == null || PlaceOf(screen).Bottom < PlaceOf(statusLabel).Top ? 1 : 0;
        if (Math.Abs(targetProgressBarValue - slider.Fill) > .001f)
            slider.Fill += (targetProgressBarValue - slider.Fill) * Math.Min(1, seconds * BarSpeed);

        if (isWaitingForPlayer || gameController.hudVC.lockScreen != null)
            lastProgressUpdateTime = Now;
        restartButton.Active = Now - lastProgressUpdateTime > SecondsUntilRestartButton;
    }

    private static SKRect PlaceOf(Widget widget) => widget.World.MapRect(widget.Rect);

    private void ShowTexts()
    {
        shownLanguage = Texts.Language;
        subtitleLabel.Text = Texts.Get("Loading/SubtitleLabel");
        warningLabel.Text = Texts.Get("Loading/StayAwareWarning");
        restartButtonText.Text = Texts.Get("Loading/RestartButton");
    }

    /// <summary>Guild and map load side by side; the bar follows the one that is further.</summary>
    private void Show(float progress, string? statusTerm = null)
    {
        if (statusTerm != null)
            statusLabel.Text = Texts.Get(statusTerm);
        if (progress <= targetProgressBarValue)
            return;
        targetProgressBarValue = progress;
        lastProgressUpdateTime = Now;
    }

    private void OfferRetry(string errorTerm, Action step) => GeneralDialogVC.OfferRetry(gameController, Texts.Get(errorTerm), step);

    private IEnumerator<Wait> SlideOut()
    {
        Show(.95f, "Loading/StatusFinalizing");
        gameController.OnLoadingScreenWillClose();
        HidesMap = false;
        yield return Wait.Frame; // the map's first picture is its slowest

        // Before the slide, where the pause is not seen.
        gameController.host.Graphics?.TidyUp();

        Show(1, "Loading/StatusDone");
        Log.Info(ReadyMessage);
        for (float gone = 0; gone < 1; gone += gameController.Scene.Clock.FrameSeconds / SlideSeconds)
        {
            Drift = new Vector2(0, -Rect.Height * gone * gone * (3 - 2 * gone));
            yield return Wait.Frame;
        }
        End();
    }

    private void End()
    {
        restartButton.Parent!.Remove(restartButton);
        gameController.hudVC.RemoveLoadingScreen(this);
        UnloadPictures();
        gameController.OnLoadingScreenClosed();
    }

    private void UnloadPictures()
    {
        foreach (string name in smallPictures.Append("title"))
            Sprites.Unload(name);
        gameController.host.Graphics?.Window.ReleaseUnusedMemory();
    }

    private void OnRestartButtonPressed() => gameController.RestartGame(returnToDefaultMode: isCountingTiles);

    [Sample]
    private void Loading()
    {
        progressNode.Active = true;
        Show(.6f, "Loading/StatusLoadingMap");
    }
}
