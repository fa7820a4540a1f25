namespace Vornhollow.Game;

/// <summary>A locked chest on the map: who may pick its lock, what gems and broken picks cost, and what opening it means.</summary>
public sealed class Chest(POI poi)
{
    public readonly ChestLock chestLock = new(poi.GetChestDifficulty());

    private readonly GameController gameController = poi.gameController;

    public int GemCost => 20 + 10 * chestLock.difficulty;

    /// <summary>Of the hero's skill in picking locks.</summary>
    public int NeededLevel => chestLock.difficulty + 1;

    public bool IsWithinSkill => Inventory.GetSkillWithRaceBonus(SkillType.LockPicking) >= NeededLevel;

    public int Lockpicks => Inventory.GetAmount(ItemId.LockPick);

    private InventoryController Inventory => gameController.inventoryController;

    public void BreakPick()
    {
        Inventory.SubtractStackable(ItemId.LockPick, 1);
        gameController.Save(async: true);
        chestLock.Pick = default;
    }

    public bool TryPayGems() =>
        gameController.walletController.Subtract(Currency.DiamondsId, GemCost, AnalyticsCurrencyReason.chest_unlock);

    /// <summary>Uses the chest up and answers what was in it.</summary>
    public Bundle Open()
    {
        gameController.azureController.OnChestOpened();
        gameController.statsController.OnChestOpened();
        gameController.monthlyChallengesController.OnChestOpened(chestLock.difficulty);
        gameController.mapController.AddPoiCooldown(poi);
        return ChestLoot.Roll(gameController, poi);
    }
}
