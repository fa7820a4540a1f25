using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Keys and mouse on the map: they lead the hero or move the view over a settlement, turn the camera and zoom.</summary>
public sealed class MapControls(GameController gameController) : Component
{
    public const float WalkSpeed = 1.4f,
        RunSpeed = 18;

    /// <summary>The farther the pointer is held from the hero, the faster the pace; in heights of the window.</summary>
    private const float StandWithin = 0.02f,
        WalkWithin = 0.05f,
        RunFrom = 0.16f;

    private const float KeyTurnSpeed = 2,
        TurnPerWindowHeight = 6,
        RememberEvery = 10;

    /// <summary>How fast keys move the view over a settlement, in distances of the camera a second.</summary>
    private const float PanSpeed = .6f,
        GlideBriskness = 5;

    private Vector2 pointer;
    private bool hasBegunAtHome;
    private Vector3 glideLeft;
    private MapOverlay? overlay;
    private Language? overlayLanguage;

    /// <summary>The hub has found that a press is no tap, but wants to lead the hero.</summary>
    public bool followsPointer;

    /// <summary>Metres a second.</summary>
    public float Speed { get; private set; }

    /// <summary>The player wants to walk, but only free movement would let him.</summary>
    public bool IsHeldBack { get; private set; }

    /// <summary>How far the view has been moved from the middle of a settlement.</summary>
    public Vector3 ViewOffset { get; private set; }

    /// <summary>In a settlement there is no hero, and he stands still while a building is placed.</summary>
    public bool HasHeroToLead => !MapController.IsInSettlement && gameController.buildController.placement == null;

    public bool CanWalk => gameController.locationManager is { FollowsPhone: true } or { FreeMovement: Currency.UsingMode.Using };

    /// <summary>Nothing lies over the map, and there is a hero and land to walk on.</summary>
    public bool IsFree =>
        gameController.TakesInput
        && gameController.navigationController.GetStackCount() == 0
        && !gameController.tutorialController.IsVisible()
        && gameController.mapController.goMap.Streamer is { IsSettled: true };

    private OrbitCamera Orbit => gameController.mapController.orbitCamera;
    private SimulatedPhone Phone => gameController.host.Phone;

    /// <summary>A new player may choose another language while the map is already there.</summary>
    protected override void OnFrame()
    {
        if (MapController.IsInSettlement && !hasBegunAtHome)
            LookAtSettlement();
        if (overlayLanguage == Texts.Language)
            return;
        overlay?.Parent?.Remove(overlay);
        overlay = ScreenLoader.Load<MapOverlay>();
        overlayLanguage = Texts.Language;
        overlay.Setup();
        gameController.hudVC.mapNode.Add(overlay, 0);
    }

    /// <summary>Until the player can move the view himself. From then on it is his.</summary>
    private void LookAtSettlement()
    {
        var buildings = GetBuildings();
        if (buildings.Count == 0)
            return;
        var (distance, heading, offset) = SettlementView.Find(Orbit.Screen, gameController.mapController.avatar.Position, buildings);
        Orbit.JumpTo(distance, heading);
        ViewOffset = offset;
        hasBegunAtHome = IsFree;
    }

    /// <summary>While a building is placed there is no HUD, so it may stand where the buttons come back.</summary>
    public void ShowBuilding(Vector3 place)
    {
        if (SettlementView.FindNext(Orbit, place, [.. GetBuildings(), place]) is not { } next)
            return;
        Orbit.ZoomTo(next.Distance);
        glideLeft = next.Way;
    }

    private List<Vector3> GetBuildings() =>
        [.. gameController.mapController.GetAllPOIs().Where(poi => poi.building != null).Select(poi => poi.position)];

    protected override void OnEnable() => Every(RememberEvery, Phone.Remember, first: RememberEvery);

    protected override void OnFixedStep()
    {
        const float seconds = (float)Scene.FixedStepSeconds;
        var input = Scene.Input;
        if (IsFree)
            Steer(input, seconds);
        if (IsFree && MapController.IsInSettlement)
            Pan(input, seconds);
        pointer = input.PointerPosition;

        var location = gameController.locationManager;
        var wanted =
            IsFree && HasHeroToLead && !gameController.settingsController.IsRestartingLocation
                ? OverTheLand(GetVelocity(input)) * (1 + gameController.horseController.GetCurrentMovementBonus())
                : default;
        var carried = location.FollowsPhone ? wanted : default;
        var wandered = location.FreeMovement == Currency.UsingMode.Using ? wanted : default;
        Speed = (carried + wandered).Length();
        IsHeldBack = wanted != default && Speed == 0;
        location.Wander(wandered, seconds);
        // Steps belong to the day of the server, whatever the clock of the computer says.
        var now = TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(gameController));
        Phone.Carry(carried, seconds, now);
    }

    protected override void OnDisable() => Phone.Remember();

    protected override void OnPause(bool isPaused) => Phone.Remember();

    protected override void OnQuit() => Phone.Remember();

    private static float Held(StepInput input, Key one, Key other) => input.IsDown(one) || input.IsDown(other) ? 1 : 0;

    private void Steer(StepInput input, float seconds)
    {
        Orbit.Turn(
            (Held(input, KeyPlaces.At(Key.E), Key.PageDown) - Held(input, KeyPlaces.At(Key.Q), Key.PageUp)) * KeyTurnSpeed * seconds
        );
        for (int i = 0; i < input.Events.Count; i++)
        {
            if (input.Events[i] is WheelTurned wheel)
                Orbit.Zoom(wheel.Steps);
            if (input.Events[i] is PointerPressed press)
                pointer = press.Position;
        }
        if (input.IsDown(PointerButton.Right))
            Orbit.Turn((input.PointerPosition.X - pointer.X) / Orbit.Screen.Y * TurnPerWindowHeight);
    }

    /// <summary>A drag keeps the ground under the pointer.</summary>
    private void Pan(StepInput input, float seconds)
    {
        var way = OverTheLand(GetKeys(input)) * Orbit.Distance * PanSpeed * seconds * (input.IsDown(Key.Shift) ? 2 : 1);
        var glide = glideLeft * (1 - MathF.Exp(-GlideBriskness * seconds));
        glideLeft -= glide;
        var offset = ViewOffset + glide + new Vector3(way.X, 0, way.Y);
        if (followsPointer && Orbit.GroundAt(pointer) - Orbit.GroundAt(input.PointerPosition) is { } dragged)
            offset += dragged;
        float range = gameController.buildController.settlementRange;
        ViewOffset = offset.Length() > range ? Vector3.Normalize(offset) * range : offset;
    }

    /// <summary>From right and ahead, as the camera looks, to east and north.</summary>
    private Vector2 OverTheLand(Vector2 way)
    {
        var (sin, cos) = MathF.SinCos(Orbit.Yaw);
        return new Vector2(way.X * cos + way.Y * sin, way.Y * cos - way.X * sin);
    }

    private static Vector2 GetKeys(StepInput input)
    {
        var keys = new Vector2(
            Held(input, KeyPlaces.At(Key.D), Key.Right) - Held(input, KeyPlaces.At(Key.A), Key.Left),
            Held(input, KeyPlaces.At(Key.W), Key.Up) - Held(input, KeyPlaces.At(Key.S), Key.Down)
        );
        return keys == default ? default : Vector2.Normalize(keys);
    }

    /// <summary>To the right and ahead, as the camera looks.</summary>
    private Vector2 GetVelocity(StepInput input)
    {
        bool runs = input.IsDown(Key.Shift);
        var keys = GetKeys(input);
        if (keys != default)
            return keys * (runs ? RunSpeed : WalkSpeed);
        if (!followsPointer || Orbit.ToScreen(Orbit.Focus) is not { } hero)
            return default;

        var away = (input.PointerPosition - hero) / Orbit.Screen.Y;
        if (away.Length() < StandWithin)
            return default;
        float haste = runs ? 1 : Math.Clamp((away.Length() - WalkWithin) / (RunFrom - WalkWithin), 0, 1);
        // The camera looks down at a slant, which shortens all that leads away from it.
        return Vector2.Normalize(new Vector2(away.X, -away.Y * MathF.Sqrt(2))) * float.Lerp(WalkSpeed, RunSpeed, haste);
    }
}
