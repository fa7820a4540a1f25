using Vornhollow.Figures;
using Part = Vornhollow.Figures.Part;

namespace Vornhollow.Game.Tests;

public class HeroTests
{
    private static readonly CharacterLook elf = CharacterLook.Preset(CharacterRace.Elf, male: false);

    [Test]
    public void LooksMountAndTheOneSetOfClothesSurviveARestart([Values(HorseController.NoMount, 0)] int mount)
    {
        using var game = new TestGame();
        game.gameController.characterController.look = elf;
        game.gameController.horseController.horseConfigs[0].unlocked = true;
        game.gameController.horseController.mountedHorseId = mount;

        game.Restart();
        var (inventory, horses) = (game.gameController.inventoryController, game.gameController.horseController);
        Assert.That(game.gameController.characterController.look, Is.EqualTo(elf));
        Assert.That((horses.mountedHorseId, horses.horseConfigs.Count(horse => horse.unlocked)), Is.EqualTo((mount, 1)));
        Assert.That(inventory.items.Single(item => item.id == ItemId.SimpleCloths).equiped);
    }

    [TestCase(ItemType.Dagger, ItemType.Dagger, true, Weapon.Dagger, Weapon.Dagger, 0)]
    [TestCase(null, ItemType.Sword, true, Weapon.Sword, Weapon.Sword, 0, TestName = "A lone second sword is wielded in a fight")]
    [TestCase(null, ItemType.Sword, false, Weapon.None, Weapon.Sword, 0)]
    [TestCase(null, ItemType.Book, true, Weapon.None, Weapon.Book, 0)]
    [TestCase(null, ItemType.Shield, true, Weapon.None, Weapon.Shield, 0)]
    [TestCase(ItemType.Bow, ItemType.Quiver, true, Weapon.Bow, Weapon.None, 3)]
    public void EachHandHoldsWhatBelongsThere(ItemType? main, ItemType second, bool inBattle, Weapon right, Weapon left, int quiver)
    {
        var gear = new CharacterGear { MainHand = main is { } type ? Piece(type) : null, OffHand = Piece(second) };
        var shape = new MapCharacterRoot(elf, gear, inBattle).Shape;
        Assert.That((shape.Main.Kind, shape.Off.Kind, shape.Quiver), Is.EqualTo((right, left, quiver)));
    }

    [Test]
    public void DyesOfItemsReachThePaintingToTheLastDigit()
    {
        var cape = new Item
        {
            itemType = ItemType.Cape,
            armorType = ArmorType.Heavy,
            quality = ItemQuality.Tier4,
            color0 = 2,
            color2 = 999,
        };
        var paint = Painting.OfArmour(Part.Cape, Armour.Heavy, 4, MapCharacterRoot.DyesOf(cape));

        Assert.That(paint[Slot.Cloth1], Is.EqualTo(new Vector4(0x1E / 255f * .6f, 0x90 / 255f * .6f, .6f, 1)));
        Assert.That(paint[Slot.Metal3], Is.EqualTo(new Vector4(78 / 255f, 78 / 255f, 79 / 255f, 1)), "the second dye is not set");
        Assert.That(
            paint[Slot.CoatOfArms],
            Is.EqualTo(new Vector4(128 / 255f, 128 / 255f, 128 / 255f, 1)),
            "past the palette lies its first colour"
        );
        Assert.That(
            new MapCharacterRoot(elf, new() { Cape = cape }, false).Colours.Colours,
            Is.EqualTo(Repainted()).And.Not.EqualTo(new MapCharacterRoot(elf, new(), false).Colours.Colours)
        );

        Vector4[] Repainted() => new MapCharacterRoot(elf, new(), false).Colours.Wear(Part.Cape, paint).Colours;
    }

    [Test]
    public void NonsenseInAnotherPlayersRecordIsLeftOut()
    {
        var sword = ItemCatalogue.Templates.First(item => item.itemType == ItemType.Sword);
        var bot = new BotRecord(
            new Dictionary<string, object>
            {
                ["cr"] = 17,
                ["am"] = "yes",
                ["as"] = -4,
                ["at"] = 9000,
                ["ab"] = 9000,
                ["ae"] = "blue",
                ["ih"] = (int)sword.id,
                ["ic"] = 987654,
                ["ip"] = 1.5,
                ["il"] = (int)sword.id,
                ["item_hand_left_c1"] = 3,
            }
        );

        var (look, gear) = (bot.GetLook(elf), bot.GetGear());
        Assert.That(look, Is.EqualTo(elf with { Race = CharacterRace.Human, Skin = 0, HairType = 26, Beard = -1 }));
        Assert.That(gear, Is.EqualTo(new CharacterGear { MainHand = gear.MainHand }));
        Assert.That(
            (gear.MainHand!.id, gear.MainHand.color1, sword.color1),
            Is.EqualTo((sword.id, 3, 0)),
            "the dye stays on his own sword"
        );
    }

    [Test]
    public void EveryShapeOfHairAndBeardCanBeChosen()
    {
        Assert.That(CharacterLook.Choices.headShapes, Is.EquivalentTo(Enumerable.Range(0, Face.Heads)));
        Assert.That(
            CharacterLook.Choices.maleHairShapes,
            Is.EquivalentTo(Enumerable.Range(0, Face.HairStyles)).And.EquivalentTo(CharacterLook.Choices.femaleHairShapes)
        );
        Assert.That(CharacterLook.Choices.beardShapes, Is.EquivalentTo(Enumerable.Range(0, Face.Beards)));
    }

    [Test]
    public void EveryFeatureCanBeSteppedRoundAndBack()
    {
        foreach (var feature in Enum.GetValues<LookFeature>())
            Assert.That(elf.Step(feature, 1).Step(feature, -1), Is.EqualTo(elf), $"{feature}");
        var last = elf with { HairType = Face.HairStyles - 1, Eyes = 0 };
        Assert.That(
            (last.Step(LookFeature.Hair, 1).HairType, last.Step(LookFeature.Eyes, -1).Eyes),
            Is.EqualTo((-1, CharacterLook.Choices.eyesColors.Length - 1))
        );
    }

    private static Item Piece(ItemType type) => new() { itemType = type, quality = ItemQuality.Tier3 };
}
