namespace Vornhollow.Game;

/// <summary>A tile with one reward: its picture, how much of it, and its name. Any set-up replaces what it showed before.</summary>
public partial class RewardCell : GameWidget
{
    public Button button = null!;
    public Widget slot = null!;
    public Image land = null!,
        picture = null!,
        appearanceBadge = null!;
    public ItemFrame itemFrame = null!;
    public Label amountText = null!,
        nameText = null!;

    private const float UsualWidth = 148;

    private Action? showDetails;
    private float secondsToAppear = -1;

    public bool ShowsCreature => land.Active;

    /// <summary>With the amount beside the picture: lower, and with room for long names.</summary>
    public bool IsFlat
    {
        get;
        set
        {
            field = value;
            slot.At = itemFrame.At = value ? Anchor.TopLeft : Anchor.Fill;
            slot.Inset = itemFrame.Inset = value ? new Edges(10, 8, -64, -62) : new Edges(20, 8, 20, 90);
            amountText.Wrap = value;
            // The stars stay clear of a name of three lines.
            itemFrame.stars.AnchoredPosition = new Vector2(0, value ? 4 : -4);
            PlaceName();
            amountText.Inset = value ? new Edges(68, -112, 6, 58) : new Edges(6, -83, 6, 49);
        }
    }

    public void SetupCurrency(int currencyId, int amount)
    {
        var currency =
            gameController.walletController.GetCurrencyTemplate(currencyId)
            ?? gameController.walletController.GetCurrencyTemplate(Currency.EnergyId)!;
        bool isTime = currencyId is Currency.MovementId or Currency.TrackingTimeId;
        Show(
            currency.icon,
            "+" + (isTime ? NumUtil.FormatRemainingTime(amount, hideZeros: true) : NumUtil.Format(amount)),
            currency.GetName()
        );
    }

    /// <summary>On a new level, "Health" alone would read as a larger heart.</summary>
    public void SetupRefill(int health) =>
        Show(
            gameController.walletController.GetCurrencyTemplate(Currency.EnergyId)?.icon,
            Plus(health),
            Texts.Get("Account/StatisticsEnergyCollected")
        );

    public void SetupExperience(int amount) =>
        Show(SpritePath.Icon("round-star", "gold", "ember"), Plus(amount), Texts.Get("General/Experience"));

    public void SetupSkillpoint(int amount) =>
        Show(gameController.skillController.skillPointIcon, Plus(amount), Texts.Get("Skills/SkillPoints"));

    public void SetupAbilityPoint(int amount) =>
        Show(gameController.abilityController.abilityPointIcon, Plus(amount), Texts.Get("Skills/AbilityPoints"));

    public void SetupStorage(int amount) =>
        Show(SpritePath.Icon("backpack", "brassLight", "brass"), Plus(amount), Texts.Get("General/Storage"));

    public void SetupStrangers(int amount) =>
        Show(SpritePath.Icon("farmer", "cream", "brass"), Plus(amount), Texts.Get("General/Population"));

    public void SetupLiveEventCollectPoints(int amount, string icon) => Show(icon, Plus(amount), Texts.Get("General/Points"));

    public void SetupRegionTowerScore(int score)
    {
        Show(SpritePath.Icon("stone-tower", "cream", "brass"), Plus(score), Texts.Get("Hud/RegionTowerPower"));
        showDetails = () => gameController.navigationController.Present<InfoVC>(page => page.Setup(InfoVC.InfoType.RegioTower));
    }

    public void SetupNoAds() => Show(SpritePath.Icon("sight-disabled", "cream", "brass"), "", Texts.Get("Hud/NoAds"));

    public void SetupBuilding(int buildingId)
    {
        var building = gameController.buildController.GetBuildingConfig(buildingId);
        string name = building?.name ?? "";
        Show(building?.icon, "1", name);
        showDetails = () => GeneralDialogVC.ShowErrorDialog(Texts.Get("Settlement/SettlementBuilding"), name, gameController);
    }

    public void SetupCompanion(EnemyConfig creature, int appearanceId, int amount)
    {
        Show(SeasonalCollections.PortraitPath(creature, appearanceId), Plus(amount), CompanionText.Get("CompanionPoints"));
        showDetails = () =>
        {
            string points = Texts.Get("Hud/MonthlyRewardCompanionPoints", $"{amount}", creature.name),
                purpose = Texts.Get("Tutorials/CompanionsDescription");
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/RewardInfoTitle"), $"{points}\n\n{purpose}", gameController);
        };
        land.Active = true;
        land.Look = creature.GetLandLook();
        slot.Look = InventoryController.GetLookForQuality((ItemRarity)creature.enemyQuality);
        picture.Inset = new Edges(8, 8, 8, 8);
        ResourcesUtil.LoadSpriteAsync(appearanceId > 0 ? SeasonalCollections.Icon(appearanceId) : null, appearanceBadge);
    }

    public void Setup(ItemReward reward)
    {
        // Gear is shown as it was won, not as the piece of the same kind that may lie in the bag.
        if (!reward.item.stackable)
        {
            SetupItemPreview(reward.ToPreview());
            return;
        }
        ShowItem(reward.ToPreview(), reward.amount);
        showDetails = () => ViewController.OpenMaterialInfoPopup(gameController, reward.itemId);
    }

    /// <summary>This very piece, with its perks and dyes.</summary>
    public void SetupItemPreview(Item item)
    {
        ShowItem(item, 1);
        showDetails = () => ItemDetailsVC.Present(gameController, item, showButtons: false);
    }

    public void Setup(BundleEntry entry)
    {
        int amount = entry.objectAmount;
        switch (entry.objectType)
        {
            case ObjectType.CURRENCY:
                SetupCurrency(entry.objectId, amount);
                break;
            case ObjectType.COMPANION when gameController.enemyController.GetEnemyConfig((EnemyId)entry.objectId) is { } creature:
                SetupCompanion(creature, 0, amount);
                break;
            case ObjectType.ITEM when gameController.inventoryController.GetItemTemplate((ItemId)entry.objectId) is { } item:
                Setup(new ItemReward(item, amount));
                break;
            case ObjectType.XP:
                SetupExperience(amount);
                break;
            case ObjectType.NO_ADS:
                SetupNoAds();
                break;
            case ObjectType.STORAGE:
                SetupStorage(amount);
                break;
            case ObjectType.STRANGERS:
                SetupStrangers(amount);
                break;
            case ObjectType.BUILDING:
                SetupBuilding(entry.objectId);
                break;
            case ObjectType.SKILLPOINTS:
                SetupSkillpoint(amount);
                break;
            default:
                HideEverything();
                break;
        }
    }

    /// <summary>Whether its words can be read in a tile of this size.</summary>
    public bool FitsInto(Vector2 size) => nameText.CanFit(new(size.X - 10, 45)) && amountText.CanFit(new(size.X - 12, 34));

    public void HideEverything() => Show(null, "", "");

    /// <summary>Leaves the whole tile to the picture, for rows that have their own place for words.</summary>
    public void HideLabels()
    {
        amountText.Active = nameText.Active = false;
        slot.Inset = itemFrame.Inset = new Edges(0, 0, 0, 0);
        picture.Inset = new Edges(8, 8, 8, 8);
    }

    /// <summary>It is not seen until so long after its screen has appeared, and then pops up.</summary>
    public void ScheduleAppearAnimation(float delay)
    {
        Rewind(Theme.Clip("pop"));
        secondsToAppear = delay;
    }

    protected override void Update(float seconds)
    {
        if (secondsToAppear < 0 || (secondsToAppear -= seconds) >= 0)
            return;
        Play("pop");
        gameController.sfxController.Play("Toggle", volume: .6f);
    }

    private static string Plus(int amount) => "+" + NumUtil.Format(amount);

    private void Show(string? sprite, string amount, string name)
    {
        slot.Active = sprite != null;
        itemFrame.Active = land.Active = false;
        showDetails = null;
        slot.Look = Theme.Look("slot");
        picture.Inset = new Edges(12, 12, 12, 12);
        (amountText.Text, nameText.Text) = (amount, StringUtil.Capitalize(name));
        PlaceName();
        ResourcesUtil.LoadSpriteAsync(sprite, picture);
        ResourcesUtil.ReleaseSprite(appearanceBadge);
    }

    /// <summary>Only a very long word may come close to the edge.</summary>
    private void PlaceName()
    {
        float width = SizeDelta.X > 0 ? SizeDelta.X : UsualWidth,
            side = IsFlat || nameText.CanFit(new(width - 10, 54)) ? 5 : 1;
        nameText.Inset = IsFlat ? new Edges(side, -57, side, 4) : new Edges(side, -56, side, 2);
    }

    private void ShowItem(Item item, int amount)
    {
        string name = amount > 1 ? item.GetDisplayName(plural: true) : gameController.inventoryController.GetItemDisplayName(item);
        Show(null, Plus(amount), name);
        itemFrame.Active = true;
        itemFrame.Setup(item);
    }

    private void OnPressed()
    {
        gameController.sfxController.PlayClick();
        if (showDetails != null)
            showDetails();
        else
            Play("nudge");
    }

    [Sample]
    private void Coins() => SetupCurrency(Currency.CoinsId, 420);
}
