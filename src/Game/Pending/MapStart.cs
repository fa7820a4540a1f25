namespace Vornhollow.Game;

// Starts the map until there is a loading screen.
public partial class MapController
{
    protected override void OnStart()
    {
        if (gameController.host.Graphics == null) return;
        gameController.characterController.wasCharacterSetup = true;
        UpdateCompanionModel();
        gameController.locationManager.RequestPermission(() =>
        {
            gameController.host.Location.Start(5);
            gameController.weatherController.StartUpdates();
            gameController.mapNode.Active = true;
        });
    }
}
