namespace Vornhollow.Game;

/// <summary>A perk on the companion's wheel, with the uses it has left in this fight.</summary>
public sealed class CompanionAbilityButton(CompanionPerkConfig perk, EnemyConfig enemyConfig, int uses, BattleControllerHud hud)
{
    public readonly CompanionPerkConfig perk = perk;
    public int remaining = uses;

    private readonly WheelCard card = ScreenLoader.Load<WheelCard>();

    /// <summary>Charges for restoring mana are worth nothing once the companion's mana is spent.</summary>
    public int UsesLeft => perk.id == CompanionPerkId.RestoreMana && Battle.RemainingCompanionMana == 0 ? 0 : remaining;

    private BattleController Battle => hud.gameController.battleController;

    public WheelCard Refresh()
    {
        var collection = hud.gameController.enemyCollectController;
        string description =
            perk.id == CompanionPerkId.RestoreMana && Battle.RemainingCompanionMana < collection.GetManaRestoreAmount(enemyConfig.id)
                ? Texts.Get("Enemies/Perk109ShortDescription", $"{Battle.RemainingCompanionMana}")
                : collection.GetShortDescription(perk.id, enemyConfig.id, collection.GetCompanionLevel());
        card.Show(perk.icon, perk.name, description, isUsable: UsesLeft > 0 && Battle.CanUseCompanionPerk(perk.id), UsesLeft);
        card.button.Click = () => hud.OnCompanionAbilityPressed(this);
        return card;
    }
}
