namespace Vornhollow.Game;

/// <summary>The device's way to tell the player something while he is not looking at the game.</summary>
public interface INotifications
{
    /// <summary>In place of all that are pending. Their delays count from now.</summary>
    void Schedule(IReadOnlyList<LocalPushNotificationData> notifications);
}

/// <summary>One reminder. Two that say the same at nearly the same time are the same one.</summary>
/// <param name="durationTillTrigger">Seconds.</param>
public sealed record LocalPushNotificationData(int id, string title, string description, int durationTillTrigger)
{
    private const int SecondsStillTheSame = 10;

    public bool Equals(LocalPushNotificationData? other) =>
        (title, description) == (other?.title, other?.description)
        && Math.Abs((long)durationTillTrigger - other!.durationTillTrigger) <= SecondsStillTheSame;

    public override int GetHashCode() => HashCode.Combine(title, description);
}
