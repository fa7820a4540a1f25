namespace Vornhollow.Game;

/// <summary>Takes the place of the HUD while a building is placed: what to do, what it costs, the slider that turns it.</summary>
public class MoveBar : GameWidget
{
    public Label moveDescriptionLabel = null!,
        movePriceLabel = null!;
    public Widget movePriceNode = null!,
        moveErrorNode = null!;
    public Slider moveRotateSlider = null!;
    public Button moveConfirmButton = null!;

    private Placement? Placement => gameController.buildController.placement;

    public void Begin(Placement placement)
    {
        gameController.buildController.placement = placement;
        Active = true;
        moveDescriptionLabel.Active = !placement.OnlyRotates;
        moveDescriptionLabel.Text = Texts.Get(placement.Moved == null ? "Hud/BuildDescription" : "Hud/MoveDescription");
        moveRotateSlider.Value = (placement.Rotation % 360 + 360) % 360;
        Play("pop");
        Refresh(placement);
    }

    public void OnSelectMoveTarget(System.Numerics.Vector2 pixel)
    {
        if (Placement is not { OnlyRotates: false } placement || gameController.mapController.orbitCamera.GroundAt(pixel) is not { } spot)
            return;
        placement.MoveTo(spot);
        gameController.sfxController.Play(placement.IsRefused ? "Error" : "Toggle");
        Refresh(placement);
        if (placement.IsRefused)
            moveErrorNode.Play("nudge");
    }

    public void OnMoveSliderValueUpdated(float degrees) => Placement?.Rotation = (int)degrees;

    public void OnMoveConfirmButtonPressed()
    {
        if (Placement is not { } placement)
            return;
        End();
        if (!placement.TryConfirm())
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/BuildErrorSwitchFailed"), gameController);
        else if (MapController.IsInSettlement)
            gameController.mapController.controls.ShowBuilding(placement.Position);
    }

    public void OnMoveCancelButtonPressed() => End();

    private void End()
    {
        gameController.buildController.placement = null;
        Active = false;
    }

    private void Refresh(Placement placement)
    {
        movePriceNode.Active = !placement.IsFree;
        string cost = NumUtil.Format(placement.Cost);
        movePriceLabel.Text = $"{StringUtil.Caption("General/Cost")}{(placement.IsAffordable ? cost : $"<color=red>{cost}</color>")}";
        moveErrorNode.Active = placement.IsRefused;
        moveConfirmButton.Enabled = placement.CanConfirm;
    }

    [Sample]
    private void WithAllItsLines()
    {
        moveDescriptionLabel.Text = Texts.Get("Hud/MoveDescription");
        movePriceLabel.Text = $"{StringUtil.Caption("General/Cost")}12";
    }
}
