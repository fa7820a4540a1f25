namespace Vornhollow.Game;

public class DailyRewardsControllerSaveData
{
}
