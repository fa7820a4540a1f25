using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Now and then a dolphin leaps out of open water near the player.</summary>
public sealed class DolphinSpawner(MapController map) : Component
{
    private const float Range = 220,
        DegreesPerSecond = 90,
        DeepEnough = 7;
    private const int Tries = 12;

    private Vector3 spot;
    private int dir = 1;
    private float angle = float.MaxValue;

    protected override void OnEnable()
    {
        map.Drawing += Show;
        Run(Leaps());
    }

    protected override void OnFrame() => angle += Scene.Clock.FrameSeconds * DegreesPerSecond;

    protected override void OnDisable() => map.Drawing -= Show;

    private IEnumerator<Wait> Leaps()
    {
        while (true)
        {
            yield return Wait.Seconds(RandomUtil.Range(3f, 6f));
            for (int i = 0; i < Tries && angle > 90 && !map.darkTheme; i++)
            {
                spot = map.avatar.Position + new Vector3(RandomUtil.Value - 0.5f, 0, RandomUtil.Value - 0.5f) * Range;
                if (map.goMap.TileAt(spot)?.RoomAt(spot) is { Z: > DeepEnough, X: < -DeepEnough })
                {
                    dir = RandomUtil.Next(2) * 2 - 1;
                    angle = -90;
                }
            }
        }
    }

    /// <summary>It swings about a point under the water, always across the view.</summary>
    private void Show(MapPicture picture)
    {
        if (angle > 90)
            return;
        float turn = float.RadiansToDegrees(map.orbitCamera.Yaw) + 90 + 90 * dir;
        picture.Add(new PlacedThing(Things.Find("Dolphin"), spot with { Y = -3 }, turn, Roll: angle));
    }
}
