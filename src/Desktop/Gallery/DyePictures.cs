using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Where each of the three dyes goes: the first is blue, the second yellow, the third pink.</summary>
sealed class DyePictures(Graphics graphics, FigureStore figures, string folder)
{
    private static readonly Dyes strong = new(new Vector4(.1f, .45f, 1, 1), new Vector4(1, .85f, 0, 1), new Vector4(1, .2f, .6f, 1));
    private static readonly SKColor ground = new(0xFF4F9D6B);
    private static readonly Hero person = new(Race.Human, Male: true) { InBattle = false };
    private static readonly Armour[] armours = [Armour.Heavy, Armour.Medium, Armour.Light];
    private static readonly int[] tiers = [.. Enumerable.Range(1, 12)];

    public void Draw()
    {
        Save(
            "dyes-armour",
            new Cards(12, 150, 170),
            from kind in armours
            from dyes in (Dyes[])[default, strong]
            from tier in tiers
            select ($"{kind} {tier}", Dress(person.Wearing(kind, tier), dyes, aside: 26))
        );
        DrawWeapons();
        Save(
            "dyes-emblems",
            new Cards(Emblems.Count, 120, 150),
            from view in ((float Aside, Dyes Dyes)[])[(180, default), (180, strong), (-60, default), (-60, strong)]
            from number in Enumerable.Range(0, Emblems.Count)
            let hero = person with
            {
                Cape = (armours[number % 3], number % 12 + 1),
                Off = (Weapon.Shield, number % 12 + 1),
            }
            select ($"{number}", Dress(hero, view.Dyes, view.Aside, number))
        );
    }

    private Actor Dress(Hero hero, Dyes dyes, float aside, int emblem = 0)
    {
        var actor = figures.Person(hero, hero.Colour(new Palette(), _ => dyes));
        actor.Turn = Studio.Facing(aside);
        actor.CapeEmblem = actor.ShieldEmblem = emblem;
        return actor;
    }

    private void DrawWeapons()
    {
        var cards = new Cards(24, 84, 90);
        foreach (var kind in Enum.GetValues<Weapon>().Skip(1))
        foreach (var thing in tiers.SelectMany(tier => (Thing[])[Goods.Arm(kind, tier), Goods.Arm(kind, tier, strong)]))
            cards.Add(graphics.ThingStudio.Item(thing, 80), "", ground);
        cards.Save(Path.Combine(folder, "dyes-weapons.png"));
    }

    private void Save(string sheet, Cards cards, IEnumerable<(string Name, Actor Actor)> cast)
    {
        foreach (var (name, actor) in cast.ToList())
            cards.Add(graphics.Studio.Whole(actor, cards.Width, cards.Height), name, ground);
        cards.Save(Path.Combine(folder, $"{sheet}.png"));
    }
}
