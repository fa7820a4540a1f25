namespace Vornhollow.Figures;

/// <summary>Dresses townsfolk: the first cloth is the garment, the second its trimmings, the third trousers and hats.</summary>
public sealed partial class Tailor(Sculpt s, Biped body)
{
    private readonly Outfit outfit = new(s, body, chest: 0.72f * body.Shoulder, waist: 1.12f * body.Hip);

    private float Waist => outfit.Waist;
    private float Girth => outfit.ChestGirth;

    public Tailor Shirt()
    {
        Top();
        s.NewSkin(0.045f, 0.05f);
        s.Lump(Joint.Hips, Slot.Cloth3, s[Joint.Hips], new Vector3(Waist * 1.15f, Waist * 0.95f, Waist));
        body.Legs(s, Slot.Cloth3, Slot.Leather1, lower: 0.08f, feet: MathF.Sqrt(body.Limbs) * 1.1f);
        outfit.Belt(Slot.Leather2, Slot.Metal1);
        return this;
    }

    public Tailor Frock()
    {
        Top();
        s.NewSkin(0.045f, 0.05f);
        body.Legs(s, Slot.Cloth2, Slot.Leather1, upper: 0.08f, lower: 0.06f);
        float top = s[Joint.Hips].Y + 0.1f,
            hem = body.Leg * 0.36f,
            wide = Waist * 1.3f + body.Leg * 0.27f;
        s.Lathe(
            Joint.Hips,
            [
                (0, hem + 0.02f, Slot.Cloth3),
                (wide, hem, Slot.Cloth3),
                (wide * 0.99f, hem + 0.05f, Slot.Cloth1),
                (wide * 0.88f, (top + hem) / 2, Slot.Cloth1),
                (Waist * 1.25f, top - 0.04f, Slot.Cloth3),
                (Waist * 1.12f, top + 0.02f, Slot.Cloth3),
                (0, top + 0.02f, Slot.Cloth3),
            ],
            16
        );
        return this;
    }

    public Tailor Gown(bool torn = false)
    {
        Robes.Gown(s, body, Slot.Cloth1, Slot.Cloth2, Girth, torn: torn, sleeve: 0.115f);
        return this;
    }

    public Tailor Apron()
    {
        var hips = s[Joint.Hips];
        Sculpt.Ring Row(Joint joint, float y, float wide, float front)
        {
            Vector3 At(int i, float inset) => new(i * wide / 2, y, front - inset - i * i * wide * 0.11f);
            return new([At(2, 0), At(2, 0.02f), At(0, 0.02f), At(-2, 0.02f), At(-2, 0), At(-1, 0), At(0, 0), At(1, 0)], Slot.Cloth2, joint);
        }
        s.Loft(
            [
                Row(Joint.Hips, body.Leg * 0.48f, Waist * 1.15f, Waist * 1.5f + body.Leg * 0.27f),
                Row(Joint.Hips, hips.Y - 0.08f, Waist, Waist * 1.5f + body.Leg * 0.17f),
                Row(Joint.Hips, hips.Y + 0.09f, Waist * 0.85f, Waist * 1.5f),
                Row(Joint.Chest, outfit.Breast.Y + 0.03f, Girth * 0.6f, Girth * 1.1f + body.Hunch),
            ],
            flat: false
        );
        s.Both(() =>
            s.Tube(
                Joint.Chest,
                Slot.Cloth2,
                [
                    outfit.Breast + new Vector3(Girth * 0.5f, 0.02f, Girth * 0.95f),
                    outfit.Breast + new Vector3(Girth * 0.52f, Girth * 0.75f, Girth * 0.68f),
                    s[Joint.Neck] + new Vector3(Girth * 0.5f, 0.06f, -0.03f),
                ],
                [0.022f, 0.022f, 0.022f],
                5
            )
        );
        return this;
    }

    public Tailor Neckerchief()
    {
        var neck = s[Joint.Neck];
        Props.Hoop(s, Joint.Chest, Slot.Cloth2, neck + new Vector3(0, 0.03f, 0.01f), Girth * 0.72f, 0.04f, new(14, 0, 0));
        s.Spike(Joint.Chest, Slot.Cloth2, neck + new Vector3(0, 0, Girth * 0.8f), neck + new Vector3(0.02f, -0.19f, Girth * 1.2f), 0.07f);
        return this;
    }

    public Tailor Shawl()
    {
        float wide = body.Shoulder + 0.11f;
        Cloth.Drape(
            s,
            Slot.Cloth3,
            s[Joint.Neck],
            open: 36,
            jag: 0.04f,
            deep: 0.74f,
            (Joint.Chest, wide * 1.08f, -0.21f),
            (Joint.Chest, wide * 0.94f, -0.04f),
            (Joint.Chest, wide * 0.62f, 0.045f),
            (Joint.Chest, 0.09f, 0.07f)
        );
        s.Bead(Joint.Chest, Slot.Metal1, s[Joint.Neck] + new Vector3(0, -0.04f, Girth), new Vector3(0.04f));
        return this;
    }

    public Tailor Cape()
    {
        Cloth.Drape(
            s,
            Slot.Cloth2,
            s[Joint.Neck],
            open: 190,
            jag: 0.06f,
            deep: 0.95f,
            (Joint.Hips, 0.33f, -0.68f),
            (Joint.Chest, 0.27f, -0.25f),
            (Joint.Chest, 0.22f, -0.04f),
            (Joint.Chest, 0.1f, 0.05f)
        );
        return Neckerchief();
    }

    public Tailor HighCollar()
    {
        Robes.Collar(s, s[Joint.Neck], 0.3f, 0.24f, Slot.Cloth3, Slot.Cloth2);
        Robes.Stole(s, Slot.Cloth3, Slot.Cloth2, Girth, 0.3f);
        return this;
    }

    public Tailor InkyFingers()
    {
        s.Both(() =>
        {
            var wrist = s[Joint.HandL];
            s.Bead(
                Joint.HandL,
                Slot.Dark,
                wrist + new Vector3(0.02f, -0.115f, 0.025f) * body.Hands,
                new Vector3(0.062f, 0.05f, 0.072f) * body.Hands
            );
            s.Bead(Joint.HandL, Slot.Dark, wrist + new Vector3(-0.035f, -0.087f, 0.096f) * body.Hands, new Vector3(0.033f) * body.Hands);
        });
        return this;
    }

    public Tailor Spectacles() =>
        OnHead(() =>
        {
            s.Both(() =>
            {
                Props.Hoop(s, Joint.Head, Slot.Metal1, new(0.112f, 0, 0.278f), 0.092f, 0.014f, new(90, 10, 0));
                s.Tube(Joint.Head, Slot.Metal1, [new(0.2f, 0.01f, 0.26f), new(0.275f, 0.02f, 0.02f)], [0.011f, 0.011f], 5);
            });
            s.Tube(Joint.Head, Slot.Metal1, [new(-0.03f, 0.02f, 0.295f), new(0.03f, 0.02f, 0.295f)], [0.012f, 0.012f], 5);
        });

    public Tailor BakersCap() =>
        Hat(
            (0.27f, 0.15f, Slot.Cloth2),
            (0.29f, 0.16f, Slot.Cloth2),
            (0.27f, 0.32f, Slot.Cloth2),
            (0.37f, 0.38f, Slot.Cloth2),
            (0.38f, 0.48f, Slot.Cloth2),
            (0.24f, 0.57f, Slot.Cloth2),
            (0, 0.59f, Slot.Cloth2)
        );

    public Tailor StrawHat(float brim) =>
        Hat(
            (0, 0.2f, Slot.Feathers2),
            (brim, 0.17f, Slot.Feathers2),
            (brim, 0.195f, Slot.Feathers2),
            (0.29f, 0.23f, Slot.Cloth3),
            (0.28f, 0.3f, Slot.Feathers2),
            (0.23f, 0.42f, Slot.Feathers2),
            (0, 0.46f, Slot.Feathers2)
        );

    public Tailor Cap(Slot cloth, bool bobble = false)
    {
        if (bobble)
            OnHead(() => s.Bead(Joint.Head, Slot.Feathers1, new(0, 0.47f, -0.12f), new Vector3(0.08f)));
        return Hat(
            (0.27f, 0.14f, cloth),
            (0.325f, 0.15f, cloth),
            (0.325f, 0.23f, cloth),
            (0.3f, 0.24f, cloth),
            (0.24f, 0.36f, cloth),
            (0.12f, 0.43f, cloth),
            (0, 0.44f, cloth)
        );
    }

    public Tailor PointedCap(Slot cloth) =>
        Hat(
            (0.27f, 0.14f, cloth),
            (0.33f, 0.15f, cloth),
            (0.33f, 0.21f, cloth),
            (0.29f, 0.24f, cloth),
            (0.2f, 0.44f, cloth),
            (0.09f, 0.68f, cloth),
            (0, 0.86f, cloth)
        );

    public Tailor FeatheredCap()
    {
        OnHead(() =>
            s.Tube(
                Joint.Head,
                Slot.Cloth2,
                [new(0.24f, 0.26f, 0.06f), new(0.36f, 0.46f, -0.06f), new(0.42f, 0.58f, -0.24f), new(0.42f, 0.56f, -0.44f)],
                [0.015f, 0.06f, 0.055f, 0]
            )
        );
        return Hat(
            (0.26f, 0.17f, Slot.Cloth2),
            (0.3f, 0.18f, Slot.Cloth2),
            (0.3f, 0.24f, Slot.Cloth1),
            (0.39f, 0.29f, Slot.Cloth1),
            (0.33f, 0.39f, Slot.Cloth1),
            (0, 0.45f, Slot.Cloth1)
        );
    }

    public Tailor KettleHelmet() =>
        Hat(
            (0, 0.16f, Slot.Metal3),
            (0.43f, 0.1f, Slot.Metal2),
            (0.43f, 0.125f, Slot.Metal2),
            (0.3f, 0.18f, Slot.Metal1),
            (0.295f, 0.24f, Slot.Metal2),
            (0.24f, 0.36f, Slot.Metal2),
            (0.11f, 0.44f, Slot.Metal2),
            (0.04f, 0.455f, Slot.Metal1),
            (0, 0.6f, Slot.Metal1)
        );

    public Tailor PaperCrown() =>
        OnHead(() =>
        {
            s.Lathe(
                Joint.Head,
                [(0.19f, 0.26f, Slot.Metal1), (0.215f, 0.26f, Slot.Metal1), (0.225f, 0.38f, Slot.Metal1), (0.19f, 0.38f, Slot.Metal1)],
                12
            );
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                s.Spike(
                    Joint.Head,
                    Slot.Metal1,
                    new(sin * 0.19f, 0.36f, cos * 0.19f),
                    new(sin * 0.24f, 0.52f, cos * 0.24f),
                    0.055f,
                    4,
                    flat: true
                );
            }
        });

    /// <summary>A bodice with short sleeves over bare arms.</summary>
    private void Top()
    {
        s.NewSkin(0.045f, 0.05f);
        s.Limb(Joint.Neck, Slot.Skin, s[Joint.Neck], 0.075f, s[Joint.Head] + new Vector3(0, 0.05f, 0), 0.07f);
        body.Arms(s, Slot.Skin);
        outfit.Shell(Slot.Cloth1, Slot.Cloth1, 0.98f);
        s.Both(() => s.Limb(Joint.ArmL, Joint.ForeL, Slot.Cloth1, 0.1f * body.Limbs, 0.086f * body.Limbs));
    }

    /// <summary>Pushed back a little, so that the face is seen from above.</summary>
    private Tailor Hat(params (float Radius, float Y, Slot Slot)[] profile) =>
        OnHead(() =>
        {
            s.Frame =
                Matrix4x4.CreateScale(1.04f) * Matrix4x4.CreateRotationX(-0.2f) * Matrix4x4.CreateTranslation(0, 0.025f, 0.04f) * s.Frame;
            s.Lathe(Joint.Head, profile, 16);
        });

    private Tailor OnHead(Action make) => In(Matrix4x4.CreateScale(body.Head / 0.29f) * Matrix4x4.CreateTranslation(body.Skull), make);

    private Tailor In(Matrix4x4 frame, Action make)
    {
        s.Frame = frame;
        make();
        s.Frame = Matrix4x4.Identity;
        return this;
    }
}
