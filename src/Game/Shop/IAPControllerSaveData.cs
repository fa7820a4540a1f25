namespace Vornhollow.Game;

/// <summary>Whether the player has ever paid real money.</summary>
public class IAPControllerSaveData
{
    public bool isPayingUser;
}
