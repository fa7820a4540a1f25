using Vornhollow.Arena;

namespace Vornhollow.Game;

/// <summary>Lies over the room until the creature is placed: what to do, with which keys, and the way back.</summary>
public class ARPlacementView : GameWidget
{
    public Label placementDescriptionLabel = null!;
    public Widget hintPlate = null!,
        controlsPanel = null!;

    private string? shownTerm;

    protected override void Update(float seconds)
    {
        controlsPanel.Active = gameController.host.Tracker is SimulatedRoom;
        string term = gameController.arController.PlacementTerm;
        if (term == shownTerm)
            return;
        if (shownTerm != null)
            hintPlate.Play("pop");
        placementDescriptionLabel.Text = Texts.Get(shownTerm = term);
    }

    private void OnCloseButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.battleController.battleControllerHud.OnARCloseButtonPressed();
    }

    [Sample]
    private void Searching() => Update(0);
}
