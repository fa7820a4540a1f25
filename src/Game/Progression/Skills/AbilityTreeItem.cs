namespace Vornhollow.Game;

/// <summary>One ability of the tree: locked, open or learnt, and whether the points would raise it now.</summary>
public class AbilityTreeItem : GameWidget
{
    public Button infoButton = null!;
    public Widget frame = null!,
        overlay = null!,
        lockIcon = null!,
        upgradeImage = null!;
    public Image icon = null!;
    public Label nameLabel = null!;

    /// <summary>What is used in fights stands in the colour of the class; what always works is round.</summary>
    public static Surface GetFrame(Ability ability, ClassType classType) =>
        Theme.Look(ability.isActiveAbility ? ClassLook.Of(classType).Frame : "round");

    public void Setup(Ability ability)
    {
        var abilities = gameController.abilityController;
        ResourcesUtil.LoadSpriteAsync(ability.icon, icon);
        frame.Look = GetFrame(ability, abilities.classType);
        // The level never stands alone on a line.
        nameLabel.Text = $"{ability.GetNameForClass(abilities.classType)}\u00A0{ability.GetLevelIdentifier()}".TrimEnd();
        lockIcon.Active = !abilities.IsAbilityUnlocked(ability.abilityType);
        overlay.Active = ability.level.GetValue() == 0;
        overlay.Alpha = lockIcon.Active ? 1 : .35f;
        infoButton.Look = Theme.Look(overlay.Active ? "slip" : "slipOn");
        upgradeImage.Active = abilities.CanUpgrade(ability.abilityType);
    }

    [Sample]
    private void Locked() => Setup(gameController.abilityController.GetAbility(AbilityType.Attack2Warrior)!);
}
