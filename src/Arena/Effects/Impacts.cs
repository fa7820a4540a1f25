using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>The particles of blows: what flies about when something is hit, healed or falls.</summary>
sealed class Impacts(Specks specks)
{
    private static readonly Vector3 dust = Palette.Hex("e8dcc4"),
        steel = Palette.Hex("ffe9b0");

    /// <summary>From where the picture is taken.</summary>
    public Vector3 Eye { get; set; }

    /// <summary>The mark of a weapon, as large as the blow was good.</summary>
    /// <param name="way">From the attacker to his target, one metre long.</param>
    public void Strike(Vector3 place, Vector3 way, Weapon weapon, Element element, float weight)
    {
        var (body, core) = element.Colours();
        place -= way * .25f;
        specks.Add(
            new Speck(Sprite.Glow, place, default, .22f, .42f * weight)
            {
                Colour = body,
                Strength = .6f,
                Growth = 1.7f,
            }
        );
        if (weapon.Crushes() || weapon == Weapon.None && weight > 1)
            Crush(place, weight);
        else if (weapon == Weapon.None)
            Mark(Sprite.Claw, place, .42f * weight, -.7f, Vector3.One);
        else if (weapon == Weapon.Spear || weapon == Weapon.Bow || weapon == Weapon.CrossBow)
            Pierce(place, way, weight);
        else if (!weapon.Casts())
            Cut(place, body, core, weight);

        int count = (int)(14 * weight);
        for (int i = 0; i < count; i++)
            specks.Add(
                new Speck(
                    Sprite.Streak,
                    place,
                    (way * .8f + Dice.Way() + new Vector3(0, .5f, 0)) * Dice.From(1.5f, 4.2f) * weight,
                    Dice.From(.18f, .42f),
                    .024f * weight
                )
                {
                    Colour = core,
                    LastColour = body,
                    Weight = 7,
                    Drag = 3,
                    Stretch = .035f,
                }
            );
        if (element != Element.None)
            Burst(place, element, weight);
    }

    /// <summary>An element breaks loose.</summary>
    public void Burst(Vector3 place, Element element, float weight)
    {
        var (body, core) = element.Colours();
        specks.Add(
            new Speck(Sprite.Glow, place, default, .35f, .5f * weight)
            {
                Colour = body,
                Strength = .6f,
                Growth = 2,
            }
        );
        specks.Add(
            new Speck(Sprite.Ring, place, default, .32f, .16f * weight)
            {
                Colour = core,
                LastColour = body,
                Growth = 4.5f,
                Strength = .9f,
            }
        );
        switch (element)
        {
            case Element.Fire or Element.Explosive:
                Many(
                    (int)(16 * weight),
                    i => new Speck(
                        Sprite.Flame,
                        place + Dice.Way() * .38f,
                        Dice.Way() * .8f + new Vector3(0, Dice.From(.3f, 1.2f), 0),
                        Dice.From(.35f, .75f),
                        Dice.From(.13f, .26f) * weight
                    )
                    {
                        Colour = Vector3.Lerp(core, body, Dice.From(.3f, 1)),
                        LastColour = body * new Vector3(1, .45f, .3f),
                        Shine = .12f,
                        Growth = .45f,
                        Drag = 2,
                        Weight = -2,
                        Turn = Dice.From(-.4f, .4f),
                    }
                );
                Many(
                    (int)(6 * weight),
                    i => new Speck(
                        Sprite.Puff,
                        place + Dice.Way() * .2f,
                        Dice.Way() * .5f + new Vector3(0, .9f, 0),
                        Dice.From(.7f, 1.1f),
                        .12f * weight
                    )
                    {
                        Colour = Palette.Hex("5a4652"),
                        Shine = 0,
                        Strength = .55f,
                        Growth = 2.4f,
                        Drag = 1.5f,
                        FadesIn = true,
                        Spin = Dice.From(-1, 1),
                    }
                );
                if (element == Element.Explosive)
                    specks.Add(
                        new Speck(Sprite.Burst, Behind(place), default, .26f, .72f * weight)
                        {
                            Colour = body,
                            Shine = .1f,
                            Growth = 1.4f,
                            Turn = Dice.From(0, 6),
                        }
                    );
                break;
            case Element.Ice:
                Many(
                    (int)(12 * weight),
                    i => new Speck(
                        Sprite.Shard,
                        place,
                        (Dice.Way() + new Vector3(0, .7f, 0)) * Dice.From(1.2f, 3),
                        Dice.From(.4f, .75f),
                        .05f * weight
                    )
                    {
                        Colour = core,
                        Shine = .35f,
                        Weight = 7,
                        Drag = 1,
                        Stretch = .05f,
                    }
                );
                Many(
                    (int)(9 * weight),
                    i => new Speck(Sprite.Flake, place + Dice.Way() * .3f, Dice.Way() * .5f, Dice.From(.7f, 1.2f), Dice.From(.05f, .09f))
                    {
                        Colour = core,
                        LastColour = body,
                        Weight = .4f,
                        Drag = 2,
                        Spin = 2,
                    }
                );
                break;
            case Element.Lightning:
                for (int i = 0; i < 3; i++)
                {
                    var above = place + new Vector3(Dice.From(-.3f, .3f), 1.4f, Dice.From(-.2f, .2f));
                    specks.Add(
                        new Speck(
                            i % 2 == 0 ? Sprite.Bolt : Sprite.Bolt2,
                            (place + above) / 2,
                            above - place,
                            .1f + i * .06f,
                            .22f * weight
                        )
                        {
                            Colour = core,
                            Stretch = .42f,
                        }
                    );
                }
                Many(
                    (int)(7 * weight),
                    i => new Speck(
                        i % 2 == 0 ? Sprite.Bolt : Sprite.Bolt2,
                        place + Dice.Way() * .25f,
                        Dice.Way(),
                        Dice.From(.08f, .26f),
                        .09f
                    )
                    {
                        Colour = core,
                        LastColour = body,
                        Stretch = .2f,
                    }
                );
                break;
            default:
                Many(
                    (int)(16 * weight),
                    i => new Speck(
                        Sprite.Star,
                        place,
                        Dice.Way() * Dice.From(.8f, 2.4f),
                        Dice.From(.35f, .8f),
                        Dice.From(.05f, .12f) * weight
                    )
                    {
                        Colour = core,
                        LastColour = body,
                        Drag = 3,
                        Spin = 5,
                        Growth = .4f,
                    }
                );
                break;
        }
    }

    /// <summary>The golden star of a critical blow. It bursts behind the victim, who stays in sight.</summary>
    public void Triumph(Vector3 place, float weight)
    {
        specks.Add(
            new Speck(Sprite.Burst, Behind(place), default, .34f, .92f * weight)
            {
                Colour = Palette.Hex("ffab1e"),
                Shine = .1f,
                Growth = 1.25f,
                Turn = Dice.From(0, 6),
            }
        );
        specks.Add(
            new Speck(Sprite.Burst, Behind(place), default, .3f, .66f * weight)
            {
                Colour = Palette.Hex("fff2b8"),
                Shine = .2f,
                Growth = 1.3f,
                Turn = Dice.From(0, 6),
            }
        );
        specks.Add(
            new Speck(Sprite.Ring, place, default, .4f, .25f * weight)
            {
                Colour = Palette.Hex("ffd868"),
                Growth = 5,
                Strength = .7f,
            }
        );
        Many(
            (int)(9 * weight),
            i => new Speck(
                Sprite.Star,
                place,
                (Dice.Way() + new Vector3(0, .5f, 0)) * Dice.From(1.5f, 3),
                Dice.From(.5f, .9f),
                Dice.From(.07f, .13f)
            )
            {
                Colour = Palette.Hex("ffe070"),
                Drag = 3.5f,
                Spin = 4,
                Weight = 1,
            }
        );
    }

    /// <summary>Feet on the ground: a step, a landing, a fall.</summary>
    public void Dust(Vector3 ground, float weight)
    {
        int count = (int)(6 * weight);
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + Dice.From(-.3f, .3f));
            specks.Add(
                new Speck(
                    Sprite.Puff,
                    ground + new Vector3(cos * .16f, .05f, sin * .16f),
                    new Vector3(cos, .32f, sin) * Dice.From(.7f, 1.2f) * weight,
                    Dice.From(.45f, .75f),
                    .12f * MathF.Sqrt(weight)
                )
                {
                    Colour = dust,
                    Shine = 0,
                    Strength = .42f,
                    Growth = 2.1f,
                    Drag = 4,
                    Turn = Dice.From(0, 6),
                }
            );
        }
    }

    /// <summary>One ring of a shock that runs over the ground.</summary>
    public void Wave(Vector3 middle, float radius) =>
        Many(
            22,
            i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 22 + radius);
                var way = new Vector3(cos, 0, sin);
                return new Speck(Sprite.Puff, middle + way * radius + new Vector3(0, .1f, 0), way * 1.5f + new Vector3(0, .5f, 0), .4f, .2f)
                {
                    Colour = Palette.Hex("e8d8b8"),
                    Shine = 0,
                    Strength = .6f,
                    Growth = 1.6f,
                };
            }
        );

    /// <summary>Steel on a shield.</summary>
    public void Block(Vector3 place, Vector3 way)
    {
        specks.Add(new Speck(Sprite.Ring, place, default, .26f, .18f) { Colour = Palette.Hex("9fd0ff"), Growth = 3 });
        specks.Add(new Speck(Sprite.Star, place, default, .16f, .42f) { Colour = Vector3.One, Turn = .4f });
        Many(
            18,
            i => new Speck(
                Sprite.Streak,
                place,
                (Dice.Way() - way * .6f + new Vector3(0, .6f, 0)) * Dice.From(1.5f, 4),
                Dice.From(.2f, .5f),
                .022f
            )
            {
                Colour = steel,
                LastColour = Palette.Hex("ff9a3c"),
                Weight = 8,
                Drag = 2,
                Stretch = .035f,
            }
        );
    }

    public void Heal(Fighter who) =>
        Many(
            22,
            i =>
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                float reach = Dice.From(.15f, .5f);
                return new Speck(
                    i % 3 == 0 ? Sprite.Plus : Sprite.Star,
                    who.Actor.Place + new Vector3(cos * reach, Dice.From(0, .5f), sin * reach),
                    new(0, Dice.From(.7f, 1.5f), 0),
                    Dice.From(.6f, 1.2f),
                    Dice.From(.05f, .1f)
                )
                {
                    Colour = Palette.Hex("c8ff9a"),
                    LastColour = Palette.Hex("4ad86a"),
                    Drag = .8f,
                    FadesIn = true,
                };
            }
        );

    /// <summary>A spell settles on someone: a ring closes round him from above.</summary>
    public void Afflict(Fighter who, Vector3 colour)
    {
        Many(
            26,
            i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
                return new Speck(
                    Sprite.Bubble,
                    who.Actor.Place + new Vector3(cos * .5f, who.Height + .25f, sin * .5f),
                    new Vector3(sin * .9f, -who.Height / .7f, -cos * .9f),
                    Dice.From(.5f, .8f),
                    Dice.From(.04f, .08f)
                )
                {
                    Colour = colour,
                    FadesIn = true,
                    Shine = .6f,
                };
            }
        );
        specks.Add(
            new Speck(Sprite.Glow, who.Heart, default, .6f, .7f)
            {
                Colour = colour,
                Strength = .6f,
                Growth = 1.4f,
                FadesIn = true,
            }
        );
    }

    /// <summary>A fallen body turns into light, which flies to the winner.</summary>
    public void Release(Fighter fallen, Vector3 winner)
    {
        var place = fallen.Actor.Place + new Vector3(0, .25f, 0);
        specks.Add(new Speck(Sprite.Glow, place, default, .5f, .7f) { Colour = Palette.Hex("ffe9a0"), Growth = 1.8f });
        specks.Add(new Speck(Sprite.Ring, place, default, .5f, .2f) { Colour = Palette.Hex("fff2c0"), Growth = 4.5f });
        Many(
            12,
            i => new Speck(Sprite.Puff, place + Dice.Way() * .25f, Dice.Way() * .6f + new Vector3(0, .5f, 0), Dice.From(.5f, .9f), .1f)
            {
                Colour = Palette.Hex("f6efe0"),
                Shine = 0,
                Strength = .7f,
                Growth = 1.9f,
                Drag = 2.5f,
            }
        );
        Many(
            34,
            i =>
            {
                float seconds = Dice.From(.7f, 1.3f);
                var start = place + Dice.Way() * .35f;
                // Up in an arc and down into his chest at the end of its life.
                return new Speck(
                    Sprite.Star,
                    start,
                    (winner - start) / seconds + new Vector3(0, 1.6f * seconds, 0),
                    seconds,
                    Dice.From(.05f, .11f)
                )
                {
                    Colour = Palette.Hex("fff0a8"),
                    LastColour = Palette.Hex("ffb03a"),
                    Weight = 3.2f,
                    Spin = 5,
                };
            }
        );
    }

    public void Confetti(Vector3 above)
    {
        Vector3[] colours =
        [
            Palette.Hex("ffd23e"),
            Palette.Hex("ff6a5a"),
            Palette.Hex("5ac8ff"),
            Palette.Hex("8ae05a"),
            Palette.Hex("ffffff"),
        ];
        Many(
            60,
            i => new Speck(
                i % 4 == 0 ? Sprite.Star : Sprite.Petal,
                above + Dice.Way() * new Vector3(.7f, .3f, .7f),
                Dice.Way() * new Vector3(1.1f, .6f, 1.1f) + new Vector3(0, 1.5f, 0),
                Dice.From(1.4f, 2.6f),
                Dice.From(.03f, .055f)
            )
            {
                Colour = colours[i % 5],
                Shine = i % 4 == 0 ? 1 : 0,
                Weight = 1.5f,
                Drag = 1.2f,
                Turn = Dice.From(0, 6),
                Spin = Dice.From(-7, 7),
            }
        );
    }

    /// <summary>Where a figure hides what is there, except round its outline.</summary>
    private Vector3 Behind(Vector3 place) => place + Vector3.Normalize(place - Eye) * 1.25f;

    private void Cut(Vector3 place, Vector3 body, Vector3 core, float weight)
    {
        float slant = Dice.From(-.9f, -.4f);
        Mark(Sprite.Slash, place, .62f * weight, slant, core, body);
        if (weight >= 1)
            Mark(Sprite.Slash, place, .5f * weight, slant + 1.9f, core, body);
    }

    private void Pierce(Vector3 place, Vector3 way, float weight)
    {
        specks.Add(new Speck(Sprite.Streak, place, way * 2, .16f, .1f * weight) { Colour = Vector3.One, Stretch = .24f });
        specks.Add(new Speck(Sprite.Star, place, default, .2f, .42f * weight) { Colour = steel, Turn = Dice.From(0, 1.5f) });
    }

    private void Crush(Vector3 place, float weight)
    {
        specks.Add(
            new Speck(Sprite.Burst, place, default, .13f, .27f * weight)
            {
                Colour = Palette.Hex("fff4cc"),
                Shine = .3f,
                Growth = 1.5f,
                Turn = Dice.From(0, 6),
            }
        );
        specks.Add(new Speck(Sprite.Ring, place, default, .28f, .2f * weight) { Colour = Vector3.One, Growth = 3.4f });
        Many(
            (int)(8 * weight),
            i => new Speck(
                Sprite.Shard,
                place,
                (Dice.Way() + new Vector3(0, .8f, 0)) * Dice.From(1, 2.6f),
                Dice.From(.4f, .7f),
                .035f * weight
            )
            {
                Colour = Palette.Hex("b8a890"),
                Shine = 0,
                Weight = 8,
                Stretch = .03f,
            }
        );
    }

    private void Mark(Sprite sprite, Vector3 place, float size, float turn, Vector3 colour, Vector3? last = null) =>
        specks.Add(
            new Speck(sprite, place, default, .2f, size)
            {
                Colour = colour,
                LastColour = last,
                Turn = turn,
                Growth = 1.3f,
            }
        );

    private void Many(int count, Func<int, Speck> make)
    {
        for (int i = 0; i < count; i++)
            specks.Add(make(i));
    }
}
