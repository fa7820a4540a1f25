using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game.Tests;

public class SaveFormatTests
{
    private static string PassPhrase => BuildSettings.Current.savePassPhrase;
    private static string EveryMember =>
        string.Concat(File.ReadAllLines(Content.PathOf("../tests/Game.Tests/Core/Save/every-member.json")));

    [Test]
    public void ASaveWithEveryMemberComesBackByteForByte()
    {
        string json = EveryMember;
        Assert.That(SaveGameData.FromJson(json).ToJson(), Is.EqualTo(json));
    }

    /// <summary>What is missing there, no other test would miss.</summary>
    [Test]
    public void TheExampleNamesEveryMember()
    {
        List<object> records = [SaveGameData.FromJson(EveryMember)];
        for (int i = 0; i < records.Count; i++)
            foreach (var member in MembersOf(records[i].GetType()))
                if (member.GetValue(records[i]) is { } value and not string)
                    records.AddRange(value is IEnumerable list ? list.Cast<object>() : [value]);

        var unnamed =
            from record in records.GroupBy(record => record.GetType())
            from member in MembersOf(record.Key)
            where record.All(one => IsNothing(member.GetValue(one)))
            select $"{record.Key.Name}.{member.Name}";
        Assert.That(unnamed, Is.Empty);

        static FieldInfo[] MembersOf(Type record) => record.GetFields(BindingFlags.Public | BindingFlags.Instance);
        static bool IsNothing(object? value) =>
            value is null or ICollection { Count: 0 } || value is ValueType && value.Equals(Activator.CreateInstance(value.GetType()));
    }

    [Test]
    public void WhatAControllerKeepsComesBackAfterLoading()
    {
        var stored = JObject.Parse(EveryMember);
        // Only older versions had something in them.
        stored.Remove("boosterController");
        stored.Remove("walkChallengesController");
        // The month's board counts only in its own month, and the arrow to a challenge or a hunt only while that runs.
        stored.SelectToken("monthlyChallengesController.currentMonth")!.Replace("202605");
        stored.SelectToken("questController.trackingTarget.isMonthlyChallenge")!.Parent!.Remove();
        stored.SelectToken("questController.trackingTarget.isChallenge")!.Parent!.Remove();
        stored.SelectToken("inventoryController.owedRewards[0]")!.Replace(JObject.Parse("{id:1402,amount:1,rarity:2}"));
        using var game = new TestGame();
        game.gameController.settlementsController.Refresh();
        game.gameController.RestartWithSave(stored.ToString());
        game.Scene.Step(seconds: 0);
        Assert.That(game.gameController.LoadFailure, Is.Null);

        var loaded = JObject.Parse(game.gameController.GatherSaveGame().ToJson());
        var lost = Values(stored).Except(Values(loaded)).Select(value => value.Member).Distinct();
        string[] harmless =
        [
            "gameController.lastSaveDate",
            "gameController.appVersion",
            "gameController.appleLinked", // the backend knows
            "horseController.remainingFreeMovementTime", // nobody reads this and the next two any more
            "friendsController.lastFreeBossFightTicket",
            "friendsController.lastBossFightPushSend",
            "walletController.currencies.maxBalance", // follows from level and skills
            "walletController.currencies.regenStartTime", // was far ahead
            "monthlyChallengesController.rewards.pointsRequired", // follows from the table
        ];
        Assert.That(lost, Is.EquivalentTo(harmless), "Forgotten by LoadSaveGame or GetSaveData, or nothing that the game accepts");

        static IEnumerable<(string Member, string Value)> Values(JObject save) =>
            save.Descendants().OfType<JValue>().Select(value => (Regex.Replace(value.Path, @"\[\d+\]", ""), value.ToString()));
    }

    /// <summary>All times in it lie a century ahead, as after an evening with a wrong clock. A new member must not be forgotten here.</summary>
    [Test]
    public void NoRestOutlivesAClockThatWasFarAhead()
    {
        const long Ahead = 4_900_000_000;
        var stored = JObject.Parse(EveryMember);
        stored.SelectToken("buildController.buildings[0].buildingId")!.Replace((int)BuildingId.WaterSpot);
        using var game = new TestGame();
        game.gameController.RestartWithSave(stored.ToString());
        game.FinishLoading();

        var times = JObject
            .Parse(game.gameController.GatherSaveGame().ToJson())
            .Descendants()
            .OfType<JValue>()
            .Where(value => value.Value is > Ahead)
            .Select(value => Regex.Replace(value.Path, @"\[\d+\]", ""));
        string[] harmless =
        [
            "mapController.poiCooldowns.poiId",
            "mapController.traderCooldowns.poiId",
            "inventoryController.nextUniqueItemId",
            "inventoryController.items.uniqueId",
            "progressController.activeBonusItems.deactivationTime",
            "promotionsController.levelUpPromotionItemExpireTime", // which offer the piece was chosen for
            "questController.quests.expireTime",
            "weatherController.lastReceivedUpdate", // mends itself once there is a map
            "weatherController.sunrise",
            "weatherController.sunset",
            "challengesController.activeChallengeExpireTS", // a hunt so long is over
            "azureController.chatReadInfo.lastReceivedMessageTS", // messages count on from the newest
            "azureController.chatReadInfo.lastReadMessageTS",
            "stepsController.allTimeSteps",
            "stepsController.firstStepsUpdateTS",
        ];
        Assert.That(times.Except(harmless), Is.Empty);
    }

    [Test]
    public void ANullRowInAnyListCostsOnlyItself()
    {
        var stored = JsonConvert.DeserializeObject<JObject>(
            EveryMember,
            new JsonSerializerSettings { DateParseHandling = DateParseHandling.None }
        )!;
        foreach (var list in stored.Descendants().OfType<JArray>().ToList())
            list.Insert(0, JValue.CreateNull());
        Assert.That(SaveGameData.FromJson(stored.ToString()).ToJson(), Is.EqualTo(EveryMember));
    }

    [Test]
    public void ZerosAreLeftOutButEmptyTextsAndUnguardedListsAreNot()
    {
        var save = new SaveGameData
        {
            gameController = new() { linkedEmail = "" },
            explorationController = new() { claims = [] },
        };
        Assert.That(save.ToJson(), Is.EqualTo("""{"gameController":{"linkedEmail":""},"explorationController":{"claims":[]}}"""));
    }

    [TestCase("mapController", "poiCooldowns")]
    [TestCase("mapController", "traderCooldowns")]
    [TestCase("walletController", "currencies")]
    [TestCase("inventoryController", "items")]
    [TestCase("monthlyChallengesController", "challenges")]
    [TestCase("buildController", "buildings")]
    [TestCase("boosterController", "boosters")]
    [TestCase("guildController", "activeBoardContribution")]
    [TestCase("guildController", "boardClaims")]
    [TestCase("horseController", "horseConfigs")]
    [TestCase("enemyCollectController", "enemyCollectInfos")]
    public void AGuardedListIsLeftOutWhenEmpty(string record, string list) =>
        Assert.That(SaveGameData.FromJson($"{{'{record}':{{'{list}':[]}}}}").ToJson(), Is.EqualTo($"{{\"{record}\":{{}}}}"));

    [Test]
    public void APlayedGameIsTheSameAfterLoading()
    {
        using var game = new TestGame();
        game.gameController.inventoryController.LoadDemonstrationKit();
        game.LoadMap();
        game.Earn(77);
        game.Restart();

        string before = game.StoredSave!.Json;
        game.gameController.RestartWithSave(before);
        game.Scene.Step(seconds: 0);
        Assert.That(WithoutDate(game.gameController.GatherSaveGame().ToJson()), Is.EqualTo(WithoutDate(before)));

        static string WithoutDate(string json) => Regex.Replace(json, "\"lastSaveDate\":\"[^\"]*\"", "");
    }

    [Test]
    public void TheCreatureNumberedZeroIsStillTrackedAfterLoading()
    {
        using var game = new TestGame();
        Assert.That(Tracked().enemyId, Is.EqualTo((int)EnemyId.None));

        Tracked().enemyId = (int)EnemyId.ForestWolf;
        game.Restart();
        Assert.That(Tracked().enemyId, Is.EqualTo((int)EnemyId.ForestWolf));

        CreatureTrackingSession Tracked() => game.gameController.walletController.Tracking!.Session;
    }

    [Test]
    public void TextsOfAnotherProgramAreRead()
    {
        const string Encrypted =
            "AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh9kZWZnaGlqa2xtbm9wcXJzdHV2d3h5ent8fX5/gIGCg528k7xSbJeM82wk9JTSKQJvaAE6pjCXvPYQ"
            + "Ox559JTnLyVhViAIhdO+HUk2ZNtOqrpzm1iWABnMC4MRFRxsd0c=";
        Assert.That(EncryptionUtil.Decrypt(Encrypted, PassPhrase), Is.EqualTo("""{"progressController":{"level":2,"experience":123}}"""));
        Assert.That(CompressUtil.DecompressString("AwAAAB+LCAAAAAAAAgM7vCQJAJKIfwUDAAAA"), Is.EqualTo("äb"));
    }

    [TestCase("", 96)]
    [TestCase("thirty-two bytes, to the letter.", 128)]
    [TestCase("日本語 ä", 96)]
    public void AnyTextComesBack(string text, int encryptedBytes)
    {
        string encrypted = EncryptionUtil.Encrypt(text, PassPhrase);
        Assert.That(Convert.FromBase64String(encrypted), Has.Length.EqualTo(encryptedBytes));
        Assert.That(encrypted, Is.Not.EqualTo(EncryptionUtil.Encrypt(text, PassPhrase)));
        Assert.That(EncryptionUtil.Decrypt(encrypted, PassPhrase), Is.EqualTo(text));
        Assert.That(CompressUtil.DecompressString(CompressUtil.CompressString(text)), Is.EqualTo(text));
    }

    [Test]
    public void APackedTextThatLiesAboutItsLengthIsRefused([Values(-1, 4, 6, (64 << 20) + 1)] int length)
    {
        byte[] packed = CompressUtil.CompressStringRaw("fives");
        BitConverter.GetBytes(length).CopyTo(packed, 0);
        Assert.Throws<InvalidDataException>(() => CompressUtil.DecompressStringRaw(packed));
    }
}
