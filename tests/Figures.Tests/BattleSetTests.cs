namespace Vornhollow.Figures.Tests;

public class BattleSetTests
{
    private static readonly FigureStore figures = new();
    private static readonly Motion[] moves = [Motion.Idle, Motion.Attack1, Motion.Attack2, Motion.AirStrike, Motion.Block, Motion.Hit];

    /// <summary>The shortest arms on the widest body, the narrowest shoulders, the largest weapons, and the usual.</summary>
    private static readonly Hero[] bodies = [new(Race.Dwarf, true), new(Race.Elf, false), new(Race.Orc, true), new(Race.Human, false)];

    [TestCase(Weapon.None, Weapon.Sword, BattleSet.OneHand)]
    [TestCase(Weapon.Quiver, Weapon.None, BattleSet.OneHand)]
    [TestCase(Weapon.Mace, Weapon.Shield, BattleSet.OneHand)]
    [TestCase(Weapon.Dagger, Weapon.Axe, BattleSet.TwoBlades)]
    [TestCase(Weapon.Sword, Weapon.Hammer, BattleSet.TwoBlades)]
    [TestCase(Weapon.Hammer, Weapon.Sword, BattleSet.TwoHands)]
    [TestCase(Weapon.Spear, Weapon.Sword, BattleSet.Spear)]
    [TestCase(Weapon.Shuriken, Weapon.Dagger, BattleSet.Shuriken)]
    [TestCase(Weapon.Book, Weapon.Orb, BattleSet.Wand)]
    [TestCase(Weapon.Orb, Weapon.Book, BattleSet.Orb)]
    [TestCase(Weapon.Orb, Weapon.Orb, BattleSet.TwoOrbs)]
    public void BothHandsChooseTheSet(Weapon main, Weapon off, BattleSet set) => Assert.That(Weapons.SetOf(main, off), Is.EqualTo(set));

    [Test]
    public void BothHandsStayOnATwoHandedWeapon([Values(Weapon.LongSword, Weapon.Hammer, Weapon.Spear, Weapon.CrossBow)] Weapon weapon)
    {
        foreach (var body in bodies)
        {
            var hero = Armed(body, weapon);
            foreach (string moment in EveryMoment(hero))
            foreach (var palm in (Socket[])[Socket.LeftPalm, Socket.RightPalm])
            {
                Matrix4x4.Invert(hero.Find(Socket.RightHand), out var toWeapon);
                var onShaft = Vector3.Transform(hero.Find(palm).Translation, toWeapon);
                Assert.That((onShaft with { Y = 0 }).Length(), Is.LessThan(.08f), $"{body.Race}, {palm}, {moment}");
            }
        }
    }

    [TestCase(Weapon.Sword, Weapon.Shield)]
    [TestCase(Weapon.Axe, Weapon.Sword)]
    [TestCase(Weapon.LongSword, Weapon.None)]
    [TestCase(Weapon.Hammer, Weapon.None)]
    [TestCase(Weapon.Spear, Weapon.None)]
    [TestCase(Weapon.Bow, Weapon.None)]
    [TestCase(Weapon.CrossBow, Weapon.None)]
    [TestCase(Weapon.Shuriken, Weapon.None)]
    [TestCase(Weapon.Staff, Weapon.None)]
    [TestCase(Weapon.Wand, Weapon.Book)]
    [TestCase(Weapon.Orb, Weapon.Shield)]
    [TestCase(Weapon.Orb, Weapon.Orb)]
    public void NoWeaponPassesThroughHeadOrTrunk(Weapon main, Weapon off)
    {
        var faults = new List<string>();
        foreach (var body in bodies)
        {
            var hero = Armed(body, main, off);
            var (shape, build) = (hero.Figure.Shape, body.Body());
            (Joint Joint, Vector3 Middle, float Radius)[] flesh =
            [
                (Joint.Head, shape.Rest[(int)Joint.Head] + new Vector3(0, build.Head * .82f, .02f), build.Head * .95f),
                (Joint.Chest, shape.Rest[(int)Joint.Chest] + new Vector3(0, build.Torso * .2f, 0), build.Shoulder * .62f),
                (Joint.Hips, shape.Rest[(int)Joint.Hips], build.Shoulder * .62f),
            ];
            var held = shape.Vertices.Index().Where(vertex => (Joint)vertex.Item.JointA is Joint.Limb1L or Joint.Limb1R).ToList();
            Assert.That(held, Is.Not.Empty);
            foreach (string moment in EveryMoment(hero))
            {
                var points = hero.Outline().ToList();
                foreach (var (joint, middle, radius) in flesh)
                {
                    var now = hero.Find(joint, middle);
                    float depth = radius - held.Min(vertex => Vector3.Distance(points[vertex.Index], now));
                    if (depth > 0)
                        faults.Add($"{body.Race} {moment} {joint} {depth:0.00}");
                }
            }
        }
        Assert.That(faults, Is.Empty, string.Join("; ", faults));
    }

    [Test]
    public void TheSecondBladeStrikesAfterTheFirst()
    {
        var hero = Armed(bodies[0], Weapon.Dagger, Weapon.Dagger);
        float impact = Motions.Impact(Motion.Attack1);
        Assert.That((Ahead(Socket.RightHand, impact), Ahead(Socket.LeftHand, impact)), Is.EqualTo((true, false)));
        Assert.That((Ahead(Socket.RightHand, impact + .16f), Ahead(Socket.LeftHand, impact + .16f)), Is.EqualTo((false, true)));

        bool Ahead(Socket hand, float time) =>
            Vector3.Transform(new(0, .5f, 0), Show(hero, Motion.Attack1, time).Find(hand)).Z - hero.Find(Socket.Back).Translation.Z > 1;
    }

    [TestCase(Weapon.CrossBow, Socket.RightHand, 1, 0)]
    [TestCase(Weapon.Bow, Socket.LeftHand, 0, 1)]
    public void AShotIsAimedAtTheEnemy(Weapon weapon, Socket hand, float y, float z)
    {
        var hero = Show(Armed(bodies[0], weapon), Motion.Attack1, Motions.Release(Motion.Attack1) - .01f);
        Assert.That(Vector3.Normalize(Vector3.TransformNormal(new(0, y, z), hero.Find(hand))).Z, Is.GreaterThan(.97f));
    }

    [TestCase(Motion.Idle, 1, true)]
    [TestCase(Motion.Attack1, .28f, true)]
    [TestCase(Motion.Attack1, .42f, false)]
    [TestCase(Motion.Attack1, .88f, true)]
    public void TheBowIsOnlyEmptyJustAfterAShot(Motion motion, float time, bool isLoaded) =>
        Assert.That(HasArrow(Show(Armed(bodies[0], Weapon.Bow), motion, time)), Is.EqualTo(isLoaded));

    [TestCase(.28f, true)]
    [TestCase(.32f, false)]
    public void ACreaturesArrowLeavesTheStringAtTheShot(float time, bool isLoaded) =>
        Assert.That(HasArrow(Show(figures.Creature(91, detail: FigureStore.Map), Motion.Attack1, time)), Is.EqualTo(isLoaded));

    [Test]
    public void ACrossBowsStringFliesForwardAtTheShotAndIsSpannedAgain()
    {
        var hero = Armed(bodies[0], Weapon.CrossBow);
        int middle = Array.FindIndex(hero.Figure.Shape.Vertices, vertex => (Joint)vertex.JointA == Joint.String);
        Assert.That(new[] { .28f, .42f, .88f }.Select(IsSpanned), Is.EqualTo([true, false, true]));

        bool IsSpanned(float time) =>
            Vector3.Distance(Show(hero, Motion.Attack1, time).Outline().ElementAt(middle), hero.Find(Socket.Latch).Translation) < .03f;
    }

    [Test]
    public void AFallenHeroLiesAsLowWithAnyHairAsWithout()
    {
        float bald = HeightOfTheFallen(hair: -1);
        Assert.That(Enumerable.Range(0, Face.HairStyles).Select(HeightOfTheFallen), Has.All.EqualTo(bald).Within(.03f));

        static float HeightOfTheFallen(int hair)
        {
            var hero = Show(Armed(bodies[3] with { Hair = hair }, Weapon.Sword), Motion.Die, Motions.Length(Motion.Die));
            return hero.Find(Socket.Back).Translation.Y;
        }
    }

    private static bool HasArrow(Actor archer)
    {
        var arrow = archer.Outline().Where((_, i) => (Joint)archer.Figure.Shape.Vertices[i].JointA == Joint.Arrow).ToList();
        return arrow.Max(point => Vector3.Distance(point, arrow[0])) > .4f;
    }

    private static Actor Armed(Hero body, Weapon main, Weapon off = Weapon.None) =>
        figures.Person(body with { Main = (main, 7), Off = (off, 7) }, new Palette(), FigureStore.Map);

    private static Actor Show(Actor hero, Motion motion, float time)
    {
        hero.Motion = motion;
        hero.Time = time;
        _ = hero.Outline().First();
        return hero;
    }

    private static IEnumerable<string> EveryMoment(Actor hero)
    {
        foreach (var motion in moves)
            for (float time = 0; time < Motions.Length(motion); time += motion == Motion.Idle ? .6f : .03f)
            {
                Show(hero, motion, time);
                yield return $"{motion} {time:0.00}";
            }
    }
}
