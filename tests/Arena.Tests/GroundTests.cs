using Vornhollow.Engine;

namespace Vornhollow.Arena.Tests;

public class GroundTests
{
    /// <summary>Beside the part that is kept for a camera, the painting would end in streaks.</summary>
    [TestCase(0, 1.5f)]
    [TestCase(27, 1.5f)]
    [TestCase(135, 3)]
    [TestCase(250, .6f)]
    public void ACameraSeesNothingBesideItsPartOfTheGround(float heading, float height)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        var position = new Vector3(-2 * sin, height, -2 * cos);
        var camera = new Camera(position, position + new Vector3(sin, -.2f, cos), ViewAngle: .66f);
        var part = Ground.SeenBy(camera, .84f);

        var seen =
            from x in Enumerable.Range(0, Ground.Texels / 16)
            from y in Enumerable.Range(0, Ground.Texels / 16)
            let spot = new Vector2(x + .5f, y + .5f) * 16
            let place = (spot / Ground.Texels * 2 - Vector2.One) * new Vector2(1, -1) * Ground.Reach
            let corner = Vector4.Transform(new Vector3(place.X, 0, place.Y), camera.ViewProjection(.84f))
            where corner.W > 0 && MathF.Abs(corner.X) < corner.W && MathF.Abs(corner.Y) < corner.W
            select spot;
        Assert.That(seen.Count(), Is.GreaterThan(100));
        Assert.That(seen.Where(spot => !part.Contains((int)spot.X, (int)spot.Y)), Is.Empty);
        Assert.That(part.Width * part.Height, Is.LessThan(Ground.Texels * Ground.Texels * .8f));
    }
}
