namespace Vornhollow.Figures;

// What is shot or thrown.
public static partial class Weapons
{
    private static void Bow(Sculpt s, Joint hand, int tier, float t)
    {
        Haft(s, hand, -0.1f, 0.1f, Slot.Leather1, 0.036f);
        float reach = 0.48f + t * 0.16f;
        Vector3 tip = new(0, reach, -0.2f);
        for (int side = -1; side <= 1; side += 2)
        {
            Vector3 flip = new(1, side, 1);
            s.Tube(
                hand,
                Slot.Wood1,
                [
                    new Vector3(0, 0.08f, 0) * flip,
                    new Vector3(0, reach * 0.45f, 0.075f) * flip,
                    new Vector3(0, reach * 0.82f, -0.06f) * flip,
                    tip * flip,
                ],
                [0.034f, 0.042f + t * 0.012f, 0.03f, 0.018f],
                6
            );
            s.Tube(hand, Slot.Metal2, [tip * flip, (tip + new Vector3(0, 0.07f, 0.06f)) * flip], [0.03f, 0], 5);
            s.Tube(
                hand,
                Slot.Metal1,
                [new Vector3(0, 0.1f, 0.01f) * flip, new Vector3(0, 0.15f, 0.02f) * flip],
                [0.05f, 0.05f],
                6,
                flat: true
            );
            if (tier >= 4)
                s.Tube(
                    hand,
                    Slot.Metal2,
                    [new Vector3(0, reach * 0.6f, 0.035f) * flip, new Vector3(0, reach * 0.68f, 0.005f) * flip],
                    [0.045f + t * 0.012f, 0.042f + t * 0.012f],
                    6,
                    flat: true
                );
            if (tier >= 8)
                for (int i = 0; i < tier - 7; i++)
                    Ornaments.Plume(
                        s,
                        hand,
                        Slot.Metal1,
                        new Vector3(0, reach * (0.3f + i * 0.1f), 0.07f - i * 0.014f) * flip,
                        new Vector3(0, 0.75f + i * 0.2f, 0.8f) * flip,
                        0.15f + (tier - 8) * 0.018f,
                        0.03f,
                        0.014f
                    );
            if (tier >= 11)
                Ornaments.Crystal(s, hand, Slot.Glow, new Vector3(0, reach * 0.98f, 0.08f) * flip, 0.035f + (tier - 11) * 0.012f);
            if (tier is 6 or 7)
                s.Spike(
                    hand,
                    Slot.Metal1,
                    new Vector3(0, reach * 0.48f, 0.1f) * flip,
                    new Vector3(0, reach * 0.66f, 0.24f) * flip,
                    0.036f,
                    4,
                    flat: true
                );
        }
        var nock = new Vector3(0, 0, -0.205f);
        // In the left hand the bow can be drawn: the string's middle and the arrow have joints of their own.
        bool canShoot = hand is Joint.HandL or Wielding.HeldLeft;
        for (int side = -1; side <= 1; side += 2)
            Cord(s, tip * new Vector3(1, side, 1), hand, nock, canShoot ? Joint.String : hand);
        if (!canShoot)
            return;
        s.MountIn(Matrix4x4.CreateTranslation(nock) * s.Frame, Socket.Nock, hand);
        Arrow(s, Joint.Arrow, nock, 0.62f + t * 0.1f);
    }

    private static void Cord(Sculpt s, Vector3 from, Joint fromJoint, Vector3 to, Joint toJoint)
    {
        const float Radius = 0.008f;
        Vector3 along = Vector3.Normalize(to - from),
            side = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitZ)) * Radius,
            up = Vector3.Cross(along, side);
        Sculpt.Ring At(Vector3 at, Joint joint) => new([at + side, at + up, at - side, at - up], Slot.Feathers6, joint);
        s.Loft([At(from, fromJoint), At(to, toJoint)], flat: false);
    }

    private static void Arrow(Sculpt s, Joint joint, Vector3 nock, float length)
    {
        var tip = nock + new Vector3(0, 0, length);
        s.Tube(joint, Slot.Wood2, [nock, tip], [0.012f, 0.012f], 5);
        s.Tube(
            joint,
            Slot.Metal2,
            [tip - new Vector3(0, 0, 0.02f), tip + new Vector3(0, 0, 0.02f), tip + new Vector3(0, 0, 0.12f)],
            [0, 0.034f, 0],
            4,
            flat: true
        );
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            Ornaments.Plume(
                s,
                joint,
                Slot.Feathers4,
                nock + new Vector3(sin * 0.02f, cos * 0.02f, 0.16f),
                new(sin * 0.25f, cos * 0.25f, -1),
                0.17f,
                0.026f,
                0.006f
            );
        }
    }

    private static void CrossBow(Sculpt s, Joint hand, int tier, float t)
    {
        s.Block(hand, Slot.Wood1, new(0, 0.16f, 0), new(0.08f, 0.62f, 0.09f), 0.02f);
        s.Block(hand, Slot.Metal1, new(0, 0.42f, 0), new(0.12f, 0.09f, 0.12f), 0.02f);
        float reach = 0.26f + t * 0.14f;
        Glory(s, hand, tier, new(0, 0.44f, 0), 0.2f);
        // In battle it can be shot: the string's middle and the bolt have joints of their own.
        bool canShoot = hand == Wielding.HeldRight;
        Vector3 latch = new(0, 0.14f, 0.05f);
        if (canShoot)
        {
            s.MountIn(Matrix4x4.CreateTranslation(latch) * s.Frame, Socket.Latch, hand);
            s.MountIn(Matrix4x4.CreateTranslation(0, 0.31f, 0.05f) * s.Frame, Socket.SlackString, hand);
        }
        foreach (float x in sides)
        {
            s.Tube(
                hand,
                Slot.Metal2,
                [new(x * 0.03f, 0.43f, 0), new(x * reach * 0.6f, 0.42f, 0), new(x * reach, 0.3f, 0)],
                [0.042f, 0.034f, 0.016f],
                6
            );
            Cord(s, new(x * reach, 0.3f, 0), hand, latch, canShoot ? Joint.String : hand);
        }
        s.Blade(canShoot ? Joint.Arrow : hand, Slot.Metal2, (0, 0.44f, 0.016f, 0.016f), (0, 0.5f, 0.04f, 0.02f), (0, 0.62f, 0, 0));
        if (tier > 6)
            s.Spike(hand, Slot.Metal1, new(0, 0.44f, -0.05f), new(0, 0.58f, -0.12f), 0.04f, 4, flat: true);
    }

    private static void Shuriken(Sculpt s, Joint hand, int tier, float t)
    {
        var outer = s.Frame;
        int points =
            tier > 9 ? 8
            : tier > 5 ? 6
            : tier > 1 ? 4
            : 3;
        for (int i = 0; i < points; i++)
        {
            s.Frame = Matrix4x4.CreateRotationZ(i * MathF.Tau / points) * outer;
            s.Blade(
                hand,
                tier == 12 && i % 2 == 1 ? Slot.Paint1 : Slot.Metal2,
                (0, 0, 0.05f, 0.02f),
                (0.02f, 0.07f, 0.045f, 0.016f),
                (-0.02f, 0.2f + t * 0.05f, 0, 0)
            );
        }
        s.Frame = outer;
        s.Bead(hand, Slot.Metal1, default, new Vector3(0.045f, 0.045f, 0.032f));
    }

    private static void Quiver(Sculpt s, Joint back, int tier)
    {
        s.Tube(back, Slot.Leather1, [new(0, -0.3f, 0), new(0, -0.26f, 0), new(0, 0.2f, 0)], [0.05f, 0.075f, 0.095f], 8);
        s.Tube(back, Slot.Leather3, [new(0, -0.13f, 0), new(0, -0.03f, 0)], [0.088f, 0.092f], 8);
        if (tier > 5)
            foreach (float x in sides)
                Ornaments.Wing(
                    s,
                    back,
                    Slot.Metal1,
                    new(x * 0.09f, 0.12f, 0),
                    new(x * 0.7f, 1, 0),
                    new(x, 0, 0),
                    0.1f + tier * 0.012f,
                    2 + tier / 4,
                    0.03f
                );
        if (tier > 8)
            s.Bead(back, tier == 12 ? Slot.Glow : Slot.Gems1, new(0, 0, 0.085f), new Vector3(0.035f, 0.045f, 0.025f), 6);
        foreach (float y in tier < 3 ? (float[])[0.18f] : [-0.2f, 0.18f])
            s.Tube(
                back,
                tier < 3 ? Slot.Leather3 : Slot.Metal1,
                [new(0, y - 0.025f, 0), new(0, y + 0.025f, 0)],
                [0.1f, 0.106f],
                8,
                flat: true
            );
        foreach (var (x, z) in ((float, float)[])[(0.04f, 0.03f), (-0.04f, 0.02f), (0, -0.045f), (0.05f, -0.03f)])
        {
            s.Tube(back, Slot.Wood2, [new(x, 0.1f, z), new(x, 0.4f, z)], [0.011f, 0.011f], 4);
            s.Blade(back, Slot.Feathers4, (x, 0.26f, 0.012f, 0.01f), (x, 0.3f, 0.04f, 0.012f), (x, 0.4f, 0.036f, 0.012f), (x, 0.41f, 0, 0));
        }
    }
}
