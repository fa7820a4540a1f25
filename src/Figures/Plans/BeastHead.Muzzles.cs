namespace Vornhollow.Figures;

public sealed partial record BeastHead
{
    private void DogMuzzle(Sculpt s, Vector3 head, Vector3 nose)
    {
        s.Limb(Joint.Head, Slot.Main, head + new Vector3(0, -0.1f, 0.5f) * Size, Size * 0.5f, nose, Size * 0.3f * Width);
        s.Limb(
            Joint.Jaw,
            Slot.Belly,
            head + new Vector3(0, -0.5f, 0.3f) * Size,
            Size * 0.42f,
            nose + new Vector3(0, -0.3f - Gape, -0.28f) * Size,
            Size * 0.2f * Width
        );
        if (Width > 1.2f)
            s.Both(() => s.Lump(Joint.Head, Slot.Belly, nose + new Vector3(0.2f * Width, -0.1f, -0.1f) * Size, Size * 0.26f));
        s.Paint(Slot.Belly, nose + new Vector3(0, -0.25f, -0.3f) * Size, new Vector3(Size * 0.5f * Width, Size * 0.34f, Snout * 1.1f));
        s.Bead(
            Joint.Head,
            NoseColour,
            nose + new Vector3(0, 0.04f + 0.12f * Width, 0.2f + 0.07f * Width) * Size,
            new Vector3(0.26f, 0.19f, 0.17f) * (Size * Nose),
            10
        );
    }

    private void CatMuzzle(Sculpt s, Vector3 head, Vector3 nose)
    {
        Vector3 At(float x, float y, float z) => nose + new Vector3(x, y, z) * Size;
        s.Limb(Joint.Head, Slot.Main, head + new Vector3(0, 0, 0.6f) * Size, Size * 0.36f, At(0, 0.14f, -0.1f), Size * 0.2f);
        s.Lump(Joint.Jaw, Slot.Belly, At(0, -0.4f - Gape, -0.2f), new Vector3(0.26f, 0.17f, 0.24f) * Size);
        s.Both(() =>
        {
            s.Lump(Joint.Head, Slot.Belly, At(0.25f * Width, -0.13f, -0.1f), new Vector3(0.28f * Width, 0.24f, 0.28f) * Size);
            foreach (float rise in (float[])[0.1f, -0.12f])
                s.Tube(
                    Joint.Head,
                    Slot.Belly,
                    [
                        At(0.38f * Width, -0.1f + rise * 0.4f, 0.1f),
                        At(0.8f * Width, -0.06f + rise, -0.02f),
                        At(1.15f * Width, -0.12f + rise * 2, -0.25f),
                    ],
                    [Size * 0.026f, Size * 0.022f, 0],
                    4
                );
        });
        s.Bead(Joint.Head, NoseColour, At(0, 0.12f, 0.13f), new Vector3(0.2f, 0.12f, 0.12f) * (Size * Nose), 8);
        Mouth(s, At(0, -0.02f, -0.02f));
    }

    private void BearMuzzle(Sculpt s, Vector3 head, Vector3 nose)
    {
        Vector3 At(float x, float y, float z) => nose + new Vector3(x, y, z) * Size;
        s.Limb(Joint.Head, Slot.Belly, head + new Vector3(0, -0.22f, 0.5f) * Size, Size * 0.42f, At(0, 0, -0.1f), Size * 0.36f);
        s.Limb(Joint.Jaw, Slot.Belly, head + new Vector3(0, -0.5f, 0.4f) * Size, Size * 0.34f, At(0, -0.24f - Gape, -0.22f), Size * 0.26f);
        s.Bead(Joint.Head, NoseColour, At(0, 0.2f, 0.16f), new Vector3(0.27f, 0.18f, 0.16f) * (Size * Nose), 10);
        Mouth(s, nose);
    }

    private void PigMuzzle(Sculpt s, Vector3 head, Vector3 nose)
    {
        Vector3 At(float x, float y, float z) => nose + new Vector3(x, y, z) * Size;
        s.Limb(Joint.Head, Slot.Main, head + new Vector3(0, -0.1f, 0.4f) * Size, Size * 0.62f, At(0, 0, 0), Size * 0.34f);
        s.Limb(Joint.Jaw, Slot.Belly, head + new Vector3(0, -0.5f, 0.3f) * Size, Size * 0.42f, At(0, -0.3f - Gape, -0.18f), Size * 0.2f);
        s.Tube(Joint.Head, NoseColour, [At(0, 0.02f, 0.1f), At(0, 0.05f, 0.36f)], [Size * 0.4f * Nose, Size * 0.42f * Nose], 12);
        s.Both(() => s.Bead(Joint.Head, Slot.Dark, At(0.15f, 0.06f, 0.36f), new Vector3(0.08f, 0.12f, 0.03f) * (Size * Nose), 8));
    }

    private void GrazerMuzzle(Sculpt s, Vector3 head, Vector3 nose)
    {
        Vector3 At(float x, float y, float z) => nose + new Vector3(x, y - 0.1f, z) * Size;
        s.Limb(Joint.Head, Slot.Main, head + new Vector3(0, -0.05f, 0.35f) * Size, Size * 0.6f, At(0, 0.08f, -0.15f), Size * 0.33f * Width);
        s.Lump(Joint.Head, Slot.Belly, At(0, 0, 0), new Vector3(0.42f * Width, 0.33f, 0.34f) * Size);
        s.Lump(Joint.Jaw, Slot.Belly, At(0, -0.27f - Gape, -0.12f), new Vector3(0.28f * Width, 0.18f, 0.28f) * Size);
        s.Both(() => s.Bead(Joint.Head, Slot.Dark, At(0.2f * Width, 0.1f, 0.27f), new Vector3(0.07f, 0.1f, 0.06f) * Size, 8));
    }

    /// <summary>A line down from the nose, and the corners of the mouth to both sides.</summary>
    private void Mouth(Sculpt s, Vector3 nose)
    {
        Vector3 At(float x, float y, float z) => nose + new Vector3(x, y, z) * Size;
        s.Both(() =>
            s.Tube(
                Joint.Head,
                Slot.Dark,
                [At(0, 0.08f, 0.25f), At(0.01f, -0.1f, 0.26f), At(0.14f, -0.18f, 0.22f), At(0.27f, -0.1f, 0.14f)],
                [Size * 0.03f, Size * 0.035f, Size * 0.035f, Size * 0.02f],
                4
            )
        );
    }

    private void FrontTeeth(Sculpt s, Vector3 nose) =>
        s.Both(() =>
            s.Block(
                Joint.Head,
                Slot.Teeth,
                nose + new Vector3(0.085f, -0.38f, 0.1f) * Size,
                new Vector3(0.16f, 0.34f, 0.08f) * Size,
                Size * 0.03f,
                new(-8, 0, 0)
            )
        );

    private void Stripes(Sculpt s, Vector3 head)
    {
        Vector3 At(float x, float y, float z) => head + new Vector3(x, y, z) * Size;
        s.Paint(Slot.Dark, At(0, 0.78f, 0.55f), new Vector3(0.07f, 0.2f, 0.3f) * Size);
        s.Both(() =>
        {
            s.Paint(Slot.Dark, At(0.26f, 0.85f, 0.42f), new Vector3(0.065f, 0.2f, 0.3f) * Size, new(0, 0, -14));
            foreach (float low in (float[])[0.05f, -0.2f])
                s.Paint(Slot.Dark, At(1.1f, low, 0.12f), new Vector3(0.3f, 0.055f, 0.32f) * Size, new(0, 0, 12));
        });
    }
}
