namespace Vornhollow.Services;

// The four open channels, and one for each guild. Only real players write in them.
public sealed partial class LocalBackend
{
    private const int LongestMessage = 300,
        MessagesKept = 100,
        LongestVotes = 2000,
        MostChannelsAsked = 20;

    private static readonly string[] OpenChannels =
    [
        .. Enum.GetNames<GlobalChatChannel>().Where(name => name != nameof(GlobalChatChannel.active_guild_chat)),
    ];

    private static string GuildChannel(string guildId) => "guild_chat_" + guildId;

    private DefaultResponse WithChannel(Account caller, Request request, Action<string, Account, Request>? change = null)
    {
        string channel = request.Id("ChannelId");
        Refusal.Unless(OpenChannels.Contains(channel), ErrorType.InvalidParameters);
        change?.Invoke(channel, caller, request);
        return new()
        {
            items =
            [
                new()
                {
                    id = channel,
                    type = CosmosItemType.GlobalChat,
                    globalChat = new() { chatMessages = MessagesOf(channel) },
                },
            ],
        };
    }

    private CosmosItem ChatOf(Guild guild) =>
        new()
        {
            id = guild.id,
            type = CosmosItemType.GuildChat,
            guildChat = new() { chatMessages = MessagesOf(GuildChannel(guild.id)) },
        };

    private void AddGuildMessage(Guild guild, Account caller, Request request) => AddMessage(GuildChannel(guild.id), caller, request);

    /// <summary>No two messages of a channel have the same time: readers notice news by it, and votes name a message by it.</summary>
    private void AddMessage(string channel, Account caller, Request request)
    {
        string text = request.Text("Message", 1, LongestMessage, ErrorType.GlobalChatAddFailed);
        database.Execute(
            "INSERT INTO messages VALUES ($0, $1, $2, $3, $4, '')",
            channel,
            Math.Max(Now, NewestOf(channel) + 1),
            caller.Id,
            caller.Name ?? "",
            text
        );
        database.Execute(
            "DELETE FROM messages WHERE channel = $0 AND ts <= (SELECT ts FROM messages WHERE channel = $0 ORDER BY ts DESC LIMIT 1 OFFSET $1)",
            channel,
            MessagesKept
        );
    }

    private void VoteToRemove(string channel, Account caller, Request request) =>
        database.Execute(
            "UPDATE messages SET votes = votes || $3 || ' ' WHERE channel = $0 AND ts = $1 AND sender = $2 AND instr(votes, $3) = 0",
            channel,
            request.Whole("ts"),
            request.Id("SenderId"),
            caller.Id
        );

    private DefaultResponse ShowNewest(Account caller, Request request)
    {
        var items = request
            .Ids("ChannelIds", MostChannelsAsked)
            .Intersect(OpenChannels)
            .Select(channel => Newest("global_chat_" + channel, channel))
            .ToList();
        if (request.Has("GuildId") && request.Id("GuildId") is var guildId && RoleIn(guildId, caller.Id) != null)
            items.Add(Newest(GuildChannel(guildId), GuildChannel(guildId)));
        return new() { items = items };

        CosmosItem Newest(string id, string channel) =>
            new()
            {
                id = id,
                type = CosmosItemType.GlobalChat,
                globalChat = new()
                {
                    latestMessageTS = new() { channelId = id, ts = NewestOf(channel) },
                },
            };
    }

    private long NewestOf(string channel) =>
        database.Rows("SELECT coalesce(max(ts), 0) FROM messages WHERE channel = $0", row => row.GetInt64(0), channel)[0];

    private List<ChatMessage> MessagesOf(string channel) =>
        database.Rows(
            $"""
            SELECT ts, sender, substr(sender_name, 1, {LongestName}), substr(text, 1, {LongestMessage}), substr(votes, 1, {LongestVotes})
            FROM messages WHERE channel = $0 ORDER BY ts DESC LIMIT {MessagesKept}
            """,
            row => new ChatMessage
            {
                ts = row.GetInt64(0),
                senderId = row.GetString(1),
                senderName = row.GetString(2),
                message = row.GetString(3),
                removeIds = [.. row.GetString(4).Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            },
            channel
        );
}
