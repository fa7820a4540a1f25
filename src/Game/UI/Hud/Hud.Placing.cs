namespace Vornhollow.Game;

// The move bar, which stands in for all the rest while a building is placed.
public partial class Hud
{
    public MoveBar moveHudNode = null!;

    public void SwitchToMoveMode(POI poi, bool moveIsFree, bool onlyRotate)
    {
        if (Placement.OfMove(poi, moveIsFree, onlyRotate) is { } placement)
            moveHudNode.Begin(placement);
    }

    public void SwitchToBuildMode(BuildingConfig buildConfig)
    {
        if (Placement.OfNew(gameController, buildConfig) is { } placement)
            moveHudNode.Begin(placement);
        else
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/BuildErrorSwitchFailed"), gameController);
    }
}
