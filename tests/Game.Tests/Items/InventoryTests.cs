using Newtonsoft.Json;

namespace Vornhollow.Game.Tests;

public class InventoryTests : BagFixture
{
    [Test]
    public void ANewPlayerCarriesWeaponsForNowAndForLaterAndTheMakingsOfACamp()
    {
        Bag.LoadSaveGame(null);
        Assert.That(
            Bag.items.Where(item => item.amount.GetValue() > 0).Select(item => $"{item.amount} {item.id} {item.uniqueId}"),
            Is.EqualTo([
                "2 LockPick 0",
                "3 SmallPotion 0",
                "1 SmallManaPotion 0",
                "2 BuildingResourceWoodenPlanks 0",
                "3 SmallFoodIngredient0 0",
                "3 SmallFoodIngredient1 0",
                "1 Tier1Bow 1",
                "1 Tier2Bow 2",
                "1 Tier1Staff 3",
                "1 Tier2Staff 4",
                "1 Tier1OneHandedSword 5",
                "1 Tier3OneHandedSword 6",
            ])
        );
        Assert.That(Bag.GetEquipedLeftHandedItem(), Is.Null);
    }

    [Test]
    public void AStackNeverGoesBelowZeroAndStaysWhenEmpty()
    {
        var stack = Give(ItemId.Shell, 2);
        Assert.That((Bag.Subtract(stack, 3), Bag.Subtract(stack, -1), Bag.GetAmount(ItemId.Shell)), Is.EqualTo((false, false, 2)));
        Assert.That(Bag.SubtractStackable(ItemId.Shell, 2));
        Assert.That(Bag.GetItems(ItemCategory.Others), Does.Not.Contain(stack));
        Assert.That(Give(ItemId.Shell), Is.SameAs(stack));
    }

    [Test]
    public void PiecesComeAndGoOneAtATime()
    {
        var (first, second) = (Give(ItemId.Tier1Axe, 5), Give(ItemId.Tier1Axe));
        Assert.That((Bag.GetAmount(ItemId.Tier1Axe), Bag.GetAmountIncludingNonStackables(ItemId.Tier1Axe)), Is.EqualTo((1, 2)));
        Assert.That(Bag.SubtractNonStackable(second.uniqueId, 1));
        Assert.That(Bag.GetWeaponItems(), Is.EqualTo([first]));
        Assert.That(
            new[]
            {
                Bag.Subtract(second, 1),
                Bag.SubtractStackable(ItemId.Tier1Bow, 1),
                Bag.SubtractNonStackable(0, 1),
                Bag.Add((ItemId)9999, 1) != null,
            },
            Is.All.False
        );
    }

    [Test]
    public void AnotherPlayersBagCountsForNobodysStatistics()
    {
        string GetStatistics() => JsonConvert.SerializeObject(Hub.statsController.GetSaveData());
        string before = GetStatistics();
        Bag.CopyFor(null).Add(ItemId.BuildingResourceBricks, 5);
        Assert.That((GetStatistics(), Bag.GetAmount(ItemId.BuildingResourceBricks)), Is.EqualTo((before, 0)));

        Give(ItemId.BuildingResourceBricks, 5);
        Assert.That(GetStatistics(), Is.Not.EqualTo(before));
    }

    [Test]
    public void EverythingAboutAPieceSurvivesARestart()
    {
        var cape = Wear(ItemId.Tier4RobeCape);
        var perk = Bag.AddRandomPerkToUniqueItem(cape, ItemRarity.Epic)!;
        cape.fav = true;
        cape.crafted = true;
        cape.color0 = 52;
        cape.color1 = 2;
        cape.color2 = 3;
        cape.decalId = 7;
        Bag.capeHidden = true;
        Bag.boughtInventoryCapacity = 30;
        Bag.rewardedInventoryCapacity = 5;
        Bag.SubtractStackable(ItemId.SmallPotion, 3);

        game.Restart();
        var loaded = Bag.GetEquipedItem(ItemType.Cape)!;
        Assert.That(loaded, Is.Not.SameAs(cape));
        Assert.That(
            (loaded.uniqueId, loaded.rarity, loaded.fav, loaded.crafted, loaded.perks[0].type, loaded.perks[0].delta),
            Is.EqualTo((cape.uniqueId, ItemRarity.Epic, true, true, perk.type, perk.delta))
        );
        Assert.That((loaded.color0, loaded.color1, loaded.color2, loaded.decalId), Is.EqualTo((52, 2, 3, 7)));
        Assert.That((Bag.capeHidden, Bag.GetAdditionalInventoryCapacity(), Bag.GetAmount(ItemId.SmallPotion)), Is.EqualTo((true, 35, 0)));
    }

    [Test]
    public void ADamagedRecordIsMendedOnLoading()
    {
        ItemPerkSaveData[] perks =
        [
            null!,
            new() { type = 77 },
            new() { delta = float.NaN },
            new() { type = (int)ItemPerkType.ExtraHealth, delta = 1e9f },
        ];
        Bag.LoadSaveGame(
            new()
            {
                nextUniqueItemId = 2,
                additionalInventoryCapacity = -5,
                items =
                [
                    null!,
                    new() { id = 9999 },
                    new()
                    {
                        id = (int)ItemId.SmallPotion,
                        amount = -4,
                        equiped = true,
                    },
                    new()
                    {
                        id = (int)ItemId.Tier1Shield,
                        uniqueId = 40,
                        equiped = true,
                        amount = 9,
                        rarity = 12,
                        color0 = 53,
                        color1 = -1,
                        decalId = -3,
                        perks = perks,
                    },
                    new() { id = (int)ItemId.Tier1Axe, uniqueId = 40 },
                ],
            }
        );
        var (shield, potions) = (Bag.GetEquipedRightHandedItem()!, Bag.GetItem(ItemId.SmallPotion)!);
        Assert.That((potions.amount.GetValue(), potions.equiped, Bag.boughtInventoryCapacity), Is.EqualTo((0, false, 0)));
        Assert.That(
            (shield.amount.GetValue(), shield.rarity, shield.color0, shield.color1, shield.decalId, Bag.GetHealthFromPerks()),
            Is.EqualTo((1, ItemRarity.Mythic, 0, 0, 0, 100))
        );
        Assert.That((shield.uniqueId, Bag.GetItem(ItemId.Tier1Axe)!.uniqueId, Give(ItemId.Tier1Bow).uniqueId), Is.EqualTo((40L, 41L, 42L)));
    }

    [Test]
    public void WeightAddsUpWithoutDriftAndTheLimitGrowsWithCarrying()
    {
        Bag.Discard(Bag.items.ToList());
        foreach (var template in Bag.itemTemplates.Where(template => template.weight == .1f).Take(50))
            Give(template.id);
        SetSkill(SkillType.Carrying, 3);
        Bag.rewardedInventoryCapacity = 7;
        Assert.That((Bag.GetInventoryWeight(), Bag.GetInventoryWeightLimit()), Is.EqualTo((5f, 132f)));
    }

    [TestCase(32, ItemRarity.Common, 1, 160, 8)]
    [TestCase(32, ItemRarity.Epic, 2, 266, 17)]
    [TestCase(100, ItemRarity.Common, 6, 375, 50)]
    [TestCase(100, ItemRarity.Common, 2, 475, 31, TestName = "Single precision makes 30 coins 31")]
    public void TradingSkillNarrowsTheGapBetweenBuyingAndSelling(int price, ItemRarity rarity, int trading, int buy, int sell)
    {
        SetSkill(SkillType.Trading, trading);
        var item = new Item { price = price, rarity = rarity };
        Assert.That((Bag.GetBuyPrice(item), Bag.GetSellPrice(item)), Is.EqualTo((buy, sell)));
    }

    [Test]
    public void SectionsKeepTheirOrderAndHideOnlyGear()
    {
        Give(ItemId.Tier1Ring).fav = Give(ItemId.Tier1WeaponIngredient0).fav = true;
        var (weak, strong) = (Give(ItemId.Tier1HeavyHelmet), Give(ItemId.Tier2RobeHelmet));
        Wear(ItemId.Tier1HeavyChest);

        Assert.That(
            Bag.GetItemSections(ItemCategory.Armor, false, false).Select(section => section.title),
            Is.EqualTo(["Chestpieces", "Helmets", "Rings"])
        );
        Assert.That(Bag.GetItemSections(ItemCategory.Armor, true, true).Single().items, Is.EqualTo([strong, weak]));
        Assert.That(Bag.GetItemSections(ItemCategory.Craft, true, true).Exists(section => section.items.Exists(item => item.fav)));

        foreach (var template in Bag.itemTemplates)
            Give(template.id);
        var listed = Enum.GetValues<ItemCategory>()
            .SelectMany(category => Bag.GetItemSections(category, false, false))
            .SelectMany(section => section.items);
        Assert.That(listed.Count(), Is.EqualTo(Bag.items.Count), "every item stands in exactly one section");
    }
}
