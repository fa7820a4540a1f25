using Newtonsoft.Json.Linq;

namespace Vornhollow.Game.Tests;

public class MigrationTests
{
    private TestGame game = null!;

    [OneTimeSetUp]
    public void StartGame() => game = new TestGame();

    [OneTimeTearDown]
    public void EndGame() => game.Dispose();

    private static readonly (string Name, int Version, string Before, string Path, string After)[] Steps =
    [
        (
            "Weapon skills 2 to 4 are stretched, and accuracy follows dexterity",
            1,
            "skillController:{skills:[{level:1},{type:1,level:2},{type:7,level:4},{type:2,level:5},{type:10,level:3}]}",
            "skillController.skills",
            "[{level:1},{type:1,level:3},{type:7,level:7},{type:2,level:5},{type:10,level:3},{type:22,level:3}]"
        ),
        (
            "Skill points of two changes",
            2,
            "progressController:{level:10},skillController:{}",
            "skillController",
            "{skillPointsRemaining:9}"
        ),
        (
            "Every fifth level takes a skill point",
            5,
            "progressController:{level:10},skillController:{}",
            "skillController",
            "{skillPointsRemaining:5}"
        ),
        ("Gems once", 1, "progressController:{},walletController:{currencies:[{id:1}]}", "walletController.currencies[0].balance", "100"),
        (
            "Gems again for boosters",
            1,
            "progressController:{},boosterController:{boosters:[]},walletController:{currencies:[{id:1}]}",
            "walletController.currencies[0].balance",
            "200"
        ),
        (
            "Craft stations go and the rest is counted anew",
            6,
            "inventoryController:{items:[]},buildController:{buildings:[{},{buildingId:7,uniqueId:9},{buildingId:5},{buildingId:3},{buildingId:9}]}",
            "buildController.buildings",
            "[{buildingId:7},{buildingId:9,uniqueId:1}]"
        ),
        (
            "The hero is made anew but keeps his name",
            8,
            "characterController:{playerName:'Ida',wasCharacterSetup:true}",
            "characterController",
            "{skin:2,eyes:1,lips:6,head:1,beard:-1,hairStyle:2,hairColor:2,playerName:'Ida'}"
        ),
        (
            "Abilities begin",
            10,
            "progressController:{level:7}",
            "abilityController",
            "{abilities:[],abilityPointsRemaining:10,classType:-1}"
        ),
        (
            "Owed ability points are paid",
            11,
            "progressController:{level:12},abilityController:{abilities:[{level:3}],abilityPointsRemaining:1}",
            "abilityController.abilityPointsRemaining",
            "6"
        ),
        (
            "None are taken away",
            11,
            "progressController:{level:1},abilityController:{abilities:[{level:3}],abilityPointsRemaining:1}",
            "abilityController.abilityPointsRemaining",
            "1"
        ),
        (
            "A guard keeps its first tower",
            19,
            "buildController:{buildings:[{buildingId:21,targetId:4},{buildingId:21,targetId:4}]}",
            "buildController",
            "{buildings:[{buildingId:21,targetId:4},{buildingId:21,targetId:-1}],hasSettlementGuards:true}"
        ),
        (
            "A guard is no companion",
            20,
            "buildController:{buildings:[{buildingId:21,targetId:4}]},enemyCollectController:{companionEnemyConfigId:4}",
            "enemyCollectController.companionEnemyConfigId",
            "-1"
        ),
        (
            "The missing item is added",
            24,
            "inventoryController:{items:[{id:1}]}",
            "inventoryController.items",
            "[{id:1},{id:404,amount:25}]"
        ),
        ("But not twice", 24, "inventoryController:{items:[{id:404}]}", "inventoryController.items", "[{id:404}]"),
        ("Friends are counted again", 60, "walkChallengesController:{}", "achievementsController", "{addFriendMigrationNeeded:true}"),
        (
            "Walking goals are emptied",
            61,
            "walkChallengesController:{currentDay:'x'}",
            "walkChallengesController",
            "{currentDay:'',challenges:[]}"
        ),
    ];

    private static IEnumerable<TestCaseData> Cases =>
        Steps.Select(step => new TestCaseData(step.Version, step.Before, step.Path, step.After).SetName(step.Name));

    [TestCaseSource(nameof(Cases))]
    public void AStepChangesWhatItShould(int version, string before, string path, string after) =>
        Assert.That(Migrate(version, before).SelectToken(path)?.ToString(), Is.EqualTo(JToken.Parse(after).ToString()));

    [Test]
    public void EveryOlderVersionEndsAtTheNewestAndOthersAreLeftAlone()
    {
        foreach (int version in Enumerable.Range(-1, 71))
            Assert.That(
                (int?)Migrate(version, "").SelectToken("gameController.gameStateVersion") ?? 0,
                Is.EqualTo(version is >= 1 and <= 67 ? 68 : version)
            );
    }

    private JObject Migrate(int version, string records)
    {
        var save = SaveGameData.FromJson($"{{gameController:{{gameStateVersion:{version}}},{records}}}");
        save.CheckForMigration(game.gameController);
        return JObject.Parse(save.ToJson());
    }
}
