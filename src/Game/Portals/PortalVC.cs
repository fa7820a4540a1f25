namespace Vornhollow.Game;

/// <summary>
/// Asks before a <see cref="Journey"/>: into the other world, to a watchtower, a guild portal or the settlement, and back home.
/// </summary>
public class PortalVC : ViewController
{
    public const int travelCost = 25;

    public static readonly string PortalIcon = SpritePath.Icon("magic-portal", "#D9B8FF", "#8A46C8"),
        WatchTowerIcon = SpritePath.Icon("watchtower", "gold", "goldDark"),
        SettlementIcon = SpritePath.Icon("village", "gold", "goldDark"),
        HomeIcon = SpritePath.Icon("position-marker", "#FF9A8A", "ruby");

    public Label titleText = null!,
        populationLabel = null!,
        descriptionLabel = null!,
        priceLabel = null!;
    public Image iconImage = null!;
    public Button goButton = null!,
        payButton = null!;
    public Widget priceNode = null!;

    private GuildPortal? guildPortal;
    private Action<GameController> depart = Journey.ToOtherWorld;

    /// <summary>Into the world that is not shown now.</summary>
    public void Setup()
    {
        string question = gameController.mapController.darkTheme
            ? "Portals/PortalsOverworldConfirmDescription"
            : "Portals/PortalsUnderworldConfirmDescription";
        Ask("Portals/PortalsPortal", PortalIcon, Texts.Get(question), isFree: false);
    }

    public void SetupSettlement(bool returning)
    {
        depart = Journey.ToSettlement;
        if (returning)
        {
            AskToReturn();
            return;
        }
        var village = gameController.buildController;
        Ask("Hud/DefaultSettlement", SettlementIcon, Texts.Get("Portals/PortalsTravelSettlementDescription"), isFree: true);
        populationLabel.Active = true;
        populationLabel.Text =
            $"{StringUtil.Caption("General/Population")}{village.settlementPopulation}/{village.GetMaxSettlementPopulation()}";
    }

    /// <summary>To a watchtower or a guild portal, or back home from one of the three.</summary>
    public void Setup(Building? building, GuildPortal? guildPortal, RegionTowerData? regionTowerData, bool returning)
    {
        this.guildPortal = guildPortal;
        if (returning)
            AskToReturn();
        else if (building != null)
        {
            depart = game => Journey.ToTower(game, building);
            AskToTravel("Portals/PortalsWatchTower", WatchTowerIcon, "Portals/PortalsTravelToDescription", building.streetName ?? "");
        }
        else if (guildPortal != null)
        {
            depart = game => Journey.ToGuildPortal(game, guildPortal);
            AskToTravel(
                "Portals/PortalsGuildPortal",
                PortalIcon,
                "Portals/PortalsTravelToGuildPortalDescription",
                StringUtil.PlayerName(guildPortal.ownerName)
            );
        }
    }

    /// <summary>The player may have been to the shop.</summary>
    public override void OnWillAppear(bool newlyPresented) =>
        payButton.IsOutOfReach = gameController.walletController.GetBalance(Currency.ManaId) < travelCost;

    public void OnGoPressed()
    {
        Click();
        Depart();
    }

    public void OnPayPressed()
    {
        Click("PortalPay");
        if (guildPortal != null && TimeUtil.GetTimeRemaining(guildPortal.expireTs, gameController) <= 0)
        {
            Close();
            GeneralDialogVC.ShowErrorDialog(
                Texts.Get("Portals/PortalsGuildPortal"),
                Texts.Get("Portals/GuildPortalClosed"),
                gameController
            );
            return;
        }
        if (Journey.TryPay(gameController))
            Depart();
        else
            GeneralDialogVC.ShowNotEnoughManaCurrencyDialog(
                gameController,
                travelCost - gameController.walletController.GetBalance(Currency.ManaId)
            );
    }

    public override void OnCloseButtonPressed() => CloseWithClick("PortalClose");

    private void AskToReturn()
    {
        depart = Journey.Home;
        Ask("General/Return", HomeIcon, Texts.Get("Portals/PortalsTravelBackDescription"), isFree: true);
    }

    private void AskToTravel(string titleTerm, string icon, string term, string name)
    {
        string question = Texts.Highlight(term, Texts.Quote(name));
        // An open screen pauses free movement, so a paused one counts as running.
        if (gameController.walletController.GetCurrency(Currency.MovementId) is { usingMode: not Currency.UsingMode.NotUsing })
            question += "\n\n" + Texts.Get("Portals/CancelFreeMovementWarning");
        Ask(titleTerm, icon, question, isFree: false);
    }

    private void Ask(string titleTerm, string icon, string question, bool isFree)
    {
        gameController.analyticsController.Track("PortalOpened");
        titleText.Text = Texts.Get(titleTerm);
        descriptionLabel.Text = question;
        priceLabel.Text = $"{travelCost}";
        ResourcesUtil.LoadSpriteAsync(icon, iconImage);
        goButton.Active = isFree;
        payButton.Active = priceNode.Active = !isFree;
    }

    private void Depart()
    {
        // The scene ends with the next frame; until then a second click must not pay again.
        Interactable = false;
        depart(gameController);
    }

    [Sample]
    private void Underworld() => Setup();

    [Sample]
    private void Settlement() => SetupSettlement(returning: false);

    [Sample]
    private void WatchtowerWhileMovingFreely()
    {
        gameController.walletController.GetCurrency(Currency.MovementId)!.SetUsage(Currency.UsingMode.Paused);
        Setup(new Building { streetName = "Boulevard de la <b>Princesse</b> Charlotte" }, null, null, returning: false);
    }

    [Sample]
    private void Home() => Setup(null, null, null, returning: true);
}
