using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>The player's place in his guild: which one it is, how it shows itself, and what he may do there.</summary>
public partial class GuildController : Controller
{
    public const int MaxGuildMembers = 15,
        ChallengeBoardCount = 10,
        GuildJoinCost = 100;

    private const int UnknownBoard = -1,
        FreeSellSlots = 2,
        ShopLockSeconds = 86400;

    public string activeGuildId = "",
        activeGuildName = "",
        activeGuildDescription = "";
    public int activeGuildBadgeIdx,
        activeGuildBadgeForegroundIdx,
        activeGuildBadgeBackgroundIdx;
    public bool activeGuildLocked;
    public GuildMemberRole activeGuildRole = GuildMemberRole.Member;
    public int activeGuildJoinedBoardIdx = UnknownBoard;
    public long guildShopUnlockTS;
    public int extraItemSellSlots;

    public bool IsInGuild => activeGuildId != "";

    public void LoadSaveGame(GuildControllerSaveData? data)
    {
        activeGuildJoinedBoardIdx = data?.activeGuildJoinedBoardIdx ?? UnknownBoard;
        guildShopUnlockTS = data?.guildShopUnlockTS ?? 0;
        extraItemSellSlots = data?.extraItemSellSlots ?? 0;
        activeBoardContribution =
            data?.activeBoardContribution?.ConvertAll(c => new BoardChallenge
            {
                board = c.board,
                id = c.id,
                claimed = c.claimed,
            }) ?? [];
        boardClaims =
            data?.boardClaims?.ConvertAll(c => new BoardClaim
            {
                id = c.id,
                challengesClaimed = c.challengesClaimed,
                claimed = c.claimed,
            }) ?? [];
    }

    public GuildControllerSaveData GetSaveData() =>
        new()
        {
            activeGuildId = activeGuildId,
            activeGuildJoinedBoardIdx = activeGuildJoinedBoardIdx,
            activeBoardContribution = activeBoardContribution.ConvertAll(c => new BoardChallengeSaveData
            {
                board = c.board,
                id = c.id,
                claimed = c.claimed,
            }),
            boardClaims = boardClaims.ConvertAll(c => new BoardClaimSaveData
            {
                id = c.id,
                challengesClaimed = c.challengesClaimed,
                claimed = c.claimed,
            }),
            guildShopUnlockTS = guildShopUnlockTS,
            extraItemSellSlots = extraItemSellSlots,
        };

    /// <summary>The player is in no guild, and what he claimed in the last one counts no more.</summary>
    public void ForgetGuild()
    {
        (activeGuildId, activeGuildName, activeGuildDescription, activeGuildLocked) = ("", "", "", false);
        (activeGuildRole, activeGuildJoinedBoardIdx) = (GuildMemberRole.Member, UnknownBoard);
        (boardClaims, activeBoardContribution) = ([], []);
    }

    public void ApplyProfile(GuildProfile profile)
    {
        (activeGuildName, activeGuildDescription, activeGuildLocked) = (profile.Name, profile.Description, profile.IsLocked);
        (activeGuildBadgeIdx, activeGuildBadgeForegroundIdx, activeGuildBadgeBackgroundIdx) = (
            profile.BadgeIdx,
            profile.BadgeFgIdx,
            profile.BadgeBgIdx
        );
    }

    public int GetGuildMembersCapacity() => MaxGuildMembers + gameController.azureController.latestReceivedExtraMemberSlots;

    public int GetMaxTradableItemCount() =>
        gameController.buildController.GetAdditionalGuildTraderSlots() + extraItemSellSlots + FreeSellSlots;

    public bool IsGuildShopUnlocked() => IsGuildShopTimeToUnlock() <= 0;

    public long IsGuildShopTimeToUnlock() => TimeUtil.GetTimeRemaining(guildShopUnlockTS, gameController);

    public void ResetGuildShopUnlockTS() => guildShopUnlockTS = TimeUtil.GetServerUnixTime(gameController) + ShopLockSeconds;

    /// <summary>Brings the guild's entry in the search up to date.</summary>
    public void GuildMembersChanged(string guildIdentifier, int membersCount)
    {
        var backend = gameController.host.Backend;
        this.Ask(
            backend.GetObjects(guildIdentifier),
            objects =>
            {
                if (GuildProfile.From(objects) is not { } profile)
                    return;
                this.Ask(
                    backend.ExecuteEntityCloudScript(
                        "guildInfoChanged",
                        JObject.FromObject(
                            new
                            {
                                guildId = guildIdentifier,
                                guildName = profile.Name,
                                members = membersCount,
                                locked = profile.IsLocked ? 1 : 0,
                                badgeId = profile.BadgeIdx,
                                badgeFgId = profile.BadgeFgIdx,
                                badgeBgId = profile.BadgeBgIdx,
                                membersCap = GetGuildMembersCapacity(),
                            }
                        )
                    )
                );
            }
        );
    }
}
