namespace Vornhollow.Desktop;

/// <summary>Keeps the reminders until they fall due. A program that has ended sends none.</summary>
/// <param name="show">Hears title and message.</param>
public sealed class DesktopNotifications(Action<string, string> show) : INotifications
{
    private readonly List<LocalPushNotificationData> pending = [];
    private DateTime? since;

    public void Schedule(IReadOnlyList<LocalPushNotificationData> notifications)
    {
        pending.Clear();
        pending.AddRange(notifications.OrderBy(notification => notification.durationTillTrigger));
        since = null;
    }

    /// <summary>Every frame, also while the window is minimised and the scene stands still.</summary>
    public void Update(DateTime now)
    {
        since ??= now;
        while (pending is [var next, ..] && (now - since.Value).TotalSeconds >= next.durationTillTrigger)
        {
            pending.RemoveAt(0);
            show(next.title, next.description);
        }
    }
}
