using Microsoft.Data.Sqlite;
using Vornhollow.Services;
using static Vornhollow.Game.ErrorType;
using static Vornhollow.Game.Tests.SharedWorld;

namespace Vornhollow.Game.Tests;

/// <summary>What two real players have of each other outside a guild.</summary>
public class SharedBackendTests
{
    private static readonly object General = new { ChannelId = "global_chat_general" };

    private SharedWorld world = null!;
    private Caller ida = null!,
        bo = null!;

    [SetUp]
    public void Start()
    {
        world = new();
        ida = world.Player("ida");
        bo = world.Player("bo");
    }

    [TearDown]
    public void End() => world.Dispose();

    [Test]
    public void AChannelKeepsItsNewestHundredEachWithATimeOfItsOwnAndCountsAVoteOnce()
    {
        for (int i = 0; i < 102; i++)
            ida.Call("AddGlobalChatMessage", General, new { Message = $"{i}" });
        var vote = new
        {
            ts = world.Now + 101,
            SenderId = ida.Id,
            Force = "true",
        };
        bo.Call("RemoveGlobalChatMessage", General, vote);
        var messages = bo.Call("RemoveGlobalChatMessage", General, vote).GetFirstItem()!.globalChat!.chatMessages!;
        Assert.That(messages.Select(message => message.message), Is.EqualTo(Enumerable.Range(2, 100).Reverse().Select(i => $"{i}")));
        Assert.That(messages.SelectMany(message => message.removeIds!), Is.EqualTo(new[] { bo.Id }));

        var newest = bo.Call("GetLatestGlobalChatData", new { ChannelIds = new[] { "global_chat_general", "nonsense" }, GuildId = "" })
            .items!.Single()
            .globalChat!.latestMessageTS!;
        Assert.That((newest.channelId, newest.ts), Is.EqualTo(("global_chat_global_chat_general", vote.ts)));
        Assert.That(
            new[] { " ", new string('x', 301) }.Select(text => bo.Call("AddGlobalChatMessage", General, new { Message = text }).errorType),
            Is.All.EqualTo(GlobalChatAddFailed)
        );
        Assert.That(bo.Call("GetGlobalChatData", new { ChannelId = "guild_chat_1" }).success, Is.False);
    }

    [Test]
    public void AFriendshipNeedsBothAndBringsOneGiftADay()
    {
        Assert.That(
            (Ask(ida, "AddFriend", ida.Id), Ask(ida, "AddFriend", "sim_0123456789ab"), Ask(ida, "RemoveFriend", bo.Id)),
            Is.EqualTo((1003, 1003, 1005))
        );
        Assert.That(
            (Ask(ida, "AddFriend", bo.Id), Ask(ida, "AddFriend", bo.Id), Ask(ida, "AcceptFriend", bo.Id)),
            Is.EqualTo((-1, 1002, 1004))
        );
        Assert.That((Tags(ida), Tags(bo), Give(), Gifts()), Is.EqualTo(("waiting_approval", "invited", true, 0)));

        Assert.That((Ask(bo, "AddFriend", ida.Id), Tags(ida), Tags(bo), Give()), Is.EqualTo((-1, "", "", false)));
        world.Now += Day;
        Assert.That((Give(), Gifts()), Is.EqualTo((true, 1)));
        world.Now += Day;
        Assert.That((Gifts(), Ask(bo, "RemoveFriend", ida.Id), ida.Ask(b => b.GetFriendsList()).Count), Is.EqualTo((0, -1, 0)));

        bool Give() => ida.Call("GiveRewardToFriends", new { GiftType = 4 }).success;
        int Gifts() =>
            bo.Call("GetPlayerProfile").GetFirstItem()!.player!.pendingGifts!.Count(gift => gift.senderId == ida.Id && gift.giftType == 4);
        static string Tags(Caller who) => string.Concat(who.Ask(b => b.GetFriendsList()).Single().Tags!);
    }

    [Test]
    public void AListHoldsAHundredWithItsRequests()
    {
        for (int i = 0; i < FriendsController.MaxFriends; i++)
        {
            var next = new Caller(bo.Backend, $"device {i}");
            Assert.That(Ask(next, "AddFriend", ida.Id), Is.EqualTo(-1));
        }
        var late = world.Player("late");
        Assert.That((Ask(ida, "AddFriend", late.Id), Ask(late, "AddFriend", ida.Id)), Is.EqualTo((1000, 1001)));
    }

    [Test]
    public void ACodeIsRedeemedOnceAndOnlyInTheFirstWeek()
    {
        ida.Rename("Ida");
        var cy = world.Player("cy");
        Assert.That(
            (Redeem(bo, bo.Id), Redeem(bo, "nobody"), Redeem(bo, ida.Id.ToLowerInvariant()), Redeem(bo, cy.Id)),
            Is.EqualTo(("", "", "Ida", ""))
        );
        world.Now += 7 * Day + 1;
        Assert.That(Redeem(cy, ida.Id), Is.Empty);
        Assert.That(ida.Call("GetAllReferrals").items!.Select(item => item.id), Is.EqualTo(new[] { bo.Id }));
        bo.Call("ClientRemoveAccountRequest");
        Assert.That(ida.Call("GetAllReferrals").items, Is.Empty);

        static string Redeem(Caller who, string code) =>
            who.Call("RedeemReferralCode", new { Code = code }) is { success: true } reply ? reply.GetFirstItem()!.player!.name + "" : "";
    }

    [TestCase("Zoë Ash", true)]
    [TestCase("山田　花子", true)]
    [TestCase(" Al ", false)]
    [TestCase("Id\u200Ba", false)]
    [TestCase("\u202EadI", false)]
    [TestCase("\u3164\u3164\u3164", false)]
    [TestCase("Ida\uFE0F", false)]
    [TestCase("Ida\nBo", false)]
    public void ANameMustBeSeenWhole(string name, bool isTaken) => Assert.That(ida.Rename(name).success, Is.EqualTo(isTaken));

    [Test]
    public void ARealPlayerIsFoundFirstWithTheLevelOfHisCloudSaveAndShowsOnlyWhatHeWears()
    {
        ida.Rename("Anna 100%");
        Assert.That(bo.Post("GetUserProfile", new { ProfileId = ida.Id }).errorType, Is.EqualTo(PlayerProfileNotFound));
        var save = new SaveGameData
        {
            progressController = new()
            {
                level = 7,
                experience = 1400,
                fbFollowed = true,
            },
            statsController = new(),
            skillController = new(),
            inventoryController = new() { nextUniqueItemId = 9, items = [new() { id = 5 }, new() { id = 6, equiped = true }] },
        };
        ida.Ask(b => b.UpdateUserData(SaveCopy.CloudRecord, CompressUtil.CompressString(save.ToJson())));
        ida.Try(b => b.AddOrUpdateContactEmail("ida@example.org"));

        var found = bo.Call("SearchPlayers", new { Name = "A" }).items!;
        Assert.That((found[0].id, found[0].player!.level, found.Count), Is.EqualTo((ida.Id, 7, 20)));
        Assert.That(
            CompressUtil.DecompressString(bo.Post("GetUserProfile", new { ProfileId = ida.Id }).stringData!),
            Is.EqualTo(
                new SaveGameData
                {
                    progressController = new() { level = 7, experience = 1400 },
                    inventoryController = new() { items = [new() { id = 6, equiped = true }] },
                }.ToJson()
            )
        );
        Assert.That(
            new[] { ida, bo }.Select(who => who.Ask(b => b.GetPlayerProfile(ida.Id)).ContactEmails?.Count),
            Is.EqualTo(new int?[] { 1, null })
        );
    }

    [TestCase("İbrahim", "ibrahim")]
    [TestCase("Işıl", "ışıl")]
    [TestCase("ırmak", "Irmak")]
    public void ATurkishNameIsFoundWithoutItsCapital(string name, string typed)
    {
        ida.Rename(name);
        Assert.That(bo.Call("SearchPlayers", new { Name = typed }).items!.Select(item => item.id), Does.Contain(ida.Id));
    }

    [Test]
    public void ADirectCallWithAWrongDigestIsRefused() =>
        Assert.That(ida.Post("RenamePlayer", new { NewName = "Ida" }, digested: "Bo").errorType, Is.EqualTo(InvalidRequest));

    [Test]
    public void ARandomTowerStandsNearATown()
    {
        var tiles = Enumerable
            .Range(0, 30)
            .Select(_ => ida.Post("GetRandomRegionTower", new { }).GetFirstItem()!.id[RegionTower.DocumentPrefix.Length..].Split('-'))
            .ToList();
        var towns = StartPlace.Towns.Select(town => WorldMap.TileAddress.At(new(town.latitude, town.longitude)));
        Assert.That(
            tiles,
            Is.All.Matches<string[]>(tile =>
                towns.Any(town => Math.Abs(town.X - int.Parse(tile![0])) <= 2 && Math.Abs(town.Y - int.Parse(tile[1])) <= 2)
            )
        );
    }

    [Test]
    public void TheLettersPasswordIsGoodForAnHourAndReplacesTheOldOneOnlyWhenUsed()
    {
        ida.Try(b => b.AddUsernamePassword("", "ida@example.org", "lantern"));
        Assert.That(
            (Recover("nonsense"), Recover("bo@example.org"), Directory.Exists(bo.Backend.Mailbox)),
            Is.EqualTo((BackendError.InvalidEmailAddress, BackendError.Success, false))
        );

        string late = NewPassword();
        world.Now += Hour + 1;
        Assert.That(LogsIn(late), Is.False);
        string fresh = NewPassword();
        Assert.That((LogsIn("lantern"), LogsIn(fresh), LogsIn("lantern")), Is.EqualTo((true, true, false)));
        world.Now += Day;
        Assert.That(LogsIn(fresh));

        BackendError Recover(string email) => bo.Try(b => b.SendAccountRecoveryEmail(email, ""));
        bool LogsIn(string password) => bo.Try(b => b.LoginWithEmailAddress("ida@example.org", password)) == BackendError.Success;
        string NewPassword()
        {
            Recover("IDA@example.org");
            string letter = Directory.GetFiles(bo.Backend.Mailbox).Single();
            if (!OperatingSystem.IsWindows())
                Assert.That(File.GetUnixFileMode(letter), Is.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));
            return File.ReadAllLines(letter)[3];
        }
    }

    /// <summary>The first files did not count their steps.</summary>
    [TestCase(1, 0)]
    [TestCase(2, 2)]
    public void AFileOfAnOlderVersionKeepsItsAccountsAndTowers(int steps, int counted)
    {
        using var old = new SharedWorld();
        using (var file = new SqliteConnection($"Data Source={Path.Combine(old.Folder, LocalBackend.DatabaseFile)};Pooling=false"))
        {
            file.Open();
            using var fill = file.CreateCommand();
            fill.CommandText = $"""
                {string.Concat(Schema.Steps.Take(steps))}
                PRAGMA user_version = {counted};
                INSERT INTO accounts (id, entity, created, last_login, name, name_key) VALUES ('A1', 'E1', 1, 1, 'Ida', 'ida');
                INSERT INTO devices VALUES ('{Convert.ToHexString(System.Security.Cryptography.SHA256.HashData("phone"u8))}', 'A1');
                INSERT INTO user_data VALUES ('A1', 'savegame', '{CompressUtil.CompressString("{progressController: {level: 12}}")}', 1);
                INSERT INTO region_towers VALUES ('3-4', 5, 6, 7);
                """;
            fill.ExecuteNonQuery();
        }
        var owner = old.Player("phone");
        var (player, tower) = (
            owner.Call("GetPlayerProfile").GetFirstItem()!.player!,
            owner.Post("GetRegionTowerInfo", new { TowerIds = new[] { "3-4" } }).GetFirstItem()!.regionTower!
        );
        Assert.That((owner.Id, player.name, player.level, tower.level, tower.resources), Is.EqualTo(("A1", "Ida", 12, 5, 7)));
    }

    /// <summary>-1 for success.</summary>
    private static int Ask(Caller who, string function, string otherId) =>
        who.Call(function, new { FriendPlayerId = otherId }) is { success: false } refusal ? (int)refusal.errorType : -1;
}
