namespace Vornhollow.Game.Tests;

public class GuildHomeTests : GuildScreenTest
{
    [TestCase(GuildsTabs.Challenges, "GetGuildChallengesData")]
    [TestCase(GuildsTabs.Trader, "GetGuildTradeData")]
    [TestCase(GuildsTabs.Chat, "GetGuildChatData")]
    [TestCase(GuildsTabs.Members, "GetGuildMembers")]
    [TestCase(GuildsTabs.Leaderboard, "getGuildsRanking")]
    public void ATabThatCannotBeLoadedSaysSoAndTriesAgain(GuildsTabs tab, string call)
    {
        JoinThePal();
        Fail(call);
        Open(tab);
        var notice = Rows<ListNotice>().Single();
        Assert.That(notice.retryButton.Active);
        Press(notice.retryButton);
        game.Scene.StepUntil(() => !notice.IsLoading);
        Assert.That(notice.Active && notice.retryButton.Active, Is.False);
    }

    [Test]
    public void FinishedChallengesPayOnceAndMoveToTheEnd()
    {
        JoinThePal();
        PalFinishes(0, 2, 5);
        game.Play(15);
        game.Scene.StepUntil(Guild.HasUnclaimedChallenges);
        Assert.That(Rows<GuildChallengeCell>()[0].challengeContribution.id, Is.EqualTo(1));

        Home.list.Offset = Home.list.Range;
        var last = Rows<GuildChallengeCell>()[^1];
        Assert.That(last.topContributorLabel.Text, Does.Contain("Maren"));
        Press(last.claimButton);
        Assert.That((game.Coins, Guild.TryClaimChallenge(1, 5), Guild.TryClaimChallenge(1, 1)), Is.EqualTo((Coins + 10, false, false)));

        Home.list.Offset = 0;
        Press(Rows<GuildChallengeClaimAllCell>().Single().claimButton);
        Assert.That((game.Coins, Rows<GuildChallengeClaimAllCell>().Count), Is.EqualTo((Coins + 30, 0)));
        // Version 1.1 wrote no guild when it was closed while loading.
        foreach (string id in new[] { pal.GuildId, "" })
        {
            Hub.RestartWithSave(game.SaveWith(save => save.guildController!.activeGuildId = id));
            game.FinishLoading();
            game.Scene.StepUntil(() => Azure.latestReceivedChallengeData != null);
            Assert.That(Guild.TryClaimAllChallenges(), Is.False);
        }

        Guild.GetUnclaimedBoards(); // a look at "Rewards" drops what is known of the present board
        var guild = game.Await(Guild.ReadGuilds())!.Find(guild => guild.id == pal.GuildId)!;
        game.Await(Guild.Leave(members: 2));
        game.Restart();
        game.Await(Guild.Join(guild, ""));
        game.Scene.StepUntil(() => Azure.latestReceivedChallengeData != null);
        Assert.That((Guild.IsInGuild, Guild.TryClaimAllChallenges()), Is.EqualTo((true, false)));
    }

    [Test]
    public void AFinishedBoardPaysOnceAndItsRowsNoMore()
    {
        JoinThePal();
        PalFinishes(0);
        Open(GuildsTabs.Challenges).OnClaimAllPressed();
        PalFinishes(Enumerable.Range(1, 9));
        PalFinishes(1);
        Open(GuildsTabs.Challenges);
        Assert.That((Guild.TryClaimChallenge(boardIdx: 1, position: 1), Home.rewardsHint.Active), Is.EqualTo((false, true)));

        Press(Home.rewardsButton);
        var overview = game.Top<GuildChallengesOverviewVC>();
        Press(Rows<GuildChallengesOverviewCell>(overview).Single().claimButton);
        Assert.That(game.TopScreen, Is.TypeOf<RewardsVC>());
        Assert.That(game.Coins, Is.EqualTo(Coins + 10 + 9 * 10 + 2 * 22));
        Assert.That(
            (Guild.TryClaimBoard(1), Guild.TryClaimBoard(2), overview.notice.Active),
            Is.EqualTo(((Bundle?)null, (Bundle?)null, true))
        );
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.GuildBoardsClaimed), Is.EqualTo(1));
    }

    [Test]
    public void ABoardThatIsFinishedAtHomeIsStillPaidAfterAVisitToAnotherWorld([Values] bool isInAGuildThere)
    {
        JoinThePal();
        PalFinishes(0);
        Open(GuildsTabs.Challenges).OnClaimAllPressed();
        PalFinishes(Enumerable.Range(1, 9));
        using var worlds = new OtherWorlds(game, 1);
        var home = game.Host.Backend;
        worlds.Visit(worlds.Backends[0]);
        Assert.That((Guild.IsInGuild, Guild.boardClaims), Is.EqualTo((false, (List<BoardClaim>)[])));
        if (isInAGuildThere)
            Assert.That(game.Await(Guild.Create(new("Night Watch", "Always awake.", true, 1, 2, 3))), Is.Null);

        worlds.Visit(home);
        game.Scene.StepUntil(() => Azure.latestReceivedChallengeData != null);
        Assert.That(
            Guild.GetUnclaimedBoards(),
            Is.EqualTo(
                new[]
                {
                    new BoardClaim { id = 1, challengesClaimed = 1 },
                }
            )
        );
    }

    [Test]
    public void ATrackedChallengeLeadsTheArrowAlsoAfterARestartUntilItIsFinished()
    {
        JoinThePal();
        var challenges = Azure.latestReceivedChallengeData!.challenges!;
        int position = challenges.FindIndex(challenge => Guild.GetTrackingQuestItem(challenge) != null);
        Home.list.Offset = position * 218;
        Press(Rows<GuildChallengeCell>().Single(row => row.challengeContribution.id == position).trackButton.button);

        game.Restart();
        game.Scene.StepUntil(() => Azure.latestReceivedChallengeData != null);
        Assert.That(Hub.questController.IsActiveTrackingQuest(Guild.GetTrackingQuestItem(challenges[position])!.quest));

        PalFinishes(position);
        Azure.ReloadGuildChallenges();
        game.Scene.StepUntil(Guild.HasUnclaimedChallenges);
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1), "back to the story");
    }

    [Test]
    public void EveryTypeOfChallengeHasItsWords()
    {
        foreach (var type in Enum.GetValues<ChallengeBoardType>().SkipLast(1))
            Assert.That(
                GuildObjective.GetTitle(
                    new()
                    {
                        type = type,
                        kind = 2,
                        goal = 37,
                    },
                    Hub
                ),
                Does.Contain("37").And.Not.Contain("{@"),
                $"{type}"
            );
        Assert.That(GuildObjective.GetTitle(new() { type = ChallengeBoardType.WeaponTypeKills, kind = 20 }, Hub), Is.EqualTo("???"));
        Assert.That(GuildObjective.GetTitle(new() { type = (ChallengeBoardType)99 }, Hub), Is.EqualTo("???"));
    }

    [Test]
    public void TheUnreadMarkComesWithAMessageAndGoesWithReadingIt()
    {
        JoinThePal();
        pal.CallGuild("AddChatMessage", new { Message = "<b>Hello</b>" });
        Azure.SyncLatestGlobalChatMessageIds();
        game.Scene.StepUntil(() =>
            Azure.globalChatChannelReadInfo.Exists(info => info.lastReceivedMessageTS > 0) && Home.chatUnreadIcon.Active
        );
        Open(GuildsTabs.Chat);
        Assert.That((Rows<ChatCell>().Single().messageLabel.Text, Home.chatUnreadIcon.Active), Is.EqualTo(("<b>Hello</b>", false)));

        pal.CallGuild("AddChatMessage", new { Message = "Anybody there?" });
        game.Play(15);
        game.Scene.StepUntil(() => Azure.latestReceivedChatMessages.Count == 2);
        Assert.That((Rows<ChatCell>()[0].messageLabel.Text, Guild.HasUnreadChat), Is.EqualTo(("Anybody there?", false)));
    }

    [Test]
    public void EnterSendsButLeavingTheFieldDoesNotAndAFailedMessageStaysInIt()
    {
        JoinThePal();
        var chat = Open(GuildsTabs.Chat).chat;
        Press(chat.chatInputField);
        chat.chatInputField.Text = "Good morning";
        Press(Home.guildNameLabel);
        Fail("AddChatMessage");
        Press(chat.chatSendButton);
        ExpectToBeTold("Guilds/GuildChatErrorDeliver");

        Press(chat.chatInputField);
        game.Tap(Key.Enter);
        game.Scene.StepUntil(() => chat.chatInputField.Text == "");
        Assert.That(
            pal.CallGuild("GetGuildChatData").guildChat!.chatMessages!.Select(line => line.message),
            Is.EqualTo(new[] { "Good morning" })
        );
        Assert.That((Rows<ChatCell>().Count, Guild.HasUnreadChat, chat.chatInputField.IsFocused), Is.EqualTo((1, false, true)));
    }

    [Test]
    public void TheRankingSharesRanksAndShowsALowGuildUnderTheBest()
    {
        Assert.That(
            GuildInfo.Rank([new() { score = 400 }, new() { score = 500 }, new() { score = 500 }]).Select(guild => guild.rank),
            Is.EqualTo(new[] { 1, 1, 3 })
        );
        Assert.That(
            new float[] { -5, 50, 120 }.Select(GuildInfoCell.GetColorForActivity),
            Is.EqualTo(new[] { "#FF0000FF", "#FFEB04FF", "#00FF00FF" })
        );

        FoundOwnGuild();
        Open(GuildsTabs.Leaderboard);
        game.Play(.3);
        Home.list.Offset = Home.list.Range;
        var rows = Rows<GuildInfoCell>();
        Assert.That(
            (rows[^2].guildInfo, rows[^1].guildInfo.name, Rows<SeperatorCell>().Count),
            Is.EqualTo((Home.leaderboardGuilds[24], "Night Watch", 1))
        );
    }
}
