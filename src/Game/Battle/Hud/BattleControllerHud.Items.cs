namespace Vornhollow.Game;

// The buttons for eating, drinking and curing.
public partial class BattleControllerHud
{
    public Widget healthButtonBadge = null!,
        manaButtonBadge = null!,
        cureButtonBadge = null!;
    public Label healthButtonBadgeText = null!,
        manaButtonBadgeText = null!,
        cureButtonBadgeText = null!;

    private InventoryController Inventory => gameController.inventoryController;

    public void OnRestoreHealthButtonPressed() => OfferToRestore(Health, QuickItemPickMode.HealthRestore, "BattleRestoreHealthPressed");

    public void OnRestoreManaButtonPressed() => OfferToRestore(Mana, QuickItemPickMode.ManaRestore, "BattleRestoreManaPressed");

    public void OnCureButtonPressed()
    {
        if (Battle.activeEnemyBufCondition == EnemyBufCondition.None)
            ShowNothingToCure();
        else
            OpenPicker(QuickItemPickMode.Cure, "BattleCurePressed");
    }

    public void OnBattleSceneItemPicked(Item item)
    {
        Battle.UseItem(item);
        RefreshItemCounts();
    }

    /// <summary>Shows what health or mana has gained; for nothing it says that the bar is full.</summary>
    public void ShowRestored(Currency currency, int amount)
    {
        bool isMana = currency.id == Currency.ManaId;
        if (amount <= 0)
        {
            GeneralDialogVC.TellThatBarIsFull(gameController, currency.id);
            return;
        }
        Battle.battleControllerScene.ShowPlayerRestored(amount, isMana);
        UpdatePlayerHealthDisplay(animate: true);
        UpdateManaDisplay(animate: true);
    }

    public void ShowNothingToCure() =>
        GeneralDialogVC.TellThatNothingNeedsCure(gameController, SpritePath.Icon("standing-potion", "cream", "emerald"));

    private static string RestoreTitle(Currency currency) =>
        Texts.Get(currency.id == Currency.ManaId ? "Hud/BattleRestoreMana" : "Hud/BattleRestoreHealth");

    private void OfferToRestore(Currency currency, QuickItemPickMode mode, string analyticsEvent)
    {
        if (currency.balance.GetValue() < currency.maxBalance)
            OpenPicker(mode, analyticsEvent);
        else
            GeneralDialogVC.ShowErrorDialog(
                RestoreTitle(currency),
                Texts.Get("Settings/ErrorNothingToRestore"),
                gameController,
                currency.icon
            );
    }

    private void OpenPicker(QuickItemPickMode mode, string analyticsEvent)
    {
        gameController.sfxController.PlayClick();
        gameController.analyticsController.Track(analyticsEvent);
        gameController.navigationController.Present<QuickItemPickVC>(picker => picker.mode = mode);
    }

    private void RefreshItemCounts()
    {
        ShowCount(healthButtonBadge, healthButtonBadgeText, Inventory.GetHealthRestoreItems());
        ShowCount(manaButtonBadge, manaButtonBadgeText, Inventory.GetManaRestoreItems());
        ShowCount(cureButtonBadge, cureButtonBadgeText, Inventory.GetCureItems());
    }

    private static void ShowCount(Widget badge, Label label, List<Item> items)
    {
        const int Most = 99;
        int count = Math.Min(Most, items.Sum(item => Math.Min(Most, item.amount.GetValue())));
        badge.Active = count > 0;
        label.Text = count.ToString();
    }
}
