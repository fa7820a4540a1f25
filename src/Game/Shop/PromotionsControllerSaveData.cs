namespace Vornhollow.Game;

public class PromotionsControllerSaveData
{
}
