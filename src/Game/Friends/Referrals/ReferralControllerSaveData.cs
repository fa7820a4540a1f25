namespace Vornhollow.Game;

/// <summary>Invitations and their rewards between sessions.</summary>
public class ReferralControllerSaveData
{
    public string? refereeId,
        refereeName;
    public bool refereeBonusClaimed;
    public List<string>? claimedReferralIds;
}
