using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// The pictures of items and coats of arms. An item's is taken of its model when first asked for, and comes from the disk ever after.
/// </summary>
public static class ItemPictures
{
    private const string Folder = "ItemPictures/",
        DecalFolder = "Decals/";
    private const int Size = 192,
        Margin = 6,
        DecalSize = 50;

    private static readonly SKImageFilter lightRim = SKImageFilter.CreateDropShadow(0, 0, 1.6f, 1.6f, new SKColor(0xFF, 0xF4, 0xDC), null);

    public static string PathOf(ItemId id) => Folder + (int)id;

    /// <summary>White, to be tinted.</summary>
    public static string PathOfDecal(int decalId) => DecalFolder + decalId;

    public static void AddTo(Host host)
    {
        host.Sprites.AddSource(DecalFolder, name => int.TryParse(name, out int number) ? PaintDecal(number) : SpriteShelf.Missing);
        if (host.Graphics is not { } graphics)
            return;

        var kept = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("items"), Size);
        host.Sprites.AddSource(
            Folder,
            name =>
            {
                if (!int.TryParse(name, out int id) || Goods.Find(id) is not { } thing)
                    return SpriteShelf.Missing;
                kept.Update(most: 1);
                return kept.Get($"{id}", () => graphics.ThingStudio.IsReady(thing) ? Take(thing, graphics.ThingStudio) : null);
            }
        );
    }

    /// <summary>With a thin light rim, so that a dark staff shows on a dark frame.</summary>
    private static SKImage Take(Thing thing, ThingStudio studio)
    {
        using var bare = studio.Item(thing, Size - 2 * Margin);
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint { ImageFilter = lightRim };
        for (int coat = 0; coat < 3; coat++)
            surface.Canvas.DrawImage(bare, Margin, Margin, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    private static SKImage PaintDecal(int number)
    {
        using var surface = SKSurface.Create(new SKImageInfo(DecalSize, DecalSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var shape = Emblems.ShapeOf(number);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        surface.Canvas.Scale(DecalSize / 100f);
        surface.Canvas.DrawPath(shape, paint);
        return surface.Snapshot();
    }
}
