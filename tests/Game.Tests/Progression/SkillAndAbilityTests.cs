namespace Vornhollow.Game.Tests;

public class SkillAndAbilityTests : GameFixture
{
    private SkillController Skills => Hub.skillController;
    private AbilityController Abilities => Hub.abilityController;

    [TestCase(SkillType.Strength, 12, 43)]
    [TestCase(SkillType.Shield, 12, 26)]
    [TestCase(SkillType.Luck, 9, 27)]
    [TestCase(SkillType.Tinkering, 4, 18)]
    public void ASkillStopsAtItsTopAndAResetGivesEveryPointBack(SkillType type, int top, int price)
    {
        Skills.AddSkillPoints(100);
        for (int i = 0; i < 20; i++)
            Skills.LevelUpSkill(type);
        Assert.That((Skills.GetSkillLevel(type), Skills.skillPointsRemaining.GetValue()), Is.EqualTo((top, 100 - price)));

        Skills.ResetAndRefundSkillPoints();
        Assert.That((Skills.GetSkillLevel(type), Skills.skillPointsRemaining.GetValue()), Is.EqualTo((1, 100)));
    }

    [Test]
    public void WhatHasNoChanceLeavesTheDiceAlone()
    {
        RandomUtil.Seed(7);
        Assert.That((Skills.GetAdditionalItemsFromMining(), Abilities.IsConditionsShieldBlockingEnemyAbility()), Is.EqualTo((0, false)));
        Assert.That(RandomUtil.Value, Is.EqualTo(RandomUtil.NewRandom(7).NextSingle()));
    }

    [TestCase(CharacterRace.Human, 1, 0)]
    [TestCase(CharacterRace.Human, 3, .5)]
    [TestCase(CharacterRace.Dwarf, 5, 1.25)]
    public void EveryLevelOfMiningIsAQuarterOfAnItem(CharacterRace race, int level, double average)
    {
        Hub.characterController.characterRace = race;
        Skills.LoadSaveGame(new() { skills = [new() { type = (int)SkillType.Mining, level = level }] });
        var draws = Enumerable.Range(0, 1000).Select(_ => Skills.GetAdditionalItemsFromMining()).ToList();
        Assert.That(draws, Is.All.InRange((int)Math.Floor(average), (int)Math.Ceiling(average)));
        Assert.That(draws.Average(), Is.EqualTo(average).Within(.06));
    }

    [Test]
    public void VisionFolkAndATorchWidenTheReachWithinASecond()
    {
        Assert.That(Skills.cachedInteractionRange, Is.EqualTo(150));
        Hub.characterController.characterRace = CharacterRace.Elf;
        Skills.LoadSaveGame(new() { skills = [new() { type = (int)SkillType.Vision, level = 3 }] });
        Hub.progressController.ActivateSpecialActiveBonusItem(Hub.inventoryController.GetItemTemplate(ItemId.Torches)!);
        game.Play(1.1);
        Assert.That(Skills.cachedInteractionRange, Is.EqualTo(150 + 20 + 10 + 25));
    }

    [Test]
    public void AnotherPlayersHealthComesFromTheirOwnStamina()
    {
        var other = new SkillController { gameController = Hub };
        other.LoadSaveGame(new() { skills = [new() { type = (int)SkillType.Stamina, level = 99 }, new() { type = 400, level = 2 }] });
        Assert.That((other.GetAdditionalHealthFromStamina(), Skills.GetAdditionalHealthFromStamina()), Is.EqualTo((110, 0)));
    }

    [TestCase(ClassType.Warrior, 70)]
    [TestCase(ClassType.Archer, 60)]
    [TestCase(ClassType.Mage, 50)]
    public void EveryClassCanLearnItsWholeTreeAndUnlearnIt(ClassType classType, int extraHealth)
    {
        Abilities.LoadSaveGame(new() { classType = (int)classType, abilityPointsRemaining = 400 });
        Assert.That(Abilities.GetAbilityTypesForCurrentClass().Count(Abilities.IsAbilityUnlocked), Is.EqualTo(1));
        while (Abilities.CanUpgradeAnyAbility())
            foreach (var type in Abilities.GetAbilityTypesForCurrentClass().Where(Abilities.IsAbilityUnlocked))
                Abilities.TryLevelUpAbility(type);

        Assert.That(Abilities.abilityPointsRemaining.GetValue(), Is.EqualTo(400 - 13 * 30));
        Assert.That(Abilities.GetAdditionalHealthFromAbility(), Is.EqualTo(extraHealth));
        Assert.That(
            new[] { false, true }.Select(isBoss => Abilities.GetUnlockedActiveAbilitiesForCurrentClass(isBoss).Count),
            Is.EqualTo(new[] { 4, 6 })
        );
        Assert.That(
            Abilities
                .GetAbilitiesForCurrentClass()
                .Select(ability => ability.GetDisplayName(classType) + ability.GetDescriptionForClass(classType)),
            Is.All.Contains(" V").And.None.Contains("Skills/")
        );

        Abilities.ResetAndRefundAbilityPoints();
        Assert.That((Abilities.classType, Abilities.abilityPointsRemaining.GetValue()), Is.EqualTo((ClassType.None, 400)));
    }

    [TestCase(AbilityType.Attack2Warrior, 0, "12%", 14)]
    [TestCase(AbilityType.Attack3Warrior, 1, "38%", 18)]
    [TestCase(AbilityType.GroupDamage, 3, "45%", 18)]
    [TestCase(AbilityType.Attack1Warrior, 99, "125%", 11)]
    public void StrengthAndManaGrowWithTheLevel(AbilityType type, int saved, string strength, int mana)
    {
        Abilities.LoadSaveGame(new() { abilities = [new() { type = (int)type, level = saved }] });
        var ability = Abilities.GetAbility(type)!;
        Assert.That(ability.GetDescriptionForClass(Abilities.classType), Does.Contain($">{strength}<"));
        Assert.That(ability.GetCurrentManaCost(), Is.EqualTo(mana));
    }

    /// <summary>The others have it as far as it is learned, he as at the first, second or third level.</summary>
    [Test]
    public void EveryLanguageSaysWhatThePartysBonusIsWorthToTheHero()
    {
        AbilityType[] shared = [AbilityType.GroupAccuracy, AbilityType.GroupDamage, AbilityType.GroupDodge, AbilityType.GroupShield];
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            foreach (var ability in shared.Select(type => Abilities.GetAbility(type)!))
                Assert.That(
                    ability.GetDescriptionForClass(ClassType.None),
                    Does.Match($@"{ability.groupPercent}\D+{3 * ability.groupPercent}\D"),
                    language.Name
                );
        }
    }

    [TestCase(null, ClassType.None)]
    [TestCase(0, ClassType.Warrior)]
    [TestCase(7, ClassType.None)]
    public void OnlyAMissingRecordOrAnUnknownNumberMeansNoClass(int? saved, ClassType expected)
    {
        Abilities.LoadSaveGame(saved == null ? null : new() { classType = saved.Value });
        Assert.That(Abilities.classType, Is.EqualTo(expected));
    }
}
