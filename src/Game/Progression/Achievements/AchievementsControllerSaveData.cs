namespace Vornhollow.Game;

public class AchievementsControllerSaveData
{
}
