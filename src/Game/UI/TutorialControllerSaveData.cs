namespace Vornhollow.Game;

public class TutorialControllerSaveData
{
}
