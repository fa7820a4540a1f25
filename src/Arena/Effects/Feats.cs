using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>The particles of abilities: what flies about when a hero uses one. What lasts is made of many calls, one for each moment of it.</summary>
sealed class Feats(Specks specks)
{
    /// <summary>How long an arrow, a star or a fist falls.</summary>
    public const float FallSeconds = .22f;

    private static readonly Vector3 gold = Palette.Hex("ffd23e"),
        stone = Palette.Hex("9a8672"),
        cloud = Palette.Hex("3a3060");

    /// <summary>One moment of the power that winds up round a hero: embers, leaves or stars.</summary>
    /// <param name="share">How far it has risen, from 0 to 1.</param>
    public void Wreath(Fighter hero, HeroClass heroClass, float share)
    {
        var (body, core) = heroClass.Colours();
        for (int side = 0; side < 2; side++)
        {
            var (outwards, along) = Round(share * 11 + side * MathF.PI);
            var place = hero.Home + outwards * .5f + Up(share * hero.Height);
            var sprite = heroClass switch
            {
                HeroClass.Warrior => Sprite.Flame,
                HeroClass.Archer => Sprite.Leaf,
                _ => Sprite.Star,
            };
            specks.Add(
                new Speck(sprite, place, along * .4f + Up(.4f), .45f, .085f)
                {
                    Colour = core,
                    LastColour = body,
                    Shine = .2f,
                    Spin = sprite == Sprite.Flame ? 0 : 5,
                    Growth = .6f,
                }
            );
            specks.Add(
                new Speck(Sprite.Streak, place, along, .25f, .06f)
                {
                    Colour = body,
                    Shine = .3f,
                    Stretch = .12f,
                }
            );
        }
    }

    public void LightFromAbove(Fighter hero)
    {
        for (int i = 0; i < 7; i++)
        {
            var place = hero.Heart + Round(i * .9f).Outwards * .35f + Up(Dice.From(.7f, 1.3f));
            specks.Add(
                new Speck(Sprite.Streak, place, Up(-1.2f), Dice.From(.6f, .9f), .13f)
                {
                    Colour = Palette.Hex("fff6c8"),
                    Strength = .8f,
                    Stretch = .55f,
                    FadesIn = true,
                }
            );
        }
    }

    /// <summary>One moment of a whirlwind: a funnel of wind with dust at its foot.</summary>
    public void Funnel(Vector3 foot, float turn, float size)
    {
        const int Storeys = 6;
        var (body, core) = HeroClass.Warrior.Colours();
        for (int storey = 0; storey < Storeys; storey++)
        {
            float height = (storey + Dice.From(0, 1)) / Storeys;
            var (outwards, along) = Round(turn + storey * 2.4f);
            float reach = (.2f + .85f * height * height) * size;
            specks.Add(
                new Speck(Sprite.Streak, foot + outwards * reach + Up(height * 2 * size), along * 2.5f - outwards * .9f, .2f, .12f * size)
                {
                    Colour = storey % 2 == 0 ? body : core,
                    Shine = .1f,
                    Stretch = .14f * reach,
                }
            );
        }
        var thrown = Round(turn * 1.7f).Outwards;
        specks.Add(
            new Speck(Sprite.Puff, foot + Up(.1f), thrown * 1.3f + Up(.5f), .35f, .1f)
            {
                Colour = Palette.Hex("e8dcc4"),
                Shine = 0,
                Strength = .5f,
                Growth = 1.8f,
            }
        );
    }

    /// <summary>An arrow that only the eye feels, with a green tail.</summary>
    public void Arrow(Vector3 from, Vector3 to, float seconds)
    {
        var speed = (to - from) / seconds;
        float length = 1 / speed.Length();
        specks.Add(
            new Speck(Sprite.Streak, from - speed * (.45f * length), speed, seconds, .1f)
            {
                Colour = HeroClass.Archer.Colours().Core,
                Shine = .4f,
                Stretch = .6f * length,
            }
        );
        specks.Add(
            new Speck(Sprite.Arrow, from, speed, seconds, .17f)
            {
                Shine = 0,
                Stretch = .22f * length,
                Strength = 1.4f,
            }
        );
    }

    /// <summary>It stands in the ground for a moment.</summary>
    public void StuckArrow(Vector3 ground, Vector3 way)
    {
        const float Crawl = .001f;
        specks.Add(new Speck(Sprite.Arrow, ground - way * .25f, way * Crawl, .9f, .15f) { Shine = 0, Stretch = .16f / Crawl });
        specks.Add(
            new Speck(Sprite.Ring, ground, default, .25f, .08f)
            {
                Colour = HeroClass.Archer.Colours().Core,
                Growth = 3,
                Shine = .5f,
            }
        );
        Scatter(Sprite.Leaf, ground, HeroClass.Archer.Colours().Body, count: 2, size: .07f, speed: 1.2f);
    }

    public void FallingStar(Vector3 from, Vector3 to)
    {
        var (body, core) = HeroClass.Mage.Colours();
        var speed = (to - from) / FallSeconds;
        float length = 1 / speed.Length();
        specks.Add(
            new Speck(Sprite.Streak, from - speed * (.7f * length), speed, FallSeconds, .24f)
            {
                Colour = body,
                Shine = .25f,
                Stretch = .7f * length,
            }
        );
        specks.Add(
            new Speck(Sprite.FullStar, from, speed, FallSeconds, .22f)
            {
                Colour = Vector3.Lerp(gold, core, .3f),
                Shine = .1f,
                Spin = 12,
            }
        );
    }

    public void BurstStar(Vector3 place)
    {
        var (body, core) = HeroClass.Mage.Colours();
        specks.Add(
            new Speck(Sprite.Ring, place, default, .3f, .12f)
            {
                Colour = core,
                LastColour = body,
                Growth = 4,
                Shine = .4f,
            }
        );
        Scatter(Sprite.FullStar, place, gold, count: 4, size: .07f, speed: 1.8f);
    }

    /// <summary>The mighty blow: two wide red cuts across each other.</summary>
    public void Cross(Vector3 heart)
    {
        var (body, core) = HeroClass.Warrior.Colours();
        foreach (float turn in (ReadOnlySpan<float>)[-.8f, .8f + MathF.PI])
        {
            specks.Add(
                new Speck(Sprite.Slash, heart, default, .5f, 1.1f)
                {
                    Colour = body,
                    Shine = 0,
                    Turn = turn,
                    Growth = 1.25f,
                }
            );
            specks.Add(
                new Speck(Sprite.Slash, heart, default, .4f, .85f)
                {
                    Colour = core,
                    Shine = .4f,
                    Turn = turn,
                    Growth = 1.25f,
                }
            );
        }
        Scatter(Sprite.Flame, heart, body, count: 12, size: .11f, speed: 2.6f);
    }

    /// <summary>The giant's fist on its way down.</summary>
    public void Fist(Vector3 head)
    {
        const float Height = 1.8f;
        var (body, core) = HeroClass.Warrior.Colours();
        specks.Add(
            new Speck(Sprite.Fist, head + Up(Height + .1f), Up(-Height / FallSeconds), FallSeconds, .7f)
            {
                Colour = Vector3.Lerp(body, core, .45f),
                Shine = 0,
            }
        );
    }

    /// <summary>The fist has come down, and the ground breaks.</summary>
    public void Crater(Vector3 head, Vector3 ground)
    {
        var (body, core) = HeroClass.Warrior.Colours();
        specks.Add(new Speck(Sprite.Fist, head + Up(.1f), default, .5f, .7f) { Colour = Vector3.Lerp(body, core, .45f), Shine = 0 });
        for (int i = 0; i < 20; i++)
        {
            var outwards = Round(i * MathF.Tau / 20).Outwards;
            specks.Add(
                new Speck(Sprite.Streak, ground + outwards * .4f, outwards * 4, .4f, .1f)
                {
                    Colour = core,
                    LastColour = body,
                    Shine = .1f,
                    Drag = 4,
                    Stretch = .1f,
                }
            );
        }
        Scatter(Sprite.Shard, ground, stone, count: 16, size: .12f, speed: 3);
    }

    /// <summary>The swift arrow leaves rings in the air it has torn, and leaves where it strikes.</summary>
    public void Wake(Vector3 from, Vector3 heart)
    {
        var (body, core) = HeroClass.Archer.Colours();
        for (int i = 1; i <= 4; i++)
            specks.Add(
                new Speck(Sprite.Ring, Vector3.Lerp(from, heart, .2f + i * .2f), default, .25f + .07f * i, .06f * i)
                {
                    Colour = core,
                    LastColour = body,
                    Shine = .1f,
                    Growth = 2.4f,
                }
            );
        var way = heart - from;
        specks.Add(
            new Speck(Sprite.Streak, from + way * .7f, way * .5f, .4f, .16f)
            {
                Colour = body,
                Shine = .1f,
                Stretch = 1,
            }
        );
        Scatter(Sprite.Leaf, heart, body, count: 16, size: .1f, speed: 2.4f);
    }

    /// <summary>The lucky shot: a great clover, and gold.</summary>
    public void Clover(Vector3 heart)
    {
        var body = HeroClass.Archer.Colours().Body;
        specks.Add(
            new Speck(Sprite.Ring, heart, default, .5f, .3f)
            {
                Colour = gold,
                Shine = .1f,
                Growth = 3.6f,
            }
        );
        specks.Add(
            new Speck(Sprite.Clover, heart, Up(.5f), .7f, .3f)
            {
                Colour = body,
                Shine = 0,
                Growth = 2,
                Spin = 2,
                Strength = .9f,
            }
        );
        Scatter(Sprite.Clover, heart, body, count: 8, size: .11f, speed: 3);
        Scatter(Sprite.Dot, heart, gold, count: 14, size: .06f, speed: 3);
    }

    /// <summary>Lightning from one place to another, violet with a white middle.</summary>
    public void Bolt(Vector3 from, Vector3 to, float width)
    {
        const float Crawl = .001f;
        var (body, core) = HeroClass.Mage.Colours();
        var sprite = Dice.From(0, 1) < .5f ? Sprite.Bolt : Sprite.Bolt2;
        var bolt = new Speck(sprite, (from + to) / 2, (to - from) * Crawl, .16f, width)
        {
            Colour = body,
            Shine = 0,
            Stretch = .44f / Crawl,
        };
        specks.Add(bolt);
        specks.Add(bolt with { Size = width * .8f, Colour = core, Shine = .8f });
        Scatter(Sprite.Star, to, core, count: 3, size: .1f, speed: 2.5f);
    }

    public void Thundercloud(Vector3 middle)
    {
        for (int i = 0; i < 8; i++)
            specks.Add(
                new Speck(Sprite.Puff, middle + Dice.Way() * new Vector3(.7f, .12f, .5f), default, 1.1f, .26f)
                {
                    Colour = cloud,
                    Shine = 0,
                    Growth = 1.5f,
                    FadesIn = true,
                }
            );
    }

    private static Vector3 Up(float metres) => new(0, metres, 0);

    /// <summary>At this angle of a level circle: the way out of it, and the way along it.</summary>
    private static (Vector3 Outwards, Vector3 Along) Round(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return (new Vector3(cos, 0, sin), new Vector3(-sin, 0, cos));
    }

    private void Scatter(Sprite sprite, Vector3 place, Vector3 colour, int count, float size, float speed)
    {
        for (int i = 0; i < count; i++)
            specks.Add(
                new Speck(sprite, place, (Dice.Way() + Up(.8f)) * speed, Dice.From(.45f, .8f), size * Dice.From(.7f, 1.2f))
                {
                    Colour = colour,
                    Shine = .1f,
                    Weight = 5,
                    Drag = 2,
                    Turn = Dice.From(0, 6),
                    Spin = Dice.From(-6, 6),
                }
            );
    }
}
