namespace Vornhollow.Arena;

/// <summary>Before the palisade of a settlement.</summary>
sealed class Gate(Region region) : Stronghold(region)
{
    public override void Build(StageSet set)
    {
        PutPalisade(set);
        PutTowers(set, "b8503c");
        set.Put(Portal, .06f, 18, 1.05f, -.1f);
        set.Put(Buildings.House("ecd8b4", Snow ?? "a85a48", set.IsNight), .3f, 25, 1.4f, .4f);
        set.Put(Buildings.House("f2e4c8", Snow ?? "8a6a50", set.IsNight), -.5f, 26, 1.4f, .3f);

        foreach (var (across, away) in ((float, float)[])[(-.86f, 8.6f), (.95f, 9)])
        {
            set.Put(Buildings.Torch, across, away);
            set.Burn(set.Spot(across, away) + new Vector3(0, 1.28f, 0), .13f);
        }
        set.Put(Buildings.Crate, .98f, 7, .9f, .3f);
        set.Put(Buildings.Barrel, -.98f, 6.9f);
        PutLand(set);
    }

    /// <summary>From both posts of the gate, in a bow round the fighters, as far as a wide window sees.</summary>
    private void PutPalisade(StageSet set)
    {
        const float Gate = 1.3f,
            Length = 3.2f,
            Bow = 40;
        const int InUprightWindow = 2,
            InWideWindow = 6;
        var palisade = Buildings.Palisade(Wood, Snow);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < InWideWindow; i++)
            {
                Vector3 begin = End(i),
                    end = End(i + 1),
                    left = (begin - end) * side;
                var clay = i < InUprightWindow ? set.Clay : set.Wings;
                clay.At((begin + end) / 2, MathF.Atan2(-left.Z, left.X), 1.1f, () => palisade(clay));

                Vector3 End(int number)
                {
                    var (sin, cos) = MathF.SinCos((.3f + side * (Gate + number * Length)) / Bow);
                    float away = 18.3f - Bow * (1 - cos);
                    return set.Spot(Bow * sin / (away * CameraPose.HalfWidth), away);
                }
            }
    }

    private static void Portal(Clay clay)
    {
        foreach (float x in (float[])[-1, 1])
            clay.Block(new(x, -.2f, 0), new(.4f, 3, .4f), "7c5436");
        clay.Block(new(0, 2.4f, 0), new(2.9f, .36f, .46f), "8a6040");
        clay.Block(new(0, 2.76f, 0), new(1.1f, .5f, .3f), "94683f", .8f);
        for (int i = 0; i < 6; i++)
            clay.Block(new((i - 2.5f) * .27f, -.2f, -.05f), new(.25f, 2.5f, .12f), ((Paint)"9c7048").Times(clay.Dice(.86f, 1.06f)));
        foreach (float y in (float[])[.5f, 1.7f])
            clay.Block(new(0, y, .04f), new(1.7f, .12f, .08f), "55505c");
    }
}
