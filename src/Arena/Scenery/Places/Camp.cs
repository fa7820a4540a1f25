namespace Vornhollow.Arena;

/// <summary>The tents of a guild round their fire.</summary>
sealed class Camp(Region region) : Stronghold(region)
{
    private const string Cloth = "f4e6c8",
        Colour = "3f62c0";

    public override void Build(StageSet set)
    {
        PutTowers(set, Colour);
        set.Put(Buildings.Tent(Cloth, Colour), .04f, 19, 1.45f, .2f);
        set.Put(Buildings.Tent(Cloth, "c8503c"), -.5f, 21, 1.25f);
        set.Put(Buildings.Tent(Cloth, "4a9858"), .55f, 21.5f, 1.25f);
        foreach (float across in (float[])[-1.3f, 1.35f])
        {
            set.Put(Buildings.Tent(Cloth, Colour), across, 9.8f, .8f);
            set.Put(Buildings.Palisade(Wood, Snow), across * .85f, 18, .8f, .45f);
        }

        set.Put(Buildings.Campfire, -.56f, 8, 1.1f);
        set.Burn(set.Spot(-.56f, 8) + new Vector3(0, .28f, 0), .2f, reach: 3.8f);
        set.Put(Buildings.Fence(Wood), .72f, 9.6f, .9f, .2f);
        set.Put(Buildings.Crate, .98f, 7, .9f, .3f);
        set.Put(Buildings.Barrel, .84f, 7.7f);
        PutLand(set);
    }
}
