using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>News as the backend would push it. The game asks for its news instead.</summary>
public class PubSubResponse
{
    public BossFightInvite? bossFightInvite;
    public GuildChallenges? guildChallenges;
    public GuildPortals? guildPortals;
    public GlobalChatLatestTS? globalChatMessageTs;
    public ActionType actionType;
    public long ts;

    public override string ToString() => JsonConvert.SerializeObject(this);
}

/// <summary>A friend's call to join a boss fight.</summary>
public class BossFightInvite
{
    public string roomId = "";
    public long ts;
    public string senderName = "",
        senderId = "";
}

public enum ActionType
{
    UpdateProfile,
    IncomingBossFightInvite = 100,
    GuildChatUpdated = 200,
    GuildNewPortalOpened,
    GuildNewTradeItemAdded,
    GuildNewTradeItemRemoved,
    GuildChallengeCompleted,
    GuildBoardCompleted,
    GuildChallengeBoardUpdates,
    GlobalChatUpdated = 300,
}
