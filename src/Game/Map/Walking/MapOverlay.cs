namespace Vornhollow.Game;

/// <summary>What the map writes over itself: who made it, and how to get around until the player has tried it.</summary>
public class MapOverlay : GameWidget
{
    private const string KnownKey = "ControlsKnown";

    /// <summary>A few steps say nothing of running: who only walks has half a minute to read of it.</summary>
    private const float MetresToLearn = 40;

    private const float FadeSeconds = 0.25f;

    /// <summary>From here on there is room for the keys beside the main buttons.</summary>
    private const float WideFrom = 1850;

    public Label creditLabel = null!,
        screenLabel = null!;
    public Button helpPanel = null!,
        helpButton = null!;

    private bool wantsHelp;
    private float metresWalked;

    public void Setup()
    {
        wantsHelp = gameController.host.Store.GetNumber(KnownKey) == 0;
        helpPanel.Alpha = 0;
        // There F11 belongs to the system.
        if (OperatingSystem.IsMacOS())
            screenLabel.Text = screenLabel.Text.Replace("F11", "Option+Enter");
    }

    protected override void Update(float seconds)
    {
        if (!gameController.mapNode.Active)
            return;
        var map = gameController.mapController;
        creditLabel.Text = map.goMap.Attribution;
        if (wantsHelp && (metresWalked += map.controls.Speed * seconds) > MetresToLearn)
            ShowHelp(false);

        bool canWalk = map.controls.IsFree && map.controls.CanWalk && !gameController.hudVC.notInRangeBanner.Active;
        helpPanel.Alpha = Math.Clamp(helpPanel.Alpha + (wantsHelp && canWalk ? seconds : -seconds) / FadeSeconds, 0, 1);
        helpPanel.Active = helpPanel.Alpha > 0;
        // What stands just below the hero is often the first creature that a new player wants to see.
        bool isWide = Rect.Width > WideFrom;
        helpPanel.AnchoredPosition = isWide ? new(-610, 28) : new(8, 186);
        // It stands where the panel will, so that a second click closes it.
        helpButton.AnchoredPosition = isWide ? new(-470, 60) : new(0, 176);
        helpButton.Active = canWalk && !helpPanel.Active;
    }

    private void ShowHelp(bool isWanted)
    {
        wantsHelp = isWanted;
        metresWalked = 0;
        gameController.host.Store.Set(KnownKey, 1);
    }

    private void OnHelpPressed()
    {
        gameController.sfxController.PlayClick();
        ShowHelp(!wantsHelp);
    }

    [Sample]
    private void ForANewPlayer() => (creditLabel.Text, helpButton.Active) = (WorldMap.FileTiles.MapMakers, false);
}
