namespace Vornhollow.Game;

/// <summary>What a point of interest is. The numbers are stored in tables and events: they never change.</summary>
public enum PoiType
{
    Chest = 0, Enemy = 1, Energy = 2, Portal = 3, MiningResource = 4, NaturalResource = 5, Trader = 6, Trainer = 7, Quest = 8,
    CookingCampfire = 9, WeaponCastle = 10, ArmorWorkshop = 11, PotionTent = 12, Rescue = 13, Dungeon = 14, Interaction = 15,
    WaterResource = 16, WatchTower = 17, TreeResource = 18, HuntingResource = 19, TinkeringLab = 20,
    Settlement = 21, SettlementHouse = 22, SettlementStorage = 23, SettlementTownHall = 24, SettlementSpinWheel = 25,
    SettlementWaterSpot = 26, SettlementRockMine = 27, SettlementFarmField = 28, SettlementLumberField = 29,
    SettlementHealingWell = 30, SettlementGeneralShop = 31, SettlementMarketPlace = 32, SettlementHuntingCabin = 33,
    SettlementStable = 34, Stable = 35, SettlementSpawnPit = 36, BossBattle = 37, LiveEventHealBuilding = 38,
    LiveEventJune2022RewardBuilding = 39, SettlementDefendTower = 40, EnemySettlement = 41, LiveEventAugust2022RewardBuilding = 42,
    LiveEventRescueBuilding = 43, LiveEventChristmas2022RewardBuilding = 44, Tavern = 45, Gnome = 46, DyeShop = 47,
    TreasureHuntLocation = 48, Ship = 49, Cave = 50, LiveEventShipwrecksJuly2023RewardBuilding = 51,
    LiveEventChristmas2023RewardBuilding = 52, EnemyPVP = 53, GuildCamp = 54, Exploration = 55,
}

/// <summary>Who may stand at a character's point: anybody, or the sender or the target of the story's current step.</summary>
public enum PoiNpcType { DefaultLocation = 0, SenderLocation = 1, TargetLocation = 2 }
