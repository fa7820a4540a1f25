using SkiaSharp;
using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>
/// Up to three opponents seen from close by, waiting in the place where they will be fought. It fills a part of the picture.
/// </summary>
public sealed class BattlePreview(FigureRenderer figures) : IDisposable
{
    private const float Height = 1.45f,
        PairDistance = .62f,
        PairSize = .72f;

    private static readonly Vector3 nightLight = new(.72f, .76f, .95f);

    private readonly Scenery scenery = new();
    private SceneryPlan? shownPlace;
    private SKRectI shownGround;
    private float time;

    /// <summary>Puts the opponents in their places, lets them move on and draws them.</summary>
    public void Draw(RenderTarget target, SKRectI area, SceneryPlan place, IReadOnlyList<Actor> opponents, float seconds)
    {
        target.Clear(part: area);
        time += seconds;
        var pose = place.Pose;
        var away = Vector3.Normalize(pose.Forward with { Y = 0 });
        var middle = pose.Stand(0, 5.2f);
        for (int i = 0; i < opponents.Count; i++)
        {
            // The first of three stands in the middle, before the others.
            float side =
                opponents.Count == 1 ? 0
                : opponents.Count == 2 ? i * 2 - 1
                : i == 0 ? 0
                : (i * 2 - 3) * 1.35f;
            Pose(
                opponents[i],
                middle + pose.Right * side * PairDistance + (opponents.Count > 2 && i > 0 ? away * .7f : default),
                pose.Yaw + 180 + (side == 0 ? 16 : side * 14),
                opponents.Count == 1 ? 1
                    : opponents.Count == 2 ? PairSize
                    : .85f
            );
            opponents[i].Update(seconds);
        }

        var camera = new Camera(
            middle - away * 3.9f + new Vector3(0, 1.5f, 0),
            middle + new Vector3(0, .78f, 0),
            ViewAngle: .66f,
            .15f,
            120
        );
        float aspect = area.Width / (float)area.Height;
        if (place != shownPlace || SKRectI.Union(shownGround, Ground.SeenBy(camera, aspect)) != shownGround)
        {
            // The shape is not exact while the screen is still growing into view.
            const float Spare = 1.1f;
            scenery.Show(shownPlace = place, seen: shownGround = Ground.SeenBy(camera, aspect * Spare));
        }
        camera = camera with { Position = camera.Position + pose.Right * MathF.Sin(time * .4f) * .18f };
        figures.Sun = Light.HighSun;
        figures.Light = place.IsNight ? nightLight : Vector3.One;
        scenery.Draw(target, camera, time, area);
        figures.Draw(target, camera, opponents, area);
        scenery.DrawSky(target, camera, time, area);
    }

    /// <summary>Frees its graphics memory until it is drawn again.</summary>
    public void FreeCard()
    {
        scenery.Clear();
        shownPlace = null;
    }

    public void Dispose() => scenery.Dispose();

    /// <summary>Tall and long ones alike fill the picture, and none reaches out of it.</summary>
    private static void Pose(Actor actor, Vector3 spot, float turn, float size)
    {
        actor.Place = spot;
        actor.Turn = turn;
        if (!actor.IsReady)
            return;
        var shape = actor.Figure.Shape;
        var extent = shape.Max - shape.Min;
        float largest = MathF.Max(shape.Max.Y, MathF.Max(extent.X * .85f, extent.Z * .7f));
        actor.Size = size * MathF.Pow(Height / largest, .8f) * 1.08f;
    }
}
