namespace Vornhollow.Game;

/// <summary>
/// The foot of every building's screen: its level, what the next one needs, and the buttons that upgrade, move and remove it.
/// </summary>
public class BuildingPanel : GameWidget
{
    public Widget upgradeNode = null!,
        upgradeLockedNode = null!;
    public Label upgradePriceText = null!,
        moveButtonText = null!;
    public Button upgradeButton = null!,
        moveButton = null!,
        removeButton = null!,
        priceIconButton = null!;
    public Image upgradePriceIcon = null!;

    private POI? poi;
    private string? upgradeEvent,
        removeEvent;
    private Action? onUpgraded;
    private (int Level, UpgradeState State)? shown;

    private Building Building => poi!.building!;
    private BuildController Settlement => gameController.buildController;
    private BuildingConfig? Config => Settlement.GetBuildingConfig(Building.buildingId);

    /// <param name="upgradeEvent">For the analytics, like <paramref name="removeEvent"/>.</param>
    public void Setup(POI poi, string? upgradeEvent, string? removeEvent, Action? onUpgraded = null)
    {
        this.poi = poi;
        this.upgradeEvent = upgradeEvent;
        this.removeEvent = removeEvent;
        this.onUpgraded = onUpgraded;
        bool isTownHall = Building.Kind == BuildingId.TownHall;
        removeButton.Active = !isTownHall;
        moveButtonText.Text = Texts.Get(isTownHall ? "General/Rotate" : "General/Move");
        if (Config is { HasPrice: true } config)
            ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOf(config.price0ItemId), upgradePriceIcon);
        shown = null;
        Refresh();
    }

    public void OnBuildingUpgradePressed()
    {
        Click(upgradeEvent);
        GeneralDialogVC.Ask(gameController, Texts.Get("General/Upgrade"), Texts.Get("Settlement/UpgradeConfirm"), Upgrade);
    }

    public void OnBuildingRemovePressed()
    {
        Click(removeEvent);
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Settlement/RemoveConfirmYes"),
                DescribeRemoval(),
                () =>
                {
                    Settlement.TearDown(Building);
                    gameController.sfxController.Play("Fall");
                    CloseScreen();
                },
                yes: Texts.Get("Settlement/RemoveConfirmYes")
            )
            .ConfirmInRed();
    }

    public void OnMoveButtonPressed()
    {
        Click(null);
        gameController.navigationController.PopAllViewController();
        gameController.hudVC.SwitchToMoveMode(
            poi!,
            moveIsFree: MapController.IsInSettlement && Building.Kind != BuildingId.WatchTower,
            onlyRotate: Building.Kind == BuildingId.TownHall
        );
    }

    public void OnBuildingUpgradeIconPressed()
    {
        Click(null);
        ViewController.OpenMaterialInfoPopup(gameController, Config!.price0ItemId);
    }

    /// <summary>For the gallery: a building of the player's, beside a town hall of level 5, and a bag with some of its material.</summary>
    internal static POI MakeSample(GameController gameController, BuildingId kind, int level, int targetId = -1)
    {
        var settlement = gameController.buildController;
        var config = settlement.GetBuildingConfig((int)kind)!;
        var building = new Building
        {
            buildingId = (int)kind,
            level = level,
            uniqueId = 1,
            targetId = targetId,
            streetName = Texts.Get("Streets/Name007"),
            lastClaim = TimeUtil.GetServerUnixTime(gameController) - 5000,
        };
        settlement.activeBuildings = [building, new Building { buildingId = (int)BuildingId.TownHall, level = 5 }];
        if (config.HasPrice)
            gameController.inventoryController.Add(config.price0ItemId, 16);
        var poi = new POI();
        poi.SetupBuilding(gameController, null, 1, config.poiType, building);
        return poi;
    }

    protected override void Update(float seconds)
    {
        if (poi == null)
            return;
        // Nothing in a neighbour's settlement is the player's to manage.
        if (GameController.loadMode == GameController.LoadMode.EnemySettlement)
            After(0, CloseScreen, nameof(CloseScreen));
        Refresh();
    }

    private void Refresh()
    {
        var state = Settlement.GetUpgradeState(Building);
        if (shown == (Building.level, state))
            return;
        shown = (Building.level, state);

        upgradeNode.Active = state != UpgradeState.None;
        upgradeLockedNode.Active = state is UpgradeState.NeedsTownHall or UpgradeState.NeedsVillagers;
        upgradeButton.Active = priceIconButton.Active = state is UpgradeState.NeedsMaterials or UpgradeState.Possible;
        upgradeButton.Enabled = state == UpgradeState.Possible;
        upgradePriceText.Text = Describe(state);
    }

    private string Describe(UpgradeState state)
    {
        int next = Building.level + 1;
        string level = $"{Texts.Get("General/Level")} <color=orange>{Building.level}</color>";
        string upgrade =
            Building.Kind == BuildingId.TownHall ? Texts.Get("Settlement/TownHallUpgradePrice") : InLowerCase("General/Upgrade");
        string colour = state == UpgradeState.Possible ? "green" : "red";
        return state switch
        {
            UpgradeState.AtTop => level + StringUtil.Comma + InLowerCase("Account/MaxLevel"),
            UpgradeState.NeedsTownHall => $"{level}{StringUtil.FullStop}{Texts.Get("Settlement/UpgradeTownHall", $"{next}")}",
            UpgradeState.NeedsVillagers =>
                $"{level}{StringUtil.FullStop}{Texts.Get("Settlement/TownHallReachPopulation", $"{Settlement.GetTownHallPopulationRequirement(next)}")}",
            _ => $"{level}{StringUtil.Comma}{upgrade}{StringUtil.Colon}<color={colour}>{Settlement.GetUpgradePrice(Building)}</color>",
        };

        // Only the first letter: a German noun further on keeps its capital.
        static string InLowerCase(string term) =>
            Texts.Get(term) is [var first, .. var rest] ? char.ToLower(first, StringUtil.LanguageCulture) + rest : "";
    }

    private string DescribeRemoval()
    {
        int refund = Settlement.GetRefund(Building);
        if (refund == 0)
            return Texts.Get("Settlement/RemoveConfirmDescriptionNoRefund");
        string material = StringUtil.NounInLowerCase(ItemCatalogue.Find(Config!.price0ItemId)!.GetDisplayName(plural: refund > 1));
        return Texts.Highlight("Settlement/RemoveConfirmDescription", StringUtil.CountOf(material, NumUtil.Format(refund)));
    }

    private void Upgrade()
    {
        if (!Settlement.TryUpgrade(Building))
            return;
        gameController.sfxController.Play("Build");
        Refresh();
        upgradeNode.Play("beat");
        onUpgraded?.Invoke();
    }

    private void Click(string? analyticsEvent)
    {
        if (analyticsEvent != null)
            gameController.analyticsController.Track(analyticsEvent);
        gameController.sfxController.PlayClick();
    }

    private void CloseScreen()
    {
        for (var above = Parent; above != null; above = above.Parent)
            (above as ViewController)?.Close();
    }

    [Sample]
    private void Locked() => Setup(MakeSample(gameController, BuildingId.House, 5), null, null);
}
