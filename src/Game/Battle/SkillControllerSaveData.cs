namespace Vornhollow.Game;

public class SkillControllerSaveData
{
}
