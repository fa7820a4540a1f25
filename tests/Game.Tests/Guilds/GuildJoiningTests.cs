namespace Vornhollow.Game.Tests;

public class GuildJoiningTests : GuildScreenTest
{
    [Test]
    public void TheGuildButtonLeadsWhereThePlayerCanGo()
    {
        Hub.progressController.level = new SafeInt(4);
        Hub.hudVC.OnGuildButtonPressed();
        Assert.That(game.TopScreen, Is.Null);

        Hub.progressController.level = new SafeInt(5);
        JoinThePal();
        Home.Close();
        Azure.latestReceivedDataVersion = 1;
        Hub.hudVC.OnGuildButtonPressed();
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Hud/GuildErrorOutOfDate")));
        game.TopScreen!.Close();

        Azure.ClearCachedData();
        Hub.hudVC.OnGuildButtonPressed();
        Assert.That(game.TopScreen, Is.TypeOf<NotConnectedVC>());
        game.WaitFor<GuildsVC>().Close();

        Hub.configController.featureGuildsEnabled = false;
        Hub.hudVC.OnGuildButtonPressed();
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.StartWith("Sorry, guilds"));
    }

    [Test]
    public void AGuildThatIsFoundedDuringTheSearchIsFound()
    {
        var finder = OpenFinder("mill walk");
        Assert.That(Rows<GuildInfoCell>(finder), Is.Empty);
        pal.Found("Mill Walkers", isLocked: false);
        game.Scene.StepUntil(() => Rows<GuildInfoCell>(finder).Count == 1);
        Assert.That(finder.searchField.Text, Is.EqualTo("mill walk"));
    }

    [Test]
    public void TheFinderPutsLivelyGuildsFirstAndFindsFullOnesOnlyByName()
    {
        var finder = OpenFinder();
        Assert.That(finder.filteredJoinableGuilds.Select(guild => guild.Appeal), Is.Not.Empty.And.Ordered.Descending);

        finder.joinableGuilds = [Listed("Full Moon", 15, 80), Listed("Moonless", 3, 0), Listed("New Moon", 3, 50), Listed("Sun", 9, 90)];
        finder.searchField.Text = "MOON";
        Assert.That(Rows<GuildInfoCell>(finder).Select(row => row.nameLabel.Text), Is.EqualTo(new[] { "Full Moon", "New Moon" }));
        finder.searchField.Text = "";
        Assert.That(finder.filteredJoinableGuilds, Is.EqualTo(finder.joinableGuilds));

        static GuildInfo Listed(string name, int members, int activity) =>
            new()
            {
                id = name,
                name = name,
                members = members,
                activity = activity,
            };
    }

    [Test]
    public void JoiningShowsTheGuildsOwnWordsAndClosesTheShelfForADay()
    {
        pal.Found("<size=99>x", isLocked: false);
        Guild.activeGuildRole = GuildMemberRole.Leader;
        Press(Rows<GuildInfoCell>(OpenFinder("99>x")).Single().joinButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.Match("x: .*walk").And.Not.Match("<size|<b>|\n"));
        Agree();

        Assert.That((Hub.navigationController.GetStackCount(), Home.guildNameLabel.Text), Is.EqualTo((1, "<size=99>x")));
        Assert.That((Guild.activeGuildRole, Home.editButton.Active), Is.EqualTo((GuildMemberRole.Member, false)));
        Assert.That(Open(GuildsTabs.Trader).notice.textLabel.Text, Does.Contain("23 hours").Or.Contain("1 day"));
        game.Restart();
        Assert.That((Guild.activeGuildId, Guild.IsGuildShopUnlocked()), Is.EqualTo((pal.GuildId, false)));
    }

    [Test]
    public void AnApplicationThatIsAcceptedMeanwhileOpensTheGuild()
    {
        pal.Found("Mill Walkers", isLocked: true);
        var finder = OpenFinder("mill walk");
        Press(Rows<GuildInfoCell>(finder).Single().applyButton);
        Agree();
        ExpectToBeTold("Guilds/GuildsLobbyWaitingForApproval", "Mill Walkers");
        finder.Close();
        finder = OpenFinder("mill walk");
        Assert.That(Rows<GuildInfoCell>(finder).Single().pendingApprovalLabel.Active);
        finder.Close();

        pal.AcceptThePlayer();
        foreach (string call in new[] { "ListGroupMembers", "GetObjects" })
        {
            Fail(call);
            OpenFinder().Close();
            Assert.That(Guild.IsInGuild, Is.False, "A guild is entered with its role and profile, or not yet");
        }
        Hub.hudVC.OnGuildButtonPressed();
        Assert.That(game.WaitFor<GuildsVC>().guildNameLabel.Text, Is.EqualTo("Mill Walkers"));
        Assert.That(Hub.navigationController.GetStackCount(), Is.EqualTo(1));
    }

    [Test]
    public void FiveOpenApplicationsAreEnough()
    {
        pal.Found("Mill Walkers", isLocked: true);
        var finder = OpenFinder("mill walk");
        foreach (var guild in finder.joinableGuilds!.Where(guild => guild.id != pal.GuildId).Take(5))
            guild.pendingApproval = 1;
        Press(Rows<GuildInfoCell>(finder).Single().applyButton);
        ExpectToBeTold("Guilds/GuildsLobbyErrorMaxPendingInvites");
    }

    [TestCase(false, "getGuildObjects", "Guilds/GuildsLobbyErrorRetrieve")]
    [TestCase(false, "GetGuildMembers", "Guilds/GuildsLobbyErrorRetrieve")]
    [TestCase(false, "joinGuild", "Guilds/GuildsLobbyErrorApplyFailed")]
    [TestCase(true, "ListMembership", "Guilds/GuildsLobbyErrorApplyFailed")]
    [TestCase(true, "ApplyToGroup", "Guilds/GuildsLobbyErrorApplyFailed")]
    public void AFailedWayInLeavesThePlayerInTheFinder(bool isLocked, string call, string term)
    {
        pal.Found("Mill Walkers", isLocked);
        var row = Rows<GuildInfoCell>(OpenFinder("mill walk")).Single();
        Fail(call);
        Press(isLocked ? row.applyButton : row.joinButton);
        if (game.Top<GeneralDialogVC>().noButton.Active)
            Agree();
        ExpectToBeTold(term);
        Assert.That((game.TopScreen is GuildSelectVC, Guild.IsInGuild, row.guildInfo.pendingApproval), Is.EqualTo((true, false, 0)));
    }

    [Test]
    public void FinderAndInfoEndTheirSpinnersWhenCallsFailAndTryAgain()
    {
        Fail("ListMembership");
        Fail("ListMembershipOpportunities");
        Fail("getJoinableGuilds");
        var finder = OpenFinder();
        Press(finder.notice.retryButton);
        game.Scene.StepUntil(() => !finder.notice.Active);

        foreach (string call in new[] { "GetGuildMembers", "getGuildObjects", "getJoinableGuilds", "getGuildsRanking" })
            Fail(call);
        var row = Rows<GuildInfoCell>(finder)[0];
        Press(row.badge);
        var info = game.Top<GuildInfoVC>();
        game.Scene.StepUntil(() => !info.notice.IsLoading);
        Assert.That((info.boardLabel.Text, info.membersInfoLabel.Text), Is.EqualTo(("?", "?")));
        Press(info.notice.retryButton);
        game.Scene.StepUntil(() => info.guildInfo.score > 0 && info.membersInfoLabel.Text != "?" && !info.notice.Active);
        Assert.That(info.membersLabel.Text, Is.EqualTo($"{info.loadedGuildMembers.Count}/15"));
        Assert.That(Rows<GuildMemberCell>(info).Select(member => member.removeButton.Active), Is.Not.Empty.And.All.False);
    }

    [TestCase(99, "Owls", "Hoo", null, "Guilds/GuildsCreateErrorNotEnoughGems")]
    [TestCase(100, "  ", "Hoo", null, "Guilds/GuildsCreateErrorGuildNameEmpty")]
    [TestCase(100, "Owls", "", null, "Guilds/GuildsCreateErrorGuildDescriptionEmpty")]
    [TestCase(100, "mill walkers", "Hoo", null, "Guilds/GuildsCreateNameUsed")]
    [TestCase(100, "Owls", "Hoo", "ListMembership", "Guilds/GuildsCreateError")]
    [TestCase(100, "Owls", "Hoo", "CreateGroup", "Guilds/GuildsCreateError")]
    public void AGuildThatIsNotFoundedCostsNothing(int gems, string name, string description, string? call, string term)
    {
        pal.Found("Mill Walkers", isLocked: false);
        game.SetBalance(Currency.DiamondsId, gems);
        var form = FillInForm(name, description);
        if (call != null)
            Fail(call);
        Press(form.createButton);
        ExpectToBeTold(term);
        Assert.That((Purse.Gems, Guild.IsInGuild, game.TopScreen), Is.EqualTo((gems, false, (ViewController?)form)));
    }

    [Test]
    public void TheFounderPaysLeadsAndMayChangeHisGuild()
    {
        var form = FillInForm("Owls of Dusk", "Hoo");
        form.OnBadgeUpdated(0, 19, 5);
        Press(form.badgeButton);
        var editor = game.Top<GuildBadgeEditorVC>();
        Press(editor.templateStepper.Children[1]);
        Press(editor.fgStepper.Children[2]);
        Press(editor.confirmButton);
        Press(form.privateToggle);
        Press(form.createButton);
        Assert.That((Purse.Gems, Hub.navigationController.GetStackCount()), Is.EqualTo((Gems - 100, 1)));

        Press(Home.editButton);
        form = game.Top<GuildCreateVC>();
        form.descriptionInputField.Text = "Hoo hoo";
        foreach (var (call, term) in new[] { ("GetGuildMembers", "InfoError"), ("UpdateGroup", "InfoError"), ("SetObjects", "SaveError") })
        {
            Fail(call);
            Press(form.editButton);
            ExpectToBeTold($"Guilds/GuildsCreate{term}");
            Assert.That(Guild.activeGuildDescription, Is.EqualTo("Hoo"));
        }
        Press(form.editButton);

        game.Restart();
        Assert.That(
            (Guild.activeGuildName, Guild.activeGuildDescription, Guild.activeGuildLocked, Guild.activeGuildRole),
            Is.EqualTo(("Owls of Dusk", "Hoo hoo", true, GuildMemberRole.Leader))
        );
        Assert.That(
            (Guild.activeGuildBadgeIdx, Guild.activeGuildBadgeForegroundIdx, Guild.activeGuildBadgeBackgroundIdx),
            Is.EqualTo((19, 0, 5))
        );
    }

    private GuildCreateVC FillInForm(string name, string description)
    {
        Press(OpenFinder().createButton);
        var form = game.Top<GuildCreateVC>();
        form.nameInputField.Text = name;
        form.descriptionInputField.Text = description;
        return form;
    }
}
