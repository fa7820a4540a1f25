namespace Vornhollow.Game.Tests;

public class SkillsScreenTests : GameFixture
{
    private SkillController Skills => Hub.skillController;
    private AbilityController Abilities => Hub.abilityController;
    private SkillCell FirstRow => game.Shown<SkillCell>(game.Top<SkillsVC>()).First();

    [SetUp]
    public void Start() => game.SkipTutorials();

    [Test]
    public void PointsBuyALevelAfterAYesAndTheBadgeGoesOutWithThem()
    {
        Abilities.LoadSaveGame(new() { classType = (int)ClassType.Mage });
        Skills.AddSkillPoints(1);
        Assert.That(Hub.hudVC.skillsButton.badge.Active);
        game.Click(Hub.hudVC.skillsButton);
        game.Click(FirstRow.upButton);
        Assert.That(
            game.Top<GeneralDialogVC>().descriptionText.Text,
            Does.Contain("better swords").And.Contain("costs <color=orange>1</color>, and you have <color=orange>1</color>"),
            "what the point buys, and what is left to spend"
        );
        game.Click(game.Top<GeneralDialogVC>().noButton);
        Assert.That(Skills.skillPointsRemaining.GetValue(), Is.EqualTo(1));

        game.Click(FirstRow.upButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(
            (FirstRow.levelLabel.Text, FirstRow.upButton.Enabled, Hub.hudVC.skillsButton.badge.Active),
            Is.EqualTo(("Lv 2", false, false))
        );
        Assert.That(Skills.GetSkillLevel(SkillType.SingleHanded), Is.EqualTo(2));
    }

    [TestCase(100, 1, 3, TestName = "A paid reset returns the points and takes off what is too good")]
    [TestCase(99, 3, 0, TestName = "A reset that cannot be paid changes nothing")]
    public void Reset(int gems, int level, int points)
    {
        Skills.LoadSaveGame(new() { skills = [new() { type = (int)SkillType.SingleHanded, level = 3 }] });
        Hub.walletController.GetCurrency(Currency.DiamondsId)!.balance = new SafeInt(gems);
        game.TakeSword();
        var sword = Hub.inventoryController.GetItem(ItemId.Tier1OneHandedSword)!;
        sword.quality = ItemQuality.Tier3;

        game.Click(Hub.hudVC.skillsButton);
        game.Click(game.Top<SkillsVC>().resetButton);
        game.Click(game.Top<RushDialogVC>().yesButton);
        Assert.That(
            (Skills.GetSkillLevel(SkillType.SingleHanded), Skills.skillPointsRemaining.GetValue(), sword.equiped),
            Is.EqualTo((level, points, level == 3))
        );
    }

    [Test]
    public void SkillsAtTheirTopTakeNoPointsAndLightNoBadge()
    {
        foreach (var skill in Skills.skills)
            skill.level = new SafeInt(skill.maxLevel);
        Abilities.LoadSaveGame(new() { classType = (int)ClassType.Mage });
        Skills.AddSkillPoints(50);
        Skills.LevelUpSkill(SkillType.Refining);
        Assert.That((Skills.skillPointsRemaining.GetValue(), Hub.hudVC.skillsButton.badge.Active), Is.EqualTo((50, false)));
    }

    [Test]
    public void ANewHeroChoosesAClassLearnsItsFirstAttackAndKeepsBoth()
    {
        game.Play(.6);
        Assert.That(Hub.hudVC.skillsButton.badge.Active, "no class is chosen");
        ChooseClass(ClassType.Archer);
        Assert.That(
            game.Shown<AbilityTreeItem>(game.TopScreen!).Select(item => item.lockIcon.Active),
            Has.Exactly(1).False.And.Exactly(12).True
        );

        game.Click(game.Shown<AbilityTreeItem>(game.TopScreen!)[0].infoButton);
        game.Click(game.Top<AbilityInfoVC>().upgradeButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.Contain("extra damage"), "what the point buys");
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That((game.Top<AbilityInfoVC>().upgradeButton.Enabled, Hub.hudVC.skillsButton.badge.Active), Is.EqualTo((false, false)));

        game.Restart();
        Assert.That(
            (Abilities.classType, Abilities.GetAbilityLevel(AbilityType.Attack1Archer), Abilities.abilityPointsRemaining.GetValue()),
            Is.EqualTo((ClassType.Archer, 1, 0))
        );
    }

    [TestCase(AbilityType.Attack2Mage, 0, 99, TestName = "A locked ability cannot be learnt")]
    [TestCase(AbilityType.Attack1Warrior, 0, 99, TestName = "An ability of another class cannot be learnt")]
    [TestCase(AbilityType.Attack1Mage, 1, 3, TestName = "Three points do not buy a second level")]
    [TestCase(AbilityType.Attack1Mage, 5, 99, TestName = "No ability rises above the fifth level")]
    public void Refused(AbilityType type, int level, int points)
    {
        Abilities.LoadSaveGame(
            new()
            {
                classType = (int)ClassType.Mage,
                abilityPointsRemaining = points,
                abilities = [new() { type = (int)type, level = level }],
            }
        );
        Assert.That(
            (Abilities.TryLevelUpAbility(type), Abilities.GetAbilityLevel(type), Abilities.abilityPointsRemaining.GetValue()),
            Is.EqualTo((false, level, points))
        );
    }

    [Test]
    public void AClassAloneCanBeReset()
    {
        Hub.walletController.Add(Currency.DiamondsId, 100);
        ChooseClass(ClassType.Warrior);
        game.Click(game.Top<SkillsVC>().resetButton);
        game.Click(game.Top<RushDialogVC>().yesButton);
        Assert.That(
            (game.Top<SkillsVC>().abilitiesPickClassNode.Active, game.Top<SkillsVC>().resetButton.Enabled),
            Is.EqualTo((true, false))
        );
    }

    /// <summary>In a low window the mage stands at the end of the choice, and at the end of his tree all is locked.</summary>
    [Test]
    public void TreeAndChoiceBeginAtTheirTopHoweverFarDownTheOneBeforeStood()
    {
        Hub.walletController.Add(Currency.DiamondsId, 100);
        game.Click(Hub.hudVC.skillsButton);
        game.Click(game.Top<SkillsVC>().tabs.Children[1]);
        var page = game.Top<SkillsVC>().abilitiesPage;

        game.Click(game.Top<SkillsVC>().classCards[(int)ClassType.Mage]);
        page.Offset = 300;
        game.Top<GeneralDialogVC>().yesButton.Click!();
        Assert.That(page.Offset, Is.Zero, "the tree");

        game.Click(game.Top<SkillsVC>().resetButton);
        page.Offset = 300;
        game.Top<RushDialogVC>().yesButton.Click!();
        Assert.That(page.Offset, Is.Zero, "the choice");
    }

    /// <summary>A list that is cut between two rows seems to end there. German says most about the classes.</summary>
    [Test]
    public void InALowWindowTheLastClassStillShowsItsName([Values("en", "de")] string language)
    {
        Texts.Use(Language.Find(language));
        game.Click(Hub.hudVC.skillsButton);
        var screen = game.Top<SkillsVC>();
        game.Click(screen.tabs.Children[1]);
        game.Host.Canvas.Advance(450, 728, seconds: 1);

        var name = screen.classCards[(int)ClassType.Mage].nameLabel;
        Assert.That(
            name.World.MapRect(name.Rect).Bottom,
            Is.LessThan(screen.abilitiesPage.World.MapRect(screen.abilitiesPage.Rect).Bottom)
        );
    }

    [TestCase(1280, 800)]
    [TestCase(1366, 768)]
    public void InAWideWindowAllThreeClassesAreWhollySeenInEveryLanguage(int width, int height)
    {
        Assert.Multiple(() =>
        {
            foreach (var language in Language.All)
            {
                Texts.Use(language);
                game.Click(Hub.hudVC.skillsButton);
                var screen = game.Top<SkillsVC>();
                game.Click(screen.tabs.Children[1]);
                for (int frame = 0; frame < 3; frame++)
                    game.Host.Canvas.Advance(width, height, seconds: .5f);
                int seen = screen.classCards.Count(card => TestGame.IsWhollySeen(card, screen.abilitiesPage));
                Assert.That(seen, Is.EqualTo(3), language.Code);
                Hub.navigationController.PopAllViewController();
                game.Play(.3);
            }
        });
    }

    [Test]
    public void EverySkillThatCanBeRaisedIsListedOnce() =>
        Assert.That(Table.Load<SkillGroup>("skillGroups").SelectMany(group => group.skills), Is.EquivalentTo(Skills.GetActiveSkillTypes()));

    private void ChooseClass(ClassType classType)
    {
        game.Click(Hub.hudVC.skillsButton);
        game.Click(game.Top<SkillsVC>().tabs.Children[1]);
        game.Click(game.Top<SkillsVC>().classCards[(int)classType]);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
    }
}
