namespace Vornhollow.Game;

/// <summary>A small request to the player, under a living picture.</summary>
/// <param name="analyticsName">How the names of its events begin.</param>
public abstract class PromptVC(string analyticsName) : ViewController
{
    public Diorama diorama = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        diorama.camera = new Camera(new Vector3(0, 1.7f, -6.4f), new Vector3(0, .95f, 0), ViewAngle: .4f);
        diorama.ShowLand(MapTheme.UpperworldGrass);
        SetScene();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(analyticsName + "Opened");
    }

    public override void OnCloseButtonPressed() => CloseAs("Closed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    protected abstract void SetScene();

    protected void CloseAs(string happened) => CloseWithClick(analyticsName + happened);

    protected void Place(string thing, float x, float z, float size = 1, float aside = 0) =>
        diorama.Add(Diorama.Place(thing, new Vector3(x, 0, z), size, aside));

    protected void Place(EnemyId creature, float x, float z, float size = 1, float aside = 0) =>
        diorama.Add(creature, new Vector3(x, 0, z), aside, size);
}
