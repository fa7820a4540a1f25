using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>After a journey to a tower or a portal: its name, how long a guild portal stays open, and the way home.</summary>
public class ReturnNode : GameWidget
{
    private const int RedBelowSeconds = 600,
        OrangeBelowSeconds = 1200;

    private static readonly string ExtensionIcon = ItemPictures.PathOf(ItemId.GuildPortal);

    public Label towerReturnNodeLabel = null!;
    public HudButton returnButton = null!,
        extendGuildPortalButton = null!;

    private bool isConnected;

    private static GuildPortal? Portal =>
        GameController.loadMode == GameController.LoadMode.GuildPortal ? GameController.loadGuildPortal : null;

    private GuildController Guild => gameController.guildController;

    public void Refresh()
    {
        Active =
            GameController.loadMode
                is GameController.LoadMode.Portal
                    or GameController.LoadMode.GuildPortal
                    or GameController.LoadMode.RegionTower;
        if (!Active)
            return;
        if (!isConnected)
            Connect();
        isConnected = true;
        returnButton.Refresh();
        extendGuildPortalButton.Refresh();
        var (place, colour) = Describe();
        towerReturnNodeLabel.Text = $"<color={ColorUtil.HexFromColor(colour)}>{place}</color>";
    }

    /// <summary>A guild portal that has run out sends the player home, but lets him finish whatever he is doing.</summary>
    public void LeaveClosedPortal()
    {
        if (
            Portal is not { } portal
            || !TimeUtil.HasServerTime(gameController)
            || TimeUtil.GetTimeRemaining(portal.expireTs, gameController) >= 0
        )
            return;
        if (!gameController.IsMapUncovered)
            return;
        gameController.analyticsController.Track("PortalReturnUsed");
        gameController.RestartGame(returnToDefaultMode: true);
    }

    private void Connect()
    {
        returnButton.Rules = new(OnTowerReturnButtonPressed);
        extendGuildPortalButton.Rules = new(
            OnExtendGuildPortalButtonPressed,
            () => Portal != null && Guild.PortalsHeld > 0,
            Picture: () => ExtensionIcon
        );
    }

    private (string, SKColor) Describe()
    {
        if (Portal is { } portal)
        {
            long seconds = Math.Max(TimeUtil.GetTimeRemaining(portal.expireTs, gameController), 0);
            var colour = seconds switch
            {
                < RedBelowSeconds => ColorUtil.Red,
                < OrangeBelowSeconds => ColorUtil.Orange,
                _ => ColorUtil.LightGreen,
            };
            return ($"{Texts.Quote(portal.GetDisplayName())} ({NumUtil.FormatRemainingTime(seconds)})", colour);
        }
        string place = (GameController.loadRegionTower, GameController.loadBuilding) switch
        {
            ({ } tower, _) => $"{Texts.Get("Hud/RegionTowerName")} #{tower.id}",
            (_, { name: { Length: > 0 } own }) => Texts.Quote(own),
            (_, { streetName: { Length: > 0 } street }) => Texts.Quote(street),
            _ => Texts.Get("Portals/PortalsWatchTower"),
        };
        return (place, ColorUtil.LightGreen);
    }

    private void OnTowerReturnButtonPressed() =>
        gameController.navigationController.Present<PortalVC>(dialog =>
            dialog.Setup(GameController.loadBuilding, GameController.loadGuildPortal, GameController.loadRegionTower, returning: true)
        );

    private void OnExtendGuildPortalButtonPressed()
    {
        gameController.analyticsController.Track("HudPortalExtendPressed");
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Portals/GuildPortalExtendTitle"),
                Texts.Get("Portals/GuildPortalExtendConfirm"),
                Extend,
                ExtensionIcon,
                yes: $"1/{Guild.PortalsHeld}"
            )
            .SetRightButtonIcon(ExtensionIcon);
    }

    private void Extend()
    {
        if (Portal is not { } portal || Guild.PortalsHeld == 0)
            return;
        Guild.ExtendPortal(
            portal,
            gameController.hudVC.simpleLoadingScreenVc.ShowUntil(
                gameController.sfxController.PlaySuccess,
                Texts.Get("Guilds/GuildsNotConnectedError"),
                Texts.Get("Portals/PortalsGuildTowers")
            )
        );
    }

    [Sample]
    private void AtAGuildPortal()
    {
        var portal = new GuildPortal { ownerName = "Wilhelmina", expireTs = TimeUtil.GetServerUnixTime(gameController) + 500 };
        GameController.SetLoadTarget(GameController.LoadMode.GuildPortal, guildPortal: portal);
        gameController.inventoryController.Add(ItemId.GuildPortal, 2);
        Refresh();
        GameController.SetLoadTarget(GameController.LoadMode.Default);
    }
}
