namespace Vornhollow.Arena.Tests;

public class PlaceTests
{
    [Test]
    public void NobodyStandsInATree([Values] StagePlace kind, [Values] bool isGroup)
    {
        var pose =
            isGroup ? CameraPose.Group
            : kind is StagePlace.Summit or StagePlace.Abyss ? CameraPose.Boss
            : CameraPose.Duel;
        var plan = new SceneryPlan(kind, isNight: true, pose);
        foreach (
            var (role, index) in ((Role, int)[])[(Role.Hero, 0), (Role.Companion, 0), (Role.Opponent, 0), (Role.Opponent, isGroup ? 1 : 0)]
        )
        {
            var place = Standing.Find(role, index, pose);
            var near = plan.Pieces.Where(corner =>
                corner.Place.Y is > .2f and < 1.2f && Vector2.Distance(new(corner.Place.X, corner.Place.Z), new(place.X, place.Z)) < .4f
            );
            Assert.That(near, Is.Empty, $"{role} {index}");
        }
    }

    [Test]
    public void NoTreeGrowsThroughAHouseAtTheSideOfAWideWindow()
    {
        const float Yard = 3;
        using var ground = new Ground(default, seed: 1);
        var set = new StageSet(CameraPose.Duel, ground, Skies.Day, isNight: false, seed: 1);
        List<Vector3> houses = [],
            trees = [];
        set.Flank(clay => houses.Add(clay.Frame.Translation), 1, 1, 1, Yard);
        set.Flank(clay => trees.Add(clay.Frame.Translation), 50, 1, 1);
        Assert.That((houses.Count, trees.Count), Is.EqualTo((2, 100)));
        Assert.That(trees.Min(tree => houses.Min(house => Vector3.Distance(house, tree))), Is.GreaterThanOrEqualTo(Yard));
    }

    [Test]
    public void RailsAndWallsEndOutsideOfAWideWindow(
        [Values(StagePlace.Ship, StagePlace.LavaBridge)] StagePlace kind,
        [Values(-1, 1)] int side,
        [Values] bool isGroup
    )
    {
        var pose = isGroup ? CameraPose.Group : CameraPose.Duel;
        var plan = new SceneryPlan(kind, isNight: false, pose);
        var end = plan.Pieces.Select(corner => corner.Place).Where(place => place.Y > .3f && place.X * side > 0).MaxBy(place => place.Z);
        var seen = Vector4.Transform(new Vector4(end, 1), pose.Camera.ViewProjection(16 / 9f));
        Assert.That(MathF.Max(MathF.Abs(seen.X), MathF.Abs(seen.Y)), Is.GreaterThan(seen.W));
    }

    [Test]
    public void ThePalisadeOfASettlementHasNoGapInAWideWindow(
        [Values(StagePlace.Gate, StagePlace.SnowGate, StagePlace.DesertGate)] StagePlace kind,
        [Values] bool isGroup
    )
    {
        var pose = isGroup ? CameraPose.Group : CameraPose.Duel;
        var ahead = Vector3.Normalize(pose.Forward with { Y = 0 });
        // Behind the trees, and before the houses.
        var wall = new SceneryPlan(kind, isNight: false, pose)
            .Pieces.Select(corner => corner.Place)
            .Where(place => Vector3.Dot(place - pose.Position, ahead) is > 14.3f and < 19);
        var across = wall.Select(place => Vector4.Transform(new Vector4(place, 1), pose.Camera.ViewProjection(16 / 9f)))
            .Select(seen => Math.Clamp(seen.X / seen.W, -1, 1))
            .Concat([-1, 1])
            .Order()
            .ToList();
        Assert.That(across.Zip(across.Skip(1), (one, next) => next - one).Max(), Is.LessThan(.03));
    }

    /// <summary>A wide window shows the wall on both sides down to its lower edge.</summary>
    [Test]
    public void TheBridgesWallHasNoGapBesideTheFighters()
    {
        var bridge = new SceneryPlan(StagePlace.LavaBridge, isNight: false, CameraPose.Duel);
        var wall = bridge.Pieces.Select(corner => corner.Place).Where(place => place is { Y: > .2f and < 1, Z: > 0 and < 6 });
        var sides = wall.Where(place => MathF.Abs(place.X) is > 1 and < 3.5f).CountBy(place => place.X > 0).ToList();
        Assert.That(sides[0].Value, Is.EqualTo(sides[1].Value));
    }

    /// <summary>The fight looks down, but the camera comes down to the winner.</summary>
    [Test]
    public void ACaveHasARoof([Values(StagePlace.Grotto, StagePlace.Cavern)] StagePlace kind, [Values(7, 10)] int away)
    {
        var plan = new SceneryPlan(kind, isNight: false, CameraPose.Duel);
        var overhead = plan.Pose.Stand(0, away) with { Y = 6 };
        Assert.That(plan.Pieces[..plan.Upright.Count].Min(corner => Vector3.Distance(corner.Place, overhead)), Is.LessThan(2.5f));
    }

    [Test]
    public void EveryFlameBurnsOnSomething([Values] StagePlace kind)
    {
        const float Near = .2f;
        var plan = new SceneryPlan(kind, isNight: true, CameraPose.Duel);
        var floating = plan.Flames.Where(flame => !plan.Pieces.Any(corner => Vector3.Distance(corner.Place, flame.Place) < Near));
        Assert.That(floating, Is.Empty);
    }

    /// <summary>The planks in the shadow of the rail, where the torches stand, once were as red as blood.</summary>
    [Test]
    public void TorchlightLeavesADeckBrown()
    {
        var ship = new SceneryPlan(StagePlace.Ship, isNight: true, CameraPose.Duel);
        int red = ship.Painting.Chunk(4).Count(texel => texel[0] > 80 && texel[0] > 2.5f * texel[1]);
        Assert.That(red, Is.Zero);
    }

    [Test]
    public void APackedPlaceComesBackAsItWas()
    {
        var packed = TestStage.Meadow.Pack();
        Assert.That(packed.Painting, Has.Length.LessThan(TestStage.Meadow.Painting.Length / 2));
        Assert.That(packed.Unpack().Painting.AsSpan().SequenceEqual(TestStage.Meadow.Painting));
    }
}
