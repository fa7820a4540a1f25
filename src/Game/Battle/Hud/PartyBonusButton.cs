namespace Vornhollow.Game;

/// <summary>Shows a bonus of the party for as long as it waits. There is nothing to press.</summary>
public class PartyBonusButton : GameWidget
{
    public Image itemImage = null!;

    public void Setup(AbilityType abilityType)
    {
        ResourcesUtil.LoadSpriteAsync(gameController.abilityController.GetAbility(abilityType)?.icon, itemImage);
        Active = false;
    }

    public void Show(bool isAvailable)
    {
        if (isAvailable == Active)
            return;
        Active = isAvailable;
        if (isAvailable)
            Play("pop");
    }

    [Sample]
    private void BattleCry()
    {
        Setup(AbilityType.GroupDamage);
        Show(isAvailable: true);
    }
}
