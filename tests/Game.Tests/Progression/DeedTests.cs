using System.Reflection;
using Newtonsoft.Json.Linq;
using static Vornhollow.Game.ChallengeBoardType;
using Kind = Vornhollow.Game.MonthlyChallengeType;

namespace Vornhollow.Game.Tests;

/// <summary>
/// What the player does must reach everybody who counts it: the month, the guild, quests, statistics and achievements.
/// A real board holds only some kinds, so these tests show the game boards with all of them.
/// </summary>
public partial class DeedTests : GuildScreenTest
{
    private const EnemyId Prey = EnemyId.ForestWolf,
        Companion = EnemyId.MonsterBee;
    private const int Receiver = 4;

    /// <summary>Every fight moves some of these; they are compared only for deeds that name the first.</summary>
    private static readonly ChallengeBoardType[] anyKill =
    [
        KillEnemies,
        KillOverworldEnemies,
        KillUnderworldEnemies,
        KillSpecificEnemy,
        KillEnemiesOfQuality,
        WeaponTypeKills,
        MeleeKills,
    ];

    private static readonly Deed[] deeds =
    [
        new("Forging", t => t.Craft(BuildingId.WeaponCraftStation), CraftWeapons, Kind.CrafWeaponItems, StatType.ItemsCrafted),
        new("Making armour", t => t.Craft(BuildingId.ArmorCraftStation), CraftArmor, Kind.CrafArmorItems, AchievementId.Craft25Items),
        new("Cooking", t => t.Craft(BuildingId.FoodCraftStation), CraftFood, Kind.CrafFoodItems),
        new("Brewing", t => t.Craft(BuildingId.PotionsCraftStation), CraftPotions, Kind.CrafPotionItems),
        new("Tinkering", t => t.Craft(BuildingId.ItemCraftStation), CraftTinker),
        new(
            "Enhancing a weapon",
            t => t.Enhance(BuildingId.WeaponCraftStation, ItemId.Tier1Axe),
            Kind.EnhanceWeaponItems,
            StatType.ItemsEnhanced
        ),
        new("Enhancing a ring", t => t.Enhance(BuildingId.ItemCraftStation, ItemId.Tier1Ring), Kind.EnhanceArmorItems),
        new(
            "Building a house",
            t => t.BuildHouse(),
            StatType.BuildingsBuild,
            AchievementId.Build25SettlementBuildings,
            AchievementId.Build10Houses,
            AchievementId.Reach1000InventoryCapacity
        ),
        new("Raising the town hall", t => t.Upgrade(BuildingId.TownHall), StatType.BuildingsUpgraded, AchievementId.ReachSettlementLevel10),
        new(
            "Raising the warehouse",
            t => t.Upgrade(BuildingId.Storage),
            StatType.BuildingsUpgraded,
            AchievementId.Reach1000InventoryCapacity
        ),
        new("Building a watchtower", t => t.BuildWatchtower(), StatType.BuildingsBuild, AchievementId.BuildWatchtower),
        new("Drawing from the well", t => t.DrawFromWell(), UseHealthRestoreFountains, Kind.UseHealingFountains),
        new("Raiding", t => t.Raid(), Kind.RaidSettlements, StatType.SettlementsRaided, AchievementId.Raid10Settlements),
        new("Buying a mount", t => t.BuyMount(), AchievementId.BuyHorse, AchievementId.Reach1000InventoryCapacity),
        new("Raising a skill", t => t.RaiseSkill(), AchievementId.Reach1000InventoryCapacity),
        new("Claiming a reward of the month", t => t.ClaimReward(), AchievementId.Reach1000InventoryCapacity),
        new("Choosing a class", t => t.Hub.abilityController.TryChooseClass(ClassType.Warrior), AchievementId.PickClass),
        new(
            "Using an ability",
            t => t.UseAbility(),
            Kind.UseClassAbility,
            StatType.AbilitiesUsed,
            AchievementId.UseAbilities10TimesDuringCombat
        ),
        new("Adding a friend", t => t.AddFriend(), AchievementId.AddFriend),
        new("Opening a guild portal", t => t.OpenGuildPortal(), Kind.OpenGuildPortals),
        new("Buying from the guild", t => t.BuyFromGuild(), Kind.BuyFromGuild, QuestItemType.FindItem),
        new("Selling to the guild", t => t.SellToGuild(), Kind.SellToGuild),
        new("Claiming a guild challenge", t => t.ClaimGuildChallenge(), Kind.ClaimGuildChallenges),
        new(
            "Claiming a guild board",
            t => t.ClaimGuildBoard(),
            Kind.ClaimGuildBoards,
            StatType.GuildBoardsClaimed,
            AchievementId.Claim5GuildBoards
        ),
        new("A duel", t => t.WinFromLobby(PoiType.EnemyPVP), ClearEnemyPvp, Kind.ClearEnemyPVP, QuestItemType.ClearEnemyPVP),
        new("A camp", t => t.WinFromLobby(PoiType.GuildCamp), ClearGuildCamp, Kind.ClearGuildCamp, QuestItemType.ClearGuildCamp),
        new(
            "A kill with the sword",
            t => t.Kill(ItemType.Sword),
            KillEnemies,
            KillOverworldEnemies,
            KillSpecificEnemy,
            KillEnemiesOfQuality,
            WeaponTypeKills,
            MeleeKills,
            QuestItemType.KillEnemy
        ),
        new(
            "A kill with the bow",
            t => t.Kill(ItemType.Bow),
            KillEnemies,
            KillOverworldEnemies,
            KillSpecificEnemy,
            KillEnemiesOfQuality,
            RangedKills
        ),
        new(
            "A kill with the wand, below",
            t => t.Kill(ItemType.Wand, isBelow: true),
            KillEnemies,
            KillUnderworldEnemies,
            KillSpecificEnemy,
            KillEnemiesOfQuality,
            MagicKills
        ),
        new("A kill beside a companion", t => t.KillBesideCompanion(), UseCompanion),
        new("A rescue", t => t.Clear(PoiType.Rescue), RescueStrangers, Kind.NpcsRescued, QuestItemType.RescueNpc),
        new("A dungeon", t => t.Clear(PoiType.Dungeon), ClearDungeons, Kind.DungeonsCleared, QuestItemType.ClearDungeon),
        new("A crypt", t => t.Clear(PoiType.Dungeon, isBelow: true), ClearCrypts, Kind.CryptsCleared, QuestItemType.SideQuestClearCrypts),
        new("A ship", t => t.Clear(PoiType.Ship), Kind.ClearShips, QuestItemType.SideQuestClearShips),
        new("A cave", t => t.Clear(PoiType.Cave), Kind.ClearCaves, QuestItemType.SideQuestClearCaves),
        new("Delivering a letter", t => t.DeliverLetter(), CompleteQuests, Kind.QuestsCompleted, QuestItemType.DeliverMessage),
        new("Handing in a quest", t => t.HandInQuest(), CompleteQuests, Kind.QuestsCompleted),
        new("Opening a chest", t => t.OpenChest(), OpenChests, Kind.OpenChests),
        new("Going to the underworld", t => t.UsePortal(), UsePortals, Kind.UsePortals),
        new("Drinking", t => t.Use(ItemId.SmallPotion), UsePotions, Kind.PotionUsed),
        new("Eating", t => t.Use(ItemId.SmallFood), EatFood, Kind.EatFood),
        new("A fountain", t => t.DrinkFromFountain(), UseHealthRestoreFountains, Kind.UseHealingFountains),
        new("Buying", t => t.Buy(), BuyItems, Kind.BuyFromTraders),
        new("Selling", t => t.Sell(), SellItems, Kind.SellToTraders),
        new("Fishing", t => t.Fish(), CatchFish, Kind.CatchFish),
    ];

    private List<ChallengeBoardType> toldTheGuild = null!;
    private Dictionary<Enum, double> before = null!;
    private List<Quest> quests = [];

    [SetUp]
    public void Listen()
    {
        game.Host.Backend = DispatchProxy.Create<IGameBackend, Listener>();
        var listener = (Listener)game.Host.Backend;
        listener.Backend = game.Backend;
        toldTheGuild = listener.Reported;
        CountFromHere();
    }

    [TestCaseSource(nameof(deeds))]
    public void ADeedCounts(Deed deed)
    {
        deed.Do(this);

        var moved = ReadCounters().Where(counter => counter.Value > before[counter.Key]).Select(counter => counter.Key);
        Assert.That(deed.Moves.Where(counter => counter is not ChallengeBoardType).Except(moved), Is.Empty, "these have not moved");
        Assert.That(
            toldTheGuild.Where(type => deed.Moves.Contains(KillEnemies) || !anyKill.Contains(type)),
            Is.EquivalentTo(deed.Moves.OfType<ChallengeBoardType>())
        );
    }

    [Test]
    public void EveryKindOfGuildChallengeHasItsDeed() =>
        Assert.That(
            Enum.GetValues<ChallengeBoardType>().Except(deeds.SelectMany(deed => deed.Moves).OfType<ChallengeBoardType>()),
            Is.EqualTo(new[] { TotalChallengesCount })
        );

    [Test]
    public void EveryKindOfQuestHasItsDeed() =>
        Assert.That(
            quests.Select(KindOf).Except(deeds.SelectMany(deed => deed.Moves).OfType<QuestItemType>()),
            Is.Empty,
            "people ask for these, and no deed here fulfils them"
        );

    /// <summary>A deed that restarts the scene on its way calls this again. The bag grows unnoticed, for its achievement to find.</summary>
    private void CountFromHere()
    {
        Hub.monthlyChallengesController.UpdateChallenges();
        Hub.monthlyChallengesController.activeChallenges =
        [
            .. Enum.GetValues<Kind>()
                .Select(kind => new MonthlyChallenge
                {
                    type = kind,
                    amountRequired = 99,
                    state = MonthlyChallengeState.Active,
                }),
        ];
        quests =
        [
            .. Hub
                .questController.questTemplates.Where(template => template.randomQuest)
                .Select(template => new Quest
                {
                    questConfigId = template.id,
                    targetId = template.targetType switch
                    {
                        QuestItemType.DeliverMessage => Receiver,
                        QuestItemType.FindItem => (int)ItemId.SmallPotion,
                        _ => (int)Prey,
                    },
                    targetAmount = 9,
                }),
        ];
        Hub.questController.activeQuests = [.. quests];
        Azure.HandleReloadChallengesResult(
            new()
            {
                boardIdx = 1,
                challenges =
                [
                    .. Enum.GetValues<ChallengeBoardType>()
                        .Select(type => new GuildChallenge
                        {
                            type = type,
                            kind = KindOf(type),
                            goal = 9,
                        }),
                ],
            }
        );
        Bag.rewardedInventoryCapacity = 1000;
        before = ReadCounters();

        int KindOf(ChallengeBoardType type) =>
            type switch
            {
                KillSpecificEnemy => (int)Prey,
                KillEnemiesOfQuality => (int)Hub.enemyController.GetEnemyConfig(Prey)!.enemyQuality,
                WeaponTypeKills => (int)ItemType.Sword,
                UseCompanion => (int)Companion,
                _ => 0,
            };
    }

    private QuestItemType KindOf(Quest quest) => Hub.questController.GetQuestTemplate(quest).targetType;

    private Dictionary<Enum, double> ReadCounters()
    {
        Dictionary<Enum, double> counters = [];
        foreach (var challenge in Hub.monthlyChallengesController.activeChallenges)
            counters[challenge.type] = challenge.amount.GetValue();
        foreach (var quest in quests)
            counters[KindOf(quest)] = Hub.questController.activeQuests.Contains(quest)
                ? quest.currentAmount.GetValue()
                : quest.targetAmount;
        foreach (var stat in Enum.GetValues<StatType>())
            counters[stat] = Hub.statsController.GetStatAmountInt(stat);
        foreach (var achievement in Hub.achievementsController.achievementConfigs)
            counters[achievement.id] = achievement.progressUnified;
        return counters;
    }

    public sealed record Deed(string Name, Action<DeedTests> Do, params Enum[] Moves)
    {
        public override string ToString() => Name;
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
