namespace Vornhollow.Game;

public class AbilityControllerSaveData
{
}
