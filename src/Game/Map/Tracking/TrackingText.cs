namespace Vornhollow.Game;

/// <summary>The words for creature tracking and its time.</summary>
public static class TrackingText
{
    public static string Get(string key, params object[] values) => CompanionText.Numbered("CreatureTracking/", key, values);
}
