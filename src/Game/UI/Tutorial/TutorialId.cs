namespace Vornhollow.Game;

/// <summary>The hints that a player gets once. The numbers stand in saves.</summary>
public enum TutorialId
{
    Welcome = 0,
    BattleVc = 100,
    BattleVcDungeon,
    BattleVcBow,
    BattleVcWand,
    BattleSphere = 200,
    BattleBooster0_DEPRECATED,
    BattleBooster1_DEPRECATED,
    BattleBooster2_DEPRECATED,
    BattleLowHealth,
    BattleBooster3_DEPRECATED,
    CureCondition,
    ChestVc = 300,
    TraderVc,
    StrangerVc,
    FishingVc,
    SkllsVc = 400,
    InventoryVc,
    QuestsVc,
    BuildVc,
    GuidsVc,
    ArmorCraftVc = 500,
    WeaponCraftVc,
    FoodCraftVc,
    PotionCraftVc,
    TinkeringCraftVc,
    CompanionsVc = 600,
    SettlementIntroduction = 700,
}

public enum TutorialDialogState
{
    NotCompleted,
    Completed,
}
