namespace Vornhollow.Game;

// What the buttons of the rows do, and the two that do it for the whole list.
public partial class CraftVC
{
    public void OnCraftPressed(CraftTemplate recipe)
    {
        gameController.analyticsController.Track("CraftScreenCraftPressed");
        int most = recipe.GetCraftableAmount(Inventory);
        if (most > 1 && poiType is not (PoiType.WeaponCastle or PoiType.ArmorWorkshop))
            AskHowMany(recipe, most);
        else
            Craft(recipe, 1);
    }

    public void OnEnhancePressed(Item item, ItemRarity rarity)
    {
        gameController.analyticsController.Track($"CraftScreenEnhance{rarity}Pressed");
        if (Crafting.TryEnhance(item, rarity, building.level))
        {
            Succeed();
            gameController.navigationController.Present<ItemDetailsVC>(details =>
                details.Setup(item, isEnhanced: true, showButtons: false)
            );
        }
        RefreshDisplay();
    }

    public void OnDeconstructPressed(Item item)
    {
        Click("CraftScreenDeconstructPressed");
        if (KeepsLastWeapon([item]))
            return;
        string question = Texts.Highlight("Settlement/CraftDeconstructConfirm", item.GetDisplayName(plural: false));
        GeneralDialogVC
            .Ask(gameController, Texts.Get("Settlement/CraftDeconstruct"), question, () => Deconstruct([item]), item.iconResPath)
            .ConfirmInRed()
            .Warn(gameController.questController.GetWarning([TraderItem.AllOf(item)]), "Settlement/CraftDeconstruct");
    }

    public void OnDeconstructAllButtonPressed() =>
        AskForAll("Deconstruct", "broken-axe", DeconstructableItems, Deconstruct)
            ?.ConfirmInRed()
            .Warn(gameController.questController.GetWarning(DeconstructableItems.Select(TraderItem.AllOf)), "Settlement/CraftDeconstruct");

    public void OnRefineItemPressed(Item material)
    {
        gameController.analyticsController.Track("CraftScreenRefineItemPressed");
        Refine([material], times: 1);
    }

    public void OnRefineAllButtonPressed() =>
        AskForAll("Refine", "metal-bar", RefineMaterials, materials => Refine(materials, int.MaxValue))
            ?.Warn(
                gameController.questController.GetWarning(
                    RefineMaterials.Where(CraftController.CanRefine).Select(CraftController.AllToRefine)
                ),
                "Settlement/CraftRefine"
            );

    private GeneralDialogVC? AskForAll(string work, string symbol, List<Item> all, Action<List<Item>> onYes)
    {
        Click($"CraftScreen{work}AllPressed");
        if (KeepsLastWeapon(all))
            return null;
        string term = $"Settlement/Craft{work}All";
        return GeneralDialogVC.Ask(
            gameController,
            Texts.Get(term),
            Texts.Get($"{term}Description"),
            () => onYes(all),
            SpritePath.Icon(symbol, "gold", "goldDark")
        );
    }

    private bool KeepsLastWeapon(List<Item> chosen)
    {
        if (!Inventory.IsLastWeaponAmong(chosen))
            return false;
        GeneralDialogVC.ShowErrorDialog(Texts.Get("Inventory/PurgeErrorLastWeapon"), gameController);
        return true;
    }

    private void AskHowMany(CraftTemplate recipe, int most)
    {
        Click();
        var made = ItemCatalogue.Find(recipe.craftableItemId)!;
        string kind = poiType switch
        {
            PoiType.PotionTent => "Potions",
            PoiType.TinkeringLab => "Tinkering",
            _ => "Food",
        };
        gameController.navigationController.Present<SliderDialogVC>(slider =>
        {
            slider.SetResourceItems(
                ItemCatalogue.Find(recipe.ingredientId0)!,
                recipe.ingredientAmount0,
                ItemCatalogue.Find(recipe.ingredientId1),
                recipe.ingredientAmount1
            );
            slider.Setup(
                made,
                SliderDialogMode.Crafting,
                Texts.Get($"Inventory/CraftType{kind}"),
                Texts.Highlight("Inventory/CraftHowManyDescription", made.name),
                Texts.Get("General/Continue"),
                Texts.Get("General/Back"),
                min: 1,
                most,
                start: 1,
                (isConfirmed, amount) => Craft(recipe, isConfirmed ? amount : 0),
                hideValue: true
            );
        });
    }

    private void Craft(CraftTemplate recipe, int amount)
    {
        var made = Crafting.Craft(poiType, recipe, building.level, amount);
        if (made.Count > 0)
            Succeed();
        if (made is [{ stackable: false } piece])
            gameController.navigationController.Present<ItemDetailsVC>(details =>
                details.Setup(piece, isCrafted: true, showButtons: false)
            );
        else if (made.Count > 0)
            ShowMade(made[0], $"+{NumUtil.Format(made.Count)} {made[0].GetDisplayName(plural: made.Count > 1)}");
        RefreshDisplay();
    }

    private void Deconstruct(List<Item> pieces)
    {
        var materials = Crafting.Deconstruct(pieces);
        RefreshDisplay();
        if (materials.bundleEntries.Count == 0)
            return;
        gameController.sfxController.PlayCollect();
        gameController.mapController.UpdatePlayerModel();
        RewardsVC.Present(gameController, materials, Texts.Get("Settlement/CraftDeconstructedItems"));
    }

    private void Refine(List<Item> materials, int times)
    {
        var gains = materials
            .Select(material => (Item: Materials.GetNextTier(material)!, Amount: Crafting.Refine(material, times)))
            .Where(gain => gain.Amount > 0)
            .ToList();
        if (gains.Count > 0)
        {
            Succeed();
            ShowMade(
                gains[0].Item,
                string.Join('\n', gains.Select(gain => $"+{NumUtil.Format(gain.Amount)} {gain.Item.GetDisplayName(gain.Amount > 1)}"))
            );
        }
        RefreshDisplay();
    }

    private void Succeed()
    {
        gameController.sfxController.PlaySuccess();
        gameController.Save(async: true);
    }

    /// <summary>For what has no screen of its own: it springs up over the list and floats away.</summary>
    private void ShowMade(Item item, string text)
    {
        const double Seconds = 3;
        madeFrame.Setup(ItemCatalogue.Find(item.id)!);
        madeLabel.Text = text;
        madeNode.Active = true;
        madeNode.Play("announce");
        sparks.Burst();
        After(Seconds, () => madeNode.Active = false, nameof(ShowMade));
    }
}
