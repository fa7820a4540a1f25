namespace Vornhollow.Game;

public partial class WeatherController : Controller
{
    public void LoadSaveGame(WeatherControllerSaveData? saveData)
    {
    }

    public WeatherControllerSaveData GetSaveData() => new();
}
