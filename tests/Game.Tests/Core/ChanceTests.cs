namespace Vornhollow.Game.Tests;

public class ChanceTests
{
    [Test]
    public void TheTwisterGivesThePublishedSequence()
    {
        var random = new MTRandom(5489);
        Assert.That(random.Int63(), Is.EqualTo(14514284786278117030));
        for (int i = 2; i < 10_000; i++)
            random.Int63();
        Assert.That(random.Int63(), Is.EqualTo(9981545732273789042));
    }

    [Test]
    public void MakingAGeneratorStartsTheSequenceAnewForAll()
    {
        ulong firstOfTwo = new MTRandom(2).Int63();
        var earlier = new MTRandom(1);
        _ = new MTRandom(2);
        Assert.That(earlier.Int63(), Is.EqualTo(firstOfTwo));
    }

    [Test]
    public void RangesAreTakenOfTheWholeUnsignedWord()
    {
        // The first word of this seed, 14514284786278117030, has its top bit set.
        Assert.That(new MTRandom(5489).Next(10, 110), Is.EqualTo(40));
        Assert.That(new MTRandom(5489).Next(.5f, 1.5f), Is.EqualTo(.53f));
        Assert.Throws<OverflowException>(() => new MTRandom(5489).Next(0));
        Assert.Throws<OverflowException>(() => _ = new MTRandom(-1));
    }

    [Test]
    public void AWeightedPickWalksTheEntriesInTheirOrder()
    {
        var weights = new Dictionary<string, int>
        {
            ["A"] = 1,
            ["B"] = 0,
            ["C"] = 3,
        };
        for (int seed = 0; seed < 40; seed++)
            Assert.That(CSUtils.GetRandomItem(weights, seed), Is.EqualTo(new MTRandom(seed).Next(4) == 0 ? "A" : "C"));
        Assert.That(CSUtils.GetRandomItem(new Dictionary<string, int> { ["A"] = 0, ["B"] = 0 }, 7), Is.EqualTo("A"));
        Assert.That(CSUtils.GetRandomItem(new Dictionary<string, int>()), Is.Null);
    }

    [Test]
    public void ShufflingSwapsFromTheEnd()
    {
        // The first two words are 14514284786278117030 and 4620546740167642908: 1 of three, then 0 of two.
        Assert.That(new List<char> { 'a', 'b', 'c' }.Shuffle(new MTRandom(5489)), Is.EqualTo("cab"));
    }
}
