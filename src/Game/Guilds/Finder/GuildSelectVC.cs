namespace Vornhollow.Game;

/// <summary>For a player without a guild: search one, join it or apply to it, or go on to found his own.</summary>
public class GuildSelectVC : GuildScreenVC, GuildInfoCellListener
{
    private const int MostRows = 50;

    public InputField searchField = null!;
    public ListView list = null!;
    public ListNotice notice = null!;
    public Button createButton = null!;

    /// <summary>None while they are not known.</summary>
    public List<GuildInfo>? joinableGuilds;
    public List<GuildInfo> filteredJoinableGuilds = [];
    public bool loadingGuilds;

    private bool hasAsked,
        wasAccepted;
    private PollTimer? searchAgain;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!hasAsked)
            ReloadJoinableGuids();
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        TrackOpening(newlyPresented, "GuildSelectOpened");
        if (wasAccepted)
            EnterGuild();
        else if (newlyPresented)
            gameController.tutorialController.TriggerId(TutorialId.GuidsVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("GuildSelectClosed");

    public void OnGuildInfoButtonPressed(GuildInfoCell cell)
    {
        Click("GuildInfoPressed");
        Screens.Present<GuildInfoVC>(screen => screen.Setup(cell.guildInfo, fromLeaderboard: false));
    }

    public void OnJoinPressed(GuildInfoCell cell)
    {
        Click("GuildSelectJoinPressed");
        var guild = cell.guildInfo;
        Introduce(guild, "Guilds/GuildsLobbyTitile", "General/Join", description => Await(Guild.Join(guild, description), EnterGuild));
    }

    public void OnApplyPressed(GuildInfoCell cell)
    {
        const string Title = "Guilds/GuildsLobbyApplyToGuild";
        Click("GuildSelectApplyPressed");
        var guild = cell.guildInfo;
        if (joinableGuilds!.Count(listed => listed.pendingApproval == 1) >= GuildController.MaxOpenApplications)
            Refuse("Guilds/GuildsLobbyErrorMaxPendingInvites");
        else
            Introduce(guild, Title, "Guilds/GuildApply", _ => Await(Guild.Apply(guild), OnApplied));

        void OnApplied() =>
            GeneralDialogVC.Tell(
                gameController,
                Texts.Get(Title),
                Texts.Get("Guilds/GuildsLobbyWaitingForApproval", Texts.Quote(guild.name)),
                SpritePath.Icon("envelope", "gold", "goldDark")
            );
    }

    private void OnCreateGuildPressed()
    {
        Click("GuildSelectCreatePressed");
        Screens.Present<GuildCreateVC>(screen => screen.Setup(createMode: true));
    }

    /// <summary>A search also finds guilds that are full.</summary>
    private void OnInputValueChanged(string text)
    {
        var all = joinableGuilds ?? [];
        filteredJoinableGuilds =
            text == ""
                ? all
                : SortAndFilterJoinableGuilds(all.Where(guild => StringUtil.ContainsSearchText(guild.name, text)), hideFullGuilds: false);
        list.Offset = 0;
        RefreshDisplay();
    }

    /// <summary>A guild that is searched in vain may have been founded a minute ago.</summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        searchAgain ??= new(gameController.Scene.Clock, 1, 5, 15);
        if (
            !searchAgain.TryBegin(
                isVisible && !loadingGuilds && joinableGuilds != null && filteredJoinableGuilds.Count == 0 && searchField.Text != ""
            )
        )
            return;
        Routines.Ask(
            Guild.ReadGuildsToJoin(),
            guilds =>
            {
                searchAgain.End(guilds != null, hasNews: false);
                if (guilds == null || loadingGuilds)
                    return;
                joinableGuilds = guilds;
                OnInputValueChanged(searchField.Text);
            }
        );
    }

    private static List<GuildInfo> SortAndFilterJoinableGuilds(IEnumerable<GuildInfo> guilds, bool hideFullGuilds) =>
        [
            .. guilds
                .Where(guild => guild.members != 0 && guild.activity != 0 && !(hideFullGuilds && guild.members >= guild.membersCap))
                .OrderByDescending(guild => guild.Appeal),
        ];

    /// <summary>Lets the guild speak for itself before the player commits.</summary>
    private void Introduce(GuildInfo guild, string titleTerm, string yesTerm, Action<string> onYes) =>
        Block(
            Guild.ReadDescription(guild.id, ifMissing: guild.locked == 1 ? "" : null),
            description =>
            {
                if (description == null)
                    Refuse("Guilds/GuildsLobbyErrorRetrieve");
                else
                    GeneralDialogVC.Ask(
                        gameController,
                        Texts.Get(titleTerm),
                        $"{Texts.Quote(guild.name)}{StringUtil.Colon}<color=orange><i>\"{Texts.Quote(description)}\" </i></color>",
                        () => onYes(description),
                        SpritePath.Icon(Guild.GetGuildIcon(guild.badgeIdx), "gold", "goldDark"),
                        yes: Texts.Get(yesTerm)
                    );
            }
        );

    private void ReloadJoinableGuids()
    {
        hasAsked = loadingGuilds = true;
        RefreshDisplay();
        Routines.Ask(Load(), OnLoaded);

        async Task Load()
        {
            wasAccepted = await Guild.TryEnterAcceptingGuild();
            joinableGuilds = wasAccepted ? null : await Guild.ReadGuildsToJoin();
        }
    }

    private void OnLoaded()
    {
        // Under another screen this waits until the finder is seen again.
        if (wasAccepted)
        {
            if (isVisible)
                EnterGuild();
            return;
        }
        loadingGuilds = false;
        filteredJoinableGuilds = SortAndFilterJoinableGuilds(joinableGuilds ?? [], hideFullGuilds: true);
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        searchField.Interactable = !loadingGuilds && joinableGuilds != null;
        list.Replace([
            .. filteredJoinableGuilds.Take(MostRows).Select(guild => ListRow.Of<GuildInfoCell>(cell => cell.Setup(guild, this))),
        ]);
        if (loadingGuilds)
            notice.ShowLoading();
        else if (joinableGuilds == null)
            notice.ShowFailed(Texts.Get("Account/ConnectionError"), ReloadJoinableGuids);
        else if (filteredJoinableGuilds.Count == 0)
            notice.ShowEmpty("spyglass", Texts.Get("Guilds/GuildsLobbyNoGuilds"));
        else
            notice.Hide();
    }

    [Sample]
    private void Guilds() => ShowSample(GuildSamples.Guilds);

    [Sample]
    private void Empty() => ShowSample([]);

    [Sample]
    private void Failed() => ShowSample(null);

    [Sample]
    private void Loading() => hasAsked = loadingGuilds = true;

    private void ShowSample(List<GuildInfo>? guilds)
    {
        hasAsked = true;
        joinableGuilds = guilds;
        OnLoaded();
    }
}
