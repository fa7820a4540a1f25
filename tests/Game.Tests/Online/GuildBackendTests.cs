using Newtonsoft.Json.Linq;
using static Vornhollow.Game.BackendError;

namespace Vornhollow.Game.Tests;

/// <summary>A guild of real players: a leader, a co-leader, two members, and two who stand outside, of whom one has applied.</summary>
public class GuildBackendTests
{
    private const int Anyone = 0,
        Members = 1,
        Officers = 2,
        Leaders = 3,
        Nobody = 4;
    private const int Races = 200;

    private static readonly Dictionary<string, (int LowestRank, Func<GuildBackendTests, Caller, bool> Try)> Rights = new()
    {
        ["read the profile"] = (Anyone, (t, who) => who.Try(b => b.GetObjects(t.guild)) == Success),
        ["list the members"] = (Anyone, (t, who) => who.Post("GetGuildMembers", new { GroupId = t.guild }).success),
        ["read the places"] = (Members, (t, who) => t.Call(who, "GetGuildGeneralData")),
        ["buy places"] = (Members, (t, who) => t.Call(who, "UpdateGuildExtraMemberSlots", new { ExtraMemberSlots = 3, SyncOnly = false })),
        ["read the chat"] = (Members, (t, who) => t.Call(who, "GetGuildChatData")),
        ["write in the chat"] = (Members, (t, who) => t.Call(who, "AddChatMessage", new { Message = "Hello" })),
        ["hear of news in the chat"] = (
            Members,
            (t, who) => who.Call("GetLatestGlobalChatData", new { GuildId = t.guild, ChannelIds = new JArray() }).items!.Count > 0
        ),
        ["read the portals"] = (Members, (t, who) => t.Call(who, "GetGuildPortalsData")),
        ["open a portal"] = (Members, (t, who) => t.Call(who, "AddGuildPortal", Place)),
        ["extend another's portal"] = (Members, (t, who) => t.Call(who, "ExtendGuildPortal", new { t.OpenPortal().uuid })),
        ["rename another's portal"] = (
            Officers,
            (t, who) =>
                t.Call(
                    who,
                    "RenameGuildPortal",
                    new
                    {
                        t.OpenPortal().uuid,
                        OwnerId = who.Id,
                        Name = "Mine",
                    }
                )
        ),
        ["read the shelf"] = (Members, (t, who) => t.Call(who, "GetGuildTradeData")),
        ["sell"] = (Members, (t, who) => who.Offer(t.guild, t.AsLeader).success),
        ["buy"] = (Members, (t, who) => t.Call(who, "RemoveTradeItem", new { Uuid = t.Offer(1), Amount = 1 })),
        ["read the board"] = (Members, (t, who) => t.Call(who, "GetGuildChallengesData")),
        ["work on the board"] = (
            Members,
            (t, who) =>
                t.Call(
                    who,
                    "AddGuildChallengeProgress",
                    new
                    {
                        BoardIdx = 1,
                        ChallengeType = 0,
                        ChallengeKind = 0,
                        Amount = 1,
                    }
                )
        ),
        ["list the applications"] = (Officers, (t, who) => who.Try(b => b.ListGroupApplications(t.guild)) == Success),
        ["ask about an applicant"] = (
            Officers,
            (t, who) =>
                who.Try(b => b.ExecuteEntityCloudScript("getGroupMemberships", new() { ["playerId"] = t.applicant.Entity })) == Success
        ),
        ["accept an application"] = (Officers, (t, who) => who.Try(b => b.AcceptGroupApplication(t.guild, t.applicant.Entity)) == Success),
        ["reject an application"] = (Officers, (t, who) => who.Try(b => b.RemoveGroupApplication(t.guild, t.applicant.Entity)) == Success),
        ["remove a member"] = (Officers, (t, who) => who.Remove(t.guild, t.other, uid: t.leader.Id).success),
        ["remove who is no longer there"] = (Officers, (t, who) => who.Remove(t.guild, t.applicant, uid: t.leader.Id).success),
        ["remove the co-leader"] = (Leaders, (t, who) => who.Remove(t.guild, t.coLeader, uid: t.leader.Id).success),
        ["change a role"] = (Leaders, (t, who) => who.ChangeRole(t.guild, t.other, "members", "admins", uid: t.leader.Id).success),
        ["create the role"] = (Leaders, (t, who) => who.Try(b => b.CreateRole(t.guild, "coleaders", "Co-Leader")) == Success),
        ["rename the guild"] = (Leaders, (t, who) => who.Try(b => b.UpdateGroup(t.guild, "Larks")) == Success),
        ["edit the profile"] = (Leaders, (t, who) => t.SetProfile(who, new { locked = 1 }) == Success),
        ["remove the leader"] = (Nobody, (t, who) => who.Remove(t.guild, t.leader, uid: t.leader.Id).success),
        ["leave for another"] = (Nobody, (t, who) => who.Try(b => b.RemoveMember(t.guild, t.other.Entity)) == Success),
        ["accept who has not applied"] = (
            Nobody,
            (t, who) => who.Try(b => b.AcceptGroupApplication(t.guild, t.outsider.Entity)) == Success
        ),
    };

    private SharedWorld world = null!;
    private Caller leader = null!,
        coLeader = null!,
        member = null!,
        other = null!,
        applicant = null!,
        outsider = null!;
    private string guild = "";

    private static object Place =>
        new
        {
            StreetName = "Mill Lane",
            Lat = 48.4,
            Lon = 15.6,
        };
    private static IEnumerable<string> Deeds => Rights.Keys;

    private object AsLeader =>
        new
        {
            uid = leader.Id,
            OwnerId = leader.Id,
            OwnerName = "Boss",
            SenderName = "Boss",
            SellerName = "Boss",
            ContributorName = "Boss",
        };
    private GuildChallenges Board => member.Read("GetGuildChallengesData").guildChallenges!;

    [SetUp]
    public void Found()
    {
        world = new();
        leader = world.Player("leader");
        coLeader = world.Player("co");
        member = world.Player("member");
        other = world.Player("other");
        applicant = world.Player("applicant");
        outsider = world.Player("outsider");
        guild = leader.Ask(b => b.CreateGroup("Owls"));
        Assert.That(
            member.Join(guild)
                && coLeader.Join(guild)
                && other.Join(guild)
                && leader.ChangeRole(guild, coLeader, "members", "coleaders").success
        );
        Assert.That(applicant.Try(b => b.ApplyToGroup(guild)), Is.EqualTo(Success));
    }

    [TearDown]
    public void End() => world.Dispose();

    /// <summary>Whoever can name another player in his request names the leader.</summary>
    [TestCaseSource(nameof(Deeds))]
    public void OnlyThoseOfRankMay(string deed)
    {
        for (int rank = Anyone; rank <= Leaders; rank++)
        {
            bool isAllowed = Rights[deed].Try(this, new[] { outsider, member, coLeader, leader }[rank]);
            Assert.That(isAllowed, Is.EqualTo(rank >= Rights[deed].LowestRank), $"rank {rank}");
            if (!isAllowed)
                continue;
            End();
            Found();
        }
    }

    [Test]
    public void NamesAndIdsComeFromTheAccount()
    {
        member.Rename("Ida");
        var message = member
            .Call("AddChatMessage", new { GuildId = guild, Message = " Hello " }, AsLeader)
            .GetFirstItem()!
            .guildChat!.chatMessages![0];
        var portal = member.Call("AddGuildPortal", new { GuildId = guild }, Place, AsLeader).GetFirstItem()!.guildPortals!.activePortals![
            0
        ];
        var offer = member.Offer(guild, AsLeader).GetFirstItem()!.guildTrade!.items![0];
        Assert.That(
            new[] { (message.senderId, message.senderName), (portal.ownerId, portal.ownerName), (offer.sellerId, offer.sellerName) },
            Is.All.EqualTo((member.Id, "Ida"))
        );
        Assert.That(message.message, Is.EqualTo("Hello"));
    }

    [Test]
    public void OfTwoProgramsThatReachForTheLastPieceExactlyOneGetsIt()
    {
        using Rival one = new(world, "member", guild),
            two = new(world, "co", guild);
        for (int attempt = 0; attempt < Races; attempt++)
            Assert.That(Rival.Race(Offer(1), one, two), Has.Count.EqualTo(1), $"attempt {attempt}");
    }

    [Test]
    public void OfTwoProgramsThatReachForTheLastPlaceExactlyOneGetsIt()
    {
        for (int i = 4; i < GuildController.MaxGuildMembers - 1; i++)
            world.Player($"filler {i}").Join(guild);
        using Rival one = new(world, "applicant", guild),
            two = new(world, "outsider", guild);
        for (int attempt = 0; attempt < Races; attempt++)
        {
            var joined = Rival.Race("join", one, two);
            Assert.That(joined, Has.Count.EqualTo(1), $"attempt {attempt}");
            Rival.Race("leave", joined[0]);
        }
    }

    [TestCase("{ItemId: 987654}")]
    [TestCase("{Amount: 0}")]
    [TestCase("{Amount: '1'}")]
    [TestCase("{Amount: 99999999999999999999999}")]
    [TestCase("{Rarity: 5}")]
    [TestCase("{PerkType: -2}")]
    [TestCase("{PerkDelta: NaN}")]
    [TestCase("{PerkDelta: 1e300}")]
    [TestCase("{Color1: 1000}")]
    [TestCase("{Decal: [1]}")]
    public void ABadOfferIsRefused(string wrong)
    {
        var reply = member.Offer(guild, JObject.Parse(wrong));
        Assert.That(
            (reply.success, reply.errorType, reply.items!.Count, reply.ts),
            Is.EqualTo((false, ErrorType.InvalidParameters, 0, world.Now))
        );
    }

    [Test]
    public void AnOfferShrinksUntilItGoesAndOutlivesItsSeller()
    {
        var piece = new
        {
            GuildId = guild,
            Uuid = Offer(3),
            Amount = 2,
        };
        Assert.That(other.Offer(guild, new { ItemId = ItemId.Tier1OneHandedSword, Amount = 2 }).success, Is.False);
        other.Try(b => b.RemoveMember(guild, other.Entity));
        Assert.That(member.Call("RemoveTradeItem", piece).GetFirstItem()!.guildTrade!.items![0].amount, Is.EqualTo(1));
        Assert.That(member.Call("RemoveTradeItem", piece).errorType, Is.EqualTo(ErrorType.GuildRemoveItemNotEnough));
        Assert.That(member.Call("RemoveTradeItem", piece, new { Amount = 1 }).GetFirstItem()!.guildTrade!.items, Is.Empty);
    }

    [Test]
    public void APortalIsOpenForAnHourAndForOneMoreWhenExtended()
    {
        var portal = new { OpenPortal().uuid };
        world.Now += 3600;
        Assert.That(Call(member, "ExtendGuildPortal", portal));
        world.Now += 3600;
        Assert.That(member.Read("GetGuildPortalsData").guildPortals!.activePortals, Has.Count.EqualTo(1));
        world.Now++;
        Assert.That(member.Read("GetGuildPortalsData").guildPortals!.activePortals, Is.Empty);
        Assert.That(Call(member, "ExtendGuildPortal", portal), Is.False);
    }

    /// <summary>Another member's computer believes in an old date, and writes into the guild meanwhile.</summary>
    [Test]
    public void APortalIsOpenForAllTheHoursThatWerePaid()
    {
        const int Hours = 30,
            WrongBy = 2000 * SharedWorld.Day;
        var portal = new { OpenPortal().uuid };
        for (int hour = 2; hour <= Hours; hour++)
            Assert.That(Call(member, "ExtendGuildPortal", portal));
        world.Now -= WrongBy;
        Offer(3);
        world.Now += WrongBy + Hours * SharedWorld.Hour;
        Assert.That(member.Read("GetGuildPortalsData").guildPortals!.activePortals, Has.Count.EqualTo(1));
    }

    [Test]
    public void TheSlowerOfTwoWhoBuyTheSamePlacesIsRefused()
    {
        var three = new
        {
            GuildId = guild,
            ExtraMemberSlots = 3,
            SyncOnly = false,
        };
        Assert.That(member.Call("UpdateGuildExtraMemberSlots", three).success);
        Assert.That(other.Call("UpdateGuildExtraMemberSlots", three).errorType, Is.EqualTo(ErrorType.NoChangeNeeded));
        Assert.That(
            outsider.ListGuilds().Single(listed => listed.Id == guild),
            Is.EqualTo(new ListedGuild(guild, "Owls", 4, 100, 0, 0, 0, 0, 18, 0))
        );
    }

    [Test]
    public void ScoresAddUpExceptOnASoloGoalAndTheLastGoalBringsTheNextBoard()
    {
        var goals = Board.challenges!;
        int shared = goals.FindIndex(goal => goal is { soloMission: false, goal: > 2 }),
            solo = goals.FindIndex(goal => goal is { soloMission: true, goal: > 1 });
        foreach (var who in new[] { member, other })
        foreach (int index in new[] { shared, solo })
            Work(who, goals[index], 1);
        Assert.That((Board.challenges![shared].amount, Board.challenges[solo].amount), Is.EqualTo((2, 1)));

        goals[..^1].ForEach(goal => Work(member, goal, 100_000));
        Assert.That(Board.challenges.SkipLast(1), Is.All.Matches<GuildChallenge>(goal => goal!.amount == goal.goal));
        Work(member, goals[^1], 100_000);
        Board.challenges.ForEach(goal => Work(member, goal, 1));
        Assert.That(
            (Board.boardIdx, Board.challenges.Sum(goal => goal.amount)),
            Is.EqualTo((2, 0)),
            "what was done for the first board counts no more"
        );
        Assert.That((int)outsider.Script("getGuildsRanking").Last!["s"]!, Is.EqualTo(10));

        void Work(Caller who, GuildChallenge goal, int amount) =>
            Assert.That(
                Call(
                    who,
                    "AddGuildChallengeProgress",
                    new
                    {
                        BoardIdx = 1,
                        ChallengeType = goal.type,
                        ChallengeKind = goal.kind,
                        Amount = amount,
                    }
                )
            );
    }

    [Test]
    public void NoTwoGuildsShareAName()
    {
        string invented = outsider.ListGuilds()[0].Name;
        Assert.That(
            new[] { " OWLS ", invented.ToLowerInvariant(), " ", new string('x', 25), "Larks" }.Select(name =>
                outsider.Try(b => b.CreateGroup(name))
            ),
            Is.EqualTo(new[] { GroupNameNotAvailable, GroupNameNotAvailable, InvalidParams, InvalidParams, Success })
        );
        Assert.That(
            (leader.Try(b => b.UpdateGroup(guild, "larks")), leader.Try(b => b.UpdateGroup(guild, "OWLS"))),
            Is.EqualTo((NameNotAvailable, Success))
        );

        SetProfile(
            leader,
            new
            {
                name = "Larks",
                description = "By night",
                locked = true,
                badgeIdx = 3,
            }
        );
        Assert.That(
            GuildProfile.From(applicant.Ask(b => b.GetObjects(guild))),
            Is.EqualTo(new GuildProfile("OWLS", "By night", true, 3, 0, 0))
        );
        Assert.That((applicant.Join(guild), member.Try(b => b.CreateGroup("Wrens"))), Is.EqualTo((false, NotAuthorized)));
    }

    [Test]
    public void AGuildAlwaysHasALeaderAndEndsWithItsLastMember()
    {
        Assert.That(leader.ChangeRole(guild, leader, "admins", "members").errorType, Is.EqualTo(ErrorType.GuildMembershipUpdateFailed));
        Assert.That(leader.ChangeRole(guild, coLeader, "members", "admins").errorType, Is.EqualTo(ErrorType.InvalidRequest));
        Assert.That(leader.Try(b => b.RemoveMember(guild, leader.Entity)), Is.EqualTo(NotAuthorized));

        foreach (var (leaver, heir) in new[] { (leader, coLeader), (coLeader, member), (member, other) })
        {
            leaver.Call("ClientRemoveAccountRequest");
            Assert.That(
                other.Ask(b => b.ListGroupMembers(guild)).Single(role => role.RoleId == "admins").MemberEntityIds,
                Is.EqualTo(new[] { heir.Entity })
            );
        }
        other.Try(b => b.RemoveMember(guild, other.Entity));
        Assert.That(
            (other.Try(b => b.GetObjects(guild)), applicant.Ask(b => b.ListMembershipOpportunities()).Count),
            Is.EqualTo((GroupNotFound, 0))
        );
    }

    [Test]
    public void FiveApplicationsMayBeOpenAndEnteringWithdrawsThem()
    {
        var locked = applicant.ListGuilds().Where(listed => listed.Locked == 1).Take(5).Select(listed => listed.Id);
        Assert.That(
            locked.Prepend(guild).Select(id => applicant.Try(b => b.ApplyToGroup(id)) == Success),
            Is.EqualTo(new[] { false, true, true, true, true, false })
        );
        coLeader.Try(b => b.AcceptGroupApplication(guild, applicant.Entity));
        Assert.That((applicant.GuildId, applicant.Ask(b => b.ListMembershipOpportunities()).Count), Is.EqualTo((guild, 0)));
    }

    private bool Call(Caller who, string function, object? parameters = null) =>
        who.Call(function, AsLeader, new { GuildId = guild }, parameters ?? new { }).success;

    private BackendError SetProfile(Caller who, object profile) => who.Try(b => b.SetObjects(guild, JObject.FromObject(new { profile })));

    private GuildPortal OpenPortal() =>
        other.Call("AddGuildPortal", new { GuildId = guild }, Place).GetFirstItem()!.guildPortals!.activePortals![^1];

    private string Offer(int amount) => other.Offer(guild, new { Amount = amount }).GetFirstItem()!.guildTrade!.items![^1].uuid;
}
