namespace Vornhollow.Game;

/// <summary>
/// A fight in the player's room: finds the plane he points at, puts the creature on it and keeps it facing him.
/// <see cref="BattleControllerHud.ToggleARMode"/> switches it on and off.
/// </summary>
public class ARController : Controller
{
    public const float HoldSeconds = 1,
        NearestDistance = .5f,
        FarthestDistance = 10;

    private const string Description = "Hud/ARPlacementDescription",
        TooClose = "Hud/ARPlacementTooClose";

    /// <summary>What is left of a turn after a sixtieth of a second.</summary>
    private const float TurnLeft = .9f;

    private static readonly List<ArHit> hits = [];

    public Mode mode;
    public PlacedObject? spawnedObject;

    /// <summary>How long the plane has been held in the middle of the picture.</summary>
    public float focusTime;
    public Guid focusTrackableId;

    public enum Mode
    {
        Placement,
        Spawned,
    }

    /// <summary>The device's tracker while AR mode is on, else none.</summary>
    public IArTracker? session { get; private set; }

    public bool IsPlacing => session != null && mode == Mode.Placement;
    public bool IsTooClose { get; private set; }
    public string PlacementTerm => IsTooClose ? TooClose : Description;

    /// <summary>Which way to turn to see the creature; both when it is behind.</summary>
    public (bool Left, bool Right) Arrows { get; private set; }

    private BattleController Battle => gameController.battleController;

    public void StartARMode()
    {
        spawnedObject = null;
        IsTooClose = false;
        focusTime = 0;
        focusTrackableId = Guid.Empty;
        mode = Mode.Placement;
        session = gameController.host.Tracker;
        StartPlaneDetection();
    }

    public void StopARMode()
    {
        Battle.battleControllerScene.LeaveRoom();
        EndSession();
        gameController.settingsController.UpdateFpsMode();
    }

    public void StartPlaneDetection() => session?.DetectsPlanes = true;

    public void StopPlaneDetection() => session?.DetectsPlanes = false;

    /// <summary>The creature is placed: the fight goes on.</summary>
    public void PrepareSceneForBattle()
    {
        Battle.ResumeAfterPlacement();
        Battle.battleControllerHud.RefreshARDisplay();
    }

    /// <summary>The tracker outlives the scene.</summary>
    protected override void OnDestroy() => EndSession();

    /// <summary>Late, when the phone has been moved for this frame.</summary>
    protected override void OnLateFrame()
    {
        if (session is not { } tracker)
            return;
        if (!tracker.IsSupported)
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("General/Oops"), Texts.Get("Hud/ARNotAvailable"), gameController);
            gameController.analyticsController.Track("ArModeNotSupportedError");
            Battle.battleControllerHud.ToggleARMode();
            return;
        }

        var camera = tracker.Camera;
        if (mode == Mode.Placement)
            Place(tracker);
        else if (Vector3.Distance(camera.Position, spawnedObject!.position) > FarthestDistance)
            Battle.battleControllerHud.ToggleARMode();
        else
            Arrows = GetArrows(camera, spawnedObject.position);

        if (spawnedObject == null)
            return;
        TurnTo(camera, spawnedObject, 1 - MathF.Pow(TurnLeft, Scene.Clock.FrameSeconds * 60));
        if (mode == Mode.Spawned)
            Battle.battleControllerScene.ShowInRoom(camera, spawnedObject);
    }

    private static Vector3 Level(Vector3 way) =>
        way with { Y = 0 } is var level && level.Length() > 1e-5f ? Vector3.Normalize(level) : default;

    private static (bool Left, bool Right) GetArrows(in Camera camera, Vector3 creature)
    {
        const float Behind = -.7f,
            Aside = .3f;
        Vector3 ahead = Level(camera.Target - camera.Position),
            toCreature = Level(creature - camera.Position);
        float side = Vector3.Cross(ahead, toCreature).Y;
        return Vector3.Dot(ahead, toCreature) < Behind ? (true, true) : (side < -Aside, side > Aside);
    }

    private static void TurnTo(in Camera camera, PlacedObject placed, float share)
    {
        var forward = Vector3.Lerp(placed.forward, Level(camera.Position - placed.position), share);
        if (forward.LengthSquared() >= 1e-10f)
            placed.forward = Vector3.Normalize(forward);
    }

    private void Place(IArTracker tracker)
    {
        tracker.Raycast(new Vector2(.5f), hits);
        if (hits is not [var hit, ..])
        {
            focusTime = 0;
            spawnedObject?.isShown = false;
            return;
        }

        IsTooClose = hit.Distance < NearestDistance;
        if (IsTooClose || hit.PlaneId != focusTrackableId)
            focusTime = 0;
        focusTrackableId = hit.PlaneId;
        focusTime += Scene.Clock.FrameSeconds;
        if (focusTime <= HoldSeconds || spawnedObject == null)
        {
            spawnedObject ??= new PlacedObject();
            spawnedObject.position = hit.Position;
            spawnedObject.isShown = true;
            return;
        }

        StopPlaneDetection();
        mode = Mode.Spawned;
        TurnTo(tracker.Camera, spawnedObject, share: 1);
        Battle.battleControllerScene.ShowInRoom(tracker.Camera, spawnedObject);
        PrepareSceneForBattle();
        Battle.OnBattleStarted();
    }

    private void EndSession()
    {
        StopPlaneDetection();
        session?.Reset();
        session = null;
        spawnedObject = null;
        Arrows = default;
    }
}

/// <summary>What lies on the plane: a ring at first, then it carries the creature.</summary>
public sealed class PlacedObject
{
    public const float Scale = .5f;

    public Vector3 position,
        forward = Vector3.UnitZ;
    public bool isShown;
}
