using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

public class RoomTests
{
    private static readonly Vector2 middle = new(.5f);

    [Test]
    public void APlaneIsFoundAfterHalfASecondInViewAndForgottenByAReset()
    {
        using var room = new SimulatedRoom();
        var (start, hits) = (room.Camera, new List<ArHit>());
        room.Look(new Vector2(0, 20));
        room.Update(1);
        room.DetectsPlanes = true;
        room.Update(.4f);
        room.Raycast(middle, hits);
        Assert.That(hits, Is.Empty);

        room.Update(.1f);
        room.Raycast(middle, hits);
        Assert.That(room.Planes, Is.EqualTo([RoomLayout.FloorPlane]), "the table is out of view");
        Assert.That(RoomLayout.Rug.Covers(hits.Single().Position));

        room.Reset();
        Assert.That((room.Planes.Count, room.Camera), Is.EqualTo((0, start)));
    }

    [TestCase(1.65f, .75f, -.75f, true, TestName = "The table is met, not the floor behind it")]
    [TestCase(-.25f, 0, .5f, true, TestName = "The rug is floor")]
    [TestCase(-.6f, 0, 2.5f, false, TestName = "Nothing is placed inside the sofa")]
    [TestCase(-3, 0, -1.5f, false, TestName = "Nothing is placed behind a wall")]
    public void RaysMeetOnlyWhatIsSeen(float x, float y, float z, bool isMet)
    {
        using var room = new SimulatedRoom { DetectsPlanes = true };
        var (aim, hits) = (CameraPose.Looking(room.Camera.Position, new(x, y, z)), new List<ArHit>());
        room.Look(new Vector2(aim.Yaw - room.Pose.Yaw, aim.Pitch - room.Pose.Pitch));
        room.Update(1);
        room.Raycast(middle, hits);
        Assert.That(
            hits.Select(hit => Vector3.Distance(hit.Position, new(x, y, z)) < .01f),
            Is.EqualTo(isMet ? [true] : Array.Empty<bool>())
        );
    }

    [Test]
    public void TheSofaStopsAWalkerAndTheHallwayLeadsFarAway()
    {
        using var room = new SimulatedRoom();
        room.Walk(new Vector2(0, 30));
        Assert.That(room.Camera.Position.Z, Is.InRange(1.6f, RoomLayout.Sofa.Min.Z));
        room.Walk(new Vector2(1.6f, 0));
        room.Walk(new Vector2(0, 30));
        Assert.That(room.Camera.Position.Z - RoomLayout.Living.Max.Z, Is.InRange(10.5f, RoomLayout.Hallway.Size.Z));
        room.Raise(-5);
        Assert.That(room.Camera.Position.Y, Is.EqualTo(.3f));
    }

    [TestCase(Weapon.Sword)]
    [TestCase(Weapon.Bow)]
    [TestCase(Weapon.Staff)]
    public void BlowsLandInTheRoomAndEverybodyReturnsEvenInTheMiddleOfOne(Weapon weapon)
    {
        var stage = TestStage.BeginFight();
        var (knight, wolf) = (TestStage.Knight, TestStage.Wolf);
        var before = (knight.Actor.Place, wolf.Actor.Place, wolf.Actor.Turn, stage.RestingCamera);
        stage.ShowInRoom(wolf, new Camera(new(3, 1.4f, 1), new(3, 0, 3)), new(3, 0, 3), -Vector3.UnitZ, scale: .5f);
        Assert.That(ScreenSpot.Of(stage.RestingCamera, 1, knight.Heart)!.Value.Y, Is.GreaterThan(.9f));

        var blow = stage.Attack(knight, wolf, weapon);
        TestStage.StepUntil(() => blow.HasLanded);
        stage.Hit(blow, 5);
        TestStage.StepUntil(() => blow.IsOver);
        blow = stage.Attack(wolf, knight, Weapon.None);
        TestStage.Step(.2f);
        stage.LeaveRoom();
        TestStage.StepUntil(() => blow.IsOver);
        TestStage.Step(2);
        Assert.That((knight.Actor.Place, wolf.Actor.Place, wolf.Actor.Turn, stage.RestingCamera), Is.EqualTo(before));
    }

    [Test]
    public void AScaredCompanionTurnsHisBackAgainAfterTheRoom()
    {
        var stage = TestStage.BeginFight();
        var companion = stage.Enter(TestStage.MakeReaper(), Role.Companion);
        companion.IsScared = true;
        float turn = companion.Actor.Turn;
        stage.ShowInRoom(TestStage.Wolf, new Camera(new(3, 1.4f, 1), new(3, 0, 3)), new(3, 0, 3), -Vector3.UnitZ, scale: .5f);
        stage.LeaveRoom();
        Assert.That(companion.Actor.Turn, Is.EqualTo(turn));
    }
}
