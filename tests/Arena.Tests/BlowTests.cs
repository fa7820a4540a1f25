using Vornhollow.Figures;
using static Vornhollow.Arena.Tests.TestStage;

namespace Vornhollow.Arena.Tests;

public class BlowTests
{
    private BattleStage stage = null!;

    [SetUp]
    public void Begin() => stage = BeginFight();

    [TestCase(Weapon.Sword, .42f, TestName = "A sword lands when the arm is down")]
    [TestCase(Weapon.Bow, .45f, TestName = "An arrow lands when the sound of the string has faded")]
    [TestCase(Weapon.Staff, .45f, TestName = "A spell flies as long as an arrow")]
    public void BlowLandsInTime(Weapon weapon, float expected)
    {
        var blow = stage.Attack(Knight, Wolf, weapon);
        Assert.That(StepUntil(() => blow.HasLanded), Is.EqualTo(expected).Within(.03f));
    }

    [Test]
    public void EveryBlowOfALongFightLands()
    {
        const int Hours = 2,
            Blows = 1000;
        var computer = new Random(1);
        for (int second = 0; second < Hours * 3600; second++)
            stage.Update(1);
        for (int i = 0; i < Blows; i++)
        {
            var blow = stage.Attack(Knight, Wolf, Weapon.Sword);
            for (int frame = 0; frame < 120 && !blow.IsOver; frame++)
                stage.Update(.015f + .005f * computer.NextSingle());
            Assert.That(blow.IsOver, $"blow {i + 1}");
        }
    }

    [Test]
    public void AfterDaysOfFightsABlowTakesNoLessTimeThanInTheFirst()
    {
        for (int hour = 0; hour < 100; hour++)
            stage.Update(3600);
        BeginFight();
        BlowLandsInTime(Weapon.Sword, .42f);
    }

    [Test]
    public void AnArcherWhoSlowsDownAfterAQuickShotDoesNotShootAgain()
    {
        List<BattleSound> heard = [];
        stage.Sounded = (sound, _) => heard.Add(sound);
        Knight.Pace = 2;
        var blow = stage.Attack(Knight, Wolf, Weapon.Bow);
        StepUntil(() => blow.HasLanded);
        Knight.Pace = 1;
        Step(2);
        Assert.That(heard, Has.One.EqualTo(BattleSound.Shot));
    }

    [Test]
    public void TimeStandsStillForAGreatBlow()
    {
        var blow = Land(Grade.Critical);
        stage.Hit(blow, 100);
        Step(Grade.Critical.HitStop() - .03f);
        Assert.That(Wolf.Actor.Time, Is.Zero);
    }

    [Test]
    public void AfterAStormEveryoneStandsAndLooksAsBefore([Values] HeroClass heroClass)
    {
        var before = (Knight.Actor.Place, Knight.Actor.Turn, Wolf.Actor.Place);
        stage.Storm(Knight, heroClass);
        Step(.3f);
        stage.Flinch(Wolf);
        stage.HitByStorm(Knight, Wolf, 10, isDefeat: false);
        Step(2.5f);
        Assert.That((Knight.Actor.Place, Knight.Actor.Turn, Wolf.Actor.Place), Is.EqualTo(before));
    }

    [Test]
    public void OnlyWhoIsStruckTremblesNotWhoWasStruckBefore()
    {
        stage.Hit(stage.Attack(Wolf, Knight, Weapon.None), 1);
        Step(2);
        stage.Hit(Land(Grade.Critical), 100);
        var (knight, wolf) = (Knight.Actor.Place, Wolf.Actor.Place);
        Step(.03f);
        Assert.That((Knight.Actor.Place == knight, Wolf.Actor.Place == wolf), Is.EqualTo((true, false)));
    }

    [Test]
    public void TimeGoesOnThroughAHelpersBlow()
    {
        stage.HitLightly(Land(Grade.Critical), 100);
        float before = Knight.Actor.Time;
        Step(.05f);
        Assert.That(Knight.Actor.Time - before, Is.EqualTo(.05f).Within(.01f));
    }

    [Test]
    public void AFallenHelperStaysOnTheStage()
    {
        stage.Fall(Wolf);
        Step(3);
        Assert.That((stage.Fighters.Contains(Wolf), Wolf.Actor.Motion), Is.EqualTo((true, Motion.Die)));
    }

    [Test]
    public void WhoLeapsDownLandsAsAnyOpponentStands()
    {
        var (place, size) = (Wolf.Actor.Place, Wolf.Actor.Size);
        stage.Leave(Wolf);
        var next = stage.LeapDown(stage.Enter(Wolf.Actor, Role.Stranger));
        Assert.That(next.Actor.Place, Is.Not.EqualTo(place));
        Step(1);
        Assert.That((next.Actor.Place, next.Actor.Size, stage.Fighters.Count), Is.EqualTo((place, size, 2)));
    }

    [Test]
    public void EveryoneEndsWhereHeStood()
    {
        var (knight, wolf) = (Knight.Actor.Place, Wolf.Actor.Place);
        stage.Hit(Land(Grade.Critical3), 100);
        Step(3);
        Assert.That((Knight.Actor.Place, Wolf.Actor.Place), Is.EqualTo((knight, wolf)));
    }

    [Test]
    public void TheFallenHeroLiesBesideHisCompanionAndNotInHim()
    {
        var companion = stage.Enter(MakeReaper(), Role.Companion);
        stage.Defeat(Knight, Wolf);
        Step(3);
        var way = Knight.Actor.Find(Socket.Crown).Translation - companion.Home;
        Assert.That(new Vector2(way.X, way.Z).Length(), Is.GreaterThan(.7f));
    }

    [Test]
    public void WithoutHandsASpellLeavesFromTheMouthAndNotFromTheTrunk()
    {
        var (mouth, trunk, target) = (Wolf.Find(Socket.RightHand).Translation, Wolf.Heart, Knight.Heart);
        Assert.That(Vector3.Distance(mouth, target), Is.LessThan(Vector3.Distance(trunk, target) - .2f));
    }

    [Test]
    public void TheFallenOpponentLiesInsideAnUprightPicture()
    {
        var reaper = stage.Enter(MakeReaper(), Role.Opponent);
        stage.Defeat(reaper, Knight);
        Step(1);
        var head = ScreenSpot.Of(
            stage.RestingCamera,
            CameraPose.HalfWidth / CameraPose.HalfHeight,
            reaper.Actor.Find(Socket.Crown).Translation
        );
        Assert.That(head!.Value.X, Is.InRange(.1f, .9f));
    }

    [TestCase(true, TestName = "The winner and his companion turn round to the player, and not in a single frame")]
    [TestCase(false, TestName = "The beaten hero turns as he falls, and not in a single frame")]
    public void NobodyTurnsRoundAtOnceWhenItIsOver(bool wins)
    {
        var companion = stage.Enter(MakeReaper(), Role.Companion);
        Actor[] turning = wins ? [Knight.Actor, companion.Actor] : [Knight.Actor];
        float[] before = [.. turning.Select(actor => actor.Turn)];
        if (wins)
            stage.Celebrate(Knight);
        else
            stage.Defeat(Knight, Wolf);
        Step(.02f);
        Assert.That(turning.Select(HasTurned), Is.All.LessThan(45));
        Step(1);
        Assert.That(turning.Select(HasTurned), Is.All.GreaterThan(90));

        float HasTurned(Actor actor, int i) => MathF.Abs(MathF.IEEERemainder(actor.Turn - before[i], 360));
    }

    [Test]
    public void ACompanionWhoWasScaredCheersInHisOwnColours()
    {
        var companion = stage.Enter(MakeReaper(), Role.Companion);
        companion.IsScared = true;
        stage.Celebrate(Knight);
        Step(1);
        Assert.That((companion.Actor.Motion, companion.Actor.Tint), Is.EqualTo((Motion.AirStrike, default(Vector4))));
    }

    [Test]
    public void TheDefeatedLeaveTheStage()
    {
        stage.Hit(Land(Grade.Great), 100, isDefeat: true);
        Assert.That(Wolf.IsDown);
        Step(3);
        Assert.That(stage.Fighters, Is.EqualTo(new[] { Knight }));
    }

    [Test]
    public void ALongWeaponOnTheHerosSideMovesNobodyBehindTheHero() =>
        Assert.That(stage.Enter(MakeReaper(), Role.Opponent).Home, Is.EqualTo(Standing.Find(Role.Opponent, 0, CameraPose.Duel)));

    private Blow Land(Grade grade)
    {
        var blow = stage.Attack(Knight, Wolf, Weapon.Sword, grade);
        StepUntil(() => blow.HasLanded);
        return blow;
    }
}
