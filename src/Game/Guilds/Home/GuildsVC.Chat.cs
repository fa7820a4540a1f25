namespace Vornhollow.Game;

// The guild's own chat. What is shown counts as read.
public partial class GuildsVC
{
    private const GlobalChatChannel Channel = GlobalChatChannel.active_guild_chat;

    public ChatView chat = null!;

    private long? NewestMessageTime => Azure.latestReceivedChatMessages.Max(message => (long?)message.ts);

    private void ConnectChat()
    {
        chat.Send = SendToGuild;
        chat.Sent = () =>
        {
            RegisterLatestGuildChatMessage();
            Poll.Reset();
            OnAnswered(latestLoad, success: true);
        };
    }

    private void RegisterLatestGuildChatMessage()
    {
        if (NewestMessageTime is > 0 and long newest)
            Azure.NewGlobalChatChannelMessagesReceived(Channel, new() { channelId = $"{Channel}", ts = newest });
    }

    /// <summary>The messages themselves are only fetched when there are some that the player has not seen.</summary>
    private void PollChat(Action<bool, bool> ended) =>
        Azure.SyncLatestGlobalChatMessageIds(
            [GlobalChatChannel.global_chat_general, Channel],
            (success, news) =>
            {
                if (success && (news.Contains(Channel) || Guild.HasUnreadChat || state != TabState.Loaded))
                    Azure.ReloadChatMessages(isFetched => ended(isFetched, true));
                else
                    ended(success, false);
            }
        );

    private void ShowChat()
    {
        if (state == TabState.Loading)
            chat.ShowLoading();
        else if (state == TabState.Failed)
            chat.ShowFailed(Texts.Get(GuildController.NotConnected), Reload);
        else
        {
            chat.Show(Azure.latestReceivedChatMessages);
            if (NewestMessageTime is { } newest)
                Azure.MarkGlobalChatChannelRead(Channel, newest);
        }
    }
}
