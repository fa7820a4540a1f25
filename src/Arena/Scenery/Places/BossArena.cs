namespace Vornhollow.Arena;

/// <summary>A paved ring among broken columns, so high up or so deep down that clouds drift by behind the boss.</summary>
sealed class BossArena(bool isUnderworld) : Place
{
    private const float Radius = 4.6f;

    public override bool HasNight => !isUnderworld;

    public override Drift Air(bool isNight) => isUnderworld ? Drift.Embers : Drift.Dust;

    public override Light Light(bool isNight) =>
        isUnderworld ? new LavaBridge().Light(isNight) with { SunColour = Hex("ffc8a0") * .55f, Clouds = new(.16f, .06f, .16f, .85f) }
        : isNight ? Skies.Night with { Clouds = new(.5f, .56f, .8f, .7f) }
        : Skies.Day.Warmer("ffe4b0", "ffd9a0", "4f8fd0", "e8d4c0") with { Clouds = new(1, .97f, .93f, .92f) };

    private string Stone => isUnderworld ? "8c7884" : "c4b8a4";

    public override Ground Paint(bool isNight) =>
        (isUnderworld ? new Ground(Hex("5c4650"), 29).Spots("ff8a3c", 40, .02f, .08f, .8f, .3f) : Grass(29))
            .Patch(isUnderworld ? "4a343e" : "8c8068", isUnderworld ? "c8502c" : "94a252", new(0, 1), new(Radius + 1, Radius + 2), 0, .04f)
            .Slabs(Stone, isUnderworld ? "4a343e" : "8c8068", .7f, within: Radius + 1.4f, skip: .04f)
            .Spots(isUnderworld ? "5c4650" : "8ca05a", 40, .08f, .4f, .3f);

    public override void Build(StageSet set)
    {
        for (int i = -4; i <= 4; i++)
        {
            if (i == 0)
                continue;
            var (sin, cos) = MathF.SinCos(i * .36f - .13f);
            var foot = new Vector3(-sin * Radius, 0, -cos * Radius);
            set.Put(Stones.Column(Stone, isBroken: i is -1 or 2 or -4), foot with { Y = set.Ground.Height(foot.X, foot.Z) }, 1.15f);
        }
        foreach (float across in (float[])[-.92f, .92f])
        {
            set.Put(Buildings.Brazier, across, 10, 1.2f);
            set.Burn(set.Spot(across, 10) + new Vector3(0, 1.02f, 0), .24f, reach: 3.6f);
        }
        if (isUnderworld)
        {
            foreach (
                var (across, away, size) in ((float, float, float)[])[(-1, 22, 3.4f), (1.05f, 23, 3.8f), (-.5f, 30, 3.6f), (.45f, 31, 3.2f)]
            )
                set.Put(Stones.Spike("6c4450"), across, away, size);
            set.Flank(Stones.Spike("6c4450"), 4, 1.2f, 2.2f);
            return;
        }
        Backdrops.Mountains(set, "a0a8c4", "f6faff", .8f);
        set.Flank(Stones.Rock("a8a094"), 4, .5f, 1.1f);
    }
}
