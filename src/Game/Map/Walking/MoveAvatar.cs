using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// The player on the map: it glides to each new position, faces where it goes, and stands, walks or runs by the length of the step.
/// </summary>
public sealed class MoveAvatar(GameController gameController) : Component
{
    private const float GlideSeconds = 0.5f,
        TurnBriskness = 12,
        StepOutBriskness = 6,
        AuraSeconds = 6;

    public readonly FowUnit fowUnit = new(gameController);
    public AvatarAnimationState animationState;

    private readonly MapAvatarFigure figure = new(gameController);
    private bool isDressed;
    private Vector3 from,
        to;
    private Vector3 stepOut;
    private float elapsed = GlideSeconds,
        wantedHeading = 180;

    /// <summary>On the level of the land, also on a bridge: distances are measured from here.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Degrees clockwise from north.</summary>
    public float Heading { get; private set; } = 180;

    /// <summary>None until it is modelled.</summary>
    public Figures.Actor? Figure => figure.Actor;

    private LandMap Map => gameController.mapController.goMap;

    public void OnOriginSet(Coordinates coordinates)
    {
        Position = from = to = Map.convertCoordinateToVector(coordinates);
        elapsed = GlideSeconds;
        if (GameController.loadMode != GameController.LoadMode.Portal)
            return;
        // He arrives just north of his watch tower, which would hide him: the camera looks from the west, and he turns to it.
        gameController.mapController.orbitCamera.Yaw = MathF.PI / 2;
        Heading = wantedHeading = 270;
    }

    /// <summary>The new glide takes the place of one that is still running.</summary>
    public void OnLocationChanged(Coordinates coordinates)
    {
        from = Position;
        to = Map.convertCoordinateToVector(coordinates);
        elapsed = 0;
        if (from != to)
            wantedHeading = float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Z - from.Z));
    }

    /// <summary>The figure is dressed anew for the next picture, however much changes until then.</summary>
    public void UpdatePlayerModel()
    {
        fowUnit.Enabled = GameController.loadMode == GameController.LoadMode.Default;
        isDressed = false;
    }

    internal void Show(MapPicture picture)
    {
        if (MapController.IsInSettlement)
            return;
        var wantedStep = gameController.mapController.Points.StepOutOfModels(Position) - Position;
        stepOut = Vector3.Lerp(stepOut, wantedStep, 1 - MathF.Exp(-StepOutBriskness * Scene.Clock.FrameSeconds));
        var foot = Map.OnGround(Position + stepOut);
        if (!isDressed)
            figure.Refresh();
        isDressed = true;
        figure.SetAnimation(animationState);
        figure.Update(foot, Heading, Scene.Clock.FrameSeconds);
        if (figure.Actor is { } hero)
            picture.Add(hero);
        picture.Add(new Decal(foot, 6.5f, new Vector4(1, 1, 1, 0.85f), 0.84f, 0.06f));

        // The reach of the player: a soft glow with soft shade around it, which shows on sand and snow too, and a ring that grows towards it
        // while it fades. Sharp lines would look like rails.
        float reach = gameController.mapController.GetReach(),
            share = (float)(Scene.Clock.GameTime % AuraSeconds) / AuraSeconds;
        picture.Add(new Decal(Position, reach + 7, new Vector4(0.1f, 0.12f, 0.3f, 0.3f), 1 - 6 / reach, 6 / reach));
        picture.Add(new Decal(Position, reach + 2, new Vector4(1, 1, 0.94f, 0.8f), 1 - 4 / reach, 2.2f / reach));
        picture.Add(new Decal(Position, reach * share * share, new Vector4(1, 1, 1, 0.55f * (1 - share * share)), 0.96f, 0.04f));
    }

    protected override void OnFrame()
    {
        float seconds = Scene.Clock.FrameSeconds;
        elapsed += seconds;
        Position = Vector3.Lerp(from, to, MathF.Min(1, elapsed / GlideSeconds));
        Heading += MathF.IEEERemainder(wantedHeading - Heading, 360) * (1 - MathF.Exp(-TurnBriskness * seconds));
        animationState = (elapsed < GlideSeconds ? Vector3.DistanceSquared(from, to) : 0) switch
        {
            > 9 => AvatarAnimationState.Run,
            > 0.25f => AvatarAnimationState.Walk,
            _ => AvatarAnimationState.Idle,
        };
    }
}

public enum AvatarAnimationState
{
    Idle = 0,
    Walk = 1,
    Run = 2,
}
