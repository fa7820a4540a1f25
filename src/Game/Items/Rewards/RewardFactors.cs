using static Vornhollow.Game.ConfigController;

namespace Vornhollow.Game;

/// <summary>What a kind of fight is worth beside a plain one.</summary>
/// <param name="CompanionPoints">For the creature that was beaten; 0 where none is collected.</param>
/// <param name="Gems">How many a find of gems holds; none where it is left to luck.</param>
/// <param name="EventPoints">For an event with presents or tiers; none where the creature's quality decides.</param>
public sealed record RewardFactors(
    float Coins = 1,
    float Mana = 1,
    float Experience = 1,
    float CompanionPoints = 1,
    float GemChance = .3f,
    int? Gems = null,
    int? EventPoints = null
)
{
    private const float PlainGemChance = .02f;

    public static RewardFactors Of(BattleOutcome outcome, ConfigController config)
    {
        float shine = outcome.Appearance == SeasonalCollections.Shiny ? 2 : 1;
        return outcome.kind switch
        {
            BattleKind.Rescue => new(Coins: shine / 2, Mana: .5f, Experience: shine, GemChance: 0),
            BattleKind.Dungeon => new(Coins: 4 * shine, Mana: 4, Experience: 3, CompanionPoints: 2, EventPoints: 5),
            BattleKind.Ship or BattleKind.Cave => new(Coins: 2, Mana: 4, Experience: 2, CompanionPoints: 1.5f, EventPoints: 3),
            BattleKind.EnemyPvp => new(Coins: 2, Mana: 4, Experience: 2, CompanionPoints: 0, EventPoints: 3),
            BattleKind.Boss => new(
                Coins: Sane(config.bossFightRewardCoinsMultiplier),
                Mana: Sane(config.bossFightRewardManaMultiplier),
                Experience: Sane(config.bossFightRewardXpMultiplier),
                CompanionPoints: (int)Sane(config.bossFightRewardCompanionMultiplier),
                EventPoints: 4
            ),
            BattleKind.GuildCamp => OfRaid(strength: 1),
            // 0.1 for a settlement without guards, 1.1 with three epic ones.
            BattleKind.EnemySettlement => OfRaid(strength: outcome.enemyConfigs.Sum(guard => (int)guard.enemyQuality + 1) / 12f + .1f) with
            {
                GemChance = .4f,
            },
            _ => new(Coins: shine, Experience: shine, GemChance: PlainGemChance),
        };
    }

    private static RewardFactors OfRaid(float strength) =>
        new(
            Coins: strength * 5,
            Mana: strength * 4,
            Experience: strength * 5,
            CompanionPoints: 0,
            Gems: (int)MathF.Round(strength),
            EventPoints: 3
        );
}
