namespace Vornhollow.Game;

/// <summary>A perk on the companion's wheel, with the uses it has left in this fight.</summary>
public sealed class CompanionAbilityButton(CompanionPerkConfig perk, EnemyConfig enemyConfig, int uses, BattleControllerHud hud)
{
    public readonly CompanionPerkConfig perk = perk;
    public int remaining = uses;

    private readonly WheelCard card = ScreenLoader.Load<WheelCard>();

    public WheelCard Refresh()
    {
        var (collection, battle) = (hud.gameController.enemyCollectController, hud.gameController.battleController);
        string description =
            perk.id == CompanionPerkId.RestoreMana && battle.RemainingCompanionMana < collection.GetManaRestoreAmount(enemyConfig.id)
                ? Texts.Get("Enemies/Perk109ShortDescription", $"{battle.RemainingCompanionMana}")
                : collection.GetShortDescription(perk.id, enemyConfig.id, collection.GetCompanionLevel());
        card.Show(perk.icon, perk.name, description, remaining > 0 && battle.CanUseCompanionPerk(perk.id), remaining);
        card.button.Click = () => hud.OnCompanionAbilityPressed(this);
        return card;
    }
}
