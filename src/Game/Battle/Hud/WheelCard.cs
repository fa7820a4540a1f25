namespace Vornhollow.Game;

/// <summary>One choice of an open wheel: its picture, what it does, and whether it can be used now.</summary>
public class WheelCard : Widget
{
    public Button button = null!;
    public Widget frame = null!,
        amountBg = null!;
    public Image icon = null!;
    public Ring cooldownOverlay = null!;
    public Label descrptionLabel = null!,
        amountBgText = null!;

    /// <param name="uses">None for what is paid with mana.</param>
    /// <param name="cooldownShare">How much of its rest is still to come, from 0 to 1.</param>
    public void Show(string sprite, string name, string description, bool isUsable, int? uses = null, float cooldownShare = 0)
    {
        ResourcesUtil.LoadSpriteAsync(sprite, icon);
        descrptionLabel.Text = $"<b><color=orange>{name}</color></b>\n{description}";
        frame.Look = Theme.Look(isUsable ? "uncommon" : "common");
        button.Enabled = isUsable;
        amountBg.Active = uses != null;
        amountBgText.Text = $"{uses}";
        cooldownOverlay.Sweep = 360 * cooldownShare;
    }

    [Sample]
    private void Resting()
    {
        var battle = GameController.Current.battleController;
        var ability = GameController.Current.abilityController.GetAbility(AbilityType.Attack3Warrior)!;
        battle.StartAbilityCooldown(ability);
        battle.DecreaseAbilityCooldowns();
        new AbilityButton(ability, battle.battleControllerHud, this).Refresh();
    }
}
