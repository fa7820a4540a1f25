using static Vornhollow.Game.GuildMemberRole;

namespace Vornhollow.Game.Tests;

public class GuildMemberTests : GuildScreenTest
{
    private string Uid => Hub.playfabController.uid;
    private AchievementConfig Achievement => Hub.achievementsController.GetAchievementConfig(AchievementId.AddFriend)!;

    [TestCase(Leader, Leader, false, true, "role")]
    [TestCase(Leader, CoLeader, false, false, "role remove")]
    [TestCase(Leader, Member, true, false, "accept remove")]
    [TestCase(CoLeader, CoLeader, false, false, "")]
    [TestCase(CoLeader, Member, false, false, "remove")]
    [TestCase(CoLeader, Member, true, false, "accept remove")]
    [TestCase(Member, Member, true, false, "")]
    public void TheViewersRoleDecidesOnARowsButtons(
        GuildMemberRole viewer,
        GuildMemberRole role,
        bool isRequest,
        bool isOwn,
        string expected
    )
    {
        var row = ScreenLoader.Load<GuildMemberCell>();
        row.Setup(
            new()
            {
                id = isOwn ? Uid : "other",
                guildMemberRole = role,
                joinRequest = isRequest,
            },
            null,
            viewer
        );
        (string Name, Button Button)[] buttons =
        [
            ("role", row.roleButton),
            ("accept", row.acceptInviteButton),
            ("remove", row.removeButton),
        ];
        Assert.That(string.Join(' ', buttons.Where(entry => entry.Button.Active).Select(entry => entry.Name)), Is.EqualTo(expected));
    }

    [TestCase(-50, true, "1 minute")]
    [TestCase(1799, true, "29 minutes")]
    [TestCase(1800, false, "30 minutes")]
    [TestCase(86399, false, "23 hours")]
    [TestCase(10001L * 86400, false, null)]
    public void TheLastLoginIsToldRoughly(long secondsAgo, bool isOnline, string? away)
    {
        var member = new GuildMember { lastLogin = TimeUtil.GetDateTime(Hub.playfabController.lastReceivedServerTimestamp - secondsAgo) };
        Assert.That((member.IsOnline(Hub), member.GetTimeAway(Hub)), Is.EqualTo((isOnline, away)));
    }

    [Test]
    public void ALeaderAcceptsPromotesStepsDownAndLeaves()
    {
        FoundOwnGuild();
        Open(GuildsTabs.Members);
        AcceptThePal();
        Press(Home.leaveButton);
        ExpectToBeTold("Guilds/GuildMembersErrorAdminLeave");
        Choose(Uid, dialog => dialog.memberButton);
        ExpectToBeTold("Guilds/GuildErrorLastLeader");

        Choose(pal.Id, dialog => dialog.leaderButton);
        Fail("CreateRole");
        Choose(Uid, dialog => dialog.coLeaderButton);
        Assert.That(
            (Guild.activeGuildRole, Home.editButton.Active, RowOf(pal.Id).removeButton.Active),
            Is.EqualTo((CoLeader, false, false))
        );

        Press(Home.leaveButton);
        Agree();
        Assert.That(
            (game.TopScreen, Guild.IsInGuild, Guild.activeGuildRole, Guild.IsGuildShopUnlocked()),
            Is.EqualTo(((ViewController?)null, false, Member, false))
        );
        Assert.That(game.Await(pal.Backend.ListGroupMembers(pal.GuildId)).Sum(role => role.MemberEntityIds.Count), Is.EqualTo(1));
    }

    [Test]
    public void WhoeverHasLeftMeanwhileCanBeTakenOffTheListAndKeepsHisNewGuild()
    {
        FoundOwnGuild();
        Open(GuildsTabs.Members);
        AcceptThePal();
        pal.Leave();
        pal.Found("Mill Walkers", isLocked: false);

        Press(RowOf(pal.Id).removeButton);
        Agree();
        Assert.That((game.TopScreen, Rows<GuildMemberCell>().Count), Is.EqualTo(((ViewController?)Home, 1)));
        Assert.That(game.Await(pal.Backend.ListMembership()), Is.EqualTo(new[] { pal.GuildId }));
    }

    [Test]
    public void EveryChangeOfMembersThatFailsSaysSoAndChangesNothing()
    {
        FoundOwnGuild();
        Open(GuildsTabs.Members);
        FailsWith("RemoveGroupApplication", RowOf(pal.Id).removeButton, "GuildMembersErrorRejectFailed");
        Press(Home.leaveButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Guilds/GuildMembersLeaveLast")));
        Press(game.Top<GeneralDialogVC>().noButton);
        Fail("ListMembership"); // without a net nobody loses his guild
        FailsWith("RemoveMember", Home.leaveButton, "GuildMembersErrorLeave");
        FailsWith("GetGuildMembers", RowOf(pal.Id).acceptInviteButton, "GuildsLobbyErrorRetrieve");
        FailsWith("getGroupMemberships", RowOf(pal.Id).acceptInviteButton, "GuildMembersErrorAcceptFailed");
        FailsWith("AcceptGroupApplication", RowOf(pal.Id).acceptInviteButton, "GuildMembersErrorAcceptFailed");
        AcceptThePal();

        Fail("ChangeGuildMemberRole");
        Choose(pal.Id, dialog => dialog.coLeaderButton);
        ExpectToBeTold("Guilds/GuildErrorSwitchRoleFailed");
        FailsWith("RemovePlayerFromGuild", RowOf(pal.Id).removeButton, "GuildMembersErrorRemoveFailed");
        Assert.That(RowOf(pal.Id).guildMember.guildMemberRole, Is.EqualTo(Member));

        Press(RowOf(pal.Id).removeButton);
        Agree();
        Assert.That((Rows<GuildMemberCell>().Count, game.Await(pal.Backend.ListMembership()).Count), Is.EqualTo((1, 0)));

        void FailsWith(string call, Button button, string term)
        {
            Fail(call);
            Press(button);
            Agree();
            ExpectToBeTold($"Guilds/{term}");
        }
    }

    [TestCase("ListGroupApplications", 1)]
    [TestCase("GetPlayerProfile", 1)]
    [TestCase("GetObjects", 2)]
    public void TheMembersAreListedAlsoWhenASideCallFails(string call, int rows)
    {
        FoundOwnGuild();
        Fail(call);
        Open(GuildsTabs.Members);
        Assert.That(Rows<GuildMemberCell>(), Has.Count.EqualTo(rows));
    }

    [Test]
    public void PromotionAndRemovalByAnotherReachTheRunningGame()
    {
        JoinThePal();
        pal.ChangeThePlayersRole("members", "admins");
        Assert.That((Open(GuildsTabs.Members).editButton.Active, RowOf(pal.Id).roleButton.Active), Is.EqualTo((true, true)));

        pal.RemoveThePlayer();
        Home.SwitchToTab(GuildsTabs.Chat);
        ExpectToBeTold("Guilds/GuildLost");
        Assert.That((game.TopScreen, Guild.IsInGuild, Guild.activeGuildRole), Is.EqualTo(((ViewController?)null, false, Member)));
    }

    [TestCase(null, "Guilds/GuildMembersIncreaseCapacitySuccess", 250, 18)]
    [TestCase("cut off", GuildController.NotConnected, 0, 15)]
    [TestCase("second buyer", "Guilds/GuildMembersErrorCapacityBought", 0, 18)]
    public void MorePlacesCostGemsOnlyWhenTheyCome(string? mishap, string term, int paid, int capacity)
    {
        JoinThePal();
        Press(Open(GuildsTabs.Members).capacityButton);
        if (mishap == "cut off")
            Fail("UpdateGuildExtraMemberSlots");
        else if (mishap != null)
            pal.CallGuild("UpdateGuildExtraMemberSlots", new { ExtraMemberSlots = 3, SyncOnly = false });
        Agree();
        ExpectToBeTold(term, "18");
        Assert.That((Gems - Purse.Gems, Guild.GetGuildMembersCapacity()), Is.EqualTo((paid, capacity)));
    }

    [Test]
    public void ACouponsPlacesWaitForAGuildAndARestartNeitherSwallowsNorDoublesWhatWasPaid([Values] bool hasArrived)
    {
        pal.Found("Mill Walkers", isLocked: false);
        game.Backend.GiveCoupon(
            Hub.playfabController.uid,
            new() { code = "room", content = [new() { type = "guildmemberslots", amount = 2 }] }
        );
        game.Scene.Clock.DeviceTime += TimeSpan.FromMinutes(20);
        Hub.settingsController.CheckForRedeemableCoupons();
        game.Play(.2);
        game.Restart();
        JoinTheMill();
        game.Scene.StepUntil(() => Guild.GetGuildMembersCapacity() == 17);

        // The game ends before it hears whether the guild has the places.
        Press(Open(GuildsTabs.Members).capacityButton);
        if (!hasArrived)
            game.Backend.Mishaps.Fail("UpdateGuildExtraMemberSlots");
        game.Backend.Delay = (300, 300);
        game.Click(game.Top<RushDialogVC>().yesButton);
        game.Backend.Delay = default;
        game.Restart();
        for (int look = 0; look < 2; look++)
        {
            Hub.azureController.ReloadGeneral();
            game.Play(.5);
            Assert.That((Gems - Purse.Gems, Guild.GetGuildMembersCapacity()), Is.EqualTo((GuildController.GetCapacityPrice(17), 20)));
        }
    }

    [TestCase(true)]
    [TestCase(false)]
    public void ACardAsksForFriendshipOnceAndEarnsTheAchievement(bool isInvented)
    {
        var person = Hub.cachedLocalDataController.GetRandomPlayer()!;
        var card = OpenCard(isInvented ? person.playerId! : pal.Id);
        Assert.That(card.levelNode.Active ? card.levelLabel.Text : "", Is.EqualTo(isInvented ? $"Level {person.level}" : ""));
        if (!isInvented)
        {
            Fail("AddFriend");
            Press(card.addFriendButton);
            ExpectToBeTold("Hud/FriendsAddFailed");
        }
        Assert.That(Achievement.IsAchieved, Is.False);
        Press(card.addFriendButton);
        Assert.That(Achievement.IsAchieved);

        card.Close();
        card = OpenCard(card.guildMember.id);
        Assert.That((card.addFriendButton.Active, card.alreadyFriendLabel.Text), Is.EqualTo((false, Texts.Get("Hud/FriendsInvited"))));
    }

    [Test]
    public void ACardWithoutAnswersStillMutesAndReports()
    {
        Fail("GetUserProfile");
        Fail("GetFriendsList");
        var card = Hub.navigationController.Present<GuildMemberInfoVC>(card =>
            card.Setup(new() { id = "sim_a_b", name = "Odo" }, allowMuting: true)
        );
        game.Scene.StepUntil(() => card.retryButton.Active);
        Press(card.retryButton);
        Assert.That((card.loadingNode.Active, card.retryButton.Active), Is.EqualTo((true, false)));
        game.Scene.StepUntil(() => !card.loadingNode.Active);
        Press(card.muteButton);
        Assert.That((card.levelNode.Active, card.alreadyFriendNode.Active, card.lastLoginLabel.Active), Is.EqualTo((false, false, false)));
        Assert.That(Azure.IsPlayerMuted("sim_a_b"));

        using var release = new ReleaseWithPages();
        Press(card.reportButton);
        Agree();
        Assert.That(Uri.UnescapeDataString(game.Apps.Opened.Single()), Does.EndWith("subject=Report player (VH-Odo|sim0a0b)"));
    }

    private GuildMemberInfoVC OpenCard(string id)
    {
        var card = Hub.navigationController.Present<GuildMemberInfoVC>(card =>
            card.Setup(new() { id = id, name = "Odo" }, allowMuting: false)
        );
        game.Scene.StepUntil(() => !card.loadingNode.Active && (card.addFriendButton.Active || card.alreadyFriendNode.Active));
        return card;
    }

    /// <summary>And waits until the list has been read anew, or that would bring back whoever is removed meanwhile.</summary>
    private void AcceptThePal()
    {
        var before = Home.membersGuildMembers;
        Press(RowOf(pal.Id).acceptInviteButton);
        Agree();
        game.Scene.StepUntil(() => Home.membersGuildMembers != before);
    }

    private void Choose(string playerId, Func<GuildRoleDialogVC, Button> role)
    {
        Press(RowOf(playerId).roleButton);
        Press(role(game.Top<GuildRoleDialogVC>()));
    }
}
