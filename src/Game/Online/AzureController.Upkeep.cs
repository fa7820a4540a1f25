namespace Vornhollow.Game;

// Nothing is pushed to the game, so it asks for news in the background, less often the less there is.
public partial class AzureController
{
    private readonly BackgroundPoll chatPoll = new(60, 150, 300),
        portalPoll = new(300),
        boardPoll = new(60, 150, 300);

    private bool wasForegroundChatOpen,
        hadUnreadChannels;
    private double latestExpiredPortalsCheck;

    private double RealTime => Scene.Clock.RealTime;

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
        chatPoll.Reset(RealTime);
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
                chatPoll.Reset(RealTime);
            wasForegroundChatOpen = isOpen;
            return;
        }

        // Once the mark for unread messages is up, only the guild's own mark can still change.
        bool hasUnread = HasUnreadChannels();
        bool isGuildChatRead = gameController.guildController.IsInGuild && !IsChannelUnread(GlobalChatChannel.active_guild_chat);
        if (hadUnreadChannels && !hasUnread)
            chatPoll.Reset(RealTime);
        hadUnreadChannels = hasUnread;
        if (chatPoll.TryBegin(RealTime, isNeeded: !hasUnread || isGuildChatRead))
            SyncLatestGlobalChatMessageIds((success, news) => chatPoll.End(RealTime, success, news.Count > 0));
    }

    private void UpdateGuilds()
    {
        SweepExpiredPortals();
        var guild = gameController.guildController;
        bool hasGuild = Config.featureGuildsEnabled && guild.IsInGuild;

        if (portalPoll.TryBegin(RealTime, hasGuild && !HasPortalOfAnother() && !IsPolledByAScreen(SharedData.Portals)))
            ReloadPortals((success, _) => portalPoll.End(RealTime, success, hadNews: false));

        bool awaitsBoard =
            hasGuild && !IsPolledByAScreen(SharedData.Board) && !guild.HasUnclaimedBoards() && !guild.HasUnclaimedChallenges();
        if (boardPoll.TryBegin(RealTime, awaitsBoard))
            ReloadGuildChallenges((success, hasChanged) => boardPoll.End(RealTime, success, hasChanged));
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
