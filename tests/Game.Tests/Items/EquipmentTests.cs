namespace Vornhollow.Game.Tests;

public class EquipmentTests : BagFixture
{
    [TearDown]
    public void SpeakEnglishAgain() => Texts.Use(Language.English);

    // Taken up one after the other as the details screen does it; "+" is into the off hand from the picker.
    [TestCase("Sword Shield", "Sword Shield")]
    [TestCase("Bow Shield", "- Shield")]
    [TestCase("Hammer Shield", "- Shield")]
    [TestCase("Shield Hammer", "Hammer -")]
    [TestCase("Shield Bow", "Bow -")]
    [TestCase("Sword +Dagger Axe", "Axe Dagger")]
    [TestCase("Sword +Dagger Shield", "Sword Shield")]
    [TestCase("Sword Shield +Mace", "Sword Mace")]
    [TestCase("Bow Quiver CrossBow", "CrossBow Quiver")]
    [TestCase("Sword Quiver", "- Quiver")]
    [TestCase("Sword +Quiver", "Sword Quiver")]
    [TestCase("Quiver Sword", "Sword -")]
    [TestCase("Orb Wand", "Wand -")]
    [TestCase("Book Wand", "Wand Book")]
    [TestCase("Wand Orb", "- Orb")]
    [TestCase("Shield Book", "- Book")]
    public void HandsHoldOnlyWhatGoesTogether(string takenUp, string held)
    {
        foreach (string step in takenUp.Split(' '))
        {
            var item = Give(Bag.GetWeaponTierTemplate(Enum.Parse<ItemType>(step.TrimStart('+')), 1)!.id);
            if (step[0] == '+')
                Bag.EquipOffhandPiece(item);
            else if (item.itemType == ItemType.Shield)
                Bag.EquipArmorPiece(item);
            else
                Bag.EquipWeapon(item, InventoryController.UsesOffhandByDefault(item.itemType));
        }
        Assert.That(
            $"{Bag.GetEquipedLeftHandedItem()?.itemType.ToString() ?? "-"} {Bag.GetEquipedRightHandedItem()?.itemType.ToString() ?? "-"}",
            Is.EqualTo(held)
        );
        Assert.That(Bag.items.Count(item => item.equiped), Is.EqualTo(held.Split(' ').Count(hand => hand != "-")));
    }

    [Test]
    public void OneHelmetIsWornAndWinsATie()
    {
        var (first, second) = (Wear(ItemId.Tier1HeavyHelmet), Give(ItemId.Tier1RobeHelmet));
        Assert.That(
            (Bag.SetArmorPieceEquipped(second), Bag.SetArmorPieceEquipped(second), first.equiped),
            Is.EqualTo((true, false, false))
        );
        Assert.That(Bag.GetStrongestItemForSlot(ItemType.Helmet), Is.SameAs(second));
        Assert.That(Bag.IsItemStrongerThenCurrentlyEquiped(first, -1), Is.False);
        first.rarity = ItemRarity.Rare;
        Assert.That(Bag.IsItemStrongerThenCurrentlyEquiped(first, -1));
    }

    [Test]
    public void AWeaponIsComparedWithTheHandItIsFor()
    {
        Assert.That((Bag.TryEquipWeaponTier(ItemType.Sword, 2), Bag.TryEquipWeaponTier(ItemType.Sword, 2)), Is.EqualTo((true, false)));
        var dagger = Give(ItemId.Tier1Dagger);
        Assert.That(
            new[] { -1, 0, 1 }.Select(slot => Bag.IsItemStrongerThenCurrentlyEquiped(dagger, slot)),
            Is.EqualTo([false, false, true])
        );
    }

    [Test]
    public void MatchingPiecesRaiseTheSkillOfTheirClass()
    {
        Bag.TryEquipArmorSet(ArmorType.Heavy, 3);
        Assert.That(
            (Bag.GetSetBonus(SkillType.Strength), Bag.GetSetBonus(SkillType.Dexterity), Bag.GetEquippedArmorSetTier(ArmorType.Heavy)),
            Is.EqualTo((4, 0, 3))
        );

        for (int i = 0; i < 4; i++)
            Wear(ItemId.Tier1HeavyPauldron + i);
        Assert.That((Bag.GetSetBonus(SkillType.Strength), Bag.GetEquippedArmorSetTier(ArmorType.Heavy)), Is.EqualTo((2 + 1, 0)));

        Give(ItemId.SimpleCloths);
        Bag.RemoveNotUnlockedEquipement();
        Assert.That(Bag.GetEquipedItems(ItemCategory.Armor), Has.Count.EqualTo(4 + 1));
        Assert.That(Bag.GetEquipedItem(ItemType.Chest)?.id, Is.EqualTo(ItemId.SimpleCloths));
    }

    [Test]
    public void OnlyTheFirstPerkOfAWornPieceCounts()
    {
        Wear(
            ItemId.Tier1HeavyChest,
            new ItemPerk { type = ItemPerkType.ExtraMagicArmor, delta = 3.9f },
            new ItemPerk { type = ItemPerkType.ExtraHealth, delta = 10 }
        );
        Give(ItemId.Tier1Ring).perks.Add(new ItemPerk { type = ItemPerkType.ExtraMagicArmor, delta = 5 });
        Assert.That(Bag.GetHealthFromPerks(), Is.Zero);
        Assert.That(
            (
                Bag.GetEquipedArmorPower(false, AttackType.Magic),
                Bag.GetEquipedArmorPower(true, AttackType.Magic),
                Bag.GetEquipedArmorPower(true, AttackType.Melee)
            ),
            Is.EqualTo((10, 13, 15))
        );
    }

    [TestCase(ItemId.Tier1Bow, ItemRarity.Rare, "1 2 3 4")]
    [TestCase(ItemId.Tier1Bow, ItemRarity.Legendary, "5 6 7 8 9")]
    [TestCase(ItemId.Tier1Ring, ItemRarity.Epic, "5 6 10 12")]
    [TestCase(ItemId.Tier1Ring, ItemRarity.Mythic, "7 8 9 14 16 18")]
    [TestCase(ItemId.Tier1Ring, ItemRarity.Common, "0")]
    [TestCase(ItemId.SmallPotion, ItemRarity.Mythic, "")]
    public void PerksAreRolledWithinTheirRarity(ItemId id, ItemRarity rarity, string rolls)
    {
        var perks = Enumerable.Range(0, 300).Select(_ => Bag.AddRandomPerkToUniqueItem(new Item(Template(id)), rarity)).OfType<ItemPerk>();
        Assert.That(string.Join(' ', perks.Select(perk => perk.delta).Distinct().Order()), Is.EqualTo(rolls));
    }

    [TestCase("en", "+7 crushing damage")]
    [TestCase("es", "+7 daño (contundente)")]
    public void AQuiverHurtsLikeItsWeapon(string language, string expected)
    {
        Texts.Use(Language.Find(language));
        Bag.TryEquipWeaponTier(ItemType.CrossBow, 1);
        Assert.That(
            Bag.GetPerkDescription(Template(ItemId.Tier1Quiver), new ItemPerk { delta = 7 }, ItemRarity.Epic),
            Is.EqualTo($"<color=epic>{expected}</color>")
        );
    }

    [Test]
    public void DyeableItemsAreTheVisibleOnesHeaviestFirst()
    {
        foreach (var id in new[] { ItemId.Tier1RobeCape, ItemId.Tier1HeavyBelt, ItemId.Tier1HeavyBoots })
            Wear(id);
        Bag.TryEquipWeaponTier(ItemType.Wand, 1);
        Bag.TryEquipWeaponTier(ItemType.Book, 11);
        Assert.That(Bag.GetEquipedDyeableItems().Select(item => item.itemType), Is.EqualTo([ItemType.Boots, ItemType.Cape, ItemType.Wand]));
    }
}
