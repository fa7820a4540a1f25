namespace Vornhollow.Game;

public enum AnalyticsParameterName { level = 6 }

public partial class AnalyticsController
{
    public void Track(string eventName, AnalyticsParameterName parameter, int value) { }
    public void TrackLevelUp(int level) { }
}
