namespace Vornhollow.Arena;

/// <summary>
/// A place while it is being set up. Pieces are put where they show in the picture: <c>across</c> runs from -1 at the
/// left edge to 1 at the right edge, <c>away</c> is metres from the camera.
/// </summary>
sealed class StageSet(CameraPose pose, Ground ground, Light light, bool isNight, int seed)
{
    private readonly List<(Vector3 Middle, float Radius)> yards = [];

    public Clay Clay { get; } = new(seed);

    /// <summary>Pieces close before the camera, which throw no shadow on the fighters.</summary>
    public Clay Foreground { get; } = new(seed + 1);

    /// <summary>Pieces at the sides, which only a wide window shows.</summary>
    public Clay Wings { get; } = new(seed + 2);

    /// <summary>What hangs over a cave. It throws no shadow, or it would be dark below.</summary>
    public Clay Roof { get; } = new(seed + 3);

    public Ground Ground => ground;
    public bool IsNight => isNight;

    /// <summary>Lights for the scenery; those with a flame also burn.</summary>
    public List<Lamp> Lamps { get; } = [];
    public List<Flame> Flames { get; } = [];
    public Liquid? Liquid { get; set; }

    /// <summary>Where those stand who wait for their turn: two towers, if the place has them.</summary>
    public List<Vector3> Towers { get; } = [];

    public float Dice(float from, float to) => Clay.Dice(from, to);

    /// <summary>On the ground.</summary>
    public Vector3 Spot(float across, float away)
    {
        var spot = pose.Stand(across * away * CameraPose.HalfWidth, away);
        return spot with { Y = ground.Height(spot.X, spot.Z) };
    }

    /// <summary>In the line of sight that just passes over the hill.</summary>
    public Vector3 Horizon(float across, float away)
    {
        float steepest = float.MinValue;
        for (float distance = 4; distance < 40; distance++)
            steepest = MathF.Max(steepest, (Spot(across, distance).Y - pose.Position.Y) / distance);
        return Spot(across, away) with { Y = pose.Position.Y + steepest * away };
    }

    /// <summary>Anywhere in the picture, for what hangs close before the camera: across and up from -1 to 1.</summary>
    public Vector3 Air(float across, float up, float away) => pose.Position + pose.Through(across, up) * away;

    /// <summary>Puts a piece on the ground.</summary>
    public void Put(Action<Clay> piece, float across, float away, float size = 1, float turn = float.NaN) =>
        Put(piece, Spot(across, away), size, turn);

    public void Put(Action<Clay> piece, Vector3 place, float size = 1, float turn = float.NaN) =>
        Clay.At(place, float.IsNaN(turn) ? Dice(0, MathF.Tau) : turn, size, () => piece(Clay));

    /// <summary>Builds along a bridge or ship: x across it, -z where it leads.</summary>
    public void OnBridge(Action build) => Clay.At(default, -ground.Heading, 1, build);

    /// <summary>A flame at such a spot.</summary>
    public void BurnOnBridge(Vector3 place, float size) => Burn(Vector3.Transform(place, Matrix4x4.CreateRotationY(-ground.Heading)), size);

    /// <summary>Sows a piece all over a ring round the fighters, but never where they stand.</summary>
    public void Scatter(Action<Clay> piece, int count, float nearest, float farthest, float smallest = .8f, float largest = 1.2f)
    {
        for (int i = 0; i < count; i++)
        {
            float away = Dice(3.4f, farthest);
            var place = Spot(Dice(-1.25f, 1.25f), away);
            bool isOnTheField = new Vector2(place.X - .1f, place.Z - .8f).Length() < nearest;
            if (!isOnTheField && !IsInTheWay(place))
                Put(piece, place, Dice(smallest, largest));
        }
    }

    /// <summary>Spreads so many of a piece over each of the two wings.</summary>
    /// <param name="yard">So many metres round it stay free of what comes later: no tree grows through a house.</param>
    public void Flank(Action<Clay> piece, int count, float smallest, float largest, float yard = 0)
    {
        for (int i = 0; i < count * 2; i++)
        {
            Vector3 place;
            do
            {
                float across = 1.9f + 2.5f * (i / 2 + Wings.Dice(0, 1)) / count;
                place = Spot(i % 2 == 0 ? -across : across, Wings.Dice(6.5f, 13));
            } while (yards.Exists(other => Vector3.Distance(other.Middle, place) < other.Radius));
            Wings.At(place, Wings.Dice(0, MathF.Tau), Wings.Dice(smallest, largest), () => piece(Wings));
            yards.Add((place, yard));
        }
    }

    /// <summary>
    /// Closes a cave: its rock goes on in both wings and overhead. The roof shows only when the camera comes down to the winner.
    /// </summary>
    public void Enclose(string rock)
    {
        const float Height = 6.4f,
            Step = 4;
        foreach (float across in (float[])[-4.3f, -3.5f, -2.7f, -1.9f, 1.9f, 2.7f, 3.5f, 4.3f])
            Wings.At(Spot(across, Wings.Dice(14, 17)), Wings.Dice(-.4f, .4f), Wings.Dice(1.7f, 2.2f), () => Stones.Cliff(rock)(Wings));
        for (float away = Step; away <= 6 * Step; away += Step)
        for (float right = -6 * Step; right <= 6 * Step; right += Step)
            (MathF.Abs(right) < 2 * Step ? Roof : Wings).Blob(
                pose.Stand(right, away) with
                {
                    Y = Height + Roof.Dice(-.4f, .4f),
                },
                new Vector3(3, 1.2f, 3),
                rock,
                rows: 4
            );
    }

    /// <summary>A stone that hangs into the upper edge of the picture.</summary>
    public void Hang(string rock, float across, float away, float size) =>
        Roof.At(Air(across, 1.02f, away), 0, size, () => Stones.Hanging(rock)(Roof));

    private bool IsInTheWay(Vector3 place)
    {
        const float Elbow = .8f;
        foreach (
            var (role, index) in (ReadOnlySpan<(Role, int)>)
                [(Role.Hero, 0), (Role.Companion, 0), (Role.Opponent, 0), (Role.Opponent, 1), (Role.Stranger, 0)]
        )
            if (Vector3.Distance(Standing.Find(role, index, pose), place with { Y = 0 }) < Elbow)
                return true;
        return false;
    }

    /// <summary>Somebody has made a fire against the night.</summary>
    public void Campfire(float across, float away)
    {
        if (!IsNight)
            return;
        Put(Buildings.Campfire, across, away);
        Burn(Spot(across, away) + new Vector3(0, .26f, 0), .2f, reach: 3.8f);
    }

    /// <summary>A flame that flickers and throws light.</summary>
    public void Burn(Vector3 place, float size, float reach = 3.2f)
    {
        var tint = Figures.Palette.Hex("ff9a3c");
        Flames.Add(new Flame(place, size, tint));
        Lamps.Add(new Lamp(place, tint * (isNight || light.SunColour.Length() < .6f ? 1.3f : .35f), reach));
    }
}

readonly record struct Flame(Vector3 Place, float Size, Vector3 Colour);
