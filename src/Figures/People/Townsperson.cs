namespace Vornhollow.Figures;

/// <summary>
/// One of the named people who give quests and wait to be rescued: face, build, colours (skin, hair, eyes, then three
/// cloths), clothes and what they do while they stand about.
/// </summary>
public sealed partial record Townsperson(string Name, Hero Looks, Biped Body, string Colours, Manner Manner, Action<Tailor> Dress)
{
    public bool HasShadow { get; private init; } = true;

    /// <summary>By the number the game knows them by, from 1.</summary>
    public static Townsperson Get(int id) => All[id - 1];

    public Palette Palette()
    {
        string[] row = Colours.Split(' ');
        var palette = new Palette().Set(string.Join(' ', row[..2]), Slot.Skin).Set(string.Join(' ', row[3..]), Slot.Cloth1);
        palette[Slot.Iris] = Figures.Palette.Hex(row[2]);
        palette[Slot.Cheek] = palette[Slot.Skin] * new Vector3(1, 0.84f, 0.82f);
        palette[Slot.Lips] = palette[Slot.Skin] * new Vector3(0.8f, 0.52f, 0.56f);
        palette[Slot.Dark] = Figures.Palette.Hex("26243f");
        return palette;
    }

    public FigureMesh Sculpt(float detail = 1) =>
        Figures.Sculpt.Make(
            s =>
            {
                // Placing the joints tells a body where its skull is, so each model needs a body of its own.
                var body = Body with
                { };
                body.Bones(s);
                new Face(s, body, Looks).Build(hair: true);
                Dress(new Tailor(s, body));
            },
            detail
        );
}
