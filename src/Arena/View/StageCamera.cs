using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>
/// The camera of a fight. It has one fixed pose; pushes and shakes only lie on top for a moment, each fading to nothing,
/// so the picture always ends exactly where it began.
/// </summary>
sealed class StageCamera
{
    private const float GlideSeconds = 1.6f;

    private readonly List<(Vector3 Way, float Swings, float Seconds, float Age)> moves = [];
    private CameraPose elsewhere;
    private float share;
    private bool isVisiting;

    public CameraPose Pose { get; set; } = CameraPose.Duel;

    /// <summary>Swings for this long, weaker and weaker.</summary>
    public void Shake(float seconds, float metres = .035f) => moves.Add((Pose.Right * metres, 15 * seconds, seconds, 0));

    /// <summary>One short thrust and back: along the blow when it lands, backwards before something great.</summary>
    public void Push(Vector3 way, float seconds = .3f) => moves.Add((way, .5f, seconds, 0));

    /// <summary>Glides to another pose and stays, until the next <see cref="Reset"/>.</summary>
    public void Visit(CameraPose other)
    {
        elsewhere = other;
        isVisiting = true;
    }

    public void Reset(CameraPose pose)
    {
        Pose = pose;
        isVisiting = false;
        share = 0;
        moves.Clear();
    }

    public void Update(float seconds)
    {
        for (int i = 0; i < moves.Count; i++)
            moves[i] = moves[i] with { Age = moves[i].Age + seconds };
        moves.RemoveAll(move => move.Age >= move.Seconds);
        if (isVisiting)
            share = MathF.Min(1, share + seconds / GlideSeconds);
    }

    public Camera Camera
    {
        get
        {
            var pose = share > 0 ? CameraPose.Blend(Pose, elsewhere, share * share * (3 - 2 * share)) : Pose;
            foreach (var (way, swings, seconds, age) in moves)
                pose = pose with { Position = pose.Position + way * (MathF.Sin(age / seconds * swings * MathF.Tau) * (1 - age / seconds)) };
            return pose.Camera;
        }
    }
}
