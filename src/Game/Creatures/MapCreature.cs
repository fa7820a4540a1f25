using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// The manners of a wild creature on the map: it looks around, shifts its feet, and keeps an eye on a hero who comes near.
/// </summary>
public sealed class MapCreature
{
    /// <summary>Degrees that figures on the map raise their heads, so that the camera high above sees their faces.</summary>
    public const float LookUp = 24;

    private const float NoticesWithin = 45,
        ForgetsBeyond = 55,
        WidestGlance = 40;

    private readonly Actor actor;
    private float untilNextWhim = RandomUtil.Range(0f, 4f),
        heading,
        glance;
    private bool hasNoticedHero;

    public MapCreature(Actor actor)
    {
        this.actor = actor;
        heading = actor.Turn;
        actor.LookUp = LookUp;
        // Otherwise a whole meadow would breathe in step.
        actor.Time = RandomUtil.Range(0, Motions.Length(Motion.Idle));
    }

    /// <summary>Brings creatures of all builds to about one height; the small stay a little smaller. The figure must be ready.</summary>
    public static float SizeFor(Actor actor, float height)
    {
        var shape = actor.Figure.Shape;
        float extent = MathF.Max(shape.Max.Y, 0.75f * MathF.Max(shape.Max.X - shape.Min.X, shape.Max.Z - shape.Min.Z));
        return height / 1.6f * MathF.Pow(1.6f / extent, 0.7f);
    }

    /// <summary>Lets the time pass for the actor, too.</summary>
    public void Update(Vector3 avatarPosition, float seconds)
    {
        var toHero = avatarPosition - actor.Place;
        bool isNear = toHero.Length() < (hasNoticedHero ? ForgetsBeyond : NoticesWithin);
        if (isNear && !hasNoticedHero)
            React();
        hasNoticedHero = isNear;

        if ((untilNextWhim -= seconds) <= 0)
            FollowWhim();
        if (isNear)
            heading = Actor.HeadingOf(toHero);
        actor.TurnTowards(heading, seconds * 3);
        actor.LookAside += (glance - actor.LookAside) * MathF.Min(1, seconds * 5);
        if (Motions.Loops(actor.Motion))
            actor.Keep(MathF.Abs(actor.DegreesTo(heading)) > 20 ? Motion.Walk : Motion.Idle);
        actor.Update(seconds);
    }

    /// <summary>A threatening lunge, for when it is tapped or startled.</summary>
    public void React()
    {
        glance = 0;
        if (Motions.Loops(actor.Motion))
            actor.Play(Motion.Attack1);
    }

    private void FollowWhim()
    {
        untilNextWhim = RandomUtil.Range(1.5f, 4.5f);
        glance = glance == 0 ? RandomUtil.Range(-WidestGlance, WidestGlance) : 0;
        if (RandomUtil.Next(4) == 0)
            heading += RandomUtil.Range(-110f, 110f);
    }
}
