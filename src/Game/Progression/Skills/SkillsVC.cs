namespace Vornhollow.Game;

/// <summary>Where skill and ability points are spent, a class is chosen, and all of it is bought back for gems.</summary>
public partial class SkillsVC : ViewController
{
    private const int ResetPrice = 100,
        AbilitiesTab = 1;

    public Tabs tabs = null!;
    public Widget skillsNotificationIcon = null!,
        abilitiesNotificationIcon = null!;
    public ListView list = null!;
    public Label pointsRemainingLabel = null!,
        abilityPointsRemainingLabel = null!;
    public Image pointsImage = null!,
        abilityPointsImage = null!;
    public Button resetButton = null!,
        accountButton = null!;

    private readonly List<SkillGroup> groups = Table.Load<SkillGroup>("skillGroups");
    private Skill? justRaised;
    private int tabIdx;

    private SkillController Skills => gameController.skillController;

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("SkillsScreenOpened");
        gameController.tutorialController.TriggerId(TutorialId.SkllsVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("SkillsScreenClosed");

    private void RefreshDisplay()
    {
        pointsRemainingLabel.Text = NumUtil.Format(Skills.skillPointsRemaining.GetValue());
        ResourcesUtil.LoadSpriteAsync(Skills.skillPointIcon, pointsImage);
        abilityPointsRemainingLabel.Text = NumUtil.Format(Abilities.abilityPointsRemaining.GetValue());
        ResourcesUtil.LoadSpriteAsync(Abilities.abilityPointIcon, abilityPointsImage);
        skillsNotificationIcon.Active = Skills.CanUpgradeAnySkill();
        abilitiesNotificationIcon.Active = Abilities.HasNews();
        resetButton.Enabled = Abilities.classType != ClassType.None || Skills.skills.Exists(skill => skill.level.GetValue() > 1);

        tabs.Show(tabIdx);
        list.Active = tabIdx != AbilitiesTab;
        if (list.Active)
            list.Replace([.. groups.SelectMany(RowsOf)]);
        RefreshAbilitiesTab();
    }

    private void OnTabPressed(int index)
    {
        Click();
        tabIdx = index;
        RefreshDisplay();
    }

    private IEnumerable<ListRow> RowsOf(SkillGroup group) =>
        [
            ListRow.Of<SeperatorCell>(cell => cell.Setup(Texts.Get(group.titleTerm))),
            .. group.skills.Select(type => ListRow.Of<SkillCell>(cell => Fill(cell, Skills.GetSkill(type)!, group))),
        ];

    private void Fill(SkillCell cell, Skill skill, SkillGroup group)
    {
        cell.Setup(skill, group.look);
        cell.infoButton.Click = () => OnInfoButtonPressed(skill);
        cell.upButton.Click = () => OnSkillLevelUpButtonPressed(skill);
        if (skill != justRaised)
            return;
        justRaised = null;
        cell.Celebrate();
    }

    private void OnInfoButtonPressed(Skill skill)
    {
        gameController.sfxController.PlayClick();
        GeneralDialogVC.Tell(gameController, skill.GetDisplayName(), Skills.GetDescription(skill.skillType), icon: DialogIcon(skill));
    }

    private void OnSkillLevelUpButtonPressed(Skill skill)
    {
        Click("SkillsStatUpPressed");
        string question = Texts.Highlight("Skills/SkillDialogLevelUpDescription", skill.GetDisplayName());
        string cost = Texts.Highlight(
            "Skills/SkillDialogCost",
            $"{Skills.GetSkillLevelUpCost(skill.skillType)}",
            $"{Skills.skillPointsRemaining.GetValue()}"
        );
        GeneralDialogVC.Ask(
            gameController,
            skill.GetDisplayName(),
            $"{question} {cost}\n\n{Skills.GetDescription(skill.skillType)}",
            () => Raise(skill),
            DialogIcon(skill)
        );
    }

    private void Raise(Skill skill)
    {
        gameController.statsController.OnSkillUpgraded();
        Skills.LevelUpSkill(skill.skillType);
        gameController.sfxController.PlaySuccess();
        gameController.Save(async: true);
        justRaised = skill;
        RefreshDisplay();
    }

    private void OnResetSkillsButtonPressed()
    {
        gameController.sfxController.PlayClick();
        RushDialogVC.AskForGems(
            gameController,
            Texts.Get("Skills/SkillDialogResetTitle"),
            Texts.Get("Skills/SkillDialogResetDescription"),
            ResetPrice,
            AnalyticsCurrencyReason.skill_reset,
            Reset
        );
    }

    private void Reset()
    {
        gameController.analyticsController.Track("SkillResetBought");
        gameController.sfxController.PlayCollect();
        Skills.ResetAndRefundSkillPoints();
        Abilities.ResetAndRefundAbilityPoints();
        gameController.inventoryController.RemoveNotUnlockedEquipement();
        gameController.Save(async: true);
        abilitiesPage.JumpTo(0);
        RefreshDisplay();
    }

    private void OnAccountButtonPressed()
    {
        CloseWithClick();
        AccountVC.Present(gameController, AccountVC.OverviewTab);
    }

    private static string DialogIcon(Skill skill) => SpritePath.Icon(skill.symbol, "gold", "goldDark");

    [Sample]
    private void Growing()
    {
        Skills.LoadSaveGame(
            new()
            {
                skillPointsRemaining = 2,
                skills = [new() { type = 0, level = 12 }, new() { type = 3, level = 6 }, new() { type = 4, level = 2 }],
            }
        );
    }

    [Sample]
    private void LastSections()
    {
        Skills.AddSkillPoints(3);
        groups.RemoveRange(0, 4);
    }
}
