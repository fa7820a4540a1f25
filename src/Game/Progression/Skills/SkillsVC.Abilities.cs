namespace Vornhollow.Game;

// The second tab: the choice of a class, and then its tree.
public partial class SkillsVC
{
    public ScrollView abilitiesPage = null!;
    public Widget abilitiesPickClassNode = null!;
    public List<ClassCard> classCards = [];
    public AbilityTree abilitiesTreeNode = null!;

    private AbilityController Abilities => gameController.abilityController;

    private void RefreshAbilitiesTab()
    {
        abilitiesPage.Active = tabIdx == AbilitiesTab;
        abilitiesPickClassNode.Active = abilitiesPage.Active && Abilities.classType == ClassType.None;
        abilitiesTreeNode.Active = abilitiesPage.Active && Abilities.classType != ClassType.None;
        if (abilitiesTreeNode.Active)
            abilitiesTreeNode.Setup(OnAbilityItemPressed);
        if (!abilitiesPickClassNode.Active)
            return;

        foreach (var (index, card) in classCards.Index())
        {
            card.Setup((ClassType)index);
            card.Click = () => OnPickClassButtonPressed((ClassType)index);
        }
    }

    private void OnPickClassButtonPressed(ClassType classType)
    {
        Click();
        var look = ClassLook.Of(classType);
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Skills/SkillDialogConfirmClassTitle"),
            Texts.Highlight("Skills/SkillDialogConfirmClassDescription", look.Name),
            () =>
            {
                if (Abilities.TryChooseClass(classType))
                    gameController.sfxController.PlaySuccess();
                abilitiesPage.JumpTo(0);
                RefreshDisplay();
            },
            look.Icon
        );
    }

    private void OnAbilityItemPressed(Ability ability)
    {
        Click();
        gameController.navigationController.Present<AbilityInfoVC>(info => info.Setup(ability));
    }

    [Sample]
    private void ClassChoice() => tabIdx = AbilitiesTab;

    [Sample]
    private void NewWarrior()
    {
        ClassChoice();
        Abilities.TryChooseClass(ClassType.Warrior);
    }

    [Sample]
    private void LearnedMage()
    {
        ClassChoice();
        Abilities.TryChooseClass(ClassType.Mage);
        Abilities.AddAbilityPoints(30);
        foreach (int index in (int[])[0, 0, 0, 1, 2, 2, 3, 4, 6])
            Abilities.TryLevelUpAbility(Abilities.GetAbilityTypesForCurrentClass()[index]);
    }
}
