namespace Vornhollow.Game;

/// <summary>How each journey begins. The other world comes behind a fade; for every other goal the scene starts anew there.</summary>
public static class Journey
{
    private const double DegreesNorthOfTower = 0.0001;

    public static bool TryPay(GameController game)
    {
        if (!game.walletController.Subtract(Currency.ManaId, PortalVC.travelCost, AnalyticsCurrencyReason.portal_travel))
            return false;
        game.Save(async: false);
        return true;
    }

    public static void ToOtherWorld(GameController game)
    {
        game.monthlyChallengesController.OnPortalUsed();
        game.azureController.OnPortalUsed();
        game.analyticsController.Track("PortalPayed");
        game.navigationController.PopAllViewController();
        game.sfxController.Play(game.sfxController.teleportSfx);
        game.hudVC.StartFade(
            (halfway, _) =>
            {
                if (!halfway)
                    return;
                game.statsController.OnTeleported();
                game.mapController.SwitchWorld();
                game.Save(async: false);
                game.StartMapMusic();
            }
        );
    }

    public static void ToTower(GameController game, Building tower)
    {
        game.analyticsController.Track("PortalTowerUsed");
        var beside = new Coordinates(tower.lat + DegreesNorthOfTower, tower.lon);
        game.RestartGame(GameController.LoadMode.Portal, beside, tower);
    }

    public static void ToGuildPortal(GameController game, GuildPortal portal)
    {
        game.analyticsController.Track("PortalGuildUsed");
        game.RestartGame(GameController.LoadMode.GuildPortal, new Coordinates(portal.lat, portal.lon), guildPortal: portal);
    }

    public static void ToSettlement(GameController game)
    {
        game.analyticsController.Track("PortalReturnUsed");
        game.RestartGame(GameController.LoadMode.Settlement, game.buildController.settlementLocation);
    }

    public static void Home(GameController game)
    {
        game.analyticsController.Track("PortalReturnUsed");
        game.RestartGame(GameController.LoadMode.Default);
    }
}
