using Vornhollow.Arena;

namespace Vornhollow.Game;

/// <summary>Keys and mouse carry the phone through the simulated room. With a real tracker they have nothing to do.</summary>
public sealed class RoomControls(GameController gameController) : Component
{
    private const float DegreesPerWindowHeight = 110,
        MetresPerWheelStep = .14f,
        Briskness = 14;

    /// <summary>Degrees a second, to the side and down.</summary>
    private static readonly Vector2 keyTurnSpeed = new(70, 40);

    private Vector2 pointer,
        turnLeft;
    private float liftLeft;

    private SimulatedRoom? Room =>
        gameController.TakesInput && !gameController.battleController.IsCovered
            ? gameController.arController.session as SimulatedRoom
            : null;

    private Vector2 Screen => new(gameController.host.ScreenSize.Width, gameController.host.ScreenSize.Height);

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
                if (happened is PointerPressed { Button: PointerButton.Left } click && gameController.arController.IsPlacing)
                    TurnTo(room, click.Position / Screen);
            }
            if (input.IsDown(PointerButton.Right))
                room.Look((input.PointerPosition - pointer) / Screen.Y * DegreesPerWindowHeight);
        }
        pointer = input.PointerPosition;
    }

    /// <summary>By the frame, not by the step: seen through the player's own eyes, every jerk shows.</summary>
    protected override void OnFrame()
    {
        if (Room is not { } room)
        {
            liftLeft = 0;
            turnLeft = default;
            return;
        }

        float seconds = Scene.Clock.FrameSeconds,
            share = 1 - MathF.Exp(-Briskness * seconds);
        room.Raise(liftLeft * share);
        room.Look(turnLeft * share);
        liftLeft *= 1 - share;
        turnLeft *= 1 - share;
        room.Look(new Vector2(Axis(Key.Left, Key.Right), Axis(Key.Up, Key.Down)) * keyTurnSpeed * seconds);
        var way = new Vector2(Axis(KeyPlaces.At(Key.A), KeyPlaces.At(Key.D)), Axis(KeyPlaces.At(Key.S), KeyPlaces.At(Key.W)));
        if (way != default)
            room.Walk(Vector2.Normalize(way) * MapControls.WalkSpeed * seconds);
        room.Aspect = Screen.X / Screen.Y;
        room.Update(seconds);
    }

    /// <summary>Whoever is asked to point at the floor clicks on it. The second half of a double click must not turn on past it.</summary>
    private void TurnTo(SimulatedRoom room, Vector2 spot)
    {
        const float Settled = .1f;
        if (turnLeft.Length() < Settled)
            turnLeft = room.GetTurnTo(spot);
    }

    private float Axis(Key less, Key more) => (Scene.Input.IsDown(more) ? 1 : 0) - (Scene.Input.IsDown(less) ? 1 : 0);
}
