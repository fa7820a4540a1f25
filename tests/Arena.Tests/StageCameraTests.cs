namespace Vornhollow.Arena.Tests;

public class StageCameraTests
{
    [Test]
    public void ThePictureEndsExactlyWhereItBegan()
    {
        var camera = new StageCamera();
        var before = camera.Camera;
        camera.Shake(.5f);
        camera.Push(Vector3.UnitX);
        camera.Update(.1f);
        Assert.That(camera.Camera, Is.Not.EqualTo(before));
        camera.Shake(.25f);
        for (int i = 0; i < 30; i++)
            camera.Update(1 / 60f);
        Assert.That(camera.Camera, Is.EqualTo(before));
    }
}
