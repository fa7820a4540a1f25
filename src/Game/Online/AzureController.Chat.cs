namespace Vornhollow.Game;

/// <summary>The chat channels that are open to all: their messages, which have news for the player, and whom he has muted.</summary>
public partial class AzureController
{
    private const string ChannelPrefix = "global_chat_",
        GuildChannelPrefix = "guild_chat_";

    private static readonly GlobalChatChannel[] WatchedChannels =
    [
        GlobalChatChannel.global_chat_general,
        GlobalChatChannel.global_chat_guilds,
        GlobalChatChannel.global_chat_friends,
    ];

    public readonly List<GlobalChatChannelReadInfo> globalChatChannelReadInfo = [];
    public List<string> mutedPlayerIds = [];

    public int latestReceivedGlobalDataVersion = -1;

    public bool IsPlayerMuted(string playerId) => mutedPlayerIds.Contains(playerId);

    public void MutePlayer(string playerId)
    {
        if (!IsPlayerMuted(playerId))
            mutedPlayerIds.Add(playerId);
    }

    public void UnmutePlayer(string playerId) => mutedPlayerIds.Remove(playerId);

    public void ClearGlobalCachedChatData() => latestReceivedGlobalDataVersion = -1;

    /// <param name="handler">Hears the messages newest first.</param>
    public void ReloadGlobalChatMessages(GlobalChatChannel channelId, Action<bool, GlobalChatChannel, List<ChatMessage>>? handler = null) =>
        CallIf(
            Config.featureChatEnabled,
            "GetGlobalChatData",
            new { ChannelId = channelId.ToString() },
            reply =>
            {
                var messages = MessagesOf(reply);
                if (reply.success)
                {
                    latestReceivedGlobalDataVersion = reply.GetFirstItem()?.globalChat?.version ?? latestReceivedGlobalDataVersion;
                    NoteNewest(channelId, messages);
                }
                handler?.Invoke(reply.success, channelId, messages);
            }
        );

    public void SendGlobalChatMessage(GlobalChatChannel channelId, string message, Action<bool, List<ChatMessage>>? handler = null) =>
        CallIf(
            Config.featureChatEnabled,
            "AddGlobalChatMessage",
            new
            {
                ChannelId = channelId.ToString(),
                Message = message,
                SenderName = PlayerName,
            },
            reply => handler?.Invoke(reply.success, MessagesOf(reply))
        );

    /// <summary>The player's vote to remove a message.</summary>
    public void SendGlobalChatRemoveRequest(GlobalChatChannel channelId, long ts, string senderId)
    {
        if (!Config.featureChatEnabled)
            return;
        var vote = new
        {
            ChannelId = channelId.ToString(),
            ts,
            SenderId = senderId,
            Force = gameController.cheatMode ? "true" : "false",
        };
        Call(
            "RemoveGlobalChatMessage",
            vote,
            isCompressed: true,
            reply =>
            {
                if (!reply.success)
                    Log.Error("[AzureController] Remove chat message request failed");
            }
        );
    }

    public void MarkGlobalChatChannelRead(GlobalChatChannel channelId, long ts)
    {
        ReadInfoOf(channelId).lastReadMessageTS = ts;
        gameController.Save(async: true);
    }

    public bool IsChannelUnread(GlobalChatChannel channelId) =>
        FindReadInfo(channelId) is not { } info || info.lastReadMessageTS < info.lastReceivedMessageTS;

    public bool HasUnreadChannels()
    {
        foreach (var channel in WatchedChannels)
            if (IsChannelUnread(channel))
                return true;
        return gameController.guildController.IsInGuild && IsChannelUnread(GlobalChatChannel.active_guild_chat);
    }

    /// <summary>Asks when the newest message of each channel was written; the handler hears which channels have news.</summary>
    public void SyncLatestGlobalChatMessageIds(Action<bool, List<GlobalChatChannel>>? handler = null) =>
        SyncLatestGlobalChatMessageIds(WatchedChannels, handler);

    /// <summary>The guild's chat is asked about whenever the player has one, listed or not.</summary>
    public void SyncLatestGlobalChatMessageIds(
        IEnumerable<GlobalChatChannel> channels,
        Action<bool, List<GlobalChatChannel>>? handler = null
    )
    {
        var asked = new
        {
            ChannelIds = channels.Where(channel => channel != GlobalChatChannel.active_guild_chat).Select(channel => channel.ToString()),
            GuildId,
        };
        CallIf(
            Config.featureChatEnabled,
            "GetLatestGlobalChatData",
            asked,
            reply =>
            {
                List<GlobalChatChannel> news = [];
                foreach (var item in reply.success ? reply.items ?? [] : [])
                {
                    if (item?.globalChat?.latestMessageTS is not { } latest || ChannelOfReply(latest.channelId) is not { } channel)
                        continue;
                    if (channel == GlobalChatChannel.active_guild_chat && asked.GuildId != GuildId)
                        continue;
                    long? known = FindReadInfo(channel)?.lastReceivedMessageTS;
                    if (!(latest.ts <= known) && !news.Contains(channel))
                        news.Add(channel);
                    if (latest.ts != known)
                        NewGlobalChatChannelMessagesReceived(channel, latest);
                }
                handler?.Invoke(reply.success, news);
            }
        );
    }

    public void NewGlobalChatChannelMessagesReceived(GlobalChatChannel channelId, GlobalChatLatestTS globalChatLatestTS)
    {
        if (!Config.featureChatEnabled)
            return;
        ReadInfoOf(channelId).lastReceivedMessageTS = globalChatLatestTS.ts;
        globalChatChannelReadInfo.RemoveAll(info => info.channelId == GlobalChatChannel.global_chat_raids);
        gameController.Save(async: true);
    }

    private static List<ChatMessage> MessagesOf(DefaultResponse reply) =>
        reply.success ? reply.GetFirstItem()?.globalChat?.chatMessages ?? [] : [];

    private void NoteNewest(GlobalChatChannel channel, List<ChatMessage> messages) =>
        NewGlobalChatChannelMessagesReceived(
            channel,
            new() { channelId = channel.ToString(), ts = messages.Select(message => message.ts).DefaultIfEmpty().Max() }
        );

    private GlobalChatChannelReadInfo? FindReadInfo(GlobalChatChannel channel)
    {
        foreach (var info in globalChatChannelReadInfo)
            if (info.channelId == channel)
                return info;
        return null;
    }

    private GlobalChatChannelReadInfo ReadInfoOf(GlobalChatChannel channel)
    {
        if (FindReadInfo(channel) is { } known)
            return known;
        globalChatChannelReadInfo.Add(new() { channelId = channel });
        return globalChatChannelReadInfo[^1];
    }

    private static GlobalChatChannel? ChannelOfReply(string? id)
    {
        if (id == null)
            return null;
        string name = id.StartsWith(ChannelPrefix, StringComparison.Ordinal) ? id[ChannelPrefix.Length..] : id;
        return name.StartsWith(GuildChannelPrefix, StringComparison.Ordinal) ? GlobalChatChannel.active_guild_chat : ChannelNamed(name);
    }

    private static GlobalChatChannel? ChannelNamed(string? name) =>
        Enum.GetNames<GlobalChatChannel>().Contains(name) ? Enum.Parse<GlobalChatChannel>(name!) : null;
}

/// <summary>The newest message of a channel, and the newest that the player has seen.</summary>
public class GlobalChatChannelReadInfo
{
    public GlobalChatChannel channelId;
    public long lastReceivedMessageTS,
        lastReadMessageTS;
}
