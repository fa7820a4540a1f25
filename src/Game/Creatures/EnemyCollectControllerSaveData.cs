namespace Vornhollow.Game;

public class EnemyCollectControllerSaveData
{
}
