using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>What always moves in a place: leaves, snow, sparks, and the flames of its torches.</summary>
sealed class DriftingSpecks(SceneryPlan place, Specks specks, StageWeather weather)
{
    private const float DropsPerSecond = 560,
        FlakesPerSecond = 70;

    private readonly Drift drift = place.Place.Air(place.IsNight);

    /// <summary>Of the picture, in upright windows.</summary>
    private float width = 1;
    private bool isFilled;
    private float owed,
        owedDrops,
        owedFlakes,
        owedFlames,
        time;

    private float PerSecond =>
        drift switch
        {
            Drift.None => 0,
            Drift.Snow => 26,
            Drift.Embers => 14,
            Drift.Dust => 8,
            _ => 6,
        };

    /// <summary>A wide window has as much in its air at the sides as in the middle.</summary>
    public void SpreadOver(float aspect)
    {
        width = MathF.Max(1, aspect * CameraPose.HalfHeight / CameraPose.HalfWidth);
        if (!isFilled)
            Fill();
        isFilled = true;
    }

    /// <summary>As if it had drifted for a while already.</summary>
    public void Fill()
    {
        for (int i = 0; i < 60; i++)
        {
            Update(.05f);
            specks.Update(.05f);
        }
    }

    public void Update(float seconds)
    {
        time += seconds;
        owed += seconds * PerSecond * width;
        for (; owed >= 1; owed--)
            specks.Add(Make(drift));
        for (owedDrops += seconds * DropsPerSecond * weather.Rain * width; owedDrops >= 1; owedDrops--)
            specks.Add(MakeDrop());
        for (owedFlakes += seconds * FlakesPerSecond * weather.Snow * width; owedFlakes >= 1; owedFlakes--)
            specks.Add(Make(Drift.Snow));
        owedFlames += seconds * 14;
        for (; owedFlames >= 1; owedFlames--)
        {
            foreach (var flame in place.Flames)
                Burn(flame);
            foreach (var lamp in place.Lamps)
                Glow(lamp);
        }
    }

    private Speck MakeDrop()
    {
        float away = Dice.From(2.5f, 8);
        var above = place.Pose.Position + place.Pose.Through(Dice.From(-1.2f, 1.2f) * width, Dice.From(-.4f, 1.3f)) * away;
        return new Speck(Sprite.Streak, above, new(-.9f, -9, 0), .38f, .009f)
        {
            Colour = new Vector3(.84f, .91f, 1),
            Shine = .4f,
            Strength = .7f,
            Stretch = .028f,
        };
    }

    private Speck Make(Drift drift)
    {
        float away = Dice.From(3, 10);
        var pose = place.Pose;
        Vector3 anywhere = pose.Position + pose.Through(Dice.From(-1.1f, 1.1f) * width, Dice.From(-.8f, 1)) * away,
            above = pose.Position + pose.Through(Dice.From(-1.2f, 1.2f) * width, Dice.From(.3f, 1.1f)) * away;
        float size = away * .012f;
        return drift switch
        {
            Drift.Petals => new Speck(Sprite.Petal, above, new(Dice.From(.1f, .4f), -.28f, .1f), 6, .028f)
            {
                Colour = Palette.Hex("ffe6ee"),
                Shine = 0,
                Spin = Dice.From(-2, 2),
                FadesIn = true,
            },
            Drift.Leaves => new Speck(Sprite.Leaf, above, new(Dice.From(.1f, .5f), -.4f, .1f), 5, .045f)
            {
                Colour = Palette.Hex(Dice.From(0, 1) < .5f ? "d8a03c" : "a8c04a"),
                Shine = 0,
                Spin = Dice.From(-3, 3),
                FadesIn = true,
            },
            Drift.Snow => new Speck(Sprite.Dot, above, new(Dice.From(-.1f, .3f), -.62f, 0), 4.5f, Dice.From(.014f, .034f))
            {
                Colour = Vector3.One,
                Shine = .1f,
                Strength = .8f,
                FadesIn = true,
            },
            Drift.Dust => new Speck(Sprite.Dot, anywhere, new(Dice.From(.4f, .9f), .05f, 0), 3, size * .5f)
            {
                Colour = Palette.Hex("ffe8b8"),
                Strength = .55f,
                FadesIn = true,
            },
            Drift.Fireflies => new Speck(Sprite.Glow, anywhere, Dice.Way() * .18f, 3.5f, .06f)
            {
                Colour = Palette.Hex("e4ff7a"),
                FadesIn = true,
                Weight = Dice.From(-.06f, .06f),
            },
            Drift.Embers => new Speck(
                Sprite.Dot,
                anywhere with
                {
                    Y = Dice.From(-.5f, .6f),
                },
                new(Dice.From(-.2f, .2f), Dice.From(.5f, 1.1f), 0),
                3,
                size * .7f
            )
            {
                Colour = Palette.Hex("ffc04a"),
                LastColour = Palette.Hex("ff3a1a"),
                FadesIn = true,
            },
            Drift.Spores => new Speck(Sprite.Glow, anywhere, new(Dice.From(-.1f, .1f), .12f, 0), 4, .05f)
            {
                Colour = Palette.Hex(Dice.From(0, 1) < .5f ? "7affe0" : "c08aff"),
                FadesIn = true,
            },
            _ => new Speck(Sprite.Dot, anywhere, new(.8f, .3f, 0), 1.6f, size * .6f)
            {
                Colour = Vector3.One,
                Strength = .5f,
                Weight = .6f,
                FadesIn = true,
            },
        };
    }

    private void Burn(Flame flame)
    {
        var (at, size, colour) = flame;
        specks.Add(
            new Speck(Sprite.Flame, at + Dice.Way() * size * .22f, new(0, size * 2.6f, 0), Dice.From(.3f, .5f), size * Dice.From(.7f, 1))
            {
                Colour = Vector3.Lerp(colour, new(1, .95f, .6f), .55f),
                LastColour = colour * new Vector3(1, .5f, .4f),
                Growth = .35f,
                FadesIn = true,
                Turn = Dice.From(-.15f, .15f),
            }
        );
    }

    /// <summary>Light breathes a little.</summary>
    private void Glow(Lamp lamp)
    {
        float size = lamp.Reach * (.24f + .03f * MathF.Sin(time * 7 + lamp.Place.X * 5));
        specks.Add(
            new Speck(Sprite.Glow, lamp.Place, default, .14f, size)
            {
                Colour = lamp.Colour,
                Strength = .16f,
                FadesIn = true,
            }
        );
    }
}
