namespace Vornhollow.Game;

/// <summary>The back key and taps on the map, in every fixed step.</summary>
public partial class GameController
{
    private const float DragPixels = 5,
        HoldSeconds = 0.25f,
        CheatStep = 4;

    private bool wasDown,
        isDragging;
    private Vector2 mouseDownPos;

    /// <summary>When a press on open land begins to lead the hero; never for one on something that can be tapped.</summary>
    private double leadsFrom;

    public bool TakesInput =>
        !hudVC.fadeTransition.transitioning && hudVC.lockScreen == null && characterController.wasCharacterSetup && host.Cover == null;

    /// <summary>The player looks at the map and is in the middle of nothing, so whatever has waited for that may come.</summary>
    public bool IsMapUncovered =>
        TakesInput
        && !IsLoading
        && !battleNode.Active
        && navigationController.GetStackCount() == 0
        && !tutorialController.IsVisible()
        && buildController.placement == null
        && !hudVC.simpleLoadingScreenVc.Active;

    public bool InputOnUI() => host.Canvas.Pointer.IsOverInterface;

    public void OnShouldReloadMap()
    {
        locationManager.shouldReloadMap = false;
        RestartGame(returnToDefaultMode: false);
    }

    protected override void OnFixedStep()
    {
        RestartAfterAbsence();
        if ((TakesInput || host.Cover != null) && Scene.Input.WasPressed(Key.Escape))
            OnBackPressed();
        if (TakesInput && Scene.Input.WasPressed(Key.F1))
            COverlay.Open(this);
        if (host.IsDeveloper && host.Cover == null && Scene.Input.WasPressed(Key.F2))
            FPSDisplay.Switch(this);
        if (!TakesInput || !mapNode.Active)
        {
            EndPress();
            return;
        }
        FollowPointer(Scene.Input);
        if (locationManager.shouldReloadMap)
            OnShouldReloadMap();
    }

    private void OnBackPressed()
    {
        // Behind the spinner a screen waits for an answer, and must still be there when it comes.
        if (host.Cover?.TryGoBack() == true || hudVC.simpleLoadingScreenVc.Active)
            return;
        var top = navigationController.GetTopMostViewController();
        if (top is GeneralDialogVC)
            return;
        if (tutorialController.IsVisible())
            tutorialController.HideDialog();
        else if (top == null && buildController.placement != null)
            hudVC.moveHudNode.OnMoveCancelButtonPressed();
        else if (top == null && arController.IsPlacing)
            battleController.battleControllerHud.OnARCloseButtonPressed();
        else if (top == null && battleNode.Active)
            battleController.battleControllerHud.GoBack();
        else if (top?.TryGoBack() != true)
            AskToQuit();
    }

    /// <summary>A press on the interface never arrives here; a release on it does, and is no tap.</summary>
    private void FollowPointer(StepInput input)
    {
        var at = input.PointerPosition;
        if (!input.IsDown(PointerButton.Left))
        {
            bool isTap = wasDown && !isDragging && !InputOnUI();
            EndPress();
            if (isTap)
                OnMapTapped(at);
            return;
        }
        bool canLead = mapController.controls.HasHeroToLead;
        if (!wasDown)
            leadsFrom = canLead && mapController.Picture.TargetAt(at) == null ? Scene.Clock.GameTime + HoldSeconds : double.MaxValue;
        isDragging |= wasDown && Vector2.Distance(mouseDownPos, at) > DragPixels || Scene.Clock.GameTime >= leadsFrom;
        // The view of a settlement is dragged however slowly, so there the way counts from the press.
        if (!wasDown || !MapController.IsInSettlement)
            mouseDownPos = at;
        wasDown = true;
        mapController.controls.followsPointer = isDragging;
        if (cheatMode && canLead && isDragging && !InputOnUI() && at.Y < host.ScreenSize.Height / 4f)
            LeapAhead();
    }

    /// <summary>Whoever turns to another window lets go without a tap.</summary>
    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            EndPress();
    }

    private void EndPress() => wasDown = isDragging = mapController.controls.followsPointer = false;

    private void OnMapTapped(Vector2 pixel)
    {
        if (buildController.placement != null)
        {
            hudVC.moveHudNode.OnSelectMoveTarget(pixel);
            return;
        }
        switch (mapController.Picture.TargetAt(pixel))
        {
            case POI poi:
                mapController.OnPOISelected(poi);
                break;
            case RegionTowerMapModel tower:
                sfxController.PlayClick();
                navigationController.Present<RegionTowerVC>(screen => screen.Setup(tower.towerInfo, tower));
                break;
        }
    }

    /// <summary>A developer's way of getting somewhere fast.</summary>
    private void LeapAhead()
    {
        var map = mapController.goMap;
        if (!map.HasOrigin)
            return;
        var ahead = Vector3.Normalize(mapController.orbitCamera.Forward with { Y = 0 });
        locationManager.JumpTo(
            map.convertVectorToCoordinates(map.convertCoordinateToVector(locationManager.currentLocation) + ahead * CheatStep)
        );
    }
}
