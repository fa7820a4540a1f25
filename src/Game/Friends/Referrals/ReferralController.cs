namespace Vornhollow.Game;

/// <summary>Who invited the player, and for which of his own guests he has been rewarded.</summary>
public class ReferralController : Controller
{
    public const int LevelForReward = 5;

    private const int GemsForGuest = 100,
        GemsForHost = 25,
        DaysToRedeem = 7;

    public string? refereeId,
        refereeName;
    public bool refereeBonusClaimed;
    public List<string> claimedReferralIds = [];

    public void LoadSaveGame(ReferralControllerSaveData? data)
    {
        refereeId = data?.refereeId;
        refereeName = data?.refereeName;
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

    public bool HasReferee => !string.IsNullOrEmpty(refereeId);

    public bool IsWithin7DaysJoiningPeriod() =>
        Scene.Clock.DeviceTime - gameController.playfabController.dateCreated < TimeSpan.FromDays(DaysToRedeem);

    /// <summary>Without the quotation marks and blanks that a message brings along.</summary>
    public static string CodeIn(string text) => string.Concat(text.Where(char.IsAsciiLetterOrDigit));

    public bool IsOwnCode(string code) => code.Equals(gameController.playfabController.uid, StringComparison.OrdinalIgnoreCase);

    /// <summary>What the player sends to somebody he invites.</summary>
    public string GetInvitation()
    {
        string code = gameController.playfabController.uid,
            page = BuildSettings.Current.storePage;
        return $"Join me in Vornhollow, the RPG you play in the real world! Use referral code '{code}' for 100 free gems! 💎"
            + (page == "" ? "" : $" Install now: {page}");
    }

    /// <param name="ended">Hears whether the code was taken.</param>
    public void RedeemReferralCode(string code, Action<bool> ended) =>
        gameController.azureController.RedeemReferralCode(
            code,
            hostName =>
            {
                if (hostName != null)
                {
                    refereeId = code;
                    refereeName = hostName;
                    refereeBonusClaimed = false;
                    gameController.Save(async: true);
                }
                ended(hostName != null);
            }
        );

    /// <param name="loaded">Hears who has redeemed the player's code, or none when the call failed.</param>
    public void LoadAllReferrals(Action<List<CosmosItem>?> loaded) =>
        gameController.azureController.GetAllReferrals(guests => loaded(guests?.FindAll(item => item?.player != null)));

    public bool IsReferrerClaimed(string id) => claimedReferralIds.Contains(id);

    public bool CanClaimRefereeReward() =>
        HasReferee && !refereeBonusClaimed && gameController.progressController.level.GetValue() >= LevelForReward;

    public bool CanClaimReferrerReward(CosmosItem guest) => guest.player?.level >= LevelForReward && !IsReferrerClaimed(guest.id);

    /// <summary>The player's own reward for having been invited.</summary>
    public void ClaimRefereeReward()
    {
        if (!CanClaimRefereeReward())
            return;
        refereeBonusClaimed = true;
        Reward(GemsForGuest);
    }

    /// <summary>The reward for one whom the player has invited.</summary>
    public void ClaimReferrerReward(string refId)
    {
        if (IsReferrerClaimed(refId))
            return;
        claimedReferralIds.Add(refId);
        Reward(GemsForHost);
    }

    // The reward screen grants and saves as it is set up, so the mark and the gems are in one save.
    private void Reward(int gems) =>
        RewardsVC.Present(
            gameController,
            Bundle.Of(BundleEntry.OfCurrency(Currency.DiamondsId, gems)),
            Texts.Get("Hud/ReferrerClaimSuccess")
        );
}
