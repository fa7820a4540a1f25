using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>The documents of the player's guild, as they were last received.</summary>
public partial class AzureController
{
    private const int NoGuildData = -1;

    public List<GuildPortal> latestReceivedPortals = [];
    public GuildChallenges? latestReceivedChallengeData;
    public int latestReceivedExtraMemberSlots,
        latestReceivedDataVersion = NoGuildData;

    private string GuildId => gameController.guildController.activeGuildId;

    public void ClearCachedData()
    {
        (latestReceivedDataVersion, latestReceivedExtraMemberSlots, latestReceivedChallengeData) = (NoGuildData, 0, null);
        latestReceivedPortals.Clear();
        gameController.guildController.RefreshHasUnclaimedChallenges();
    }

    public List<GuildPortal> GetAllNonOwnedGuildPortals() =>
        latestReceivedPortals.FindAll(portal => portal.ownerId != gameController.playfabController.uid);

    public void ReloadGeneral(Action<bool>? handler = null) =>
        CallGuild(
            "GetGuildGeneralData",
            new { GuildId },
            handler,
            item =>
            {
                latestReceivedDataVersion = item?.guildGeneral?.version ?? latestReceivedDataVersion;
                latestReceivedExtraMemberSlots = item?.guildGeneral?.extraMemberSlots ?? 0;
            }
        );

    /// <param name="amount">The guild's new total of extra slots.</param>
    public void UpdateGuildExtraMemberSlots(int amount, bool syncOnly, Action<bool>? handler = null) =>
        CallGuild(
            "UpdateGuildExtraMemberSlots",
            new
            {
                ExtraMemberSlots = amount,
                GuildId,
                SyncOnly = syncOnly,
            },
            handler,
            item => latestReceivedExtraMemberSlots = item?.guildGeneral?.extraMemberSlots ?? 0
        );

    public void ExtendGuildPortal(string ownerId, string uuid, Action<bool>? handler = null) =>
        CallGuild(
            "ExtendGuildPortal",
            new
            {
                GuildId,
                uuid,
                OwnerId = ownerId,
            },
            handler,
            item => latestReceivedPortals = item?.guildPortals?.activePortals ?? []
        );

    /// <param name="handler">Hears whether the call succeeded and whether anything has changed.</param>
    public void ReloadPortals(Action<bool, bool>? handler = null) =>
        Reload("GetGuildPortalsData", handler, item => HandleReloadPortalsResult(item?.guildPortals));

    /// <param name="handler">Hears whether the call succeeded and whether anything has changed.</param>
    public void ReloadGuildChallenges(Action<bool, bool>? handler = null) =>
        Reload("GetGuildChallengesData", handler, item => HandleReloadChallengesResult(item?.guildChallenges));

    public bool HandleReloadPortalsResult(GuildPortals? guildPortals)
    {
        latestReceivedDataVersion = guildPortals?.version ?? latestReceivedDataVersion;
        var portals = guildPortals?.activePortals ?? [];
        if (portals.OrderBy(portal => portal.uuid).SequenceEqual(latestReceivedPortals.OrderBy(portal => portal.uuid)))
            return false;

        latestReceivedPortals = portals;
        gameController.mapController.UpdateGuildPortals(portals);
        return true;
    }

    public bool HandleReloadChallengesResult(GuildChallenges? board)
    {
        var guild = gameController.guildController;
        if (board != null)
        {
            latestReceivedDataVersion = board.version;
            if (guild.activeGuildJoinedBoardIdx <= 0)
                guild.activeGuildJoinedBoardIdx = board.boardIdx;
        }
        bool hasChanged = !JToken.DeepEquals(Comparable(board), Comparable(latestReceivedChallengeData));
        if (hasChanged)
            latestReceivedChallengeData = board;
        guild.RefreshHasUnclaimedChallenges();
        return hasChanged;
    }

    /// <summary>The order of the contributors means nothing.</summary>
    private static JToken? Comparable(GuildChallenges? board) =>
        board == null
            ? null
            : JToken.FromObject(
                new
                {
                    board.boardIdx,
                    board.version,
                    challenges = board.challenges?.Select(c => new
                    {
                        c.type,
                        c.kind,
                        c.goal,
                        c.amount,
                        c.soloMission,
                        by = c.contributors?.OrderBy(who => who.userId),
                    }),
                }
            );

    private void Reload(string function, Action<bool, bool>? handler, Func<CosmosItem?, bool> apply)
    {
        bool hasChanged = false;
        CallGuild(function, new { GuildId }, success => handler?.Invoke(success, hasChanged), item => hasChanged = apply(item));
    }

    private void CallGuild(string function, object parameters, Action<bool>? handler, Action<CosmosItem?> apply) =>
        CallIf(
            Config.featureGuildsEnabled,
            function,
            parameters,
            reply =>
            {
                if (reply.success)
                    apply(reply.GetFirstItem());
                handler?.Invoke(reply.success);
            }
        );
}
