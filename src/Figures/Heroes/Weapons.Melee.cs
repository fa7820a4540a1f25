namespace Vornhollow.Figures;

// Blades, hafts and the shield.
public static partial class Weapons
{
    private static void Blade(Sculpt s, Joint hand, int tier, float length, float width, float guard)
    {
        Haft(s, hand, -0.13f, 0.08f, Slot.Leather1, 0.028f);
        s.Bead(hand, tier > 4 ? Slot.Gems1 : Slot.Metal1, new(0, -0.15f, 0), new Vector3(0.042f));
        float rise =
            tier > 6 ? 0.09f
            : tier > 2 ? 0.03f
            : 0;
        foreach (float x in sides)
            s.Tube(
                hand,
                Slot.Metal1,
                [new(0, 0.09f, 0), new(x * guard * 0.6f, 0.09f + rise * 0.3f, 0), new(x * guard, 0.09f + rise, 0)],
                [0.045f, 0.034f, tier > 6 ? 0 : 0.03f],
                6,
                flat: true
            );
        if (tier > 4)
            s.Bead(hand, Slot.Gems1, new(0, 0.09f, 0), new Vector3(0.036f, 0.04f, 0.056f), 6);
        // Straight, broad, leaf-shaped, waisted: the outline tells the tier from afar.
        float waist = tier switch
            {
                < 4 => 0.9f,
                < 7 => 0.84f,
                < 10 => 0.68f,
                _ => 0.56f,
            },
            belly = tier switch
            {
                1 => 0.72f,
                < 4 => 0.92f,
                < 7 => 1.12f,
                < 10 => 1.32f,
                _ => 1.5f,
            };
        s.Blade(
            hand,
            tier == 1 ? Slot.Metal3 : Slot.Metal2,
            (0, 0.1f, width * 0.86f, 0.026f),
            (0, 0.1f + length * 0.3f, width * waist, 0.024f),
            (0, 0.1f + length * (tier > 6 ? 0.66f : 0.76f), width * belly, 0.02f),
            (tier == 1 ? width * 0.5f : 0, 0.1f + length * (tier == 1 ? 0.88f : 1), 0, 0)
        );
        // The root of the blade is wrapped in leather, or enamelled.
        s.Blade(
            hand,
            tier < 5 ? Slot.Leather2 : Slot.Paint1,
            (0, 0.1f, width * 0.95f, 0.04f),
            (0, 0.1f + length * 0.2f, width * (waist + 0.14f), 0.038f),
            (0, 0.1f + length * 0.3f, 0, 0.03f)
        );
        if (tier is 6 or >= 9) // a bright edge
            s.Blade(
                hand,
                Slot.Metal4,
                (0, 0.1f + length * 0.3f, width * waist, 0.006f),
                (0, 0.1f + length * (tier > 6 ? 0.66f : 0.76f), width * (belly + 0.2f), 0.008f),
                (0, 0.14f + length, 0, 0)
            );
        if (tier is 6 or 7 or >= 10)
            foreach (float x in sides)
                s.Spike(
                    hand,
                    Slot.Metal2,
                    new(x * width * 0.5f, 0.1f + length * 0.16f, 0),
                    new(x * width * 2, 0.1f + length * 0.26f, 0),
                    width * 0.34f,
                    4,
                    flat: true
                );
        Glory(s, hand, tier, new(0, 0.11f, 0), length * 0.26f);
        if (tier > 1)
            s.Blade(
                hand,
                tier == 12 ? Slot.Glow
                    : tier > 8 ? Slot.Metal1
                    : Slot.Metal3,
                (0, 0.1f, width * 0.3f, 0.033f),
                (0, 0.1f + length * 0.62f, width * 0.16f, 0.026f),
                (0, 0.1f + length * 0.7f, 0, 0.016f)
            );
    }

    private static void Axe(Sculpt s, Joint hand, int tier, float t)
    {
        Haft(s, hand, -0.2f, 0.66f, Slot.Wood1, 0.032f);
        Bands(s, hand, 0.045f, -0.18f, 0.36f, 0.64f);
        var outer = s.Frame;
        for (int side = 0; side < (tier > 6 ? 2 : 1); side++)
        {
            float reach = 0.2f + t * 0.08f,
                high = 0.15f + t * 0.06f;
            s.Frame = Matrix4x4.CreateRotationY(side * MathF.PI) * Matrix4x4.CreateTranslation(0, 0.52f, 0) * outer;
            Sculpt.Ring Cut(float x, float up, float down, float thick, Slot slot) =>
                new([new(x, up, 0), new(x, 0, -thick), new(x, -down, 0), new(x, 0, thick)], slot, hand);
            s.Loft(
                [
                    Cut(0.0f, 0.055f, 0.055f, 0.036f, Slot.Metal3),
                    Cut(reach * 0.5f, high * 0.55f, high * 0.6f, 0.03f, Slot.Metal2),
                    Cut(reach, high, high * 1.15f, 0.016f, Slot.Metal2),
                    Cut(reach * 1.25f, high * 0.55f, high * 0.6f, 0, Slot.Metal2),
                ],
                flat: true
            );
        }
        s.Frame = outer;
        if (tier <= 6)
            s.Spike(hand, Slot.Metal3, new(-0.02f, 0.52f, 0), new(-0.17f, 0.5f, 0), 0.045f, 4, flat: true);
        if (tier > 4)
            s.Spike(hand, Slot.Metal1, new(0, 0.66f, 0), new(0, 0.82f, 0), 0.04f, 4, flat: true);
        if (tier > 8)
            s.Bead(hand, tier == 12 ? Slot.Glow : Slot.Gems1, new(0, 0.52f, 0), new Vector3(0.05f, 0.06f, 0.06f), 6);
        Glory(s, hand, tier, new(0, 0.68f, 0), 0.2f);
    }

    private static void Hammer(Sculpt s, Joint hand, int tier, float t)
    {
        Haft(s, hand, -0.24f, 0.66f, tier == 6 ? Slot.Wood3 : Slot.Wood1, 0.034f);
        Bands(s, hand, 0.048f, -0.22f, 0.32f);
        float size = 0.21f + t * 0.07f;
        s.Block(hand, Slot.Metal2, new(0, 0.62f, 0), new(size * 2, size, size), size * 0.2f);
        s.Block(hand, Slot.Metal1, new(0, 0.62f, 0), new(size * 0.6f, size * 1.12f, size * 1.12f), size * 0.12f);
        if (tier > 4)
            foreach (float x in sides)
                s.Block(hand, Slot.Metal1, new(x * size * 0.95f, 0.62f, 0), new(size * 0.22f, size * 1.16f, size * 1.16f), size * 0.08f);
        if (tier > 7)
            s.Spike(hand, Slot.Metal1, new(0, 0.7f, 0), new(0, 0.94f, 0), 0.06f, 4, flat: true);
        if (tier > 9)
            foreach (float x in sides)
                s.Bead(
                    hand,
                    tier == 12 ? Slot.Glow : Slot.Gems1,
                    new(x * size * 1.08f, 0.62f, 0),
                    new Vector3(0.05f, size * 0.34f, size * 0.34f),
                    6
                );
        Glory(s, hand, tier, new(0, 0.72f, 0), 0.24f);
    }

    private static void Mace(Sculpt s, Joint hand, int tier, float t)
    {
        Haft(s, hand, -0.16f, 0.5f, Slot.Leather1, 0.03f);
        Bands(s, hand, 0.044f, -0.15f, 0.2f);
        float size = 0.1f + t * 0.07f;
        s.Bead(hand, tier == 1 ? Slot.Wood1 : Slot.Metal2, new(0, 0.56f, 0), new Vector3(size), 8);
        if (tier > 1)
            s.Tube(hand, Slot.Paint1, [new(0, 0.56f - size * 0.3f, 0), new(0, 0.56f + size * 0.3f, 0)], [size * 1.04f, size * 1.04f], 10);
        Glory(s, hand, tier, new(0, 0.34f, 0), 0.2f);
        if (tier < 3)
            return;
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            float rise = i < 5 ? 0.35f : -0.35f;
            var way = Vector3.Normalize(new Vector3(sin, rise, cos));
            s.Spike(
                hand,
                Slot.Metal1,
                new Vector3(0, 0.56f, 0) + way * size * 0.85f,
                new Vector3(0, 0.56f, 0) + way * size * (1.55f + t * 0.3f),
                size * 0.3f,
                4,
                flat: true
            );
        }
        s.Spike(hand, Slot.Metal1, new(0, 0.56f + size * 0.85f, 0), new(0, 0.56f + size * 1.8f, 0), size * 0.34f, 4, flat: true);
    }

    private static void Spear(Sculpt s, Joint hand, int tier, float t)
    {
        Haft(s, hand, -0.62f, 0.72f, Slot.Wood1, 0.028f);
        Bands(s, hand, 0.04f, -0.6f, 0.1f, 0.7f);
        float width = 0.06f + t * 0.065f;
        Glory(s, hand, tier, new(0, 0.68f, 0), 0.22f);
        s.Blade(
            hand,
            tier == 11 ? Slot.Metal3 : Slot.Metal2,
            (0, 0.7f, 0.03f, 0.03f),
            (0, 0.8f, width, 0.026f),
            (0, 1.08f + t * 0.1f, 0, 0)
        );
        foreach (float x in sides)
            if (tier > 5)
                s.Tube(
                    hand,
                    Slot.Metal1,
                    [new(x * 0.02f, 0.7f, 0), new(x * 0.12f, 0.74f, 0), new(x * 0.15f, 0.88f, 0)],
                    [0.03f, 0.026f, 0],
                    5
                );
            else
                s.Blade(hand, Slot.Cloth2, (x * 0.08f, 0.5f, 0, 0), (x * 0.07f, 0.6f, 0.034f, 0.012f), (x * 0.04f, 0.69f, 0.02f, 0.012f));
    }

    private static void Shield(Sculpt s, Joint hand, int tier, float t)
    {
        // Round bucklers first, then kite shields: a dished plate with a rim and a boss.
        bool kite = tier > 4;
        float size = 0.27f + t * 0.06f;
        // Heroes bear a coat of arms where creatures have a boss.
        var face = s.Piece == null ? Slot.CoatOfArms : Slot.Paint1;
        Sculpt.Ring Rim(float scale, float z, Slot slot) =>
            new(
                [
                    .. Enumerable
                        .Range(0, 16)
                        .Select(k =>
                        {
                            var (sin, cos) = MathF.SinCos(k * MathF.Tau / 16);
                            float low = kite && sin < 0 ? 1 + 0.62f * sin * sin : 1,
                                narrow = kite && sin < 0 ? 1 + 0.28f * sin : 1;
                            return new Vector3(cos * size * scale * narrow, sin * size * scale * low, z);
                        }),
                ],
                slot,
                hand
            );
        s.Loft(
            [
                Rim(0, -0.02f, Slot.Wood2),
                Rim(0.98f, -0.03f, Slot.Metal1),
                Rim(1.04f, 0.01f, Slot.Metal1),
                Rim(0.98f, 0.05f, Slot.Metal1),
                Rim(0.9f, 0.05f, Slot.Metal2),
                Rim(0.78f, 0.064f, face),
                Rim(0.45f, 0.1f, face),
                Rim(0, 0.115f, face),
            ],
            flat: true
        );
        if (s.Piece == null)
            s.Bead(hand, Slot.Metal1, new(0, 0, 0.1f), new Vector3(0.085f, 0.085f, 0.06f), 8);
        else
            s.MountIn(s.Frame, Socket.ShieldEmblem, hand, size * 0.68f);
        if (tier > 10)
            foreach (float x in sides)
                Ornaments.Wing(
                    s,
                    hand,
                    Slot.Metal1,
                    new(x * size * 0.9f, size * 0.45f, 0.02f),
                    new(x * 0.5f, 1, 0),
                    new(x, -0.2f, 0),
                    size * (0.7f + (tier - 11) * 0.3f),
                    4,
                    0.05f
                );
        if (tier == 12)
            for (int i = 0; i < 4; i++)
                s.Bead(hand, Slot.Glow, new((i % 2 - 0.5f) * size * 1.3f, (i / 2 - 0.3f) * size * 0.9f, 0.07f), new Vector3(0.026f), 6);
        if (tier > 7)
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos((i * 90 + 45) * MathF.PI / 180);
                s.Spike(
                    hand,
                    Slot.Metal1,
                    new(cos * size * 0.85f, sin * size * 0.85f, 0.03f),
                    new(cos * size * 1.25f, sin * size * 1.25f, 0.05f),
                    0.045f,
                    4,
                    flat: true
                );
            }
    }
}
