namespace Vornhollow.Game;

/// <summary>What a quest or a tracked challenge aims at. The numbers are saved.</summary>
public enum QuestItemType
{
    None = -1,
    DeliverMessage = 0,
    ClearDungeon = 1,
    FindItem = 2,
    KillEnemy = 3,
    RescueNpc = 4,
    Interaction = 5,
    ClearCrypt = 6,
    FindTreasure = 7,
    KillEnemyOfType = 100,
    OpenChest = 101,
    CatchFish = 102,
    UseHealingFountain = 103,
    UseForestResource = 104,
    UseMiningResource = 105,
    UseNaturalResource = 106,
    UseHuntingResource = 107,
    BuyFromTraders = 108,
    SellToTraders = 109,
    RaidSettlements = 110,
    CompleteTreasureMaps = 111,
    CompleteHuntingChallenges = 112,
    VisitTaverns = 113,
    SideQuestClearCrypts = 200,
    SideQuestClearShips = 201,
    SideQuestClearCaves = 202,
    ClearEnemyPVP = 210,
    ClearGuildCamp = 211,
}
