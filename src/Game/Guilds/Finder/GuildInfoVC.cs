namespace Vornhollow.Game;

/// <summary>Any guild from outside: its description, its numbers and its members. What is not known reads "?".</summary>
public class GuildInfoVC : GuildScreenVC, GuildMemberCellListener
{
    private const string Unknown = "?";

    public GuildBadge badge = null!;
    public Widget lockedImage = null!;
    public Label guildNameLabel = null!,
        membersInfoLabel = null!,
        membersLabel = null!,
        boardLabel = null!,
        activityLabel = null!;
    public ListView list = null!;
    public ListNotice notice = null!;

    public GuildInfo guildInfo = null!;
    public string guildInfoDescription = Unknown;
    public List<GuildMember> loadedGuildMembers = [];

    /// <param name="fromLeaderboard">The ranking knows the score but not members, capacity and lock; the finder the other way round.</param>
    public void Setup(GuildInfo guildInfo, bool fromLeaderboard)
    {
        this.guildInfo = guildInfo;
        if (fromLeaderboard)
            guildInfo.members = guildInfo.membersCap = guildInfo.locked = GuildInfo.Unknown;
        else
            guildInfo.score = GuildInfo.Unknown;
        Load();
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildInfoOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildInfoClosed");

    public void OnGuildMemberInfoPressed(GuildMemberCell cell)
    {
        Click();
        Screens.Present<GuildMemberInfoVC>(card => card.Setup(cell.guildMember, allowMuting: false));
    }

    private void Load()
    {
        notice.ShowLoading();
        Fetch(Guild.ReadMembers(guildInfo.id), TakeMembers);
        Fetch(Guild.ReadDescription(guildInfo.id), description => guildInfoDescription = description ?? guildInfoDescription);
        Fetch(Guild.ReadGuilds(), TakeLockAndCapacity);
        if (guildInfo.score == GuildInfo.Unknown)
            Fetch(Guild.ReadRanking(), ranking => guildInfo.score = FindIn(ranking)?.score ?? GuildInfo.Unknown);
    }

    private void Fetch<T>(Task<T> call, Action<T> take) =>
        Routines.Ask(
            call,
            answer =>
            {
                take(answer);
                RefreshDisplay();
            }
        );

    private GuildInfo? FindIn(List<GuildInfo>? guilds) => guilds?.FindLast(guild => guild.id == guildInfo.id);

    private void TakeMembers(List<GuildMember>? members)
    {
        if (members == null)
        {
            notice.ShowFailed(Texts.Get("Guilds/GuildsLobbyErrorRetrieve"), Load);
            return;
        }
        notice.Hide();
        loadedGuildMembers = members;
        guildInfo.members = members.Count;
    }

    private void TakeLockAndCapacity(List<GuildInfo>? guilds)
    {
        if (FindIn(guilds) is not { } listed)
            return;
        guildInfo.locked = listed.locked;
        guildInfo.membersCap = listed.membersCap;
    }

    private void RefreshDisplay()
    {
        guildNameLabel.Text = guildInfo.name;
        badge.Show(guildInfo.badgeIdx, guildInfo.badgeFgIdx, guildInfo.badgeBgIdx);
        lockedImage.Active = guildInfo.locked == 1;
        membersInfoLabel.Text = guildInfoDescription;
        membersLabel.Text =
            (guildInfo.members == GuildInfo.Unknown ? Unknown : $"{guildInfo.members}")
            + (guildInfo.membersCap == GuildInfo.Unknown ? "" : $"/{guildInfo.membersCap}");
        boardLabel.Text = guildInfo.score == GuildInfo.Unknown ? Unknown : NumUtil.Format((long)guildInfo.score);
        activityLabel.Text = NumUtil.WithPercentSign($"{guildInfo.activity}");
        list.Replace(
            loadedGuildMembers.ConvertAll(member => ListRow.Of<GuildMemberCell>(cell => cell.Setup(member, this, GuildMemberRole.Member)))
        );
    }

    [Sample]
    private void Known()
    {
        guildInfo = GuildSamples.Guilds[0];
        guildInfo.locked = 1;
        guildInfoDescription = GuildSamples.Profile.Description;
        TakeMembers(GuildSamples.GetMembers(gameController));
    }

    [Sample]
    private void Loading() =>
        guildInfo = new()
        {
            name = GuildSamples.NameWithTag,
            members = GuildInfo.Unknown,
            score = GuildInfo.Unknown,
        };

    [Sample]
    private void Failed()
    {
        Loading();
        TakeMembers(null);
    }
}
