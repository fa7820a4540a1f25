namespace Vornhollow.Desktop;

/// <summary>The camera circles the hero, who changes outfits three times a second.</summary>
public sealed class RecordCharactersCamera(GameController gameController, ToolSettings settings) : Recorder(gameController, settings)
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Orbit.JumpTo(distance: 70, degrees: -150);
        gameController.mapController.Points.HidesPoints = true;
    }

    protected override IEnumerator<Wait> Play()
    {
        // Modelling an outfit takes longer than it is worn, so all are tried on beforehand.
        foreach (var outfit in settings.outfits)
        {
            outfit.PutOn(gameController.inventoryController);
            new MapAvatarFigure(gameController).Refresh();
        }

        yield return Wait.Seconds(10);
        Orbit.AutoOrbitSpeed = -.75f;
        for (int i = 0; ; i = (i + 1) % settings.outfits.Count)
        {
            settings.outfits[i].PutOn(gameController.inventoryController);
            yield return Wait.Seconds(.33);
        }
    }
}
