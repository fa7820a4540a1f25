/*
 * Tests how the entries of specialUsers accept requests and give gifts as time passes. The
 * statistical tests let Gather build a large crowd, set its timestamps and run one update, and
 * then compare shares of it with the expected ones. Gifts need a further step: a profile is set
 * and OnPlayerProfileUpdated called before the rewards are read. The remaining tests add single
 * users and watch them across a restart or in an open list.
 */
using static Vornhollow.Game.TimeUtil;

namespace Vornhollow.Game.Tests;

public class InventedFriendsTests : GameFixture
{
    /// <summary>
    /// Large enough for the tolerances to hold: a share of .20 means 400 people, give or take 48.
    /// </summary>
    private const int Crowd = 2000;

    private FriendsController Friends => Hub.friendsController;
    private long Now => GetServerUnixTime(Hub);

    [SetUp]
    public void Begin()
    {
        game.Play(.1);
        Hub.playfabController.uid = "";
    }

    /// <summary>
    /// An exact number catches any change to the hash, including how the non-ASCII letter is
    /// encoded. A runtime string hash would fail, as .NET varies it between processes.
    /// </summary>
    [Test]
    public void TheSeedIsTheSameOnEveryDevice() =>
        Assert.That(Friends.GetSpecialUserSeed("sim_ä", "gift-cycle", 1778760000), Is.EqualTo(697313424));

    [TestCase(5 * SecondsPerMinute, 0, 0)]
    [TestCase(90 * SecondsPerMinute, 0, .20)]
    [TestCase(2 * SecondsPerHour, 0, .20)]
    [TestCase(36 * SecondsPerHour, 0, .80)]
    [TestCase(6 * SecondsPerDay, 0, .95)]
    [TestCase(400 * SecondsPerDay, 300, .95)]
    [TestCase(400 * SecondsPerDay, 301, 0, TestName = "Nobody accepts whose last time online lies in the future")]
    public void SoManyHaveAcceptedAfterSoLong(int seconds, int onlineIn, double share)
    {
        Gather(user => (user.addTs, user.lastOnline) = (Now - seconds, Now + onlineIn));
        // The tolerance scales with the share, so an expected 0 allows not a single acceptance.
        Assert.That(Friends.specialUsers.Count(user => user.isFriend) / (double)Crowd, Is.EqualTo(share).Within(share * .12));
    }

    // Of those whose cycle has ended, 20 % skip with .45, 30 % with .2 and the others with .05.
    [TestCase(25, 0, 0, 0)]
    [TestCase(42, 7200, 1, .825)]
    [TestCase(42, 7201, 0, 0, TestName = "Who has been away for over two hours sends nothing")]
    public void AFriendDecidesOnAGiftOnceACycle(int hours, int secondsAway, double shareDecided, double shareGiving)
    {
        Gather(user => (user.isFriend, user.giftTs, user.lastOnline) = (true, Now - hours * SecondsPerHour, Now - secondsAway));
        Hub.azureController.player = new();
        Friends.OnPlayerProfileUpdated();

        // A decision sets giftTs to the present, even if it is to skip the gift. That is why all
        // 2000 count here while fewer give.
        Assert.That(Friends.specialUsers.Count(user => user.giftTs == Now), Is.EqualTo(shareDecided * Crowd));
        // The giving share is 1 - (.2 * .45 + .3 * .2 + .5 * .05) = .825. The factor 5 assumes an
        // even spread over five kinds, about 330 gifts each.
        Assert.That(
            Friends.rewards.Select(kind => kind.pendingGifts.Count * 5.0 / Crowd),
            Has.All.EqualTo(shareGiving).Within(shareGiving * .15)
        );
    }

    [Test]
    public void AStartDoesNotHurryTheFirstGift()
    {
        game.Await(Friends.AddFriend("sim_odo", "Odo", new Friendship(IsListed: false, IsFriend: false, FriendsCount: 0)));
        long begins = Friends.specialUsers.Single().giftTs;
        game.Restart();
        Assert.That((Friends.specialUsers.Single().giftTs, begins > Now), Is.EqualTo((begins, true)));
    }

    [Test]
    public void NothingHappensWhileTheyAreSwitchedOff()
    {
        // Must precede Gather, which already runs an update.
        Hub.configController.featureSpecialUsersEnabled = false;
        Gather(user => (user.addTs, user.lastOnline, user.giftType) = (1, Now, 0));
        // Made a friend by hand after the update: the count of 1 shows that nobody else accepted,
        // and his gift of kind 0 must still not be claimable.
        Friends.specialUsers[0].isFriend = true;
        Hub.azureController.player = new();
        Friends.OnPlayerProfileUpdated();
        Assert.That((Friends.specialUsers.Count(user => user.isFriend), Friends.HasClaimableGifts()), Is.EqualTo((1, false)));
    }

    [Test]
    public void TheOpenListLearnsThatAnInventedPersonHasAccepted()
    {
        // Some people have no acceptance delay and would keep the wait below from ending. First
        // stops at a suitable one and throws if 99 draws find none.
        string id = Enumerable
            .Range(0, 99)
            .Select(_ => Hub.cachedLocalDataController.GetRandomPlayer()!.playerId!)
            .First(id => Friends.GetAcceptanceDelay(id) != null);
        Friends.specialUsers.Add(
            new()
            {
                id = id,
                name = "Maren",
                addTs = Now - 6 * SecondsPerDay,
                giftType = -1,
            }
        );

        var screen = Hub.navigationController.Present<FriendsVC>();
        game.Scene.StepUntil(() => Friends.specialUsers[0].isFriend);
        Assert.That(game.Shown<FriendCell>(screen).Single().statusLabel.Active, Is.False);
    }

    private void Gather(Action<SpecialUser> setUp)
    {
        Friends.specialUsers =
        [
            .. Enumerable
                .Range(0, Crowd)
                .Select(i => new SpecialUser
                {
                    id = $"sim_{i:x12}",
                    giftTs = Now,
                    giftType = -1,
                }),
        ];
        // The callback runs after the defaults, so it can override giftTs, and before the update,
        // which judges the finished values.
        Friends.specialUsers.ForEach(setUp);
        Friends.UpdateSpecialUsers();
    }
}
