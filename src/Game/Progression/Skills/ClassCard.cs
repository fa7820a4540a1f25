namespace Vornhollow.Game;

/// <summary>A class to choose, with the three attacks that it learns.</summary>
public class ClassCard : Button
{
    public Widget frame = null!;
    public Icon classIcon = null!;
    public Label nameLabel = null!;
    public List<Icon> attackIcons = [];
    public List<Label> attackLabels = [];

    public void Setup(ClassType classType)
    {
        var look = ClassLook.Of(classType);
        frame.Look = Theme.Look(look.Frame);
        classIcon.Symbol = look.Symbol;
        nameLabel.Text = look.Name;

        var attacks = AbilityController
            .GetAbilityTypes(classType)
            .Select(GameController.Current.abilityController.GetAbility)
            .OfType<Ability>()
            .Where(ability => ability is { isActiveAbility: true, IsGroupAbility: false, abilityType: not AbilityType.Heal });
        foreach (var (attack, icon, label) in attacks.Zip(attackIcons, attackLabels))
        {
            icon.Symbol = attack.symbol;
            icon.Shade = Theme.Color(look.Colour);
            label.Text = attack.GetNameForClass(classType);
        }
    }

    [Sample]
    private void Archer() => Setup(ClassType.Archer);
}
