namespace Vornhollow.Game;

/// <summary>The four channels that are open to all, and beside them the chat of the player's guild.</summary>
public class GlobalChatVC : GuildScreenVC, ChatCellListener, IPollingScreen
{
    public Tabs tabs = null!;
    public Tab activeGuildTab = null!;
    public Label activeGuildTabLabel = null!;
    public Widget generalUnreadIcon = null!,
        guildsUnreadIcon = null!,
        friendsUnreadIcon = null!,
        activeGuildUnreadIcon = null!,
        showIcon = null!,
        hideIcon = null!;
    public Button showRemovedMessagesButton = null!;
    public ChatView chat = null!;

    public GlobalChatChannel activeChannel;

    /// <summary>None until the channel has answered.</summary>
    private List<ChatMessage>? latestMessages;

    /// <summary>The last load has failed. Its news will not be told again.</summary>
    private bool isBehind;

    private LatestAnswer Answer => field ??= new(this);
    private AzureController Azure => gameController.azureController;
    private bool IsGuildChat => activeChannel == GlobalChatChannel.active_guild_chat;
    private PollTimer Poll => field ??= new(gameController.Scene.Clock, 15, 30, 60);

    public bool Polls(SharedData data) => data == SharedData.Chat;

    public override void OnWillAppear(bool newlyPresented)
    {
        ShowGuildTab();
        if (!newlyPresented)
        {
            // Somebody may have been muted on his card.
            RefreshDisplay();
            return;
        }
        chat.Send = Send;
        chat.Sent = Poll.Reset;
        OnTabPressed((int)(activeGuildTab.Active ? GlobalChatChannel.active_guild_chat : GlobalChatChannel.global_chat_general));
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GlobalChatVCOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GlobalChatVCClosed");

    public void OnTabPressed(int idx)
    {
        tabs.Show(idx);
        activeChannel = (GlobalChatChannel)idx;
        // "Friends" is a matter to talk about, like "Raids".
        chat.chatInputField.Placeholder = Texts.Get(IsGuildChat ? "Guilds/GuildChatPlaceholder" : "GlobalChat/EveryoneReads");
        Poll.Reset();
        Azure.ClearGlobalCachedChatData();
        ReloadChatMessages(showLoader: true);
    }

    public void OnToggleHiddenMessagesButtonPressed()
    {
        Click();
        gameController.settingsController.showRemovedChatMessage ^= true;
        gameController.Save(async: true);
        RefreshDisplay();
    }

    public void OnHideMessageButtonPressed(ChatCell cell)
    {
        Click("GlobalChatHideMessagePressed");
        var message = cell.chatMessage;
        string voter = gameController.playfabController.uid;
        message.removeIds = [.. (message.removeIds ?? []).Union([voter])];
        RefreshDisplay();
        Azure.SendGlobalChatRemoveRequest(activeChannel, message.ts, message.senderId);
    }

    public void OnPlayerInfoButtonPressed(ChatCell cell)
    {
        Click("GlobalChatPlayerInfoPressed");
        var sender = new GuildMember { id = cell.chatMessage.senderId, name = cell.chatMessage.senderName };
        Screens.Present<GuildMemberInfoVC>(card => card.Setup(sender, allowMuting: !IsGuildChat));
    }

    public void OnReportButtonPressed(ChatCell cell)
    {
        Click("GlobalChatReportPressed");
        PlayerReport.Ask(gameController, cell.chatMessage);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (!Poll.TryBegin())
            return;
        var polled = activeChannel;
        Azure.SyncLatestGlobalChatMessageIds(
            (success, news) =>
            {
                Poll.End(success, hasNews: news.Count > 0);
                if (IsClosed)
                    return;
                RefreshUnreadIcons();
                if (success && polled == activeChannel && (isBehind || news.Contains(polled)))
                    ReloadChatMessages(showLoader: false);
            }
        );
    }

    private void OnTabChanged(int idx)
    {
        if (idx == (int)activeChannel)
            return;
        Click();
        OnTabPressed(idx);
    }

    private void ShowGuildTab()
    {
        const float Row = 88,
            GuildRow = 64;
        activeGuildTab.Active = Guild.IsInGuild;
        activeGuildTabLabel.Text = Guild.activeGuildName;
        tabs.Pad = new Edges(0, 0, 0, activeGuildTab.Active ? GuildRow : 0);
        tabs.SetHeight(Row + tabs.Pad.Bottom);
    }

    private void ReloadChatMessages(bool showLoader)
    {
        if (showLoader)
        {
            latestMessages = null;
            chat.ShowLoading();
            RefreshDisplay();
        }
        var answered = Answer.To<List<ChatMessage>?>(OnReloaded);
        if (IsGuildChat)
            Azure.ReloadChatMessages(success => answered(success ? Azure.latestReceivedChatMessages : null));
        else
            Azure.ReloadGlobalChatMessages(activeChannel, (success, _, messages) => answered(success ? messages : null));
    }

    /// <param name="messages">None when the call has failed.</param>
    private void OnReloaded(List<ChatMessage>? messages)
    {
        isBehind = messages == null;
        if (messages != null)
        {
            ShowMessages(messages);
            return;
        }
        if (latestMessages == null)
            ShowFailure();
        if (IsGuildChat)
            CheckGuildMembership();
    }

    private void Send(string text, Action<bool> ended)
    {
        var channel = activeChannel;
        if (IsGuildChat)
            SendToGuild(text, success => OnAnswered(success, Azure.latestReceivedChatMessages));
        else
            Azure.SendGlobalChatMessage(channel, text, OnAnswered);

        void OnAnswered(bool success, List<ChatMessage> messages)
        {
            if (success && !IsClosed && channel == activeChannel)
            {
                if (GetNewestTime(messages) is > 0 and var newest)
                    Azure.NewGlobalChatChannelMessagesReceived(channel, new() { channelId = channel.ToString(), ts = newest });
                ShowMessages(messages);
            }
            ended(success);
        }
    }

    private static long GetNewestTime(List<ChatMessage> messages) => messages.Count == 0 ? -1 : messages.Max(message => message.ts);

    private void ShowFailure() => chat.ShowFailed(Texts.Get("Account/ConnectionError"), () => ReloadChatMessages(showLoader: true));

    private void ShowMessages(List<ChatMessage> messages)
    {
        latestMessages = messages;
        if (GetNewestTime(messages) is >= 0 and var newest)
            Azure.MarkGlobalChatChannelRead(activeChannel, newest);
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        showIcon.Active = gameController.settingsController.showRemovedChatMessage;
        hideIcon.Active = !showIcon.Active;
        if (latestMessages != null)
            chat.Show(latestMessages, this, IsGuildChat);
        RefreshUnreadIcons();
    }

    /// <summary>Raids are not watched for news, so their tab has no dot.</summary>
    private void RefreshUnreadIcons()
    {
        generalUnreadIcon.Active = Azure.IsChannelUnread(GlobalChatChannel.global_chat_general);
        guildsUnreadIcon.Active = Azure.IsChannelUnread(GlobalChatChannel.global_chat_guilds);
        friendsUnreadIcon.Active = Azure.IsChannelUnread(GlobalChatChannel.global_chat_friends);
        activeGuildUnreadIcon.Active = Azure.IsChannelUnread(GlobalChatChannel.active_guild_chat);
    }

    [Sample]
    private void Talking() =>
        Answer.Pretend(() =>
        {
            Guild.activeGuildId = "sample";
            Guild.activeGuildName = "Wardens of the <b>Old Mill";
            gameController.settingsController.showRemovedChatMessage = true;
            ShowGuildTab();
            var messages = ChatView.MakeUpMessages(gameController);
            messages[2].removeIds = [gameController.playfabController.uid];
            ShowMessages(messages);
        });

    [Sample]
    private void Silent() => Answer.Pretend(() => ShowMessages([]));

    [Sample]
    private void Loading() => Answer.Pretend(chat.ShowLoading);

    [Sample]
    private void Failed() => Answer.Pretend(ShowFailure);
}
