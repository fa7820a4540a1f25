namespace Vornhollow.Game;

/// <summary>The player's place in his guild: which one it is, how it shows itself, and what he may do there.</summary>
public partial class GuildController : Controller
{
    public const int MaxGuildMembers = 15,
        ChallengeBoardCount = 10,
        GuildJoinCost = 100,
        ShopLockSeconds = 86400;

    public const string NotConnected = "Guilds/GuildsNotConnectedError";

    private const int UnknownBoard = -1,
        FreeSellSlots = 2;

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
    public int extraItemSellSlots,
        owedSlots;

    public bool IsInGuild => activeGuildId != "";

    public bool HasUnreadChat => IsInGuild && Azure.IsChannelUnread(GlobalChatChannel.active_guild_chat);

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
        guildOfClaims = data?.activeGuildId ?? "";
        formerGuilds = data?.formerGuilds ?? [];
        owedSlots = data?.owedSlots ?? 0;
        slotOrder = data?.slotOrder;
        account = data?.account;
    }

    public GuildControllerSaveData GetSaveData() =>
        new()
        {
            activeGuildId = guildOfClaims,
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
            formerGuilds = [.. formerGuilds],
            owedSlots = owedSlots,
            slotOrder = slotOrder,
            account = account,
        };

    /// <summary>The player is in no guild, and what he claimed in the last one counts only if he comes back to it.</summary>
    public void ForgetGuild()
    {
        PutClaimsAway(account);
        activeGuildId = "";
        activeGuildName = "";
        activeGuildDescription = "";
        activeGuildLocked = false;
        activeGuildRole = GuildMemberRole.Member;
        StopTrackingUnless([]);
    }

    /// <summary>It cannot be reached. The player is still in it, and the next look may find it again.</summary>
    public void GoOnWithoutGuild()
    {
        activeGuildId = "";
        Azure.ClearCachedData();
    }

    public void ApplyProfile(GuildProfile profile)
    {
        activeGuildName = profile.Name;
        activeGuildDescription = profile.Description;
        activeGuildLocked = profile.IsLocked;
        activeGuildBadgeIdx = profile.BadgeIdx;
        activeGuildBadgeForegroundIdx = profile.BadgeFgIdx;
        activeGuildBadgeBackgroundIdx = profile.BadgeBgIdx;
    }

    public int GetGuildMembersCapacity() => MaxGuildMembers + gameController.azureController.latestReceivedExtraMemberSlots;
}
