using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

// The documents of the player's guild, as they were last received.
public partial class AzureController
{
    public const int NoGuildData = -1;

    /// <summary>Newest first.</summary>
    public List<ChatMessage> latestReceivedChatMessages = [];
    public List<GuildPortal> latestReceivedPortals = [];
    public List<TradeItem> latestReceivedTradeItems = [];
    public GuildChallenges? latestReceivedChallengeData;
    public int latestReceivedExtraMemberSlots,
        latestReceivedDataVersion = NoGuildData;

    private string GuildId => gameController.guildController.activeGuildId;

    public void ClearCachedData()
    {
        latestReceivedDataVersion = NoGuildData;
        latestReceivedExtraMemberSlots = 0;
        ClearCachedChatData();
        ClearCachedPortalsData();
        ClearCachedTradeItemsData();
        ClearCachedChallengeData();
    }

    public void ClearCachedChatData() => latestReceivedChatMessages.Clear();

    public void ClearCachedPortalsData()
    {
        latestReceivedPortals.Clear();
        TakePortals(latestReceivedPortals);
    }

    public void ClearCachedTradeItemsData() => latestReceivedTradeItems.Clear();

    public void ClearCachedChallengeData()
    {
        latestReceivedChallengeData = null;
        gameController.guildController.RefreshHasUnclaimedChallenges();
    }

    public void ReloadGeneral(Action<bool>? handler = null) =>
        CallGuild(
            "GetGuildGeneralData",
            new { GuildId },
            handler,
            item =>
            {
                TakeVersion(item?.guildGeneral?.version);
                latestReceivedExtraMemberSlots = item?.guildGeneral?.extraMemberSlots ?? 0;
                gameController.guildController.GiveOwedSlots();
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

    public void ReloadChatMessages(Action<bool>? handler = null) =>
        CallGuild(
            "GetGuildChatData",
            new { GuildId },
            handler,
            item =>
            {
                TakeVersion(item?.guildChat?.version);
                latestReceivedChatMessages = item?.guildChat?.chatMessages ?? [];
                NoteNewest(GlobalChatChannel.active_guild_chat, latestReceivedChatMessages);
            }
        );

    public void SendChatMessage(string message, Action<bool>? handler = null) =>
        CallGuild(
            "AddChatMessage",
            new
            {
                Message = message,
                GuildId,
                SenderName = PlayerName,
            },
            handler,
            item => latestReceivedChatMessages = item?.guildChat?.chatMessages ?? []
        );

    /// <param name="handler">Hears whether the call succeeded and whether anything has changed.</param>
    public void ReloadPortals(Action<bool, bool>? handler = null) =>
        Reload("GetGuildPortalsData", handler, item => HandleReloadPortalsResult(item?.guildPortals));

    public void AddNewGuildPortal(string streetName, double lat, double lon, Action<bool>? handler = null) =>
        ChangePortals(
            "AddGuildPortal",
            new
            {
                GuildId,
                OwnerId = PlayerId,
                OwnerName = PlayerName,
                GuildName = gameController.guildController.activeGuildName,
                StreetName = streetName,
                Lat = lat,
                Lon = lon,
            },
            handler
        );

    public void ExtendGuildPortal(string ownerId, string uuid, Action<bool>? handler = null) =>
        ChangePortals(
            "ExtendGuildPortal",
            new
            {
                GuildId,
                uuid,
                OwnerId = ownerId,
            },
            handler
        );

    public void RenameGuildPortal(string ownerId, string uuid, string name, Action<bool>? handler = null) =>
        ChangePortals(
            "RenameGuildPortal",
            new
            {
                GuildId,
                uuid,
                OwnerId = ownerId,
                Name = name,
            },
            handler
        );

    public bool HandleReloadPortalsResult(GuildPortals? guildPortals)
    {
        TakeVersion(guildPortals?.version);
        var portals = PortalsOf(guildPortals);
        if (AreAlike(portals, latestReceivedPortals))
            return false;
        TakePortals(portals);
        return true;
    }

    /// <param name="handler">Hears whether the call succeeded and whether anything has changed.</param>
    public void ReloadTrade(Action<bool, bool>? handler = null) => Reload("GetGuildTradeData", handler, TakeTrade);

    /// <param name="perkType">-1 for none.</param>
    public void AddNewGuildTradeItem(
        int itemId,
        int amount,
        int crafted,
        int rarity,
        int perkType,
        float perkDelta,
        int color0,
        int color1,
        int color2,
        int decal,
        Action<bool>? handler = null
    ) =>
        CallGuild(
            "AddGuildTradeItem",
            new
            {
                GuildId,
                ItemId = itemId,
                Amount = amount,
                Crafted = crafted,
                Rarity = rarity,
                PerkType = perkType,
                PerkDelta = perkDelta,
                SellerName = PlayerName,
                Color0 = color0,
                Color1 = color1,
                Color2 = color2,
                Decal = decal,
            },
            handler,
            item => TakeTrade(item)
        );

    /// <param name="handler">Hears whether the pieces are the player's now, and if not, whether too few were left.</param>
    public void RemoveGuildTradeItem(string uuid, int amount, Action<bool, bool>? handler = null) =>
        AskGuild(
            "RemoveTradeItem",
            new
            {
                GuildId,
                Uuid = uuid,
                Amount = amount,
            },
            item => TakeTrade(item),
            reply => handler?.Invoke(reply.success, reply is { success: false, errorType: ErrorType.GuildRemoveItemNotEnough })
        );

    /// <param name="handler">Hears whether the call succeeded and whether anything has changed.</param>
    public void ReloadGuildChallenges(Action<bool, bool>? handler = null) =>
        Reload("GetGuildChallengesData", handler, item => HandleReloadChallengesResult(item?.guildChallenges));

    /// <summary>Boards only count upwards: a lower one is an answer that was overtaken.</summary>
    public bool HandleReloadChallengesResult(GuildChallenges? board)
    {
        if (board?.boardIdx < latestReceivedChallengeData?.boardIdx)
            return false;

        var guild = gameController.guildController;
        TakeVersion(board?.version);
        if (board != null && guild.activeGuildJoinedBoardIdx <= 0)
            guild.activeGuildJoinedBoardIdx = board.boardIdx;
        bool hasChanged = !JToken.DeepEquals(Comparable(board), Comparable(latestReceivedChallengeData));
        if (hasChanged)
            latestReceivedChallengeData = board;
        if (board?.challenges is { } challenges)
            guild.StopTrackingUnless(challenges);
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

    /// <summary>The same elements, each as often, in whatever order.</summary>
    private static bool AreAlike<T>(List<T> some, List<T> others) => some.Count == others.Count && some.All(new List<T>(others).Remove);

    private void TakeVersion(int? version) => latestReceivedDataVersion = version ?? latestReceivedDataVersion;

    private static List<GuildPortal> PortalsOf(GuildPortals? document) =>
        document?.activePortals?.FindAll(portal => portal?.IsOnTheMap() == true) ?? [];

    /// <summary>
    /// The map always shows exactly these. The one that the player stands at may have a new name or last longer; an earlier end is an answer
    /// that was overtaken.
    /// </summary>
    private void TakePortals(List<GuildPortal> portals)
    {
        gameController.mapController.UpdateGuildPortals(latestReceivedPortals = portals);
        if (GameController.loadGuildPortal is { } here)
            GameController.loadGuildPortal = portals.Find(portal => portal.uuid == here.uuid && portal.expireTs >= here.expireTs) ?? here;
    }

    private bool TakeTrade(CosmosItem? item)
    {
        TakeVersion(item?.guildTrade?.version);
        var offers = item?.guildTrade?.items ?? [];
        if (AreAlike(offers, latestReceivedTradeItems))
            return false;
        latestReceivedTradeItems = offers;
        return true;
    }

    private void ChangePortals(string function, object parameters, Action<bool>? handler) =>
        CallGuild(function, parameters, handler, item => TakePortals(PortalsOf(item?.guildPortals)));

    private void Reload(string function, Action<bool, bool>? handler, Func<CosmosItem?, bool> apply)
    {
        bool hasChanged = false;
        CallGuild(function, new { GuildId }, success => handler?.Invoke(success, hasChanged), item => hasChanged = apply(item));
    }

    private void CallGuild(string function, object parameters, Action<bool>? handler, Action<CosmosItem?> apply) =>
        AskGuild(function, parameters, apply, reply => handler?.Invoke(reply.success));

    /// <summary>The document of a guild that the player has left meanwhile is dropped. He still hears what the call has done.</summary>
    private void AskGuild(string function, object parameters, Action<CosmosItem?> apply, Action<DefaultResponse> answered)
    {
        string askedFor = GuildId;
        CallIf(
            Config.featureGuildsEnabled,
            function,
            parameters,
            reply =>
            {
                if (reply.success && askedFor == GuildId)
                    apply(reply.GetFirstItem());
                answered(reply);
            }
        );
    }
}
