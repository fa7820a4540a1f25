namespace Vornhollow.Figures.Tests;

/// <summary>A dye costs the same for every piece, so each of its three colours has to show on every piece.</summary>
[Parallelizable(ParallelScope.Children)]
public class DyeTests
{
    /// <summary>Of what is seen of a piece from its four sides.</summary>
    private const float LeastShare = .05f;

    private static readonly Vector4 strong = new(1, 0, 1, 1);
    private static readonly Dyes[] eachAlone = [new(First: strong), new(Second: strong), new(Third: strong)];
    private static readonly Part[] armour = [Part.Helmet, Part.Chest, Part.Gloves, Part.Pants, Part.Boots, Part.Cape];
    private static readonly Hero bare = new(Race.Human, true)
    {
        Hair = -1,
        Chest = default,
        Pants = default,
        Boots = default,
        InBattle = false,
    };

    [Test]
    public void EveryColourShowsOnEveryArmour([Values(Armour.Heavy, Armour.Medium, Armour.Light)] Armour kind) =>
        Assert.That(
            Enumerable.Range(1, 12).SelectMany(tier => FindFaint($"tier {tier}", bare.Wearing(kind, tier, cape: true), armour)).ToList(),
            Is.Empty
        );

    [Test]
    public void EveryColourShowsOnSimpleClothes() =>
        Assert.That(FindFaint("simple", bare with { Chest = (Armour.Medium, 1), WearsSimpleClothes = true }, [Part.Chest]), Is.Empty);

    [Test]
    public void EveryColourShowsOnWhatIsHeld([Values] Weapon kind)
    {
        // Below the last tier books and orbs take no dye, and a shuriken only one.
        int first = kind is Weapon.Book or Weapon.Orb or Weapon.Shuriken ? 12 : 1;
        var faint =
            from tier in Enumerable.Range(first, 13 - first)
            where kind != Weapon.None
            let mesh = Sculpt.Make(s =>
            {
                s.Piece = Part.Off;
                Weapons.Build(s, Joint.Root, kind, tier);
            })
            from line in FindFaint($"tier {tier}", bare with { Off = (kind, tier) }, [Part.Off], mesh)
            select line;
        Assert.That(faint.ToList(), Is.Empty);
    }

    private static IEnumerable<string> FindFaint(string name, Hero hero, Part[] parts, FigureMesh? mesh = null)
    {
        var seen = (mesh ?? hero.Sculpt()).CountPixels();
        var plain = hero.Colour(new Palette());
        foreach (var part in parts)
        {
            Slot from = Palette.SlotOf(part, Slot.Metal1),
                to = Palette.SlotOf(part, Slot.CoatOfArms);
            float whole = seen.Where(slot => slot.Key >= from && slot.Key <= to).Sum(slot => slot.Value);
            foreach (var (number, dyes) in eachAlone.Index())
            {
                var dyed = hero.Colour(new Palette(), piece => piece == part ? dyes : default);
                float share = seen.Where(slot => dyed[slot.Key] != plain[slot.Key]).Sum(slot => slot.Value) / whole;
                // The third colour of a cape or shield is that of its emblem, which is no part of the mesh.
                bool isEmblem = number == 2 && (part == Part.Cape || part == Part.Off && hero.Off.Kind == Weapon.Shield);
                if (!isEmblem && share < LeastShare)
                    yield return $"{part}, {name}: colour {number + 1} covers {share:P1}";
            }
        }
    }
}
