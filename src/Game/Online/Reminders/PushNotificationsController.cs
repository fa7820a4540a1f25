namespace Vornhollow.Game;

/// <summary>Tells the backend under which token it could reach this device. The stand-in keeps it and pushes nothing.</summary>
public class PushNotificationsController : Controller
{
    private const string TokenKey = "PushToken",
        DateKey = "PushTokenDateTicks";
    private const long TicksBetweenRegistrations = 3 * TimeSpan.TicksPerDay;

    /// <summary>One attempt; a token that was registered lately is not sent again.</summary>
    public void Initialize()
    {
        var host = gameController.host;
        string token = host.Phone.PushToken;
        if (
            token == host.Store.GetText(TokenKey)
            && Scene.Clock.DeviceTime.Ticks - host.Store.GetNumber(DateKey) < TicksBetweenRegistrations
        )
            return;
        this.Ask(
            host.Backend.AndroidDevicePushNotificationRegistration(
                token,
                sendConfirmation: true,
                "Push notifications registered successfully"
            ),
            () =>
            {
                host.Store.Set(TokenKey, token);
                host.Store.Set(DateKey, Scene.Clock.DeviceTime.Ticks);
                gameController.FlushStore();
            },
            failed: _ => { }
        );
    }
}
