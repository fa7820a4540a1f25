namespace Vornhollow.Game;

public class WalletControllerSaveData
{
}
