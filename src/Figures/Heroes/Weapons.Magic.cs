namespace Vornhollow.Figures;

// What spells are cast with.
public static partial class Weapons
{
    private static void Staff(Sculpt s, Joint hand, int tier, float t, float size)
    {
        float top = 0.72f * size + 0.06f;
        Haft(s, hand, -0.62f * size, top, Slot.Wood1, 0.03f * (0.7f + size * 0.3f));
        Bands(s, hand, 0.042f * (0.7f + size * 0.3f), -0.6f * size, top * 0.55f);
        if (tier > 3)
            Haft(s, hand, -0.2f * size, top * 0.55f, Slot.Leather1, 0.036f * (0.7f + size * 0.3f));
        float head = (0.065f + t * 0.065f) * (0.55f + size * 0.45f);
        Vector3 gem = new(0, top + head * 1.5f, 0);
        var setting = tier == 12 ? Slot.Metal2 : Slot.Metal1;
        Glory(s, hand, tier, new(0, top * 0.9f, 0), head * 2.4f);
        if (size < 1)
        {
            // A wand is told from a staff by its star, also where both are drawn equally long.
            gem.Y -= head * 0.5f;
            s.Star(setting, gem, head * 2.3f, head * 0.8f, hand);
            foreach (float z in sides)
                s.Bead(hand, tier == 12 ? Slot.Glow : Slot.Gems2, gem + new Vector3(0, 0, z * head * 0.6f), new Vector3(head * 0.85f), 7);
            return;
        }
        var outer = s.Frame;
        int claws = tier > 6 ? 4 : 3;
        for (int i = 0; i < claws; i++)
        {
            s.Frame = Matrix4x4.CreateRotationY(i * MathF.Tau / claws + 0.5f) * outer;
            s.Tube(
                hand,
                setting,
                [
                    new(0, top - 0.03f, 0),
                    new(head * 1.25f, top + head * 0.6f, 0),
                    new(head * 1.3f, top + head * 1.9f, 0),
                    new(head * 0.7f, top + head * 3f, 0),
                ],
                [head * 0.32f, head * 0.34f, head * 0.26f, 0],
                5
            );
        }
        s.Frame = outer;
        s.Tube(
            hand,
            tier == 12 ? Slot.Glow : Slot.Gems2,
            [
                gem - new Vector3(0, head * 1.25f, 0),
                gem - new Vector3(0, head * 0.2f, 0),
                gem + new Vector3(0, head * 0.3f, 0),
                gem + new Vector3(0, head * 1.5f, 0),
            ],
            [0, head, head, 0],
            6,
            flat: true
        );
    }

    private static void Orb(Sculpt s, Joint hand, int tier, float t)
    {
        float size = 0.1f + t * 0.06f;
        if (tier > 4)
            Ornaments.Wing(
                s,
                hand,
                Slot.Metal1,
                new(size, 0.12f, 0),
                new(0.8f, 1, 0),
                new(1, 0.1f, 0),
                size * (0.7f + t * 0.8f),
                2 + tier / 4,
                0.035f
            );
        if (tier > 4)
            Ornaments.Wing(
                s,
                hand,
                Slot.Metal1,
                new(-size, 0.12f, 0),
                new(-0.8f, 1, 0),
                new(-1, 0.1f, 0),
                size * (0.7f + t * 0.8f),
                2 + tier / 4,
                0.035f
            );
        if (tier >= 10)
            Ornaments.Crystal(s, hand, Slot.Glow, new(0, 0.26f + size, 0), 0.02f + (tier - 9) * 0.012f);
        s.Bead(hand, Slot.Gems2, new(0, 0.17f, 0), new Vector3(size), 12);
        s.Bead(hand, Slot.Glint, new(-size * 0.35f, 0.17f + size * 0.4f, size * 0.72f), new Vector3(size * 0.2f), 6);
        var cup = tier == 12 ? Slot.Paint1 : Slot.Metal1;
        s.Lathe(
            hand,
            [
                (0.03f, 0.01f, cup),
                (size * 0.75f, 0.05f, cup),
                (size * 1.04f, 0.105f, Slot.Metal1),
                (size * 1.04f, 0.135f, Slot.Metal1),
                (size * 0.88f, 0.135f, Slot.Metal1),
            ],
            12,
            flat: true
        );
    }

    private static void Book(Sculpt s, Joint hand, int tier, float t)
    {
        s.Block(hand, Slot.Feathers6, new(0, 0.14f, 0), new(0.25f, 0.34f, 0.075f), 0.01f);
        foreach (float z in (float[])[-0.05f, 0.05f])
            s.Block(hand, Slot.Paint1, new(0, 0.14f, z), new(0.3f, 0.4f, 0.026f), 0.01f);
        s.Block(hand, Slot.Paint1, new(-0.14f, 0.14f, 0), new(0.03f, 0.4f, 0.12f), 0.01f);
        foreach (float y in (float[])[-0.03f, 0.31f])
            s.Block(hand, Slot.Metal1, new(0.12f, y, 0), new(0.08f, 0.08f, 0.135f), 0.015f);
        if (tier > 3)
            Ornaments.Sunburst(s, hand, Slot.Metal1, new(0, 0.14f, 0.062f), 0.07f + t * 0.07f, 4 + tier / 3 * 2);
        if (tier > 6)
            foreach (float y in (float[])[-0.05f, 0.33f])
                s.Block(hand, Slot.Metal1, new(0, y, 0), new(0.31f, 0.03f, 0.14f), 0.01f);
        if (tier >= 10)
            foreach (float x in sides)
                Ornaments.Crystal(s, hand, Slot.Glow, new(x * 0.24f, 0.36f, 0.03f), 0.02f + (tier - 9) * 0.012f);
        if (tier > 1)
            s.Bead(
                hand,
                tier == 12 ? Slot.Glow : Slot.Gems1,
                new(0, 0.14f, 0.066f),
                new Vector3(0.045f + t * 0.02f, 0.06f + t * 0.02f, 0.024f),
                6
            );
    }
}
