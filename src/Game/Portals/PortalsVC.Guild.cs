namespace Vornhollow.Game;

// The guild's portals: watching them, opening and naming one, and buying the item that opens it.
public partial class PortalsVC
{
    private enum GuildPortalsState
    {
        Loaded,
        Loading,
        Failed,
    }

    public Widget guildPortalNode = null!,
        joinGuildHint = null!,
        guildPortalSpinner = null!;
    public Button addGuildPortalButton = null!,
        guildErrorButton = null!;
    public Image guildPortalIcon = null!;
    public Label guildPortalCountLabel = null!;

    private GuildPortalsState guildPortalsState;
    private List<GuildPortal> listedPortals = [];

    private AzureController Azure => gameController.azureController;
    private PollTimer Poll => field ??= new(gameController.Scene.Clock, 60, 150, 300);

    public void OnAddGuildPortalButtonPressed()
    {
        Click();
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Portals/PortalsOpenPortal"),
            Texts.Get("Portals/PortalsOpenPortalDescription"),
            OpenGuildPortal,
            PortalVC.PortalIcon
        );
    }

    public void OnBuyGuildPortalButtonPressed() =>
        OfferForGems(
            "Portals/PortalsBuyGuildPortalTitle",
            "Portals/PortalsBuyGuildPortalDescription",
            GuildController.GuildPortalPrice,
            "General/Yes",
            AnalyticsCurrencyReason.extra_guild_portal,
            () =>
            {
                gameController.analyticsController.Track("GuildPortalBought");
                gameController.inventoryController.Add(ItemId.GuildPortal, 1);
            }
        );

    private void OnGuildPortalIconPressed()
    {
        Click();
        OpenMaterialInfoPopup(gameController, ItemId.GuildPortal);
    }

    private void OnRetryPressed()
    {
        Click();
        ReloadGuildPortals(showLoader: true);
        RefreshDisplay();
    }

    /// <summary>Back from a dialog the list stays as it is until the answer comes, or it would jump under the player's hand.</summary>
    private void ReloadGuildPortals(bool showLoader)
    {
        if (!Guild.IsInGuild)
            return;
        if (showLoader)
        {
            guildPortalsState = GuildPortalsState.Loading;
            Azure.ClearCachedPortalsData();
        }
        Azure.ReloadPortals(
            (success, _) =>
            {
                guildPortalsState = success ? GuildPortalsState.Loaded : GuildPortalsState.Failed;
                RefreshDisplay();
                if (!success)
                    CheckGuildMembership();
            }
        );
    }

    private void WatchGuildPortals()
    {
        if (Poll.TryBegin(isNeeded: Guild.IsInGuild))
            Azure.ReloadPortals(
                (success, hasChanged) =>
                {
                    Poll.End(success, hasChanged);
                    if (success)
                        guildPortalsState = GuildPortalsState.Loaded;
                    RefreshDisplay();
                }
            );
        // Portals also run out, and other answers replace them.
        if (!listedPortals.SequenceEqual(Azure.latestReceivedPortals))
            RefreshDisplay();
    }

    private void RefreshGuildPanel()
    {
        guildPortalNode.Active = Guild.IsInGuild;
        joinGuildHint.Active = !Guild.IsInGuild;
        guildPortalSpinner.Active = guildPortalsState == GuildPortalsState.Loading;
        guildErrorButton.Active = guildPortalsState == GuildPortalsState.Failed;
        addGuildPortalButton.Enabled = Guild.PortalsHeld > 0;
        guildPortalCountLabel.Text = $"x {Guild.PortalsHeld}";
        ResourcesUtil.LoadSpriteAsync(ItemCatalogue.Find(ItemId.GuildPortal)?.iconResPath, guildPortalIcon);
    }

    private IEnumerable<ListRow> GetGuildPortalRows()
    {
        listedPortals = [.. Azure.latestReceivedPortals];
        return listedPortals.Count == 0 ? [] : [Header("Portals/PortalsGuildTowers"), .. listedPortals.Select(DestinationOf).Select(RowOf)];
    }

    private Destination DestinationOf(GuildPortal portal)
    {
        bool isHere =
            GameController.loadMode == GameController.LoadMode.GuildPortal
            && GameController.loadGuildPortal?.lat == portal.lat
            && GameController.loadGuildPortal.lon == portal.lon;
        return new Destination(
            portal.GetDisplayName(),
            GetRegionIcon(new Coordinates(portal.lat, portal.lon)),
            Go: () => AskToTravel(dialog => dialog.Setup(null, portal, null, returning: isHere), isReturn: isHere)
        )
        {
            IsHere = isHere,
            Rename = Guild.MayRename(portal) ? () => OnRenameGuildPortalButtonPressed(portal) : null,
            EndTime = portal.expireTs,
        };
    }

    private void OpenGuildPortal() =>
        Guild.OpenPortal(
            Cover("Portals/PortalsOpenPortal", () => gameController.sfxController.Play(gameController.sfxController.teleportSfx))
        );

    private void OnRenameGuildPortalButtonPressed(GuildPortal portal)
    {
        Click("GuildPortalsRename");
        AskForName(
            string.IsNullOrEmpty(portal.name) ? Texts.Get("Portals/PortalsGuildPortal") : portal.name,
            "Portals/GuildPortalRenameDescription",
            name => Azure.RenameGuildPortal(portal.ownerId, portal.uuid, name, Cover("Portals/PortalsGuildTowers"))
        );
    }

    private Action<bool> Cover(string failureTitleTerm, Action? succeeded = null) =>
        gameController.hudVC.simpleLoadingScreenVc.ShowUntil(
            succeeded,
            Texts.Get("Guilds/GuildsNotConnectedError"),
            Texts.Get(failureTitleTerm),
            RefreshDisplay
        );
}
