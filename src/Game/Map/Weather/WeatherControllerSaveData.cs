namespace Vornhollow.Game;

/// <summary>The last answer of the weather service.</summary>
public class WeatherControllerSaveData
{
    public long lastReceivedUpdate;
    public bool hasValidData;
    public long sunrise;
    public long sunset;
    public int id;
}
