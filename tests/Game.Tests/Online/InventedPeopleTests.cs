using Vornhollow.Services;
using static Vornhollow.Game.Tests.SharedWorld;

namespace Vornhollow.Game.Tests;

public class InventedPeopleTests
{
    private SharedWorld world = null!;
    private Caller player = null!;

    [SetUp]
    public void Start() => player = (world = new()).Player("ida");

    [TearDown]
    public void End() => world.Dispose();

    [Test]
    public void AClockThatWasOnceFarAheadStopsNobodyForAsLong()
    {
        string guild = JoinOpenGuild(player);
        world.Now += 300 * Day;
        player.Read("GetGuildTradeData");
        Assert.That(player.Offer(guild).success);
        Assert.That(player.Call("GiveRewardToFriends", new { GiftType = 0 }).success);
        world.Now -= 300 * Day;
        string seen = player.Read("GetGuildChallengesData").ToString();
        Assert.That(
            player.Read("GetGuildPortalsData").guildPortals!.activePortals,
            Has.All.Matches<GuildPortal>(p => p!.expireTs < world.Now + Day)
        );
        world.Now += 2 * Day;
        Assert.That(player.Read("GetGuildTradeData").guildTrade!.items, Has.None.Matches<TradeItem>(item => item!.sellerId == player.Id));
        Assert.That(player.Read("GetGuildChallengesData").ToString(), Is.Not.EqualTo(seen));
        Assert.That(player.Call("GiveRewardToFriends", new { GiftType = 0 }).success);
    }

    /// <summary>The computer of another member believes in an old date.</summary>
    [Test]
    public void NobodyOpensAPortalTwiceWhenAClockIsFarBehind()
    {
        JoinOpenGuild(player);
        for (int looks = 0; looks < 48; looks++)
        {
            world.Now += Hour / 2;
            var portals = player.Read("GetGuildPortalsData").guildPortals!.activePortals!;
            Assert.That(portals.Select(portal => portal.uuid), Is.Unique);
            world.Now -= 2000 * Day;
            player.Read("GetGuildPortalsData");
            world.Now += 2000 * Day;
        }
    }

    [Test]
    public void AWeekEndsAlikeHoweverOftenSomebodyLooks()
    {
        Assert.That(LiveAWeek(looks: 100), Is.EqualTo(LiveAWeek(looks: 1)));

        static string LiveAWeek(int looks)
        {
            using var world = new SharedWorld();
            var (one, behind) = (world.Player("one"), world.Player("behind"));
            behind.Backend.Clock = () => world.Now - 5 * Hour;
            string guild = JoinOpenGuild(one);
            behind.Join(guild);
            var seen = one.Read("GetGuildChallengesData");
            for (int i = 0; i < looks; i++)
            {
                world.Now += 7 * Day / looks;
                one.Read("GetGuildTradeData");
                behind.Read("GetGuildTradeData");
            }
            Assert.That(one.Read("GetGuildChallengesData").ToString(), Is.Not.EqualTo(seen.ToString()));
            return $"{one.Read("GetGuildChallengesData")} {one.Read("GetGuildTradeData")} {one.Read("GetGuildPortalsData")}";
        }
    }

    [Test]
    public void SixOfThemFinishABoardInAboutFiveDays()
    {
        var days = InventedPeople.Guilds.Select(invented =>
        {
            var guild = invented.BringToLife(world.Now);
            int before = guild.GetScore();
            for (int week = 1; week <= 10; week++)
                invented.Live(guild, world.Now + week * 7 * Day);
            return 70.0 / ((guild.GetScore() - before) / 10.0) * invented.MembersAt(world.Now).Count() / 6;
        });
        Assert.That(days.Average(), Is.InRange(4.5, 5.8));
    }

    [Test]
    public void TheyKeepTheShelfFilledBuyWhatIsOfferedAndOpenPortalsButNeverWrite()
    {
        player.Offer(JoinOpenGuild(player));
        HashSet<string> offers = [];
        HashSet<GuildPortal> portals = [];
        for (int halfHours = 1; halfHours <= 4 * 48; halfHours++)
        {
            world.Now += Hour / 2;
            var shelf = player.Read("GetGuildTradeData").guildTrade!.items!;
            Assert.That(shelf.Count(offer => offer.sellerId != player.Id), Is.InRange(4, 10));
            Assert.That(
                shelf.Single(offer => offer.id == (int)ItemId.EmptyPotionIngredient0).amount,
                Is.EqualTo(100),
                "sand is always there"
            );
            if (halfHours is 1 or 48)
                Assert.That(shelf.Exists(offer => offer.sellerId == player.Id), Is.EqualTo(halfHours == 1));
            offers.UnionWith(shelf.Select(offer => offer.uuid));
            portals.UnionWith(player.Read("GetGuildPortalsData").guildPortals!.activePortals!);
        }
        Assert.That(offers, Has.Count.GreaterThan(30));
        Assert.That(portals, Has.Count.InRange(6, 18));
        Assert.That(
            portals,
            Is.All.Matches<GuildPortal>(portal =>
                StartPlace.Towns.Any(town => Math.Abs(town.latitude - portal!.lat) < .0045 && Math.Abs(town.longitude - portal.lon) < .01)
            )
        );
        Assert.That(player.Read("GetGuildChatData").guildChat!.chatMessages, Is.Empty);
    }

    [Test]
    public void ALockedGuildAnswersWithinTwoHoursAndMostlySaysYes()
    {
        string guild = player.ListGuilds().First(listed => listed.Locked == 1).Id;
        int welcomes = 0;
        for (int i = 0; i < 100; i++)
        {
            player.Try(b => b.ApplyToGroup(guild));
            world.Now += 599;
            Assert.That(player.Ask(b => b.ListMembershipOpportunities()), Has.Count.EqualTo(1));
            world.Now += 2 * Hour - 599;
            Assert.That(player.Ask(b => b.ListMembershipOpportunities()), Is.Empty);
            if (player.Try(b => b.RemoveMember(guild, player.Entity)) == BackendError.Success)
                welcomes++;
        }
        Assert.That(welcomes, Is.InRange(65, 99));
    }

    [Test]
    public void TheirGuildsDifferGrowWithTheDateAndKeepTheirScoreWhenSomebodyJoins()
    {
        var guilds = player.ListGuilds();
        Assert.That(
            guilds,
            Has.Count.EqualTo(36).And.All.Matches<ListedGuild>(listed => listed is { Members: >= 5 and <= 10, Activity: > 0 })
        );
        Assert.That(guilds, Has.Some.Matches<ListedGuild>(listed => listed!.Activity < 100));

        var before = Scores();
        JoinOpenGuild(player);
        Assert.That(Scores(), Is.EqualTo(before).And.All.GreaterThan(1));
        world.Now += 30 * Day;
        Assert.That(Scores().Sum(), Is.GreaterThan(before.Sum()));

        List<int> Scores() => [.. player.Script("getGuildsRanking").Select(listed => (int)listed["s"]!)];
    }

    [Test]
    public void EveryBoardHasTenGoalsOfDifferentTypesAndTheFirstAskForNothingOutOfReach()
    {
        var boards = Enumerable.Range(0, 300).Select(i => Boards.Draw($"guild {i}", 1 + i % 6)).ToList();
        Assert.That(
            boards,
            Is.All.Matches<GuildChallenges>(board =>
                board!.challenges!.DistinctBy(goal => goal.type).Count() == 10 && board.challenges!.Count(goal => goal.soloMission) == 2
            )
        );
        Assert.That(TypesUpTo(6), Has.Count.EqualTo((int)ChallengeBoardType.TotalChallengesCount));
        Assert.That(TypesUpTo(3).Select(type => $"{type}"), Has.None.Match("Underworld|Crypts|Companion|Craft|Portals"));

        List<ChallengeBoardType> TypesUpTo(int number) =>
            [
                .. boards
                    .Where(board => board.boardIdx <= number)
                    .SelectMany(board => board.challenges!)
                    .Select(goal => goal.type)
                    .Distinct(),
            ];
    }

    [Test]
    public void EachHasACardALastVisitAndANameOfHisOwn()
    {
        var found = player.Call("SearchPlayers", new { Name = "" }).items!;
        var asked = player.Call("GetPlayerProfile", new { updateFriendIds = found.Select(item => item.id).Append("sim_nobody") });
        Assert.That(asked.updatedFriends!.Select(friend => world.Now - friend.lo), Has.Exactly(20).Items.And.All.InRange(0, 2 * Hour));

        var save = SaveCopy.FromCloud(player.Post("GetUserProfile", new { ProfileId = found[0].id }).stringData)!.Data;
        Assert.That(
            save.progressController!.experience,
            Is.EqualTo(new ProgressController().GetLevel(found[0].player!.level - 1).experienceRequired)
        );
        Assert.That(save.inventoryController!.items, Is.Not.Empty);
        Assert.That(player.Rename(found[0].player!.name.ToUpperInvariant()).errorType, Is.EqualTo(ErrorType.Unavailable));
    }

    private static string JoinOpenGuild(Caller player)
    {
        string guild = player.ListGuilds().First(listed => listed.Locked == 0).Id;
        Assert.That(player.Join(guild));
        return guild;
    }
}
