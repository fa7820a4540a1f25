using Vornhollow.Figures;

namespace Vornhollow.Arena;

// What goes beyond a single blow: the abilities of the three classes.
public partial class BattleStage
{
    /// <summary>How long a hero gathers his power before he strikes with it.</summary>
    public const float SummonSeconds = .5f;

    private const float StormSeconds = 1.2f,
        StormShakeSeconds = 2;

    /// <summary>The power of his class winds up round the hero.</summary>
    public void Summon(Fighter hero, HeroClass heroClass)
    {
        During(SummonSeconds, moments: 24, share => feats.Wreath(hero, heroClass, share));
        Sound(BattleSound.Summon, hero.Home);
    }

    /// <summary>What a class adds to <see cref="Heal"/>.</summary>
    public void Mend(Fighter hero, HeroClass heroClass)
    {
        During(2 * SummonSeconds, moments: 40, share => feats.Wreath(hero, heroClass, share));
        if (heroClass == HeroClass.Mage)
            feats.LightFromAbove(hero);
        else
            impacts.Dust(hero.Home, 1.2f);
    }

    /// <summary>Makes a blow that has just begun an ability, with a mark of its own.</summary>
    /// <param name="isGreat">The last attack that a class learns, not its first.</param>
    public void Empower(Blow blow, HeroClass heroClass, bool isGreat)
    {
        var (hero, foe) = (blow.By, blow.At);
        var head = foe.Home + new Vector3(0, foe.Height, 0);
        switch (heroClass, isGreat)
        {
            case (HeroClass.Warrior, false):
                blow.Mark = () => feats.Cross(foe.Heart);
                break;
            case (HeroClass.Warrior, true):
                feats.Fist(head);
                blow.Mark = () => feats.Crater(head, foe.Home);
                break;
            case (HeroClass.Archer, false):
                After(.3f, () => feats.Arrow(hero.Heart, foe.Heart, .2f));
                blow.Mark = () => feats.Wake(hero.Home + new Vector3(0, hero.Height * .6f, 0), foe.Heart);
                break;
            case (HeroClass.Archer, true):
                feats.Arrow(hero.Heart, foe.Heart, Feats.FallSeconds);
                blow.Mark = () => feats.Clover(foe.Heart);
                break;
            case (HeroClass.Mage, false):
                blow.Mark = () => During(.3f, moments: 6, _ => feats.Bolt(hero.Heart, foe.Heart, .3f));
                break;
            default:
                var sky = head + new Vector3(0, 1.1f, 0);
                feats.Thundercloud(sky);
                blow.Mark = () => During(.45f, moments: 9, _ => feats.Bolt(sky + Dice.Way() * .25f, Around(foe, .4f), .5f));
                break;
        }
        blow.Mark += () => Sound(MarkSound(heroClass, isGreat), foe.Home);
        // The great blow is quicker than the first one a class learns.
        blow.Mark += () => camera.Shake(isGreat ? .25f : .5f, .05f);
    }

    /// <summary>An ability that reaches all opponents. Tell what comes of it with <see cref="Flinch"/> and <see cref="HitByStorm"/>.</summary>
    public void Storm(Fighter hero, HeroClass heroClass)
    {
        var foes = fighters.FindAll(fighter => fighter is { Role: Role.Opponent, IsDown: false });
        ZoomOut();
        Shake(StormShakeSeconds);
        hero.Actor.Play(Motion.AirStrike);
        if (heroClass == HeroClass.Warrior)
            Whirlwind(hero, foes);
        else if (heroClass == HeroClass.Archer)
            RainOfArrows(hero, foes);
        else
            StarShower(hero, foes);
    }

    /// <summary>He is shaken, but not hurt yet.</summary>
    public void Flinch(Fighter who)
    {
        who.Actor.Play(Motion.Hit);
        who.Throw(Dice.Way() * new Vector3(1.5f, 0, 1.5f) + new Vector3(0, 1.5f, 0));
    }

    public void HitByStorm(Fighter hero, Fighter victim, int amount, bool isDefeat) =>
        Hit(
            new Blow
            {
                By = hero,
                At = victim,
                Weapon = Weapon.Spear,
                Grade = Grade.Great,
            },
            amount,
            isDefeat
        );

    public void Flash(Vector3 colour) => veil.Flash(colour);

    public void Shake(float seconds) => camera.Shake(seconds);

    /// <summary>The camera draws breath before something great.</summary>
    public void ZoomOut() => camera.Push(camera.Pose.Forward * -.8f);

    private static BattleSound MarkSound(HeroClass heroClass, bool isGreat) =>
        heroClass switch
        {
            HeroClass.Warrior => isGreat ? BattleSound.Boom : BattleSound.Crush,
            HeroClass.Archer => isGreat ? BattleSound.Lucky : BattleSound.Shot,
            _ => isGreat ? BattleSound.Thunder : BattleSound.Spark,
        };

    private static Vector3 Around(Fighter who, float metres) =>
        who.Home + Dice.Way() * new Vector3(metres, 0, metres) * MathF.Max(1, who.Actor.Size);

    /// <summary>The hero spins, and a funnel of wind leaves him for each opponent.</summary>
    private void Whirlwind(Fighter hero, List<Fighter> foes)
    {
        float turn = hero.Actor.Turn;
        During(.7f, moments: 42, share => hero.Actor.Turn = turn + 720 * Motions.Ease(share) % 360);
        foreach (var foe in foes)
        {
            During(
                StormSeconds,
                moments: 72,
                share =>
                {
                    float arrived = Motions.Ease(MathF.Min(1, share * 3));
                    feats.Funnel(
                        Vector3.Lerp(hero.Home, foe.Home, arrived),
                        share * 60,
                        float.Lerp(.5f, MathF.Max(1, foe.Actor.Size * .8f), arrived)
                    );
                }
            );
        }
        Sound(BattleSound.Whirlwind, default);
    }

    private void RainOfArrows(Fighter hero, List<Fighter> foes)
    {
        var way = Vector3.Normalize(camera.Pose.Right * .35f - Vector3.UnitY);
        During(
            .2f,
            moments: 7,
            _ => feats.Arrow(hero.Heart, hero.Heart + new Vector3(0, 3, 0) + camera.Pose.Forward * 2 + Dice.Way() * .6f, .25f)
        );
        Rain(
            foes,
            drops: 30,
            ground => feats.Arrow(ground - way * 3.5f, ground, Feats.FallSeconds),
            ground => feats.StuckArrow(ground, way)
        );
        Sound(BattleSound.Volley, default);
    }

    private void StarShower(Fighter hero, List<Fighter> foes)
    {
        var way = Vector3.Normalize(camera.Pose.Right * -.55f - Vector3.UnitY);
        Gather(hero, Element.Arcane, .3f);
        veil.Flash(HeroClass.Mage.Colours().Body * .4f);
        Rain(foes, drops: 26, ground => feats.FallingStar(ground - way * 3.5f, ground), feats.BurstStar);
        Sound(BattleSound.Starfall, default);
    }

    /// <summary>So many things fall round each opponent; each is told where it comes down, when it starts and when it lands.</summary>
    private void Rain(List<Fighter> foes, int drops, Action<Vector3> fall, Action<Vector3> land)
    {
        foreach (var foe in foes)
        {
            During(
                StormSeconds - Feats.FallSeconds,
                drops,
                _ =>
                {
                    var ground = Around(foe, .65f);
                    fall(ground);
                    After(Feats.FallSeconds, () => land(ground));
                }
            );
        }
    }

    /// <summary>Acts so many times, evenly, and tells each time how far it is: from 0 to 1. No frame rate changes how much is seen.</summary>
    private void During(float seconds, int moments, Action<float> act)
    {
        for (int i = 0; i < moments; i++)
        {
            float share = i / (moments - 1f);
            After(share * seconds, () => act(share));
        }
    }
}
