namespace Vornhollow.Game;

// Nothing is pushed to the game, so it asks for news in the background, less often the less there is.
public partial class AzureController
{
    private bool wasForegroundChatOpen,
        hadUnreadChannels;
    private double latestExpiredPortalsCheck;

    private double RealTime => Scene.Clock.RealTime;
    private PollTimer ChatPoll => field ??= new(Scene.Clock, 60, 150, 300);
    private PollTimer PortalPoll => field ??= new(Scene.Clock, 300);
    private PollTimer BoardPoll => field ??= new(Scene.Clock, 60, 150, 300);

    internal void KeepUp()
    {
        UpdateGlobalChatPolling();
        if (lastPlayerProfileUpdate != null)
            UpdateGuilds();
    }

    protected override void OnFrame() => KeepUp();

    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
            return;
        ChatPoll.Reset();
        UpdateGlobalChatPolling();
    }

    private void UpdateGlobalChatPolling()
    {
        if (!Config.featureChatEnabled || PlayerId == "")
            return;
        bool isOpen = IsPolledByAScreen(SharedData.Chat);
        if (isOpen || wasForegroundChatOpen)
        {
            if (!isOpen)
                ChatPoll.Reset();
            wasForegroundChatOpen = isOpen;
            return;
        }

        // Once the mark for unread messages is up, only the guild's own mark can still change.
        bool hasUnread = HasUnreadChannels();
        bool isGuildChatRead = gameController.guildController.IsInGuild && !IsChannelUnread(GlobalChatChannel.active_guild_chat);
        if (hadUnreadChannels && !hasUnread)
            ChatPoll.Reset();
        hadUnreadChannels = hasUnread;
        if (ChatPoll.TryBegin(isNeeded: !hasUnread || isGuildChatRead))
            SyncLatestGlobalChatMessageIds((success, news) => ChatPoll.End(success, news.Count > 0));
    }

    private void UpdateGuilds()
    {
        SweepExpiredPortals();
        var guild = gameController.guildController;
        bool hasGuild = Config.featureGuildsEnabled && guild.IsInGuild;

        if (PortalPoll.TryBegin(hasGuild && !HasPortalOfAnother() && !IsPolledByAScreen(SharedData.Portals)))
            ReloadPortals(PortalPoll.End);

        bool awaitsBoard =
            hasGuild && !IsPolledByAScreen(SharedData.Board) && !guild.HasUnclaimedBoards() && !guild.HasUnclaimedChallenges();
        if (BoardPoll.TryBegin(awaitsBoard))
            ReloadGuildChallenges(BoardPoll.End);
    }

    private void SweepExpiredPortals()
    {
        if (RealTime - latestExpiredPortalsCheck < 1)
            return;
        latestExpiredPortalsCheck = RealTime;
        int before = latestReceivedPortals.Count;
        for (int i = before - 1; i >= 0; i--)
            if (latestReceivedPortals[i].expireTs < gameController.playfabController.realtimeReceivedServerTimestamp)
                latestReceivedPortals.RemoveAt(i);
        if (latestReceivedPortals.Count < before)
            TakePortals(latestReceivedPortals);
    }

    public bool HasPortalOfAnother()
    {
        foreach (var portal in latestReceivedPortals)
            if (portal.ownerId != PlayerId)
                return true;
        return false;
    }

    private bool IsPolledByAScreen(SharedData data)
    {
        var screens = gameController.navigationController.Screens;
        for (int i = 0; i < screens.Count; i++)
            if (screens[i] is IPollingScreen screen && screen.Polls(data))
                return true;
        return false;
    }
}
