namespace Vornhollow.Engine.Tests;

public class RecentlyUsedTests
{
    [Test]
    public void WhatWasNotAskedForTheLongestGoesFirst()
    {
        List<string> gone = [];
        var kept = new RecentlyUsed<int, string>(10, gone.Add);
        kept.Add(1, "one", 4);
        kept.Add(2, "two", 4);
        kept.TryGet(1, out _);
        kept.Add(3, "three", 4);
        Assert.That(gone, Is.EqualTo(new[] { "two" }));
        Assert.That(kept.TryGet(2, out _), Is.False);

        kept.Add(4, "larger than all room", 30);
        Assert.That(kept.Values, Is.EqualTo(new[] { "larger than all room" }));
        Assert.That(kept.Size, Is.EqualTo(30));

        kept.Clear();
        Assert.That(gone, Is.EqualTo(new[] { "two", "one", "three", "larger than all room" }));
    }
}
