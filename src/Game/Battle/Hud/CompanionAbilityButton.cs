namespace Vornhollow.Game;

/// <summary>A perk on the companion's wheel.</summary>
public sealed class CompanionAbilityButton(CompanionPerkConfig perk, EnemyConfig enemyConfig, BattleControllerHud hud)
{
    public readonly CompanionPerkConfig perk = perk;

    private readonly WheelCard card = ScreenLoader.Load<WheelCard>();

    public WheelCard Refresh()
    {
        var battle = hud.gameController.battleController;
        var collection = hud.gameController.enemyCollectController;
        string description =
            perk.id == CompanionPerkId.RestoreMana && battle.RemainingCompanionMana < collection.GetManaRestoreAmount(enemyConfig.id)
                ? Texts.Get("Enemies/Perk109ShortDescription", $"{battle.RemainingCompanionMana}")
                : collection.GetShortDescription(perk.id, enemyConfig.id, collection.GetCompanionLevel());
        card.Show(perk.icon, perk.name, description, battle.CanUseCompanionPerk(perk.id), battle.GetCompanionCharges(perk.id));
        card.button.Click = () => hud.OnCompanionAbilityPressed(perk);
        return card;
    }
}
