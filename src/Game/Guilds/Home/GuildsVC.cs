namespace Vornhollow.Game;

/// <summary>The player's own guild in five tabs. Each tab fetches its content when it is opened; three keep asking for news.</summary>
public partial class GuildsVC : GuildScreenVC, IPollingScreen
{
    public GuildBadge badge = null!;
    public Label guildNameLabel = null!;
    public Button editButton = null!;
    public Tabs tabs = null!;
    public ListView list = null!;
    public ListNotice notice = null!;
    public Widget listNode = null!,
        claimHint = null!,
        chatUnreadIcon = null!;
    public Particles coinBurst = null!;

    /// <summary>None until the screen first appears.</summary>
    public GuildsTabs? activeTabIdx;

    private TabState state;

    /// <summary>Counts the loads, so that an answer for a tab that was left is known as such.</summary>
    private int latestLoad;

    private enum TabState
    {
        Loading,
        Loaded,
        Failed,
    }

    private AzureController Azure => gameController.azureController;

    private PollTimer Poll => field ??= new(gameController.Scene.Clock, 15, 30, 60);

    public bool Polls(SharedData data) => data == SharedData.Board || data == SharedData.Chat && activeTabIdx == GuildsTabs.Chat;

    public override void OnWillAppear(bool newlyPresented)
    {
        ConnectChat();
        if (activeTabIdx != null)
        {
            RefreshDisplay();
            return;
        }
        SwitchToTab(GuildsTabs.Challenges);
        CheckGuildMembership();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildsVCOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildsVCClosed");

    public void SwitchToTab(GuildsTabs tab)
    {
        activeTabIdx = tab;
        list.Offset = 0;
        unfolded.Clear();
        Poll.Reset();
        Reload();
    }

    public void RefreshDisplay()
    {
        guildNameLabel.Text = Guild.activeGuildName;
        badge.ShowThePlayers();
        editButton.Active = Guild.activeGuildRole == GuildMemberRole.Leader;
        tabs.Show((int)activeTabIdx!);
        challengesFoot.Active = activeTabIdx == GuildsTabs.Challenges;
        traderFoot.Active = activeTabIdx == GuildsTabs.Trader && Guild.IsGuildShopUnlocked();
        membersHead.Active = membersFoot.Active = activeTabIdx == GuildsTabs.Members;
        chat.Active = activeTabIdx == GuildsTabs.Chat;
        listNode.Active = !chat.Active;
        switch (activeTabIdx)
        {
            case GuildsTabs.Challenges:
                ShowChallenges();
                break;
            case GuildsTabs.Trader:
                ShowTrader();
                break;
            case GuildsTabs.Chat:
                ShowChat();
                break;
            case GuildsTabs.Members:
                ShowMembers();
                break;
            default:
                ShowLeaderboard();
                break;
        }
        claimHint.Active = Guild.HasUnclaimedChallenges() || Guild.HasUnclaimedBoards();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (!Azure.IsSocketAvailable())
        {
            Screens.PopAllViewController();
            return;
        }
        chatUnreadIcon.Active = Guild.HasUnreadChat;
        if (Poll.TryBegin(isNeeded: activeTabIdx <= GuildsTabs.Chat))
            AskForNews();
    }

    private void OnTabPressed(int idx)
    {
        if ((GuildsTabs)idx == activeTabIdx)
            return;
        Click();
        SwitchToTab((GuildsTabs)idx);
    }

    private void OnEditGuildButtonPressed()
    {
        Click();
        Screens.Present<GuildCreateVC>(screen => screen.Setup(createMode: false));
    }

    /// <summary>A tab never shows what was fetched before it was opened.</summary>
    private void Reload()
    {
        int load = ++latestLoad;
        state = TabState.Loading;
        switch (activeTabIdx)
        {
            case GuildsTabs.Challenges:
                Azure.ClearCachedChallengeData();
                Azure.ReloadGuildChallenges((success, _) => OnLoaded(success));
                break;
            case GuildsTabs.Trader:
                Azure.ClearCachedTradeItemsData();
                Azure.ReloadTrade((success, _) => OnLoaded(success));
                break;
            case GuildsTabs.Chat:
                Azure.ClearCachedChatData();
                Azure.ReloadChatMessages(OnLoaded);
                break;
            case GuildsTabs.Members:
                Guild.Ask(TabMembersLoadMembers(), OnLoaded);
                break;
            default:
                Guild.Ask(TabLeaderboardLoadData(), OnLoaded);
                break;
        }
        RefreshDisplay();

        void OnLoaded(bool success) => OnAnswered(load, success);
    }

    private void AskForNews()
    {
        int load = latestLoad;
        if (activeTabIdx == GuildsTabs.Challenges)
            Azure.ReloadGuildChallenges(OnPolled);
        else if (activeTabIdx == GuildsTabs.Trader)
            Azure.ReloadTrade(OnPolled);
        else
            PollChat(OnPolled);

        void OnPolled(bool success, bool hasNews)
        {
            Poll.End(success, hasNews);
            OnAnswered(load, success);
        }
    }

    /// <summary>What is shown already stays when a later question fails.</summary>
    private void OnAnswered(int load, bool success)
    {
        if (IsClosed || load != latestLoad)
            return;
        if (success)
            state = TabState.Loaded;
        else if (state == TabState.Loading)
            state = TabState.Failed;

        if (!success)
            CheckGuildMembership();
        if (isVisible)
            RefreshDisplay();
    }

    private void ShowRows(List<ListRow> rows, string emptySymbol, string emptyTerm, string failureTerm = GuildController.NotConnected)
    {
        list.Replace(state == TabState.Loaded ? rows : []);
        if (state == TabState.Loading)
            notice.ShowLoading();
        else if (state == TabState.Failed)
            notice.ShowFailed(Texts.Get(failureTerm), Reload);
        else if (rows.Count == 0)
            notice.ShowEmpty(emptySymbol, Texts.Get(emptyTerm));
        else
            notice.Hide();
    }

    private void CelebrateCoins(string sound = "Coins")
    {
        gameController.sfxController.Play(sound);
        coinBurst.Burst();
    }
}

public enum GuildsTabs
{
    Challenges,
    Trader,
    Chat,
    Members,
    Leaderboard,
}
