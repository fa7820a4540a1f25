using Newtonsoft.Json.Linq;

namespace Vornhollow.Game.Tests;

/// <summary>Null rows, unknown ids, negative and huge numbers, in every saved list and in the replies of the backend.</summary>
[TestFixtureSource(typeof(Nonsense), nameof(Nonsense.All))]
public class HostileRowsTests(Nonsense nonsense)
{
    private readonly HashSet<string> answered = [];
    private TestGame game = null!;

    private GameController Hub => game.gameController;

    [SetUp]
    public void Begin()
    {
        string save = RichGame.Save;
        game = new TestGame();
        Load(save);
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void InASaveTheyCostOnlyThemselves()
    {
        var sound = Wealth.Of(Hub);
        Load(nonsense.InEveryListOf(RichGame.Save, keepsIds: false));
        Assert.That(Wealth.Of(Hub).DifferenceFrom(sound), Is.Empty);

        Load(nonsense.InEveryListOf(RichGame.Save));
        LookAtEverything();
        var shown = Wealth.Of(Hub);
        game.Restart();
        Assert.That(Wealth.Of(Hub).DifferenceFrom(shown), Is.Empty);
    }

    [Test]
    public void InAReplyTheyCostOnlyThemselves()
    {
        using var pal = MeetOthers();
        var wealth = Wealth.Of(Hub);
        Tamper(AddRows);
        game.Restart();
        LookAtEverything();

        var (azure, guild) = (Hub.azureController, Hub.guildController);
        Assert.That(guild.activeGuildId, Is.EqualTo(pal.GuildId));
        Assert.That(azure.latestReceivedChatMessages.Select(line => line.message), Does.Contain("Hello"));
        Assert.That(guild.GetOffers().Select(offer => (offer.id, offer.sellerId)), Does.Contain((ItemId.LargeXpPotion, pal.Id)));
        Assert.That(azure.latestReceivedPortals.Select(portal => portal.streetName), Does.Contain("Mill Lane"));
        Assert.That(Wealth.Of(Hub).DifferenceFrom(wealth), Is.Empty);
        Assert.That(answered, Is.SupersetOf((string[])["GetGuildMembers", "GetFriendsList", "getGuildsRanking", "GetGlobalChatData"]));

        // The first of a reply's documents, and of a player's groups, is the one that counts; that is left in its place.
        void AddRows(JContainer answer)
        {
            if (answer is JArray { First.Type: JTokenType.String })
                answer.AddFirst(JValue.CreateNull());
            else
                nonsense.AddRowsTo(answer is JObject && answer["items"] is JArray { Count: 1 } one ? (JContainer)one[0] : answer);
        }
    }

    [Test]
    public void InACouponTheyCostOnlyThemselves()
    {
        var coupons = JArray.Parse("[{code:'A', content:[{type:'coins', amount:5}, {type:'items', items:[{itemid:6, amount:2}]}]}]");
        nonsense.AddRowsTo(coupons, keepsIds: false);
        Tamper(answer => answer["FunctionResult"] = coupons.ToString());
        var (coins, portals) = (game.Coins, Hub.inventoryController.GetAmount(ItemId.GuildPortal));
        Hub.settingsController.CheckForRedeemableCoupons();
        game.Play(.2);
        Assert.That((game.Coins, Hub.inventoryController.GetAmount(ItemId.GuildPortal)), Is.EqualTo((coins + 5, portals + 2)));
    }

    [Test]
    public void RepliesOfNothingButNonsenseLeaveTheGameWhole()
    {
        using var pal = MeetOthers();
        var (wealth, now) = (Wealth.Of(Hub), TimeUtil.GetServerUnixTime(Hub));
        Tamper(answer =>
        {
            foreach (var value in answer.Descendants().OfType<JValue>().ToList())
                value.Replace(nonsense.Spoil(value));
        });
        LookAtEverything();
        Hub.playfabController.SendPoll();
        game.Play(.1);

        game.Backend.Mishaps.Tamper = null;
        game.Restart();
        LookAtEverything();
        Assert.That(Wealth.Of(Hub).DifferenceFrom(wealth), Is.Empty);
        // The largest 32-bit number is a time like any other, in 2038.
        if (nonsense.Name != "huge")
            Assert.That(TimeUtil.GetServerUnixTime(Hub), Is.InRange(now, now + TimeUtil.SecondsPerHour));
    }

    private void Load(string save)
    {
        Hub.RestartWithSave(save);
        game.FinishLoading();
    }

    private void Tamper(Action<JContainer> change) =>
        game.Backend.Mishaps.Tamper = (call, answer) =>
        {
            answered.Add(call);
            if (call != "LoginWithDeviceId")
                change(answer);
        };

    /// <summary>He leads the player's guild, is his friend, has a row in every list that they share, and a hostile save.</summary>
    private Pal MeetOthers()
    {
        var (pal, player) = (new Pal(game, "Maren"), Hub.playfabController.uid);
        pal.Found("Mill Walkers", isLocked: false);
        Hub.playfabController.JoinGuild(pal.GuildId, _ => { });
        game.Play(.1);
        pal.Offer(new { ItemId = ItemId.LargeXpPotion });
        pal.CallGuild("AddChatMessage", new { Message = "Hello", SenderName = "" });
        pal.Call(
            "AddGlobalChatMessage",
            new
            {
                Message = "Hello",
                SenderName = "",
                ChannelId = "global_chat_general",
            }
        );
        pal.CallGuild(
            "AddGuildPortal",
            new
            {
                StreetName = "Mill Lane",
                Lat = 48,
                Lon = 13,
                OwnerName = "",
                GuildName = "",
            }
        );
        pal.Call("RedeemReferralCode", new { Code = player });
        pal.Call("AddFriend", new { FriendPlayerId = player });
        Hub.azureController.AcceptFriend(pal.Id, _ => { });
        game.Play(.1);
        pal.Call("GiveRewardToFriends", new { GiftType = 1 });
        string save = CompressUtil.CompressString(nonsense.InEveryListOf(RichGame.Save));
        game.Await(pal.Backend.UpdateUserData(SaveCopy.CloudRecord, save));
        game.Restart();
        Hub.guildController.guildShopUnlockTS = 0;
        return pal;
    }

    /// <summary>The map, what lies behind each button of the HUD with all its tabs, and the lists of other players.</summary>
    private void LookAtEverything()
    {
        var screens = Hub.navigationController;
        Hub.azureController.RefreshPlayerProfile(forceUpdate: true);
        game.LoadMap();
        game.Play(.6);
        Action[] ways =
        [
            .. Below(Hub.hudVC).OfType<HudButton>().Select(button => (Action)button.Open),
            () => screens.Present<GuildSelectVC>(),
            () => screens.Present<ReferralsVC>(),
        ];
        foreach (var open in ways)
        {
            open();
            game.Play(.2);
            foreach (var tabs in game.TopScreen is { } screen ? Below(screen).OfType<Tabs>().ToList() : [])
            foreach (var tab in tabs.Children.OfType<Tab>().Where(tab => tab.Active))
            {
                game.Click(tab);
                game.Play(.1);
            }
            screens.PopAllViewController();
        }

        AskForTheRest();

        static IEnumerable<Widget> Below(Widget parent) =>
            parent.Children.Where(child => child.Active).SelectMany(child => Below(child).Prepend(child));
    }

    /// <summary>The answers that lie deeper than a tab.</summary>
    private void AskForTheRest()
    {
        var (guild, azure, account) = (Hub.guildController, Hub.azureController, Hub.playfabController);
        game.Await(guild.ReadGuildsToJoin());
        game.Await(guild.ReadDescription(guild.activeGuildId));
        account.RemoveAllGroupApplicationsForThisUser();
        azure.SearchPlayers("Maren", _ => { });
        game.Play(.1);
        foreach (var member in game.Await(guild.ReadMembers(guild.activeGuildId)) ?? [])
        {
            Hub.navigationController.Present<GuildMemberInfoVC>(card => card.Setup(member, true));
            game.Play(.12);
            Hub.navigationController.PopAllViewController();
        }
    }
}
