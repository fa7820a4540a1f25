namespace Vornhollow.Game;

/// <summary>Who invited the player, and for which of his own guests he has been rewarded.</summary>
public class ReferralController : Controller
{
    public string? refereeId,
        refereeName;
    public bool refereeBonusClaimed;
    public List<string> claimedReferralIds = [];

    public void LoadSaveGame(ReferralControllerSaveData? data)
    {
        (refereeId, refereeName) = (data?.refereeId, data?.refereeName);
        refereeBonusClaimed = data?.refereeBonusClaimed ?? false;
        claimedReferralIds = [.. data?.claimedReferralIds ?? []];
    }

    public ReferralControllerSaveData GetSaveData() =>
        new()
        {
            refereeId = refereeId,
            refereeName = refereeName,
            refereeBonusClaimed = refereeBonusClaimed,
            claimedReferralIds = [.. claimedReferralIds],
        };
}
