namespace Vornhollow.Game;

// Eating, drinking and curing. None of it costs the turn.
public partial class BattleControllerHud
{
    public Widget healthButtonBadge = null!, manaButtonBadge = null!, cureButtonBadge = null!;
    public Label healthButtonBadgeText = null!, manaButtonBadgeText = null!, cureButtonBadgeText = null!;

    private InventoryController Inventory => gameController.inventoryController;

    public void OnRestoreHealthButtonPressed() => OfferToRestore(Health, QuickItemPickMode.HealthRestore, "BattleRestoreHealthPressed");

    public void OnRestoreManaButtonPressed() => OfferToRestore(Mana, QuickItemPickMode.ManaRestore, "BattleRestoreManaPressed");

    public void OnCureButtonPressed()
    {
        if (Battle.activeEnemyBufCondition == EnemyBufCondition.None) ShowNothingToCure();
        else OpenPicker(QuickItemPickMode.Cure, "BattleCurePressed");
    }

    public void OnBattleSceneItemPicked(Item item)
    {
        if (Battle.HasEnded) return;
        if (InventoryController.IsCureItem(item.id)) Cure(item);
        else Restore(item);
        RefreshItemCounts();
        gameController.Save(async: true);
    }

    private static int Missing(Currency currency) => currency.maxBalance - currency.balance.GetValue();

    private static string RestoreTitle(Currency currency) => Texts.Get(currency.id == Currency.ManaId ? "Hud/BattleRestoreMana" : "Hud/BattleRestoreHealth");

    private void OfferToRestore(Currency currency, QuickItemPickMode mode, string analyticsEvent)
    {
        if (Missing(currency) > 0) OpenPicker(mode, analyticsEvent);
        else GeneralDialogVC.ShowErrorDialog(RestoreTitle(currency), Texts.Get("Settings/ErrorNothingToRestore"), gameController, currency.icon);
    }

    private void OpenPicker(QuickItemPickMode mode, string analyticsEvent)
    {
        gameController.sfxController.PlayClick();
        gameController.analyticsController.Track(analyticsEvent);
        var picker = ResourcesUtil.LoadGUI<QuickItemPickVC>(gameController);
        picker.mode = mode;
        gameController.navigationController.PresentViewController(picker);
    }

    private void Cure(Item item)
    {
        if (Battle.activeEnemyBufCondition == EnemyBufCondition.None)
        {
            ShowNothingToCure();
            return;
        }
        Battle.SetEnemyBufCondition(EnemyBufCondition.None);
        Inventory.Consume(item);
    }

    private void Restore(Item item)
    {
        bool isMana = InventoryController.IsManaItem(item.id);
        var currency = isMana ? Mana : Health;
        int missing = Missing(currency);
        if (!Inventory.TryRestoreWith(item))
        {
            string full = Texts.Get(isMana ? "Hud/BattleDialogManaFullDescription" : "Hud/BattleDialogHealthFullDescription");
            GeneralDialogVC.ShowErrorDialog(RestoreTitle(currency), full, gameController);
            return;
        }
        Battle.battleControllerScene.ShowPlayerRestored(missing - Missing(currency), isMana);
        UpdatePlayerHealthDisplay(animate: true);
        UpdateManaDisplay(animate: true);
    }

    private void ShowNothingToCure() => GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/BattleDialogCureTitle"), Texts.Get("Hud/BattleDialogCureDescription"),
        gameController, SpritePath.Icon("medicines", "cream", "emerald"));

    private void RefreshItemCounts()
    {
        ShowCount(healthButtonBadge, healthButtonBadgeText, Inventory.GetHealthRestoreItems());
        ShowCount(manaButtonBadge, manaButtonBadgeText, Inventory.GetManaRestoreItems());
        ShowCount(cureButtonBadge, cureButtonBadgeText, Inventory.GetCureItems());
    }

    private static void ShowCount(Widget badge, Label label, List<Item> items)
    {
        int count = Math.Min(99, items.Sum(item => item.amount.GetValue()));
        (badge.Active, label.Text) = (count > 0, count.ToString());
    }
}
