namespace Vornhollow.Game;

public class IAPControllerSaveData
{
}
