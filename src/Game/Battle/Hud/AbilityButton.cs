namespace Vornhollow.Game;

/// <summary>An ability on its wheel, with the turns it still has to rest.</summary>
public sealed class AbilityButton(Ability ability, BattleControllerHud hud, WheelCard? card = null)
{
    public readonly Ability ability = ability;
    public int cooldownRemaining;

    private readonly WheelCard card = card ?? ScreenLoader.Load<WheelCard>();

    public bool IsUsable =>
        cooldownRemaining == 0 && hud.gameController.walletController.GetBalance(Currency.ManaId) >= ability.GetCurrentManaCost();

    public void StartAbilityCooldown() => cooldownRemaining = ability.cooldownTurns;

    public void DecreaseCooldownRemaining() => cooldownRemaining = Math.Max(0, cooldownRemaining - 1);

    public WheelCard Refresh()
    {
        var playerClass = hud.gameController.abilityController.classType;
        int cost = ability.GetCurrentManaCost();
        string price =
            cooldownRemaining > 0
                ? $"{Texts.Get("Hud/BattleCooldown")}: {cooldownRemaining} {Texts.GetFor(cooldownRemaining, "Hud/BattleTurns")}"
                : $"{Texts.Get("Hud/BattleManaCost")}: {cost}";
        string description = $"{ability.GetDescriptionForClass(playerClass)}\n<color={(IsUsable ? "sapphire" : "#FFB0A4")}>{price}</color>";
        card.Show(
            ability.icon,
            ability.GetDisplayName(playerClass),
            description,
            IsUsable,
            cooldownShare: cooldownRemaining / (float)Math.Max(1, ability.cooldownTurns)
        );
        card.button.Click = () => hud.OnAbilityPressed(ability);
        return card;
    }
}
