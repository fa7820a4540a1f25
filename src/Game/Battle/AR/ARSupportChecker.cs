namespace Vornhollow.Game;

/// <summary>Answers beforehand whether this device can bring a creature into the room.</summary>
public static class ARSupportChecker
{
    public static bool IsSupported(Host host)
    {
        try
        {
            return host.Tracker?.IsInstalled == true;
        }
        catch (Exception e)
        {
            // Whatever a device throws here, the fight must begin.
            Log.Info($"[AR] The tracker gave no answer: {e.Message}");
            return false;
        }
    }
}
