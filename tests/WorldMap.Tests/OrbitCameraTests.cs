namespace Vornhollow.WorldMap.Tests;

public class OrbitCameraTests
{
    private const float HeroHeight = 8;

    [TestCase(600, 900)]
    [TestCase(900, 900)]
    [TestCase(1280, 800)]
    [TestCase(1600, 900)]
    [TestCase(2560, 1080)]
    public void WhateverTheWindowTheHeroKeepsHisSizeAndNothingLeansOutward(float width, float height)
    {
        var (upright, camera) = (LookThrough(450, 975), LookThrough(width, height));
        var (foot, head) = (camera.ToScreen(default)!.Value, camera.ToScreen(Vector3.UnitY * HeroHeight)!.Value);
        var (usualFoot, usualHead) = (upright.ToScreen(default)!.Value, upright.ToScreen(Vector3.UnitY * HeroHeight)!.Value);
        Assert.That(foot.Y / height, Is.EqualTo(usualFoot.Y / 975).Within(.005), "he stands as high in the picture");
        Assert.That((foot.Y - head.Y) / height, Is.EqualTo((usualFoot.Y - usualHead.Y) / 975).Within(.003), "his height");
        Assert.That(
            camera.PixelsPerMetreAt(default) / height,
            Is.EqualTo(upright.PixelsPerMetreAt(default) / 975).Within(.0001),
            "his width"
        );

        foreach (float row in (float[])[.5f, .7f, .95f])
        {
            var pixel = new Vector2(width * .97f, height * row);
            var place = camera.GroundAt(pixel)!.Value;
            Assert.That(Vector2.Distance(camera.ToScreen(place)!.Value, pixel), Is.LessThan(.5), "a tap finds the ground under it");
            var post = camera.ToScreen(place + Vector3.UnitY * HeroHeight)!.Value - pixel;
            Assert.That(float.RadiansToDegrees(MathF.Atan2(post.X, -post.Y)), Is.InRange(0, 38), $"how far a post leans in row {row}");
        }
        Assert.That(camera.GroundAt(new(width / 2, height * .1f)), Is.Null, "there is sky above the land");
        Assert.That(camera.GroundAt(new(width / 2, height * .3f)), Is.Not.Null, "and land as far as ever");
    }

    private static OrbitCamera LookThrough(float width, float height)
    {
        var camera = new OrbitCamera { Screen = new(width, height) };
        camera.Follow(default);
        return camera;
    }
}
