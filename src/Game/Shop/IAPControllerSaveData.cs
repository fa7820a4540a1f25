namespace Vornhollow.Game;

public class IAPControllerSaveData
{
    public bool isPayingUser;
}
