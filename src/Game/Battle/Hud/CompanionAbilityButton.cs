namespace Vornhollow.Game;

/// <summary>A perk on the companion's wheel, with the uses it has left in this fight.</summary>
public sealed class CompanionAbilityButton(CompanionPerkConfig perk, EnemyConfig enemyConfig, int uses, BattleControllerHud hud)
{
    public readonly CompanionPerkConfig perk = perk;
    public int remaining = uses;

    private readonly WheelCard card = ScreenLoader.Load<WheelCard>();

    public WheelCard Refresh()
    {
        var collection = hud.gameController.enemyCollectController;
        card.Show(perk.icon, perk.name, collection.GetShortDescription(perk.id, enemyConfig.id, collection.GetCompanionLevel()), remaining > 0, remaining);
        card.button.Click = () => hud.OnCompanionAbilityPressed(this);
        return card;
    }
}
