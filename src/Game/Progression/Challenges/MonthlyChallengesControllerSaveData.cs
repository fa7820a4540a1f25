namespace Vornhollow.Game;

public class MonthlyChallengesControllerSaveData
{
}
