namespace Vornhollow.Game;

/// <summary>A crafting station: its recipes, and at the three that have tiers also enhancing, taking apart and refining.</summary>
public partial class CraftVC : ViewController
{
    public Label headerText = null!,
        qualityLabel = null!,
        weightCounterText = null!,
        madeLabel = null!;
    public Tabs tabs = null!;
    public Button previousQualityButton = null!,
        nextQualityButton = null!,
        refineAllButton = null!,
        deconstructAllButton = null!;
    public ItemStars qualityStars = null!;
    public ListView list = null!;
    public Widget noItemsNode = null!,
        madeNode = null!;
    public ItemFrame madeFrame = null!;
    public Particles sparks = null!;
    public BuildingStage stage = null!;
    public BuildingPanel buildingPanel = null!;

    public POI poi = null!;
    public CraftVCMode mode;
    public ItemQuality currentQuality = ItemQuality.Tier1;

    public Building building => poi.building!;
    public PoiType poiType => poi.poiType;

    /// <summary>The last tier cannot be refined.</summary>
    public ItemQuality HighestSelectableTier =>
        (ItemQuality)Math.Clamp(building.level, 1, InventoryController.MaxEquipmentQuality - (mode == CraftVCMode.RefineMaterials ? 1 : 0));

    private bool HasTiers => poiType is not (PoiType.CookingCampfire or PoiType.PotionTent);
    private CraftController Crafting => gameController.craftController;
    private InventoryController Inventory => gameController.inventoryController;

    private TutorialId Hint =>
        poiType switch
        {
            PoiType.CookingCampfire => TutorialId.FoodCraftVc,
            PoiType.PotionTent => TutorialId.PotionCraftVc,
            PoiType.WeaponCastle => TutorialId.WeaponCraftVc,
            PoiType.ArmorWorkshop => TutorialId.ArmorCraftVc,
            _ => TutorialId.TinkeringCraftVc,
        };

    public void Setup(POI poi)
    {
        this.poi = poi;
        stage.Setup(poi);
        buildingPanel.Setup(poi, "CraftScreenBuildingUpgradePressed", "CraftScreenBuildingRemovePressed", RefreshDisplay);
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("CraftScreenOpened");
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.tutorialController.TriggerId(Hint);
    }

    public override void OnWillDisappear(bool popped) => madeNode.Active = false;

    public override void OnCloseButtonPressed() => CloseWithClick("CraftScreenClosePressed");

    public override void DrawModels(RenderTarget target)
    {
        if (stage.Active)
            stage.Draw(target);
    }

    public void RefreshDisplay()
    {
        if (currentQuality > HighestSelectableTier)
            currentQuality = HighestSelectableTier;
        var config = gameController.buildController.GetBuildingConfig(building.buildingId);
        headerText.Text = config?.name ?? "";
        tabs.Active = config is { canEnhance: true };
        tabs.Show((int)mode);
        stage.Active = mode == CraftVCMode.Craft;
        weightCounterText.Text = ItemDescription.GetLoad(Inventory);
        UpdateQualitySelector();
        AddButtons();
    }

    public void OnIngredientPressed(ItemId id)
    {
        Click();
        OpenMaterialInfoPopup(gameController, id);
    }

    public void OnItemInfoPressed(Item item)
    {
        Click();
        ItemDetailsVC.Present(gameController, item, showButtons: false);
    }

    private void UpdateQualitySelector()
    {
        qualityLabel.Text = HasTiers ? Item.GetItemQualityName(currentQuality) : Texts.Get("General/All");
        qualityStars.Active = HasTiers;
        qualityStars.Setup((int)currentQuality);
        previousQualityButton.Enabled = nextQualityButton.Enabled = HasTiers && building.level > 1;
    }

    private void AddButtons()
    {
        var rows = mode switch
        {
            CraftVCMode.Enhance => RowsOf<Item, EnhanceCell>(
                Crafting.GetGear(poiType, currentQuality),
                (cell, item) => cell.Setup(item, this)
            ),
            CraftVCMode.Deconstruct => RowsOf<Item, DeconstructCell>(DeconstructableItems, (cell, item) => cell.Setup(item, this)),
            CraftVCMode.RefineMaterials => RowsOf<Item, RefineCell>(RefineMaterials, (cell, item) => cell.Setup(item, this)),
            _ => RowsOf<CraftTemplate, CraftCell>(Recipes, (cell, recipe) => cell.Setup(recipe, this)),
        };
        list.Replace(rows);
        noItemsNode.Active = rows.Count == 0 && mode != CraftVCMode.Craft;
        deconstructAllButton.Active = mode == CraftVCMode.Deconstruct;
        deconstructAllButton.Enabled = rows.Count > 0;
        refineAllButton.Active = mode == CraftVCMode.RefineMaterials;
        refineAllButton.Enabled = refineAllButton.Active && RefineMaterials.Exists(CraftController.CanRefine);

        static List<ListRow> RowsOf<TData, TCell>(List<TData> all, Action<TCell, TData> fill)
            where TCell : Widget => all.ConvertAll(data => ListRow.Of<TCell>(cell => fill(cell, data)));
    }

    private List<CraftTemplate> Recipes =>
        Crafting
            .GetRecipes(poiType)
            .FindAll(recipe =>
                recipe.buildingUnlockLevel <= building.level && (!HasTiers || recipe.buildingUnlockLevel == (int)currentQuality)
            );

    private List<Item> DeconstructableItems => Crafting.GetDeconstructableItems(poiType, currentQuality);
    private List<Item> RefineMaterials => Crafting.GetRefineMaterials(poiType, currentQuality);

    private void OnTabChanged(int index)
    {
        mode = (CraftVCMode)index;
        ShowFromTop($"CraftScreen{(mode == CraftVCMode.RefineMaterials ? "Refine" : mode)}TabPressed");
    }

    private void OnPreviousQualityPressed()
    {
        currentQuality = currentQuality == ItemQuality.Tier1 ? HighestSelectableTier : currentQuality - 1;
        ShowFromTop();
    }

    private void OnNextQualityPressed()
    {
        currentQuality = currentQuality >= HighestSelectableTier ? ItemQuality.Tier1 : currentQuality + 1;
        ShowFromTop();
    }

    private void ShowFromTop(string? analyticsEvent = null)
    {
        Click(analyticsEvent);
        RefreshDisplay();
        list.Offset = 0;
    }
}

/// <summary>The tabs of a station.</summary>
public enum CraftVCMode
{
    Craft,
    Enhance,
    Deconstruct,
    RefineMaterials,
}
