using Vornhollow.Figures;

namespace Vornhollow.Arena;

// From the first movement of an attack to the moment it lands.
public partial class BattleStage
{
    /// <summary>The life of a speck that is made anew for every picture.</summary>
    private const float OnePicture = .001f;

    /// <summary>Seconds by which the second of two blades follows the first.</summary>
    private const float SecondBlade = .16f;

    private readonly List<(Blow Blow, Motion Motion, float Start)> blows = [];
    private readonly List<Missile> missiles = [];
    private readonly List<(Blow Blow, Socket Hand, Trail Trail)> swings = [];

    /// <param name="isHeavy">The slower, wider movement.</param>
    public Blow Attack(
        Fighter by,
        Fighter at,
        Weapon weapon,
        Grade grade = Grade.Good,
        Element element = Element.None,
        bool isHeavy = false
    )
    {
        var blow = new Blow
        {
            By = by,
            At = at,
            Weapon = weapon,
            Element = element,
            Grade = grade,
            Pace = by.Pace,
        };
        var motion = isHeavy ? Motion.Attack2 : Motion.Attack1;
        by.Face(at.Home);
        by.Actor.Play(motion);
        if (!weapon.Flies() && !by.IsUnseen)
        {
            by.RunUp(RunTo(by, at, weapon), motion);
            After(Motions.Impact(motion) * .65f / by.Pace, () => impacts.Dust(by.Actor.Place, .7f));
        }
        blows.Add((blow, motion, time));
        Sound(
            weapon.Casts() ? BattleSound.Charge
                : weapon.Shoots() ? BattleSound.Draw
                : BattleSound.Swing,
            by.Home
        );
        if (weapon.Casts())
            Gather(by, element == Element.None ? Element.Arcane : element, Motions.Release(motion));
        return blow;
    }

    /// <summary>So near that the weapon just reaches, and a little to his own side of the picture: whoever is hit must be seen.</summary>
    private Vector3 RunTo(Fighter by, Fighter at, Weapon weapon)
    {
        if (at.IsUnseen)
            return Way(by, at) * MathF.Min(LongestRush, (at.Home - by.Home).Length() * .5f);
        var way = at.Home - by.Home;
        float near = .55f * at.Actor.Size + .6f * by.Actor.Size + weapon.Length() * .4f;
        return way * MathF.Max(0, 1 - near / way.Length()) - camera.Pose.Right * (.3f * MathF.Sign(Vector3.Dot(way, camera.Pose.Right)));
    }

    private void FollowBlows(float passed)
    {
        for (int i = 0; i < blows.Count; i++)
        {
            var (blow, motion, start) = blows[i];
            float age = (time - start) * blow.Pace,
                impact = blow.Weapon.Flies() ? Motions.Release(motion) : Motions.Impact(motion);
            if (!blow.IsReleased && age >= impact)
            {
                blow.IsReleased = true;
                if (blow.Weapon.Flies())
                    Launch(blow);
                else
                    Land(blow);
            }
            if (age < Motions.Length(motion) || !blow.HasLanded)
                continue;
            blow.IsOver = true;
            blows.RemoveAt(i--);
        }
        foreach (var missile in missiles)
        {
            missile.Update(passed, specks);
            if (missile.HasArrived)
                Land(missile.Blow);
        }
        missiles.RemoveAll(missile => missile.HasArrived);
    }

    private void Launch(Blow blow)
    {
        var hand = blow.By.Find(blow.Weapon == Weapon.Bow ? Socket.LeftHand : Socket.RightHand);
        // A staff shoots from its head, and a little before it: the hand is still on its way forward.
        var from = Vector3.Transform(new Vector3(0, blow.Weapon == Weapon.Staff ? .8f : .2f, 0), hand);
        from = blow.By.IsUnseen ? blow.By.Heart : Vector3.Lerp(from, blow.At.Heart, .18f);
        var element = blow.Weapon.Casts() && blow.Element == Element.None ? Element.Arcane : blow.Element;
        missiles.Add(new Missile(blow, from, blow.At.Heart, trails.Begin(element.Colours().Body, .16f)));
        Sound(blow.Weapon.Casts() ? BattleSound.Cast : BattleSound.Shot, from);
    }

    private void Land(Blow blow) => blow.HasLanded = true;

    /// <summary>Power flows into the hand until it is let go.</summary>
    private void Gather(Fighter by, Element element, float seconds)
    {
        var (body, core) = element.Colours();
        var hand = by.Heart + new Vector3(0, by.Height * .3f, 0);
        for (int i = 0; i < 16; i++)
        {
            var from = Dice.Way() * .7f;
            specks.Add(
                new Speck(Sprite.Star, hand + from, -from / seconds, seconds, Dice.From(.04f, .08f))
                {
                    Colour = body,
                    LastColour = core,
                    FadesIn = true,
                }
            );
        }
        specks.Add(
            new Speck(Sprite.Glow, hand, default, seconds, .12f)
            {
                Colour = body,
                Growth = 3.5f,
                FadesIn = true,
            }
        );
    }

    /// <summary>After the figures are drawn, because only then it is known where their hands are.</summary>
    private void FollowWeapons()
    {
        foreach (var (blow, motion, start) in blows)
        {
            float age = (time - start) * blow.Pace,
                impact = Motions.Impact(motion);
            if (blow.Weapon.Casts() && age < impact + .1f)
            {
                Shine(blow, Socket.RightHand, age / impact);
                if (blow.By.Actor.BattleSet == BattleSet.TwoOrbs)
                    Shine(blow, Socket.LeftHand, age / impact);
            }
            if (blow.By.IsUnseen && !blow.Weapon.Flies())
                StreakFromEdge(blow, age / impact);
            if (blow.By.IsUnseen || blow.Weapon.Flies() || blow.Weapon == Weapon.None)
                continue;
            if (age >= impact * .8f && age <= impact + .06f)
                Streak(blow, Socket.RightHand);
            if (blow.By.Actor.BattleSet == BattleSet.TwoBlades && age >= impact + .04f && age <= impact + SecondBlade + .04f)
                Streak(blow, Socket.LeftHand);
        }
        swings.RemoveAll(swing => swing.Blow.IsOver);
    }

    /// <summary>A blade leaves a trail where it cuts the air.</summary>
    private void Streak(Blow blow, Socket hand)
    {
        var blade = blow.By.Find(hand);
        float length = blow.Weapon.Length();
        TrailOf(blow, hand).Follow(Vector3.Transform(new(0, length * .45f, 0), blade), Vector3.Transform(new(0, length * 1.05f, 0), blade));
    }

    private Trail TrailOf(Blow blow, Socket hand)
    {
        if (swings.Find(swing => swing.Blow == blow && swing.Hand == hand).Trail is { } known)
            return known;
        var trail = trails.Begin(blow.Element.Colours().Body, .2f);
        swings.Add((blow, hand, trail));
        return trail;
    }

    /// <summary>The head of a staff grows bright with the spell. It shines anew in every picture, for that picture only.</summary>
    private void Shine(Blow blow, Socket hand, float power)
    {
        var (body, core) = (blow.Element == Element.None ? Element.Arcane : blow.Element).Colours();
        var head = Vector3.Transform(new Vector3(0, blow.Weapon == Weapon.Staff ? .98f : .35f, 0), blow.By.Find(hand));
        specks.Add(new Speck(Sprite.Glow, head, default, OnePicture, .1f + .3f * power) { Colour = body });
        specks.Add(new Speck(Sprite.Star, head, default, OnePicture, .08f + .16f * power) { Colour = core, Turn = power * 3 });
    }
}
