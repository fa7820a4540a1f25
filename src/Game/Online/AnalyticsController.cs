namespace Vornhollow.Game;

public partial class AnalyticsController : Controller
{
    public void Track(string eventName)
    {
    }

    public void TrackScreenView(string name)
    {
    }
}
