namespace Vornhollow.Game.Tests;

public class RandomItemTests : BagFixture
{
    private int Level
    {
        set => Hub.progressController.level = new SafeInt(value);
    }

    [TestCase(ItemId.Tier3Axe, 5, 3325)]
    [TestCase(ItemId.Tier3Axe, 20, 3400)]
    [TestCase(ItemId.Tier12Axe, 1, 0)]
    [TestCase(ItemId.Tier1Bow, 1, 17800)]
    [TestCase(ItemId.Tier1OneHandedSword, 1, 17800)]
    public void HighTiersAreRareAndFadeAboveThePlayersLevel(ItemId id, int level, int weight)
    {
        Level = level;
        Assert.That(Bag.GetQualityMultiplier(Template(id)), Is.EqualTo(weight));
    }

    [Test]
    public void EveryIngredientOfAPotionOrMealIsFoundInExactlyOneKindOfPlace()
    {
        List<ItemId>[] places =
        [
            InventoryController.GetAllNaturalResourceItemIds(),
            InventoryController.GetAllMiningResourceItemIds(),
            InventoryController.GetAllHuntingResourceItemIds(),
            InventoryController.GetAllTreeResourceItemIds(),
            [.. Bag.itemTemplates.Where(template => template.naturalLocation == NaturalLocation.Water).Select(template => template.id)],
        ];
        Assert.That(places.Select(ids => ids.Count), Is.EqualTo([28, 62, 53, 13, 18]));
        Assert.That(
            places.SelectMany(ids => ids),
            Is.Unique.And.SupersetOf(
                Bag.itemTemplates.Where(template => template.itemType is ItemType.PotionIngredient or ItemType.FoodIngredient)
                    .Select(template => template.id)
            )
        );
        Assert.That(Enumerable.Range(0, 20).Select(_ => Bag.GetRandomWaterResourceTemplate().id).Distinct(), Is.SubsetOf(places[^1]));
    }

    [Test]
    public void ArmorRewardsAreRealArmorThatThePlayerHasTheLevelFor()
    {
        Level = 15;
        var drawn = Enumerable.Range(0, 200).Select(_ => Bag.GetRandomEquipmentRewardTemplate(ItemCategory.Armor)!).ToList();
        Assert.That(drawn.Select(template => template.quality).Distinct(), Is.EquivalentTo([ItemQuality.Tier1, ItemQuality.Tier2]));
        Assert.That(drawn.Select(template => template.armorType), Has.None.EqualTo(ArmorType.None));
        Assert.That(Bag.GetRandomEquipmentRewardTemplate(ItemCategory.Craft), Is.Null);
    }

    [Test]
    public void QuestItemsDependOnlyOnTheirSeed()
    {
        List<Item> Draw() => [.. Enumerable.Range(0, 20).Select(Bag.getRandomQuestItem)];
        var first = Draw();
        Assert.That(Draw(), Is.EqualTo(first));
        Assert.That(first.All(template => template.stackable) && first.Distinct().Count() > 10);
    }

    [TestCase(TraderType.Weapons, 1, 12)]
    [TestCase(TraderType.General, 77, 400)]
    [TestCase(TraderType.Settlement, 123456, 30)]
    [TestCase(TraderType.Armor, 5, 0)]
    public void TheStockIsThatOfADrumWithOneLotForEachPointOfWeight(TraderType trader, int seed, int count)
    {
        var types = InventoryController.GetItemTypesForTrader(trader);
        var drum = Bag
            .itemTemplates.Where(template => types.Contains(template.itemType))
            .SelectMany(template => Enumerable.Repeat(template, Bag.GetQualityMultiplier(template)))
            .ToList();
        var random = new MTRandom(seed);
        var expected = Enumerable
            .Range(0, int.MaxValue)
            .Select(_ => random.Next(drum.Count))
            .Distinct()
            .Take(2 * count)
            .Select(lot => drum[lot])
            .Distinct()
            .Take(count)
            .ToList();

        Assert.That(Bag.GetRandomTraderItemTemplates(trader, seed, count), Is.EqualTo(expected));
    }
}
