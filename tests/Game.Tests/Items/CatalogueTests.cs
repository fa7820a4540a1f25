using System.Text.RegularExpressions;
using Vornhollow.Figures;

namespace Vornhollow.Game.Tests;

public class CatalogueTests
{
    private static Item Template(ItemId id) => ItemCatalogue.Find(id)!;

    [Test]
    public void EveryIdHasATemplateAndAModelInAscendingOrder()
    {
        int[] ids = [.. ItemCatalogue.Templates.Select(template => (int)template.id)];
        Assert.That(ids, Has.Length.AtLeast(803).And.Ordered, "saves hold them, so none may go");
        Assert.That(ids.Where(id => Goods.Find(id) == null), Is.Empty);
        Assert.That(ItemCatalogue.Templates.Where(template => template.price < 1 || template.weight <= 0), Is.Empty);
    }

    [Test]
    public void TierTypeAndClassAreThoseThatTheIdIsNamedFor()
    {
        var tiered = ItemCatalogue
            .Templates.Select(template => (template, Name: Regex.Match($"{template.id}", @"^Tier(\d+)(Heavy|Medium|Robe)?(\w+)$")))
            .Where(pair => pair.Name.Success)
            .ToList();
        Assert.That(tiered, Has.Count.EqualTo(12 * (15 + 27 + 3 + 9)));
        foreach (var (template, name) in tiered)
        {
            string kind = name.Groups[3]
                .Value.Replace("OneHanded", "")
                .Replace("TwoHanded", "Long")
                .Replace("Jewel", "Tinkering")
                .TrimEnd('0', '1');
            string armorClass =
                kind == "Shield" ? kind
                : kind == "ArmorIngredient" || !name.Groups[2].Success ? "None"
                : name.Groups[2].Value.Replace("Robe", "Light");
            Assert.That(
                $"{(int)template.quality} {template.armorType} {template.itemType}",
                Is.EqualTo($"{name.Groups[1]} {armorClass} {kind}").IgnoreCase,
                name.Value
            );
        }
    }

    [TestCase(ItemId.Tier2OneHandedSword, 128, 3, 24)]
    [TestCase(ItemId.Tier12Hammer, 6912, 7, 216)]
    [TestCase(ItemId.Tier1MediumPants, 44, 4, 12, TestName = "A weight of 4.5 is 4")]
    [TestCase(ItemId.Tier1MediumChest, 60, 8, 15, TestName = "A weight of 7.5 is 8")]
    [TestCase(ItemId.Tier2HeavyBoots, 176, 8, 23)]
    [TestCase(ItemId.Tier2RobeCape, 240, 2, 3)]
    [TestCase(ItemId.Tier1Shield, 56, 5, 20)]
    [TestCase(ItemId.Tier3Ring, 180, 1, 3)]
    [TestCase(ItemId.Tier3Necklace, 252, 1, 6)]
    [TestCase(ItemId.MediumPotion, 320, .2f, 160)]
    [TestCase(ItemId.MediumManaPotion, 320, .2f, 320)]
    [TestCase(ItemId.LargeManaFood, 360, .2f, 240)]
    [TestCase(ItemId.SimpleCloths, 10, 1, 2, TestName = "Simple clothes keep their own numbers")]
    public void NumbersFollowFromKindAndTier(ItemId id, int price, float weight, int power) =>
        Assert.That((Template(id).price, Template(id).weight, Template(id).power), Is.EqualTo((price, weight, power)));

    [TestCase(5, 5), TestCase(15, 17), TestCase(25, 27), TestCase(35, 39), TestCase(45, 49)]
    public void CraftingAddsATenthWithHalvesToEven(int power, int expected) =>
        Assert.That(
            new[]
            {
                new Item { power = power, crafted = true }.GetTotalItemPower(),
                new Item { power = power }.GetTotalItemPower(forceCrafted: true),
            },
            Is.All.EqualTo(expected)
        );

    [TestCase(ArmorType.Light, 10, "6 8 10")]
    [TestCase(ArmorType.Medium, 10, "8 10 6")]
    [TestCase(ArmorType.Shield, 10, "10 10 6")]
    [TestCase(ArmorType.None, 10, "6 6 10")]
    [TestCase(ArmorType.Heavy, 30, "30 26 20")]
    [TestCase(ArmorType.Heavy, 50, "50 42 32")]
    public void ArmorCountsFullyOnlyAgainstWhatItIsMadeFor(ArmorType armorType, int power, string expected) =>
        Assert.That(
            string.Join(' ', Enum.GetValues<AttackType>().Select(new Item { armorType = armorType, power = power }.GetTotalArmorPower)),
            Is.EqualTo(expected)
        );

    [TestCase(ItemId.ExtraLargeAccuracyPotion, SpecialBonusItemType.Accuracy, 3600)]
    [TestCase(ItemId.SmallXpPotion, SpecialBonusItemType.Xp, 600)]
    [TestCase(ItemId.MediumDamagePotion, SpecialBonusItemType.Damage, 1200)]
    [TestCase(ItemId.LargeCompanionPotion, SpecialBonusItemType.Companion, 2400)]
    [TestCase(ItemId.Torches, SpecialBonusItemType.InteractionRange, 900)]
    public void BonusesLastByTheirSize(ItemId id, SpecialBonusItemType type, int seconds) =>
        Assert.That(
            (Item.GetSpecialBonusItemType(Template(id)), Item.GetSpecialBonusItemDuration(Template(id))),
            Is.EqualTo((type, seconds))
        );
}
