namespace Vornhollow.Game;

/// <summary>An ability on its wheel.</summary>
public sealed class AbilityButton(Ability ability, BattleControllerHud hud, WheelCard? card = null)
{
    public readonly Ability ability = ability;

    private readonly WheelCard card = card ?? ScreenLoader.Load<WheelCard>();

    public WheelCard Refresh()
    {
        var battle = hud.gameController.battleController;
        var playerClass = hud.gameController.abilityController.classType;
        bool isUsable = battle.CanUseAbility(ability);
        int cooldownRemaining = battle.GetCooldownRemaining(ability.abilityType);
        string price =
            cooldownRemaining > 0
                ? $"{StringUtil.Caption("Hud/BattleCooldown")}{NumUtil.WithUnit(cooldownRemaining, "Hud/BattleTurns")}"
                : $"{StringUtil.Caption("Hud/BattleManaCost")}{ability.GetCurrentManaCost()}";
        string description = $"{ability.GetDescriptionForClass(playerClass)}\n<color={(isUsable ? "sapphire" : "#FFB0A4")}>{price}</color>";
        card.Show(
            ability.icon,
            ability.GetDisplayName(playerClass),
            description,
            isUsable,
            cooldownShare: cooldownRemaining / (float)Math.Max(1, ability.cooldownTurns)
        );
        card.button.Click = () => hud.OnAbilityPressed(ability);
        return card;
    }
}
