using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The pictures of buildings for lists, taken of their models when first asked for.</summary>
public static class BuildingPictures
{
    private const string Folder = "BuildingPictures/";
    private const int Size = 192;

    /// <summary>Half grown: the first step is too plain to tell them apart.</summary>
    public static string PathOf(BuildingConfig config) => Folder + config.GetModel(config.topLevel / 2 + 1).Name;

    public static void AddTo(Host host)
    {
        if (host.Graphics is not { } graphics)
            return;
        var kept = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("buildings"), Size);
        host.Sprites.AddSource(
            Folder,
            name =>
            {
                var thing = Things.Find(name);
                kept.Update(most: 1);
                return kept.Get(name, () => graphics.ThingStudio.IsReady(thing) ? graphics.ThingStudio.Take(thing, Size) : null);
            }
        );
    }
}
