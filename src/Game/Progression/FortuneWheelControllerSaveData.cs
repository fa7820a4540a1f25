namespace Vornhollow.Game;

public class FortuneWheelControllerSaveData
{
}
