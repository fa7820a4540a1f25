using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Answers the portrait paths of <see cref="EnemyConfig"/> with pictures taken of the figures.</summary>
public static class CreaturePortraits
{
    public const string Folder = "EnemyIcons/";

    public static string PathOf(EnemyId id, Portrayal look) => $"{Folder}{look} {(int)id}";

    public static void AddTo(Host host)
    {
        if (host.Graphics is not { } graphics) return;
        var portraits = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("portraits"));
        host.Sprites.AddSource(Folder, name => Find(portraits, name));
    }

    private static SKImage? Find(Portraits portraits, string name)
    {
        if (name.Split(' ') is not [var first, var second] || !Enum.TryParse(first, out Portrayal look) || !uint.TryParse(second, out uint number) || number >= Species.All.Length)
            return SpriteShelf.Missing;

        portraits.Update(most: 1);
        return portraits.Creature((int)number, look);
    }
}
