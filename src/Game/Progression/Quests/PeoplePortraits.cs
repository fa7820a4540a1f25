using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The faces of the named people as sprites.</summary>
public static class PeoplePortraits
{
    private const string Folder = "People/";

    public static string PathOf(MapNpcConfig npc) => Folder + npc.id;

    public static void AddTo(Host host)
    {
        if (host.Graphics is not { } graphics) return;
        var portraits = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("portraits"));
        host.Sprites.AddSource(Folder, name =>
        {
            portraits.Update(most: 1);
            return portraits.Townsperson(int.Parse(name));
        });
    }
}
