namespace Vornhollow.Game;

public enum ItemId { LockPick = 0, ExtraLargeXpPotion = 116, BuildingResourceWoodenPlanks = 400, BuildingResourceBricks, BuildingResourceStoneTiles, BuildingResourceRoofTiles, BuildingResourceLargeStones }
public enum SpecialBonusItemType { None = -1, Accuracy, Xp, Damage, Companion, InteractionRange }
public enum ItemPerkType { ExtraAccuracy }

public class ActiveBonusItem
{
    public SpecialBonusItemType specialBonusItemType;
    public ItemId activeItemId;
    public long deactivationTime;
}

public partial class Item
{
    public ItemId id;
    public static SpecialBonusItemType GetSpecialBonusItemType(Item item) => SpecialBonusItemType.None;
    public static int GetSpecialBonusItemDuration(Item item) => 0;
    public static float GetSpecialBonusItemMultiplier(SpecialBonusItemType type) => 1;
}

public partial class InventoryController
{
    public int rewardedInventoryCapacity;
    public int GetSetBonus(SkillType skillType) => 0;
    public int GetPerkPower(ItemPerkType perkType) => 0;
    public static List<ItemId> GetAllTreeResourceItemIds() => [];
    public static List<ItemId> GetAllHuntingResourceItemIds() => [];
    public static List<ItemId> GetAllNaturalResourceItemIds() => [];
    public static List<ItemId> GetAllMiningResourceItemIds() => [];
}
