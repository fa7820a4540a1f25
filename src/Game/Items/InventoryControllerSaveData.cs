namespace Vornhollow.Game;

public class InventoryControllerSaveData
{
}
