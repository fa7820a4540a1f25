using Vornhollow.Arena;

namespace Vornhollow.Game;

/// <summary>Keys and mouse carry the phone through the simulated room. With a real tracker they have nothing to do.</summary>
public sealed class RoomControls(GameController gameController) : Component
{
    private const float DegreesPerWindowHeight = 110,
        MetresPerWheelStep = .14f,
        LiftSpeed = 14;

    /// <summary>Degrees a second, to the side and down.</summary>
    private static readonly Vector2 keyTurnSpeed = new(70, 40);

    private Vector2 pointer;
    private float liftLeft;

    private SimulatedRoom? Room =>
        gameController.TakesInput && !gameController.battleController.IsCovered
            ? gameController.arController.session as SimulatedRoom
            : null;

    protected override void OnFixedStep()
    {
        var input = Scene.Input;
        if (Room is { } room)
        {
            foreach (var happened in input.Events)
            {
                if (happened is WheelTurned wheel)
                    liftLeft += wheel.Steps * MetresPerWheelStep;
                if (happened is PointerPressed { Button: PointerButton.Right } press)
                    pointer = press.Position;
            }
            if (input.IsDown(PointerButton.Right))
                room.Look((input.PointerPosition - pointer) / gameController.host.ScreenSize.Height * DegreesPerWindowHeight);
        }
        pointer = input.PointerPosition;
    }

    /// <summary>By the frame, not by the step: seen through the player's own eyes, every jerk shows.</summary>
    protected override void OnFrame()
    {
        if (Room is not { } room)
        {
            liftLeft = 0;
            return;
        }

        float seconds = Scene.Clock.FrameSeconds,
            lift = liftLeft * MathF.Min(1, seconds * LiftSpeed);
        liftLeft -= lift;
        room.Raise(lift);
        room.Look(new Vector2(Axis(Key.Left, Key.Right), Axis(Key.Up, Key.Down)) * keyTurnSpeed * seconds);
        var way = new Vector2(Axis(KeyPlaces.At(Key.A), KeyPlaces.At(Key.D)), Axis(KeyPlaces.At(Key.S), KeyPlaces.At(Key.W)));
        if (way != default)
            room.Walk(Vector2.Normalize(way) * MapControls.WalkSpeed * seconds);
        room.Aspect = gameController.host.ScreenSize.Width / (float)gameController.host.ScreenSize.Height;
        room.Update(seconds);
    }

    private float Axis(Key less, Key more) => (Scene.Input.IsDown(more) ? 1 : 0) - (Scene.Input.IsDown(less) ? 1 : 0);
}
