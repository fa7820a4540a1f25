namespace Vornhollow.Game;

// Restoring and curing, by an item, an ability or the companion. None of it costs the turn.
public partial class BattleController
{
    /// <summary>An item that would do nothing is kept, and the player is told why.</summary>
    public void UseItem(Item item)
    {
        if (HasEnded)
            return;

        var inventory = gameController.inventoryController;
        if (!InventoryController.IsCureItem(item.id))
        {
            var bar = InventoryController.IsManaItem(item.id) ? Mana : Health;
            int before = bar.balance.GetValue();
            inventory.TryRestoreWith(item);
            battleControllerHud.ShowRestored(bar, bar.balance.GetValue() - before);
        }
        else if (TryCure())
            inventory.Consume(item);
        gameController.Save(async: true);
    }

    private static int Missing(Currency bar) => bar.maxBalance - bar.balance.GetValue();

    /// <summary>Ends the condition that lies on the player, or tells him that there is none.</summary>
    private bool TryCure()
    {
        if (activeEnemyBufCondition == EnemyBufCondition.None)
        {
            battleControllerHud.ShowNothingToCure();
            return false;
        }
        SetEnemyBufCondition(EnemyBufCondition.None);
        return true;
    }

    /// <summary>Adds as much as fits, or tells the player that the bar is full.</summary>
    private bool TryRestore(Currency bar, int amount)
    {
        amount = Math.Min(amount, Missing(bar));
        if (amount > 0)
            gameController.walletController.Add(bar.id, amount);
        battleControllerHud.ShowRestored(bar, amount);
        return amount > 0;
    }
}
