namespace Vornhollow.Game;

/// <summary>What the map writes over itself: who made it, and how to get around until the player has tried it.</summary>
public class MapOverlay : GameWidget
{
    private const string KnownKey = "ControlsKnown";
    private const float SecondsToLearn = 3,
        FadeSeconds = 0.25f;

    public Label creditLabel = null!;
    public Button helpPanel = null!,
        helpButton = null!;

    private bool wantsHelp;
    private float secondsWalked;

    public void Setup()
    {
        wantsHelp = gameController.host.Store.GetNumber(KnownKey) == 0;
        helpPanel.Alpha = 0;
    }

    protected override void Update(float seconds)
    {
        if (!gameController.mapNode.Active)
            return;
        var map = gameController.mapController;
        creditLabel.Text = map.goMap.Attribution;
        if (wantsHelp && map.controls.Speed > 0 && (secondsWalked += seconds) > SecondsToLearn)
            ShowHelp(false);

        bool canWalk = map.controls.IsFree && map.controls.CanWalk && !gameController.hudVC.notInRangeBanner.Active;
        helpPanel.Alpha = Math.Clamp(helpPanel.Alpha + (wantsHelp && canWalk ? seconds : -seconds) / FadeSeconds, 0, 1);
        helpPanel.Active = helpPanel.Alpha > 0;
        helpButton.Active = canWalk && !helpPanel.Active;
    }

    private void ShowHelp(bool isWanted)
    {
        wantsHelp = isWanted;
        secondsWalked = 0;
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
