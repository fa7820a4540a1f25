namespace Vornhollow.Game;

/// <summary>How far the player has read the chats, and whom he does not want to hear.</summary>
public class AzureControllerSaveData
{
    public List<ChatReadInfoSaveData>? chatReadInfo;
    public List<string>? mutedPlayerIds;
}

/// <summary>How far one channel is read.</summary>
public class ChatReadInfoSaveData
{
    public string? channelId;
    public long lastReceivedMessageTS,
        lastReadMessageTS;
}
