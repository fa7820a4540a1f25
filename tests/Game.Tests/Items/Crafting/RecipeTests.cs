namespace Vornhollow.Game.Tests;

public class RecipeTests : GameFixture
{
    private static readonly PoiType[] stations =
    [
        PoiType.WeaponCastle,
        PoiType.ArmorWorkshop,
        PoiType.TinkeringLab,
        PoiType.PotionTent,
        PoiType.CookingCampfire,
    ];

    private CraftController Crafting => Hub.craftController;
    private InventoryController Bag => Hub.inventoryController;
    private IEnumerable<CraftTemplate> Recipes => stations.SelectMany(Crafting.GetRecipes);

    [SetUp]
    public void Begin() => Bag.items.Clear();

    [Test]
    public void EachStationHasItsRecipesWithTheLastTierBehind()
    {
        foreach (var station in stations)
        {
            var recipes = Crafting.GetRecipes(station);
            Assert.That(recipes.Select(recipe => recipe.craftableItemId), Is.EquivalentTo(MadeAt(station).Select(item => item.id)));
            Assert.That(recipes.Select(recipe => recipe.id), Is.EqualTo(Enumerable.Range(0, recipes.Count)));
            Assert.That(recipes.Select(recipe => recipe.buildingUnlockLevel == 12), Is.Ordered);
        }
    }

    [TestCase(ItemId.Tier2OneHandedSword, ExpectedResult = "2: 4 of 1604, 4 of 1704")]
    [TestCase(ItemId.Tier7Bow, ExpectedResult = "7: 14 of 1603, 14 of 1703")]
    [TestCase(ItemId.Tier3MediumHelmet, ExpectedResult = "3: 3 of 3201, 3 of 3301")]
    [TestCase(ItemId.Tier12RobeCape, ExpectedResult = "12: 12 of 3411, 12 of 3511")]
    [TestCase(ItemId.Tier12Shield, ExpectedResult = "12: 12 of 3011, 12 of 3111")]
    [TestCase(ItemId.Tier2Ring, ExpectedResult = "2: 2 of 7100, 2 of 7102")]
    [TestCase(ItemId.Tier12Necklace, ExpectedResult = "12: 12 of 7100, 12 of 7112")]
    [TestCase(ItemId.Torches, ExpectedResult = "1: 1 of 7150, 1 of 7151")]
    [TestCase(ItemId.LockPick, ExpectedResult = "1: 1 of 7150, 1 of 7151")]
    [TestCase(ItemId.GuildPortal, ExpectedResult = "1: 9 of 7020, 1 of 7021")]
    [TestCase(ItemId.ExtraLargeEmptyPotion, ExpectedResult = "4: 7 of 7000, 1 of 7001")]
    [TestCase(ItemId.LargePotion, ExpectedResult = "3: 1 of 302, 1 of 202")]
    [TestCase(ItemId.CurePotion, ExpectedResult = "1: 1 of 304, 1 of 204")]
    [TestCase(ItemId.LargeXpPotion, ExpectedResult = "3: 1 of 315, 1 of 202")]
    [TestCase(ItemId.ExtraLargeSeaFood, ExpectedResult = "4: 1 of 608, 1 of 708")]
    public string LevelAndIngredients(ItemId made)
    {
        var r = RecipeOf(made);
        return $"{r.buildingUnlockLevel}: {r.ingredientAmount0} of {(int)r.ingredientId0}, {r.ingredientAmount1} of {(int)r.ingredientId1}";
    }

    [TestCase(1604, 4, 1704, 4, ExpectedResult = 2)]
    [TestCase(1604, 5, 1604, 5, ExpectedResult = 1, TestName = "The same item twice is needed twice")]
    [TestCase(1604, 2, -1, 0, ExpectedResult = 6)]
    [TestCase(1604, 2, 1704, 0, ExpectedResult = 0)]
    [TestCase(1604, 2, 1705, 1, ExpectedResult = 0)]
    public int HowOftenFrom13And8(int first, int ofFirst, int second, int ofSecond)
    {
        Bag.Add((ItemId)1604, 13);
        Bag.Add((ItemId)1704, 8);
        var recipe = new CraftTemplate
        {
            ingredientId0 = (ItemId)first,
            ingredientAmount0 = ofFirst,
            ingredientId1 = (ItemId)second,
            ingredientAmount1 = ofSecond,
        };
        return recipe.GetCraftableAmount(Bag);
    }

    [Test]
    public void EveryRecipeTakesItsIngredientsAndNeedsItsLevel()
    {
        foreach (var recipe in Recipes)
        {
            Bag.items.Clear();
            Bag.Add(recipe.ingredientId0, recipe.ingredientAmount0);
            Bag.Add(recipe.ingredientId1, recipe.ingredientAmount1);
            Assert.That(Crafting.TryCraftItem(recipe, recipe.buildingUnlockLevel - 1), Is.Null);
            var made = Crafting.TryCraftItem(recipe, recipe.buildingUnlockLevel)!;
            Assert.That((made.id, made.crafted), Is.EqualTo((recipe.craftableItemId, !made.stackable)));
            Assert.That(Crafting.TryCraftItem(recipe, 12), Is.Null);
            Assert.That(Bag.items.Sum(item => item.amount.GetValue()), Is.EqualTo(1), $"{made.id}");
        }
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.ItemsCrafted), Is.EqualTo(Recipes.Count()));
    }

    [Test]
    public void WhateverIsAskedForCanBeHad()
    {
        Hub.progressController.level = new SafeInt(120);
        List<ItemId> pools =
        [
            .. InventoryController.GetAllMiningResourceItemIds(),
            .. InventoryController.GetAllHuntingResourceItemIds(),
            .. InventoryController.GetAllNaturalResourceItemIds(),
            .. InventoryController.GetAllTreeResourceItemIds(),
            .. Bag.itemTemplates.Where(item => item.naturalLocation == NaturalLocation.Water).Select(item => item.id),
        ];
        var findable = Bag.itemTemplates.Where(item => Bag.GetQualityMultiplier(item) > 0).ToList();
        var gathered = findable.Select(item => item.id).Where(pools.Contains).ToHashSet();
        var lootOrTraded = findable.Where(item => item.isRandomReward).Select(item => item.id);
        var ingredients = Recipes.SelectMany(recipe => new[] { recipe.ingredientId0, recipe.ingredientId1 }).Distinct().ToList();
        var enhancing =
            from gear in Bag.itemTemplates.Where(InventoryController.CanItemBeEquiped)
            from rarity in Enum.GetValues<ItemRarity>()[1..]
            select Materials.GetEnhanceIngredient(gear, rarity);
        var story = Hub.questController.mainQuestTemplates.Where(step => step.targetTemplateType == QuestItemType.FindItem);

        Assert.That(
            ingredients.Concat(enhancing).Concat(story.Select(step => step.targetItem)).Except(gathered).Except(lootOrTraded),
            Is.Empty
        );
        Assert.That(
            ingredients.Except(gathered),
            Is.EquivalentTo((ItemId[])[ItemId.Tier7HeavyArmorIngredient0, ItemId.GuildPortalIngredient0, ItemId.GuildPortalIngredient1]),
            "only these cannot be gathered"
        );
        Assert.That(Enumerable.Range(0, 300).Select(_ => Bag.GetRandomWaterResourceTemplate().id), Does.Contain(ItemId.Shell));
    }

    [TestCase(1600, new[] { 1604, 1601, 1605, 1602, 1606, 1603, 1607, 1608, 1609, 1610, 1611 })]
    [TestCase(3006, new[] { 3003, 3007, 3008, 3009, 3010, 3011 })]
    [TestCase(7110, new[] { 7111, 7112 })]
    [TestCase(7100, new int[0])]
    public void RefiningClimbsTheTiers(int first, int[] following)
    {
        List<int> climbed = [];
        for (var next = Materials.GetNextTier(ItemCatalogue.Find((ItemId)first)!); next != null; next = Materials.GetNextTier(next))
            climbed.Add((int)next.id);
        Assert.That(climbed, Is.EqualTo(following));
    }

    [TestCase(ItemId.Tier5OneHandedSword, ItemRarity.Epic, new[] { 1602, 1702, 3702 })]
    [TestCase(ItemId.Tier2Ring, ItemRarity.Rare, new[] { 7100, 7102, 3800 })]
    [TestCase(ItemId.Tier2Shield, ItemRarity.Common, new[] { 3004, 3104 })]
    public void APieceFallsApartIntoAtLeastOneOfItsMaterials(ItemId id, ItemRarity rarity, int[] possible)
    {
        HashSet<int> seen = [];
        for (int i = 0; i < 60; i++)
        {
            var piece = Bag.Add(id, 1)!;
            piece.rarity = rarity;
            var entries = Crafting.Deconstruct([piece, piece]).bundleEntries;
            Assert.That(entries.Select(entry => entry.objectAmount), Is.Not.Empty.And.All.EqualTo(1));
            seen.UnionWith(entries.Select(entry => entry.objectId));
        }
        Assert.That(seen, Is.EquivalentTo(possible));
        Assert.That(Bag.items, Is.Empty);
    }

    [Test]
    public void TheTwoSkillsBringMore()
    {
        var skills = Hub.skillController;
        skills.GetSkill(SkillType.Refining)!.level = skills.GetSkill(SkillType.Deconstructing)!.level = new SafeInt(9);
        int extras = skills.GetAdditionalItemsFromRefining(out _, onlyForCalculation: true);
        Assert.That(extras, Is.Positive);
        Assert.That(Crafting.Refine(Bag.Add(ItemId.Tier1WeaponIngredient0, 40)!), Is.InRange(10 * (1 + extras), 10 * (2 + extras)));

        var pieces = Enumerable.Range(0, 50).Select(_ => Bag.Add(ItemId.Tier1Bow, 1)!).ToList();
        Assert.That(Crafting.Deconstruct(pieces).bundleEntries.Sum(entry => entry.objectAmount), Is.GreaterThan(2 * 50));
    }

    [TestCase(9, 4, true, TestName = "Enhancing needs the station's level")]
    [TestCase(8, 5, true, TestName = "Enhancing needs the ingredients")]
    [TestCase(9, 5, false, TestName = "Enhancing needs the piece")]
    public void NoEnhancing(int held, int level, bool isInBag)
    {
        var bow = Bag.Add(ItemId.Tier1Bow, 1)!;
        Bag.Add(ItemId.MythicWeaponEnhanceIngredient, held);
        if (!isInBag)
            Bag.Subtract(bow, 1);
        Assert.That(Crafting.TryEnhance(bow, ItemRarity.Mythic, level), Is.False);
        Assert.That((bow.rarity, Bag.GetAmount(ItemId.MythicWeaponEnhanceIngredient)), Is.EqualTo((ItemRarity.Common, held)));
    }

    /// <summary>What has no materials gets no recipe, and nothing else would tell.</summary>
    private IEnumerable<Item> MadeAt(PoiType station) =>
        station switch
        {
            PoiType.WeaponCastle => Bag.GetItemTemplates(ItemCategory.Weapons),
            PoiType.ArmorWorkshop => Bag.itemTemplates.Where(item => item.armorType != ArmorType.None && item.id != ItemId.SimpleCloths),
            PoiType.TinkeringLab => Bag.GetTinkerItemTemplates(),
            PoiType.PotionTent => Bag.itemTemplates.Where(item => item.itemType == ItemType.Potion),
            _ => Bag.itemTemplates.Where(item => item.itemType == ItemType.Food),
        };

    private CraftTemplate RecipeOf(ItemId made) => Recipes.Single(recipe => recipe.craftableItemId == made);
}
