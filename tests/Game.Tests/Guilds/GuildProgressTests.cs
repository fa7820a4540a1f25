using System.Reflection;
using Newtonsoft.Json.Linq;
using static Vornhollow.Game.ChallengeBoardType;

namespace Vornhollow.Game.Tests;

/// <summary>A real board holds ten types. These tests show the game one with all of them, and listen to what it reports.</summary>
public class GuildProgressTests
{
    private TestGame game = null!;
    private List<ChallengeBoardType> reported = null!;

    private GameController Hub => game.gameController;

    [SetUp]
    public void Begin()
    {
        game = new TestGame();
        game.Host.Backend = DispatchProxy.Create<IGameBackend, Listener>();
        var listener = (Listener)game.Host.Backend;
        listener.Backend = game.Backend;
        reported = listener.Reported;
        Hub.azureController.HandleReloadChallengesResult(
            new()
            {
                boardIdx = 1,
                challenges = [.. Enum.GetValues<ChallengeBoardType>().Select(type => new GuildChallenge { type = type, goal = 9 })],
            }
        );
    }

    [TearDown]
    public void End() => game.Dispose();

    [TestCase(PoiType.WeaponCastle, CraftWeapons)]
    [TestCase(PoiType.ArmorWorkshop, CraftArmor)]
    [TestCase(PoiType.CookingCampfire, CraftFood)]
    [TestCase(PoiType.PotionTent, CraftPotions)]
    [TestCase(PoiType.TinkeringLab, CraftTinker)]
    public void EachStationCountsForItsOwnChallenge(PoiType station, ChallengeBoardType type)
    {
        var recipe = Hub.craftController.GetRecipes(station)[0];
        Hub.inventoryController.Add(recipe.ingredientId0, 99);
        Hub.inventoryController.Add(recipe.ingredientId1, 99);
        Hub.craftController.Craft(station, recipe, recipe.buildingUnlockLevel, amount: 1);
        Assert.That(reported, Is.EqualTo(new[] { type }));
    }

    [TestCase(PoiType.GuildCamp, ClearGuildCamp)]
    [TestCase(PoiType.EnemyPVP, ClearEnemyPvp)]
    public void ACampOrDuelFromTheTapToItsRewardCountsOnce(PoiType place, ChallengeBoardType type)
    {
        Hub.progressController.level = new SafeInt(5);
        game.TakeSword();
        var lobby = game.Visit<BattleLobbyVC>(game.PutPoint(place));
        game.Scene.StepUntil(() => !lobby.isLoadingBots);
        foreach (var opponent in lobby.Fight.enemyPvpConfigs)
            opponent.enemyHealthStart = opponent.enemyBaseDamage = 1;
        game.Click(lobby.startBattleButton);

        while (game.TopScreen == null)
        {
            game.Scene.StepUntil(() => game.Battle.allowedToFight || game.TopScreen != null);
            if (game.TopScreen == null)
                game.Strike();
        }
        Assert.That(game.TopScreen, Is.TypeOf<RewardsVC>());
        Assert.That(reported.Where(counted => counted is ClearGuildCamp or ClearEnemyPvp), Is.EqualTo(new[] { type }));
    }

    public class Listener : DispatchProxy
    {
        public IGameBackend Backend { get; set; } = null!;
        public List<ChallengeBoardType> Reported { get; } = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (arguments is ["AddGuildChallengeProgress", JObject progress])
                Reported.Add(progress["ChallengeType"]!.ToObject<ChallengeBoardType>());
            return method!.Invoke(Backend, arguments);
        }
    }
}
