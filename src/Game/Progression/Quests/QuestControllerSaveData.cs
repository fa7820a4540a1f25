namespace Vornhollow.Game;

public class QuestControllerSaveData
{
}
