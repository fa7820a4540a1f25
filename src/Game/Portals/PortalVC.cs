namespace Vornhollow.Game;

/// <summary>
/// Asks before a journey: into the other world, to a watchtower, a guild portal or the settlement, and back home.
/// The other world comes behind a fade; every other journey starts the scene anew at its goal.
/// </summary>
public class PortalVC : ViewController
{
    public const int travelCost = 25;

    private const double DegreesNorthOfTower = 0.0001;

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

    private Building? building;
    private GuildPortal? guildPortal;
    private bool settlement,
        returning;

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
        settlement = true;
        this.returning = returning;
        if (returning)
        {
            AskToReturn();
            return;
        }
        var village = gameController.buildController;
        Ask("Hud/DefaultSettlement", SettlementIcon, Texts.Get("Portals/PortalsTravelSettlementDescription"), isFree: true);
        populationLabel.Active = true;
        populationLabel.Text = $"{Texts.Get("General/Population")}: {village.settlementPopulation}/{village.GetMaxSettlementPopulation()}";
    }

    /// <summary>To a watchtower or a guild portal, or back home from one of the three.</summary>
    public void Setup(Building? building, GuildPortal? guildPortal, RegionTowerData? regionTowerData, bool returning)
    {
        this.building = building;
        this.guildPortal = guildPortal;
        this.returning = returning;
        if (returning)
            AskToReturn();
        else if (building != null)
            AskToTravel("Portals/PortalsWatchTower", WatchTowerIcon, "Portals/PortalsTravelToDescription", building.streetName ?? "");
        else if (guildPortal != null)
            AskToTravel(
                "Portals/PortalsGuildPortal",
                PortalIcon,
                "Portals/PortalsTravelToGuildPortalDescription",
                StringUtil.PlayerName(guildPortal.ownerName)
            );
    }

    public void OnGoPressed()
    {
        Click();
        Travel();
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
        var wallet = gameController.walletController;
        if (!wallet.Subtract(Currency.ManaId, travelCost, AnalyticsCurrencyReason.portal_travel))
        {
            GeneralDialogVC.ShowNotEnoughManaCurrencyDialog(gameController, travelCost - wallet.GetBalance(Currency.ManaId));
            return;
        }
        gameController.Save(async: false);
        if (building != null || guildPortal != null)
        {
            Travel();
            return;
        }
        gameController.monthlyChallengesController.OnPortalUsed();
        gameController.azureController.OnPortalUsed();
        gameController.analyticsController.Track("PortalPayed");
        gameController.navigationController.PopAllViewController();
        UsePortal();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("PortalClose");

    private void AskToReturn() => Ask("General/Return", HomeIcon, Texts.Get("Portals/PortalsTravelBackDescription"), isFree: true);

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

    private void Travel()
    {
        // The scene ends with the next frame; until then a second click must not pay again.
        Interactable = false;
        if (returning)
        {
            gameController.analyticsController.Track("PortalReturnUsed");
            gameController.RestartGame(GameController.LoadMode.Default);
        }
        else if (settlement)
        {
            gameController.analyticsController.Track("PortalReturnUsed");
            gameController.RestartGame(GameController.LoadMode.Settlement, gameController.buildController.settlementLocation);
        }
        else if (building != null)
        {
            gameController.analyticsController.Track("PortalTowerUsed");
            var beside = new Coordinates(building.lat + DegreesNorthOfTower, building.lon);
            gameController.RestartGame(GameController.LoadMode.Portal, beside, building);
        }
        else if (guildPortal != null)
        {
            gameController.analyticsController.Track("PortalGuildUsed");
            var place = new Coordinates(guildPortal.lat, guildPortal.lon);
            gameController.RestartGame(GameController.LoadMode.GuildPortal, place, guildPortal: guildPortal);
        }
    }

    private void UsePortal()
    {
        gameController.sfxController.Play(gameController.sfxController.teleportSfx);
        gameController.hudVC.StartFade(
            (halfway, _) =>
            {
                if (!halfway)
                    return;
                gameController.statsController.OnTeleported();
                gameController.mapController.SwitchWorld();
                gameController.Save(async: false);
                gameController.StartMapMusic();
            }
        );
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
