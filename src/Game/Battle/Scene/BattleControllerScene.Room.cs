using Vornhollow.Arena;

namespace Vornhollow.Game;

// The fight seen through the tracker's camera.
public sealed partial class BattleControllerScene
{
    private PlacementRing? ring;

    private ARController AR => gameController.arController;

    public void ShowInRoom(in Camera eye, PlacedObject placed) =>
        stage?.ShowInRoom(opponents[Battle.currentBattleEnemy], eye, placed.position, placed.forward, PlacedObject.Scale);

    public void LeaveRoom() => stage?.LeaveRoom();

    public void ClearTexts() => stage?.ClearTexts();

    /// <summary>Until the tracker has a picture, the stage stays.</summary>
    private void DrawRoom(RenderTarget target, IArTracker tracker)
    {
        if (!tracker.TryDrawPicture(target, tracker.Camera) || !AR.IsPlacing)
            stage!.Draw(target);
        else if (AR.spawnedObject is { isShown: true } placed)
        {
            float filled = AR.IsTooClose ? 0 : AR.focusTime / ARController.HoldSeconds;
            (ring ??= new PlacementRing()).Draw(target, tracker.Camera, placed.position, filled, AR.IsTooClose);
        }
    }
}
