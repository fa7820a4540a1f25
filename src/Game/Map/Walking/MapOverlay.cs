namespace Vornhollow.Game;

/// <summary>What the map writes over itself: who made it, and how to get around until the player has tried it.</summary>
public class MapOverlay : GameWidget
{
    private const string KnownKey = "ControlsKnown";

    /// <summary>A few steps say nothing of running: who only walks has half a minute to read of it.</summary>
    private const float MetresToLearn = 40;

    private const float FadeSeconds = 0.25f;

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
