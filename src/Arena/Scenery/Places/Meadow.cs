namespace Vornhollow.Arena;

sealed class Meadow : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Fireflies : Drift.Petals;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day;

    public override Ground Paint(bool isNight) =>
        Grass(3)
            .Patch("e2c68e", "8aa84c", new(.05f, .7f), new(1.9f, 1.45f), .7f)
            .Spots("f0dcae", 24, .1f, .45f, .5f, within: 1.6f)
            .Spots("cba971", 14, .06f, .2f, .4f, within: 1.6f);

    public override void Build(StageSet set)
    {
        set.Scatter(Plants.Grass, 150, 1.9f, 15);
        set.Scatter(Plants.Flower("fbf8ea"), 26, 1.95f, 9);
        set.Scatter(Plants.Flower("ffc23c"), 22, 1.95f, 9);
        set.Scatter(Plants.Flower("f2708c"), 16, 1.95f, 9);
        set.Put(Plants.LeafTree("7cb83e", "94653f"), -.98f, 9.5f, 1.25f);
        set.Put(Plants.LeafTree("96c83e", "94653f"), .9f, 12, 1.35f);
        set.Put(Plants.LeafTree("6aac44", "94653f"), .08f, 17, 1.5f);
        set.Put(Plants.Bush("78b044"), 1, 7.6f, .9f);
        set.Put(Plants.Bush("88bc48"), -.5f, 12, 1.1f);
        set.Put(Stones.Rock("c4beb0", "8ab54c"), -.92f, 6.6f, .5f);
        set.Put(Buildings.Fence("b08860"), .42f, 10, 1, .35f);
        Backdrops.Hills(set, "8fc060", "a8d4c0");
        Backdrops.Clouds(set);
        set.Campfire(-.78f, 7.3f);
        Frames.Twigs(set, "7fb83e", "7a5638");
        set.Flank(Plants.LeafTree("7cb83e", "94653f"), 3, 1, 1.35f);
        set.Flank(Plants.Bush("88bc48"), 4, .7f, 1.1f);
        set.Flank(Stones.Rock("c4beb0", "8ab54c"), 2, .3f, .6f);
    }
}
