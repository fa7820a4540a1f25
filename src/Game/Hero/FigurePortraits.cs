using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// The sprite paths of faces, for creatures, named people and the four folk, and of whole mounts. The pictures are taken of the figures themselves.
/// </summary>
public static class FigurePortraits
{
    private const string Creatures = "EnemyIcons/",
        WithHats = "EnemyHats/",
        People = "People/",
        Folk = "Folk/",
        Mounts = "Mounts/";
    private const int MountPictureSize = 256;

    public static string PathOf(EnemyId id, Portrayal look) => $"{Creatures}{look} {(int)id}";

    /// <summary>The creature's portrait in colour, with the season's hat on: it fits exactly over the one without.</summary>
    public static string PathOf(EnemyId id, Season hat) => $"{WithHats}{hat} {(int)id}";

    public static string PathOf(MapNpcConfig npc) => People + npc.id;

    public static string PathOf(CharacterRace race, bool male) => $"{Folk}{race} {male}";

    public static string PathOf(HorseConfig mount) => Mounts + mount.id;

    public static void AddTo(Host host)
    {
        if (host.Graphics is not { } graphics)
            return;
        var portraits = new Portraits(host.Figures, graphics.Studio, host.CacheFolder("portraits"), size: 192);
        host.Sprites.AddSource(Creatures, name => Take(FindCreature, name));
        host.Sprites.AddSource(WithHats, name => Take(FindCreatureWithHat, name));
        host.Sprites.AddSource(People, name => Take(FindPerson, name));
        host.Sprites.AddSource(Folk, name => Take(FindFolk, name));
        host.Sprites.AddSource(Mounts, name => Take((_, words) => FindMount(portraits, graphics.Studio, int.Parse(words[0])), name));

        SKImage? Take(Func<Portraits, string[], SKImage?> find, string name)
        {
            portraits.Update(most: 1);
            return find(portraits, name.Split(' '));
        }
    }

    private static SKImage? FindCreature(Portraits portraits, string[] words) =>
        words is [var first, var second]
        && Enum.TryParse(first, out Portrayal look)
        && uint.TryParse(second, out uint number)
        && number < Species.All.Length
            ? portraits.Creature((int)number, look)
            : SpriteShelf.Missing;

    private static SKImage? FindCreatureWithHat(Portraits portraits, string[] words) =>
        portraits.CreatureWithHat(int.Parse(words[1]), Enum.Parse<Season>(words[0]));

    private static SKImage? FindPerson(Portraits portraits, string[] words) => portraits.Townsperson(int.Parse(words[0]));

    private static SKImage? FindMount(Portraits portraits, Studio studio, int id)
    {
        var game = GameController.Current;
        if (game.horseController.GetHorseConfig(id) is not { } mount)
            return SpriteShelf.Missing;

        Actor? actor = null;
        return portraits.Get(
            $"Mount {mount.Looks}",
            () =>
            {
                actor ??= mount.CreateActor(game.host.Figures);
                actor.Turn = Studio.Facing(55);
                return actor.IsReady ? studio.Whole(actor, MountPictureSize, MountPictureSize) : null;
            }
        );
    }

    private static SKImage? FindFolk(Portraits portraits, string[] words)
    {
        if (words is not [var first, var second] || !Enum.TryParse(first, out CharacterRace race) || !bool.TryParse(second, out bool male))
            return SpriteShelf.Missing;

        var clothes = new CharacterGear { Chest = ItemCatalogue.Find(ItemId.SimpleCloths) };
        var root = new MapCharacterRoot(CharacterLook.Preset(race, male), clothes, battleMode: false);
        return portraits.Person($"{race} {male}", root.Shape, root.Colours);
    }
}
