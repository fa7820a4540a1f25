using static Vornhollow.Arena.RoomLayout;

namespace Vornhollow.Arena;

/// <summary>The simulated home as plain data, every corner already lit. Make it on a worker.</summary>
sealed partial class RoomModel
{
    private const float PanelHeight = .9f,
        LampsApart = 3;

    private static readonly Paint white = "f6efe0",
        wood = "a9713f",
        darkWood = "74482c",
        brass = "e0b050",
        lampShade = new(new Vector3(1, .88f, .6f), Glow: .75f);

    private readonly Clay clay = new(seed: 5);
    private readonly List<Lamp> lamps = [];

    public RoomModel()
    {
        // What hides something comes before it, which spares the card work.
        Furnish();
        BuildWindow();
        BuildDoor();
        BuildLivingRoom();
        BuildHallway();
        Pieces = [.. clay.Corners.Select(Lit)];
    }

    public SceneryVertex[] Pieces { get; }
    public byte[] Floor { get; } = RoomFloor.Paint();

    private static Paint Shining(string colour) => (Paint)colour with { Glow = 1 };

    private SceneryVertex Lit(ClayCorner corner)
    {
        var (place, normal, paint) = corner;
        var toWindow = Window.Foot + new Vector3(0, .7f, -.3f) - place;
        float daylight = MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(toWindow))) / (1 + toWindow.LengthSquared() * .05f);
        float dusk = Math.Clamp(place.Z - Living.Max.Z - .1f, 0, 1);
        var light = new Vector3(.86f, .83f, .81f) + new Vector3(.14f * normal.Y + .04f * normal.X - .03f * normal.Z);
        light = light * (1 - .22f * dusk) + new Vector3(.24f, .23f, .18f) * daylight * (1 - dusk);
        // Little light reaches the foot of things.
        if (normal.Y < .9f)
            light *= .8f + .2f * Math.Clamp(place.Y / .5f, 0, 1);
        foreach (var lamp in lamps)
            light += lamp.On(place, normal);
        return new SceneryVertex(place, Vector3.Lerp(paint.Colour * light, paint.Colour, paint.Glow), 0);
    }

    private void BuildLivingRoom()
    {
        var (west, east, south, north) = (Living.Min.X, Living.Max.X, Living.Min.Z, Living.Max.Z);
        Wall(new(west, 0, north), new(Hallway.Min.X, 0, north));
        Wall(new(Hallway.Max.X, 0, north), new(east, 0, north));
        Wall(new(east, 0, north), new(east, 0, south));
        Wall(new(east, 0, south), new(west, 0, south));
        Wall(new(west, 0, south), new(west, 0, north));
        clay.Block(new(Hallway.Foot.X, DoorHeight, north + .05f), new(Hallway.Size.X, Ceiling - DoorHeight, .1f), "f0dfba");
        for (float z = south + .6f; z < north; z += 1.2f)
            clay.Block(new(0, Ceiling - .1f, z), new(Living.Size.X, .1f, .14f), wood);
        clay.Block(new(0, Ceiling, 0), Living.Size with { Y = .1f }, white with { Glow = .55f });

        Picture(new(east, 1.3f, Table.Foot.Z), MathF.PI / 2, 1.2f, "f4b878", "b8604a");
        Picture(new(Chest.Foot.X, 1.3f, south), MathF.PI, 1.1f, "a8d8f0", "5a9a58");
        Picture(new(west, 1.35f, 1.75f), -MathF.PI / 2, .8f, "4a5090", "7aa0c0");
    }

    private void BuildHallway()
    {
        var (west, east, south, north) = (Hallway.Min.X, Hallway.Max.X, Hallway.Min.Z, Hallway.Max.Z);
        for (float z = south + LampsApart / 2; z < north; z += LampsApart)
        {
            var lamp = new Vector3(Hallway.Foot.X, Ceiling - .3f, z);
            clay.Lathe(lamp, 10, lampShade, (0, 0), (.17f, 0), (.08f, .16f), (.012f, .17f), (.012f, .3f));
            lamps.Add(new Lamp(lamp, new Vector3(.5f, .4f, .22f), 3));
            Picture(new(west, 1.3f, z), -MathF.PI / 2, .7f, "f0d8a0", "6a9a68");
            Picture(new(east, 1.3f, z + 1), MathF.PI / 2, .6f, "b8d8e8", "8a70a8");
        }
        clay.At(new(Hallway.Foot.X - .45f, 0, north - .03f), 0, 1, () => DoorLeaf(.9f, "4f8a80"));
        Wall(new(west, 0, south), new(west, 0, north));
        Wall(new(west, 0, north), new(east, 0, north));
        Wall(new(east, 0, north), new(east, 0, south));
        clay.Block(Hallway.Foot with { Y = Ceiling }, Hallway.Size with { Y = .1f }, white with { Glow = .3f });

        for (float z = south; z < north; z += 1)
        {
            Tile(Hallway.Foot.X - .28f, z, .56f, .008f, "b8583c");
            Tile(Hallway.Foot.X - .33f, z, .66f, .004f, "efdfb8");
            for (float x = west; x < east - .01f; x += RoomFloor.BoardWidth)
                Tile(x, z, RoomFloor.BoardWidth, 0, ((Paint)"c7915c").Times(clay.Dice(.9f, 1.04f)));
        }

        void Tile(float x, float z, float width, float y, Paint paint) =>
            clay.Quad(new(x, y, z), new(x + width, y, z), new(x + width, y, z + 1), new(x, y, z + 1), new(x, -1, z), paint);
    }

    /// <summary>Striped paper over painted boards, from its left end to its right as seen from inside.</summary>
    private void Wall(Vector3 from, Vector3 to)
    {
        var (way, length) = (to - from, Vector3.Distance(from, to));
        clay.At(
            from,
            MathF.Atan2(-way.Z, way.X),
            1,
            () =>
            {
                clay.Block(new(length / 2, 0, 0), new(length, .12f, .04f), white);
                clay.Block(new(length / 2, PanelHeight, 0), new(length, .05f, .05f), white);
                int stripes = (int)MathF.Round(length / .2f);
                for (int i = 0; i < stripes; i++)
                {
                    var (left, right) = (length * i / stripes, length * (i + 1) / stripes);
                    Upright(left, right, 0, PanelHeight, 0, i % 2 == 0 ? "9db894" : "95b08e");
                    Upright(left, right, PanelHeight, Ceiling, 0, i % 2 == 0 ? "f6e8c8" : "eedcb6");
                }
            }
        );
    }

    /// <summary>A flat face that looks south.</summary>
    private void Upright(float left, float right, float low, float high, float z, Paint paint) =>
        clay.Quad(new(left, low, z), new(right, low, z), new(right, high, z), new(left, high, z), new(left, low, z + 1), paint);

    private void BuildWindow() =>
        clay.At(
            Window.Foot,
            0,
            1,
            () =>
            {
                var (half, high) = (Window.Size.X / 2, Window.Size.Y);
                foreach (float x in (float[])[-half, 0, half])
                    clay.Block(new(x, 0, -.04f), new(x == 0 ? .04f : .08f, high, .06f), white);
                clay.At(new(0, high / 2, -.04f), 0, 1, () => clay.Block(default, new(half * 2, .035f, .05f), white));
                clay.Block(new(0, high, -.04f), new(half * 2 + .08f, .07f, .06f), white);
                clay.Block(new(0, -.05f, -.07f), new(half * 2 + .2f, .05f, .15f), white);
                clay.Rod(brass, 6, (new(-half - .36f, high + .16f, -.12f), .014f), (new(half + .36f, high + .16f, -.12f), .014f));
                foreach (int side in (int[])[-1, 1])
                    for (int fold = 0; fold < 4; fold++)
                        clay.Rod(
                            fold % 2 == 0 ? "e8b048" : "d89838",
                            6,
                            (new(side * (half + .28f - fold * .11f), high + .15f, -.12f), .055f),
                            (new(side * (half + .25f - fold * .05f), .3f, -.12f), .035f),
                            (new(side * (half + .27f - fold * .07f), -.2f, -.12f), .05f)
                        );

                View(half, high, Shining("b4e2fc"), Shining("9ccf78"), Shining("6fb45c"));
                foreach (var (x, y) in new[] { (-.42f, .86f), (-.27f, .9f), (.3f, .76f), (.42f, .73f) })
                    clay.Blob(new(x, y, -.012f), new(.14f, .05f, .002f), Shining("ffffff"), .05f);
                clay.Block(new(.33f, .14f, -.02f), new(.035f, .2f, .002f), Shining("8a6040"));
                clay.Blob(new(.33f, .41f, -.024f), new(.14f, .14f, .002f), Shining("4c9a50"));
            }
        );

    /// <summary>Sky and two rows of hills, flat: what the window and the pictures show.</summary>
    private void View(float half, float high, Paint sky, Paint far, Paint near)
    {
        const int Pieces = 12;
        Upright(-half, half, 0, high, -.008f, sky);
        for (int i = 0; i < Pieces; i++)
        {
            var (left, right) = (i * 2f / Pieces - 1, (i + 1) * 2f / Pieces - 1);
            Hill(far, -.012f, x => .34f + .08f * MathF.Sin(x * 3.4f + 3.5f));
            Hill(near, -.016f, x => .17f + .06f * MathF.Sin(x * 2.6f));

            void Hill(Paint paint, float z, Func<float, float> top) =>
                clay.Quad(
                    new(left * half, 0, z),
                    new(right * half, 0, z),
                    new(right * half, top(right) * high, z),
                    new(left * half, top(left) * high, z),
                    Vector3.UnitZ,
                    paint
                );
        }
    }

    private void Picture(Vector3 foot, float turn, float size, Paint sky, Paint hills) =>
        clay.At(
            foot,
            turn,
            size,
            () =>
            {
                clay.At(new(0, 0, -.03f), 0, 1, () => View(.36f, .5f, sky, hills.Times(1.2f), hills));
                clay.Blob(new(.17f, .36f, -.042f), new(.05f, .05f, .002f), "fff4c8", 0);
                clay.Block(new(0, -.05f, -.015f), new(.82f, .6f, .03f), darkWood);
            }
        );

    private void BuildDoor()
    {
        foreach (float x in (float[])[Hallway.Min.X, Hallway.Max.X])
            clay.Block(new(x, 0, Living.Max.Z + .04f), new(.1f, DoorHeight, .16f), white);
        clay.Block(new(Hallway.Foot.X, DoorHeight - .02f, Living.Max.Z + .04f), new(Hallway.Size.X + .14f, .11f, .17f), white);
        clay.At(new(Door.Foot.X, 0, Door.Max.Z), MathF.PI / 2, 1, () => DoorLeaf(Door.Size.Z, wood));
    }

    /// <summary>From its hinges along x.</summary>
    private void DoorLeaf(float width, Paint paint)
    {
        clay.Block(new(width / 2, 0, 0), new(width, DoorHeight - .03f, .04f), paint);
        foreach (float y in (float[])[.2f, 1.12f])
            clay.Block(new(width / 2, y, 0), new(width - .3f, .72f, .06f), paint.Times(.86f));
        clay.Blob(new(width - .08f, 1.02f, 0), new(.035f, .035f, .08f), brass, 0);
    }
}
