namespace Vornhollow.Arena;

/// <summary>Before the palisade of a settlement. Whoever fights next waits on one of the two towers.</summary>
sealed class Gate : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Embers : Drift.Leaves;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day.Warmer("ffe8b8", "fff0d0", "7cc0e4", "dce4c8");

    public override Ground Paint(bool isNight) =>
        Grass(23)
            .Patch("c4a274", "94a252", new(1.6f, -4), new(1.7f, 8), -.42f, .05f)
            .Patch("c4a274", "94a252", new(.05f, .7f), new(2.2f, 1.6f), .4f)
            .Spots("dcc096", 40, .08f, .3f, .5f, within: 2.4f)
            .Spots("94785a", 60, .03f, .1f, .6f, 0, within: 4);

    public override void Build(StageSet set)
    {
        foreach (
            var (across, away, turn) in ((float, float, float)[])
                [(-1.1f, 18, .75f), (-.55f, 18.6f, .55f), (.62f, 18.4f, .35f), (1.15f, 17.6f, .1f)]
        )
            set.Put(Buildings.Palisade("a87c50"), across, away, 1.1f, turn);
        foreach (var (across, away) in ((float, float)[])[(-.6f, 16.6f), (.78f, 16.2f)])
        {
            var foot = set.Spot(across, away);
            set.Put(Buildings.Watchtower("b8503c"), foot, 1, .45f);
            set.Towers.Add(foot + new Vector3(0, 1.9f, 0));
        }
        set.Put(Portal, .06f, 18, 1.05f, .45f);
        set.Put(Buildings.House("ecd8b4", "a85a48", set.IsNight), .3f, 25, 1.4f, .4f);
        set.Put(Buildings.House("f2e4c8", "8a6a50", set.IsNight), -.5f, 26, 1.4f, .3f);
        set.Put(Buildings.Banner("b83a3c", "ffd060"), -.86f, 8.3f, .95f, .45f);
        set.Put(Buildings.Banner("b83a3c", "ffd060"), .8f, 9.4f, .95f, .45f);
        foreach (var (across, away) in ((float, float)[])[(-.4f, 10.8f), (.48f, 10.6f)])
        {
            set.Put(Buildings.Torch, across, away);
            set.Burn(set.Spot(across, away) + new Vector3(0, 1.28f, 0), .13f);
        }
        set.Put(Buildings.Crate, .98f, 7, .9f, .3f);
        set.Put(Buildings.Barrel, -.98f, 6.9f);
        set.Scatter(Plants.Grass, 80, 2.1f, 11);
        Backdrops.Mountains(set, "a8bcae", null, .8f);
        Backdrops.Clouds(set);
        set.Flank(Plants.LeafTree("6aa848", "94653f"), 4, 1, 1.4f);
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
