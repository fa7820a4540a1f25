namespace Vornhollow.Figures;

/// <summary>What the shop sells by the heap, in growing sizes: "Heap of gems 1" to "Heap of gems 6".</summary>
static class Wares
{
    /// <summary>Where the pieces of a heap stand, the largest first.</summary>
    private static readonly (Vector3 At, float Size, float Lean)[] places =
    [
        (new(0, 0, 0), 1, 0),
        (new(0.56f, 0, 0.3f), 0.66f, -14),
        (new(-0.58f, 0, 0.22f), 0.72f, 14),
        (new(-0.06f, 0, 0.62f), 0.5f, 4),
        (new(0.72f, 0.2f, -0.36f), 0.8f, -20),
        (new(-0.7f, 0.24f, -0.4f), 0.8f, 20),
    ];

    /// <summary>Each piece of a heap has its own left and right; <see cref="Sculpt.Both"/> knows only the heap's.</summary>
    private static readonly int[] sides = [-1, 1];

    public static IEnumerable<Thing> Rows =>
        [
            .. Sizes("coins", 4, Coins),
            .. Sizes("gems", 6, Gems, (Stuff.Blue, "5cc4ff")),
            .. Sizes("hearts", 4, (s, size) => Heap(s, size == 4 ? 6 : size, () => s.Heart(Stuff.Red, default, 1))),
            .. Sizes("mana", 4, (s, size) => Heap(s, size == 4 ? 6 : size, () => Drop(s))),
            .. Sizes("boots", 4, (s, size) => Heap(s, size, () => s.Put(default, () => WingedBoot(s), -50))),
            .. Sizes("bags", 3, (s, size) => Heap(s, size, () => Backpack(s))),
            .. Sizes("treats", 2, (s, size) => Heap(s, size * 3 - 2, () => PawMedal(s))),
            .. Sizes("essence", 2, (s, size) => Heap(s, size * 3 - 2, () => Essence(s)), (Stuff.Blue, "a968f0")),
            .. Sizes("hourglasses", 2, (s, size) => Heap(s, size * 2 - 1, () => Hourglass(s)), (Stuff.Green, "4fd0c0")),
            new("Crown on a cushion", Crown) { MapSize = 1 },
            new("Teapot under sail", Teapot) { MapSize = 1 },
            new("Mossy letter box", LetterBox) { MapSize = 1 },
        ];

    private static IEnumerable<Thing> Sizes(string name, int count, Action<Sculpt, int> build, params (Slot, string)[] paint) =>
        Enumerable.Range(1, count).Select(size => new Thing($"Heap of {name} {size}", s => build(s, size), paint) { MapSize = 1 });

    private static void Heap(Sculpt s, int pieces, Action piece)
    {
        foreach (var (at, size, lean) in places[..pieces])
            s.Put(at, piece, scale: size, lean: new(0, 0, lean));
    }

    private static void Coins(Sculpt s, int size)
    {
        if (size == 3)
            s.Sack(new(0, 0, -0.35f), 1.25f, Stuff.Hide, Stuff.Gold);
        if (size == 3)
            s.Hoard(new(0, 0.98f, -0.35f), 0.42f, 0.26f, gems: false);
        if (size == 4)
            Chest(s, () => s.Hoard(new(0, 0.6f, 0), 0.66f, 0.42f, 14, gems: false));
        foreach (var (i, (at, height, _)) in places[..Math.Min(size * 2, 4)].Index())
        {
            var foot = size > 2 ? at * 1.25f + Vector3.UnitZ * 0.35f : at * 0.85f;
            int coins = size > 2 && i == 0 ? 0 : (int)(height * height * (size == 2 ? 11 : 6));
            for (int coin = 0; coin < coins; coin++)
                s.Coin(foot + new Vector3(0.025f * MathF.Sin(coin * 2.4f), 0.04f + coin * 0.075f, 0), 0.29f, new(0, coin * 20, 0));
        }
    }

    private static void Gems(Sculpt s, int size)
    {
        if (size <= 3)
        {
            Pile(default, 1, size == 3 ? 6 : size * 2 - 1);
            return;
        }
        if (size == 4)
        {
            s.Sack(default, 1.3f, Stuff.Hide, Stuff.Blue);
            Pile(new(0, 0.92f, 0), 0.5f, 6);
        }
        else
            Chest(s, () => Pile(new(0, 0.5f, 0.05f), size == 5 ? 0.6f : 0.75f, 6));
        Pile(new(0.62f, 0, 0.72f), 0.42f, size == 6 ? 6 : 2);
        if (size == 6)
            Pile(new(-0.66f, 0, 0.66f), 0.5f, 6);

        void Pile(Vector3 at, float scale, int gems) =>
            s.Put(
                at,
                () => Heap(s, gems, () => s.Turned(Stuff.Blue, default, 6, [(0, 0), (0.5f, 0.72f), (0.32f, 0.98f), (0, 0.98f)])),
                scale: scale
            );
    }

    private static void Chest(Sculpt s, Action contents)
    {
        s.Box(Stuff.Wood, default, new(1.44f, 0.62f, 0.95f), edge: 0.05f);
        s.Box(Stuff.Gold, new(0, 0.54f, 0), new(1.52f, 0.1f, 1.03f));
        s.Ball(Stuff.Gold, new(0, 0.38f, 0.49f), new Vector3(0.13f, 0.15f, 0.05f));
        s.Both(() => s.Box(Stuff.Gold, new(0.52f, 0, 0), new(0.14f, 0.56f, 1)));
        s.Put(
            new Vector3(0, 0.62f, -0.55f),
            () =>
            {
                s.Box(Stuff.Gold, default, new(1.52f, 0.85f, 0.16f), edge: 0.05f);
                s.Panel(Stuff.Cloth2, new(0, 0.08f, 0.08f), new(1.32f, 0.67f, 0.04f));
            },
            lean: new(-14, 0, 0)
        );
        contents();
    }

    private static void Drop(Sculpt s) =>
        s.Turned(
            Stuff.Blue,
            default,
            12,
            [(0, 0), (0.22f, 0.05f), (0.36f, 0.22f), (0.37f, 0.4f), (0.24f, 0.68f), (0, 1.12f)],
            smooth: true
        );

    private static void WingedBoot(Sculpt s)
    {
        s.Turned(Stuff.Green, new(0, 0.08f, -0.1f), 10, [(0.22f, 0), (0.19f, 0.35f), (0.24f, 0.74f)], smooth: true);
        s.Turned(Stuff.Gold, new(0, 0.76f, -0.1f), 10, [(0.24f, 0), (0.29f, 0.02f), (0.3f, 0.16f), (0.2f, 0.16f), (0, 0.08f)]);
        s.Ball(Stuff.Green, new(0, 0.19f, 0.16f), new Vector3(0.22f, 0.17f, 0.4f), 10);
        s.Box(Stuff.Sole, new(0, 0, 0.1f), new(0.46f, 0.09f, 0.92f), edge: 0.04f);
        foreach (int side in sides)
            for (int i = 0; i < 3; i++)
                s.Put(
                    new Vector3(side * 0.25f, 0.48f, -0.08f),
                    () => s.Ball(Stuff.Foam, new(0, 0.3f - i * 0.04f, 0), new Vector3(0.04f, 0.34f - i * 0.05f, 0.1f)),
                    turn: side * -55,
                    lean: new(-35 - i * 26, 0, 0)
                );
    }

    private static void Backpack(Sculpt s)
    {
        s.Box(Stuff.Hide, default, new(0.76f, 0.8f, 0.46f), edge: 0.12f);
        s.Box(Stuff.Strap, new(0, 0.52f, 0.02f), new(0.8f, 0.32f, 0.5f), edge: 0.09f);
        s.Box(Stuff.Strap, new(0, 0.08f, 0.24f), new(0.44f, 0.3f, 0.14f), edge: 0.05f);
        s.Bar(Stuff.Cloth, new(-0.46f, 0.95f, 0), new(0.46f, 0.95f, 0), 0.14f, sides: 10);
        foreach (int side in sides)
        {
            s.Panel(Stuff.Sole, new(side * 0.2f, 0.44f, 0.27f), new(0.08f, 0.38f, 0.03f));
            s.Panel(Stuff.Gold, new(side * 0.2f, 0.5f, 0.29f), new(0.13f, 0.11f, 0.03f));
        }
    }

    private static void PawMedal(Sculpt s)
    {
        s.Coin(new(0, 0.5f, 0), 0.5f, new(90, 0, 0));
        s.Ball(Stuff.Strap, new(0, 0.4f, 0.04f), new Vector3(0.16f, 0.13f, 0.05f));
        foreach (var (x, y) in ((float, float)[])[(0.08f, 0.68f), (0.22f, 0.56f)])
        foreach (int side in sides)
            s.Ball(Stuff.Strap, new(side * x, y, 0.04f), new Vector3(0.062f, 0.085f, 0.05f));
    }

    private static void Essence(Sculpt s)
    {
        s.Turned(Stuff.Gold, default, 10, [(0.3f, 0), (0.3f, 0.06f), (0.15f, 0.14f), (0.27f, 0.27f), (0, 0.27f)]);
        s.Ball(Stuff.Blue, new(0, 0.6f, 0), 0.4f, 14);
        s.Jewel(Stuff.Spark, new(0.3f, 0.92f, 0.15f), 0.09f, sides: 4);
    }

    private static void Hourglass(Sculpt s)
    {
        s.Turned(Stuff.Green, new(0, 0.1f, 0), 10, [(0.26f, 0), (0.25f, 0.18f), (0.05f, 0.42f), (0.2f, 0.6f)], smooth: true);
        s.Turned(Stuff.Foam, new(0, 0.7f, 0), 10, [(0.2f, 0), (0.26f, 0.12f), (0.26f, 0.24f)], smooth: true);
        foreach (float y in (float[])[0, 0.93f])
            s.Turned(Stuff.Wood, new(0, y, 0), 10, [(0, 0), (0.4f, 0), (0.4f, 0.1f), (0, 0.1f)]);
        foreach (int side in sides)
            s.Bar(Stuff.Gold, new(side * 0.33f, 0.1f, 0), new(side * 0.33f, 0.93f, 0), 0.035f);
    }

    private static void Teapot(Sculpt s)
    {
        s.Ball(Stuff.Water, new(0, 0.1f, 0), new Vector3(1, 0.16f, 0.7f), 12);
        s.Ball(Stuff.Foam, new(0, 0.46f, 0), new Vector3(0.56f, 0.44f, 0.5f), 14);
        s.Turned(Stuff.Cloth, new(0, 0.82f, 0), 12, [(0.32f, 0), (0.3f, 0.07f), (0.1f, 0.15f), (0, 0.16f)]);
        s.Tube(Stir.None, Stuff.Foam, [new(0.45f, 0.4f, 0), new(0.75f, 0.52f, 0), new(0.9f, 0.86f, 0)], [0.15f, 0.1f, 0.07f], 8);
        s.Tube(
            Stir.None,
            Stuff.Cloth,
            [new(-0.42f, 0.72f, 0), new(-0.8f, 0.78f, 0), new(-0.84f, 0.48f, 0), new(-0.5f, 0.3f, 0)],
            [0.06f, 0.06f, 0.06f, 0.06f],
            8
        );
        foreach (float x in (float[])[-0.24f, 0, 0.24f])
            s.Ball(Stuff.Gold, new(x, 0.52f, 0.48f - MathF.Abs(x) * 0.2f), new Vector3(0.08f, 0.08f, 0.04f));
        s.FlagPole(new(0, 0.9f, 0), 1, 0.5f, Stuff.Cloth2);
        s.Panel(Stuff.Paper, new(0, 1.05f, 0.06f), new(0.7f, 0.46f, 0.04f));
    }

    private static void LetterBox(Sculpt s)
    {
        s.Ball(Stuff.Leaf, new(0, 0.04f, 0), new Vector3(0.7f, 0.14f, 0.5f), 10);
        s.Bar(Stuff.Timber, default, new(0, 0.7f, 0), 0.1f);
        s.Box(Stuff.Cloth2, new(0, 0.66f, 0), new(0.9f, 0.7f, 0.5f), edge: 0.07f);
        s.Panel(Stuff.Dark, new(0, 1.04f, 0.25f), new(0.64f, 0.09f, 0.04f));
        s.Panel(Stuff.Paper, new(0, 0.78f, 0.3f), new(0.48f, 0.32f, 0.03f), new(0, 0, 6));
        s.Ball(Stuff.Red, new(0, 0.92f, 0.32f), new Vector3(0.06f, 0.06f, 0.02f));
        s.Rock(Stuff.NewLeaf, new(0, 1.38f, 0), new Vector3(0.56f, 0.2f, 0.36f), 3);
        s.Mushroom(new(0.2f, 1.48f, 0), 0.32f);
        s.Mushroom(new(-0.42f, 0.08f, 0.2f), 0.4f);
    }

    private static void Crown(Sculpt s)
    {
        s.Box(Stuff.Cloth2, default, new(1.4f, 0.26f, 1.3f), edge: 0.12f);
        s.Turned(Stuff.Gold, new(0, 0.25f, 0), 12, [(0.48f, 0), (0.48f, 0.08f), (0.44f, 0.1f), (0.48f, 0.34f), (0.4f, 0.34f), (0.4f, 0)]);
        s.Round(
            6,
            0.45f,
            i =>
            {
                s.Turned(Stuff.Gold, new(0, 0.5f, -0.04f), 4, [(0.2f, 0), (0, 0.48f)]);
                s.Ball(Stuff.Gold, new(0, 0.99f, -0.04f), 0.07f);
                s.Ball(i % 2 == 0 ? Stuff.Red : Stuff.Blue, new(0, 0.44f, 0.04f), 0.08f);
            }
        );
    }
}
