namespace Vornhollow.Game;

/// <summary>What is counted over a hero's life. The numbers stand in saves.</summary>
public enum StatType
{
    TotalPlayTime = 0, BattlesCompleted, BattlesFailed, StrangersRescued, TimesMeleeWeaponUsed,
    TimesBowUsed = 5, TimesMagicWandUsed, CoinsCollected, DiamondsCollected, EnergyCollected,
    ItemsCollected = 10, ItemsCrafted, ItemsEnhanced, ItemsBought, ItemsSold,
    PotionsUsed = 15, ChestsOpened, QuestsCompleted, MonthlyChallengesCompleted, BuildingsBuild,
    BuildingsUpgraded = 20, SkillsUpgraded, TimesTeleported, XpCollected, FoodEaten,
    SettlementsRaided = 25, KillsInUnderworld, KillsInARMode, KillsInSpawnPit, KillsInBossFightMode,
    DungeonsCleared = 30, CryptsCleared, DistanceWalked, CommonKills, RareKills,
    LegendaryKills = 35, EpicKills, AbilitiesUsed, DoubleCriticalHits, TripleCriticalHits,
    ForestResourcesCollected = 40, MiningResourcesCollected, NaturalResourcesCollected, HuntingResourcesCollected, TimesAppearanceChanged,
    GuildBoardsClaimed = 45, TimesCompanionHealed, TimesCompanionAttacked, TimesCompanionCured, TimesCompanionShielded,
    TimesCompanionStunned = 50, TimesCompanionManaRestored, ShipwrecksCleared, CaveCleared, TimesCompanionChainAttacked,
    MaxDamage = 1000, AdsWatched, OfferwallRewards,
}
