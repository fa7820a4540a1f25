using SkiaSharp;

namespace Vornhollow.Game;

// Into the player's room and back.
public partial class BattleControllerHud
{
    public HudButton arButton = null!,
        arPhotoButton = null!;
    public ARPlacementView arPlacementNode = null!;
    public Widget arButtons = null!,
        leftArrowIcon = null!,
        rightArrowIcon = null!;

    private ARController AR => gameController.arController;

    public void OnARButtonPressed()
    {
        gameController.analyticsController.Track("ArButtonPressed");
        ToggleARMode();
    }

    public void OnARCloseButtonPressed()
    {
        if (!AR.IsPlacing)
            return;
        gameController.analyticsController.Track("ArPlacementCloseButtonPressed");
        ToggleARMode();
    }

    public void OnLeavingBattleWhileInARMode() => ToggleARMode();

    /// <summary>AR mode begins only on the player's turn, and ends at any moment without changing whose turn it is.</summary>
    public void ToggleARMode()
    {
        if (Battle.arModeEnabled)
        {
            AR.StopARMode();
            Battle.ResumeAfterPlacement();
        }
        else if (Battle.TryPauseForPlacement())
            AR.StartARMode();
        else
            return;

        HideAllAbilities();
        stateIcon.Active = false;
        Battle.battleControllerScene.ClearTexts();
        RefreshARDisplay();
    }

    public void RefreshARDisplay()
    {
        arPlacementNode.Active = AR.IsPlacing;
        controls.Active = enemyPanels.Active = !AR.IsPlacing && !gameController.hudVC.screenshotCutout.Active;
        (leftArrowIcon.Active, rightArrowIcon.Active) = AR.Arrows;
        arButton.symbolIcon.Color = Battle.arModeEnabled ? SKColors.Cyan : SKColors.White;
        HudButton.RefreshAllIn(arButtons);
    }

    private void SetUpARButtons()
    {
        bool isOffered = Battle.AllowsAR;
        arButtons.Active = true;
        arButton.Rules = new(OnARButtonPressed, () => isOffered);
        arPhotoButton.Rules = gameController.hudVC.GetPhotoRules(ShareScreenshotMode.ARMode, () => Battle.arModeEnabled);
        RefreshARDisplay();
    }
}
