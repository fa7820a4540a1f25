namespace Vornhollow.Game;

/// <summary>The dye shop: the hero tries colours and decals on, piece by piece or all at once.</summary>
public class DyeShopVC : ViewController
{
    private const float BackView = 180,
        LeftView = 305;

    public ModelView modelView = null!;
    public Slider rotateSlider = null!;
    public Particles splash = null!;
    public ItemFrame itemFrame = null!;
    public Label itemLabel = null!,
        itemNameLabel = null!,
        colorsLabel = null!,
        costLabel = null!;
    public List<Widget> swatchNodes = [];
    public List<Ring> swatches = [];
    public List<Label> swatchLabels = [];
    public Widget decalNode = null!;
    public Image decalImage = null!,
        dyeImage = null!;
    public Toggle useForAllToggle = null!;
    public Button itemLeftButton = null!,
        itemRightButton = null!,
        shopButton = null!,
        resetButton = null!,
        applyButton = null!;

    /// <summary>Where the hero turns by himself to show the chosen piece; none once the player holds the slider.</summary>
    private float? wantedTurn;

    public Fitting Fitting => field ??= new Fitting(gameController);

    private HeroPreview Preview => field ??= new HeroPreview(gameController);

    public void Setup(POI poi) => Preview.Land = poi.themeConfig?.theme;

    public override void OnWillAppear(bool newlyPresented)
    {
        itemLabel.Text = StringUtil.Heading("General/Item");
        colorsLabel.Text = StringUtil.Heading("Settings/Title");
        ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOf(ItemId.Dyes), dyeImage);
        if (newlyPresented)
            TurnToCurrentItem();
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented) => gameController.analyticsController.Track("DyeShopScreenOpened");

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => CloseWithClick("DyeShopScreenClosed");

    public override void DrawModels(RenderTarget target) => Preview.Draw(target, modelView);

    public void OnItemLeftPressed() => StepItem("DyeShopItemLeftPressed", -1);

    public void OnItemRightPressed() => StepItem("DyeShopItemRightPressed", 1);

    public void OnColor0LeftPressed() => StepColor("DyeShopColor0LeftPressed", slot: 0, -1);

    public void OnColor0RightPressed() => StepColor("DyeShopColor0Rightressed", slot: 0, 1);

    public void OnColor1LeftPressed() => StepColor("DyeShopColor1LeftPressed", slot: 1, -1);

    public void OnColor1RightPressed() => StepColor("DyeShopColor1RightPressed", slot: 1, 1);

    public void OnColor2LeftPressed() => StepColor("DyeShopColor2LeftPressed", slot: 2, -1);

    public void OnColor2RightPressed() => StepColor("DyeShopColor2RightPressed", slot: 2, 1);

    public void OnDecalLeftPressed() => StepDecal("DyeShopDecalLeftPressed", -1);

    public void OnDecalRightPressed() => StepDecal("DyeShopDecalRightPressed", 1);

    public void OnUseForAllButtonPressed(bool isOn)
    {
        Fitting.ToggleUseForAll();
        RefreshDisplay();
    }

    public void OnApplyPressed()
    {
        Click("DyeShopApplyPressed");
        if (Fitting.TryApply())
            splash.Burst();
        RefreshDisplay();
    }

    public void OnResetPressed()
    {
        Click("DyeShopResetPressed");
        Fitting.Reset();
        RefreshDisplay();
    }

    public void OnShopButtonPressed() => ShopVC.OpenDyePack(gameController);

    public void OnRotateSliderValueChanged(float degrees) => wantedTurn = null;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (wantedTurn is { } wanted)
        {
            float rest = wanted - rotateSlider.Value;
            rotateSlider.Value = MathF.Abs(rest) < 1 ? wanted : rotateSlider.Value + rest * MathF.Min(1, seconds * 8);
            wantedTurn = wanted;
        }
        Preview.Turn = rotateSlider.Value;
        Preview.Update(seconds);
    }

    private void RefreshDisplay()
    {
        Preview.Show(gameController.characterController.look, Fitting.GetGear());
        itemFrame.Setup(Fitting.CurrentItem);
        itemNameLabel.Text = ItemNames.GetItemName(Fitting.CurrentItem, plural: false);
        itemLeftButton.Active = itemRightButton.Active = !Fitting.UseForAll;
        useForAllToggle.SetWithoutNotify(Fitting.UseForAll);

        for (int slot = 0; slot < swatches.Count; slot++)
        {
            int id = Fitting.GetColorIdForCurrentItem(slot);
            swatchNodes[slot].Active = slot < Fitting.ColorCount;
            swatches[slot].Color = id == 0 ? ColorUtil.DarkBrown : ColorUtil.ColorFromHex(Item.GetCustomArmorColor(id));
            swatchLabels[slot].Text = id == 0 ? "-" : $"{id}";
        }
        decalNode.Active = Fitting.HasDecal;
        ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOfDecal(Fitting.GetDecalIdForCurrentItem()), decalImage);

        costLabel.Text = $"{Fitting.CurrentCost}/{Fitting.OwnedDyes}";
        costLabel.Color = Fitting.OwnedDyes < Fitting.CurrentCost ? Theme.Color("tooDear") : ColorUtil.LightYellow;
        applyButton.Enabled = Fitting.CanApply;
        resetButton.Enabled = Fitting.CanReset;
    }

    private void StepItem(string analyticsEvent, int step)
    {
        Click(analyticsEvent);
        Fitting.StepItem(step);
        TurnToCurrentItem();
        RefreshDisplay();
    }

    private void StepColor(string analyticsEvent, int slot, int step)
    {
        Click(analyticsEvent);
        Fitting.StepColor(slot, step);
        RefreshDisplay();
    }

    private void StepDecal(string analyticsEvent, int step)
    {
        Click(analyticsEvent);
        Fitting.StepDecal(step);
        RefreshDisplay();
    }

    private void TurnToCurrentItem() =>
        wantedTurn = Fitting.CurrentItem.itemType switch
        {
            ItemType.Cape or ItemType.Quiver => BackView,
            ItemType.Shield => LeftView,
            _ => 0,
        };

    [Sample]
    private void ShieldInTheSnow()
    {
        Dress(MapTheme.UpperworldSnow, ItemId.Tier5HeavyChest, ItemId.Tier5HeavyHelmet, ItemId.Tier5HeavyBoots, ItemId.Tier5Shield);
        gameController.inventoryController.Add(ItemId.Dyes, 10);
        Fitting.StepItem(-1);
        Fitting.StepColor(slot: 0, 2);
        Fitting.StepColor(slot: 2, 3);
        Fitting.StepDecal(4);
    }

    [Sample]
    private void AllAtOnceWithoutDyes()
    {
        Dress(MapTheme.UpperworldDesert, ItemId.Tier7RobeChest, ItemId.Tier7RobeHelmet, ItemId.Tier7RobeCape);
        Fitting.StepColor(slot: 0, 8);
        Fitting.StepColor(slot: 1, 35);
        Fitting.ToggleUseForAll();
    }

    [Sample]
    private void ShurikenOfOneColour()
    {
        var inventory = gameController.inventoryController;
        inventory.EquipWeapon(inventory.Add(ItemId.Tier3Shuriken, 1)!, offhand: false);
        Fitting.StepItem(-1);
        Fitting.StepColor(slot: 0, 8);
    }

    private void Dress(MapTheme land, params ItemId[] pieces)
    {
        Preview.Land = land;
        var inventory = gameController.inventoryController;
        foreach (var id in pieces)
            inventory.EquipArmorPiece(inventory.Add(id, 1)!);
    }
}
