/*
 * Swaps the map and the battle by switching their nodes on and off inside the callback given to
 * the fade, which acts only when it is told that the screen is halfway. The fight is prepared
 * before the fade and set up once its node is active; the way back cleans it up before its node
 * goes off.
 */
namespace Vornhollow.Game;

/// <summary>From the map into a fight and back; both change places while the fade covers the screen.</summary>
public partial class GameController
{
    /// <summary>Also from one fight into the next.</summary>
    public void SwitchToFightMode(BattleSetup setup)
    {
        // A fight that cannot start changes nothing: no pit timer is restarted and no fade begins.
        if (!battleController.CanStart(setup))
            return;
        if (setup is { isSpawnPit: true, poi.building: { } pit })
            buildController.RestartTimer(pit);
        battleController.battleControllerScene.Prepare(setup);
        hudVC.StartFade(
            (halfway, _) =>
            {
                if (!halfway)
                    return;
                mapNode.Active = false;
                battleNode.Active = true;
                weatherController.UpdateSky();
                battleController.Setup(setup);
                sfxController.StartBgLoop(sfxController.battleLoop);
            },
            isReady: () => battleController.battleControllerScene.IsReady
        );
    }

    public void SwitchToMap() =>
        hudVC.StartFade(
            (halfway, _) =>
            {
                if (!halfway)
                    return;
                battleController.Cleanup(true);
                leaveQuestion?.Close(); // it speaks of the fight
                battleNode.Active = false;
                mapNode.Active = true;
                weatherController.UpdateSky();
                StartMapMusic();
                host.Graphics?.TidyUp();
            }
        );

    /// <summary>
    /// A settlement goes before the dark theme, so its music plays even when darkTheme is set.
    /// </summary>
    public void StartMapMusic() =>
        sfxController.StartBgLoop(
            MapController.IsInSettlement ? sfxController.cityLoop
            : mapController.darkTheme ? sfxController.underLoop
            : sfxController.upperLoop
        );
}
