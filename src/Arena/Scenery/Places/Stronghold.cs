namespace Vornhollow.Arena;

enum Region
{
    Green,
    Snow,
    Desert,
}

/// <summary>A guarded place in one of the regions. Whoever fights next waits on one of its two towers.</summary>
abstract class Stronghold(Region region) : Place
{
    /// <summary>What lies on top of things.</summary>
    protected string? Snow => region == Region.Snow ? "f4f9ff" : null;

    protected string Wood =>
        region switch
        {
            Region.Snow => "8a7060",
            Region.Desert => "c89a62",
            _ => "a87c50",
        };

    public override Drift Air(bool isNight) =>
        region switch
        {
            Region.Snow => Drift.Snow,
            _ when isNight => Drift.Embers,
            Region.Desert => Drift.Dust,
            _ => Drift.Leaves,
        };

    public override Light Light(bool isNight) =>
        region switch
        {
            Region.Snow => new SnowField().Light(isNight),
            Region.Desert => new Oasis().Light(isNight),
            _ => isNight ? Skies.Night : Skies.Day.Warmer("ffe8b8", "fff0d0", "7cc0e4", "dce4c8"),
        };

    public override Ground Paint(bool isNight)
    {
        var (land, road, rim, stones) = region switch
        {
            Region.Snow => (new Ground(Hex("eef4fb"), 7).Spots("d8e6f6", 70, .3f, 1.4f, .6f), "cfd2da", "c4d2e6", "a8a0a0"),
            Region.Desert => (new Ground(Hex("f0cc8c"), 13).Strokes("fcecc4", 420, .7f, .03f, .45f, .9f), "d8a86c", "e4bc7c", "b08450"),
            _ => (Grass(23), "c4a274", "94a252", "94785a"),
        };
        return land.Patch(road, rim, new(1.6f, -4), new(1.7f, 8), -.42f, .05f)
            .Patch(road, rim, new(.05f, .7f), new(2.2f, 1.6f), .4f)
            .Spots(Snow ?? "dcc096", 40, .08f, .3f, .5f, within: 2.4f)
            .Spots(stones, 60, .03f, .1f, .6f, 0, within: 4);
    }

    /// <summary>Low enough for those who wait to be seen whole, below the buttons.</summary>
    protected void PutTowers(StageSet set, string cloth)
    {
        foreach (var (across, away) in ((float, float)[])[(-.6f, 14.4f), (.72f, 14.2f)])
        {
            var foot = set.Spot(across, away);
            set.Put(Buildings.Watchtower(cloth, Snow), foot, 1, .45f);
            set.Towers.Add(foot + new Vector3(0, Buildings.TowerHeight, 0));
        }
        set.Flank(Buildings.Banner(cloth, "ffd060"), 1, .9f, 1);
    }

    /// <summary>What grows on the ground and what stands on the horizon.</summary>
    protected void PutLand(StageSet set)
    {
        Backdrops.Clouds(set);
        switch (region)
        {
            case Region.Snow:
                set.Scatter(Plants.Tuft("b8b088", .2f), 22, 2.1f, 9);
                Backdrops.Mountains(set, "9cb4d4", "f6faff", .9f);
                set.Flank(Plants.Pine("4a8070", Snow), 5, 1, 1.5f);
                break;
            case Region.Desert:
                set.Scatter(Plants.Tuft("a0a848", .2f), 26, 2.1f, 9);
                Backdrops.Mesas(set, "d08c5c", "e4a870");
                set.Flank(Plants.Palm, 3, 1, 1.3f);
                break;
            default:
                set.Scatter(Plants.Grass, 80, 2.1f, 11);
                Backdrops.Mountains(set, "a8bcae", null, .8f);
                set.Flank(Plants.LeafTree("6aa848", "94653f"), 4, 1, 1.4f);
                break;
        }
    }
}
