namespace Vornhollow.Figures;

// What people carry. It is written around the grip, upright as it is held: y up, z forward.
public sealed partial class Tailor
{
    private const Joint Hand = Joint.HandR;

    public Tailor Carry(Action<Sculpt, Joint> make) => InHand(() => make(s, Hand));

    public Tailor Loaf() =>
        InHand(() =>
        {
            s.Tube(
                Hand,
                Slot.Feathers2,
                [new(0, -0.16f, 0), new(0, -0.11f, 0), new(0, 0.18f, 0), new(0, 0.47f, 0), new(0, 0.53f, 0)],
                [0, 0.07f, 0.095f, 0.07f, 0],
                8
            );
            for (int i = 0; i < 3; i++)
                s.Block(
                    Hand,
                    Slot.Feathers1,
                    new(0, 0.14f + i * 0.12f, 0.07f - i * 0.005f),
                    new(0.11f, 0.028f, 0.05f),
                    0.01f,
                    new(0, 0, 28)
                );
        });

    public Tailor Crook() =>
        InHand(() =>
            Stick(
                Slot.Wood1,
                0.028f,
                new(0, -0.68f, 0),
                new(0, 0.72f, 0),
                new(-0.04f, 0.86f, 0),
                new(-0.15f, 0.91f, 0),
                new(-0.25f, 0.84f, 0),
                new(-0.25f, 0.7f, 0)
            )
        );

    public Tailor Cane() =>
        InHand(() =>
            Stick(
                Slot.Wood2,
                0.026f,
                new(0, -0.6f, 0.02f),
                new(0, 0.06f, 0.02f),
                new(0, 0.13f, 0.07f),
                new(0, 0.12f, 0.15f),
                new(0, 0.06f, 0.18f)
            )
        );

    public Tailor FlowerBasket() =>
        InHand(() =>
        {
            Pail(Slot.Leather3, Slot.Wood1, Slot.Gems3, 0.19f);
            Slot[] petals = [Slot.Cloth3, Slot.Feathers1, Slot.Feathers4, Slot.Feathers2];
            for (int i = 0; i < 9; i++)
                s.Bead(
                    Hand,
                    petals[i % 4],
                    new(MathF.Sin(i * 2.4f) * 0.05f * MathF.Sqrt(i), -0.13f - i * 0.004f, MathF.Cos(i * 2.4f) * 0.05f * MathF.Sqrt(i)),
                    new Vector3(0.055f),
                    6
                );
        });

    public Tailor MilkPail() => InHand(() => Pail(Slot.Metal2, Slot.Metal3, Slot.Feathers1, 0.15f));

    public Tailor Mug() =>
        InHand(() =>
        {
            s.Frame = Matrix4x4.CreateTranslation(0, 0, 0.14f) * s.Frame;
            s.Lathe(
                Hand,
                [
                    (0, -0.11f, Slot.Wood1),
                    (0.11f, -0.11f, Slot.Metal2),
                    (0.11f, -0.07f, Slot.Wood1),
                    (0.1f, 0.09f, Slot.Metal2),
                    (0.1f, 0.13f, Slot.Feathers1),
                    (0.125f, 0.16f, Slot.Feathers1),
                    (0.09f, 0.22f, Slot.Feathers1),
                    (0, 0.24f, Slot.Feathers1),
                ],
                10
            );
        });

    public Tailor Pinwheel() =>
        InHand(() =>
        {
            Stick(Slot.Wood1, 0.016f, new(0, -0.08f, 0), new(-0.14f, 0.42f, 0.06f));
            var hub = new Vector3(-0.14f, 0.42f, 0.09f);
            Slot[] vanes = [Slot.Cloth3, Slot.Gems2, Slot.Feathers1, Slot.Gems3];
            for (int i = 0; i < 4; i++)
                s.Spike(
                    Hand,
                    vanes[i],
                    hub + new Vector3(MathF.Sin(i * 1.57f + 0.5f), MathF.Cos(i * 1.57f + 0.5f), 0) * 0.17f,
                    hub,
                    0.07f,
                    4,
                    flat: true
                );
        });

    public Tailor Balloon() =>
        InHand(() =>
        {
            Stick(Slot.Feathers1, 0.008f, new(0, 0, 0), new(-0.08f, 0.35f, 0), new(-0.2f, 0.7f, 0));
            s.Bead(Hand, Slot.Gems2, new(-0.24f, 0.88f, 0), new(0.17f, 0.2f, 0.17f), 12);
        });

    public Tailor Teddy() =>
        InHand(() =>
        {
            s.Bead(Hand, Slot.Cloth3, new(0, 0, 0.09f), new(0.09f, 0.11f, 0.08f));
            s.Bead(Hand, Slot.Cloth3, new(0, 0.16f, 0.1f), new Vector3(0.09f));
            s.Bead(Hand, Slot.Feathers6, new(0, 0.14f, 0.18f), new Vector3(0.036f), 6);
            foreach (float side in (float[])[-1, 1])
            {
                s.Bead(Hand, Slot.Cloth3, new(side * 0.07f, 0.24f, 0.1f), new Vector3(0.038f), 6);
                s.Bead(Hand, Slot.Cloth3, new(side * 0.065f, -0.1f, 0.14f), new Vector3(0.045f), 6);
                s.Bead(Hand, Slot.Pupil, new(side * 0.036f, 0.185f, 0.178f), new Vector3(0.014f), 4);
            }
        });

    public Tailor WoodenSword() =>
        InHand(() =>
        {
            s.Blade(Hand, Slot.Leather3, (0, -0.1f, 0.025f, 0.02f), (0, 0.1f, 0.045f, 0.02f), (0, 0.42f, 0.045f, 0.02f), (0, 0.52f, 0, 0));
            s.Block(Hand, Slot.Wood1, new(0, 0.1f, 0), new(0.22f, 0.045f, 0.05f), 0.01f);
        });

    public Tailor FishingRod() =>
        InHand(() =>
        {
            Stick(
                Slot.Wood1,
                0.018f,
                new(0.03f, -0.2f, -0.05f),
                new(-0.08f, 0.5f, 0.12f),
                new(-0.2f, 0.86f, 0.26f),
                new(-0.34f, 0.98f, 0.36f)
            );
            Stick(Slot.Feathers1, 0.007f, new(-0.34f, 0.98f, 0.36f), new(-0.34f, 0.5f, 0.36f));
            s.Bead(Hand, Slot.Metal2, new(-0.34f, 0.37f, 0.36f), new(0.07f, 0.15f, 0.04f));
            s.Spike(Hand, Slot.Paint1, new(-0.34f, 0.13f, 0.36f), new(-0.34f, 0.27f, 0.36f), 0.07f, 4, flat: true);
        });

    public Tailor Lute() =>
        In(
            Matrix4x4.CreateRotationZ(-1.05f) * Matrix4x4.CreateTranslation(s[Joint.Chest] + new Vector3(-0.06f, -0.04f, Girth + 0.05f)),
            () =>
            {
                s.Bead(Joint.Chest, Slot.Feathers2, Vector3.Zero, new(0.16f, 0.21f, 0.06f), 12);
                s.Bead(Joint.Chest, Slot.Wood3, new(0, 0.04f, 0.05f), new(0.055f, 0.055f, 0.015f));
                s.Block(Joint.Chest, Slot.Wood2, new(0, 0.35f, 0.03f), new(0.06f, 0.38f, 0.04f), 0.01f);
                s.Block(Joint.Chest, Slot.Wood1, new(0, 0.57f, 0.01f), new(0.09f, 0.12f, 0.05f), 0.015f, new(-30, 0, 0));
            }
        );

    public Tailor MapAndQuill()
    {
        InHand(() =>
            s.Blade(
                Hand,
                Slot.Feathers1,
                (0.02f, -0.14f, 0, 0),
                (0, 0.08f, 0.014f, 0.01f),
                (-0.03f, 0.2f, 0.06f, 0.014f),
                (-0.07f, 0.34f, 0.045f, 0.012f),
                (-0.13f, 0.44f, 0, 0)
            )
        );
        return In(
            Matrix4x4.CreateRotationY(-0.35f) * Held(side: 1),
            () =>
            {
                s.Block(Joint.HandL, Slot.Feathers1, new(0, 0.06f, 0.09f), new(0.3f, 0.34f, 0.016f), 0.004f);
                foreach (float y in (float[])[-0.11f, 0.23f])
                    s.Tube(Joint.HandL, Slot.Feathers6, [new(-0.17f, y, 0.09f), new(0.17f, y, 0.09f)], [0.028f, 0.028f]);
                s.Tube(
                    Joint.HandL,
                    Slot.Dark,
                    [new(-0.11f, -0.05f, 0.1f), new(-0.06f, 0.06f, 0.1f), new(0.01f, 0.01f, 0.1f), new(0.04f, 0.09f, 0.1f)],
                    [0.009f, 0.009f, 0.009f, 0.009f],
                    4
                );
                foreach (float turn in (float[])[-45, 45])
                    s.Block(Joint.HandL, Slot.Feathers4, new(0.075f, 0.135f, 0.1f), new(0.09f, 0.02f, 0.012f), 0.002f, new(0, 0, turn));
            }
        );
    }

    public Tailor Knapsack()
    {
        var back = s[Joint.Chest] + new Vector3(0, 0.05f, -Girth - 0.08f);
        s.Block(Joint.Chest, Slot.Leather1, back, new(0.32f, 0.3f, 0.16f), 0.04f);
        var roll = back + new Vector3(0, 0.19f, -0.02f);
        s.Tube(Joint.Chest, Slot.Feathers6, [roll - new Vector3(0.27f, 0, 0), roll + new Vector3(0.27f, 0, 0)], [0.06f, 0.06f], 8);
        return this;
    }

    public Tailor BowAndQuiver()
    {
        Weapons.Add(s, Weapon.Quiver, 3, Socket.Back);
        return InHand(() =>
        {
            Stick(
                Slot.Wood1,
                0.026f,
                new(-0.16f, -0.58f, 0),
                new(-0.13f, -0.46f, 0),
                new(-0.02f, -0.26f, 0),
                new(0, 0, 0),
                new(-0.02f, 0.26f, 0),
                new(-0.13f, 0.46f, 0),
                new(-0.16f, 0.58f, 0)
            );
            Stick(Slot.Feathers1, 0.008f, new(-0.16f, -0.55f, 0), new(-0.16f, 0.55f, 0));
        });
    }

    public Tailor Sledge() =>
        InHand(() =>
        {
            Stick(Slot.Wood1, 0.036f, new(0, -0.2f, 0), new(0, 0.5f, 0));
            s.Block(Hand, Slot.Metal3, new(0, 0.46f, 0), new(0.19f, 0.19f, 0.36f), 0.035f);
        });

    public Tailor LampPole() =>
        InHand(() =>
        {
            Stick(Slot.Wood3, 0.022f, new(0, -0.7f, 0), new(0, 0.85f, 0), new(-0.07f, 0.98f, 0), new(-0.2f, 1, 0), new(-0.27f, 0.9f, 0));
            s.Frame = Matrix4x4.CreateTranslation(-0.27f, 0.56f, 0) * s.Frame;
            s.Lathe(
                Hand,
                [
                    (0, 0, Slot.Metal1),
                    (0.09f, 0, Slot.Metal1),
                    (0.08f, 0.04f, Slot.Glow),
                    (0.115f, 0.23f, Slot.Metal1),
                    (0.14f, 0.24f, Slot.Metal1),
                    (0, 0.36f, Slot.Metal1),
                ],
                6,
                flat: true
            );
        });

    public Tailor KeyRing()
    {
        var ring = s[Joint.Hips] + new Vector3(Waist * 0.85f, -0.03f, Waist * 1.2f);
        Props.Hoop(s, Joint.Hips, Slot.Metal1, ring, 0.06f, 0.012f, new(90, 30, 0));
        foreach (float spread in (float[])[-0.05f, 0.05f])
        {
            s.Tube(
                Joint.Hips,
                Slot.Metal1,
                [ring + new Vector3(0, -0.05f, 0), ring + new Vector3(spread, -0.22f, 0.02f)],
                [0.016f, 0.016f],
                5
            );
            s.Block(Joint.Hips, Slot.Metal1, ring + new Vector3(spread + 0.02f, -0.19f, 0.02f), new(0.05f, 0.05f, 0.02f), 0.005f);
        }
        return this;
    }

    private void Pail(Slot wall, Slot handle, Slot contents, float radius)
    {
        Stick(
            handle,
            0.014f,
            new(-radius, -0.17f, 0),
            new(-radius * 0.6f, -0.04f, 0),
            new(0, 0, 0),
            new(radius * 0.6f, -0.04f, 0),
            new(radius, -0.17f, 0)
        );
        s.Lathe(
            Hand,
            [
                (0, -0.37f, wall),
                (radius * 0.75f, -0.37f, wall),
                (radius, -0.19f, handle),
                (radius * 1.05f, -0.16f, handle),
                (radius * 0.9f, -0.16f, contents),
                (0, -0.17f, contents),
            ],
            12
        );
    }

    private void Stick(Slot slot, float radius, params Vector3[] path) => s.Tube(Hand, slot, path, [.. path.Select(_ => radius)]);

    private Tailor InHand(Action make) => In(Held(side: -1), make);

    private Matrix4x4 Held(float side) =>
        Matrix4x4.CreateRotationX(float.DegreesToRadians(Manners.CarryAngle)) * Matrix4x4.CreateTranslation(body.Palm(s, side));
}
