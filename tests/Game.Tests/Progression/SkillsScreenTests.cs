namespace Vornhollow.Game.Tests;

public class SkillsScreenTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private SkillController Skills => Hub.skillController;
    private SkillCell FirstRow => game.Shown<SkillCell>(game.Top<SkillsVC>()).First();

    [SetUp]
    public void Start()
    {
        game = new TestGame();
        game.SkipTutorials();
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void PointsBuyALevelAfterAYesAndTheBadgeGoesOutWithThem()
    {
        Skills.AddSkillPoints(1);
        Assert.That(Hub.hudVC.skillsButton.badge.Active);
        game.Click(Hub.hudVC.skillsButton);
        game.Click(FirstRow.upButton);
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
    public void AClosedSkillTakesNoPointsAndLightsNoBadge()
    {
        foreach (var skill in Skills.skills.Where(skill => !skill.isClosed))
            skill.level = new SafeInt(skill.maxLevel);
        Skills.AddSkillPoints(50);
        Skills.LevelUpSkill(SkillType.Refining);
        Assert.That((Skills.skillPointsRemaining.GetValue(), Hub.hudVC.skillsButton.badge.Active), Is.EqualTo((50, false)));
    }

    [Test]
    public void EverySkillThatCanBeRaisedIsListedOnce() =>
        Assert.That(Table.Load<SkillGroup>("skillGroups").SelectMany(group => group.skills), Is.EquivalentTo(Skills.GetActiveSkillTypes()));
}
