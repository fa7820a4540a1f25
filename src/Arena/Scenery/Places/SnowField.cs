namespace Vornhollow.Arena;

sealed class SnowField : Place
{
    public override Drift Air(bool isNight) => Drift.Snow;

    public override Light Light(bool isNight) =>
        isNight
            ? Skies.Night with
            {
                SkyLow = Hex("6a90c8"),
                Haze = Hex("4a6aa8"),
            }
            : Skies.Day with
            {
                SunColour = Hex("fff0d8") * .5f,
                SkyColour = Hex("b8d0f8") * .6f,
                GroundColour = Hex("d4e4fa") * .56f,
                Haze = Hex("d4e6f4"),
                SkyLow = Hex("eef6fa"),
                SkyHigh = Hex("8ec4ea"),
            };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("eef4fb"), 7)
            .Spots("d8e6f6", 70, .3f, 1.4f, .6f)
            .Spots("ffffff", 50, .2f, 1, .7f)
            .Patch("d6dde8", "c4d2e6", new(.05f, .7f), new(1.9f, 1.45f), .7f)
            .Spots("c0cbdc", 50, .05f, .13f, .55f, .1f, within: 1.8f)
            .Spots("b8a890", 12, .1f, .3f, .35f, within: 1.5f);

    public override void Build(StageSet set)
    {
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [
                    (-.98f, 8, 1.1f),
                    (1.02f, 9.5f, 1.2f),
                    (-.55f, 12, 1.15f),
                    (.5f, 13, 1.25f),
                    (-.1f, 17, 1.3f),
                    (.95f, 16, 1.4f),
                    (-.95f, 16, 1.4f),
                ]
        )
            set.Put(Plants.Pine("4a8070", "f4f9ff"), across, away, size);
        set.Put(Plants.BareTree("7a6a68"), .62f, 9.2f, .95f, .4f);
        set.Put(Stones.Rock("8e98ac", "f4f9ff"), -.92f, 6.5f, .5f);
        set.Put(Stones.Rock("98a2b4", "f4f9ff"), .98f, 6.9f, .55f);
        set.Scatter(
            clay => clay.Blob(new(0, -.02f, 0), new(.3f, .13f, .26f), new Paint(Hex("f8fbff"), set.IsNight ? .3f : .5f), .1f, 4),
            30,
            2,
            12,
            .6f,
            1.6f
        );
        set.Scatter(Plants.Tuft("b8b088", .2f), 22, 2, 9);
        Backdrops.Mountains(set, "9cb4d4", "f6faff");
        set.Campfire(-.66f, 7.5f);
        Frames.Teeth(set, "d8ecfc", .6f);
        set.Flank(Plants.Pine("4a8070", "f4f9ff"), 6, 1, 1.5f);
        set.Flank(Stones.Rock("8e98ac", "f4f9ff"), 3, .4f, .7f);
    }
}
