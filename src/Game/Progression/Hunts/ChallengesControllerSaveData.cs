namespace Vornhollow.Game;

/// <summary>The current hunt.</summary>
public class ChallengesControllerSaveData
{
    public int activeChallengeType,
        activeChallengeRewardType,
        activeChallengeRewardAmount,
        activeChallengeTarget;
    public bool activeChallengeCompleted;
    public long activeChallengeExpireTS;
    public double activeChallengeCoordLat,
        activeChallengeCoordLon;
}
