using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The pictures of what the shop and the offers show, taken of the models when first asked for.</summary>
public static class ShopPictures
{
    private const string Folder = "Wares/";
    private const int Size = 256;

    public static string PathOf(string thing) => Folder + thing;

    public static void AddTo(Host host)
    {
        if (host.Graphics is not { ThingStudio: var studio } graphics)
            return;
        var kept = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("wares"), Size);
        host.Sprites.AddSource(
            Folder,
            name =>
            {
                if (!Things.Has(name))
                    return SpriteShelf.Missing;
                var thing = Things.Find(name);
                kept.Update(most: 1);
                return kept.Get(
                    name,
                    () => studio.IsReady(thing) ? studio.Take(thing, Size, aside: 14, above: 12, withShadow: false) : null
                );
            }
        );
    }
}
