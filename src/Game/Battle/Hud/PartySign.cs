namespace Vornhollow.Game;

/// <summary>Says for a moment what a member of the party has done for all.</summary>
public class PartySign : WorldPanel
{
    public const double Seconds = 2;

    public Image icon = null!;
    public Label nameLabel = null!;

    public void Setup(AbilityType abilityType, Vector3 head)
    {
        var ability = GameController.Current.abilityController.GetAbility(abilityType)!;
        Point = head;
        nameLabel.Text = ability.GetNameForClass(ClassType.None);
        ResourcesUtil.LoadSpriteAsync(ability.icon, icon);
    }

    protected override void Update(float seconds)
    {
        if (Root!.Camera == null)
            return;
        base.Update(seconds);
        KeepInside(margin: 6);
    }

    [Sample]
    private void ShieldWall() => Setup(AbilityType.GroupShield, default);
}
