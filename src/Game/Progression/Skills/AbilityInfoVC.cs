namespace Vornhollow.Game;

/// <summary>One ability of the hero's class: what it does and costs, and the button that learns or raises it.</summary>
public class AbilityInfoVC : ViewController
{
    public Label titleText = null!,
        levelLabel = null!,
        descriptionLabel = null!,
        manaLabel = null!,
        upgradeCostLabel = null!,
        upgradeButtonText = null!;
    public Widget frame = null!,
        manaNode = null!,
        costNode = null!;
    public Image iconImage = null!,
        upgradeCostImage = null!;
    public List<Icon> stars = [];
    public Button upgradeButton = null!;
    public Particles sparks = null!;

    private Ability ability = null!;

    private AbilityController Abilities => gameController.abilityController;
    private bool IsLearnt => ability.level.GetValue() > 0;

    public void Setup(Ability ability) => this.ability = ability;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("AbilityInfoVCOpened");
        Refresh();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("AbilityInfoVCClosed");

    private void Refresh()
    {
        int level = ability.level.GetValue();
        titleText.Text = ability.GetDisplayName(Abilities.classType).TrimEnd();
        frame.Look = AbilityTreeItem.GetFrame(ability, Abilities.classType);
        ResourcesUtil.LoadSpriteAsync(ability.icon, iconImage);
        foreach (var (index, star) in stars.Index())
            star.Alpha = index < level ? 1 : .25f;
        levelLabel.Text = Texts.Get(ability.isActiveAbility ? "Skills/AbilityTypeActive" : "Skills/AbilityTypePassive");
        manaNode.Active = ability.isActiveAbility;
        manaLabel.Text = $"{StringUtil.Caption("Hud/BattleManaCost")}{ability.GetCurrentManaCost()}";
        descriptionLabel.Text = Describe();

        costNode.Active = upgradeButton.Active = level < Ability.MaxLevel;
        upgradeButton.Enabled = Abilities.CanUpgrade(ability.abilityType);
        upgradeButtonText.Text = Texts.Get(IsLearnt ? "Skills/AbilityUpgradeYes" : "General/Unlock");
        string cost = $"{Abilities.GetAbilityLevelUpCost(ability.abilityType)}/{Abilities.abilityPointsRemaining.GetValue()}",
            title = Texts.Get(IsLearnt ? "Skills/AbilityUpgradeCost" : "Skills/AbilityUnlockCost");
        upgradeCostLabel.Text = upgradeButton.Enabled
            ? $"{title}{StringUtil.Colon}<color=gold>{cost}</color>"
            : $"<color=#FFB0A4>{title}{StringUtil.Colon}{cost}</color>";
        ResourcesUtil.LoadSpriteAsync(Abilities.abilityPointIcon, upgradeCostImage);
    }

    private string Describe()
    {
        string text = ability.GetDescriptionForClass(Abilities.classType);
        if (ability.isActiveAbility)
            text += "\n" + Texts.Highlight("Skills/AbilityCooldownTurns", $"{ability.cooldownTurns}");
        if (Abilities.GetMissingAbilities(ability) is not [_, ..] missing)
            return text;
        string names = string.Join(StringUtil.Comma, missing.Select(needed => needed.GetNameForClass(Abilities.classType)));
        return $"{text}\n<color=red>{Texts.Get("General/Locked")}</color>\n{Texts.Highlight("Skills/AbilityUnlockFirst", names)}";
    }

    private void OnUpgradeButtonPressed()
    {
        Click();
        string term = IsLearnt ? "Skills/AbilityUpgrade" : "Skills/AbilityUnlock",
            question = Texts.Highlight(term + "Confirm", ability.GetNameForClass(Abilities.classType));
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get(term),
            $"{question}\n\n{ability.GetNextDescriptionForClass(Abilities.classType)}",
            Upgrade,
            ability.GetIconForClass(Abilities.classType)
        );
    }

    private void Upgrade()
    {
        if (!Abilities.TryLevelUpAbility(ability.abilityType))
            return;
        gameController.sfxController.PlaySuccess();
        Refresh();
        stars[ability.level.GetValue() - 1].Play("pop");
        sparks.Burst();
    }

    [Sample]
    private void Raised()
    {
        Abilities.TryChooseClass(ClassType.Archer);
        Abilities.AddAbilityPoints(4);
        Abilities.TryLevelUpAbility(AbilityType.Attack1Archer);
        Setup(Abilities.GetAbility(AbilityType.Attack1Archer)!);
    }

    [Sample]
    private void Locked()
    {
        Abilities.TryChooseClass(ClassType.Mage);
        Setup(Abilities.GetAbility(AbilityType.ConditionsShield)!);
    }
}
