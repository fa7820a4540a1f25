using SkiaSharp;

namespace Vornhollow.Game.Tests;

public class SpriteTests
{
    [Test]
    public void ASlowPictureNeitherOverwritesANewerOneNorReachesAReleasedImage()
    {
        var ready = new Dictionary<string, SKImage>();
        var shelf = new SpriteShelf();
        shelf.AddSource("Test/", name => ready.GetValueOrDefault(name));
        Image reused = new(),
            released = new();
        shelf.Show("Test/slow", reused);
        shelf.Show("Test/slow", released);
        shelf.Show("Test/quick", reused);
        shelf.Release(released);

        foreach (string name in (string[])["quick", "slow"])
        {
            ready[name] = SKImage.Create(new SKImageInfo(1, 1));
            shelf.Update();
        }
        Assert.That((reused.Picture, released.Picture), Is.EqualTo((ready["quick"], (SKImage?)null)));
    }

    [Test]
    public void TidyingUpKeepsWhatWasShownLastAndGetsTheRestAnew()
    {
        var shelf = new SpriteShelf();
        shelf.AddSource("Test/", _ => SKImage.Create(new SKImageInfo(1024, 512)));
        var (old, last) = (shelf.Get("Test/old"), shelf.Get("Test/last"));
        shelf.Get("Test/last but one");
        shelf.Get("Test/last");
        shelf.TidyUp();
        Assert.That(shelf.Get("Test/last"), Is.SameAs(last));
        Assert.That(shelf.Get("Test/old"), Is.Not.SameAs(old).And.Not.Null);
    }

    [TestCase("Nowhere/thing")]
    [TestCase("Icons/no-such-symbol gold gold")]
    public void WhatDoesNotExistShowsThePlaceholder(string path) =>
        Assert.That(new SpriteShelf().Get(path), Is.SameAs(SpriteShelf.Missing));
}
