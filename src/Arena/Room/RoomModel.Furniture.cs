using static Vornhollow.Arena.RoomLayout;

namespace Vornhollow.Arena;

// Each piece fills its box of the layout.
sealed partial class RoomModel
{
    private static readonly Paint[] bookColours = ["b8483c", "3f7f86", "e0b050", "5a6aa8", "6a9a58", "efdfb8", "8a5a8a"];

    private void Furnish()
    {
        clay.At(Table.Foot, 0, 1, () => BuildTable(Table.Size));
        clay.At(Chair.Foot, 0, 1, BuildChair);
        clay.At(Sofa.Foot, 0, 1, BuildSofa);
        clay.At(Shelf.Foot, -MathF.PI / 2, 1, BuildShelf);
        clay.At(Chest.Foot, MathF.PI, 1, BuildChest);
        clay.At(Plant.Foot, 0, 1, BuildPlant);

        var lamp = RoomLayout.Lamp.Foot;
        clay.Lathe(lamp, 10, brass, (.17f, 0), (.15f, .03f), (.016f, .05f), (.016f, 1.4f));
        clay.Lathe(lamp, 12, lampShade, (0, 1.38f), (.22f, 1.38f), (.13f, 1.7f), (0, 1.7f));
        lamps.Add(new Lamp(lamp with { Y = 1.5f }, new Vector3(.4f, .3f, .12f), 2));
    }

    private void BuildTable(Vector3 size)
    {
        const int Planks = 5;
        const float Thick = .045f;
        for (int i = 0; i < Planks; i++)
            clay.Block(
                new(size.X * ((i + .5f) / Planks - .5f), size.Y - Thick, 0),
                new(size.X / Planks - .004f, Thick, size.Z),
                wood.Times(clay.Dice(.92f, 1.06f))
            );
        clay.Block(new(0, size.Y - Thick - .07f, 0), new(size.X - .08f, .07f, size.Z - .08f), darkWood);
        Legs(size.X / 2 - .07f, size.Z / 2 - .07f, size.Y - Thick);
    }

    private void Legs(float x, float z, float height)
    {
        foreach (var foot in new Vector3[] { new(x, 0, z), new(-x, 0, z), new(x, 0, -z), new(-x, 0, -z) })
            clay.Block(foot, new(.04f, height, .04f), darkWood, taper: 1.6f);
    }

    private void BuildChair()
    {
        BuildTable(Chair.Size with { Y = .45f });
        foreach (float x in (float[])[-.19f, -.06f, .06f, .19f])
            clay.Block(new(x, .45f, -.2f), new(.035f, .38f, .03f), darkWood);
        clay.Block(new(0, .81f, -.2f), new(.46f, .09f, .04f), wood);
    }

    private void BuildSofa()
    {
        Paint cloth = "b85a4c";
        var (width, depth) = (Sofa.Size.X, Sofa.Size.Z);
        clay.Blob(new(-.62f, .6f, .02f), new(.2f, .18f, .09f), "ecc060", .05f, rows: 7);
        clay.Blob(new(.64f, .6f, .02f), new(.19f, .17f, .09f), "5a9aa0", .05f, rows: 7);
        foreach (int side in (int[])[-1, 1])
        {
            Cushion(new(side * .42f, .29f, -.11f), new(.83f, .17f, .72f), cloth.Times(1.12f));
            Cushion(new(side * .42f, .44f, .2f), new(.83f, .45f, .22f), cloth.Times(1.06f));
            Cushion(new(side * (width / 2 - .11f), .1f, -.03f), new(.22f, .54f, depth - .06f), cloth);
        }
        clay.Block(new(0, .1f, 0), new(width - .2f, .2f, depth - .08f), cloth.Times(.88f));
        clay.Block(new(0, .1f, .36f), new(width - .1f, .68f, .16f), cloth.Times(.88f));
        Legs(width / 2 - .12f, depth / 2 - .12f, .1f);
    }

    /// <summary>A block whose upper edges are rounded off.</summary>
    private void Cushion(Vector3 foot, Vector3 size, Paint paint)
    {
        const float Round = .05f;
        clay.Block(foot, size with { Y = size.Y - Round }, paint);
        clay.Block(foot + new Vector3(0, size.Y - Round, 0), size with { Y = Round }, paint, taper: .88f);
    }

    private void BuildShelf()
    {
        const int Boards = 5;
        var (width, height, depth) = (Shelf.Size.Z, Shelf.Size.Y, Shelf.Size.X);
        for (int board = 0; board <= Boards; board++)
        {
            float y = .06f + board * (height - .09f) / Boards;
            clay.Block(new(0, y, 0), new(width, .03f, depth), wood);
            for (float x = -width / 2 + .06f; board < Boards && x < width / 2 - .14f; )
            {
                float thick = clay.Dice(.04f, .08f);
                var colour = bookColours[(int)clay.Dice(0, bookColours.Length - .01f)];
                clay.Block(new(x + thick / 2, y + .03f, 0), new(thick, clay.Dice(.19f, .29f), .24f), colour);
                x += thick + (clay.Dice(0, 1) < .1f ? .2f : .004f);
            }
        }
        foreach (int side in (int[])[-1, 1])
            clay.Block(new(side * width / 2, 0, 0), new(.04f, height + .01f, depth + .01f), wood);
        clay.Block(new(0, 0, depth / 2 - .03f), new(width, height, .02f), darkWood);
    }

    private void BuildChest()
    {
        var size = Chest.Size;
        foreach (float x in (float[])[-.38f, .38f])
        foreach (float y in (float[])[.14f, .36f, .58f])
        {
            clay.Blob(new(x, y + .09f, -size.Z / 2 - .02f), new(.022f), brass, 0, rows: 3);
            clay.Block(new(x, y, -size.Z / 2), new(.7f, .19f, .02f), wood);
        }
        clay.Block(default, new(size.X - .04f, size.Y - .04f, size.Z), darkWood);
        clay.Block(new(0, size.Y - .04f, 0), size with { Y = .04f, Z = size.Z + .04f }, wood);
        clay.Lathe(new(.55f, size.Y, 0), 10, "5a9aa0", (.05f, 0), (.1f, .1f), (.04f, .22f), (.055f, .27f), (0, .25f));
    }

    private void BuildPlant()
    {
        clay.Lathe(default, 10, "c8703f", (.13f, 0), (.19f, .32f), (.21f, .33f), (.21f, .38f), (0, .35f));
        clay.Rod(darkWood, 5, (new(0, .3f, 0), .025f), (new(.02f, .95f, 0), .015f));
        clay.Blob(new(-.06f, .82f, -.03f), new(.22f, .18f, .22f), "4f9a48");
        clay.Blob(new(.06f, 1.08f, 0), new(.2f, .19f, .2f), "68b050");
    }
}
