using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>
/// Paints the title picture, the game's name, the three who fly over it and the icon into content/sprites, so that a start
/// need not wait for a single model. Places are canvas units from the top and from the middle; an upright window shows −300 to 300.
/// </summary>
sealed partial class TitlePicture(Graphics graphics, FigureStore figures)
{
    private const int HalfWidth = 1160,
        Height = 1300;
    private const float Fineness = 1.15f;

    private static readonly SKColor Haze = new(0xFFBFD9D8),
        ShadowColour = new(0x55123A2A);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly Random dice = new(7);
    private SKCanvas canvas = null!;

    public void Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(2 * HalfWidth * Fineness), (int)(Height * Fineness)));
        canvas = surface.Canvas;
        canvas.Scale(Fineness);
        canvas.Translate(HalfWidth, 0);
        PaintSky();
        PaintTown();
        PaintWoods();
        PaintMeadow();
        Save("title", surface.Snapshot());

        var name = PaintName();
        Save("title-name", name);
        Save("screenshot-768", PaintOverlay(name, 768));
        Save("screenshot-568", PaintOverlay(name, 568));
        Save("title-dragon", Portrait(Creature("Fantasy Dragon"), aside: -42, height: 260));
        Save("title-fairy", Portrait(Creature("Nymph Fairy"), aside: 30, height: 200));
        Save("title-bee", Portrait(Creature("Monster Bee"), aside: -35, height: 150));
        Save("icon", PaintIcon());
    }

    /// <summary>For the window and the task bar: the heroine's face in a brass frame.</summary>
    private SKImage PaintIcon()
    {
        const int Size = 128,
            Corner = 26,
            Rim = 6;
        var area = SKRect.Create(Size, Size);
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        using var face = graphics.Studio.Face(Knight(), Size);
        using var meadow = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(
                new(0, 0),
                new(0, Size),
                [new SKColor(0xFF8FD24F), new SKColor(0xFF1F6B3C)],
                SKShaderTileMode.Clamp
            ),
        };
        surface.Canvas.DrawRoundRect(area, Corner, Corner, meadow);
        surface.Canvas.DrawImage(face, area, Smooth);
        using var brass = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = Rim,
            Color = Theme.Color("brass"),
        };
        area.Inflate(-Rim / 2, -Rim / 2);
        surface.Canvas.DrawRoundRect(area, Corner - Rim / 2, Corner - Rim / 2, brass);
        return surface.Snapshot();
    }

    private void PaintTown()
    {
        const float Far = .3f;
        Hill(level: 650, swing: 22, wave: 130, phase: 4.4f, new(0xFFA9D58C), new(0xFF7DBE78));
        Scatter(70, from: 662, to: 690, height: 58, Far + .12f, keepFree: 190, "Pine", "Pine", "Oak");
        Put("Region tower 7", 92, 690, 250, Far);
        Put("Town hall 4", -70, 700, 165, Far);
        Put("House 3", -175, 708, 100, Far);
        Put("House 2", 186, 706, 82, Far, aside: -28);
        Put("Farm field 4", -560, 716, 120, Far);
        Put("Watch tower 4", 640, 708, 190, Far);
        Put("Settlement 4", -860, 716, 140, Far);
    }

    private void PaintWoods()
    {
        const float Middle = .1f;
        Hill(level: 742, swing: 24, wave: 120, phase: 1.5f, new(0xFF93D05F), new(0xFF58A84C));
        Scatter(44, from: 768, to: 810, height: 130, Middle + .06f, keepFree: 330, "Pine", "Oak", "Young oak");
        Put("Pine", -296, 800, 170, Middle);
        Put("Oak", 300, 800, 165, Middle);
        Put("Tavern", -470, 850, 200, Middle);
        Put("Portal", 470, 850, 180, Middle, aside: -24);
        Put("Dungeon", 860, 856, 200, Middle, aside: -24);
        Put("Gnome's corner", -800, 856, 160, Middle);
        Put(Creature("Treant Guard"), -224, 850, 190, aside: 28, Middle);
        Put(Creature("Forest Golem"), 205, 846, 160, aside: -28, Middle);
    }

    private void PaintMeadow()
    {
        Hill(level: 862, swing: 16, wave: 210, phase: 4.7f, new(0xFF8FD24F), new(0xFF1F6B3C));
        PaintPath();
        Scatter(110, from: 890, to: 1130, height: 30, 0, keepFree: 130, "Grass", "Grass", "Grass", "Meadow flowers");
        Put("Signpost", -330, 960, 150);
        Put("Golden chest, open", 232, 945, 118, aside: -24);
        Put(Creature("Torch Goblin"), 430, 1010, 190, aside: -32);
        Put(Creature("Bear Warrior"), -500, 1030, 250, aside: 32);
        Put(Creature("Three Tailed Wolf"), 680, 1050, 220, aside: -44);
        Put(Creature("Fungusa"), -740, 1040, 210, aside: 28);
        Put("Oak", -1020, 1090, 480);
        Put("Oak", 1000, 1100, 500, aside: -60);
        Put(Creature("Evil Mushroom"), -214, 1020, 165, aside: 26);
        Put(Knight(), -20, 1078, 350, aside: 14);
        Put(Creature("Forest Wolf"), 202, 1090, 176, aside: -36);
        Put("Toadstools", -272, 1100, 56);

        // Dusk at the bottom, where the bar and the words stand.
        Fill(
            SKShader.CreateLinearGradient(
                new(0, 1040),
                new(0, Height),
                [new SKColor(0x000B2A22), new SKColor(0xB00B2A22), new SKColor(0xF0081C1A)],
                SKShaderTileMode.Clamp
            )
        );
    }

    private Actor Creature(string name) => figures.Creature(Species.All.First(species => species.Name == name));

    private Actor Knight()
    {
        var hero = new Hero(Race.Human, Male: false)
        {
            Hair = 3,
            Head = 1,
            Main = (Weapon.Sword, 7),
        }.Wearing(Armour.Heavy, 5, helmet: false, cape: true);
        return figures.Person(hero, hero.Colour(new Palette().Set("f0be98 b4481e c8605c e8a080", Slot.Skin)));
    }

    private void Scatter(int count, float from, float to, float height, float haze, float keepFree, params string[] things)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Between(-HalfWidth, HalfWidth);
            if (Math.Abs(x) > keepFree)
                Put(
                    things[dice.Next(things.Length)],
                    x,
                    from + (to - from) * i / count,
                    height * Between(.75f, 1.25f),
                    haze,
                    Between(-60, 60)
                );
        }
    }

    private void Put(string thing, float x, float foot, float height, float haze = 0, float aside = 24) =>
        Stand(
            Trim(graphics.ThingStudio.Take(Things.Find(thing), (int)Math.Clamp(height * 2, 96, 700), aside, above: 12, withShadow: false)),
            x,
            foot,
            height,
            haze
        );

    private void Put(Actor actor, float x, float foot, float height, float aside, float haze = 0) =>
        Stand(Portrait(actor, aside, (int)(height * 1.6f)), x, foot, height, haze);

    private SKImage Portrait(Actor actor, float aside, int height)
    {
        actor.Turn = Studio.Facing(aside);
        actor.Time = .2f;
        return Trim(graphics.Studio.Whole(actor, height * 2, height * 5 / 4, shadow: false));
    }

    private void Stand(SKImage picture, float x, float foot, float height, float haze)
    {
        float width = height * picture.Width / picture.Height;
        using var shadow = new SKPaint
        {
            Color = ShadowColour,
            IsAntialias = true,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * .04f),
        };
        canvas.DrawOval(x, foot - width * .06f, width * .48f, width * .1f, shadow);
        using var air = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(Haze.WithAlpha((byte)(255 * haze)), SKBlendMode.SrcATop),
        };
        canvas.DrawImage(picture, SKRect.Create(x - width / 2, foot - height, width, height), Smooth, air);
    }

    private float Between(float least, float most) => least + (most - least) * dice.NextSingle();

    private static SKImage Trim(SKImage picture)
    {
        using var pixels = SKBitmap.FromImage(picture);
        int width = pixels.Width;
        var seen = pixels
            .Pixels.Index()
            .Where(pixel => pixel.Item.Alpha > 0)
            .Select(pixel => (X: pixel.Index % width, Y: pixel.Index / width))
            .ToList();
        return picture.Subset(new SKRectI(seen.Min(at => at.X), seen[0].Y, seen.Max(at => at.X) + 1, seen[^1].Y + 1));
    }

    private static void Save(string name, SKImage picture)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Webp, quality: 92);
        File.WriteAllBytes(Content.PathOf($"sprites/{name}.webp"), data.ToArray());
    }
}
