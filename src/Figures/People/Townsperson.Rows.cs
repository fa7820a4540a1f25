namespace Vornhollow.Figures;

public sealed partial record Townsperson
{
    /// <summary>Thirteen neighbours, then the six people of the story.</summary>
    public static readonly Townsperson[] All =
    [
        new(
            "Marta",
            Woman(head: 3, hair: 16),
            Stout,
            "f0b994 7a4526 5a7a3a d9824a fff6e6 8a4a2c",
            Manners.Offer,
            t => t.Frock().Apron().BakersCap().Loaf()
        ),
        new(
            "Osric",
            Man(head: 4, hair: 25, beard: 12),
            Grown with
            {
                Hunch = 0.07f,
            },
            "e3b08c e8e6e0 5a7fa8 6f8a5c e6d9b0 8a6a44",
            Manners.Doze,
            t => t.Gown().Crook()
        ),
        new(
            "Tilda",
            Woman(head: 1, hair: 22),
            Slim,
            "f4c6a4 f0c75a 3f8ad0 5aa0d8 fff6e6 f08aa8",
            Manners.Wave,
            t => t.Frock().StrawHat(0.46f).FlowerBasket()
        ),
        new(
            "Barnaby",
            Man(head: 3, hair: -1, beard: 4),
            Stout with
            {
                Hip = 0.17f,
                Shoulder = 0.29f,
            },
            "eba888 a8552c 6a4a2a b8433c fff6e6 4a4a5c",
            Manners.Toast,
            t => t.Shirt().Apron().Mug()
        ),
        new("Nell", Woman(head: 1, hair: 14), Child, "f4c6a4 e8803a 3f9a5a f0c040 fff6e6 d8503c", Manners.Hop, t => t.Frock().Pinwheel()),
        new(
            "Hugo",
            Man(head: 0, hair: 6, beard: 8),
            Grown,
            "c98a5e 4a2e1e 4a3220 e6dcc0 d8503c 4a72a8",
            Manners.LookAbout,
            t => t.Shirt().Neckerchief().StrawHat(0.52f).Carry(Props.Pitchfork)
        ),
        new(
            "Wren",
            Woman(head: 0, hair: 8),
            Child,
            "9a6240 241c24 5a3a20 4fa08a d8503c 7a5a3a",
            Manners.Fence,
            t => t.Shirt().Neckerchief().PaperCrown().WoodenSword()
        ),
        new(
            "Hedda",
            Woman(head: 0, hair: 13),
            Grown,
            "f2c0a0 e8b860 4a7ac0 3f6a9a fff6e6 c8403c",
            Manners.Sway,
            t => t.Frock().Apron().Cap(Slot.Cloth3).MilkPail()
        ),
        new(
            "Jory",
            Man(head: 4, hair: 6, beard: 0),
            Grown,
            "dca078 8a8a90 3f7a9a f0c23c 2f5a78 34506a",
            Manners.Angle,
            t => t.Shirt().Cap(Slot.Cloth2, bobble: true).FishingRod()
        ),
        new(
            "Agnes",
            Woman(head: 3, hair: 15),
            Stout with
            {
                Leg = 0.38f,
                Hunch = 0.09f,
            },
            "ecc0a4 dcdce4 6a7a9a 7a5a9a e8d0e8 4a3a5a",
            Manners.Doze,
            t => t.Frock().Shawl().Spectacles().Cane()
        ),
        new("Pim", Man(head: 1, hair: 20), Child, "eab48c 6a3a1e 6a4a2a d8503c fff6e6 3f6a9a", Manners.Hop, t => t.Shirt().Balloon()),
        new(
            "Lotte",
            Woman(head: 3, hair: 3),
            Child,
            "c48a62 3a2420 4a2e1e f08aa8 fff6e6 a86a3c",
            Manners.Sway,
            t => t.Frock().Apron().Teddy()
        ),
        new(
            "Fenn",
            Man(head: 1, hair: 8, beard: 6),
            Slim,
            "b87a50 2a2028 3f8a6a 8a4fb8 f0c040 3a3450",
            Manners.Strum,
            t => t.Shirt().FeatheredCap().Lute()
        ),
        new(
            "Diggory",
            Man(head: 1, hair: 7),
            Grown with
            {
                Leg = 0.34f,
                Torso = 0.4f,
                Arm = 0.42f,
                Head = 0.31f,
            },
            "f0c2a0 9a6a3c 4a8a6a 2f8a8c f0c040 6a4a3c",
            Manners.Scribble,
            t => t.Shirt().Neckerchief().Spectacles().InkyFingers().MapAndQuill().Knapsack()
        ),
        new(
            "Sorrel",
            Woman(head: 1, hair: 26),
            Slim,
            "f4c6a4 d8401e 3f9a4a 3f7a44 2c5a38 6a4a30",
            Manners.Scout,
            t => t.Shirt().Cape().BowAndQuiver()
        ),
        new(
            "Garrick",
            Man(head: 7, hair: -1, beard: 13),
            new()
            {
                Leg = 0.5f,
                Torso = 0.6f,
                Hip = 0.17f,
                Shoulder = 0.36f,
                Arm = 0.58f,
                Head = 0.29f,
                Limbs = 1.6f,
                Hands = 1.6f,
            },
            "d0946c 55504e 5a4a3a b8b0a0 6a4028 44404a",
            Manners.Hammer,
            t => t.Shirt().Apron().Sledge()
        ),
        new(
            "Sela",
            new(Race.Elf, Male: false) { Head = 3, Hair = 9 },
            Slim,
            "a8785c e8e4f8 e8a83a 34408a f0c860 8a78d0",
            Manners.RaiseLamp,
            t => t.Gown().Shawl().LampPole()
        ),
        new(
            "Brock",
            new(Race.Dwarf, Male: true)
            {
                Head = 3,
                Hair = -1,
                Beard = 11,
            },
            Stout with
            {
                Leg = 0.36f,
                Shoulder = 0.3f,
                Head = 0.31f,
                Limbs = 1.35f,
                Hands = 1.35f,
            },
            "dca888 c8702c 4a6a8a 8a2f3a e0a44c 44404a",
            Manners.March,
            t => t.Shirt().KettleHelmet().KeyRing().Carry(Props.Halberd)
        ),
        new(
            "Drest",
            Man(head: 9, hair: 9),
            Slim with
            {
                Leg = 0.64f,
                Torso = 0.5f,
            },
            "eeeaf0 b8bcd0 8ab0d8 9a9cb4 dcdcec 6a6c88",
            Manners.SeekShadow,
            t => t.Gown(torn: true).HighCollar()
        )
        {
            HasShadow = false,
        },
    ];

    // Those who keep a stop on the way and have no number.
    public static readonly Townsperson Gnome = new(
        "Gnome",
        new(Race.Dwarf, Male: true)
        {
            Head = 3,
            Hair = -1,
            Beard = 12,
        },
        Child with
        {
            Hip = 0.14f,
            Shoulder = 0.21f,
            Head = 0.31f,
            Limbs = 1.05f,
            Hands = 1.1f,
        },
        "f2b898 f4f2ee 3f8ad0 3f72c8 e0403c 7a5236",
        Manners.Wave,
        t => t.Shirt().PointedCap(Slot.Cloth2)
    );
    public static readonly Townsperson Innkeeper = new(
        "Innkeeper",
        Woman(head: 3, hair: 13),
        Stout,
        "eab48c a8442c 3f8a6a 3f7a54 fff6e6 8a4a2c",
        Manners.Toast,
        t => t.Frock().Apron().Mug()
    );
    public static readonly Townsperson Merchant = new(
        "Merchant",
        Man(head: 0, hair: 6, beard: 4),
        Stout,
        "c48a62 3a2420 4a2e1e 2f7a8c f0c040 5a3a50",
        Manners.Wave,
        t => t.Shirt().Neckerchief().FeatheredCap()
    );

    private static Biped Grown =>
        new()
        {
            Leg = 0.49f,
            Torso = 0.47f,
            Shoulder = 0.225f,
            Arm = 0.46f,
            Head = 0.29f,
            Hands = 1.1f,
        };
    private static Biped Slim => Grown with { Leg = 0.54f, Hip = 0.115f, Shoulder = 0.2f, Head = 0.28f, Limbs = 0.9f, Hands = 1 };
    private static Biped Stout => Grown with { Leg = 0.43f, Hip = 0.15f, Shoulder = 0.25f, Limbs = 1.15f };
    private static Biped Child =>
        new()
        {
            Leg = 0.27f,
            Torso = 0.32f,
            Hip = 0.1f,
            Shoulder = 0.17f,
            Arm = 0.33f,
            Head = 0.28f,
            Limbs = 0.78f,
            Hands = 0.85f,
        };

    private static Hero Woman(int head, int hair) => new(Race.Human, Male: false) { Head = head, Hair = hair };

    private static Hero Man(int head, int hair, int beard = -1) =>
        new(Race.Human, Male: true)
        {
            Head = head,
            Hair = hair,
            Beard = beard,
        };
}
