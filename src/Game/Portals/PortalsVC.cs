namespace Vornhollow.Game;

/// <summary>Everywhere the player can travel: the other world, his watchtowers, his guild's portals and a faraway tower.</summary>
public partial class PortalsVC : GuildScreenVC, IPollingScreen
{
    private const int UnderworldOpensAfterStoryStep = 40,
        LongestName = 16;

    public ListView list = null!;

    /// <summary>The faraway tower, once it is known. Whoever stands at one may stay longer than it is offered.</summary>
    private RegionTowerData? towerInfo;

    private MapController Map => gameController.mapController;
    private RegionTowerController RegionTowers => gameController.regionTowerController;

    public bool Polls(SharedData data) => data == SharedData.Portals;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
        {
            towerInfo = GameController.loadRegionTower ?? RegionTowers.GetOfferedTower();
            if (towerInfo == null)
                LoadTowerInfo();
        }
        ReloadGuildPortals(showLoader: newlyPresented);
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "PortalsScreenOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("PortalsScreenClosed");

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        WatchGuildPortals();
    }

    private void RefreshDisplay()
    {
        if (IsClosed)
            return;
        RefreshGuildPanel();
        list.Replace([
            Header("Portals/PortalsTitle"),
            RowOf(GetWorldPortal()),
            .. GetWatchTowerRows(),
            .. GetGuildPortalRows(),
            .. GetRegionTowerRows(),
        ]);
    }

    private static ListRow Header(string term) => ListRow.Of<SeperatorCell>(cell => cell.Setup(Texts.Get(term)));

    private static ListRow RowOf(Destination destination) => ListRow.Of<PortalsCell>(cell => cell.Setup(destination));

    private string GetRegionIcon(Coordinates place) => Map.GetSpriteForMapTheme(Map.GetThemeForTile(place.GetTile().Y));

    private void AskToTravel(Action<PortalVC> setUp, bool isReturn = false)
    {
        Click(isReturn ? null : "PortalUsePressed");
        Screens.Present(setUp);
    }

    private void AskForName(string title, string term, Action<string> rename) =>
        Screens.Present<TextFieldDialogVC>(dialog =>
            dialog.Setup(
                Texts.Quote(title),
                Texts.Get(term),
                Texts.Get("General/Ok"),
                Texts.Get("General/Cancel"),
                Texts.Get("Portals/GuildPortalRenameName"),
                LongestName,
                tooShortMessage: null,
                (isConfirmed, name, _) =>
                {
                    if (isConfirmed)
                        rename(name.Trim());
                }
            )
        );

    private void OfferForGems(string titleTerm, string term, int price, string yesTerm, AnalyticsCurrencyReason reason, Action deliver)
    {
        Click();
        RushDialogVC.AskForGems(
            gameController,
            Texts.Get(titleTerm),
            Texts.Get(term),
            price,
            reason,
            () =>
            {
                deliver();
                gameController.Save(async: true);
                RefreshDisplay();
            },
            yesTerm
        );
    }

    /// <summary>Whoever is in the underworld can always come up again.</summary>
    private Destination GetWorldPortal() =>
        new(
            Texts.Get(Map.darkTheme ? "Portals/PortalsOverworldPortal" : "Portals/PortalsUnderworldPortal"),
            Map.GetSpriteForMapTheme(Map.darkTheme ? MapTheme.UpperworldGrass : MapTheme.Underworld),
            Go: () => AskToTravel(dialog => dialog.Setup())
        )
        {
            LockNote =
                Map.darkTheme || gameController.questController.lastCompletedMainQuestId >= UnderworldOpensAfterStoryStep
                    ? null
                    : Texts.Get("Portals/PortalsCompleteQuest5"),
        };

    private void LoadTowerInfo() =>
        RegionTowers.Ask(
            RegionTowers.LoadRandomPortalTowerDetails(),
            tower =>
            {
                towerInfo = tower;
                RefreshDisplay();
            }
        );

    private IEnumerable<ListRow> GetRegionTowerRows()
    {
        if (towerInfo is not { } tower)
            return [];
        string name = $"{Texts.Get("Hud/RegionTowerName")} #{tower.id}";
        bool isThere = GameController.loadRegionTower != null;
        Action go = isThere ? OnRegionTowerLeavePressed : () => OnRegionTowerTravelPressed(tower, name);
        var place = RegionTowerController.TowerWorldPosition(tower.id);
        var destination = new Destination(name, GetRegionIcon(place), go) { IsHere = isThere, Town = StartPlace.FindTownNear(place)?.name };
        return [Header("Hud/RegionPortalHeader"), RowOf(destination)];
    }

    private void OnRegionTowerTravelPressed(RegionTowerData tower, string name)
    {
        Click("RegionTowerTravelPressed");
        AskAboutRegionTower(Texts.Quote(name), "Hud/TravelConfirm", () => RegionTowers.TravelTo(tower));
    }

    private void OnRegionTowerLeavePressed()
    {
        Click("RegionTowerReturnPressed");
        AskAboutRegionTower(Texts.Get("General/Return"), "Hud/ReturnDescription", RegionTowers.TravelHome);
    }

    private void AskAboutRegionTower(string title, string term, Action travel) =>
        GeneralDialogVC.Ask(
            gameController,
            title,
            Texts.Get(term),
            travel,
            SpritePath.Icon("stone-tower", ColorUtil.HexFromColor(ColorUtil.LightYellow))
        );

    [Sample]
    private void NewPlayer() { }

    [Sample]
    private void WellTravelled()
    {
        gameController.questController.lastCompletedMainQuestId = UnderworldOpensAfterStoryStep;
        foreach (var (i, street) in ((string[])["Mill Lane", "Boulevard de la <b>Princesse</b> Charlotte", "Ringstraße"]).Index())
            Buildings.activeBuildings.Add(
                new Building
                {
                    buildingId = (int)BuildingId.WatchTower,
                    streetName = street,
                    lat = 48.4 + i * .03,
                }
            );
    }

    [Sample]
    private void InAGuild()
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        Pretend(GuildPortalsState.Loaded);
        After(0, () => Azure.latestReceivedPortals = [Open("Wilhelmina von Wolkenburg", 3400), Open("<b>Odo", 900), Open("", 200)]);

        GuildPortal Open(string owner, int seconds) =>
            new()
            {
                ownerName = owner,
                ownerId = owner,
                expireTs = now + seconds,
            };
    }

    [Sample]
    private void GuildLoading() => Pretend(GuildPortalsState.Loading);

    [Sample]
    private void GuildOutOfReach() => Pretend(GuildPortalsState.Failed);

    /// <summary>Joins a guild after the screen has appeared, so that the backend is not asked.</summary>
    private void Pretend(GuildPortalsState state) =>
        After(
            0,
            () =>
            {
                Guild.activeGuildId = "sample";
                Guild.activeGuildRole = GuildMemberRole.Leader;
                gameController.inventoryController.Add(ItemId.GuildPortal, 2);
                guildPortalsState = state;
                RefreshDisplay();
            }
        );
}
