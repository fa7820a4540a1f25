namespace Vornhollow.Game;

/// <summary>One building of the build list, with its price against what the player holds.</summary>
public class BuildCell : GameWidget
{
    public Image icon = null!,
        cost0Image = null!;
    public Label titleLabel = null!,
        subTitleLabel = null!,
        costStaticLabel = null!,
        cost0Label = null!;
    public Button priceNode = null!,
        buyButton = null!;

    private BuildVC? buildVc;

    public BuildingConfig Config { get; private set; } = null!;

    public void Setup(BuildVC? buildVc, BuildingConfig config)
    {
        this.buildVc = buildVc;
        Config = config;
        ResourcesUtil.LoadSpriteAsync(config.icon, icon, loadSprite: config.poiIcon);
        titleLabel.Text = config.name;
        subTitleLabel.Text = config.description;
        buyButton.Enabled = gameController.buildController.CanAfford(config);
        priceNode.Active = config.HasPrice;
        if (!config.HasPrice)
            return;

        int held = gameController.inventoryController.GetAmount(config.price0ItemId);
        costStaticLabel.Text = StringUtil.Heading("General/Cost");
        cost0Label.Text = $"<color={(buyButton.Enabled ? "orange" : "red")}>{config.price0ItemAmount}/{NumUtil.Format(held)}</color>";
        ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOf(config.price0ItemId), cost0Image);
    }

    public void OnBuildButtonPressed() => buildVc?.OnBuildButtonPressed(this);

    public void OnBuildingBuildInfoIconPressed() => ViewController.OpenMaterialInfoPopup(gameController, Config.price0ItemId);

    [Sample]
    private void GuardTower() => Setup(null, gameController.buildController.GetBuildingConfig((int)BuildingId.DefendTower)!);
}
