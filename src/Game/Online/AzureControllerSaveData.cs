namespace Vornhollow.Game;

public class AzureControllerSaveData
{
}
