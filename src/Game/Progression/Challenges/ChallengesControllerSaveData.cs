namespace Vornhollow.Game;

public class ChallengesControllerSaveData
{
}
