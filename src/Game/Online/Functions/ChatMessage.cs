namespace Vornhollow.Game;

/// <summary>One line of a chat.</summary>
public class ChatMessage
{
    private const int VotesToRemove = 5;

    public string senderName = "",
        senderId = "",
        message = "";
    public long ts;
    public List<string>? removeIds; // who asked to remove it

    public bool ShouldHide(GameController gameController) =>
        gameController.azureController.IsPlayerMuted(senderId)
        || removeIds != null && (removeIds.Count >= VotesToRemove || removeIds.Contains(gameController.playfabController.uid));
}

/// <summary>A guild's own chat.</summary>
public class GuildChat
{
    public List<ChatMessage>? chatMessages;
    public int version;
}

/// <summary>A chat channel that is open to all.</summary>
public class GlobalChat
{
    public List<ChatMessage>? chatMessages;
    public GlobalChatLatestTS? latestMessageTS;
    public int version;
}

/// <summary>When the newest message of a channel was written.</summary>
public class GlobalChatLatestTS
{
    public string channelId = "";
    public long ts;
}

/// <summary>The chat channels, known to the backend and the save by exactly these names.</summary>
public enum GlobalChatChannel
{
    global_chat_general,
    global_chat_raids,
    global_chat_guilds,
    global_chat_friends,
    active_guild_chat,
}
