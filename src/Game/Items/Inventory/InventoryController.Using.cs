namespace Vornhollow.Game;

// Eating, drinking, lighting and opening.
public partial class InventoryController
{
    /// <summary>Uses up one potion, meal or torch, with its sound and for all who count them. Its effect is the caller's to give.</summary>
    public void Consume(Item item)
    {
        var sounds = gameController.sfxController;
        switch (item.itemType)
        {
            case ItemType.Potion:
                gameController.azureController.OnPotionUsed();
                gameController.monthlyChallengesController.OnPotionUsed(item);
                gameController.statsController.OnPotionUsed();
                sounds.Play(sounds.drinkSfx);
                break;
            case ItemType.Food:
                gameController.monthlyChallengesController.OnFoodUsed();
                gameController.azureController.OnFoodEat();
                gameController.statsController.OnFoodEaten();
                sounds.Play(IsLiquidFood(item.id) ? sounds.drinkSfx : sounds.eatSfx);
                break;
            default:
                sounds.Play(sounds.magicHitSfx);
                break;
        }
        Subtract(item, 1);
    }

    /// <summary>Fills up health or mana from a potion or meal. Declines when the bar is full or more than full.</summary>
    public bool TryRestoreWith(Item item)
    {
        var bar = gameController.walletController.GetCurrency(IsManaItem(item.id) ? Currency.ManaId : Currency.EnergyId)!;
        int missing = bar.maxBalance - bar.balance.GetValue(),
            power = item.GetTotalItemPower();
        if (missing <= 0 || item.amount.GetValue() < 1)
            return false;

        if (bar.id == Currency.EnergyId && item.itemType == ItemType.Potion)
            power = gameController.battleController.ApplyActiveHealing(power);
        gameController.walletController.Add(bar.id, Math.Min(missing, power));
        Consume(item);
        return true;
    }

    /// <returns>The opals that were in them, for the reward screen to hand over.</returns>
    public Bundle OpenShells(int count)
    {
        List<ItemId> opals = [];
        for (int i = 0; i < count && SubtractStackable(ItemId.Shell, 1); i++)
        {
            gameController.monthlyChallengesController.OnShellOpened();
            var find = RandomUtil.Range(0, 100) switch
            {
                < 10 => ItemId.CommonOpal,
                < 30 => ItemId.UncommonOpal,
                < 75 => ItemId.RareOpal,
                _ => ItemId.None,
            };
            if (find != ItemId.None)
                opals.Add(find);
        }
        return Bundle.Of(opals.CountBy(id => id).Select(found => BundleEntry.Of(ObjectType.ITEM, (int)found.Key, found.Value)));
    }

    /// <summary>
    /// Whether parting with these would leave the hero unable to fight. A quiver, a book or a weapon beyond his skill is no help then.
    /// </summary>
    public bool IsLastWeaponAmong(IEnumerable<Item> chosen)
    {
        var usable = GetMainHandItems().FindAll(weapon => ItemRequirement.Of(weapon, gameController) is { IsMet: true });
        var toKeepOneOf = usable.Count > 0 ? usable : GetWeaponItems();
        return toKeepOneOf.Count > 0 && !toKeepOneOf.Except(chosen).Any();
    }

    /// <summary>Throws away these stacks and pieces, worn or not.</summary>
    public void Discard(IEnumerable<Item> chosen)
    {
        foreach (var item in chosen)
            Subtract(item, item.amount.GetValue());
        RefreshFigure();
    }
}
