namespace Vornhollow.Game;

public class DailyStepsChallengeControllerSaveData
{
}
