namespace Vornhollow.Game;

public class ReferralControllerSaveData
{
}
