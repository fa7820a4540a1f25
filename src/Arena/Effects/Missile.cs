using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>An arrow, a bolt, a throwing star or a spell on its way.</summary>
sealed class Missile(Blow blow, Vector3 from, Vector3 to, Trail trail)
{
    public const float FlightSeconds = .15f;

    private float time;

    public Blow Blow => blow;
    public bool HasArrived => time >= FlightSeconds;

    public void Update(float seconds, Specks specks)
    {
        time += seconds;
        float share = MathF.Min(1, time / FlightSeconds);
        var way = to - from;
        var place = from + way * share;
        if (share > .3f)
            place += new Vector3(0, MathF.Sin(share * MathF.PI) * (blow.Weapon == Weapon.CrossBow ? .02f : .1f), 0);
        var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)) * (blow.Weapon.Casts() ? .11f : .035f);
        trail.Follow(place - side, place + side);
        var (body, core) = blow.Element.Colours();
        // Every frame shows the missile anew, for one frame.
        float frame = seconds * .99f;
        if (blow.Weapon.Casts())
        {
            specks.Add(new Speck(Sprite.Glow, place, default, frame, .42f) { Colour = body, Strength = .9f });
            specks.Add(new Speck(Sprite.Star, place, default, frame, .24f) { Colour = core, Turn = time * 30 });
            for (int i = 0; i < 3; i++)
                specks.Add(
                    new Speck(
                        blow.Element == Element.Ice ? Sprite.Flake : Sprite.Star,
                        place,
                        Dice.Way() * .8f,
                        Dice.From(.2f, .45f),
                        Dice.From(.04f, .08f)
                    )
                    {
                        Colour = core,
                        LastColour = body,
                        Drag = 2,
                    }
                );
        }
        else if (blow.Weapon == Weapon.Shuriken)
            specks.Add(new Speck(Sprite.Shuriken, place, default, frame, .17f) { Shine = 0, Turn = time * 50 });
        else
            specks.Add(
                new Speck(Sprite.Arrow, place, Vector3.Normalize(way), frame, .1f)
                {
                    Shine = 0,
                    Stretch = blow.Weapon == Weapon.CrossBow ? .18f : .32f,
                }
            );
        if (blow.Element == Element.Fire)
            specks.Add(
                new Speck(Sprite.Flame, place, new(0, .5f, 0), .25f, .1f)
                {
                    Colour = Vector3.Lerp(core, body, .5f),
                    LastColour = body,
                    Shine = .6f,
                    Growth = .3f,
                }
            );
    }
}
