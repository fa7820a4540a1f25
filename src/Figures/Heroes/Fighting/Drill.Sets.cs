namespace Vornhollow.Figures;

// The eleven sets. Heads are large and arms short, so whatever is swung goes over the right shoulder and never over the crown.
// The camera stands behind that shoulder: at rest every weapon reaches out to the right of the body.
sealed partial record Drill
{
    /// <summary>A left hand that takes no part in the blow. It may carry a shield, a book or an orb, so it stays upright and clear.</summary>
    private static readonly Hold beside = new(.42f, -.2f, .2f, Pitch: 6, Cant: -12, Yaw: 42),
        ahead = new(.3f, -.14f, .42f, Pitch: 8, Cant: -10, Yaw: 16),
        behind = new(.5f, -.2f, -.08f, Cant: -16, Yaw: 84),
        wide = new(.6f, -.06f, .1f, Cant: -22, Yaw: 64),
        shielding = new(.16f, -.02f, .5f, Pitch: 6, Cant: -8, Yaw: 6);

    private static readonly Drill[] drills = [.. Enum.GetValues<BattleSet>().Select(Make)];

    public static Drill Of(BattleSet set) => drills[(int)set];

    private static Drill Make(BattleSet set) =>
        set switch
        {
            BattleSet.OneHand => OneHand(),
            BattleSet.TwoBlades => TwoBlades(),
            BattleSet.TwoHands => TwoHands(),
            BattleSet.Spear => Spear(),
            BattleSet.Bow => Bow(),
            BattleSet.CrossBow => CrossBow(),
            BattleSet.Shuriken => Shuriken(),
            BattleSet.Staff => Staff(),
            BattleSet.Wand => Wand(),
            BattleSet.Orb => Orb(),
            BattleSet.TwoOrbs => TwoOrbs(),
            _ => throw new ArgumentOutOfRangeException(nameof(set), set, null),
        };

    private static Drill OneHand() =>
        new(
            Rest: new(new(-.43f, -.18f, .2f, Pitch: 28, Cant: 22, Roll: -150), beside, Twist: -8, Step: .15f),
            Back: new(new(-.52f, .2f, -.14f, Pitch: -45, Cant: 32, Roll: -90), ahead, Twist: -35, Lean: -6, Step: -.3f),
            Hit: new(new(-.24f, -.12f, .58f, Pitch: 90, Cant: 26, Roll: -90), behind, Twist: 32, Lean: 12, Step: 1),
            Raised: new(new(-.56f, .34f, .12f, Pitch: 6, Cant: 18, Roll: -160), wide, Lean: -7),
            Down: new(new(-.24f, -.28f, .52f, Pitch: 108, Cant: 14, Roll: -90), behind, Twist: 22, Lean: 20, Step: .9f),
            Guard: new(new(-.48f, -.16f, 0, Pitch: 30, Cant: 30, Roll: -125), shielding, Twist: -28, Lean: 6, Step: -.3f)
        );

    private static Drill TwoBlades()
    {
        Hold ready = new(-.44f, -.16f, .24f, Pitch: 36, Cant: 30, Roll: -155),
            drawn = new(-.52f, .18f, -.12f, Pitch: -40, Cant: 36, Roll: -90),
            struck = new(-.2f, -.1f, .58f, Pitch: 92, Cant: 32, Roll: -90),
            up = new(-.56f, .32f, .12f, Pitch: 4, Cant: 22, Roll: -120),
            down = new(-.3f, -.28f, .46f, Pitch: 108, Cant: 14, Roll: -90),
            crossed = new(-.2f, -.1f, .44f, Pitch: 30, Cant: -36, Roll: -90);
        return new(
            Rest: new(ready, new(.53f, -.14f, -.08f, Pitch: 0, Cant: -32, Roll: -30), Twist: 14, Lean: 6, Step: .3f),
            Back: new(drawn, ready.Mirrored with { X = .38f, Z = .32f, Roll = -70 }, Twist: -35, Lean: -4, Step: -.3f),
            Hit: new(struck, drawn.Mirrored, Twist: 34, Lean: 10, Step: 1),
            Raised: new(up, up.Mirrored, Lean: -8),
            Down: new(down, down.Mirrored, Lean: 22, Step: .9f),
            Guard: new(crossed, crossed.Mirrored with { Z = .48f }, Lean: 4, Step: -.3f)
        )
        {
            Then = new(ready with { X = -.52f, Z = -.06f, Pitch = 70 }, struck.Mirrored, Twist: -36, Lean: 12, Step: 1),
        };
    }

    private static Drill TwoHands()
    {
        static Stance Both(Hold hold, float twist, float lean, float step) => new(hold, beside, twist, lean, step) { Apart = -.15f };
        return new(
            Rest: Both(new(-.24f, -.13f, .36f, Pitch: 26, Cant: 42, Roll: -115), twist: -30, lean: 2, step: .3f),
            Back: Both(new(-.44f, .06f, .08f, Pitch: -36, Cant: 48, Roll: -90), twist: -64, lean: -5, step: -.4f),
            Hit: Both(new(-.2f, -.16f, .52f, Pitch: 84, Cant: 26, Roll: -90), twist: -14, lean: 14, step: 1),
            Raised: Both(new(-.38f, .16f, .34f, Pitch: 16, Cant: 26, Roll: -120), twist: -42, lean: -8, step: 0),
            Down: Both(new(0, -.3f, .5f, Pitch: 106, Cant: 4, Roll: -90), twist: 0, lean: 24, step: 1),
            Guard: Both(new(-.1f, -.04f, .46f, Pitch: 14, Cant: 70, Roll: -170), twist: -12, lean: 0, step: -.3f)
        );
    }

    private static Drill Spear() =>
        new(
            Rest: new(new(-.33f, -.25f, .08f, Pitch: 60, Yaw: -24, Roll: -60), beside, Twist: -64, Step: .35f) { Apart = .28f },
            Back: new(new(-.34f, -.16f, -.2f, Pitch: 84, Yaw: 4, Roll: -60), beside, Twist: -74, Lean: -4, Step: -.4f) { Apart = .32f },
            Hit: new(new(-.27f, -.14f, .34f, Pitch: 90, Yaw: 4, Roll: -60), beside, Twist: -42, Lean: 12, Step: 1.2f) { Apart = .16f },
            Raised: new(new(-.36f, -.08f, .3f, Pitch: 14, Cant: 14, Roll: -140), beside, Twist: -50, Lean: -8) { Apart = .2f },
            Down: new(new(-.32f, -.1f, .26f, Pitch: 116, Roll: -60), beside, Twist: -46, Lean: 18, Step: 1) { Apart = .17f },
            Guard: new(new(-.2f, -.14f, .4f, Pitch: 10, Cant: -66), beside, Twist: -6, Step: -.3f) { Apart = .36f }
        );

    private static Drill Bow()
    {
        static Stance Drawn(Hold bow, float draw, float twist, float lean = 0) =>
            new(beside.Mirrored, bow, twist, lean, Step: .25f) { Apart = draw };
        Hold aimed = new(-.24f, -.04f, .62f, Cant: 6, Yaw: 2),
            skyward = new(-.44f, .22f, .36f, Pitch: -40, Cant: 16, Yaw: -30);
        return new(
            Rest: Drawn(new(-.36f, -.12f, .5f, Pitch: 10, Cant: 2, Yaw: -20), draw: .38f, twist: -68),
            Back: Drawn(aimed, draw: .54f, twist: -70, lean: -3),
            Hit: Drawn(aimed with { Z = .65f, Pitch = 5, Yaw = 8 }, draw: .76f, twist: -74),
            Raised: Drawn(skyward, draw: .46f, twist: -84, lean: -16),
            Down: Drawn(skyward with { Y = .28f, Pitch = -38 }, draw: .58f, twist: -86, lean: -12),
            Guard: Drawn(new(-.1f, -.02f, .52f, Cant: 72), draw: .24f, twist: -36) with
            {
                Step = -.3f,
            }
        )
        {
            Then = Drawn(new(-.28f, -.12f, .52f, Pitch: 6, Cant: 6, Yaw: -8), draw: .21f, twist: -56),
            Sends = true,
            Aims = true,
        };
    }

    private static Drill CrossBow()
    {
        static Stance Both(float x, float y, float z, float pitch, float yaw, float lean, float step) =>
            new(new(x, y, z, pitch, Yaw: yaw, Roll: 180), beside, Twist: yaw * .6f - 50, lean, step) { Apart = .2f };
        return new(
            Rest: Both(-.31f, -.22f, .24f, pitch: 62, yaw: -24, lean: 0, step: .2f),
            Back: Both(-.25f, -.05f, .2f, pitch: 90, yaw: 3, lean: 5, step: .35f),
            Hit: Both(-.27f, -.03f, .13f, pitch: 74, yaw: 0, lean: -7, step: -.2f),
            Raised: Both(-.42f, 0, .16f, pitch: 38, yaw: -48, lean: -12, step: .2f),
            Down: Both(-.42f, -.08f, .13f, pitch: 32, yaw: -52, lean: -17, step: -.2f),
            Guard: Both(-.16f, -.14f, .42f, pitch: 34, yaw: 0, lean: 0, step: -.3f)
        )
        {
            Sends = true,
            Aims = true,
        };
    }

    private static Drill Shuriken() =>
        new(
            Rest: new(new(-.5f, -.06f, .08f, Pitch: 10, Cant: 30, Roll: -140), ahead, Twist: -20, Lean: 9, Step: .45f),
            Back: new(new(-.48f, .14f, -.32f, Pitch: -40, Cant: 50, Roll: -90), ahead, Twist: -52, Lean: -5, Step: -.3f),
            Hit: new(new(-.16f, 0, .64f, Pitch: 88, Cant: 66, Roll: -90), behind, Twist: 40, Lean: 13, Step: .9f),
            Raised: new(new(-.58f, .3f, -.08f, Pitch: -16, Cant: 28, Roll: -160), wide, Twist: -18, Lean: -10),
            Down: new(new(-.4f, .3f, .44f, Pitch: 44, Cant: 24, Roll: -90), behind, Twist: 26, Lean: -6, Step: .5f),
            Guard: new(new(-.48f, -.14f, 0, Cant: 34, Roll: -140), shielding, Twist: -28, Lean: 8, Step: -.3f)
        )
        {
            Sends = true,
        };

    private static Drill Staff() =>
        new(
            // Upright, so that its crystal stays clear of the opponent's face.
            Rest: new(new(-.5f, -.14f, .2f, Pitch: -4, Cant: -6, Roll: -135), beside, Twist: 6),
            Back: new(new(-.54f, .14f, 0, Pitch: -20, Cant: 14, Roll: -110), ahead, Twist: -28, Lean: -8, Step: -.3f),
            Hit: new(new(-.38f, 0, .5f, Pitch: 54, Cant: 2, Roll: -150), behind, Twist: 24, Lean: 10, Step: .7f),
            Raised: new(new(-.56f, .32f, .14f, Pitch: 2, Cant: 10, Roll: -135), wide with { Y = .2f }, Lean: -10),
            Down: new(new(-.44f, -.06f, .44f, Pitch: 8, Cant: 8, Roll: -135), wide, Twist: 12, Lean: 12, Step: .6f),
            Guard: new(new(-.42f, -.08f, .32f, Pitch: 16, Cant: 4, Roll: -135), shielding, Twist: -10, Step: -.3f)
        )
        {
            Sends = true,
        };

    private static Drill Wand() =>
        new(
            Rest: new(new(-.42f, -.1f, .3f, Pitch: 44, Cant: 30), beside, Twist: 14, Lean: -2, Step: .1f),
            Back: new(new(-.52f, .24f, .02f, Pitch: -28, Cant: 30), ahead, Twist: -16, Lean: -8, Step: -.2f),
            Hit: new(new(-.18f, .02f, .66f, Pitch: 86, Cant: 10), behind, Twist: 46, Lean: 7, Step: .7f),
            Raised: new(new(-.54f, .36f, .14f, Pitch: 6, Cant: 16), beside, Twist: 10, Lean: -10),
            Down: new(new(-.36f, .24f, .52f, Pitch: 52, Cant: 16), wide, Twist: 30, Lean: 2, Step: .5f),
            Guard: new(new(-.46f, -.08f, .1f, Pitch: 24, Cant: 30), shielding, Twist: -22, Lean: 4, Step: -.3f)
        )
        {
            Sends = true,
        };

    private static Drill Orb() =>
        new(
            Rest: new(new(-.52f, -.12f, .22f, Cant: 12, Yaw: -70), ahead with { Y = -.2f }, Twist: -12, Step: .1f),
            Back: new(new(-.56f, 0, -.2f, Cant: 20, Yaw: -100), ahead, Twist: -46, Lean: -6, Step: -.3f),
            Hit: new(new(-.18f, -.04f, .64f, Pitch: 40, Yaw: -10), behind, Twist: 34, Lean: 10, Step: .8f),
            Raised: new(new(-.6f, .3f, .14f, Pitch: 16, Yaw: -80), wide, Lean: -11),
            Down: new(new(-.28f, -.26f, .54f, Pitch: 36, Yaw: -20), behind, Twist: 20, Lean: 18, Step: .8f),
            Guard: new(new(-.52f, -.16f, 0, Cant: 16, Yaw: -85), shielding, Twist: -26, Lean: 6, Step: -.3f)
        )
        {
            Sends = true,
        };

    private static Drill TwoOrbs()
    {
        static Stance Both(Hold right, float lean, float step) => new(right, right.Mirrored, Lean: lean, Step: step);
        return new(
            Rest: Both(new(-.56f, -.12f, .18f, Pitch: 10, Yaw: -70), lean: 0, step: 0),
            Back: Both(new(-.62f, .08f, -.12f, Pitch: 18, Yaw: -95), lean: -10, step: -.3f),
            Hit: Both(new(-.26f, -.04f, .56f, Pitch: 38, Yaw: -28), lean: 12, step: .8f),
            Raised: Both(new(-.6f, .3f, .12f, Pitch: 16, Yaw: -80), lean: -12, step: 0),
            Down: Both(new(-.46f, -.3f, .38f, Pitch: 34, Yaw: -50), lean: 20, step: .8f),
            Guard: Both(new(-.26f, -.12f, .48f, Pitch: 18, Yaw: -28), lean: 2, step: -.3f)
        )
        {
            Sends = true,
        };
    }
}
