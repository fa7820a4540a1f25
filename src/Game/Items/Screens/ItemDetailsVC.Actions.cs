namespace Vornhollow.Game;

// Wearing, using and throwing away.
public partial class ItemDetailsVC
{
    public void OnEquipButtonPressed()
    {
        Click("ItemDetailsEquipPressed");
        if (InventoryController.IsWeapon(item.itemType))
            Inventory.EquipWeapon(item, InventoryController.UsesOffhandByDefault(item.itemType));
        else
            Inventory.EquipArmorPiece(item);
        SaveAndClose();
    }

    public void OnUnequipButtonPressed()
    {
        Click("ItemDetailsUnequipPressed");
        Inventory.Unequip(item);
        SaveAndClose();
    }

    public void OnUseButtonPressed()
    {
        Click("ItemDetailsUsePressed");
        if (item.id == ItemId.Shell)
            AskHowManyShells();
        else if (Item.GetSpecialBonusItemType(item) != SpecialBonusItemType.None)
            StartBonus();
        else if (InventoryController.IsCureItem(item.id))
            GeneralDialogVC.TellThatNothingNeedsCure(gameController, item.iconResPath);
        else if (Inventory.TryRestoreWith(item))
            SaveAndClose();
        else
        {
            int bar = InventoryController.IsManaItem(item.id) ? Currency.ManaId : Currency.EnergyId;
            GeneralDialogVC.TellThatBarIsFull(gameController, bar, item.iconResPath);
        }
    }

    public void OnPurgeButtonPressed()
    {
        Click("ItemDetailsPurgePressed");
        string title = Texts.Get("Inventory/PurgeDialogTitle");
        string? warning = gameController.questController.GetWarning([TraderItem.AllOf(item)]);
        if (Inventory.IsLastWeaponAmong([item]))
            GeneralDialogVC.Tell(gameController, Texts.Get("General/Oops"), Texts.Get("Inventory/PurgeErrorLastWeapon"), item.iconResPath);
        else if (item.amount.GetValue() > 1)
            AskHowMany(
                SliderDialogMode.Delete,
                title,
                Texts.Get("Inventory/PurgeDialogAmountDescription", item.name),
                Texts.Get("General/Discard"),
                Discard,
                warning
            );
        else
            GeneralDialogVC
                .Ask(
                    gameController,
                    title,
                    Texts.Get("Inventory/PurgeDialogSingleDescription", Inventory.GetItemDisplayName(item)),
                    () => Discard(1),
                    item.iconResPath
                )
                .ConfirmInRed()
                .Warn(warning, "General/Discard");
    }

    private void Discard(int amount)
    {
        gameController.analyticsController.Track("ItemDetailsPurgedItem");
        if (amount >= item.amount.GetValue())
        {
            Inventory.Discard([item]);
            SaveAndClose();
            return;
        }
        Inventory.Subtract(item, amount);
        gameController.Save(async: true);
        RefreshDisplay();
    }

    private void StartBonus()
    {
        gameController.progressController.ActivateSpecialActiveBonusItem(item);
        Inventory.Consume(item);
        SaveAndClose();
    }

    private void AskHowManyShells()
    {
        if (item.amount.GetValue() == 1)
            OpenShells(1);
        else
            AskHowMany(SliderDialogMode.Shells, item.pluralName, Texts.Get("General/HowMany"), Texts.Get("General/Continue"), OpenShells);
    }

    private void OpenShells(int count)
    {
        var opals = Inventory.OpenShells(count);
        Close();
        if (opals.bundleEntries.Count > 0)
            RewardsVC.Present(gameController, opals, Texts.Get("Inventory/OpalFound"));
        else
            GeneralDialogVC.ShowErrorDialog(item.name, Texts.Get("Inventory/ErrorEmptyShell"), gameController, item.iconResPath);
        gameController.Save(async: true);
    }

    private void AskHowMany(
        SliderDialogMode mode,
        string title,
        string description,
        string confirm,
        Action<int> chosen,
        string? warning = null
    )
    {
        gameController.navigationController.Present<SliderDialogVC>(slider =>
        {
            slider.Setup(
                item,
                mode,
                title,
                description,
                confirm,
                Texts.Get("General/Back"),
                1,
                item.amount.GetValue(),
                1,
                (isConfirmed, amount) =>
                {
                    if (isConfirmed)
                        chosen(amount);
                },
                hideValue: mode == SliderDialogMode.Shells
            );
            slider.Warn(warning);
        });
    }

    private void SaveAndClose()
    {
        Close();
        gameController.Save(async: true);
    }
}
