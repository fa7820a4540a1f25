using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

// The fight as a picture to share.
public sealed partial class BattleStage
{
    // How far a raised weapon reaches above the hand, and a shoulder to the side, in metres.
    private const float RaisedWeapon = .75f,
        Shoulder = .45f;

    /// <summary>From lower down and nearer than the player sees it, and without the timing rings.</summary>
    public void DrawPhoto(RenderTarget target)
    {
        fighters.ForEach(fighter => fighter.EndTurn());
        float aspect = target.Width / (float)target.Height;
        DrawScene(target, visit?.ToStage(FrameRoomPhoto(aspect)) ?? FramePhoto(aspect));
    }

    /// <summary>The opponents stand whole near the middle, with the hero before them. A winner shares the middle with them.</summary>
    private Camera FramePhoto(float aspect)
    {
        const float Lowered = .68f,
            Aside = .85f,
            ShareOfHero = .42f;
        var pose = camera.Pose;
        var opponents = fighters.FindAll(fighter => fighter.Role == Role.Opponent);
        var subjects = opponents.Concat(fighters.Where(fighter => fighter.Role == Role.Hero)).ToList();
        if (subjects.Count == 0)
            return pose.Camera;

        var eye = pose.Position with { Y = pose.Position.Y * Lowered } + pose.Right * Aside;
        bool hasWinner = subjects.Exists(fighter => fighter.IsCheering);
        var middle = Mean(subjects.Select(fighter => fighter.Heart));
        if (opponents.Count > 0 && !hasWinner)
            middle = Vector3.Lerp(Mean(opponents.Select(fighter => fighter.Heart)), middle, ShareOfHero);
        // A little lower, which makes room for the hero and for the game's name. But a winner raises his weapon.
        middle.Y *= hasWinner ? 1.15f : .8f;
        float slope = SlopeOf(subjects.SelectMany(Outline), eye, middle, aspect);
        return pose.Camera with
        {
            Position = eye,
            Target = middle,
            ViewAngle = MathF.Min(2 * MathF.Atan(slope * (hasWinner ? 1.05f : 1.2f)), CameraPose.ViewAngle),
        };
    }

    /// <summary>Half the height, one metre away, of the smallest picture that holds all points.</summary>
    private static float SlopeOf(IEnumerable<Vector3> points, Vector3 eye, Vector3 middle, float aspect)
    {
        var toView = Matrix4x4.CreateLookAtLeftHanded(eye, middle, Vector3.UnitY);
        return points
            .Select(point => Vector3.Transform(point, toView))
            .Max(seen => MathF.Max(MathF.Abs(seen.X) / aspect, MathF.Abs(seen.Y)) / MathF.Max(seen.Z, .5f));
    }

    /// <summary>What must be in the picture: an opponent's whole box, a winner's with his weapon, else the hero's shoulders and knees.</summary>
    private static IEnumerable<Vector3> Outline(Fighter fighter)
    {
        var actor = fighter.Actor;
        var turned = Matrix4x4.CreateRotationY(float.DegreesToRadians(actor.Turn));
        if (fighter is { Role: Role.Hero, IsCheering: false } || !actor.IsReady)
        {
            var aside = Vector3.Transform(Vector3.UnitX * Shoulder, turned);
            return [actor.Place + Vector3.UnitY * fighter.Height * .25f, fighter.Crown, fighter.Heart - aside, fighter.Heart + aside];
        }

        var (min, max) = (actor.Figure.Shape.Min, actor.Figure.Shape.Max);
        var placed = Matrix4x4.CreateScale(actor.Size) * turned;
        var box =
            from x in new[] { min.X, max.X }
            from y in new[] { min.Y, max.Y }
            from z in new[] { min.Z, max.Z }
            select actor.Place + Vector3.Transform(new Vector3(x, y, z), placed);
        return fighter.IsCheering ? box.Append(fighter.Find(Socket.RightHand).Translation + Vector3.UnitY * RaisedWeapon) : box;
    }

    private static Vector3 Mean(IEnumerable<Vector3> points) => points.Aggregate(Vector3.Add) / points.Count();
}
