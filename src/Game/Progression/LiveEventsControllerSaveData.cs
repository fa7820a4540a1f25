namespace Vornhollow.Game;

public class LiveEventsControllerSaveData
{
}
