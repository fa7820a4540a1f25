using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

// The fight in the player's room. The stage keeps its own measures; the room's camera is brought into them.
public sealed partial class BattleStage
{
    /// <summary>How far an opponent rushes at the player at most: he must not run off a table.</summary>
    private const float LongestRush = 1;

    private readonly List<Actor> seenInRoom = [];
    private Visit? visit;

    /// <summary>Only this opponent is seen from now on, over a picture that somebody else draws. Call it whenever anything moves.</summary>
    /// <param name="eye">The room's camera, in metres of the room like the spot.</param>
    /// <param name="forward">Where he looks.</param>
    /// <param name="scale">Metres of the room for one of his model.</param>
    public void ShowInRoom(Fighter opponent, in Camera eye, Vector3 spot, Vector3 forward, float scale)
    {
        bool isNew = visit == null;
        visit = new Visit(opponent, eye, spot, scale / opponent.Actor.Size);
        var view = visit.ToStage(eye);
        camera.Reset(CameraPose.Looking(view.Position, view.Target));
        impacts.Eye = view.Position;
        if (!opponent.IsDown)
            opponent.Face(opponent.Home + forward);

        // The player's side stands just under the lower edge of the picture.
        float ahead = Math.Clamp(Vector3.Distance(view.Position, opponent.Heart) * .6f, .3f, 2.4f);
        var edge = view.Position + camera.Pose.Through(.3f, -.95f) * ahead;
        foreach (var fighter in fighters)
            if (fighter != opponent)
                fighter.HideAt(edge);
        if (!isNew)
            return;
        ClearEffects();
        Appear(opponent);
    }

    /// <summary>Back to the place, where everybody stands as before. A blow that is under way still lands.</summary>
    public void LeaveRoom()
    {
        if (visit == null || place == null)
            return;
        visit = null;
        camera.Reset(place.Pose);
        impacts.Eye = place.Pose.Position;
        foreach (var fighter in fighters)
            fighter.ReturnToStage();
        ClearEffects();
        drifting?.Fill();
    }

    /// <summary>The room's camera for a photo: from where the player stands, turned to the opponent and cut so that he is whole.</summary>
    public Camera FrameRoomPhoto(float aspect)
    {
        const float Margin = 1.3f,
            Widest = 1.7f;
        var (opponent, eye, spot, scale) = visit ?? throw new InvalidOperationException("The fight is in no room");
        var middle = opponent.Home + new Vector3(0, opponent.Height * .42f, 0);
        float slope = SlopeOf(Outline(opponent), camera.Pose.Position, middle, aspect);
        return eye with { Target = spot + (middle - opponent.Home) * scale, ViewAngle = MathF.Min(2 * MathF.Atan(slope * Margin), Widest) };
    }

    public void ClearTexts() => captions.Clear();

    private void ClearEffects()
    {
        specks.Clear();
        trails.Clear();
        captions.Clear();
    }

    private void DrawInRoom(RenderTarget target, in Camera view)
    {
        // Over the player's shoulder wherever he stands: figures must read.
        var pose = camera.Pose;
        figures.Sun = Vector3.Normalize(Vector3.UnitY - pose.Forward with { Y = 0 } * .7f - pose.Right * .45f);
        figures.Light = Vector3.One;
        seenInRoom.Clear();
        if (fighters.Contains(visit!.Opponent))
            seenInRoom.Add(visit.Opponent.Actor);
        // Only his shadow ties him to the floor, and it must show on a patterned rug.
        figures.Draw(target, view, seenInRoom, shadowStrength: 2, withShadows: HasShadows);
        FollowWeapons();
        veil.Draw(target, default);
        trails.Draw(target, view);
        specks.Draw(target, view);
    }

    /// <summary>Of somebody unseen only the streak of his blow shows, in a bow from the edge of the picture.</summary>
    /// <param name="progress">1 at the impact.</param>
    private void StreakFromEdge(Blow blow, float progress)
    {
        const float Begin = .5f;
        float share = (progress - Begin) / (1 - Begin);
        if (share is < 0 or > 1.15f)
            return;
        var pose = camera.Pose;
        var middle = Vector3.Lerp(blow.By.Heart, blow.At.Heart, share) + pose.Right * (MathF.Sin(share * MathF.PI) * .45f);
        var side = pose.Right * (.05f + .13f * share);
        TrailOf(blow, Socket.RightHand).Follow(middle - side, middle + side);
    }

    /// <param name="Scale">Metres of the room for one of the stage.</param>
    private sealed record Visit(Fighter Opponent, Camera Eye, Vector3 Spot, float Scale)
    {
        /// <summary>Near and far are scaled too, so that room and stage agree about what hides what.</summary>
        public Camera ToStage(in Camera view) =>
            new(ToStage(view.Position), ToStage(view.Target), view.ViewAngle, view.Near / Scale, view.Far / Scale);

        private Vector3 ToStage(Vector3 point) => Opponent.Home + (point - Spot) / Scale;
    }
}
