namespace Vornhollow.Game.Tests;

/// <summary>What the game keeps of its guild's documents, and when it asks for them again.</summary>
public class GuildClientTests : GameFixture
{
    private AzureController Azure => Hub.azureController;

    [SetUp]
    public void FoundAGuild()
    {
        game.Await(game.Backend.CreateGroup("Owls"));
        game.Restart();
        Azure.RefreshPlayerProfile(forceUpdate: true);
        game.Play(.1);
    }

    [Test]
    public void AnAnswerForTheFormerGuildOrAnOlderBoardFillsNothing()
    {
        Azure.HandleReloadChallengesResult(new() { boardIdx = 2 });
        Assert.That(
            (Azure.HandleReloadChallengesResult(new() { boardIdx = 1 }), Azure.latestReceivedChallengeData!.boardIdx),
            Is.EqualTo((false, 2))
        );

        bool? isSold = null;
        Azure.ReloadGuildChallenges();
        Azure.AddNewGuildTradeItem((int)ItemId.LargePotion, 1, 0, 0, -1, 0, 0, 0, 0, 0, success => isSold = success);
        Hub.guildController.ForgetGuild();
        Hub.guildController.activeGuildId = "another";
        Azure.ClearCachedData();
        game.Scene.StepUntil(() => isSold != null);
        Assert.That(
            (
                isSold,
                Azure.latestReceivedTradeItems.Count,
                Azure.latestReceivedChallengeData,
                Azure.latestReceivedDataVersion,
                Hub.guildController.activeGuildJoinedBoardIdx
            ),
            Is.EqualTo(((bool?)true, 0, (GuildChallenges?)null, -1, -1))
        );
    }

    [Test]
    public void TheMapHasExactlyTheCachedPortals([Values("cleared", "expired")] string how)
    {
        Azure.AddNewGuildPortal("Mill Lane", 48.4, 15.6);
        game.Scene.StepUntil(() => Hub.mapController.guildPortals.Count == 1);
        if (how == "cleared")
            Azure.ClearCachedData();
        else
            game.PassSeconds(3601);
        game.Play(1.1);
        Assert.That((Azure.latestReceivedPortals.Count, Hub.mapController.guildPortals.Count), Is.EqualTo((0, 0)));
    }

    [Test]
    public void OrderIsNoChangeButAnotherOfTwoEqualOnesIs()
    {
        GuildPortal a = new() { uuid = "a" },
            b = new() { uuid = "b" };
        List<GuildPortal>[] replies =
        [
            [a, b],
            [b with { }, a with { }],
            [a, a],
            [a, b],
        ];
        Assert.That(
            replies.Select(portals => Azure.HandleReloadPortalsResult(new() { activePortals = portals })),
            Is.EqualTo(new[] { true, false, true, true })
        );
    }

    [Test]
    public void AnswersComeInTheOrderOfTheCallsHoweverLongEachTravels()
    {
        game.Backend.Delay = (1, 30);
        List<int> heard = [];
        foreach (int i in Enumerable.Range(0, 20))
            Azure.SendChatMessage($"{i}", _ => heard.Add(Azure.latestReceivedChatMessages.Count - 1 == i ? i : -1));
        while (heard.Count < 20)
            game.Scene.Step();
        Assert.That(heard, Is.EqualTo(Enumerable.Range(0, 20)));
    }

    [Test]
    public void PollsComeMoreRarelyWithoutNewsAndSoonAgainAfterSome()
    {
        var clock = game.Scene.Clock;
        var poll = new PollTimer(clock, 1, 2, 4);
        List<double> waits = [];
        Answer(success: true, hasNews: false);
        Answer(success: false, hasNews: false);
        Answer(success: true, hasNews: false);
        Answer(success: true, hasNews: false);
        Answer(success: true, hasNews: true);
        Answer(success: true, hasNews: false);
        Answer(success: true, hasNews: false, meanwhile: poll.Reset);
        Answer(success: true, hasNews: false);
        game.Play(3);
        Assert.That(poll.TryBegin(isNeeded: false), Is.False);
        Answer(success: true, hasNews: false);
        Assert.That(waits, Is.EqualTo(new[] { 1, 2, 2, 4, 4, 1, 2, 1, 1 }));

        void Answer(bool success, bool hasNews, Action? meanwhile = null)
        {
            double start = clock.RealTime;
            while (!poll.TryBegin())
                game.Scene.Step();
            waits.Add(Math.Round(clock.RealTime - start));
            Assert.That(poll.TryBegin(), Is.False, "one question at a time");
            meanwhile?.Invoke();
            poll.End(success, hasNews);
        }
    }

    [Test]
    public void NewsOfChatAndBoardComeByThemselvesUnlessAScreenAsksForThem([Values] bool hasScreen)
    {
        Azure.MarkGlobalChatChannelRead(GlobalChatChannel.active_guild_chat, 0);
        var goal = Azure.latestReceivedChallengeData!.challenges![0];
        string guildId = Hub.guildController.activeGuildId;
        game.Await(game.Backend.ExecuteFunction("AddChatMessage", new() { ["GuildId"] = guildId, ["Message"] = "Hello" }));
        game.Await(
            game.Backend.ExecuteFunction(
                "AddGuildChallengeProgress",
                new()
                {
                    ["GuildId"] = guildId,
                    ["BoardIdx"] = 1,
                    ["ChallengeType"] = (int)goal.type,
                    ["ChallengeKind"] = goal.kind,
                    ["Amount"] = goal.goal,
                }
            )
        );
        if (hasScreen)
            Hub.navigationController.PresentViewController(new PollingScreen());

        game.Play(58);
        Assert.That(News(), Is.EqualTo((false, false)));
        game.Play(3);
        Assert.That(News(), Is.EqualTo((!hasScreen, !hasScreen)));

        (bool, bool) News() => (Azure.IsChannelUnread(GlobalChatChannel.active_guild_chat), Hub.guildController.HasUnclaimedChallenges());
    }

    [Test]
    public void TheUpkeepAllocatesNothingBetweenPolls()
    {
        Azure.HandleReloadPortalsResult(
            new() { activePortals = [new() { ownerId = Hub.playfabController.uid, expireTs = long.MaxValue }] }
        );
        Hub.navigationController.Present<SettingsVC>();
        long allocated = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            Azure.Enabled = false;
            game.Scene.Step();
            long before = GC.GetAllocatedBytesForCurrentThread();
            Azure.KeepUp();
            if (frame > 0)
                allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.That(allocated, Is.Zero);
    }

    [Test]
    public void TheWaitingScreenAsksAgainTwoSecondsAfterAFailure()
    {
        Azure.ClearCachedData();
        game.Backend.Mishaps.Fail("GetGuildGeneralData");
        var waiting = Hub.navigationController.Present<NotConnectedVC>();
        game.Play(1.8);
        Assert.That(waiting.IsClosed, Is.False);
        game.Play(.5);
        Assert.That(waiting.IsClosed);
    }

    private sealed class PollingScreen : ViewController, IPollingScreen
    {
        public bool Polls(SharedData data) => true;
    }
}
