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
        var seen = CountPixels(mesh ?? hero.Sculpt());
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

    /// <summary>Draws the mesh from four sides, two pixels to a centimetre, and counts the pixels of each slot.</summary>
    private static Dictionary<Slot, int> CountPixels(FigureMesh mesh)
    {
        Dictionary<(int Side, int X, int Y), (float Depth, Slot Slot)> nearest = [];
        for (int side = 0; side < 4; side++)
        {
            var view = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * Matrix4x4.CreateScale(200);
            foreach (var triangle in mesh.Indices.Chunk(3))
            {
                Vector3 a = Corner(0),
                    b = Corner(1),
                    c = Corner(2),
                    low = Vector3.Min(a, Vector3.Min(b, c)),
                    high = Vector3.Max(a, Vector3.Max(b, c));
                float area = Cross(a, b, c);
                for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
                for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
                {
                    Vector3 pixel = new(x, y, 0),
                        weights = new Vector3(Cross(pixel, b, c), Cross(a, pixel, c), Cross(a, b, pixel)) / area;
                    float depth = Vector3.Dot(weights, new(a.Z, b.Z, c.Z));
                    bool isInside = weights is { X: >= 0, Y: >= 0, Z: >= 0 };
                    if (isInside && (!nearest.TryGetValue((side, x, y), out var before) || depth > before.Depth))
                        nearest[(side, x, y)] = (depth, mesh.Vertices[triangle[0]].Slot);
                }

                Vector3 Corner(int number) => Vector3.Transform(mesh.Vertices[triangle[number]].Position, view);
            }
        }
        return nearest.Values.CountBy(pixel => pixel.Slot).ToDictionary();

        static float Cross(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Z;
    }
}
