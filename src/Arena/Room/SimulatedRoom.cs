using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Stands in for a phone's camera and its tracking: the phone is carried through a living room that is modelled in code.</summary>
public sealed class SimulatedRoom : IArTracker, IDisposable
{
    public const float UsualHeight = 1.4f,
        LowestHeight = .3f,
        SecondsToFind = .5f;

    private const float Steepest = 85,
        BodyRadius = .25f;

    /// <summary>A plane ends so far before walls, furniture and its own edge: nobody is placed half inside the sofa.</summary>
    private const float FloorMargin = .3f,
        TableMargin = .08f;

    /// <summary>The rug lies before the phone, but not yet in the middle of its picture: the player has time to read and to choose.</summary>
    private static readonly CameraPose start = new(new Vector3(-.25f, UsualHeight, -1.9f), Pitch: 13, Yaw: 0);

    private static readonly ArPlane[] surfaces = [RoomLayout.TablePlane, RoomLayout.FloorPlane];

    private readonly List<ArPlane> found = [];
    private readonly float[] secondsInView = new float[surfaces.Length];
    private Task<RoomModel>? model;
    private RoomPicture? picture;

    public bool IsInstalled => true;
    public bool IsSupported => true;
    public CameraPose Pose { get; private set; } = start;
    public Camera Camera => Pose.Camera with { Near = .05f, Far = 30 };
    public bool DetectsPlanes { get; set; }
    public IReadOnlyList<ArPlane> Planes => found;

    /// <summary>Width to height of the picture.</summary>
    public float Aspect { get; set; } = CameraPose.HalfWidth / CameraPose.HalfHeight;

    /// <summary>So many metres to the right and ahead. Whoever meets something slides along it.</summary>
    public void Walk(Vector2 way)
    {
        const float LongestStep = .1f;
        var whole = Pose.Stand(way.X, way.Y) - Pose.Position with { Y = 0 };
        int steps = (int)MathF.Ceiling(way.Length() / LongestStep);
        for (int i = 0; i < steps; i++)
        {
            TryStep(Vector3.UnitX * whole.X / steps);
            TryStep(Vector3.UnitZ * whole.Z / steps);
        }
    }

    /// <summary>Degrees to the right and down.</summary>
    public void Look(Vector2 turn) =>
        Pose = Pose with { Yaw = (Pose.Yaw + turn.X) % 360, Pitch = Math.Clamp(Pose.Pitch + turn.Y, -Steepest, Steepest) };

    /// <summary>Degrees to the right and down that bring a spot of the picture into its middle.</summary>
    public Vector2 GetTurnTo(Vector2 screenPoint)
    {
        var there = CameraPose.Looking(default, Through(screenPoint));
        return new Vector2(MathF.IEEERemainder(there.Yaw - Pose.Yaw, 360), there.Pitch - Pose.Pitch);
    }

    public void Raise(float metres) =>
        Pose = Pose with { Position = Pose.Position with { Y = Math.Clamp(Pose.Position.Y + metres, LowestHeight, UsualHeight) } };

    /// <summary>Lets time pass, in which planes are found.</summary>
    public void Update(float seconds)
    {
        for (int i = 0; i < surfaces.Length; i++)
        {
            if (!DetectsPlanes || found.Contains(surfaces[i]))
                continue;
            secondsInView[i] = IsInView(surfaces[i]) ? secondsInView[i] + seconds : 0;
            if (secondsInView[i] >= SecondsToFind)
                found.Add(surfaces[i]);
        }
    }

    public void Raycast(Vector2 screenPoint, List<ArHit> hits)
    {
        hits.Clear();
        foreach (var plane in surfaces)
            if (found.Contains(plane) && Cast(screenPoint, plane) is { } hit)
                hits.Add(hit);
    }

    public void Reset()
    {
        Pose = start;
        found.Clear();
        Array.Clear(secondsInView);
    }

    public bool TryDrawPicture(RenderTarget target, in Camera view)
    {
        model ??= Task.Run(() => new RoomModel());
        if (!model.IsCompleted)
            return false;
        picture ??= new RoomPicture(model.Result);
        picture.Draw(target, view, DetectsPlanes ? found : []);
        return true;
    }

    public void Dispose() => picture?.Dispose();

    private void TryStep(Vector3 way)
    {
        if (RoomLayout.IsFree(Pose.Position + way, BodyRadius))
            Pose = Pose with { Position = Pose.Position + way };
    }

    private bool IsInView(ArPlane plane)
    {
        const int Looks = 8;
        for (int row = 0; row <= Looks; row++)
        for (int column = 0; column <= Looks; column++)
            if (Cast(new Vector2(column, row) / Looks, plane) != null)
                return true;
        return false;
    }

    private Vector3 Through(Vector2 screenPoint) =>
        Pose.Through((screenPoint.X * 2 - 1) * Aspect * CameraPose.HalfHeight / CameraPose.HalfWidth, 1 - screenPoint.Y * 2);

    private ArHit? Cast(Vector2 screenPoint, ArPlane plane)
    {
        var (eye, way) = (Pose.Position, Vector3.Normalize(Through(screenPoint)));
        if (way.Y >= 0 || eye.Y <= plane.Centre.Y)
            return null;

        float distance = (plane.Centre.Y - eye.Y) / way.Y;
        var spot = (eye + way * distance) with { Y = plane.Centre.Y };
        bool isInside =
            plane == RoomLayout.TablePlane
                ? RoomLayout.Table.Covers(spot, -TableMargin)
                : RoomLayout.Living.Covers(spot) && RoomLayout.IsFree(spot, FloorMargin);
        return isInside && !RoomLayout.IsHidden(eye, way, distance) ? new ArHit(spot, distance, plane.Id) : null;
    }
}
