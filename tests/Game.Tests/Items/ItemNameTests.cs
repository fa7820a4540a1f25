using System.Text.RegularExpressions;

namespace Vornhollow.Game.Tests;

public class ItemNameTests
{
    [TearDown]
    public void SpeakEnglishAgain() => Texts.Use(Language.English);

    // "id=name", and "id+=name" for the plural.
    [TestCase(
        "en",
        "Tier3HeavyBoots=Choice Heavy Boots|Tier3Shield=Choice Shield|CureEmptyPotion=Empty Cure Bottle|MythicArmorEnhanceIngredient=Mythic Talisman|Torches+=Torches|SimpleCloths=Simple Clothes"
    )]
    [TestCase(
        "de",
        "Tier2MediumChest=Feines mittelschweres Bruststück|Tier2RobeArmorIngredient0+=Feiner Stoff|Tier2WeaponIngredient0+=Feines Erz|Tier2Axe=Feine Axt|SmallPotion=Kleiner Heiltrank|SmallEmptyPotion=Leere kleine Flasche"
    )]
    [TestCase(
        "nl",
        "Tier1HeavyChest=Doorsnee zwaar borststuk|Tier7HeavyHelmet=Excellente zware helm|LargePotion=Groot gezondheids\u00ADdrankje|LargeEmptyPotion=Leeg groot flesje|CurePotion=Zuiverings\u00ADdrankje"
    )]
    [TestCase(
        "sv",
        "Tier1Axe=Enkel yxa|Tier1RobeBelt=Enkelt lätt bälte|Tier1HeavyBoots=Enkla tunga stövlar|SmallPotion+=Små hälso\u00ADbrygder|SmallXpPotion=Liten erfarenhets\u00ADbrygd|CureEmptyPotion=Tom renings\u00ADflaska"
    )]
    [TestCase(
        "fr",
        "Tier5TwoHandedSword=Épée supérieure à deux mains|Tier1RobeBoots=Bottes légères simples|MediumXpPotion=Potion moyenne d'expérience|SmallEmptyPotion+=Petites fioles vides"
    )]
    [TestCase(
        "es",
        "Tier1HeavyBoots=Botas pesadas sencillas|SmallManaPotion=Poción pequeña de maná|CureEmptyPotion+=Frascos de purificación vacíos"
    )]
    [TestCase("it", "Tier7Axe+=Asce eroiche|Tier7MediumGloves=Guanti medi eroici|SmallXpPotion=Pozione piccola d'esperienza")]
    [TestCase("pt-BR", "Tier6HeavyGloves=Luvas pesadas notáveis|SmallEmptyPotion=Frasco pequeno vazio")]
    [TestCase(
        "pl",
        "Tier3MediumCape=Porządna średnia peleryna|Tier3MediumBoots=Porządne średnie buty|SmallXpPotion=Mała mikstura doświadczenia"
    )]
    [TestCase(
        "ru",
        "Tier1Axe=Простой топор|Tier1RobePants=Простые лёгкие штаны|Tier1WeaponIngredient0+=Простая руда|Tier1Ring=Простое кольцо|Tier3Ring=Отличное кольцо|MediumXpPotion=Среднее зелье опыта|ExtraLargeManaPotion=Очень большое зелье маны|CureEmptyPotion=Пустой флакон очищения"
    )]
    [TestCase("tr", "SmallAccuracyPotion=Küçük isabet iksiri|CureEmptyPotion=Boş arınma şişesi|CureEmptyPotion+=Boş arınma şişeleri")]
    [TestCase("ar", "Tier3Staff=عصا مختارة لليدين|Tier11Axe=فأس بلا عيوب|SmallPotion=جرعة الصحة الصغيرة")]
    [TestCase(
        "ja",
        "Tier5Bow=傑出した弓|Tier2HeavyHelmet=上質な重装ヘルム|Tier1Bow=並の弓|SmallDamagePotion=力のポーション（小）|CureEmptyPotion=治癒ポーション用の空の瓶"
    )]
    [TestCase("ko", "SmallDamagePotion=작은 힘의 물약|CureEmptyPotion=정화 물약용 빈 병|LargeEmptyPotion=큰 빈 병")]
    public void WordsAgreeAndStandInTheOrderOfTheLanguage(string language, string names)
    {
        Texts.Use(Language.Find(language));
        var composed = names
            .Split('|')
            .Select(entry => entry.Split('=')[0])
            .Select(id => $"{id}={ItemCatalogue.Find(Enum.Parse<ItemId>(id.TrimEnd('+')))!.GetDisplayName(plural: id.EndsWith('+'))}");
        Assert.That(composed, Is.EqualTo(names.Split('|')));
    }

    [Test]
    public void EveryItemHasANameOfItsOwnInEveryLanguage()
    {
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            var names = ItemCatalogue.Templates.Select(template => template.name).ToList();
            Assert.That(names.CountBy(name => name).Where(name => name.Value > 1), Is.Empty, language.Name);
            Assert.That(
                names
                    .Concat(ItemCatalogue.Templates.Select(template => template.pluralName))
                    .Where(name => Regex.IsMatch(name, @"^$|^\s|\s$|\s\s|/")),
                Is.Empty,
                language.Name
            );
            Assert.That(Texts.Get("Inventory/Damage"), Is.EqualTo(Texts.Get("General/Damage")), language.Name);
        }
    }

    [Test]
    public void NoNameIsCutInsideAWordOnARewardsTile()
    {
        using var game = new TestGame();
        var rewards = RewardsVC.Present(game.gameController, Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, 1)), "");
        game.Play(.5);
        var label = game.Shown<RewardCell>(rewards).Single().nameText;
        var cut = new List<string>();
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            var creatures = game.gameController.enemyController.enemyConfigs.Select(creature => creature.name);
            foreach (string name in ItemCatalogue.Templates.Select(template => template.name).Concat(creatures))
            {
                label.Text = name;
                if (label.Written.HasCutWords)
                    cut.Add($"{language.Code} {name}");
            }
        }
        Assert.That(string.Join(", ", cut), Is.Empty);
    }

    [Test]
    public void SeveralOfAThingStandInThePluralOnARewardsTileAndFitIt()
    {
        using var game = new TestGame();
        var rewards = RewardsVC.Present(
            game.gameController,
            Bundle.Of(BundleEntry.Of(ObjectType.ITEM, (int)ItemId.BuildingResourceWoodenPlanks, 2)),
            ""
        );
        game.Play(.5);
        var cell = game.Shown<RewardCell>(rewards).Single();
        Assert.That(cell.nameText.Text, Is.EqualTo("Wooden Planks"));
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            foreach (var item in ItemCatalogue.Templates.Where(template => template.stackable))
            {
                cell.Setup(new ItemReward(item, 2));
                Assert.That(cell.nameText.Written.HasCutWords, Is.False, $"{language.Code} {cell.nameText.Text}");
            }
        }
    }

    [Test]
    public void NoWordIsMissedByTheTablesOfItsLanguage()
    {
        string[] ofGear = ["ItemQuality", "ItemRarity", "ArmorCategory"],
            all = [.. ofGear, "CraftPotionSize", "CraftPotionTypeEmpty"];
        string[] effects = [.. "Health Cure Mana Accuracy Xp Damage Companion".Split(' ').Select(effect => "CraftPotionType" + effect)];
        Assert.That(
            Missed("nl", ofGear, DutchGrammar.Adjectives.ContainsKey),
            Is.EqualTo(["doorsnee", "prima", "eersteklas"]),
            "which are never inflected"
        );
        Assert.That(
            Missed("sv", all, SwedishGrammar.Adjectives.ContainsKey),
            Is.EqualTo(["prima", "lysande"]),
            "which are never inflected"
        );
        Assert.That(Missed("ru", all, RussianGrammar.Adjectives.ContainsKey), Is.Empty);
        Assert.That(Missed("ru", effects, RussianGrammar.Genitives.ContainsKey), Is.EqualTo(["опыта"]), "which is a genitive already");
        Assert.That(Missed("pl", all, word => word[^1] is 'y' or 'i'), Is.Empty);
        Assert.That(
            Missed("pl", effects, PolishGrammar.Genitives.ContainsKey),
            Is.EqualTo(["doświadczenia"]),
            "which is a genitive already"
        );
        foreach (string portuguese in new[] { "pt", "pt-BR" })
            Assert.That(
                Missed(portuguese, all, word => word[^1] is 'o' or 'e' || PortugueseGrammar.IrregularPlurals.ContainsKey(word)),
                Is.Empty
            );
    }

    /// <summary>Else a legendary piece would be called "epic", and a rare one "common".</summary>
    [Test]
    public void TierAndRarityHaveWordsOfTheirOwn()
    {
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            var rarities = Enumerable.Range(0, 5).Select(rarity => Texts.Get($"Items/ItemRarity{rarity}"));
            var tiers = Enumerable.Range(0, 12).Select(tier => Texts.Get($"Items/ItemQuality{tier}"));
            Assert.That(rarities.Intersect(tiers), Is.Empty, language.Name);
        }
    }

    [TestCase("en", "Plain Axe", "Rare", "Plain Axe (Rare)")]
    [TestCase("ru", "Простой топор", "редкий", "Простой топор (редкий)")]
    [TestCase("ru", "Ведьма непогоды", "легендарный", "Ведьма непогоды (легендарная)")]
    [TestCase("ru", "Лягушка-гладиатор", "обычный", "Лягушка-гладиатор (обычная)")]
    [TestCase("ru", "Сердитое дерево", "эпический", "Сердитое дерево (эпическое)")]
    [TestCase("ru", "Простые перчатки", "редкий", "Простые перчатки (редкие)")]
    [TestCase("ru", "Владыка бурь", "эпический", "Владыка бурь (эпический)")]
    [TestCase("pl", "Głodna skrzynia", "Rzadki", "Głodna skrzynia (rzadka)")]
    [TestCase("pl", "Władca burz", "Rzadki", "Władca burz (rzadki)")]
    [TestCase("es", "Flor colmilluda", "raro", "Flor colmilluda (rara)")]
    [TestCase("fr", "Plante croqueuse", "commun", "Plante croqueuse (commune)")]
    [TestCase("it", "Vestiti semplici", "raro", "Vestiti semplici (rari)")]
    [TestCase("pt", "Árvore Rabugenta", "épico", "Árvore Rabugenta (épica)")]
    [TestCase("sv", "Åttaarmat skelett", "vanlig", "Åttaarmat skelett (vanligt)")]
    [TestCase("ar", "النجمة الساقطة", "نادر", "النجمة الساقطة (نادرة)")]
    public void ARarityAgreesWithTheNameBeforeIt(string language, string name, string rarity, string both)
    {
        Texts.Use(Language.Find(language));
        Assert.That(ItemNames.GetNameWithRarity(name, rarity), Is.EqualTo(both));
    }

    /// <summary>In Russian and Polish the word for the tier stands first and shows the gender; each ends in its own way.</summary>
    [TestCase("ru", ItemType.Axe, "редкий")]
    [TestCase("ru", ItemType.Mace, "редкая")]
    [TestCase("ru", ItemType.Spear, "редкое")]
    [TestCase("ru", ItemType.Boots, "редкие")]
    [TestCase("pl", ItemType.Axe, "rzadki")]
    [TestCase("pl", ItemType.Mace, "rzadka")]
    [TestCase("pl", ItemType.Boots, "rzadkie")]
    [TestCase("es", ItemType.Sword, "rara")]
    [TestCase("it", ItemType.Boots, "rari")]
    [TestCase("pt-BR", ItemType.Gloves, "raras")]
    [TestCase("sv", ItemType.Boots, "sällsynta")]
    [TestCase("ar", ItemType.Axe, "نادرة")]
    public void ARarityAgreesWithAPieceOfAnyTier(string language, ItemType kind, string rarity)
    {
        Texts.Use(Language.Find(language));
        var names = ItemCatalogue
            .Templates.Where(item => item.itemType == kind)
            .Select(item => ItemNames.GetNameWithRarity(item.name, Texts.Get("Items/ItemRarityShort1")));
        Assert.That(names, Is.Not.Empty.And.All.EndsWith($"({rarity})"));
    }

    [TestCase("en", "12 physical, 10 piercing, 8 magic armor", "fire damage")]
    [TestCase("de", "Rüstung: 12 (physisch), 10 (Stich), 8 (Magie)", "Schaden (Feuer)")]
    public void NumbersOfArmorAndDamageAreWordedByLanguage(string language, string armor, string damage)
    {
        Texts.Use(Language.Find(language));
        Assert.That(
            Regex.Replace(new Item { armorType = ArmorType.Heavy, power = 12 }.GetArmorDescription(), "<.*?>", ""),
            Is.EqualTo(armor)
        );
        Assert.That(Item.FormatCombatStat(Texts.Get("Inventory/DamageTypeFire"), Texts.Get("Inventory/Damage")), Is.EqualTo(damage));
    }

    /// <summary>The words that a table does not know, of the terms with these names and any number or class behind them.</summary>
    private static List<string> Missed(string language, string[] terms, Predicate<string> isKnown)
    {
        Texts.Use(Language.Find(language));
        string[] endings = ["", "Heavy", "Medium", "Light", .. Enumerable.Range(0, 12).Select(number => $"{number}")];
        var words = terms
            .SelectMany(term => endings.Select(ending => $"Items/{term}{ending}"))
            .Where(Texts.Has)
            .Select(key => Texts.Get(key).ToLowerInvariant())
            .ToList();
        Assert.That(words, Has.Count.AtLeast(terms.Length));
        return words.FindAll(word => !isKnown(word));
    }
}
