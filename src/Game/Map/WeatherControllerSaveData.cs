namespace Vornhollow.Game;

public class WeatherControllerSaveData
{
}
