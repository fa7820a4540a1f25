namespace Vornhollow.Game;

/// <summary>What the location service knows at this moment, and a way to start it anew.</summary>
public class TechInfoVC : ViewController
{
    private const string Plain = "#DDC6AB",
        Trouble = "#FF7A6B",
        Nothing = "-";

    public Label infoLabel = null!;
    public Button restartButton = null!;

    public override void OnWillAppear(bool newlyPresented) => Refresh();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "TechInfoOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("TechInfoClosed");

    protected override void Update(float seconds)
    {
        Refresh();
        base.Update(seconds);
    }

    private static string Line(string term, string value, bool isGood = true) =>
        $"<color=orange>{StringUtil.Caption("Settings/Gps" + term)}</color><color={(isGood ? Plain : Trouble)}>{value}</color>";

    /// <summary>The mark keeps the minus in front of its number where the text runs to the left.</summary>
    private static string Degrees(double value) => value == 0 ? Nothing : $"\u200E{(float)value}";

    private void Refresh()
    {
        var service = gameController.host.Location;
        int metres = (int)((service.HorizontalAccuracy + service.VerticalAccuracy) / 2);
        infoLabel.Text = string.Join(
            '\n',
            Line(
                "Status",
                Texts.Get($"Settings/Gps{service.Status}"),
                service.Status is LocationStatus.Initializing or LocationStatus.Running
            ),
            Line(
                "Permission",
                Texts.Get(service.IsEnabledByUser ? "Settings/GpsGranted" : "Settings/GpsNotGranted"),
                service.IsEnabledByUser
            ),
            Line("Accuracy", metres == 0 ? Nothing : NumUtil.FormatDistance(metres, gameController)),
            Line("Latitude", Degrees(service.LastFix.Latitude)),
            Line("Longitude", Degrees(service.LastFix.Longitude)),
            Line(
                "LastUpdate",
                service.LastFixTime == 0
                    ? Nothing
                    : NumUtil.FormatRemainingTime(Math.Abs(TimeUtil.GetLocalUnixTime() - service.LastFixTime))
            )
        );
    }

    private void OnRestartServiceButtonPressed()
    {
        Click("TechInfoRestartGPS");
        gameController.hudVC.simpleLoadingScreenVc.Show(gameController.settingsController);
        gameController.settingsController.UpdateSensorsMode();
    }

    [Sample]
    private void Running()
    {
        gameController.host.Phone.PlaceAt(53.3382, -6.2591);
        gameController.host.Location.Start(25);
    }

    [Sample]
    private void Stopped() { }
}
