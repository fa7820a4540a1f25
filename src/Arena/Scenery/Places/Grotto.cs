namespace Vornhollow.Arena;

/// <summary>A cave of the upper world: brown rock, moss and ferns under a hole in the roof, and the fire of whoever lives here.</summary>
sealed class Grotto : Place
{
    public override bool HasNight => false;

    public override Drift Air(bool isNight) => Drift.Fireflies;

    public override Light Light(bool isNight) =>
        new(
            Vector3.Normalize(new(-.25f, 1, .3f)),
            Hex("fff0c8") * .62f,
            Hex("c0d4d8") * .68f,
            Hex("6c6450") * .5f,
            Hex("28484c"),
            Hex("346064"),
            Hex("14282e"),
            new(.02f, .08f, .08f, .08f)
        )
        {
            HazeDistance = 14,
        };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("7c7464"), 31)
            .Spots("8c8470", 60, .3f, 1.3f, .5f)
            .Spots("5c7c48", 70, .2f, .9f, .55f)
            .Patch("c8b890", "6c8c4c", new(.05f, .6f), new(2, 1.9f), .3f, .15f)
            .Spots("e4d8a8", 24, .1f, .45f, .45f, within: 1.6f)
            .Spots("54503f", 90, .02f, .07f, .7f, 0)
            .Strokes("8cb45c", 500, .08f, .012f);

    public override void Build(StageSet set)
    {
        const string Rock = "948873",
            Moss = "6fa04c";
        set.Put(Stones.Cliff(Rock, Moss), -1.15f, 11.5f, 1.5f, .5f);
        set.Put(Stones.Cliff(Rock, Moss), 1.2f, 11.5f, 1.5f, -.4f);
        set.Put(Stones.Cliff("847a68"), -.55f, 18, 2.3f, .4f);
        set.Put(Stones.Cliff("847a68"), .65f, 19, 2.4f, .2f);
        set.Put(Stones.Spike("a89c84"), -1, 7.6f, 1.1f);
        set.Put(Stones.Spike("a89c84"), .15f, 13.5f, 1.2f);
        set.Put(Stones.Spike("a89c84"), 1.05f, 8.4f, .9f);
        set.Put(Stones.Rock(Rock, Moss), -.5f, 10.5f, 1.1f);
        set.Put(Buildings.Campfire, .5f, 9.6f);
        set.Burn(set.Spot(.5f, 9.6f) + new Vector3(0, .26f, 0), .2f, reach: 3.8f);
        set.Scatter(Plants.Fern, 18, 2.1f, 11, .7f, 1.2f);
        set.Scatter(Plants.Mushroom("e8783c"), 10, 2, 10, .5f, 1);
        set.Scatter(Stones.Rock(Rock, Moss), 16, 2, 12, .12f, .4f);
        foreach (var (across, away) in ((float, float)[])[(-.6f, 11), (-.2f, 15), (.35f, 13), (.8f, 11)])
            set.Hang("847a68", across, away, 1.2f);
        Frames.Teeth(set, "4c4c40");
        set.Flank(Stones.Rock(Rock, Moss), 5, .9f, 1.8f);
        set.Flank(Stones.Spike("a89c84"), 4, .8f, 1.5f);
        set.Enclose("847a68");
    }
}
