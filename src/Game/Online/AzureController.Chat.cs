namespace Vornhollow.Game;

/// <summary>Which chat channels have news for the player, and whom he has muted.</summary>
public partial class AzureController
{
    private const string ChannelPrefix = "global_chat_",
        GuildChannelPrefix = "guild_chat_";

    private static readonly GlobalChatChannel[] OpenChannels =
    [
        GlobalChatChannel.global_chat_general,
        GlobalChatChannel.global_chat_guilds,
        GlobalChatChannel.global_chat_friends,
    ];

    public readonly List<GlobalChatChannelReadInfo> globalChatChannelReadInfo = [];
    public List<string> mutedPlayerIds = [];

    public bool IsPlayerMuted(string playerId) => mutedPlayerIds.Contains(playerId);

    public bool IsChannelUnread(GlobalChatChannel channelId) =>
        FindReadInfo(channelId) is not { } info || info.lastReadMessageTS < info.lastReceivedMessageTS;

    public bool HasUnreadChannels()
    {
        foreach (var channel in OpenChannels)
            if (IsChannelUnread(channel))
                return true;
        return gameController.guildController.IsInGuild && IsChannelUnread(GlobalChatChannel.active_guild_chat);
    }

    /// <summary>Asks when the newest message of each channel was written; the handler hears which channels have news.</summary>
    public void SyncLatestGlobalChatMessageIds(Action<bool, List<GlobalChatChannel>>? handler = null)
    {
        var parameters = new { ChannelIds = OpenChannels.Select(channel => channel.ToString()), GuildId };
        CallIf(
            Config.featureChatEnabled,
            "GetLatestGlobalChatData",
            parameters,
            reply =>
            {
                List<GlobalChatChannel> news = [];
                foreach (var item in reply.success ? reply.items ?? [] : [])
                {
                    if (item?.globalChat?.latestMessageTS is not { } latest || ChannelOfReply(latest.channelId) is not { } channel)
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
