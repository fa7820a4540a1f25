namespace Vornhollow.Game;

/// <summary>One step of the month's free or premium reward track.</summary>
public class MonthlyChallengeReward
{
    public MonthlyChallengeRewardType type;
    public int tag;

    /// <summary>Only the free track has it; a premium reward follows the free one of its row.</summary>
    public int pointsRequired;
    public bool claimed;
    public int amount;
}

/// <summary>What a step of a reward track gives. The numbers are saved.</summary>
public enum MonthlyChallengeRewardType
{
    HardCurrency = 0,
    SoftCurrency = 1,
    Energy = 2,
    Mana = 3,
    BuildingResources = 4,
    CraftingResources = 5,
    Potions = 6,
    Food = 7,
    Weapon = 8,
    Armor = 9,
    CompanionPoints = 10,
    SeaShells = 11,
    LockPicks = 12,
    InventoryExpansion = 13,
    TrainingPoints = 14,
    CompanionEssence = 15,
    TrackingTime = 16,
}
